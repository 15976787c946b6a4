/*
 * Shows the actions of a plug-in registry inside a component. The hook subscribes on mount, turns
 * the list it is told into one host element per action and returns them with two refs, which the
 * component has to attach to its header and content so that actions can read them. A host then
 * hands its empty element to the action's own code.
 */
import { type ReactElement, useEffect, useRef, useState } from 'react';
import { type PluginApi, pluginApi } from './plugin-api.ts';

type Subscribe = PluginApi['qoruiPluginsInternal']['alert']['onActionRegistered'];

/** Makes the hook by which a component shows the actions of its registry. */
export function makeRuntimeActionsHook(subscribe: Subscribe) {
  return (type: string) => useRuntimeActions(subscribe, type);
}

function useRuntimeActions(subscribe: Subscribe, type: string) {
  const [discoveredActions, setDiscoveredActions] = useState<ReactElement[]>([]);
  const headerRef = useRef<HTMLDivElement>(null);
  const contentRef = useRef<HTMLDivElement>(null);
  useEffect(
    () =>
      subscribe((actions) => {
        const hosts = actions.map((action) => (
          <RuntimeContentHost
            key={`${action.id}-${type}`}
            mountContent={(container) =>
              action.mountContent(container, { type, headerRef, contentRef })
            }
            unmountContent={action.unmountContent}
          />
        ));
        // Nearly always there are none: then nothing renders again.
        setDiscoveredActions((before) => (before.length + hosts.length === 0 ? before : hosts));
      }),
    [subscribe, type],
  );
  return { discoveredActions, headerRef, contentRef };
}

/**
 * Made once at module level: the subscription is a dependency of the effect, so it has to stay the
 * same function.
 */
export const useAlertRuntimeActions = makeRuntimeActionsHook(
  pluginApi.qoruiPluginsInternal.alert.onActionRegistered,
);

interface RuntimeContentHostProps {
  mountContent: (container: HTMLElement) => void;
  unmountContent: (container: HTMLElement) => void;
}

/** An empty place that code from outside fills by its own means. */
export function RuntimeContentHost(props: RuntimeContentHostProps) {
  const container = useRef<HTMLDivElement>(null);
  // Keeps the functions of the first render. New ones are made whenever the list of actions
  // changes, and following them would take content out and mount it again. A new id or type
  // changes the key and so gets a new host.
  const [{ mountContent, unmountContent }] = useState(props);
  useEffect(() => {
    // Held for the cleanup, when the ref may already be empty, so that both functions get the same
    // element.
    const element = container.current;
    if (!element) return;
    mountContent(element);
    return () => unmountContent(element);
  }, [mountContent, unmountContent]);
  return <div ref={container} />;
}
