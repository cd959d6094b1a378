import { createStore, del, get, set } from 'idb-keyval';

import { ask, demand, only, permission } from './answers.ts';
import { type Options, PluginError, type Plugins, emit, forgetAll } from './bridge.ts';
import { files } from './files.ts';
import { over, question } from './front.ts';
import { glucometer } from './glucometer.ts';
import { inAppBrowser } from './in-app-browser.ts';
import { showKeyboard } from './keyboard.ts';
import { status } from './network.ts';
import { showNotice } from './other-apps.ts';
import { ownData } from './own-data.ts';
import { picture } from './picture.ts';
import { restart, save, state } from './state.ts';

const done = () => undefined;
/**
 * The store in which the app keeps its secrets in a browser: members who logged in there are also logged in on
 * the simulated phone.
 */
const secure = createStore('__orbelseguro', 'valores');
const locked = (key: string) => `${key} (locked)`;
const android = state.platform === 'android';

/** The native halves of the plugins, as far as the app uses them. */
export const plugins: Plugins = {
  App: {
    getInfo: () => {
      const build = JSON.parse(document.getElementById('ambiente')?.textContent ?? '{}');
      const version = String(build.numero_liberacao);
      return { name: build.app_name, id: build.app_id, build: version, version };
    },
    getLaunchUrl: () => (state.launchUrl ? { url: state.launchUrl } : undefined),
  },
  SystemBars: { setStyle: done, show: done, hide: done },
  SplashScreen: { hide: done },
  ScreenOrientation: { lock: done, unlock: done },
  PrivacyScreen: { enable: () => ({ success: true }), disable: () => ({ success: true }) },
  Keyboard: {
    hide: () => showKeyboard(false),
    setAccessoryBarVisible: only('ios', done),
  },
  Network: { getStatus: status },
  Clipboard: { write: done },
  Device: {
    getId: () => ({ identifier: state.id }),
    getInfo: () => ({
      platform: state.platform,
      operatingSystem: state.platform,
      model: android ? 'Pixel 10' : 'iPhone18,1',
      manufacturer: android ? 'Google' : 'Apple',
      osVersion: android ? '16' : '26.1',
      isVirtual: true,
      webViewVersion: '140',
    }),
  },

  NativeBiometric: {
    isAvailable: () => {
      const there = state.answers.fingerprint !== 'none';
      return { isAvailable: there, strongBiometryIsAvailable: there };
    },
    verifyIdentity: () => over(recognise),
    isDataSaved: async ({ key }: Options) => {
      const values = await Promise.all([get(key, secure), get(locked(key), secure)]);
      return { isSaved: values.some((value) => value !== undefined) };
    },
    getData: async ({ key }: Options) => {
      const value = await get(key, secure);
      if (value === undefined) throw new PluginError('No data found');
      return { value };
    },
    getSecureData: async ({ key }: Options) => {
      const value = await get(locked(key), secure);
      if (value === undefined) throw new PluginError('No protected data found', '21');
      await over(recognise);
      return { value };
    },
    setData: ({ key, value, accessControl }: Options) => {
      if (accessControl && state.answers.fingerprint === 'lasting') {
        throw new PluginError('Failed to save data');
      }
      return set(accessControl ? locked(key) : key, value, secure);
    },
    deleteData: ({ key }: Options) => Promise.all([del(key, secure), del(locked(key), secure)]),
  },

  ...files,
  Camera: {
    takePhoto: async () => {
      await question('camera', state.answers.camera);
      return over(shoot);
    },
    getPhoto: () =>
      over(() => {
        demand('camera', ['User cancelled photos app'], ['No such image found']);
        return { format: 'jpeg', saved: false, webPath: picture('Foto da galeria') };
      }),
    // Closes the app, as some phones do here: the plugin asks for a lasting right to the photo, which they
    // don't give.
    chooseFromGallery: () => over(end),
    checkPermissions: () => cameraPermissions(permission),
    requestPermissions: () => cameraPermissions(question),
  },
  Geolocation: {
    getCurrentPosition: currentPosition,
    checkPermissions: () => locationPermissions(permission),
    requestPermissions: () => {
      // An iPhone's plugin asks for the location once. If the permission is taken back later, the plugin waits
      // for ever: it expects an answer, but asks nobody.
      const waits = !android && located && permission('location', 'success') === 'prompt';
      located = true;
      return waits ? new Promise<never>(() => undefined) : locationPermissions(question);
    },
  },
  BackgroundGeolocation: {
    requestPermissions: async () => ({
      location: await question('location', state.answers.location),
    }),
    start: () => {
      const refusal = refusalToFollow();
      if (refusal) {
        setTimeout(() => emit('BackgroundGeolocation', 'start', null, { error: refusal }));
        return;
      }
      state.following = true;
      save();
      // The plugin also gives places while the phone lies still.
      places = setInterval(follow, 1000);
    },
    stop: () => {
      state.following = false;
      save();
      clearInterval(places);
      forgetAll('BackgroundGeolocation.start');
    },
  },
  PushNotifications: {
    checkPermissions: () => ({ receive: permission('push', state.answers.permissions) }),
    requestPermissions: async () => ({
      receive: await question('push', state.answers.permissions),
    }),
    register: () => {
      const event = state.answers.permissions === 'failure' ? 'registrationError' : 'registration';
      const data = { value: `push-${state.id}`, error: 'SERVICE_NOT_AVAILABLE' };
      setTimeout(() => {
        registered = true;
        emit('PushNotifications', event, data);
      });
    },
    unregister: done,
    createChannel: only('android', done),
    removeAllDeliveredNotifications: () => {
      if (!android && !registered)
        throw new PluginError('event capacitorDidRegisterForRemoteNotifications not called.');
    },
  },

  Share: {
    share: ({ title = '', text = '', url = '', files = [] }: Options) => {
      if (!text && !url && !files.length) throw new PluginError('Must provide a URL or Message');
      if (android && url && !/^(http|file:)/.test(url)) throw new PluginError('Unsupported url');
      if (sharing) throw new PluginError("Can't share while sharing is in progress");
      sharing = true;
      // On an iPhone WhatsApp takes only one kind of what is shared: the text, if there is one.
      const taken = android || !text ? [text, url, ...files] : [text];
      return over(async () => {
        // Members choose an app first.
        await new Promise((choose) => setTimeout(choose, 100));
        sharing = false;
        demand('share', ['Share canceled'], ['Error sharing item']);
        showNotice(['Compartilhado:', title, ...taken].filter(Boolean).join(' '));
        return { activityType: '' };
      });
    },
  },
  AppLauncher: {
    canOpenUrl: () => ({ value: state.answers.share !== 'failure' }),
    openUrl: ({ url }: Options) => {
      // Web pages always open: every phone has a browser.
      const completed = state.answers.share !== 'failure' || /^https?:/.test(url);
      if (completed) showNotice(`Aberto fora do aplicativo: ${url}`);
      return { completed };
    },
  },
  ...inAppBrowser,

  FirebaseAnalytics: {
    logEvent: done,
    setUserId: done,
    setUserProperty: done,
    setCurrentScreen: done,
  },
  CapacitorPedometer: {
    isAvailable: () => ({ stepCounting: true }),
    startMeasurementUpdates: () => {
      if (permission('steps', state.answers.permissions) !== 'granted') {
        throw new PluginError('Activity recognition permission not granted.');
      }
      counting = true;
    },
    stopMeasurementUpdates: () => {
      counting = false;
    },
    requestPermissions: async () => ({
      activityRecognition: await question('steps', state.answers.permissions),
    }),
  },
  ...ownData,
  BluetoothLe: glucometer,
};

