import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const whole = ['chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome', 'chrome'];
/** Chromium without a user interface: the tests run faster. */
const shell = 'chromium-headless-shell';
const elsewhere = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  'C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe',
];

/** The browser for the tests: the one that CHROMIUM names, or else the machine's own. */
export function findChromium({ preferShell = false } = {}) {
  const names = preferShell ? [shell, ...whole] : [...whole, shell];
  const path = (process.env.PATH ?? '').split(delimiter);
  const places = names.flatMap((name) => path.map((folder) => join(folder, name)));
  return process.env.CHROMIUM ?? [...places, ...elsewhere].find(canRun);
}

/** @param {string} file */
function canRun(file) {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
