import { type Exchange, readQuery, redirect, sendText } from './exchange.ts';

/** The program as a browser gets it: the host's own business. */
export function serveProgram({ request, response, pass }: Exchange): void {
  const query = readQuery(request);
  const isSignInAnswer = query.has('code') || query.has('error');
  // The app closes its in-app window at this address: the program need not start there.
  const isInAppWindow = request.headers['sec-fetch-dest'] === 'iframe';
  if (isSignInAnswer && isInAppWindow) {
    sendText(response, 'html', '<!doctype html><title>Back to the app</title>');
  } else {
    pass();
  }
}

/** The same program on a simulated phone. */
export async function servePhone(
  { request, response, host, pass }: Exchange,
  platform: string,
  rest?: string,
): Promise<void> {
  const address = `/emulator/${platform}/`;
  const query = /\?.*$/s.exec(request.url ?? '')?.[0] ?? '';
  if (rest === undefined) return redirect(response, address + query);
  if (rest === '/native-shell.js') {
    return sendText(response, 'javascript', await host.readShellScript());
  }
  if (rest === '/') {
    const page = await host.readProgramPage(address);
    // The phone's in-app window is a frame here.
    return sendText(response, 'html', page.replace("frame-src 'none'", "frame-src 'self'"));
  }
  request.url = rest + query;
  pass();
}
