import { readFileSync, writeFileSync } from 'node:fs';
import { join, relative } from 'node:path';

import type { Ambiente } from '#core/config/ambiente';
import { isTrial } from './links.ts';
import { pluginPackages } from './plugins.ts';

/** The app is compiled for it, by .browserslistrc; in older ones some pages don't open. */
const oldestWebView = 120;

const analytics = '@capacitor-firebase/analytics';

/** Beside the packaged app in www: all that Capacitor and the script after it read. */
export function writeCapacitorFiles(folder: string, ambiente: Ambiente): void {
  const write = (file: string, content: unknown) =>
    writeFileSync(join(folder, file), `${JSON.stringify(content, null, 2)}\n`);
  write('ambiente.json', ambiente);
  write('capacitor.config.json', config(ambiente));
  write('package.json', {
    name: `vestra-${ambiente.tenant}`,
    version: `${ambiente.numero_liberacao}.0.0`,
    private: true,
    scripts: {
      'capacitor:sync:after': `node ${relative(folder, import.meta.dirname).replaceAll('\\', '/')}/after-sync.ts`,
    },
  });
  const page = readFileSync(join(import.meta.dirname, 'update.html'), 'utf8');
  writeFileSync(join(folder, 'www/update.html'), page);
}

function config(ambiente: Ambiente) {
  const trial = isTrial(ambiente);
  return {
    appId: ambiente.app_id,
    appName: ambiente.app_name,
    webDir: 'www',
    // Until the first page is there. iPhones in dark mode would show black.
    backgroundColor: '#ffffff',
    server: { errorPath: 'update.html', cleartext: trial },
    android: {
      allowMixedContent: trial,
      includePlugins: Object.keys(pluginPackages('android')),
      minWebViewVersion: oldestWebView,
      // Otherwise Android stops telling positions five minutes after the screen went off. What it would
      // open to strangers' pages, MainActivity.java closes.
      useLegacyBridge: true,
    },
    ios: {
      // The page keeps clear of the phone's edges by itself.
      contentInset: 'never',
      includePlugins: Object.keys(pluginPackages('ios')),
    },
    plugins: {
      // The app takes the splash screen away itself; this is for a start that fails. Fading out, it would
      // make the phone's signs white, and end an app that was left within its first second.
      SplashScreen: { launchShowDuration: 5000, launchFadeOutDuration: 0 },
      // The app is light, also where the phone is dark, and reaches to the edges.
      SystemBars: { style: 'LIGHT', initialViewportFitValueHint: 'cover' },
      // Behind an iPhone's round keyboard would be black, not the page's colour.
      Keyboard: { autoBackdropColor: 'dom' },
      // A message that comes while the app is open just joins its list.
      PushNotifications: { presentationOptions: [] },
    },
    experimental: {
      ios: {
        spm: {
          // Two packages of the name "analytics" would be one to Xcode.
          packageOptions: { [analytics]: { symlink: true } },
          // Nobody's advertising id is read. Swift knows such choices from this version on.
          packageTraits: { [analytics]: ['AnalyticsWithoutAdIdSupport'] },
          swiftToolsVersion: '6.1',
        },
      },
    },
  };
}
