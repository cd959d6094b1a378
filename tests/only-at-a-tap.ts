/**
 * Runs in the page, before the app. Safari opens tabs and file choosers, and writes to the clipboard, only
 * while it handles a tap; this browser would still do so seconds later. On phones the plugins do it.
 */
export function onlyAtATap(): void {
  let tapping = false;
  const afterwards = new MessageChannel();
  afterwards.port1.onmessage = () => (tapping = false);
  for (const type of ['click', 'keydown', 'mousedown', 'mouseup', 'touchend']) {
    addEventListener(
      type,
      ({ isTrusted }) => {
        if (!isTrusted) return;
        tapping = true;
        afterwards.port2.postMessage('');
      },
      { capture: true },
    );
  }
  const refused = () => !tapping && !('phone' in window);
  const refusal = () =>
    new DOMException('The browser allows this only at a tap', 'NotAllowedError');

  const { open } = window;
  window.open = (...options) => (refused() ? null : open.apply(window, options));

  const { click, showPicker } = HTMLInputElement.prototype;
  HTMLInputElement.prototype.click = function () {
    if (this.type !== 'file' || !refused()) click.call(this);
  };
  HTMLInputElement.prototype.showPicker = function () {
    if (this.type === 'file' && refused()) throw refusal();
    showPicker.call(this);
  };

  // Pages without a host have no clipboard.
  if (!('clipboard' in navigator)) return;
  const { write, writeText } = navigator.clipboard;
  navigator.clipboard.write = async (data) => {
    if (refused()) throw refusal();
    await write.call(navigator.clipboard, data);
  };
  navigator.clipboard.writeText = async (text) => {
    if (refused()) throw refusal();
    await writeText.call(navigator.clipboard, text);
  };
}
