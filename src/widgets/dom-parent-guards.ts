/**
 * Translators and other browser add-ons move elements behind the back of the screens. To take such an
 * element from where it stood fails, and would take the whole page down: from now on it is only logged.
 */
export function installDomParentGuards(): void {
  if (typeof Node === 'undefined') return;
  const { removeChild, insertBefore } = Node.prototype;

  Node.prototype.removeChild = function <Child extends Node>(this: Node, child: Child): Child {
    if (child.parentNode === this) return removeChild.call(this, child) as Child;
    console.error('Cannot remove a child from a different parent', child, this);
    return child;
  };

  Node.prototype.insertBefore = function <Child extends Node>(
    this: Node,
    child: Child,
    next: Node | null,
  ): Child {
    if (!next || next.parentNode === this) return insertBefore.call(this, child, next) as Child;
    console.error('Cannot insert before a reference node from a different parent', next, this);
    return child;
  };
}
