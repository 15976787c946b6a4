/*
 * Listens for chosen kinds of DOM event on chosen elements and records a telemetry event when one
 * is heard. Loading calls `enable`, which puts itself off until the page's load event if the
 * document is not complete, and then attaches listeners for the specs in the settings. Each
 * watched spec has one AbortController in a shared map, so that its listeners end together. With
 * the mutation observer on, a change of the tree drops and rebuilds all listeners.
 */
import { TelemetryEventType } from '../event-types.ts';
import { TelemetryPlugin } from '../plugin.ts';

/** Events of one kind, on the elements found by the first of the three that is given. */
export interface DomEventSpec {
  event: string;
  /** A CSS selector: every match. */
  cssLocator?: string;
  elementId?: string;
  element?: HTMLElement;
}

interface DomEventSettings {
  /** Names what the user did, from the event. */
  interactionId: (event: Event) => string;
  /** Watch elements, too, that come into the page later. */
  enableMutationObserver: boolean;
  events: DomEventSpec[];
}

/** Records chosen events of chosen elements. */
export class DomEventPlugin extends TelemetryPlugin {
  /**
   * Must start false, unlike in the base class: `onload` calls `enable`, which returns at once
   * when this is true.
   */
  override enabled = false;
  private readonly settings: DomEventSettings;
  /** For each watched kind, what ends the watch. */
  private readonly eventListenerMap = new Map<DomEventSpec, AbortController>();
  private readonly observer = new MutationObserver(() => {
    // Dropped first, because `addEventHandler` makes a new `record` function at each call. The
    // browser would not see a duplicate, and one click would be recorded twice.
    this.removeListeners();
    this.addListeners();
  });

  constructor(settings: Partial<DomEventSettings> = {}) {
    super('dom-event');
    // The event list is copied, since `update` pushes to it and the caller's array must not grow.
    this.settings = {
      interactionId: () => '',
      enableMutationObserver: false,
      ...settings,
      events: [...(settings.events ?? [])],
    };
  }

  readonly enable = (): void => {
    if (this.enabled) return;
    if (document.readyState !== 'complete') {
      window.addEventListener('load', this.enable, { once: true });
      return;
    }
    this.enabled = true;
    this.addListeners();
    if (this.settings.enableMutationObserver) {
      this.observer.observe(document, { childList: true, subtree: true });
    }
  };

  disable(): void {
    // Without this, a plugin disabled before the page has loaded would be enabled by the load
    // event.
    window.removeEventListener('load', this.enable);
    this.enabled = false;
    this.removeListeners();
    this.observer.disconnect();
  }

  override update(events: DomEventSpec[]): void {
    for (const spec of events) {
      // Otherwise it joins once the page is loaded.
      if (this.enabled) this.addEventHandler(spec);
      this.settings.events.push(spec);
    }
  }

  protected override onload(): void {
    this.enable();
  }

  private addListeners(): void {
    for (const spec of this.settings.events) this.addEventHandler(spec);
  }

  private removeListeners(): void {
    for (const watch of this.eventListenerMap.values()) watch.abort();
    this.eventListenerMap.clear();
  }

  private addEventHandler(spec: DomEventSpec): void {
    // After `removeListeners` the map is empty and a new controller is made. An aborted one could
    // not be used again, as its signal lets no listener be added.
    const watch = this.eventListenerMap.get(spec) ?? new AbortController();
    this.eventListenerMap.set(spec, watch);
    const record = (event: Event) => this.recordDomEvent(event, spec);
    for (const element of findElements(spec)) {
      element.addEventListener(spec.event, record, { signal: watch.signal });
    }
  }

  private recordDomEvent(event: Event, { cssLocator }: DomEventSpec): void {
    const interactionId = this.settings.interactionId(event);
    this.context.record(TelemetryEventType.dom, {
      version: '1.1.0',
      event: event.type,
      ...getElementInfo(event),
      ...(interactionId && { interactionId }),
      ...(cssLocator && { cssLocator }),
    });
  }
}

function findElements({ cssLocator, elementId, element }: DomEventSpec): Iterable<Element> {
  if (cssLocator) return document.querySelectorAll(cssLocator);
  const found = elementId ? document.getElementById(elementId) : element;
  return found ? [found] : [];
}

function getElementInfo({ target }: Event): { element: string; elementId?: string } {
  const element = target instanceof Node ? target.nodeName : 'UNKNOWN';
  return target instanceof Element && target.id ? { element, elementId: target.id } : { element };
}
