/*
 * Tests how sensors are paired, read and removed, through the calls of an entered plant whose
 * clock is moved by hand. `enter` sets up a plant for each test and adds helpers that look at one
 * position in hall A or run both steps of a pairing there.
 */
import { expect, test } from 'vitest';
import type { Asset } from '../../src/core/domain/assets.ts';
import type { Sensor } from '../../src/core/domain/sensors.ts';
import type { ListMeasurementsAnswer } from '../../src/core/service/measurements.ts';
import type { Scenario } from './contract.ts';
import { enterPlant } from './enter-plant.ts';
import { requestCertificate } from './testing.ts';

const hall = { SitePath: '/plant/hall-a' };
const minute = 60_000;

function enter(scenario?: Scenario) {
  const entered = enterPlant({ scenario });
  const { call, plant } = entered;
  // Gives undefined when no sensor is paired with the position.
  const findSensor = (AssetPath: string) => {
    const key = { ...hall, AssetPath };
    return call<{ Sensors: Sensor[] }>('ListSensors', key).body.Sensors[0];
  };
  const getState = (AssetPath: string) =>
    call<{ Asset: Asset }>('GetAsset', { ...hall, AssetPath }).body.Asset.State;
  const pair = (AssetPath: string, PhysicalId: string, SensorType = 'VQ7A101') => {
    const device = { ...requestCertificate(PhysicalId), PhysicalId, SensorType };
    const start = { ...hall, ...device, AssetPath, Description: 'Sensor' };
    const { type } = call('StartSensorCommissioning', start);
    // The second step runs only if the first brought no error. The caller gets the error type of
    // the first step alone, so undefined means that the start went through.
    if (!type) call('FinishSensorCommissioning', { PhysicalId, CommissioningId: '' });
    return type;
  };
  return { ...entered, plant, findSensor, getState, pair };
}

test('a paired sensor waits to be heard, then measures every hour', () => {
  const { clock, findSensor, getState, pair } = enter();
  expect(pair('/gearbox1/in', 'NEW')).toBeUndefined();
  expect(getState('/gearbox1/in')).toBe('HEALTHY');
  expect(findSensor('/gearbox1/in')?.Properties?.commissionStatus).toBe('false');

  // The first measurement comes 20 seconds after the pairing. Three hours on, those at 20 s, 1 h
  // 20 s and 2 h 20 s are taken and the one at 3 h 20 s is still to come, hence `heard` plus two
  // hours.
  const heard = clock.now + 20_000;
  clock.now += 3 * 60 * minute;
  expect(findSensor('/gearbox1/in')?.Properties).toMatchObject({
    commissionStatus: 'true',
    lastMeasurement: String(heard + 2 * 60 * minute),
  });
});

test('a removed sensor leaves its measurements behind, and room for another', () => {
  const { clock, call, findSensor, getState, pair } = enter();
  const position = { ...hall, AssetPath: '/pump10/de' };
  // The window is the last 600 minutes of the moving clock, so older measurements drop out as time
  // goes on.
  const count = () => {
    const question = { ...position, MaxResults: 1000, Order: 'DESCENDING' };
    const { body } = call<ListMeasurementsAnswer>('ListMeasurements', {
      ...question,
      FromTimeMS: clock.now - 600 * minute,
    });
    return body.MeasurementList.length;
  };
  expect(count()).toBe(20);
  call('DeleteSensor', { PhysicalId: findSensor('/pump10/de')?.PhysicalId });
  expect(getState('/pump10/de')).toBe('UNKNOWN');
  clock.now += 300 * minute;
  // The window has moved by half its length and nothing was measured meanwhile, so 10 of the 20
  // remain.
  expect(count()).toBe(10);
  pair('/pump10/de', 'NEW');
  // One minute covers the 20 seconds until the new sensor is heard, and its first measurement
  // joins the ten left by the former one.
  clock.now += minute;
  expect(count()).toBe(11);
});

test('a sensor stays while its position has an open issue', () => {
  const { call, findSensor } = enter();
  // Relies on the plant starting with an issue at this position.
  const { PhysicalId } = findSensor('/pump1/motor-de') ?? {};
  expect(call('DeleteSensor', { PhysicalId }).type).toBe('InvalidRequestException');
  expect(findSensor('/pump1/motor-de')).toBeDefined();
});

test.each<[string, scenario: Scenario, assetPath: string, model: string, type?: string]>([
  ['a position that has a sensor', 'standard', '/pump10/de', 'VQ7A101', 'ConflictException'],
  ['a recalled model', 'recall', '/gearbox1/in', 'VQ7A195', 'RecalledDeviceException'],
  ['another model during a recall', 'recall', '/gearbox1/in', 'VQ7A101', undefined],
])('pairing %s', (_, scenario, assetPath, model, type) => {
  expect(enter(scenario).pair(assetPath, 'NEW', model)).toBe(type);
});

test('a sensor in a closed site is there, but not for this user', () => {
  const { plant, call } = enter();
  // Taken from the plant itself, because the list leaves out sensors on sites where the user has
  // no role.
  const closed = [...plant.sensors.values()].find(({ SitePath }) => SitePath === '/plant/lab');
  expect(call('GetSensor', { PhysicalId: closed?.PhysicalId })).toMatchObject({
    status: 403,
    body: { Message: expect.stringContaining('on this site') },
  });
  // An unknown id belongs to no site, so the message must speak of the sensor and not of rights.
  expect(call('GetSensor', { PhysicalId: 'none' })).toMatchObject({
    body: { Message: expect.stringContaining('was not found') },
  });
});

test('a sensor that shows the papers of another is not taken in', () => {
  const { plant, call } = enter();
  const { type } = call('StartSensorCommissioning', {
    ...{ ...hall, AssetPath: '/gearbox1/in', SensorType: 'VQ7A101', Description: 'Sensor' },
    ...requestCertificate('OTHER'),
    PhysicalId: 'NEW',
  });
  // The papers were made for OTHER while the request names NEW.
  expect(type).toBe('InvalidRequestException');
  expect(plant.commissionings.size).toBe(0);
});
