import { createHash } from 'node:crypto';
import { copyFileSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import plist from 'plist';

import type { Ambiente } from '#core/config/ambiente';
import { APLICATIVOS_DE_ROTA } from '#core/device/aplicativos-de-rota';
import { block, edit, lay, replace } from './blocks.ts';
import { countsMembers, isTrial, linksOf } from './links.ts';
import { changeIosPlugins } from './plugin-changes.ts';

/** Why the app uses each of these. Without the reason, iOS closes the app when it does so. */
const reasons = {
  NSBluetoothAlwaysUsageDescription: 'Para ler as medições do seu glicosímetro.',
  NSCalendarsFullAccessUsageDescription: 'Para guardar eventos na sua agenda.',
  NSCalendarsUsageDescription: 'Para guardar eventos na sua agenda.',
  NSCalendarsWriteOnlyAccessUsageDescription: 'Para guardar eventos na sua agenda.',
  NSCameraUsageDescription:
    'Para fotografar documentos e recibos, reconhecer o seu rosto e fazer teleconsultas.',
  NSFaceIDUsageDescription: 'Para você entrar no aplicativo sem digitar a senha.',
  NSHealthShareUsageDescription:
    'Para trazer as suas medidas, o seu sono e as suas atividades do app Saúde.',
  NSHealthUpdateUsageDescription: 'O aplicativo não grava nada no app Saúde.',
  NSLocationAlwaysAndWhenInUseUsageDescription:
    'Para gravar o percurso das suas atividades, também com a tela desligada.',
  NSLocationWhenInUseUsageDescription:
    'Para mostrar o que está perto de você e gravar o percurso das suas atividades.',
  NSMicrophoneUsageDescription: 'Para o profissional ouvir você na teleconsulta.',
  NSMotionUsageDescription: 'Para contar os passos das suas atividades.',
  NSPhotoLibraryAddUsageDescription: 'Para salvar imagens do aplicativo nas suas fotos.',
  NSPhotoLibraryUsageDescription: 'Para você enviar fotos de documentos, recibos e atividades.',
};

/** Data about crashes and speed, which are sent without the member's identity. */
const nameless = ['CrashData', 'OtherDiagnosticData', 'PerformanceData'];

/**
 * The data that the app collects, as the App Store asks for them. All but `nameless` are linked to the member.
 * None are used for tracking.
 */
const collected = [
  ...[
    'EmailAddress',
    'Fitness',
    'Health',
    'Name',
    'PaymentInfo',
    'PhoneNumber',
    'PhotosorVideos',
    'PhysicalAddress',
    'PreciseLocation',
    'UserID',
  ].map((type) => ({ type, purpose: 'AppFunctionality' })),
  ...['DeviceID', 'ProductInteraction', ...nameless].map((type) => ({
    type,
    purpose: 'Analytics',
  })),
];

/**
 * The app's privacy manifest. The reasons at its end are for the dates of the app's own files, and for its
 * settings.
 */
const privacy = {
  NSPrivacyTracking: false,
  NSPrivacyCollectedDataTypes: collected.map(({ type, purpose }) => ({
    NSPrivacyCollectedDataType: `NSPrivacyCollectedDataType${type}`,
    NSPrivacyCollectedDataTypeLinked: !nameless.includes(type),
    NSPrivacyCollectedDataTypeTracking: false,
    NSPrivacyCollectedDataTypePurposes: [`NSPrivacyCollectedDataTypePurpose${purpose}`],
  })),
  NSPrivacyAccessedAPITypes: [
    { type: 'FileTimestamp', reason: 'C617.1' },
    { type: 'UserDefaults', reason: 'CA92.1' },
  ].map(({ type, reason }) => ({
    NSPrivacyAccessedAPIType: `NSPrivacyAccessedAPICategory${type}`,
    NSPrivacyAccessedAPITypeReasons: [reason],
  })),
};

const pushFunctions = [
  'func application(_ application: UIApplication, didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data) {',
  '    NotificationCenter.default.post(name: .capacitorDidRegisterForRemoteNotifications, object: deviceToken)',
  '}',
  '',
  'func application(_ application: UIApplication, didFailToRegisterForRemoteNotificationsWithError error: Error) {',
  '    NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)',
  '}',
];

/** Excludes the web view's data from backups: it holds answers of the back end, with health data. */
const outsideBackups = [
  'var webData = URL.libraryDirectory.appending(path: "WebKit", directoryHint: .isDirectory)',
  'try? FileManager.default.createDirectory(at: webData, withIntermediateDirectories: true)',
  'var notInBackups = URLResourceValues()',
  'notInBackups.isExcludedFromBackup = true',
  'try? webData.setResourceValues(notInBackups)',
];

/**
 * Portuguese for the plugins' English texts: after a refused permission for the camera, and on a partner's page
 * that doesn't load.
 */
const sentences = Object.entries({
  'Access to the camera has been prohibited. Please enable it in the Settings app to continue.':
    'O aplicativo não tem acesso à câmera. Para continuar, permita o acesso em Ajustes.',
  Settings: 'Abrir Ajustes',
  "Couldn't load the page content.": 'Não foi possível abrir a página.',
  'Reload page': 'Tentar novamente',
})
  .map(([english, own]) => `"${english}" = "${own}";\n`)
  .join('');

/**
 * The entry in Info.plist for the main storyboard. The app makes its window itself: with the entry, iOS would
 * make a second, invisible one.
 */
const storyboard = /<key>UISceneStoryboardFile<\/key>\s*<string>Main<\/string>/;

/** Adapts the generated iOS project to this app. */
export function finishIos(folder: string, ambiente: Ambiente): void {
  const project = join(folder, 'ios/App');
  const app = join(project, 'App');

  const hasServices = lay(join(folder, 'GoogleService-Info.plist'), app);
  const info = join(app, 'Info.plist');
  const generated = plist.parse(
    readFileSync(info, 'utf8').replace(storyboard, ''),
  ) as plist.PlistObject;
  writePlist(info, { ...withoutTrial(generated), ...infoOf(ambiente) });
  writePlist(join(app, 'App.entitlements'), entitlementsOf(ambiente));
  writePlist(join(app, 'PrivacyInfo.xcprivacy'), privacy);
  edit(join(app, 'AppDelegate.swift'), (text) =>
    [
      { before: 'return true', name: 'Tapped messages', lines: ['EarlyTap.shared.listen()'] },
      { before: 'return true', name: 'Data outside backups', lines: outsideBackups },
      { before: 'func applicationWillResignActive', name: 'Push messages', lines: pushFunctions },
    ].reduce((all, { before, name, lines }) => block(all, before, name, lines, ['// ', '']), text),
  );
  // The error page is for Android's old web views. An iPhone would also show it when a new page load interrupts
  // another.
  edit(join(app, 'capacitor.config.json'), (text) => text.replace(/\s*"errorPath": "[^"]+",/, ''));
  copyFileSync(join(import.meta.dirname, 'SceneDelegate.swift'), join(app, 'SceneDelegate.swift'));
  writeFileSync(join(app, 'Localizable.strings'), sentences);
  edit(join(project, 'App.xcodeproj/project.pbxproj'), (text) =>
    withResources(withSettings(text, ambiente), [
      'PrivacyInfo.xcprivacy',
      'Localizable.strings',
      ...(hasServices ? ['GoogleService-Info.plist'] : []),
    ]),
  );
  // Capacitor copies the iOS version from the project only at the next sync: write it here too.
  edit(join(project, 'CapApp-SPM/Package.swift'), (text) =>
    replace(text, /\.iOS\(\.v\d+\)/, '.iOS(.v17)'),
  );
  changeIosPlugins(project);
}

function infoOf(ambiente: Ambiente): plist.PlistObject {
  return {
    ...reasons,
    CFBundleDevelopmentRegion: 'pt-BR',
    CFBundleDisplayName: ambiente.app_name,
    CFBundleLocalizations: ['pt-BR'],
    CFBundleURLTypes: [...new Set(linksOf(ambiente).map(({ scheme }) => scheme))]
      .filter((scheme) => scheme !== 'https')
      .map((scheme) => ({ CFBundleURLName: scheme, CFBundleURLSchemes: [scheme] })),
    LSApplicationQueriesSchemes: [
      'mailto',
      ...APLICATIVOS_DE_ROTA.flatMap(({ ios }) => ios?.replace('://', '') ?? []),
    ],
    FIREBASE_ANALYTICS_COLLECTION_ENABLED: countsMembers(ambiente),
    // The app encrypts only with what iOS brings, for its own data and for the log-in.
    ITSAppUsesNonExemptEncryption: false,
    // Shows the documents that the member has saved in the phone's Files app.
    LSSupportsOpeningDocumentsInPlace: true,
    UIFileSharingEnabled: true,
    UIBackgroundModes: ['location'],
    // Without this an iPad rotates the app when it shares the screen with another one.
    UIRequiresFullScreen: true,
    ...(isTrial(ambiente) && trial),
  };
}

/** For trials: the stand-in back end speaks plain HTTP, in the developer's own network. */
const trial = {
  NSAppTransportSecurity: { NSAllowsArbitraryLoads: true },
  NSLocalNetworkUsageDescription: 'Para falar com o servidor de teste na sua rede.',
};

function withoutTrial(values: plist.PlistObject): plist.PlistObject {
  return Object.fromEntries(Object.entries(values).filter(([key]) => !(key in trial)));
}

function entitlementsOf(ambiente: Ambiente): plist.PlistObject {
  const verified = linksOf(ambiente).filter((link) => link.verified);
  const hosts = new Set(verified.map(({ host }) => `applinks:${host}`));
  return {
    'aps-environment': 'development',
    'com.apple.developer.healthkit': true,
    ...(hosts.size && { 'com.apple.developer.associated-domains': [...hosts] }),
  };
}

function writePlist(file: string, values: plist.PlistObject): void {
  writeFileSync(file, `${plist.build(values)}\n`);
}

/** Added to both build configurations of the app, before a line that no other configuration has. */
const ownSettings = [
  'CODE_SIGN_ENTITLEMENTS = App/App.entitlements;',
  // Without this the linker may leave out Firebase's analytics.
  'OTHER_LDFLAGS = "$(inherited) -ObjC";',
]
  .map((line) => `\t\t\t\t${line}\n`)
  .join('');

function withSettings(project: string, { bundle_id_ios, numero_liberacao }: Ambiente): string {
  const settings: [name: string, value: string | number][] = [
    ['PRODUCT_BUNDLE_IDENTIFIER', bundle_id_ios],
    ['CURRENT_PROJECT_VERSION', numero_liberacao],
    ['MARKETING_VERSION', numero_liberacao],
    ['IPHONEOS_DEPLOYMENT_TARGET', '17.0'],
  ];
  return settings.reduce(
    (text, [name, value]) =>
      replace(text, new RegExp(`${name} = [^;]+`, 'g'), `${name} = ${value}`),
    project
      .replaceAll(ownSettings, '')
      .replaceAll('\t\t\t\tINFOPLIST_FILE', `${ownSettings}\t\t\t\tINFOPLIST_FILE`)
      .replace('developmentRegion = en;', 'developmentRegion = "pt-BR";')
      .replace('\t\t\t\ten,\n', '\t\t\t\t"pt-BR",\n'),
  );
}

/**
 * Adds files to the app's resources. They reach the phone only if Xcode's project names them, in four places.
 */
function withResources(project: string, files: string[]): string {
  const all = ['PrivacyInfo.xcprivacy', 'Localizable.strings', 'GoogleService-Info.plist'];
  const lines = project.split('\n').filter((line) => !all.some((file) => line.includes(file)));
  for (const file of files) {
    const [entry, reference] = [`entry ${file}`, file].map(idOf);
    const kind = `text.plist.${file.endsWith('.strings') ? 'strings' : 'xml'}`;
    const before = (place: string, line: string) => {
      const at = lines.findIndex((one) => one.includes(place));
      if (at < 0) throw new Error(`The generated project has no "${place}".`);
      lines.splice(at, 0, line);
    };
    before(
      'End PBXBuildFile section',
      `\t\t${entry} /* ${file} in Resources */ = {isa = PBXBuildFile; fileRef = ${reference} /* ${file} */; };`,
    );
    before(
      'End PBXFileReference section',
      `\t\t${reference} /* ${file} */ = {isa = PBXFileReference; lastKnownFileType = ${kind}; path = "${file}"; sourceTree = "<group>"; };`,
    );
    before('/* public */,', `\t\t\t\t${reference} /* ${file} */,`);
    before('/* public in Resources */,', `\t\t\t\t${entry} /* ${file} in Resources */,`);
  }
  return lines.join('\n');
}

/** An id in Xcode's format. It depends only on the text, so that a second run changes nothing. */
function idOf(text: string): string {
  return createHash('sha256').update(text).digest('hex').slice(0, 24).toUpperCase();
}
