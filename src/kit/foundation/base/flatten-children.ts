import { Fragment, isValidElement, type ReactElement, type ReactNode } from 'react';

interface FlatChild {
  /** Lasts while the child does, also when a list before it grows. */
  key: string;
  child: ReactNode;
}

/** The children as one list, with those of nested lists and fragments in their place. */
export function flattenChildren(children: ReactNode, parentKey = ''): FlatChild[] {
  return listOf(children).flatMap((child, index) => {
    const ownKey = isValidElement(child) && child.key !== null ? `$${child.key}` : index;
    const key = `${parentKey}/${ownKey}`;
    if (isFragment(child)) return flattenChildren(child.props.children, key);
    return isList(child) ? flattenChildren(child, key) : { key, child };
  });
}

/** Whether a child is there only for its place in the list: an empty condition. */
export function isNothing(child: ReactNode): boolean {
  return child === null || child === undefined || typeof child === 'boolean';
}

function listOf(children: ReactNode): ReactNode[] {
  return isList(children) ? [...children] : [children];
}

function isList(node: ReactNode): node is Iterable<ReactNode> {
  return typeof node === 'object' && node !== null && Symbol.iterator in node;
}

function isFragment(node: ReactNode): node is ReactElement<{ children?: ReactNode }> {
  return isValidElement(node) && node.type === Fragment;
}
