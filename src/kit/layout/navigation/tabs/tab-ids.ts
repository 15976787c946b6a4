let mounted = 0;

/** What begins the element ids of one Tabs, so that those of two never meet. */
export function createTabsNamespace(): string {
  return `qorui-tabs-${mounted++}-${Math.round(Math.random() * 10000)}`;
}

/** A tab's own id may be a text with blanks, which would end an element id where it is referred to. */
export function getTabElementId(namespace: string, tabId: string): string {
  return `${namespace}-${encodeURIComponent(tabId)}`;
}

export function getTabPanelId(namespace: string, tabId: string): string {
  return `${getTabElementId(namespace, tabId)}-panel`;
}
