/** What the member, or the phone itself, answers when the app asks. */
export type Answer = 'success' | 'refusal' | 'failure';

export interface Answers {
  /** And the gallery. `end`: the phone closes the app behind the camera, as one short of memory does. */
  camera: Answer | 'end';
  /**
   * `off`: location is switched off, and the member won't switch it on. `approximate`: they give no more than
   * the place to some streets, as Android lets them choose.
   */
  location: Answer | 'off' | 'approximate';
  /**
   * `refusal` gives up, `failure` isn't recognised, `busy` finds the sensor in use, `none` has no sensor,
   * `lasting` can't make a key that a new finger destroys.
   */
  fingerprint: Answer | 'busy' | 'none' | 'lasting';
  /** The share sheet, and every other app. */
  share: Answer;
  /** What the app asks for by name: notifications, the phone's state, steps. */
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
  /** In metres, as far as the phone can tell. */
  accuracy?: number;
}

/** The simulated phone, as it stands on the page. */
export interface Phone {
  /** What the app has asked of the phone since the page was loaded, the oldest first. */
  readonly calls: Call[];
  /** Holds for the tab, also after a reload. Without a word said everything succeeds. */
  answer(answers: Partial<Answers>): void;
  back(): void;
  pause(): void;
  resume(): void;
  offline(): void;
  online(): void;
  /** The member taps a field, or swipes the keyboard away. */
  keyboard(open: boolean): void;
  /** An iPhone's way to the top of a page. */
  tapClock(): void;
  /** Opens the app by an address of its own. */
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
  /** As an iPhone ends the page behind the app and loads it anew. A link that comes meanwhile reaches no page. */
  endPage(link?: string): void;
}

declare global {
  /** The simulated phone, which `?phone=android` or `?phone=ios` in the address switches on. */
  var phone: Phone;
  /** The way of the plugins, to what the phone holds without the app. */
  var Capacitor: {
    nativePromise(plugin: string, method: string, options: object): Promise<unknown>;
  };
}
