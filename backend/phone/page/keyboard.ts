import { emit } from './bridge.ts';
import { state } from './state.ts';

let open = false;

/** Sends the keyboard's events to the plugin and to the page's window. */
export function showKeyboard(wanted: boolean, { swiped = false } = {}): void {
  if (open === wanted) return;
  open = wanted;
  if (open) tell('WillShow', 'DidShow');
  // When the keyboard is swiped away, Android 16 first says that it opens.
  else if (swiped && state.platform === 'android') tell('WillShow', 'DidHide');
  else tell('WillHide', 'DidHide');
}

function tell(...moments: string[]): void {
  for (const moment of moments) {
    const name = `keyboard${moment}`;
    const data = moment.endsWith('Show') ? { keyboardHeight: 290 } : undefined;
    dispatchEvent(Object.assign(new Event(name), data));
    emit('Keyboard', name, data);
  }
}
