import { emit } from './bridge.ts';
import { state } from './state.ts';

let open = false;

/** Tells the plugin and the page's window alike. */
export function showKeyboard(wanted: boolean, { swiped = false } = {}): void {
  if (open === wanted) return;
  open = wanted;
  if (open) tell('WillShow', 'DidShow');
  // Android 16 takes the beginning of the swipe for a keyboard that opens.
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
