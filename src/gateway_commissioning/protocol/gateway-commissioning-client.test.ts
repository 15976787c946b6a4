/*
 * Tests the client against a fake Bluetooth central that answers reads from prepared lists and
 * records writes as text. Characteristics appear by the last two digits of their names, so "0A 02"
 * means the byte 02 written to the one ending in 0A. As the records keep their order, the tests
 * check the sequence of messages as well as their bytes. The operations report through callbacks,
 * which a helper turns into something to await. The last test covers the address and mask patterns
 * alone.
 */
import { expect, test, vi } from 'vitest';
import { fromHex, toHex } from '../../core/domain/bytes.ts';
import type { BleCentral } from '../bluetooth/ble-central.ts';
import type { Done } from '../bluetooth/operation-queue.ts';
import { Ipv4AddressPattern, SubnetMaskPattern } from './ethernet-config.ts';
import { GatewayCommissioningClient } from './gateway-commissioning-client.ts';
import { parseWifiNetwork } from './networks.ts';

// The client logs in many of the cases below, failures above all; this keeps the test output
// readable.
for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();

/**
 * Spaces are allowed to set parts of a message apart, as in "3c03 506c616e74".
 */
const toBytes = (hex: string) => fromHex(hex.replaceAll(' ', '')) ?? new Uint8Array();

/** By the last byte of a characteristic's name: what it answers in turn. A missing answer is a failure. */
type Answers = Record<string, string[]>;

/**
 * Starts with empty lists, so each read fails and each write succeeds unless a test says
 * otherwise.
 */
function createGateway(answers: Answers = {}, refused: string[] = []) {
  const written: string[] = [];
  const central = {
    stringToPayload: (text: string) => new TextEncoder().encode(text),
    read(_: string, service: string, characteristic: string, done: Done<Uint8Array>) {
      expect(service).toBe('A07E2A27-42BE-4042-33CF-55AF38AEFF00');
      // Takes the answer off the list, so reading the same characteristic again brings the next
      // one.
      const answer = answers[characteristic.slice(-2)]?.shift();
      // Answers after the current code has run, as a real device would. The test of cancelling
      // relies on it: the listing must be assigned before the first network is reported.
      queueMicrotask(() => (answer === undefined ? done(false) : done(true, toBytes(answer))));
    },
    write(_: string, __: string, characteristic: string, value: Uint8Array, done: Done) {
      const name = characteristic.slice(-2);
      // Recorded before the refusal is decided, so a refused write also shows up in the list.
      written.push(`${name} ${toHex(value)}`);
      done(!refused.includes(name));
    },
  };
  // The cast is needed because the fake has just the three methods that these tests reach.
  const client = new GatewayCommissioningClient(central as unknown as BleCentral);
  return { client, written };
}

/** What an operation completes with, once it does. */
function complete<Value>(operate: (done: Done<Value>) => unknown) {
  const done = vi.fn<Done<Value>>();
  operate(done);
  // Waits until the callback has run, and fails if it ran more than once. The result is the list
  // of arguments: [false] for a failure, [true, value] for a value.
  return vi.waitFor(() => {
    expect(done).toHaveBeenCalledOnce();
    return done.mock.calls[0];
  });
}

const bytes = (length: number) => 'ab'.repeat(length);

// Each answer starts with the total size in two bytes. For 500 bytes (01f4) in pieces of 180, 180
// and 140, the client asks at 0, 180 (00b4) and 360 (0168). Where 3 bytes are announced and two
// pieces of 2 arrive, all 4 are kept. With empty pieces it gives up after the third, leaving the
// fourth answer unread.
test.each<[string, string[], string[], number | undefined]>([
  ['nothing', ['0000'], ['0000'], 0],
  [
    '500 bytes',
    [`01f4${bytes(180)}`, `01f4${bytes(180)}`, `01f4${bytes(140)}`],
    ['0000', '00b4', '0168'],
    500,
  ],
  ['more than it said', [`0003${bytes(2)}`, `0003${bytes(2)}`], ['0000', '0002'], 4],
  ['half a size', ['00'], ['0000'], undefined],
  [
    'no piece, again and again',
    ['0005', '0005', '0005', '0005'],
    ['0000', '0000', '0000'],
    undefined,
  ],
])('a gateway that sends %s', async (_, answers, offsets, length) => {
  const { client, written } = createGateway({ '0D': answers });
  const [isOk, value] = (await complete<Uint8Array>((done) => client.readCSR('A', done))) ?? [];
  expect(isOk).toBe(length !== undefined);
  expect(value?.length).toBe(length);
  expect(written).toEqual(offsets.map((offset) => `0E ${offset}`));
});

