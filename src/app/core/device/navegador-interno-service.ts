import { Service, inject } from '@angular/core';
import { type Observable, Subject, defer, map } from 'rxjs';

import { ehDispositivo } from '#core/config/plataforma';
import { executar, ouvir } from '#core/config/plugin';
import { enderecoPermitido, exigirEnderecoSeguro } from './no-navegador';
import { NovaAbaService } from './nova-aba-service';

const plugin = () => import('@capacitor/inappbrowser');
/**
 * In ms. How often the app reads the URL of the tab that it has opened. While the app's own tab is in the
 * background, Safari runs this timer less and less often.
 */
const INTERVALO_ABA = 300;
const PARA_SEGUIR = 'Ao terminar, deixe a página aberta e volte para esta aba';

/**
 * Opens web pages above the app. In a browser they open in a new tab, whose URL can be followed only while it
 * is on the app's own domain.
 */
@Service()
export class NavegadorInternoService {
  private readonly novaAba = inject(NovaAbaService);
  private readonly paginasDaAba = new Subject<string>();
  private readonly abaFechada = new Subject<void>();
  private aba?: Window;
  private vigia?: ReturnType<typeof setInterval>;

  /** The URLs that the page opened by `abrirSeguindo` goes to. */
  readonly paginas: Observable<string> = defer(() =>
    ehDispositivo()
      ? ouvir<{ url?: string }>(async (ouvinte) =>
          (await plugin()).InAppBrowser.addListener('browserPageNavigationCompleted', ouvinte),
        ).pipe(map(({ url = '' }) => url))
      : this.paginasDaAba,
  );

  /** The phone's browser has opened above the app. */
  readonly aberto = new Subject<void>();
  /**
   * The browser or web view was closed, by the member or by the app. For the phone's browser, Android reports
   * this as soon as it has opened.
   */
  readonly fechado: Observable<void> = defer(() =>
    ehDispositivo() ? this.navegadorFechado : this.abaFechada,
  );
  private readonly navegadorFechado: Observable<void> = ouvir(async (ouvinte) =>
    (await plugin()).InAppBrowser.addListener('browserClosed', () => ouvinte()),
  );

  /**
   * Opens the URL in the phone's own browser, inside the app. There the member's log-ins work, other apps can
   * open, and pages can make video calls, save and share files. The app only learns when it is closed.
   */
  abrir(url: string): Promise<void> {
    return executar(async () => {
      exigirEnderecoSeguro(url);
      if (!ehDispositivo()) return this.abrirAba(url);
      const { AndroidViewStyle, DefaultSystemBrowserOptions, DismissStyle, InAppBrowser } =
        await plugin();
      const { android, iOS } = DefaultSystemBrowserOptions;
      const pagina = { url: new URL(url, document.baseURI).href };
      const options = {
        android: { ...android, showTitle: true, viewStyle: AndroidViewStyle.FULL_SCREEN },
        iOS: { ...iOS, closeButtonText: DismissStyle.CLOSE },
      };
      // Some browsers on Android can't open inside an app. Then open the browser itself.
      await InAppBrowser.openInSystemBrowser({ ...pagina, options }).catch(() =>
        InAppBrowser.openInExternalBrowser(pagina),
      );
      this.aberto.next();
    });
  }

  /**
   * Opens the URL in a web view of the app, for a page that must lead back to the app: `paginas` emits each URL
   * it goes to.
   */
  abrirSeguindo(url: string): Promise<void> {
    return executar(async () => {
      exigirEnderecoSeguro(url);
      if (!ehDispositivo()) return this.abrirAba(url, PARA_SEGUIR);
      const { DefaultWebViewOptions, InAppBrowser } = await plugin();
      const { android, iOS } = DefaultWebViewOptions;
      await InAppBrowser.openInWebView({
        url: enderecoPermitido(url),
        options: {
          ...DefaultWebViewOptions,
          closeButtonText: 'Fechar',
          showURL: false,
          // Another member may have logged in on this page before.
          clearCache: true,
          // If the web view had a process of its own, Android might freeze the app behind it. The app would
          // then not be told which URLs are opened.
          android: { ...android, allowZoom: false, isIsolated: false },
          // Without `allowInLineMediaPlayback`, iPhones show the camera's picture in a player that covers the
          // page.
          iOS: { ...iOS, allowInLineMediaPlayback: true },
        },
      });
    });
  }

  /** Whether `paginas` would emit this URL. Browsers let the app read only URLs on its own domain. */
  segueAte(url: string): boolean {
    return ehDispositivo() || new URL(url, document.baseURI).origin === location.origin;
  }

  async fechar(): Promise<void> {
    if (ehDispositivo()) await executar(async () => (await plugin()).InAppBrowser.close());
    else this.aba?.close();
  }

  private async abrirAba(url: string, pronto?: string): Promise<void> {
    clearInterval(this.vigia);
    const aba = (this.aba = await this.novaAba.abrir(url, pronto));
    if (!aba) return this.abaFechada.next();
    let pagina = 'about:blank';
    this.vigia = setInterval(() => {
      if (aba.closed) {
        clearInterval(this.vigia);
        this.abaFechada.next();
        return;
      }
      const atual = enderecoDa(aba);
      if (atual && atual !== pagina) this.paginasDaAba.next((pagina = atual));
    }, INTERVALO_ABA);
  }
}

/** Empty while the tab is loading, and on other domains, where the browser doesn't let the app read the URL. */
function enderecoDa(aba: Window): string {
  try {
    return aba.document.readyState === 'complete' ? aba.location.href : '';
  } catch {
    return '';
  }
}
