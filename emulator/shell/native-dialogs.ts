/*
 * Shows alerts and confirmations through one function: an alert is a question with a single
 * button. The callback gets the number of the button pressed.
 */
import type { NativeDialogs } from '../../src/core/platform/native-shell.ts';
import { createElement, openWindow } from './screen.ts';

export const nativeDialogs: NativeDialogs = {
  alert: (message, closed, title, button) => ask(message, closed, title, [button]),
  confirm: ask,
};

function ask(
  message: string,
  answered: (button: number) => void,
  title: string,
  buttons: string[],
): void {
  const answers = buttons.map((textContent, index) => {
    const answer = () => {
      // The window goes first, so a callback that asks the next question does not stack it on this
      // one.
      question.remove();
      // Buttons count from 1: of "Yes" and "No", the second reports 2.
      answered(index + 1);
    };
    return createElement('button', { textContent, onclick: answer });
  });
  const question = openWindow(
    { className: 'question', role: 'alertdialog', ariaLabel: title },
    createElement('h1', { textContent: title }),
    createElement('p', { textContent: message }),
    createElement('div', { className: 'answers' }, ...answers),
  );
}
