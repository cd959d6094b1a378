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
  /** The link by which the app was opened. `getLaunchUrl` gives it until the app is closed. */
  launchUrl?: string;
  /** Whether the phone is paired with the meter nearby. */
  paired?: boolean;
  /**
   * Whether the phone tells the app its places. It does so until the app stops it or is closed, also while the
   * page is reloaded.
   */
  following?: boolean;
  /** The link or the tapped message by which the app is opened the next time. */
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

/** Saves the state for this tab. Only the next page gets what stands in `next`. */
export function save(next: Partial<State> = {}): void {
  sessionStorage.setItem(key, JSON.stringify({ ...state, ...next }));
}

/** Closes the app and opens it again. What its page has put into the session storage is lost, as on a phone. */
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

/** The link or the tapped message that opened the app this time. */
export const start = state.start ?? {};
if (state.start) {
  state.launchUrl = state.start.link;
  delete state.start;
  save();
}
