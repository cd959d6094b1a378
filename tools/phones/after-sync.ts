/**
 * Capacitor runs this in the package's folder after each `npx cap add` and `npx cap sync`. It adds what the
 * app, its plugins and the stores need to the phone's project. A second run changes nothing.
 */
import { readFileSync } from 'node:fs';

import type { Ambiente } from '#core/config/ambiente';
import { finishAndroid } from './android.ts';
import { drawIcons } from './icons.ts';
import { finishIos } from './ios.ts';
import type { Platform } from './plugins.ts';

const platform = process.env.CAPACITOR_PLATFORM_NAME as Platform;
const ambiente = JSON.parse(readFileSync('ambiente.json', 'utf8')) as Ambiente;

await drawIcons('.', platform);
if (platform === 'android') finishAndroid('.', ambiente);
else finishIos('.', ambiente);
