import { emit } from './bridge.ts';

let open = false;

/** Tells the plugin and the page's window alike. */
export function showKeyboard(wanted: boolean): void {
  if (open === wanted) return;
  open = wanted;
  const data = open ? { keyboardHeight: 290 } : undefined;
  for (const moment of ['Will', 'Did']) {
    const name = `keyboard${moment}${open ? 'Show' : 'Hide'}`;
    dispatchEvent(Object.assign(new Event(name), data));
    emit('Keyboard', name, data);
  }
}
