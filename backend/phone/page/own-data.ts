import { demand } from './answers.ts';
import { type Options, PluginError, type Plugins } from './bridge.ts';
import { showNotice } from './other-apps.ts';
import { state } from './state.ts';

const albums: { name: string; identifier: string }[] = [];
const hour = 3_600_000;
const ago = (hours: number) => new Date(Date.now() - hours * hour).toISOString();

/** What an iPhone knows of its owner's body, in the units that the plugin gives. */
const body: Record<string, { value: number; systolic?: number; diastolic?: number }> = {
  weight: { value: 68.5 },
  height: { value: 172 },
  heartRate: { value: 64 },
  bodyFat: { value: 0.24 },
  bloodGlucose: { value: 92 },
  bloodPressure: { value: 118, systolic: 118, diastolic: 76 },
};

/** The photos, the calendar and the health data of the phone's owner. */
export const ownData: Plugins = {
  Media: {
    getAlbums: () => ({ albums }),
    createAlbum: ({ name }: Options) => void albums.push({ name, identifier: `/media/${name}` }),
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
    createEventInteractively: (event: Options) => {
      const closed: [string, string] = ['The operation was cancelled.', 'OS-PLUG-CLDR-0006'];
      demand('share', closed, ['An unknown error occurred.', 'OS-PLUG-CLDR-0000']);
      showNotice(`Guardado na agenda: ${event.title}`);
      return {};
    },
  },
  Health: {
    isAvailable: () => ({ available: true }),
    // Apple tells no app what was refused: it just finds nothing.
    requestAuthorization: () => ({ readAuthorized: [], readDenied: [] }),
    readSamples: ({ dataType }: Options) => {
      const sourceName = 'Health';
      if (dataType === 'sleep') {
        const night = { startDate: ago(10), endDate: ago(2), sleepState: 'asleep' };
        return { samples: [{ value: 480, ...night, sourceName }] };
      }
      const sample = body[dataType];
      return { samples: sample ? [{ ...sample, startDate: ago(1), sourceName }] : [] };
    },
    queryAggregated: ({ startDate }: Options) => ({ samples: [{ startDate, value: 6240 }] }),
    queryWorkouts: () => ({
      workouts: [
        {
          workoutType: 'running',
          duration: 1800,
          totalDistance: 5000,
          totalEnergyBurned: 320,
          startDate: ago(20),
          sourceName: 'Health',
        },
      ],
    }),
  },
};
