import { readFileSync, writeFileSync } from 'node:fs';
import { join, relative } from 'node:path';

import type { Ambiente } from '#core/config/ambiente';
import { isTrial } from './links.ts';
import { pluginPackages } from './plugins.ts';

/**
 * The lowest version of Android's web view. .browserslistrc has the same: in older ones some pages don't open.
 */
const oldestWebView = 120;

const analytics = '@capacitor-firebase/analytics';

/** Writes the files that Capacitor and `after-sync.ts` read, beside the packaged app in www. */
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
    // Shown until the first page has loaded. Without it iPhones in dark mode show black.
    backgroundColor: '#ffffff',
    server: { errorPath: 'update.html', cleartext: trial },
    android: {
      allowMixedContent: trial,
      includePlugins: Object.keys(pluginPackages('android')),
      minWebViewVersion: oldestWebView,
      // Without this bridge, Android sends no more positions five minutes after the screen was switched off.
      // The bridge is also open to other sites' pages: MainActivity.java closes it to them.
      useLegacyBridge: true,
    },
    ios: {
      // The page itself leaves room for the phone's bars and edges.
      contentInset: 'never',
      includePlugins: Object.keys(pluginPackages('ios')),
    },
    plugins: {
      // The app itself hides the splash screen; this time is for a start that fails. No fading: it would make
      // the signs in the phone's status bar white, and end an app that is left within its first second.
      SplashScreen: { launchShowDuration: 5000, launchFadeOutDuration: 0 },
      // The app is light, also on a dark phone, and its pages reach to the edges of the screen.
      SystemBars: { style: 'LIGHT', initialViewportFitValueHint: 'cover' },
      // The colour behind the round corners of an iPhone's keyboard: the page's. Otherwise it is black.
      Keyboard: { autoBackdropColor: 'dom' },
      // No banner for a message that arrives while the app is open: the app adds it to the notifications.
      PushNotifications: { presentationOptions: [] },
    },
    experimental: {
      ios: {
        spm: {
          // There are two packages named "analytics", which Xcode would take for one.
          packageOptions: { [analytics]: { symlink: true } },
          // Without this the analytics read the advertising id. Package traits need this version of the Swift
          // tools.
          packageTraits: { [analytics]: ['AnalyticsWithoutAdIdSupport'] },
          swiftToolsVersion: '6.1',
        },
      },
    },
  };
}
