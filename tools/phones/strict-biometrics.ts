import { cpSync } from 'node:fs';
import { join } from 'node:path';

import { edit, replace } from './blocks.ts';

const plugin = 'capacitor-native-biometric';
const source = join(import.meta.dirname, `../../node_modules/@capgo/${plugin}/android`);

/**
 * The member's key is lost with a new finger, so that nobody who adds one gets in. Some phones can't make
 * such a key, and the plugin would then make one that stays. The project builds a copy of it that fails.
 */
export function refuseLastingKeys(project: string): void {
  const copy = join(project, plugin);
  cpSync(source, copy, { recursive: true });
  edit(join(copy, 'src/main/java/ee/forgr/biometric/AsymmetricSecureDataHelper.java'), (text) =>
    replace(text, /generateKeyPair\(alias, false\);/, 'throw e;'),
  );
  // Capacitor writes its own list of projects anew each time, and this file never again.
  const place = `project(':capgo-${plugin}').projectDir = new File('./${plugin}')`;
  edit(join(project, 'settings.gradle'), (text) =>
    text.includes(place) ? text : `${text.trimEnd()}\n\n${place}\n`,
  );
}