/**
 * What the answer "3c03 506c616e74" is expected to become; the name follows the first two bytes.
 */
const plant = {
  ssid: 'Plant',
  ssidBytes: toBytes('506c616e74'),
  rssi: -68,
  authenticationMode: 3,
};

// A missing count is a failure, while a count of the wrong length passes as an empty list. A
// network that cannot be parsed is left out, and the next index is still asked for.
test.each<[string, Answers, string[], boolean, object[]]>([
  ['one', { '03': ['01'], '05': ['3c03 506c616e74'] }, ['04 00'], true, [plant]],
  ['none', { '03': ['00'] }, [], true, []],
  ['a count of two bytes', { '03': ['0001'] }, [], true, []],
  ['no count', {}, [], false, []],
  [
    'one that it cannot describe',
    { '03': ['02'], '05': ['3c', '3c03 506c616e74'] },
    ['04 00', '04 01'],
    true,
    [plant],
  ],
])('a gateway that sees networks: %s', async (_, answers, writes, isOk, networks) => {
  const { client, written } = createGateway(answers);
  const onNetwork = vi.fn();
  const done = await complete((done) => client.readNetworks('A', done, onNetwork));
  expect(done?.[0]).toBe(isOk);
  expect(written).toEqual(writes);
  // Each call has one argument, so flattening the calls gives the networks in the order they were
  // reported.
  expect(onNetwork.mock.calls.flat()).toEqual(networks);
});

// The first name is UTF-8, where c3bc is "ü". In the second, fc alone is not valid UTF-8 but is
// "ü" in Latin-1. The raw bytes must survive in both cases, as the text no longer tells which of
// them it came from.
test.each([
  ['42c3bc726f', 'Büro'],
  ['42fc726f', 'Büro'],
])('the name %s reads "%s", and is kept as it is', (hex, ssid) => {
  expect(parseWifiNetwork(toBytes(`3c03${hex}`))).toMatchObject({ ssid, ssidBytes: toBytes(hex) });
});

test('a cancelled list asks for nothing more', async () => {
  const { client, written } = createGateway({ '03': ['03'], '05': ['3c03', '3c03', '3c03'] });
  const done = vi.fn();
  const onNetwork = vi.fn(() => listing.cancel());
  const listing = client.readNetworks('A', done, onNetwork);
  // A timer runs after the pending microtasks, so any further read or write would have happened by
  // then.
  await new Promise((resolve) => setTimeout(resolve));
  expect(onNetwork).toHaveBeenCalledOnce();
  expect(done).not.toHaveBeenCalled();
  expect(written).toEqual(['04 00']);
});

// An empty answer yields the fallback with Wi-Fi alone, whereas a failed read is passed on as a
// failure.
test.each([
  ['06', { wifi: false, ethernet: true, wpa2Enterprise: true }],
  ['00', { wifi: false, ethernet: false, wpa2Enterprise: false }],
  ['', { wifi: true, ethernet: false, wpa2Enterprise: false }],
  [undefined, undefined],
])('the interfaces "%s"', async (answer, interfaces) => {
  const { client } = createGateway({ '13': answer === undefined ? [] : [answer] });
  const done = await complete<object>((done) => client.readNetworkInterfaces('A', done));
  expect(done).toEqual(interfaces ? [true, interfaces] : [false]);
});

