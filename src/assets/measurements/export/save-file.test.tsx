/*
 * Checks that a saved text gets a byte order mark only when it holds something beyond plain ASCII,
 * be it Japanese or a no-break space.
 */
import { expect, test, vi } from 'vitest';
import { saveFile } from './save-file.ts';

test.each([
  ['"Time","Temperature"', '"Time'],
  ['"時刻","温度"', '\ufeff"時'],
  ['"1\u00a0234,5"', '\ufeff"1'],
])('the file with %s begins so that spreadsheets read it right', async (text, begin) => {
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockReturnValue();
  const createAddress = vi.spyOn(URL, 'createObjectURL');
  saveFile('Pump 1.csv', 'text/csv', text);
  const bytes = await (createAddress.mock.lastCall as [Blob])[0].arrayBuffer();
  // By default the decoder would swallow the mark; ignoreBOM keeps it in the text.
  const written = new TextDecoder('utf-8', { ignoreBOM: true }).decode(bytes);
  expect(written.slice(0, begin.length)).toBe(begin);
  expect(written).toContain(text);
});
