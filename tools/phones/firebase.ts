import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import plist from 'plist';

import type { Ambiente } from '#core/config/ambiente';
import { lay } from './blocks.ts';

interface Services {
  project_info: { project_number: string };
  client: { client_info: { android_client_info?: { package_name: string } } }[];
}

/**
 * Copies the files of the Firebase project into the package. Returns the project's number, which Android needs
 * to register for messages, and notes on what the app can't do without a file.
 */
export function layFirebaseFiles(
  from: string,
  folder: string,
  { app_id, bundle_id_ios }: Ambiente,
): { senderID: string; notes: string[] } {
  const [android, ios] = ['google-services.json', 'GoogleService-Info.plist'].map((name) =>
    join(from, name),
  );
  const notes: string[] = [];
  let senderID = '';
  if (lay(android, folder)) {
    const { project_info, client } = JSON.parse(readFileSync(android, 'utf8')) as Services;
    const ids = client.map(({ client_info }) => client_info.android_client_info?.package_name);
    belongsTo(android, app_id, ids);
    senderID = project_info.project_number;
  } else {
    notes.push(`Without ${android}, Android phones get no messages and no analytics.`);
  }
  if (lay(ios, folder)) {
    const { BUNDLE_ID } = plist.parse(readFileSync(ios, 'utf8')) as { BUNDLE_ID: string };
    belongsTo(ios, bundle_id_ios, [BUNDLE_ID]);
  } else {
    notes.push(`Without ${ios}, iPhones have no analytics.`);
  }
  return { senderID, notes };
}

/**
 * Checks that the file is for this app. The phone's build would fail too, but name neither the file nor the id.
 */
function belongsTo(file: string, id: string, ids: (string | undefined)[]): void {
  if (!ids.includes(id)) throw new Error(`${file} is for ${ids.join(', ')}, not for ${id}.`);
}
