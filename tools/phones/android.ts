import { globSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

import type { Ambiente } from '#core/config/ambiente';
import { APLICATIVOS_DE_ROTA } from '#core/device/aplicativos-de-rota';
import { block, edit, lay, replace } from './blocks.ts';
import { notificationIcon } from './icons.ts';
import { type Link, countsMembers, linksOf } from './links.ts';
import { changeAndroidPlugins } from './plugin-changes.ts';

/** The permissions that the app itself needs. The plugins add their own. */
const permissions = [
  'ACCESS_COARSE_LOCATION',
  'ACCESS_FINE_LOCATION',
  'CAMERA',
  'MODIFY_AUDIO_SETTINGS',
  'POST_NOTIFICATIONS',
  'RECORD_AUDIO',
  'USE_BIOMETRIC',
];

/**
 * Permissions that plugins and their libraries ask for and the app doesn't need: the advertising id, the
 * calendar (the phone's own form writes the event), and watched places after a restart.
 */
const unused = [
  'android.permission.ACCESS_ADSERVICES_AD_ID',
  'android.permission.ACCESS_ADSERVICES_ATTRIBUTION',
  'android.permission.READ_CALENDAR',
  'android.permission.RECEIVE_BOOT_COMPLETED',
  'android.permission.WRITE_CALENDAR',
  'com.google.android.gms.permission.AD_ID',
];
const unusedReceivers = ['GeofenceBootReceiver', 'GeofenceBroadcastReceiver'];

/** Marked as optional: otherwise Google Play doesn't offer the app to phones that lack one of them. */
const features = [
  'bluetooth',
  'camera',
  'camera.autofocus',
  'location',
  'location.gps',
  'microphone',
];

/** Adapts the generated Android project to this app. */
export function finishAndroid(folder: string, ambiente: Ambiente): void {
  const project = join(folder, 'android');
  const app = join(project, 'app');
  const main = join(app, 'src/main');

  edit(join(project, 'variables.gradle'), (text) =>
    replace(text, /minSdkVersion = \d+/, 'minSdkVersion = 26'),
  );
  // Android Studio brings Java 25, with which the generated project's Gradle doesn't run. The next version,
  // 9.6, doesn't work with the project's Android plugin.
  edit(join(project, 'gradle/wrapper/gradle-wrapper.properties'), (text) =>
    replace(text, /gradle-[\d.]+(?=-)/, 'gradle-9.5.1'),
  );
  edit(join(project, 'settings.gradle'), java21);
  edit(join(app, 'build.gradle'), (text) => build(text, ambiente));
  for (const generated of globSync('java/**/MainActivity.java', { cwd: main })) {
    const [name] = /^package .*;/.exec(readFileSync(join(main, generated), 'utf8')) ?? [];
    for (const file of ['MainActivity.java', 'StartActivity.java']) {
      const code = readFileSync(join(import.meta.dirname, file), 'utf8');
      writeFileSync(join(main, dirname(generated), file), `${name}\n\n${code}`);
    }
  }
  edit(join(main, 'AndroidManifest.xml'), (text) => manifest(activities(text), ambiente));
  edit(join(main, 'res/values/styles.xml'), styles);
  edit(join(main, 'res/values/strings.xml'), (text) => strings(text, ambiente));
  writeFileSync(join(main, 'res/xml/data_extraction_rules.xml'), nothingExtracted);
  writeFileSync(join(main, 'res/drawable/ic_notification.xml'), notificationIcon(folder));

  changeAndroidPlugins(project);
  lay(join(folder, 'google-services.json'), app);
}

/**
 * Lets Gradle download Java 21 if Android Studio brings only a newer one: some plugins compile with no other
 * version.
 */
function java21(text: string): string {
  const line = "plugins { id 'org.gradle.toolchains.foojay-resolver-convention' version '1.0.0' }";
  return block(text, "include ':app'", 'Java 21 for the plugins', [line], ['// ', '']);
}

function build(text: string, { app_id, numero_liberacao }: Ambiente): string {
  const values: [pattern: RegExp, value: string][] = [
    [/applicationId "[^"]+"/, `applicationId "${app_id}"`],
    [/versionCode \d+/, `versionCode ${numero_liberacao}`],
    [/versionName "[^"]+"/, `versionName "${numero_liberacao}"`],
  ];
  const own = values.reduce((all, [pattern, value]) => replace(all, pattern, value), text);
  const libraries = [
    'implementation "androidx.activity:activity:$androidxActivityVersion"',
    'implementation "androidx.webkit:webkit:$androidxWebkitVersion"',
    'implementation "org.apache.cordova:framework:$cordovaAndroidVersion"',
  ];
  return block(own, 'testImplementation "junit', 'What MainActivity names', libraries, ['// ', '']);
}

const browser = 'com.outsystems.plugins.inappbrowser.osinappbrowserlib.views';
/**
 * This invisible activity opens the phone's browser and waits below it until the browser reports that it was
 * closed. Firefox never does, so the activity would stay over the app and block the keyboard and the back
 * button.
 */
const opener = `${browser}.OSIABCustomTabsControllerActivity`;
/** The activity that the plugin uses for `isIsolated: false`. */
const webView = `${browser}.OSIABWebViewActivitySharing`;

/** Sets how Android shows the app, and which changes of the phone don't restart it. */
function activities(text: string): string {
  const main = [
    // Android restarts the activity after each change that isn't named here, and everything typed is lost.
    `android:configChanges="${changes.join('|')}"`,
    // The keyboard makes the page lower. Otherwise it would push the page up.
    'android:windowSoftInputMode="adjustResize"',
  ].join(`\n            `);
  return block(
    replace(
      text.replace(icon, ''),
      /android:configChanges="[^"]*"(\s+android:windowSoftInputMode="\w+")?/,
      main,
    ),
    '</application>',
    "The app's icon, and pages that the app must follow",
    [
      '<activity android:name=".StartActivity" android:theme="@style/AppTheme.NoActionBarLaunch" android:exported="true">',
      '    <intent-filter>',
      '        <action android:name="android.intent.action.MAIN" />',
      '        <category android:name="android.intent.category.LAUNCHER" />',
      '    </intent-filter>',
      '</activity>',
      `<activity android:name="${opener}" android:noHistory="true" />`,
      `<activity android:name="${webView}" android:configChanges="${changes.join('|')}" tools:replace="android:configChanges" />`,
    ],
  );
}

