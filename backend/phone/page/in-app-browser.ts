import { type Options, PluginError, type Plugins, emit } from './bridge.ts';
import { closePage, showNotice, showPage } from './other-apps.ts';
import { state } from './state.ts';

const android = state.platform === 'android';
let closedByApp = false;

/**
 * Shows a URL in the web view or in the system's browser view. Both send an event when the first page has
 * loaded, and one when they are closed. For the system's browser view Android sends the second as soon as it
 * opens.
 */
function show(url: string, loaded?: (address: string, page: Document | null) => void): void {
  demandWeb(url);
  closedByApp = false;
  let first = true;
  showPage(url, {
    loaded: (address, page) => {
      if (first) emit('InAppBrowser', 'browserPageLoaded');
      first = false;
      loaded?.(address, page);
    },
    closed: () => {
      // Android sends this event here for the web view only, and an iPhone only if the member has closed the
      // view.
      if (android ? loaded : !closedByApp) emit('InAppBrowser', 'browserClosed');
    },
  });
  if (android && !loaded) setTimeout(() => emit('InAppBrowser', 'browserClosed'));
}

/** The web view also sends an event for each page after the first. */
function showInWebView({ url, options }: Options): void {
  // Android may freeze the app while a web view with a process of its own is open: the app then gets no events.
  const heard = !android || options.android.isIsolated === false;
  let first = true;
  show(url, (address, page) => {
    if (!first && heard) {
      emit('InAppBrowser', 'browserPageNavigationCompleted', { url: address });
    }
    first = false;
    if (android || options.iOS.allowInLineMediaPlayback) return;
    for (const video of page?.querySelectorAll('video') ?? []) {
      video.style.cssText = 'position:fixed;inset:0;width:100%;height:100%;background:#000';
    }
  });
}

function demandWeb(url: string): void {
  if (/^https?:\/\//.test(url)) return;
  const rule = 'The URL provided must begin with either http:// or https://.';
  throw new PluginError(rule, 'OS-PLUG-IABP-0003');
}

export const inAppBrowser: Plugins = {
  InAppBrowser: {
    openInWebView: showInWebView,
    openInSystemBrowser: ({ url }: Options) => show(url),
    openInExternalBrowser: ({ url }: Options) => {
      demandWeb(url);
      showNotice(`Aberto no navegador: ${url}`);
    },
    close: () => {
      closedByApp = true;
      if (closePage()) return;
      throw new PluginError("There's no browser view to close.", 'OS-PLUG-IABP-0012');
    },
  },
};
