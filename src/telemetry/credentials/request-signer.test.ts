/*
 * Checks the signer against a second implementation built on node:crypto. The expected canonical
 * texts are written out by hand, then hashed and signed by signByHand, so a mistake in the
 * signer's own helpers cannot hide on both sides. A fixed signing date and fixed credentials make
 * the signatures repeatable. The remaining tests cover key derivation, kinds of body, the limit on
 * expiry, stream events and unusable credentials.
 */
import { createHash, createHmac } from 'node:crypto';
import { expect, test } from 'vitest';
import { HttpRequestRecord } from '../http/http-records.ts';
import { RequestSigner } from './request-signer.ts';

const credentials = { accessKeyId: 'KEY', secretAccessKey: 'secret', sessionToken: 'to/ken' };
/**
 * The milliseconds are there to show that they are dropped: the signed time is 20261223T102030Z.
 */
const signingDate = new Date('2026-12-23T10:20:30.456Z');
const scope = '20261223/eu/rum/qor4_request';
const signer = new RequestSigner({ credentials, region: 'eu', service: 'rum' });

const hash = (text: string) => createHash('sha256').update(text).digest('hex');
const hmac = (key: string | Buffer, text: string) => createHmac('sha256', key).update(text);

/** By the rules of the scheme, apart from the code under test. */
function signByHand(canonicalRequest: string): string {
  const text = `QOR4-HMAC-SHA256\n20261223T102030Z\n${scope}\n${hash(canonicalRequest)}`;
  let key: string | Buffer = 'QOR4secret';
  // Each result is the key for the next part, so the order day, region, service, ending matters.
  for (const part of scope.split('/')) key = hmac(key, part).digest();
  return hmac(key, text).digest('hex');
}

test('a request is signed over its path, query, headers and body', async () => {
  // Every part needs normalising. In the path the empty segment and "." go, "b" is cancelled by
  // "..", and "c d%" is escaped, which leaves /a/c%20d%25/. In the query the names and the values
  // of b are sorted, and the old signature is left out.
  const request = new HttpRequestRecord({
    method: 'POST',
    hostname: 'host.example',
    path: '/a//b/.././c d%/',
    query: { b: ['2', '1'], a: "it's", 'X-Hxq-Signature': 'old' },
    headers: {
      Host: 'host.example',
      'X-Free': '  two   spaces ',
      'User-Agent': 'browser',
      'Sec-Fetch': 'yes',
      Date: 'yesterday',
    },
    body: 'bödy',
  });

  const signed = await signer.signRequest(request, { signingDate });

  // User-Agent, Sec-Fetch and Date are missing here although the request carries them. The names
  // are in lower case and sorted, and the same list closes the block of headers in the canonical
  // text.
  const signedHeaders = 'host;x-free;x-hxq-content-sha256;x-hxq-date;x-hxq-security-token';
  const signature = signByHand(
    [
      'POST',
      '/a/c%20d%25/',
      'a=it%27s&b=1&b=2',
      'host:host.example',
      'x-free:two spaces',
      `x-hxq-content-sha256:${hash('bödy')}`,
      'x-hxq-date:20261223T102030Z',
      'x-hxq-security-token:to/ken',
      '',
      signedHeaders,
      hash('bödy'),
    ].join('\n'),
  );
  expect(signed.headers.authorization).toBe(
    `QOR4-HMAC-SHA256 Credential=KEY/${scope}, SignedHeaders=${signedHeaders}, Signature=${signature}`,
  );
  expect(signed.headers).not.toHaveProperty('Date');
  // The signature goes on a copy, so the request that was passed in can be signed again.
  expect(request.headers).not.toHaveProperty('authorization');
});

