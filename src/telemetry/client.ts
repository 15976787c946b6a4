/*
 * The client wires together the parts that measure a page and report on it. Plugins observe the
 * page and record into the event buffer through the context they are given, while calls such as
 * `recordEvent` write to the buffer directly; the dispatcher takes the events from there and
 * uploads them. All parts hold the same config object, and the buffer and the plugins share one
 * event bus. The constructor builds them in the order of their dependencies and then enables or
 * disables them together.
 */
import {
  defaultConfig,
  defaultCookieAttributes,
  type TelemetryConfig,
  TelemetryName,
  type TelemetrySettings,
} from './config.ts';
import {
  GuestRoleCredentialProvider,
  IdentityPoolCredentialProvider,
} from './credentials/credential-providers.ts';
import { TelemetryDispatcher } from './dispatch/dispatcher.ts';
import { TelemetryEventBuffer } from './dispatch/event-buffer.ts';
import { TelemetryEventBus } from './event-bus.ts';
import { DefaultRegion, getDataPlaneHost } from './hosts.ts';
import type { TelemetryPlugin } from './plugin.ts';
import { PluginManager } from './plugin-manager.ts';
import { DomEventPlugin, type DomEventSpec } from './plugins/dom-event-plugin.ts';
import { FetchPlugin } from './plugins/fetch-plugin.ts';
import { JsErrorPlugin } from './plugins/js-error-plugin.ts';
import { NavigationPlugin } from './plugins/navigation-plugin.ts';
import { ResourceTimingPlugin } from './plugins/resource-timing-plugin.ts';
import { WebVitalsPlugin } from './plugins/web-vitals-plugin.ts';
import { XhrPlugin } from './plugins/xhr-plugin.ts';
import type { Attributes, CredentialProvider, PageView, TelemetryCredentials } from './records.ts';
import { PageViewPlugin } from './session/page-view-plugin.ts';

/** Measures how a page behaves for its users, and reports it. */
export class TelemetryClient {
  /**
   * The reference is fixed, but the fields can change, as `allowCookies` shows.
   */
  readonly config: TelemetryConfig;
  readonly eventBus = new TelemetryEventBus();
  readonly eventCache: TelemetryEventBuffer;
  readonly dispatchManager: TelemetryDispatcher;
  readonly pluginManager: PluginManager;

  constructor(
    applicationId: string,
    applicationVersion: string,
    region = DefaultRegion,
    settings: TelemetrySettings = {},
  ) {
    this.config = mergeConfig(region, settings);
    const monitor = { id: applicationId, version: applicationVersion };
    // The order matters from here on: the dispatcher is built around this buffer, and the plugin
    // context reads config, bus and buffer from `this`.
    this.eventCache = new TelemetryEventBuffer(monitor, this.config, this.eventBus);
    this.dispatchManager = this.initDispatch(region);
    this.pluginManager = this.initPluginManager(applicationId, applicationVersion);
    // This has to come last, since both methods reach into all three parts.
    if (this.config.enableRumClient) this.enable();
    else this.disable();
  }

  recordPageView(page: string | PageView): void {
    this.eventCache.recordPageView(page);
  }

  recordEvent(type: string, details: object): void {
    this.eventCache.recordEvent(type, details);
  }

  /**
   * This goes through the plugin for script errors, so it throws if the `errors` set was not
   * loaded.
   */
  recordError(error: unknown): void {
    this.pluginManager.record('js-error', error);
  }

  /**
   * Without the DOM event plugin this has no effect and raises no error.
   */
  registerDomEvents(events: DomEventSpec[]): void {
    this.pluginManager.updatePlugin('dom-event', events);
  }

  /** Those that are there already keep their values. */
  addSessionAttributes(attributes: Attributes): void {
    this.eventCache.addSessionAttributes(attributes);
  }

  /**
   * Throws if a plugin with the same id is there already.
   */
  addPlugin(plugin: TelemetryPlugin): void {
    this.pluginManager.addPlugin(plugin);
  }

  setQorCredentials(credentials: TelemetryCredentials | CredentialProvider): void {
    this.dispatchManager.setQorCredentials(credentials);
  }

  /**
   * The promise is dropped on purpose, so a caller can't wait for the upload.
   */
  dispatch(): void {
    void this.dispatchManager.dispatchFetchFailSilent();
  }

  dispatchBeacon(): void {
    void this.dispatchManager.dispatchBeaconFailSilent();
  }

