import { demand, permission } from './answers.ts';
import { type Options, PluginError, type Plugins } from './bridge.ts';
import { question } from './front.ts';
import { showNotice } from './other-apps.ts';
import { state } from './state.ts';

const albums: { name: string; identifier: string }[] = [];
const hour = 3_600_000;
/**
 * A time so many hours ago. It stays the same for an hour, since readings keep the time at which they were
 * taken.
 */
const ago = (hours: number) =>
  new Date((Math.floor(Date.now() / hour) - hours) * hour).toISOString();
/** The samples that ended after `start`, even if they began before it. */
const since = <T extends { startDate: string; endDate?: string }>(start: string, samples: T[]) =>
  samples.filter(({ startDate, endDate = startDate }) => endDate >= start);

/** What an iPhone knows of its owner's body, in the units that the plugin gives. */
const body: Record<string, { value: number; systolic?: number; diastolic?: number }> = {
  weight: { value: 68.5 },
  height: { value: 172 },
  // Measured during a run.
  heartRate: { value: 164 },
  restingHeartRate: { value: 64 },
  bodyFat: { value: 0.24 },
  bloodGlucose: { value: 92 },
  bloodPressure: { value: 118, systolic: 118, diastolic: 76 },
};

/** A night: the phone keeps the time in bed, the watch one sample for each stage of sleep. */
const night = [
  {
    value: 570,
    startDate: ago(10.5),
    endDate: ago(1),
    sleepState: 'inBed',
    sourceName: 'iPhone',
  },
  ...'light deep light rem awake light deep light rem light awake light deep rem light light'
    .split(' ')
    .map((sleepState, index) => ({
      value: 30,
      startDate: ago(10 - index / 2),
      endDate: ago(9.5 - index / 2),
      sleepState,
      sourceName: 'Apple Watch',
    })),
];

/** The photos, the calendar and the health data of the phone's owner. */
export const ownData: Plugins = {
  Media: {
    getAlbums: () => ({ albums }),
    createAlbum: ({ name }: Options) => {
      if (albums.some((album) => album.name === name)) {
        throw new PluginError('Album already exists', 'filesystemError');
      }
      albums.push({ name, identifier: `/media/${name}` });
    },
    savePhoto: ({ albumIdentifier }: Options) => {
      const denied: [string, string] = ['Access to photos not allowed by user', 'accessDenied'];
      demand('permissions', denied, ['Unable to save image to album', 'filesystemError']);
      if (state.platform === 'android' && !albumIdentifier) {
        throw new PluginError('Album identifier required', 'argumentError');
      }
      showNotice('Salvo nas fotos do telefone');
      return {};
    },
  },
  Calendar: {
    requestPermissions: async () => ({
      writeCalendar: await question('calendar', state.answers.permissions),
    }),
    createEventInteractively: (event: Options) => {
      // Without access to the calendars an iPhone fails: the plugin needs one of them to open its form.
      const access = permission('calendar', state.answers.permissions) === 'granted';
      if (state.platform === 'ios' && !access) {
        throw new PluginError('An I/O error occurred.', 'OS-PLUG-CLDR-0004');
      }
      // Android doesn't tell whether its form was closed without an event.
      if (state.platform === 'android' && state.answers.share === 'refusal') return {};
      const closed: [string, string] = ['The operation was cancelled.', 'OS-PLUG-CLDR-0006'];
      demand('share', closed, ['An unknown error occurred.', 'OS-PLUG-CLDR-0000']);
      showNotice(`Guardado na agenda: ${event.title}`);
      return {};
    },
  },
  Health: {
    // An iPhone doesn't say which data the member has refused: reading them just finds nothing.
    requestAuthorization: () => ({ readAuthorized: [], readDenied: [] }),
    readSamples: ({ dataType, startDate }: Options) => {
      if (dataType === 'sleep') return { samples: since(startDate, night) };
      const sample = body[dataType];
      const samples = sample ? [{ ...sample, startDate: ago(1), sourceName: 'Health' }] : [];
      return { samples: since(startDate, samples) };
    },
    queryAggregated: ({ startDate }: Options) => ({ samples: [{ startDate, value: 6240 }] }),
    queryWorkouts: (options: Options) => ({
      workouts: since(options.startDate, [
        {
          workoutType: 'running',
          duration: 1800,
          totalDistance: 5000,
          totalEnergyBurned: 320,
          startDate: ago(20),
          endDate: ago(19.5),
          sourceName: 'Health',
        },
      ]),
    }),
  },
};
