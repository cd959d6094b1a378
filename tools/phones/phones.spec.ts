/*
 * Has Capacitor generate a real Android and a real iOS project in a temporary folder, then looks
 * in their files for what this app needs. The setup goes through the same steps as a release:
 * package the page, lay the Firebase files, write Capacitor's files, add the platforms. All tests
 * share that one folder and run in order. The last two change it, so a test of the projects as
 * first generated must come before them.
 */
import { execFile } from 'node:child_process';
import {
  cpSync,
  globSync,
  mkdirSync,
  mkdtempSync,
  readFileSync,
  rmSync,
  writeFileSync,
} from 'node:fs';
import { delimiter, dirname, join, resolve } from 'node:path';
import { promisify } from 'node:util';

import { afterAll, beforeAll, expect, it } from 'vitest';

import type { Ambiente } from '#core/config/ambiente';
import { singular } from '../../tenants/singular.ts';
import { packageApp } from '../package.ts';
import { finishAndroid } from './android.ts';
import { writeCapacitorFiles } from './capacitor.ts';
import { layFirebaseFiles } from './firebase.ts';
import { finishIos } from './ios.ts';
import { type Platform, pluginPackages } from './plugins.ts';

const ambiente: Ambiente = {
  ...singular,
  app_name: 'Vestra & Você',
  apiUrl: 'https://api.example.com/api/',
  urlBaseDeeplink: 'https://abrir.example.com/',
  api_url_keycloak: 'https://acesso.example.com',
  numero_liberacao: 42,
};
const bundleId = `<dict><key>BUNDLE_ID</key><string>${ambiente.bundle_id_ios}</string></dict>`;
let folder: string;
const read = (file: string) => readFileSync(join(folder, file), 'utf8');

/** Packages an app of one page and runs `npx cap add` for both systems, as for a release. */
beforeAll(async () => {
  mkdirSync('.cache', { recursive: true });
  // The path is relative to the repository, and lies inside it: Node's search for packages goes up
  // from here to node_modules.
  folder = mkdtempSync('.cache/phones-');
  mkdirSync(join(folder, 'compiled/assets'), { recursive: true });
  cpSync('src/index.html', join(folder, 'compiled/index.html'));
  // drawIcons reads the mark from www/assets/icon/favicon.svg, so even an app of one page needs
  // this folder.
  cpSync('src/assets/icon', join(folder, 'compiled/assets/icon'), { recursive: true });
  // Must come before writeCapacitorFiles, which writes update.html into www without creating that
  // folder.
  packageApp(ambiente, join(folder, 'www'), join(folder, 'compiled'));

  mkdirSync(join(folder, 'firebase'));
  writeFileSync(join(folder, 'firebase/google-services.json'), services(ambiente.app_id));
  writeFileSync(join(folder, 'firebase/GoogleService-Info.plist'), `<plist>${bundleId}</plist>`);
  layFirebaseFiles(join(folder, 'firebase'), folder, ambiente);
  writeCapacitorFiles(folder, ambiente);
  // Neither finishAndroid nor finishIos is called here: the package.json just written names
  // after-sync.ts as the script that Capacitor runs after a sync. Both systems can be added at
  // once because drawIcons keeps a separate SVG for each.
  await Promise.all(['android', 'ios'].map(addProject));
});

afterAll(() => rmSync(folder, { recursive: true }));

/**
 * Holds no more than layFirebaseFiles reads: the project's number and the package name of one
 * client.
 */
function services(id: string): string {
  const client_info = { android_client_info: { package_name: id } };
  return JSON.stringify({ project_info: { project_number: '7' }, client: [{ client_info }] });
}

/**
 * With a home folder of its own, Capacitor doesn't find Android's tools. It would have them compile the
 * project, which takes minutes.
 */
function addProject(platform: string): Promise<unknown> {
  // Puts the Node that runs these tests first, so that the "node" in the after-sync script is the
  // same one. Another version might not run TypeScript directly.
  const PATH = dirname(process.execPath) + delimiter + process.env.PATH;
  // The child process starts in the packaged folder, so the paths to the command and to the home
  // folder must be absolute. A failed command rejects the promise, and with it the whole setup.
  return promisify(execFile)(
    process.execPath,
    [resolve('node_modules/@capacitor/cli/bin/capacitor'), 'add', platform],
    { cwd: folder, env: { ...process.env, PATH, HOME: resolve(folder), CI: 'true' } },
  );
}

