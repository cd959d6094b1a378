/** What the member, or the phone itself, answers when the app asks. */
export type Answer = 'success' | 'refusal' | 'failure';

export interface Answers {
  /**
   * The camera and the gallery. `end`: the phone closes the app while the camera is open, as a phone short of
   * memory does.
   */
  camera: Answer | 'end';
  /**
   * `off`: location is switched off, and the member won't switch it on. `approximate`: the member gives only
   * the approximate place, as Android lets them choose.
   */
  location: Answer | 'off' | 'approximate';
  /**
   * `refusal`: the member gives up. `failure`: the finger isn't recognised. `busy`: another app uses the
   * sensor. `none`: the phone has no sensor. `lasting`: the phone can't make a key that is destroyed when a
   * finger is added.
   */
  fingerprint: Answer | 'busy' | 'none' | 'lasting';
  /** The share sheet, and every other app that this one opens. */
  share: Answer;
  /**
   * All permissions that have no answer of their own, such as notifications, the calendar, steps and Bluetooth.
   */
  permissions: Answer;
}

export interface Push {
  title: string;
  body: string;
  data?: Record<string, unknown>;
}

export interface Call {
  plugin: string;
  method: string;
  options: unknown;
}

export interface Place {
  latitude: number;
  longitude: number;
  altitude?: number;
  /** How far off the place may be, in metres. */
  accuracy?: number;
}

/** The simulated phone, which stands on the page as `window.phone`. */
export interface Phone {
  /** What the app has asked of the phone since the page was loaded, the oldest first. */
  readonly calls: Call[];
  /** Sets the answers for this tab, also after a reload. Without them everything succeeds. */
  answer(answers: Partial<Answers>): void;
  back(): void;
  pause(): void;
  resume(): void;
  offline(): void;
  online(): void;
  /** The member taps a field, or swipes the keyboard away. */
  keyboard(open: boolean): void;
  /** Taps the clock, by which an iPhone scrolls a page to its top. */
  tapClock(): void;
  /** Opens the app by a link to one of its pages. */
  link(url: string): void;
  /** A message that arrives while the app is open. */
  push(message: Push): void;
  /** A message that the member taps outside the app. */
  tapPush(message: Push): void;
  /** Moves the phone to a place. */
  move(place: Place): void;
  walk(steps: number): void;
  /** Deletes a document that the member keeps, as in the phone's file manager. */
  deleteDocument(name: string): void;
  /** Closes the app and opens it again, by a link or a tapped message if given. */
  restart(by?: { link?: string; push?: Push }): void;
  /**
   * Ends the app's page and loads it again, as an iPhone does with an app in the background. A link that comes
   * in between reaches no page.
   */
  endPage(link?: string): void;
}

declare global {
  /** The simulated phone, which `?phone=android` or `?phone=ios` in the URL switches on. */
  var phone: Phone;
  /** The plugins' way to the phone. Tests look there for what the phone has stored without the app. */
  var Capacitor: {
    nativePromise(plugin: string, method: string, options: object): Promise<unknown>;
  };
}
