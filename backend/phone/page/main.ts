import type { Phone, Push } from '../phone.ts';
import { calls, emit, installBridge } from './bridge.ts';
import { deleteByHand } from './files.ts';
import { comeBack, leave } from './front.ts';
import { showKeyboard } from './keyboard.ts';
import { installLiveCamera } from './live-camera.ts';
import { connect, installNetwork } from './network.ts';
import { closePage } from './other-apps.ts';
import { countSteps, follow, plugins } from './plugins.ts';
import { restart, save, start, state } from './state.ts';
import { installTaps } from './taps.ts';

/** The names of the plugins in a real package, written in when this script is compiled. */
declare const PLUGINS: Record<'android' | 'ios', string[]>;

const { platform } = state;
if (platform !== 'off') {
  const packaged = Object.entries(plugins).filter(([name]) => PLUGINS[platform].includes(name));
  installBridge(platform, Object.fromEntries(packaged));
  installNetwork();
  installLiveCamera();
  // The room that the phone's status bar and the bar at the bottom take, in pixels.
  const [top, bottom] = platform === 'ios' ? [59, 34] : [24, 24];
  document.documentElement.style.setProperty('--safe-area-inset-top', `${top}px`);
  document.documentElement.style.setProperty('--safe-area-inset-bottom', `${bottom}px`);
  if (platform === 'ios') installTaps();
  window.phone = remote();
  if (start.push) tap(start.push);
  if (start.link) open(start.link);
}

function remote(): Phone {
  return {
    calls,
    answer: (answers) => {
      Object.assign(state.answers, answers);
      // The member may answer differently from now on: the app can ask for all permissions again.
      state.asked = [];
      save();
      // Send the place at once: with the new answers there may be a signal again.
      follow();
    },
    back: () => {
      // Android's back button first closes the page of another app. iPhones have no such button.
      if (closePage() || platform === 'ios') return;
      const canGoBack = history.length > 1;
      if (emit('App', 'backButton', { canGoBack })) document.dispatchEvent(new Event('backbutton'));
      else if (canGoBack) history.back();
    },
    pause: leave,
    resume: () => comeBack(),
    offline: () => connect(false),
    online: () => connect(true),
    keyboard: (open) => showKeyboard(open, { swiped: true }),
    tapClock: () => {
      if (platform === 'ios') dispatchEvent(new Event('statusTap'));
    },
    link: (url) => comeBack(() => open(url)),
    push: (message) => {
      const keep = platform === 'android';
      emit('PushNotifications', 'pushNotificationReceived', notification(message), { keep });
    },
    tapPush: (message) => comeBack(() => tap(message)),
    move: (place) => {
      state.place = place;
      save();
      follow();
    },
    walk: (steps) => countSteps(steps),
    deleteDocument: deleteByHand,
    restart,
    endPage: (link) => {
      // Save the link for the next page only: the page that ends may still ask for the last link.
      if (link && platform === 'ios') save({ launchUrl: link });
      location.assign('/');
    },
  };
}

/** `getLaunchUrl` gives the link that started the app on Android, and the last link on an iPhone. */
function rememberLink(url: string): void {
  if (platform === 'ios') state.launchUrl = url;
  save();
}

/** The event is kept until the app listens: the link may have started the app. */
function open(url: string): void {
  rememberLink(url);
  emit('App', 'appUrlOpen', { url }, { keep: true });
}

/**
 * When a message is tapped, Android gives only its `data`, with fields that Google adds, and not its title and
 * text.
 */
function tap(message: Push): void {
  const said = notification(message);
  const google = { from: '123456789012', 'google.sent_time': Date.now(), 'google.ttl': 2419200 };
  const tapped = platform === 'android' ? { id: said.id, data: { ...google, ...said.data } } : said;
  const data = { actionId: 'tap', notification: tapped };
  emit('PushNotifications', 'pushNotificationActionPerformed', data, { keep: true });
}

/** Android turns every value in a message's `data` into text. */
function notification({ title, body, data = {} }: Push) {
  const id = String(Date.now());
  if (platform === 'ios') {
    const aps = { alert: { title, body } };
    return { id, title, subtitle: '', badge: 1, body, data: { ...data, aps } };
  }
  const texts = Object.entries(data).map(([name, value]) => [
    name,
    typeof value === 'string' ? value : JSON.stringify(value),
  ]);
  return { id, title, body, data: Object.fromEntries(texts) as Record<string, string> };
}
