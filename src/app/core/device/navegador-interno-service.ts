import { Service, inject } from '@angular/core';
import { type Observable, Subject, defer, map } from 'rxjs';

import { ehDispositivo } from '#core/config/plataforma';
import { executar, ouvir } from '#core/config/plugin';
import { exigirEnderecoSeguro } from './no-navegador';
import { NovaAbaService } from './nova-aba-service';

export interface OpcoesNavegadorInterno {
  /** The bar with the address and the way back. */
  barra?: boolean;
  endereco?: boolean;
  botoesDeNavegacao?: boolean;
  zoom?: boolean;
}

const plugin = () => import('@capacitor/inappbrowser');
/** How often a browser looks where its tab has got to. */
const INTERVALO_ABA = 300;

/** A browser view inside the app. A browser opens a tab, and follows it while it stays on our site. */
@Service()
export class NavegadorInternoService {
  private readonly novaAba = inject(NovaAbaService);
  private readonly paginasDaAba = new Subject<string>();
  private readonly abaFechada = new Subject<void>();
  private aba?: Window;
  private vigia?: ReturnType<typeof setInterval>;

  /** The address of each page that has loaded in the view. */
  readonly paginas: Observable<string> = defer(() =>
    ehDispositivo()
      ? ouvir<{ url?: string }>(async (ouvinte) =>
          (await plugin()).InAppBrowser.addListener('browserPageNavigationCompleted', ouvinte),
        ).pipe(map(({ url = '' }) => url))
      : this.paginasDaAba,
  );

  /** The view is gone, whoever closed it. */
  readonly fechado: Observable<void> = defer(() =>
    ehDispositivo() ? this.navegadorFechado : this.abaFechada,
  );
  private readonly navegadorFechado: Observable<void> = ouvir(async (ouvinte) =>
    (await plugin()).InAppBrowser.addListener('browserClosed', () => ouvinte()),
  );

  abrir(url: string, opcoes: OpcoesNavegadorInterno = {}): Promise<void> {
    return executar(async () => {
      exigirEnderecoSeguro(url);
      if (!ehDispositivo()) return this.abrirAba(url);
      const { InAppBrowser, DefaultWebViewOptions: padrao } = await plugin();
      await InAppBrowser.openInWebView({
        url: new URL(url, document.baseURI).href,
        options: {
          ...padrao,
          closeButtonText: 'Fechar',
          showToolbar: opcoes.barra ?? true,
          showURL: opcoes.endereco ?? false,
          showNavigationButtons: opcoes.botoesDeNavegacao ?? true,
          android: { ...padrao.android, allowZoom: opcoes.zoom ?? false },
        },
      });
    });
  }

  async fechar(): Promise<void> {
    if (ehDispositivo()) await executar(async () => (await plugin()).InAppBrowser.close());
    else this.aba?.close();
  }

  private async abrirAba(url: string): Promise<void> {
    clearInterval(this.vigia);
    const aba = (this.aba = await this.novaAba.abrir(url));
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