// Each row names a file and pieces of text it must contain; the rest of the file is Capacitor's
// own. The piece from AppDelegate.swift also checks the place: of the two blocks put before
// "return true", the later one stands directly above it, with the same indent.
it.each([
  ['android/variables.gradle', ['minSdkVersion = 26']],
  [
    'android/app/build.gradle',
    [`applicationId "${ambiente.app_id}"`, 'versionCode 42', 'versionName "42"'],
  ],
  ['android/app/google-services.json', [ambiente.app_id]],
  ['android/app/src/main/res/values/strings.xml', ['"app_name">Vestra &amp; Você<']],
  [
    'android/app/src/main/AndroidManifest.xml',
    [
      'android:allowBackup="false"',
      'android:autoVerify="true"',
      'android:scheme="https" android:host="abrir.example.com" android:path="/singular" />',
      'android:scheme="https" android:host="abrir.example.com" android:path="/brantis" />',
      '<data android:path="/singular/" />',
      'android:host="acesso.example.com" android:pathPrefix="/realms/"',
      'OSIABCustomTabsControllerActivity" android:noHistory="true"',
      'permission.CAMERA"',
      'permission.RECORD_AUDIO"',
      'permission.ACCESS_FINE_LOCATION"',
      '<package android:name="com.waze" />',
      'BLUETOOTH_SCAN" android:usesPermissionFlags="neverForLocation"',
      '<data android:scheme="mailto" />',
    ],
  ],
  [
    `android/app/src/main/java/${singular.app_id.replaceAll('.', '/')}/MainActivity.java`,
    [`package ${singular.app_id};`, 'removeJavascriptInterface("androidBridge")'],
  ],
  [
    'android/settings.gradle',
    [
      "project(':capgo-capacitor-native-biometric').projectDir = new File('./capgo-capacitor-native-biometric')",
      "project(':capacitor-share').projectDir = new File('./capacitor-share')",
    ],
  ],
  [
    'android/app/src/main/assets/capacitor.config.json',
    ['"minWebViewVersion": 120', '"useLegacyBridge": true', '"cleartext": false'],
  ],
  [
    'ios/App/App.xcodeproj/project.pbxproj',
    [
      `PRODUCT_BUNDLE_IDENTIFIER = ${ambiente.bundle_id_ios};`,
      'CURRENT_PROJECT_VERSION = 42;',
      'IPHONEOS_DEPLOYMENT_TARGET = 17.0;',
      'CODE_SIGN_ENTITLEMENTS = App/App.entitlements;',
      'OTHER_LDFLAGS = "$(inherited) -ObjC";',
      '/* PrivacyInfo.xcprivacy in Resources */,',
      '/* Localizable.strings in Resources */,',
      '/* GoogleService-Info.plist in Resources */,',
    ],
  ],
  ['ios/App/App/GoogleService-Info.plist', [ambiente.bundle_id_ios]],
  [
    'ios/App/CapApp-SPM/Package.swift',
    [
      'swift-tools-version: 6.1',
      'traits: ["AnalyticsWithoutAdIdSupport"]',
      '(name: "CapacitorCalendar", path: "../capacitor-calendar")',
    ],
  ],
  ['ios/App/App/PrivacyInfo.xcprivacy', ['C617.1', 'NSPrivacyCollectedDataTypeHealth']],
  ['ios/App/App/App.entitlements', ['aps-environment', 'applinks:abrir.example.com']],
  [
    'ios/App/App/AppDelegate.swift',
    [
      '.capacitorDidRegisterForRemoteNotifications',
      '.capacitorDidFailToRegisterForRemote',
      'webData.setResourceValues(notInBackups)\n        // End: Data outside backups\n\n        return true',
    ],
  ],
  [
    'ios/App/App/Info.plist',
    [
      '<string>pt-BR</string>',
      'Vestra &amp; Você',
      '<string>waze</string>',
      'UIRequiresFullScreen',
    ],
  ],
])('%s is the one of the app', (file, texts) => {
  const text = read(file);
  for (const one of texts) expect(text).toContain(one);
});

it('has one icon, which leaves alone what lies over the running app', () => {
  const manifest = read('android/app/src/main/AndroidManifest.xml');
  // Each piece runs from one activity to the next, so a launcher category belongs to the activity
  // that begins the piece. An activity-alias would be counted too, as its tag begins the same way.
  const opened = manifest.split('<activity').filter((one) => one.includes('category.LAUNCHER'));
  expect(opened).toEqual([expect.stringContaining('android:name=".StartActivity"')]);
});

it('keeps from iPhones what Capacitor gives them in vain', () => {
  expect(read('android/app/src/main/assets/capacitor.config.json')).toContain('"errorPath"');
  // Parsing also proves that the file is still JSON. finishIos removes errorPath together with the
  // comma behind it, which works only while another setting follows it in "server".
  const { server } = JSON.parse(read('ios/App/App/capacitor.config.json')) as { server: object };
  expect(server).toEqual({ cleartext: false });
  expect(read('ios/App/App/Info.plist')).not.toContain('UISceneStoryboardFile');
});

