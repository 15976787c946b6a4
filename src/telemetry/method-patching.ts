import { TelemetryPlugin } from './plugin.ts';

/** A method that is replaced while its plugin is enabled. */
export interface MethodPatch {
  /** The object that owns the method. */
  nodule: object;
  name: string;
  /** Makes the replacement from the method in place. */
  wrapper: MethodWrapper;
}

// biome-ignore lint/suspicious/noExplicitAny: any method of any object of the page
type Method = (...parameters: any[]) => any;
export type MethodWrapper = (previous: Method) => Method;

/** A plugin that watches calls of the page's own methods. */
export abstract class MethodPatchingPlugin extends TelemetryPlugin {
  override enabled = false;
  private undo: (() => void)[] = [];

  protected abstract get patches(): MethodPatch[];

  enable(): void {
    this.patch(true);
  }

  disable(): void {
    this.patch(false);
  }

  private patch(enabled: boolean): void {
    if (enabled === this.enabled) return;
    this.enabled = enabled;
    if (enabled) this.patchAll();
    else this.unpatchAll();
  }

  private patchAll(): void {
    this.undo = this.patches.map(wrapMethod);
  }

  private unpatchAll(): void {
    for (const undo of this.undo) undo();
    this.undo = [];
  }
}

/** Never throws: what can't be replaced stays, and the console says so. Gives back how to undo it. */
export function wrapMethod({ nodule, name, wrapper }: MethodPatch): () => void {
  const owner = nodule as Record<string, unknown>;
  const previous = owner[name];
  if (typeof previous !== 'function' || typeof wrapper !== 'function') {
    console.error(`No method ${name} to watch`);
    return () => {};
  }
  let isActive = true;
  const watching = wrapper(previous as Method);
  const replacement: Method = function (this: unknown, ...parameters) {
    return (isActive ? watching : previous).apply(this, parameters);
  };
  const isInPlace = setMethod(owner, name, replacement);
  return () => {
    isActive = false;
    // Somebody else may have wrapped it since: taking ours away would take theirs away, too.
    if (isInPlace && owner[name] === replacement) setMethod(owner, name, previous);
  };
}

function setMethod(owner: Record<string, unknown>, name: string, value: unknown): boolean {
  const enumerable = Object.prototype.propertyIsEnumerable.call(owner, name);
  try {
    Object.defineProperty(owner, name, { value, enumerable, writable: true, configurable: true });
    return true;
  } catch (error) {
    console.error(`The method ${name} can't be replaced`, (error as Error).message);
    return false;
  }
}
