import { globSync, mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import {
  AndroidAssetGenerator,
  type AssetKind,
  InputAsset,
  IosAssetGenerator,
  Project,
  type Platform as TargetPlatform,
} from '@capacitor/assets';

import type { Platform } from './plugins.ts';

const white = '#ffffff';
const whole = 'viewBox="0 0 40 40"';
/** Leaves a margin around the mark: phones cut icons to a circle, a drop or a square. */
const withRoom = 'viewBox="-10 -9 60 60" width="1024" height="1024"';

/** Draws all icons and splash screens from the mark, which is also the app's favicon. */
export async function drawIcons(folder: string, platform: Platform): Promise<void> {
  // Each platform has a file of its own: both projects may be made at the same time.
  const file = join(folder, `icon/${platform}.svg`);
  mkdirSync(join(folder, 'icon'), { recursive: true });
  writeFileSync(file, mark(folder).replace(whole, withRoom));

  const logo = new InputAsset(file, 'logo' as AssetKind.Logo, 'any' as TargetPlatform.Any);
  await logo.load();
  const project = new Project(folder, { android: { path: 'android' }, ios: { path: 'ios/App' } });
  const colours = { iconBackgroundColor: white, splashBackgroundColorDark: white };
  if (platform === 'android') {
    await new AndroidAssetGenerator({ ...colours, logoSplashScale: 0.5 }).generate(logo, project);
  } else {
    await new IosAssetGenerator({ ...colours, logoSplashTargetWidth: 900 }).generate(logo, project);
    for (const old of globSync(join(folder, 'ios/App/App/Assets.xcassets/*/splash-*.png'))) {
      rmSync(old);
    }
  }
}

/** The mark's outline. Android shows it in one colour beside a notification. */
export function notificationIcon(folder: string): string {
  const svg = mark(folder);
  const paths = [...svg.matchAll(/ d="([^"]+)"/g)].map(([, path]) => path);
  const circles = [...svg.matchAll(/<circle .*?cx="(\d+)" cy="(\d+)" r="(\d+)"/g)].map(
    ([, x, y, r]) => {
      const half = `a${r} ${r} 0 1 0`;
      return `M${Number(x) - Number(r)} ${y}${half} ${2 * Number(r)} 0${half} ${-2 * Number(r)} 0z`;
    },
  );
  return [
    '<vector xmlns:android="http://schemas.android.com/apk/res/android"',
    '    android:width="24dp" android:height="24dp"',
    '    android:viewportWidth="40" android:viewportHeight="40">',
    ...[...paths, ...circles].map(
      (path) => `    <path android:fillColor="${white}" android:pathData="${path}" />`,
    ),
    '</vector>',
    '',
  ].join('\n');
}

function mark(folder: string): string {
  return readFileSync(join(folder, 'www/assets/icon/favicon.svg'), 'utf8');
}