test('a beacon carries its signature in its address', async () => {
  const request = new HttpRequestRecord({
    method: 'POST',
    headers: { host: 'host.example', 'X-Hxq-Content-Sha256': hash('body') },
    body: 'body',
  });

  const { headers, query } = await signer.presign(request, { signingDate, expiresIn: 60 });

  // The X-Hxq-Content-Sha256 header is expected among the query parameters, which leaves host as
  // the only signed header. The signature itself is not part of the text it signs.
  const signature = signByHand(
    [
      'POST',
      '/',
      [
        'X-Hxq-Algorithm=QOR4-HMAC-SHA256',
        `X-Hxq-Content-Sha256=${hash('body')}`,
        `X-Hxq-Credential=${encodeURIComponent(`KEY/${scope}`)}`,
        'X-Hxq-Date=20261223T102030Z',
        'X-Hxq-Expires=60',
        'X-Hxq-Security-Token=to%2Fken',
        'X-Hxq-SignedHeaders=host',
      ].join('&'),
      'host:host.example',
      '',
      'host',
      hash('body'),
    ].join('\n'),
  );
  // The moved header must not be sent a second time as a header.
  expect(headers).toEqual({ host: 'host.example' });
  expect(query['X-Hxq-Signature']).toBe(signature);
});

test('each day, region, service and owner has a key of its own', async () => {
  // The first entry is the base; each of the others differs from it in one field.
  const variants = [
    { day: '20261223', region: 'eu', service: 'rum', secret: 'secret' },
    { day: '20261224', region: 'eu', service: 'rum', secret: 'secret' },
    { day: '20261223', region: 'us', service: 'rum', secret: 'secret' },
    { day: '20261223', region: 'eu', service: 'log', secret: 'secret' },
    { day: '20261223', region: 'eu', service: 'rum', secret: 'other' },
  ];
  for (const { day, region, service, secret } of variants) {
    let key: string | Buffer = `QOR4${secret}`;
    for (const part of [day, region, service, 'qor4_request']) key = hmac(key, part).digest();
    const own = { ...credentials, secretAccessKey: secret };
    // The day is rebuilt as 2026-12-23, a form that Date reads as midnight UTC, so the derived day
    // does not depend on the time zone of the machine.
    const signature = await new RequestSigner({ credentials: own, region, service }).sign('text', {
      signingDate: `${day.slice(0, 4)}-${day.slice(4, 6)}-${day.slice(6)}`,
    });
    expect(signature).toBe(hmac(key, 'text').digest('hex'));
  }
});

test.each([
  ['text', 'body'],
  ['bytes', new TextEncoder().encode('body')],
  ['a buffer', new TextEncoder().encode('body').buffer],
])('a body of %s is signed by its hash', async (_kind, body) => {
  // The three bodies hold the same four bytes, so one hash fits them all.
  const signed = await signer.signRequest(new HttpRequestRecord({ method: 'POST', body }));
  expect(signed.headers['x-hxq-content-sha256']).toBe(hash('body'));
});

test('a signature that would hold for more than a week is refused', async () => {
  const request = new HttpRequestRecord();
  // One second above the limit is refused; exactly 604,800 seconds still passes.
  await expect(signer.presign(request, { expiresIn: 604_801 })).rejects.toThrow(
    /less than one week/,
  );
  await expect(signer.presign(request, { expiresIn: 604_800 })).resolves.toBeDefined();
});

test('an event of a stream is signed along with the one before it', async () => {
  const options = { signingDate, priorSignature: 'prior' };
  const event = { headers: new Uint8Array([1, 2]), payload: 'payload' };
  const text = [
    'QOR4-HMAC-SHA256-PAYLOAD',
    '20261223T102030Z',
    scope,
    'prior',
    createHash('sha256').update(event.headers).digest('hex'),
    hash('payload'),
  ].join('\n');
  // Signing the assembled text as a plain string uses the same key, so equal signatures prove that
  // the event was put together in this order.
  expect(await signer.sign(event, options)).toBe(await signer.sign(text, { signingDate }));
});

test.each([undefined, {}, { accessKeyId: 'KEY' }])(
  'nothing is signed with the credentials %j',
  async (given) => {
    // The provider resolves normally but with too little, which sets this apart from a provider
    // that rejects.
    const provider = async () => given as typeof credentials;
    const unable = new RequestSigner({ credentials: provider, region: 'eu', service: 'rum' });
    await expect(unable.signRequest(new HttpRequestRecord())).rejects.toThrow(
      'Resolved credential object is not valid',
    );
  },
);