  /**
   * The buffer comes first, so that whatever a plugin records while it is being enabled is already
   * accepted. `disable` goes the opposite way and closes the buffer last.
   */
  enable(): void {
    this.eventCache.enable();
    this.pluginManager.enable();
    this.dispatchManager.enable();
  }

  disable(): void {
    this.dispatchManager.disable();
    this.pluginManager.disable();
    this.eventCache.disable();
  }

  allowCookies(allow: boolean): void {
    this.config.allowCookies = allow;
  }

  private initDispatch(region: string): TelemetryDispatcher {
    const { endpointUrl, identityPoolId, guestRoleArn } = this.config;
    const dispatcher = new TelemetryDispatcher(region, endpointUrl, this.eventCache, this.config);
    // A role without a pool has no effect, because the identity that takes on the role comes from
    // the pool.
    if (identityPoolId) {
      const Provider = guestRoleArn ? GuestRoleCredentialProvider : IdentityPoolCredentialProvider;
      // The function itself is handed over, not its result, so no credentials are requested here.
      // It is an arrow function and keeps its provider as `this`.
      dispatcher.setQorCredentials(new Provider(this.config).ChainAnonymousCredentialsProvider);
    }
    return dispatcher;
  }

  private initPluginManager(applicationId: string, applicationVersion: string): PluginManager {
    const { config, eventBus, eventCache } = this;
    // Plugins get these functions instead of the client, so what they record ends up in the same
    // buffer as direct calls.
    const manager = new PluginManager({
      applicationId,
      applicationVersion,
      config,
      record: (type, details) => eventCache.recordEvent(type, details),
      recordPageView: (page) => eventCache.recordPageView(page),
      getSession: () => eventCache.getSession(),
      eventBus,
    });
    // Page views, built-in sets and the caller's own plugins are added in this order. An id that
    // occurs twice, as with `['errors', 'errors']`, makes `addPlugin` throw, and the constructor
    // with it.
    const plugins = [
      ...(config.disableAutoPageView ? [] : [new PageViewPlugin()]),
      ...constructBuiltinPlugins(config.telemetries),
      ...config.eventPluginsToLoad,
    ];
    for (const plugin of plugins) manager.addPlugin(plugin);
    return manager;
  }
}

/**
 * `cookieAttributes` is taken out first, because spreading it with the rest would replace all the
 * defaults. A caller who sets `unique` alone keeps the default domain, path and the others.
 */
function mergeConfig(
  region: string,
  { cookieAttributes, ...settings }: TelemetrySettings,
): TelemetryConfig {
  // A given endpoint must be a complete address, as `new URL` throws on anything it can't parse.
  const endpoint = getDataPlaneEndpoint(region, settings);
  return {
    ...defaultConfig(),
    ...settings,
    cookieAttributes: { ...defaultCookieAttributes(), ...cookieAttributes },
    endpoint,
    endpointUrl: new URL(endpoint),
  };
}

function getDataPlaneEndpoint(region: string, { endpoint }: TelemetrySettings): string {
  return endpoint || `https://${getDataPlaneHost(region)}`;
}

/** The plugins of each built-in set, by its name. */
const telemetryFunctor: Record<string, (settings: object) => TelemetryPlugin[]> = {
  [TelemetryName.Errors]: (settings) => [new JsErrorPlugin(settings)],
  // The settings of this set reach the first two plugins; the one for web vitals takes none.
  [TelemetryName.Performance]: (settings) => [
    new NavigationPlugin(settings),
    new ResourceTimingPlugin(settings),
    new WebVitalsPlugin(),
  ],
  [TelemetryName.Interaction]: (settings) => [new DomEventPlugin(settings)],
  [TelemetryName.Http]: (settings) => [new XhrPlugin(settings), new FetchPlugin(settings)],
};

function constructBuiltinPlugins(telemetries: TelemetryConfig['telemetries']): TelemetryPlugin[] {
  return telemetries.flatMap((entry) => {
    const [name, settings] = typeof entry === 'string' ? [entry, {}] : entry;
    // 'Errors' and 'errors' name the same set. `hasOwn` keeps names that all objects inherit, such
    // as 'constructor', from being found; an unknown name yields no plugins.
    const key = name.toLowerCase();
    return Object.hasOwn(telemetryFunctor, key) ? (telemetryFunctor[key]?.(settings) ?? []) : [];
  });
}
