// Code that is no part of the screens adds drawers and actions to them through this object. Frames
// of one origin share it, so that a plug-in in the outer frame reaches the components of the inner.
import { createActionRegistry, createDrawerRegistry } from './registries.ts';

type RuntimeDrawerRegistry = ReturnType<typeof createDrawerRegistry>;
type RuntimeActionRegistry = ReturnType<typeof createActionRegistry>;

export interface PluginApi {
  qoruiPlugins: {
    appLayout: Pick<RuntimeDrawerRegistry, 'registerDrawer'>;
    alert: Pick<RuntimeActionRegistry, 'registerAction'>;
    flashbar: Pick<RuntimeActionRegistry, 'registerAction'>;
  };
  qoruiPluginsInternal: {
    appLayout: Omit<RuntimeDrawerRegistry, 'registerDrawer'>;
    alert: Omit<RuntimeActionRegistry, 'registerAction'>;
    flashbar: Omit<RuntimeActionRegistry, 'registerAction'>;
  };
}

export const PluginApiSymbol = Symbol.for('qorui-plugin-api');

type PluginWindow = Window & { [PluginApiSymbol]?: object };

/** The object of this window or of the nearest frame around it that has one. */
export function findPluginApi(start: Window | undefined): object | undefined {
  try {
    for (let frame = start as PluginWindow | undefined; frame; frame = frame.parent) {
      if (frame[PluginApiSymbol]) return frame[PluginApiSymbol];
      if (frame.parent === frame) return undefined;
    }
  } catch {
    // A frame of another origin.
  }
  return undefined;
}

/** Adds what is missing; what another copy of the kit has put in stays in charge. */
export function installPluginRegistries(api: object): PluginApi {
  const { registerDrawer, ...drawers } = createDrawerRegistry();
  const { registerAction: registerAlertAction, ...alertActions } = createActionRegistry();
  const { registerAction: registerFlashAction, ...flashActions } = createActionRegistry();
  return complete(api, {
    qoruiPlugins: {
      appLayout: { registerDrawer },
      alert: { registerAction: registerAlertAction },
      flashbar: { registerAction: registerFlashAction },
    },
    qoruiPluginsInternal: { appLayout: drawers, alert: alertActions, flashbar: flashActions },
  });
}

function complete<Parts extends object>(target: object, parts: Parts): Parts {
  const result = target as Record<string, unknown>;
  for (const [key, part] of Object.entries(parts)) {
    result[key] ??= typeof part === 'function' ? part : {};
    if (typeof part !== 'function') complete(result[key] as object, part);
  }
  return target as Parts;
}

export const pluginApi = installPluginRegistries(findPluginApi(globalThis.window) ?? {});

if (globalThis.window) (window as PluginWindow)[PluginApiSymbol] = pluginApi;