let located = false;
/** Until the app has registered for push messages, an iPhone's plugin refuses to remove any. */
let registered = false;
let sharing = false;
let places: ReturnType<typeof setInterval>;

function refusalToFollow(): { message: string; code: string } | undefined {
  const { location } = state.answers;
  if (state.following) return { message: 'Service already started', code: 'ALREADY_STARTED' };
  const code = 'NOT_AUTHORIZED';
  if (location === 'off') return { message: 'Location services disabled.', code };
  if (location !== 'approximate' && permission('location', location) === 'granted')
    return undefined;
  return { message: 'User denied location permission', code };
}

const late: object[] = [];

/**
 * Tells the app where the phone is, unless there is no signal. On an iPhone a hidden page gets its places when
 * it is shown again.
 */
export function follow(): void {
  if (!state.following || state.answers.location !== 'success') return;
  const { timestamp, coords } = currentPosition();
  late.push({ ...coords, time: timestamp });
  if (!android && document.hidden) return;
  for (const place of late.splice(0)) emit('BackgroundGeolocation', 'start', place);
}

let counting = false;

export function countSteps(numberOfSteps: number): void {
  if (counting) emit('CapacitorPedometer', 'measurement', { numberOfSteps });
}

/** Asks for the member's fingerprint. If another app uses the sensor, it fails without a question. */
function recognise(): void {
  if (state.answers.fingerprint === 'busy') throw new PluginError('Sensor unavailable', '1');
  if (state.answers.fingerprint === 'lasting') return;
  demand('fingerprint', ['User canceled', '16'], ['Authentication failed', '10']);
}

/** Android closes the app. An iPhone only ends the app's page, and loads it again. */
function end(): Promise<never> {
  if (android) restart();
  else location.reload();
  return new Promise(() => undefined);
}

function shoot() {
  if (state.answers.camera === 'end') return end();
  demand(
    'camera',
    ['User denied access to camera.', 'OS-PLUG-CAMR-0003'],
    ["Couldn't take photo.", 'OS-PLUG-CAMR-0010'],
  );
  return { type: 0, saved: false, webPath: picture('Foto da câmera') };
}

async function cameraPermissions(answer: typeof permission | typeof question) {
  return {
    camera: await answer('camera', state.answers.camera),
    photos: 'granted',
  };
}

async function locationPermissions(answer: typeof permission | typeof question) {
  if (state.answers.location === 'off') {
    throw new PluginError('Location services are not enabled.', 'OS-PLUG-GLOC-0007');
  }
  const coarseLocation = await answer('location', state.answers.location);
  const approximate = coarseLocation === 'granted' && state.answers.location === 'approximate';
  return { location: approximate ? 'prompt-with-rationale' : coarseLocation, coarseLocation };
}

/** The phone's position. It asks for the permission by itself, as the plugin does. */
function currentPosition() {
  if (state.answers.location === 'off') {
    throw new PluginError('Request to enable location was denied.', 'OS-PLUG-GLOC-0009');
  }
  ask('location', state.answers.location);
  demand(
    'location',
    ['Location permission request was denied.', 'OS-PLUG-GLOC-0003'],
    ['There was en error trying to obtain the location.', 'OS-PLUG-GLOC-0002'],
  );
  return { timestamp: Date.now(), coords: { accuracy: 5, altitude: null, ...state.place } };
}
