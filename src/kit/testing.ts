// What the kit's tests share.
import axe from 'axe-core';
import { expect, onTestFinished } from 'vitest';

/** The first element below `root` whose class has this key, whatever file the class comes from. */
export function byKey(root: ParentNode, key: string): HTMLElement | null {
  return root.querySelector<HTMLElement>(`[class*="qorui_${key}_"]`);
}

export function allByKey(root: ParentNode, key: string): HTMLElement[] {
  return [...root.querySelectorAll<HTMLElement>(`[class*="qorui_${key}_"]`)];
}

/** Fails when a screen reader, or somebody with weak sight, would stumble over what is on the page. */
export async function expectAccessible(root: Element = document.body) {
  await finishAnimations(root);
  const { violations } = await axe.run(root, {
    // A component alone is no page with landmarks and headings.
    rules: { region: { enabled: false } },
  });
  const found = violations.map(({ id, nodes }) => `${id}: ${nodes.map((it) => it.html).join(' ')}`);
  expect(found).toEqual([]);
}

/** What is still fading in has not the colours that it is read in. */
export async function finishAnimations(root: Element) {
  const animations = root.getAnimations({ subtree: true });
  const ending = animations.filter((it) => Number.isFinite(it.effect?.getComputedTiming().endTime));
  await Promise.allSettled(ending.map((it) => it.finished));
}

/** Until the test ends, letters are twice as large, as somebody with weak sight sets them. */
export function doubleTextSize() {
  document.documentElement.style.fontSize = '20px';
  onTestFinished(() => document.documentElement.removeAttribute('style'));
}
