import { cpSync, globSync } from 'node:fs';
import { join } from 'node:path';

import { edit } from './blocks.ts';

interface Change {
  plugin: string;
  file: string;
  line: string;
  becomes: string;
}

/** What the project changes in the Android halves of plugins, since no call of theirs allows for it. */
export const changes: Change[] = [
  {
    // The member's key is lost with a new finger, so that nobody who adds one gets in. Some phones can't
    // make such a key, and the plugin would then make one that stays.
    plugin: '@capgo/capacitor-native-biometric',
    file: 'AsymmetricSecureDataHelper.java',
    line: 'generateKeyPair(alias, false);',
    becomes: 'throw e;',
  },
  {
    // Some phones take seconds for each secret in a chip of its own, and all other plugins wait meanwhile.
    plugin: '@capgo/capacitor-native-biometric',
    file: 'NativeBiometric.java',
    line: 'setIsStrongBoxBacked(isStrongBoxBacked)',
    becomes: 'setIsStrongBoxBacked(false)',
  },
  {
    // One finger that isn't recognised at once would end the question. Android itself allows five tries.
    plugin: '@capgo/capacitor-native-biometric',
    file: 'AuthActivity.java',
    line: 'getIntExtra("maxAttempts", 1)',
    becomes: 'getIntExtra("maxAttempts", 5)',
  },
  {
    // Android counts no steps for an app that has let go of the sensor, as this one would with the screen off.
    plugin: '@capgo/capacitor-pedometer',
    file: 'CapacitorPedometerPlugin.java',
    line: 'sensorManager.unregisterListener(this);\n        }\n        super.handleOnPause();',
    becomes: '}\n        super.handleOnPause();',
  },
  {
    // WhatsApp drops several files of no kind, even if all are of one, and sends the words alone.
    plugin: '@capacitor/share',
    file: 'SharePlugin.java',
    line: 'type == null || filesList.size() > 1',
    becomes: 'type == null || (i > 0 && !type.equals(intent.getType()))',
  },
];

/** The project builds copies of these plugins, and leaves the installed ones as they are. */
export function changePlugins(project: string): void {
  const copies = new Map(changes.map(({ plugin }) => [plugin, plugin.slice(1).replace('/', '-')]));
  for (const [plugin, copy] of copies) {
    const installed = join(import.meta.dirname, '../../node_modules', plugin, 'android');
    cpSync(installed, join(project, copy), { recursive: true });
  }
  for (const { plugin, file, line, becomes } of changes) {
    const [found = file] = globSync(`${copies.get(plugin)}/src/main/**/${file}`, { cwd: project });
    edit(join(project, found), (text) => {
      if (text.split(line).length === 2) return text.replace(line, () => becomes);
      throw new Error(
        `${plugin} no longer has this once in ${file}, see ${import.meta.filename}: ${line}`,
      );
    });
  }
  // Capacitor writes its own list of projects anew each time, and this file never again.
  const places = [...copies.values()].map(
    (copy) => `project(':${copy}').projectDir = new File('./${copy}')\n`,
  );
  edit(join(project, 'settings.gradle'), (text) =>
    places.reduce((all, place) => (all.includes(place) ? all : `${all.trimEnd()}\n${place}`), text),
  );
}