// The last argument decides whether 17 is written at all; a missing user name or key is sent as
// the single byte 00. The request to connect, 0A 01, comes last.
test.each([
  ['open', undefined, undefined, false, ['08 01', '09 00', '0A 01']],
  ['secured', '02', '03', false, ['08 01', '09 03', '0A 01']],
  ['enterprise', '02', '03', true, ['08 01', '17 02', '09 03', '0A 01']],
  ['without a user name', undefined, '03', true, ['08 01', '17 00', '09 03', '0A 01']],
])('credentials of a network: %s', async (_, user, key, supportsEnterprise, writes) => {
  const { client, written } = createGateway();
  const secret = (hex?: string) => (hex === undefined ? undefined : toBytes(hex));
  await complete((done) =>
    client.connectToWiFi('A', toBytes('01'), secret(user), secret(key), supportsEnterprise, done),
  );
  expect(written).toEqual(writes);
});

test('the first write that fails is the last', async () => {
  const { client, written } = createGateway({}, ['08']);
  const ssid = toBytes('01');
  const done = await complete((done) =>
    client.connectToWiFi('A', ssid, undefined, undefined, true, done),
  );
  expect(done).toEqual([false]);
  expect(written).toEqual(['08 01']);
});

const unset = { ipAddress: '', mask: '', router: '', preferredDNS: '', alternateDNS: '' };

test.each([
  [{ isStaticIp: false, ...unset }, `00${'00'.repeat(24)}`],
  [
    {
      ...unset,
      isStaticIp: true,
      ipAddress: '10.0.0.5',
      mask: '255.255.255.0',
      router: '10.0.0.1',
    },
    `010500000a00ffffff0100000a${'00'.repeat(12)}`,
  ],
  [
    { ...unset, isStaticIp: true, ipAddress: '192.168.1.10', alternateDNS: '1.2.3.256' },
    `010a01a8c0${'00'.repeat(20)}`,
  ],
])('the addresses %j', async (config, frame) => {
  const { client, written } = createGateway();
  await complete((done) => client.connectToEthernet('A', config, done));
  expect(written).toEqual([`1A ${frame}`, '0A 03']);
});

// 400 bytes are split into 192, 192 and 16, at the offsets 0, 192 (00c0) and 384 (0180). An empty
// certificate still takes one message with the offset alone.
test.each<[string, string, string | undefined, string[], boolean]>([
  [
    'a long certificate',
    'x'.repeat(400),
    '0aff',
    [`11 0000${'78'.repeat(192)}`, `11 00c0${'78'.repeat(192)}`, `11 0180${'78'.repeat(16)}`],
    true,
  ],
  ['an empty certificate', '', '0aff', ['11 0000'], true],
  ['no group', '', undefined, ['11 0000'], true],
  ['a group that is no number', '', 'zz', ['11 0000'], false],
])('commissioning with %s', async (_, certificate, group, pieces, isOk) => {
  // An old gateway refuses the group, and is commissioned all the same.
  const { client, written } = createGateway({}, ['12']);
  const done = await complete((done) => client.commission('A', certificate, 'E', 'T', group, done));
  const groupWrite = group === '0aff' ? ['12 0aff'] : [];
  // The final 0A 02 must be missing when the group is unreadable, although everything before it
  // has been written.
  expect(written).toEqual([...pieces, '06 45', '10 54', ...groupWrite, ...(isOk ? ['0A 02'] : [])]);
  expect(done?.[0]).toBe(isOk);
});

// A part may have leading zeros up to three digits, so 010 passes and 0001 does not. A mask must
// not have ones after a zero, which rules out 255.0.255.0.
test.each([
  [
    'address',
    Ipv4AddressPattern,
    ['0.0.0.0', '010.0.0.1', '255.255.255.255'],
    ['256.1.1.1', '1.1.1', '1.1.1.1.1', '1..1.1', '1.1.1.0001', ''],
  ],
  [
    'mask',
    SubnetMaskPattern,
    ['255.255.255.0', '255.128.0.0', '0.0.0.0', '255.255.255.255'],
    ['255.0.255.0', '255.255.1.0', '0.255.0.0', ''],
  ],
])('what counts as %s', (_, pattern, valid, invalid) => {
  expect(valid.filter((text) => !pattern.test(text))).toEqual([]);
  expect(invalid.filter((text) => pattern.test(text))).toEqual([]);
});
