import { only, permission } from './answers.ts';
import { type Options, PluginError, emit } from './bridge.ts';
import { question } from './front.ts';
import { save, state } from './state.ts';

const device = { deviceId: 'AA:BB:CC:00:00:01', name: 'Guide 4711' };
const uuid = (short: string) => `0000${short}-0000-1000-8000-00805f9b34fb`;
const service = uuid('1808');
const measurement = uuid('2a18');
const control = uuid('2a52');

/** The meter's two stored readings: the value in mg/dL, and how many minutes ago it was measured. */
const readings = [
  { value: 98, ago: 24 * 60 },
  { value: 120, ago: 30 },
];

/** How long the member takes to read the meter's code and type it. */
const TYPING = 12_000;
/** The characteristics whose notifications the app has asked for. The meter sends no others. */
const heard = new Set<string>();

/** A glucometer nearby, which sends its stored readings when it is asked to. */
export const glucometer = {
  initialize: async ({ androidNeverForLocation }: Options) => {
    const located = permission('location', state.answers.location) === 'granted';
    const granted = (await question('bluetooth', state.answers.permissions)) === 'granted';
    // Without `androidNeverForLocation` the plugin asks for the exact location, but not for the approximate
    // one. Android ignores such a question.
    const dropped = state.platform === 'android' && !androidNeverForLocation && !located;
    if (dropped || !granted) throw new PluginError('Permission denied.');
  },
  isEnabled: () => ({ value: true }),
  requestEnable: only('android', () => undefined),
  isLocationEnabled: only('android', () => ({ value: state.answers.location !== 'off' })),
  openAppSettings: () => undefined,
  openLocationSettings: only('android', () => undefined),
  openBluetoothSettings: only('android', () => undefined),
  getBondedDevices: only('android', () => ({ devices: state.paired ? [device] : [] })),
  createBond: only('android', ({ timeout }: Options) => pair(timeout)),
  requestLEScan: () => {
    setTimeout(() => emit('BluetoothLe', 'onScanResult', { device, rssi: -58 }), 300);
  },
  stopLEScan: () => undefined,
  connect: ({ deviceId }: Options) => {
    if (deviceId !== device.deviceId) throw new PluginError('Connection timeout.');
  },
  disconnect: ({ deviceId }: Options) => void emit('BluetoothLe', `disconnected|${deviceId}`),
  startNotifications: async ({ characteristic, timeout }: Options) => {
    await pair(timeout);
    heard.add(characteristic);
  },
  stopNotifications: ({ characteristic }: Options) => void heard.delete(characteristic),
  read: () => ({ value: hex(clock(new Date())) }),
  write: ({ characteristic, value }: Options) => {
    // "0101" means "report stored records", "all records".
    if (!heard.has(control)) throw new PluginError('Writing characteristic failed.');
    if (characteristic !== control || value !== '0101') return;
    readings.forEach(({ value: mg, ago }, index) => {
      const time = clock(new Date(Date.now() - ago * 60_000));
      const bytes = [0x0b, index + 1, 0, ...time, 0, 0, mg, 0xb0, 0xf8, 0, 0];
      setTimeout(() => notify(measurement, bytes), 50 * (index + 1));
    });
    setTimeout(() => notify(control, [6, 0, 1, 1]), 50 * (readings.length + 1));
  },
};

/**
 * A meter that is new to the phone asks for its code. The call waits until the member has typed it, or fails
 * after `timeout`.
 */
async function pair(timeout = 5000): Promise<void> {
  if (state.paired) return;
  await new Promise((done) => setTimeout(done, Math.min(timeout, TYPING)));
  if (timeout < TYPING) throw new PluginError('Setting notification timeout.');
  state.paired = true;
  save();
}

function notify(characteristic: string, bytes: number[]): void {
  if (!heard.has(characteristic)) return;
  emit('BluetoothLe', `notification|${device.deviceId}|${service}|${characteristic}`, {
    value: hex(bytes),
  });
}

function clock(date: Date): number[] {
  const year = date.getFullYear();
  return [
    ...[year & 0xff, year >> 8, date.getMonth() + 1, date.getDate()],
    ...[date.getHours(), date.getMinutes(), date.getSeconds()],
  ];
}

function hex(bytes: number[]): string {
  return bytes.map((byte) => byte.toString(16).padStart(2, '0')).join('');
}
