/*
 * Plays a QR scanner: a surface behind the page stands for the camera, and a typed text for the
 * code. The two module variables hold what is on screen, so that `destroy` can clear it.
 */
import type { QrScanner } from '../../src/core/platform/native-shell.ts';
import { createElement, openNote, showBehindPage } from './screen.ts';

let camera: HTMLElement | undefined;
let question: HTMLElement | undefined;

/** Whoever holds the phone types what the code would say. */
export const qrScanner: QrScanner = {
  prepare: (done) => done(null, { authorized: true, denied: false }),
  show() {
    // Showing twice keeps the one surface.
    camera ??= showBehindPage('camera');
  },
  scan(done) {
    const code = createElement('input', {
      type: 'text',
      ariaLabel: 'What the code says',
      autocomplete: 'off',
    });
    const form = createElement('form', {}, code, createElement('button', { textContent: 'Scan' }));
    form.addEventListener('submit', (event) => {
      // Otherwise the browser would submit the form and reload the page.
      event.preventDefault();
      question?.remove();
      done(null, code.value);
    });
    question = openNote(
      createElement('p', { textContent: 'This camera is simulated. What does the code say?' }),
      form,
    );
    code.focus();
  },
  destroy() {
    // A scan still waiting for its text ends here without a call to `done`.
    question?.remove();
    camera?.remove();
    camera = undefined;
  },
  openSettings() {},
};
