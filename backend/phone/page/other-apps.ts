interface Watcher {
  /** `page` is null if it belongs to another site. */
  loaded?: (address: string, page: Document | null) => void;
  closed?: () => void;
}

let view: HTMLDialogElement | undefined;

/** Shows what another app would show over this one: a web page or a file, with a button that closes it. */
export function showPage(url: string, { loaded, closed }: Watcher = {}): void {
  closePage();
  const dialog = document.createElement('dialog');
  dialog.id = 'phone-view';
  dialog.ariaLabel = url;
  dialog.style.cssText =
    'inset:0;width:100%;height:100%;max-width:none;max-height:none;padding:0;border:0;' +
    'display:flex;flex-direction:column;font:14px sans-serif;color:#000;background:#fff';

  const bar = document.createElement('div');
  bar.style.cssText = 'display:flex;gap:12px;align-items:center;padding:8px;background:#eee';
  const close = document.createElement('button');
  close.textContent = 'Fechar';
  close.style.cssText = 'min-height:40px;padding:0 16px;color:#000;background:#fff';
  close.onclick = () => dialog.close();
  const address = document.createElement('span');
  address.textContent = url;
  address.style.cssText = 'overflow:hidden;text-overflow:ellipsis;white-space:nowrap';
  bar.append(close, address);

  const frame = document.createElement('iframe');
  frame.title = url;
  frame.style.cssText = 'flex:1;border:0';
  frame.onload = () => loaded?.(addressOf(frame) ?? url, frame.contentDocument);
  frame.src = url;
  dialog.append(bar, frame);
  dialog.onclose = () => {
    dialog.remove();
    closed?.();
  };
  document.body.append(dialog);
  dialog.showModal();
  view = dialog;
}

/** Closes the page of another app. Tells whether one was open. */
export function closePage(): boolean {
  const open = !!view?.open;
  view?.close();
  view = undefined;
  return open;
}

/** Shows for a moment what a real phone would do now. */
export function showNotice(text: string): void {
  const notice = document.createElement('output');
  notice.textContent = text;
  notice.style.cssText =
    'position:fixed;inset:auto 8px 8px;z-index:99999;padding:12px;border-radius:8px;' +
    'font:14px sans-serif;color:#fff;background:#222;overflow-wrap:anywhere';
  document.body.append(notice);
  setTimeout(() => notice.remove(), 4000);
}

function addressOf(frame: HTMLIFrameElement): string | undefined {
  try {
    return frame.contentWindow?.location.href;
  } catch {
    return undefined; // The URL of another site's page can't be read.
  }
}
