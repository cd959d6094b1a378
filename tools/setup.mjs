/*
 * Runs first in `npm start`, `npm test` and others: installs the packages, and with `--browser` a browser. As no
 * package is there yet, and an older Node may run it, it is plain JavaScript.
 *
 * One of the packages is a newer Node. Scripts in package.json that go on in the same line start it with
 * `npx node`: for a plain `node`, the shell starts the older one again.
 */
import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';

import { findChromium } from './chromium.mjs';

if (Number(process.versions.node.split('.')[0]) < 20) {
  stop(`This is Node ${process.versions.node}. Install Node 20 or later: https://nodejs.org`);
}
if (!packagesAreInstalled()) {
  console.log('Installing the packages; the first time takes a minute.');
  if (!run('npm', 'install', '--no-save', '--loglevel=error', '--no-fund', '--no-audit')) {
    stop('The packages could not be installed. Is the network there?');
  }
}
if (process.argv.includes('--browser') && !findChromium()) {
  console.log('Looking for a Chromium.');
  if (!installChromium()) {
    stop('Install Chromium or Chrome, or name it in the variable CHROMIUM. Then try again.');
  }
}

/** Compares package-lock.json with the list that npm keeps of the installed packages. */
function packagesAreInstalled() {
  const wanted = packagesOf('package-lock.json');
  const installed = packagesOf('node_modules/.package-lock.json');
  return Object.entries(wanted).every(
    // Packages for other operating systems are optional, and not installed.
    ([path, { version, optional }]) =>
      path === '' || optional || installed[path]?.version === version,
  );
}

/**
 * @param {string} file
 * @returns {Record<string, { version?: string; optional?: boolean }>}
 */
function packagesOf(file) {
  try {
    return JSON.parse(readFileSync(file, 'utf8')).packages;
  } catch {
    return {};
  }
}

/** Installs Debian's Chromium if we are root, otherwise the test runner's own. */
function installChromium() {
  const ofSystem =
    process.getuid?.() === 0 &&
    run('apt-get', 'update', '-qq') &&
    run('apt-get', 'install', '-qq', '-y', 'chromium', 'chromium-headless-shell') &&
    findChromium();
  return ofSystem || run('npx', 'playwright', 'install', 'chromium');
}

/**
 * @param {string} program
 * @param {string[]} args
 */
function run(program, ...args) {
  const { status } = spawnSync(program, args, {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  return status === 0;
}

/** @param {string} message */
function stop(message) {
  console.error(message);
  process.exit(1);
}
