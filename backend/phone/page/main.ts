import type { Phone, Push } from '../phone.ts';
import { calls, emit, installBridge } from './bridge.ts';
import { installLiveCamera } from './live-camera.ts';
import { connect, installNetwork, returnTooEarly } from './network.ts';
import { closePage } from './other-apps.ts';
import { currentPosition, plugins } from './plugins.ts';
import { save, start, state } from './state.ts';
import { installTaps } from './taps.ts';

/** The names of the plugins in a real package, written in when this script is compiled. */
declare const PLUGINS: Record<'android' | 'ios', string[]>;

const { platform } = state;
/** Another app is in front. */
let away = false;
if (platform !== 'off') {
  const packaged = Object.entries(plugins).filter(([name]) => PLUGINS[platform].includes(name));
  installBridge(platform, Object.fromEntries(packaged));
  installNetwork();
  installLiveCamera();
  if (platform === 'ios') installTaps();
  window.phone = remote(watchBackButton());
  if (start.push) tap(start.push);
  if (start.lostPhoto) {
    const result = { pluginId: 'Camera', methodName: 'takePhoto', success: true };
    emit('App', 'appRestoredResult', result, { keep: true });
  }
}

/** The web view tells its frame too; whoever listens there keeps the phone from going back itself. */
function watchBackButton(): () => boolean {
  let watched = false;
  const { addEventListener } = document;
  document.addEventListener = (...options: unknown[]) => {
    watched ||= options[0] === 'backbutton';
    Reflect.apply(addEventListener, document, options);
  };
  return () => watched;
}

function remote(pageTakesBack: () => boolean): Phone {
  return {
    calls,
    answer: (answers) => {
      Object.assign(state.answers, answers);
      // The member thinks again: what was asked may be asked anew.
      state.asked = [];
      save();
    },
    back: () => {
      // The button belongs to the app in front.
      if (closePage()) return;
      const taken = emit('App', 'backButton', { canGoBack: history.length > 1 });
      document.dispatchEvent(new Event('backbutton'));
      if (!taken && !pageTakesBack()) history.back();
    },
    pause: () => {
      away = true;
      emit('App', 'appStateChange', { isActive: false });
      emit('App', 'pause');
    },
    resume,
    offline: () => connect(false),
    online: () => connect(true),
    keyboard: (open) => {
      for (const name of open
        ? ['keyboardWillShow', 'keyboardDidShow']
        : ['keyboardWillHide', 'keyboardDidHide']) {
        emit('Keyboard', name, { keyboardHeight: 290 });
      }
    },
    link: (url) => {
      resume();
      emit('App', 'appUrlOpen', { url }, { keep: true });
    },
    push: (message) => {
      emit('PushNotifications', 'pushNotificationReceived', notification(message));
    },
    tapPush: (message) => {
      resume();
      tap(message);
    },
    move: (place) => {
      state.place = place;
      save();
      const position = currentPosition();
      emit('Geolocation', 'watchPosition', position);
      emit('BackgroundGeolocation', 'start', { ...position.coords, time: position.timestamp });
    },
    walk: (steps) => {
      emit('CapacitorPedometer', 'measurement', { numberOfSteps: steps });
    },
    restart: (by) => {
      state.start = by ?? {};
      save();
      location.assign('/');
    },
  };
}

function resume(): void {
  if (away && state.platform === 'android') returnTooEarly();
  away = false;
  emit('App', 'appStateChange', { isActive: true });
  emit('App', 'resume');
}

/** Android gives what the message carries, and not what it says. */
function tap(message: Push): void {
  const { id, data: carried, ...words } = notification(message);
  const said = state.platform === 'android' ? {} : words;
  const data = { actionId: 'tap', notification: { id, data: carried, ...said } };
  emit('PushNotifications', 'pushNotificationActionPerformed', data, { keep: true });
}

function notification({ title, body, data = {} }: Push) {
  return { id: String(Date.now()), title, body, data };
}
