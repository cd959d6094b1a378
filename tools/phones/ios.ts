import { createHash } from 'node:crypto';
import { copyFileSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import plist from 'plist';

import type { Ambiente } from '#core/config/ambiente';
import { APLICATIVOS_DE_ROTA } from '#core/device/aplicativos-de-rota';
import { block, edit, lay, replace } from './blocks.ts';
import { countsMembers, isTrial, linksOf } from './links.ts';
import { changeIosPlugins } from './plugin-changes.ts';

/** An app that uses one of these without saying why is closed by the phone. */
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

/** How the app fares on the phone, which nobody learns of a member by name. */
const nameless = ['CrashData', 'OtherDiagnosticData', 'PerformanceData'];

/** What leaves the phone, all else under the member's name, and never to follow them elsewhere. */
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

/** With the dates of the app's own files, and the settings that its plugins keep. */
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

/** Where the web view keeps the back end's answers: health data have no place in a cloud. */
const outsideBackups = [
  'var webData = URL.libraryDirectory.appending(path: "WebKit", directoryHint: .isDirectory)',
  'try? FileManager.default.createDirectory(at: webData, withIntermediateDirectories: true)',
  'var notInBackups = URLResourceValues()',
  'notInBackups.isExcludedFromBackup = true',
  'try? webData.setResourceValues(notInBackups)',
];

/** What plugins say, in English unless the app knows better: of a camera that was refused, and a partner's page. */
const sentences = Object.entries({
  'Access to the camera has been prohibited. Please enable it in the Settings app to continue.':
    'O aplicativo não tem acesso à câmera. Para continuar, permita o acesso em Ajustes.',
  Settings: 'Abrir Ajustes',
  "Couldn't load the page content.": 'Não foi possível abrir a página.',
  'Reload page': 'Tentar novamente',
})
  .map(([english, own]) => `"${english}" = "${own}";\n`)
  .join('');

/** The app makes its window by itself. With this, iOS would make a second one that nobody sees. */
const storyboard = /<key>UISceneStoryboardFile<\/key>\s*<string>Main<\/string>/;

/** Makes the generated project the one of this app. */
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
  // That page is for Android's old web views. An iPhone would also show it for a load that a newer one ends.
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
  // Capacitor takes the iOS version from the project, but only the next time.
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
    // Only what every phone brings, for the app's own data and its log-in.
    ITSAppUsesNonExemptEncryption: false,
    // What the member keeps among the documents stands in the phone's file app.
    LSSupportsOpeningDocumentsInPlace: true,
    UIFileSharingEnabled: true,
    UIBackgroundModes: ['location'],
    // An iPad turns an app that shares the screen.
    UIRequiresFullScreen: true,
    ...(isTrial(ambiente) && trial),
  };
}

/** The stand-in back end speaks plain HTTP, in the developer's own network. */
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

/** In both configurations of the app, before the line that is in no other. */
const ownSettings = [
  'CODE_SIGN_ENTITLEMENTS = App/App.entitlements;',
  // Without it the linker may leave Firebase's analytics out.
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

/** Files beside the app's code reach the phone only when Xcode's project names them, at four places. */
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

/** An id as Xcode writes them. One file always has the same, so that a second run changes nothing. */
function idOf(text: string): string {
  return createHash('sha256').update(text).digest('hex').slice(0, 24).toUpperCase();
}