const icon =
  /\s*<intent-filter>\s*<action android:name="android\.intent\.action\.MAIN" \/>[^]*?<\/intent-filter>/;

const changes = [
  ...['orientation', 'screenSize', 'smallestScreenSize', 'screenLayout', 'density'],
  ...['fontScale', 'fontWeightAdjustment', 'locale', 'uiMode'],
  ...['keyboard', 'keyboardHidden', 'navigation'],
  // Sent when the member changes the wallpaper, or switches between buttons and gestures.
  'assetsPaths',
];

function manifest(text: string, ambiente: Ambiente): string {
  const attributes = [
    'android:allowBackup="false"',
    'android:dataExtractionRules="@xml/data_extraction_rules"',
    // Needed to save documents on Android 10.
    'android:requestLegacyExternalStorage="true"',
    // Without this the build fails if a library sets `allowBackup` otherwise.
    'tools:replace="android:allowBackup"',
  ];
  if (!text.includes(attributes[1])) {
    text = replace(text, /android:allowBackup="\w+"/, attributes.join(`\n        `));
  }
  if (!text.includes('xmlns:tools')) {
    text = replace(text, /<manifest /, '<manifest xmlns:tools="http://schemas.android.com/tools" ');
  }
  text = block(text, '</activity>', 'Links that open the app', linksOf(ambiente).flatMap(filter));
  text = block(text, '</application>', 'Push messages', [
    metaData(`${messaging}.default_notification_icon`, '@drawable/ic_notification', 'resource'),
    metaData(`${messaging}.default_notification_channel_id`, ambiente.tenant),
  ]);
  text = block(text, '</application>', 'Analytics', [
    metaData('google_analytics_adid_collection_enabled', 'false'),
    metaData('firebase_analytics_collection_enabled', String(countsMembers(ambiente))),
  ]);
  text = block(
    text,
    '</application>',
    'What the app does not use',
    unusedReceivers.map(
      (name) =>
        `<receiver android:name="com.capgo.capacitor_background_geolocation.${name}" tools:node="remove" />`,
    ),
  );
  return block(text, '</manifest>', 'What the app uses of the phone', [
    ...permissions.map((name) => `<uses-permission android:name="android.permission.${name}" />`),
    ...unused.map((name) => `<uses-permission android:name="${name}" tools:node="remove" />`),
    '<!-- Searching for devices tells nobody where the member is, and needs no location. -->',
    '<uses-permission android:name="android.permission.BLUETOOTH_SCAN" android:usesPermissionFlags="neverForLocation" tools:targetApi="s" />',
    "<!-- Android 10 and older ask for these before a file goes to the member's documents. -->",
    ...['READ_EXTERNAL_STORAGE', 'WRITE_EXTERNAL_STORAGE'].map(
      (name) =>
        `<uses-permission android:name="android.permission.${name}" android:maxSdkVersion="29" tools:replace="android:maxSdkVersion" />`,
    ),
    ...features.map(
      (name) =>
        `<uses-feature android:name="android.hardware.${name}" android:required="false" tools:node="replace" />`,
    ),
    '<queries>',
    ...APLICATIVOS_DE_ROTA.flatMap(({ android }) =>
      android ? [`    <package android:name="${android}" />`] : [],
    ),
    ...['VIEW', 'SENDTO'].flatMap((action) => [
      '    <intent>',
      `        <action android:name="android.intent.action.${action}" />`,
      '        <data android:scheme="mailto" />',
      '    </intent>',
    ]),
    '</queries>',
  ]);
}

