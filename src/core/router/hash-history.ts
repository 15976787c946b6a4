// The route is what follows the "#" of the page's address: a path, a query, and a second "#" that
// names an open dialog.
import { isFeatureFlagEnabled } from '../domain/flags.ts';

export interface RouteLocation {
  pathname: string;
  /** With its "?", or empty. */
  search: string;
  /** With its "#", or empty. */
  hash: string;
}

/** Asked before a navigation: false keeps the user where he is. */
type MayLeave = (target: RouteLocation) => boolean;

interface Departure {
  /** Where the user was. */
  left: RouteLocation;
  /** A redirect is no step of the user's. "browser" stands for Forward and typed addresses. */
  way: 'push' | 'redirect' | 'back' | 'browser';
}

/** So long, in ms, the browser may take for a step. */
const StepTimeMs = 100;

export type HashHistory = ReturnType<typeof createHashHistory>;

export function createHashHistory() {
  let location = readLocation();
  // Each entry of the browser's history keeps its place, to tell how far a refused step has led.
  let index = readIndex() ?? 0;
  history.replaceState({ ...history.state, index }, '');
  let isCopy = isFirstCopy();
  let isReturning = false;
  let nextReturn: ReturnType<typeof setTimeout> | undefined;
  const guards = new Set<MayLeave>();
  const layers = new Set<() => void>();
  const listeners = new Set<(departure: Departure) => void>();

  const mayLeave = (target: RouteLocation) => [...guards].every((guard) => guard(target));

  function arrive(way: Departure['way']): void {
    const arrived = readLocation();
    if (toPath(arrived) === toPath(location)) return;
    const left = location;
    location = arrived;
    for (const listener of listeners) listener({ left, way });
  }

  function push(path: string): void {
    const target = parsePath(path);
    if (toPath(target) === toPath(location) || !mayLeave(target)) return;
    index += 1;
    isCopy = false;
    history.pushState({ index }, '', `#${toPath(target)}`);
    arrive('push');
  }

  function replace(path: string): void {
    const target = parsePath(path);
    if (!mayLeave(target)) return;
    history.replaceState({ index, isCopy }, '', `#${toPath(target)}`);
    arrive('redirect');
  }

  /** Back from the first entry would leave the program. A copy of it takes that step, and leaves with it. */
  function copyFirstEntry(): void {
    index = 1;
    isCopy = true;
    history.pushState({ index, isCopy }, '');
  }

  function returnToPlace(): void {
    const distance = index - (readIndex() ?? index + 1);
    isReturning = distance !== 0;
    if (isReturning) history.go(distance);
  }

  /** After Back, Forward and typed addresses, which nobody can hold up: a refused one is undone. */
  function onPopState(): void {
    if (isReturning) {
      clearTimeout(nextReturn);
      isReturning = readIndex() !== index;
      // Another step was already under way, and led elsewhere.
      if (isReturning) nextReturn = setTimeout(returnToPlace, StepTimeMs);
      return;
    }
    const arrivedIndex = readIndex() ?? index + 1;
    const isBack = arrivedIndex < index;
    const closeLayer = isBack ? [...layers].at(-1) : undefined;
    if (closeLayer || (arrivedIndex !== index && !mayLeave(readLocation()))) {
      returnToPlace();
      closeLayer?.();
      return;
    }
    // The copy is no step for the user, nor is an entry that shows the same again.
    const isStepOn = isBack && (isCopy || toPath(readLocation()) === toPath(location));
    index = arrivedIndex;
    isCopy = isFirstCopy();
    history.replaceState({ ...history.state, index }, '');
    if (isStepOn) history.back();
    arrive(isBack ? 'back' : 'browser');
  }

  /** The browser would follow such a link without asking. */
  function onClick(event: MouseEvent): void {
    const isPlain =
      event.button === 0 && !event.ctrlKey && !event.metaKey && !event.shiftKey && !event.altKey;
    const link = event.target instanceof Element && event.target.closest('a[href^="#/"]');
    if (!link || !isPlain || event.defaultPrevented || link.hasAttribute('target')) return;
    event.preventDefault();
    push(link.getAttribute('href')?.slice(1) ?? '/');
  }

  return {
    /** Where the user is now. */
    get location() {
      return location;
    },
    push,
    replace,
    goBack: () => history.back(),
    /**
     * Opens the dialog over this page that the hash names; an empty one closes it. Only routes that carry
     * ids have something to keep in their query.
     */
    showHash(hash: string): void {
      const search = isFeatureFlagEnabled('apiv2') ? location.search : '';
      push(toPath({ ...location, search, hash }));
    },
    /** Takes a dialog that has done its work out of the address: Back doesn't open it again. */
    dropHash: () => replace(toPath({ ...location, hash: '' })),

    /** Returns what lifts the block. */
    block(guard: MayLeave): () => void {
      guards.add(guard);
      return () => {
        guards.delete(guard);
      };
    },

    /**
     * Lets Back close what lies over the page without an address of its own, the newest first. Returns
     * what ends that.
     */
    addLayer(close: () => void): () => void {
      layers.add(close);
      if (index === 0) copyFirstEntry();
      return () => {
        layers.delete(close);
      };
    },

    /** Calls back at each new place. Returns what ends that. */
    subscribe(listener: (departure: Departure) => void): () => void {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },

    /** Follows the browser until the returned function is called. */
    start(): () => void {
      window.addEventListener('popstate', onPopState);
      document.addEventListener('click', onClick);
      return () => {
        window.removeEventListener('popstate', onPopState);
        document.removeEventListener('click', onClick);
      };
    },
  };
}

function readIndex(): number | undefined {
  return history.state?.index;
}

function isFirstCopy(): boolean {
  return Boolean(history.state?.isCopy);
}

function readLocation(): RouteLocation {
  const [, route = ''] = /#(.*)/s.exec(window.location.href) ?? [];
  return parsePath(route);
}

function parsePath(path: string): RouteLocation {
  const [, pathname = '', search = '', hash = ''] =
    /^([^?#]*)(\?[^#]*)?(#.*)?$/s.exec(decodeBrowserEscapes(path)) ?? [];
  return {
    pathname: pathname.startsWith('/') ? pathname : `/${pathname}`,
    search: search === '?' ? '' : search,
    hash: hash === '#' ? '' : hash,
  };
}

/**
 * Gives a route back as it was written. Browsers escape blanks, quotes, angle brackets and letters
 * beyond ASCII; every other escape is the writer's own.
 */
function decodeBrowserEscapes(text: string): string {
  return text.replace(/(?:%(?:20|22|3C|3E|60|[89A-F][0-9A-F]))+/gi, (escapes) => {
    try {
      return decodeURIComponent(escapes);
    } catch {
      return escapes;
    }
  });
}

export function toPath({ pathname, search, hash }: RouteLocation): string {
  return pathname + search + hash;
}
