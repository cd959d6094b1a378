import { Service, inject } from '@angular/core';
import { type Observable, Subject, defer, map } from 'rxjs';

import { ehDispositivo } from '#core/config/plataforma';
import { executar, ouvir } from '#core/config/plugin';
import { enderecoPermitido, exigirEnderecoSeguro } from './no-navegador';
import { NovaAbaService } from './nova-aba-service';

const plugin = () => import('@capacitor/inappbrowser');
/** How often a browser looks where its tab has got to. Behind that tab Safari does so ever more seldom. */
const INTERVALO_ABA = 300;
const PARA_SEGUIR = 'Ao terminar, deixe a página aberta e volte para esta aba';

/** Shows pages over the app. A browser opens a tab, and follows it while it stays on our site. */
@Service()
export class NavegadorInternoService {
  private readonly novaAba = inject(NovaAbaService);
  private readonly paginasDaAba = new Subject<string>();
  private readonly abaFechada = new Subject<void>();
  private aba?: Window;
  private vigia?: ReturnType<typeof setInterval>;

  /** The addresses to which the page of `abrirSeguindo` has led. */
  readonly paginas: Observable<string> = defer(() =>
    ehDispositivo()
      ? ouvir<{ url?: string }>(async (ouvinte) =>
          (await plugin()).InAppBrowser.addListener('browserPageNavigationCompleted', ouvinte),
        ).pipe(map(({ url = '' }) => url))
      : this.paginasDaAba,
  );

  /** The phone's browser lies over the app. */
  readonly aberto = new Subject<void>();
  /** The view is gone, whoever closed it. For the phone's browser Android says so as soon as that is open. */
  readonly fechado: Observable<void> = defer(() =>
    ehDispositivo() ? this.navegadorFechado : this.abaFechada,
  );
  private readonly navegadorFechado: Observable<void> = ouvir(async (ouvinte) =>
    (await plugin()).InAppBrowser.addListener('browserClosed', () => ouvinte()),
  );

  /**
   * In the view of the phone's own browser, which knows log-ins and other apps, allows calls with a picture,
   * and saves and shares files. The app hears of nothing there but its end.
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
      // Not every browser on Android has such a view.
      await InAppBrowser.openInSystemBrowser({ ...pagina, options }).catch(() =>
        InAppBrowser.openInExternalBrowser(pagina),
      );
      this.aberto.next();
    });
  }

  /** In a web view of the app's own, for a page that has to lead back: `paginas` tells where it is. */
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
          // Whoever was logged in there is not the next member.
          clearCache: true,
          // In a process of its own Android may freeze the app behind it, which then hears of no page.
          android: { ...android, allowZoom: false, isIsolated: false },
          // Otherwise iPhones show the picture of a camera in a player that covers the page.
          iOS: { ...iOS, allowInLineMediaPlayback: true },
        },
      });
    });
  }

  /** Whether `paginas` would tell of this address: browsers do so only for those of the app's own domain. */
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

/** Nothing while the tab loads, and on other people's sites. */
function enderecoDa(aba: Window): string {
  try {
    return aba.document.readyState === 'complete' ? aba.location.href : '';
  } catch {
    return '';
  }
}