/**
 * An intent filter for a link. With `autoVerify` Android asks the host's own site whether it belongs to the
 * app.
 */
function filter({ scheme, host, path, verified }: Link): string[] {
  const below = path.endsWith('/');
  const data = [
    `android:scheme="${scheme}"`,
    ...(host ? [`android:host="${host}"`] : []),
    ...(path ? [`android:${below ? 'pathPrefix' : 'path'}="${path}"`] : []),
  ];
  return [
    `<intent-filter${verified ? ' android:autoVerify="true"' : ''}>`,
    '    <action android:name="android.intent.action.VIEW" />',
    '    <category android:name="android.intent.category.DEFAULT" />',
    '    <category android:name="android.intent.category.BROWSABLE" />',
    `    <data ${data.join(' ')} />`,
    // Some mailing tools add a slash at the end of a link.
    ...(path && !below ? [`    <data android:path="${path}/" />`] : []),
    '</intent-filter>',
  ];
}

/**
 * Keeps the app light from its start on, also on a dark phone. If the window ends at the phone's bars, these
 * get a light colour: Android's own would be black, with black signs on them.
 */
function styles(text: string): string {
  const light = replace(
    text,
    /Theme\.AppCompat\.\w+\.NoActionBar/,
    'Theme.AppCompat.Light.NoActionBar',
  );
  const app = '<item name="android:background">@null</item>';
  const start = '<item name="android:background">@drawable/splash</item>';
  return block(
    block(light, app, "The phone's bars", [
      '<item name="android:statusBarColor">@android:color/transparent</item>',
      '<item name="android:navigationBarColor">@android:color/transparent</item>',
    ]),
    start,
    'Until the first page is there',
    ['<item name="windowSplashScreenBackground">@android:color/white</item>'],
  );
}

const messaging = 'com.google.firebase.messaging';

function metaData(name: string, value: string, kind: 'resource' | 'value' = 'value'): string {
  return `<meta-data android:name="${name}" android:${kind}="${value}" />`;
}

function strings(text: string, { app_name, app_id }: Ambiente): string {
  const values: Record<string, string> = {
    app_name,
    title_activity_main: app_name,
    package_name: app_id,
    custom_url_scheme: app_id,
  };
  const named = Object.entries(values).reduce(
    (all, [name, value]) =>
      replace(
        all,
        new RegExp(`<string name="${name}">.*?</string>`),
        `<string name="${name}">${escape(value)}</string>`,
      ),
    text,
  );
  const notice = 'capacitor_background_geolocation_notification';
  return block(named, '</resources>', 'What plugins show, in English unless told otherwise', [
    `<string name="${notice}_channel_name">Gravação de atividades</string>`,
    `<string name="${notice}_icon">drawable/ic_notification</string>`,
    '<string name="no_webview_text">Para usar o aplicativo, ative o Android System WebView.</string>',
    '<string name="error_screen_text">Não foi possível abrir a página.</string>',
    '<string name="reload_button_text">Tentar novamente</string>',
  ]);
}

function escape(text: string): string {
  return text
    .replaceAll('&', '&amp;')
    .replaceAll('<', '&lt;')
    .replaceAll(/(["'])/g, '\\$1');
}

const domains = ['root', 'file', 'database', 'sharedpref', 'external'];
const excluded = domains.map((domain) => `        <exclude domain="${domain}" path="." />`);

/**
 * Excludes all data from backups, in a cloud or when the member moves to a new phone: health data stay on the
 * phone.
 */
const nothingExtracted = [
  '<?xml version="1.0" encoding="utf-8"?>',
  '<data-extraction-rules>',
  ...['cloud-backup', 'device-transfer'].flatMap((way) => [
    `    <${way}>`,
    ...excluded,
    `    </${way}>`,
  ]),
  '</data-extraction-rules>',
  '',
].join('\n');
