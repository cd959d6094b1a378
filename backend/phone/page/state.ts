import type { Answers, Place, Push } from '../phone.ts';

interface Start {
  link?: string;
  push?: Push;
}

/** What the phone remembers for this tab. */
interface State {
  platform: 'android' | 'ios' | 'off';
  answers: Answers;
  /** The permissions that the member has already been asked for. */
  asked: string[];
  place: Place;
  id: string;
  /** The link by which the app was opened. The phone names it until it closes the app. */
  launchUrl?: string;
  /** Whether it knows the meter nearby. */
  paired?: boolean;
  /** It tells places until the app stops it or is closed, also while the page is loaded anew. */
  following?: boolean;
  /** What opens the app the next time. */
  start?: Start;
}

const key = 'phone';

export const state: State = {
  platform: 'off',
  answers: {
    camera: 'success',
    location: 'success',
    fingerprint: 'success',
    share: 'success',
    permissions: 'success',
  },
  asked: [],
  place: { latitude: -23.5615, longitude: -46.656, altitude: 815 },
  id: Math.random().toString(16).slice(2).padEnd(16, '0'),
  ...(JSON.parse(sessionStorage.getItem(key) ?? '{}') as Partial<State>),
};

/** With what only the next page is to know. */
export function save(next: Partial<State> = {}): void {
  sessionStorage.setItem(key, JSON.stringify({ ...state, ...next }));
}

/** Closes the app, with all that its page has kept for itself, and opens it again. */
export function restart(by: Start = {}): void {
  sessionStorage.clear();
  state.following = false;
  state.start = by;
  save();
  location.assign('/');
}

const address = new URL(location.href);
const wanted = address.searchParams.get('phone');
if (wanted === 'android' || wanted === 'ios' || wanted === 'off') {
  state.platform = wanted;
  address.searchParams.delete('phone');
  history.replaceState(history.state, '', address);
  save();
}

/** What opened the app this time. */
export const start = state.start ?? {};
if (state.start) {
  state.launchUrl = state.start.link;
  delete state.start;
  save();
}
