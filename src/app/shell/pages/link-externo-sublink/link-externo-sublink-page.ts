import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { type Observable, defer, from, map, of, switchMap } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { BloquearComponentService } from '#core/cms/bloquear-component-service';
import { PreencherLinkService } from '#core/cms/preencher-link-service';
import { ehSeguradora } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from '#ui/display/cards/saude-singular-beneficiario-selecionado-card/saude-singular-beneficiario-selecionado-card-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { CardLinkComponent } from './card-link-component';
import { lerOpcoesDoSublink } from './opcoes-do-sublink';
import { type Sublink, SublinkService } from './sublink-service';

/**
 * The list of links behind one entry of the remote care. For members of a cooperative, the card decides whether
 * they have access.
 */
@Component({
  selector: 'app-link-externo-sublink',
  imports: [
    CardLinkComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    SaudeSingularBeneficiarioSelecionadoCardComponent,
    TextoRicoComponent,
    VazioComponent,
  ],
  templateUrl: './link-externo-sublink-page.html',
})
export class LinkExternoSublinkPage {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly bloquearComponentService = inject(BloquearComponentService);
  private readonly preencherLinkService = inject(PreencherLinkService);
  private readonly sublinkService = inject(SublinkService);

  /**
   * The URL as it was configured, with placeholders. They are filled in again for each person whom the member
   * chooses here.
   */
  readonly url = input.required<string>();
  /** The options of the page, as JSON text. */
  readonly rotaOpcoes = input<string | null>();

  protected readonly opcoes = computed(() => lerOpcoesDoSublink(this.rotaOpcoes()));

  private readonly selecao = toSignal(inject(SelecaoBeneficiarioStoreService).getState());
  private readonly numeroCarteira = computed(
    () => this.selecao()?.beneficiarioSelecionado?.numeroCarteira,
  );
  /**
   * True if there is no card to check: insurers have none of these cards, and not every member of a cooperative
   * has a plan.
   */
  private readonly semCarteira = computed(
    () => !this.numeroCarteira() && (ehSeguradora() || this.selecao()?.permitirTroca === false),
  );

  /** The links; null if the card has no access. */
  protected readonly sublinks = recurso({
    params: () => {
      const numeroCarteira = this.numeroCarteira();
      if (!numeroCarteira && !this.semCarteira()) return undefined;
      return { numeroCarteira, url: this.url() };
    },
    stream: ({ params: { numeroCarteira, url } }) =>
      numeroCarteira ? this.validarAcesso(numeroCarteira, url) : this.obterSublinks(url),
  });
  protected readonly semLinksImgUrl = imagemDoTema('produtos/exclamacao-documento');

  constructor() {
    inject(EventLoggerService).logPageView('telemedicina');
  }

  private validarAcesso(numeroCarteira: string, url: string): Observable<Sublink[] | null> {
    return defer(() =>
      this.areaSecaoService.obterSecaoBloquearComponente(
        false,
        AreaInternaApp.PLANO_SAUDE,
        numeroCarteira,
        true,
        true,
      ),
    ).pipe(
      map(exigirLista),
      switchMap((secoes) => {
        if (secoes.some(({ nome }) => nome?.toLowerCase().includes('telemedicina'))) {
          return this.obterSublinks(url);
        }
        // The section that gives access may be one of those without a name: report an error instead of refusing
        // access.
        if (secoes.some(({ nome }) => !nome)) {
          throw new Error('Não foi possível saber o que o cartão permite');
        }
        void this.bloquearComponentService.openModalError();
        return of(null);
      }),
    );
  }

  private obterSublinks(url: string): Observable<Sublink[]> {
    return from(this.preencherLinkService.preencher(url)).pipe(
      switchMap((preenchido) => this.sublinkService.obterSublinks(preenchido)),
      map(exigirLista),
    );
  }
}
