import { cpSync, globSync, rmSync } from 'node:fs';
import { join } from 'node:path';

import { edit, replace } from './blocks.ts';

interface Change {
  file: string;
  line: string;
  becomes: string;
}

/** Changes in the plugins' own code, where their calls have no option for it. */
const onAndroid: Record<string, Change[]> = {
  '@capgo/capacitor-native-biometric': [
    {
      // The key must become invalid when a new finger is added to the phone, or whoever adds one gets into the
      // app. Some phones can't make such a key: then fail. The plugin would make a key that stays valid.
      file: 'AsymmetricSecureDataHelper.java',
      line: 'generateKeyPair(alias, false);',
      becomes: 'throw e;',
    },
    {
      // Don't use the separate security chip: some phones take seconds there for each secret, and the calls of
      // all other plugins wait.
      file: 'NativeBiometric.java',
      line: 'setIsStrongBoxBacked(isStrongBoxBacked)',
      becomes: 'setIsStrongBoxBacked(false)',
    },
    {
      // Allow five tries, as Android does. By default the dialog closes after one finger that isn't recognised.
      file: 'AuthActivity.java',
      line: 'getIntExtra("maxAttempts", 1)',
      becomes: 'getIntExtra("maxAttempts", 5)',
    },
  ],
  '@capgo/capacitor-pedometer': [
    {
      // Stay registered with the sensor while the screen is off. Otherwise Android counts no steps for the app.
      file: 'CapacitorPedometerPlugin.java',
      line: 'updatesActive) {\n            sensorManager.unregisterListener(this);\n        }',
      becomes: 'updatesActive) {}',
    },
  ],
  '@capacitor/share': [
    {
      // Give several files their common MIME type. Without a type WhatsApp drops the files and sends only the
      // text.
      file: 'SharePlugin.java',
      line: 'type == null || filesList.size() > 1',
      becomes: 'type == null || (i > 0 && !type.equals(intent.getType()))',
    },
  ],
};

const onIphones: Record<string, Change[]> = {
  '@capacitor/calendar': [
    {
      // Reset the calendar store after the member has given access. A store that was opened before finds no
      // calendar until the app's next start.
      file: 'Calendar.swift',
      line: '{ _, _ in completion() }',
      becomes: '{ _, _ in self.store.reset(); completion() }',
    },
  ],
  '@capgo/background-geolocation': [
    {
      // Answer after a minute at the latest: if the phone is locked while iOS asks for permission, the question
      // disappears and is never answered.
      file: 'CapgoCapacitorBackgroundGeolocationPlugin.swift',
      line: 'pendingPermissionRequestTimeout = timeout',
      becomes:
        'pendingPermissionRequestTimeout = timeout\n' +
        '        DispatchQueue.main.asyncAfter(deadline: .now() + 60, execute: timeout)',
    },
    {
      // A new question replaces one that was never answered. The plugin would refuse it.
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
  // `npx cap sync` writes capacitor.settings.gradle anew each time, but not this file.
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

/**
 * Copies the plugin into the project and changes the copy: node_modules stays as it is. Returns the copy's
 * name.
 */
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
