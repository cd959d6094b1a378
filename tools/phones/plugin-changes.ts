import { cpSync, globSync, rmSync } from 'node:fs';
import { join } from 'node:path';

import { edit, replace } from './blocks.ts';

interface Change {
  file: string;
  line: string;
  becomes: string;
}

/** What the project changes in plugins, since no call of theirs allows for it. */
const onAndroid: Record<string, Change[]> = {
  '@capgo/capacitor-native-biometric': [
    {
      // The member's key is lost with a new finger, so that nobody who adds one gets in. Some phones can't
      // make such a key, and the plugin would then make one that stays.
      file: 'AsymmetricSecureDataHelper.java',
      line: 'generateKeyPair(alias, false);',
      becomes: 'throw e;',
    },
    {
      // Some phones take seconds for each secret in a chip of its own, and all other plugins wait meanwhile.
      file: 'NativeBiometric.java',
      line: 'setIsStrongBoxBacked(isStrongBoxBacked)',
      becomes: 'setIsStrongBoxBacked(false)',
    },
    {
      // One finger that isn't recognised at once would end the question. Android itself allows five tries.
      file: 'AuthActivity.java',
      line: 'getIntExtra("maxAttempts", 1)',
      becomes: 'getIntExtra("maxAttempts", 5)',
    },
  ],
  '@capgo/capacitor-pedometer': [
    {
      // Android counts no steps for an app that has let go of the sensor, as this one would with the screen off.
      file: 'CapacitorPedometerPlugin.java',
      line: 'updatesActive) {\n            sensorManager.unregisterListener(this);\n        }',
      becomes: 'updatesActive) {}',
    },
  ],
  '@capacitor/share': [
    {
      // WhatsApp drops several files of no kind, even if all are of one, and sends the words alone.
      file: 'SharePlugin.java',
      line: 'type == null || filesList.size() > 1',
      becomes: 'type == null || (i > 0 && !type.equals(intent.getType()))',
    },
  ],
};

const onIphones: Record<string, Change[]> = {
  '@capacitor/calendar': [
    {
      // What was opened before the member let the app in finds no calendar until the app starts anew.
      file: 'Calendar.swift',
      line: '{ _, _ in completion() }',
      becomes: '{ _, _ in self.store.reset(); completion() }',
    },
  ],
  '@capgo/background-geolocation': [
    {
      // A question that the locked screen has taken away is never answered: whoever waits for it is told so.
      file: 'CapgoCapacitorBackgroundGeolocationPlugin.swift',
      line: 'pendingPermissionRequestTimeout = timeout',
      becomes:
        'pendingPermissionRequestTimeout = timeout\n' +
        '        DispatchQueue.main.asyncAfter(deadline: .now() + 60, execute: timeout)',
    },
    {
      // Nor does it stand in the way of the next one.
      file: 'CapgoCapacitorBackgroundGeolocationPlugin.swift',
      line: 'return call.reject("A permission request is already in progress", "PERMISSION_REQUEST_IN_PROGRESS")',
      becomes: 'self.resolvePendingPermissionRequest()',
    },
  ],
};

export function changeAndroidPlugins(project: string): void {
  const places = Object.entries(onAndroid).map(([plugin, lines]) => {
    const name = copyChanged(plugin, 'android', project, lines);
    return `project(':${name}').projectDir = new File('./${name}')\n`;
  });
  // Capacitor writes its own list of projects anew each time, and this file never again.
  edit(join(project, 'settings.gradle'), (text) =>
    replace(text, /(?<=apply from: 'capacitor.settings.gradle')[^]*/, `\n${places.join('')}`),
  );
}

export function changeIosPlugins(project: string): void {
  for (const [plugin, lines] of Object.entries(onIphones)) {
    const name = copyChanged(plugin, '', project, lines);
    edit(join(project, 'CapApp-SPM/Package.swift'), (text) =>
      replace(text, new RegExp(`"[^"]+/(${plugin}|${name})"`), `"../${name}"`),
    );
  }
}

/** The project builds a copy of the plugin, whose name this gives, and leaves the installed one as it is. */
function copyChanged(plugin: string, part: string, project: string, lines: Change[]): string {
  const name = plugin.slice(1).replace('/', '-');
  const copy = join(project, name);
  rmSync(copy, { recursive: true, force: true });
  cpSync(join(import.meta.dirname, '../../node_modules', plugin, part), copy, { recursive: true });
  for (const { file, line, becomes } of lines) {
    const [found = file] = globSync(`**/${file}`, { cwd: copy });
    edit(join(copy, found), (text) => {
      if (text.split(line).length === 2) return text.replace(line, () => becomes);
      throw new Error(
        `${plugin} no longer has this once in ${file}, see ${import.meta.filename}: ${line}`,
      );
    });
  }
  return name;
}
