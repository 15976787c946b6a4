import { readFile } from 'node:fs/promises';
import { type Exchange, sendText } from '../exchange.ts';
import { html, type Markup } from './html.ts';

/** Sends a page of the emulator's own. None of them needs a script. */
export function sendPage({ response }: Exchange, title: string, content: Markup): void {
  const page = html`<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<link rel="icon" href="data:,">
<link rel="stylesheet" href="/emulator/pages.css">
</head>
<body>
${content}
</body>
</html>`;
  sendText(response, 'html', page.text, {
    'content-security-policy':
      "default-src 'none'; style-src 'self'; img-src data:; form-action 'self'; base-uri 'none'; frame-ancestors 'self'",
  });
}

/** They look like the program: its tokens and its page come first. */
export async function servePageStyles({ response, host }: Exchange): Promise<void> {
  const sheets = ['tokens.css', 'modes.css', 'page.css'].map((name) => `src/kit/theme/${name}`);
  const texts = [...sheets, 'emulator/pages/pages.css'].map((file) =>
    readFile(`${host.folder}/${file}`, 'utf8'),
  );
  sendText(response, 'css', (await Promise.all(texts)).join('\n'));
}