it('gives the phones what the guides of all plugins ask for', () => {
  // A plugin without the file adds nothing, since the glob then finds no path.
  const texts = (platform: Platform, file: string) =>
    Object.keys(pluginPackages(platform)).flatMap((name) =>
      globSync(`node_modules/${name}/${file}`).map((path) => readFileSync(path, 'utf8')),
    );
  // A guide that names no such key gives null, which flatMap keeps; the filter below skips it.
  const reasons = texts('ios', 'README.md').flatMap((guide) => guide.match(/NS\w+Description/g));
  const info = read('ios/App/App/Info.plist');
  expect(reasons.filter((name) => name && !info.includes(`<key>${name}</key>`))).toEqual([]);

  // Takes the number at the end of the line: "minSdkVersion = x ? y : 24" gives 24. Without the
  // word boundary the greedy part would swallow the 2 and leave 4. A file in another form gives
  // NaN, which fails the comparison below.
  const leastVersions = texts('android', 'android/build.gradle').map((gradle) =>
    Number(/minSdk.*\b(\d+)$/m.exec(gradle)?.[1]),
  );
  const own = Number(/minSdkVersion = (\d+)/.exec(read('android/variables.gradle'))?.[1]);
  expect(own).toBeGreaterThanOrEqual(Math.max(...leastVersions));
});

it('takes no permission from a plugin that the app has no use for', () => {
  const manifest = read('android/app/src/main/AndroidManifest.xml');
  const brought = globSync(
    'node_modules/@{capacitor,capgo}*/*/android/src/main/AndroidManifest.xml',
  ).flatMap(
    (file) =>
      readFileSync(file, 'utf8').match(
        /[\w.]+\.(?:READ_CALENDAR|WRITE_CALENDAR|RECEIVE_BOOT_COMPLETED|Geofence\w+Receiver)/g,
      ) ?? [],
  );
  // Guards the loop below, which would pass without checking anything if the search found nothing.
  // A new name from an updated plugin fails here as well. The set is needed because several
  // plugins may bring the same name.
  expect(new Set(brought).size).toBe(5);
  // The advertising id's permission is added by hand, as the pattern above doesn't look for it.
  for (const name of [...brought, 'com.google.android.gms.permission.AD_ID']) {
    expect(manifest).toContain(`android:name="${name}" tools:node="remove"`);
  }
});

it('changes nothing when it runs again, and follows a setting that has changed', () => {
  const pattern = '{android,ios}/**/*.{xml,gradle,plist,swift,pbxproj,entitlements}';
  // Maps each path to its text, so a file that appears or disappears counts as a difference too.
  const all = () =>
    Object.fromEntries(globSync(pattern, { cwd: folder }).map((file) => [file, read(file)]));
  const before = all();
  // The projects were already finished once during the setup, so this is the second run. It stays
  // without effect because marked blocks and resource lines are replaced, not added again, and
  // Xcode's ids depend only on the file names.
  finishAndroid(folder, ambiente);
  finishIos(folder, ambiente);
  expect(all()).toEqual(before);

  const other = {
    ...ambiente,
    app_id: 'br.test',
    bundle_id_ios: 'br.test',
    urlBaseDeeplink: 'v://a',
    production: false,
  };
  // This is the copy that finishIos reads. Once it is gone, lay deletes the one in the iOS
  // project, and withResources drops the lines that name it.
  rmSync(join(folder, 'GoogleService-Info.plist'));
  finishAndroid(folder, other);
  finishIos(folder, other);
  expect(read('android/app/build.gradle')).toContain('applicationId "br.test"');
  expect(read('android/app/src/main/AndroidManifest.xml')).toContain(
    '"firebase_analytics_collection_enabled" android:value="false"',
  );
  expect(read('ios/App/App/Info.plist')).toMatch(/FIREBASE_ANALYTICS_\w+<\/key>\s*<false\/>/);
  // Searches paths as well as texts, so a leftover GoogleService-Info.plist would be found by its
  // name alone.
  expect(JSON.stringify(all())).not.toMatch(/abrir\.example|GoogleService-Info/);
});

it('refuses the Firebase file of another app, whose build would fail', () => {
  // The file is copied before its id is checked, so the folder holds the other app's file after
  // this test.
  writeFileSync(join(folder, 'firebase/google-services.json'), services('br.other'));
  expect(() => layFirebaseFiles(join(folder, 'firebase'), folder, ambiente)).toThrow(
    `is for br.other, not for ${ambiente.app_id}`,
  );
});
