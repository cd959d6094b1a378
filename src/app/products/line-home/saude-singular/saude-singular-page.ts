import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';

import { AreaSecaoAcoesService } from '#core/cms/area-secao-acoes-service';
import { parametrosDoLink } from '#core/cms/parametros-da-secao';
import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso } from '#core/http/consulta';
import { deixarLivreDurante } from '#core/http/loader-service';
import { FalhaDaSelecao } from '#core/member/falha-da-selecao';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { Secao } from '#core/models/secao';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { TipoProduto } from '#core/models/tipo-produto';
import { estaAVista } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from '#ui/display/cards/saude-singular-beneficiario-selecionado-card/saude-singular-beneficiario-selecionado-card-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { SemPlanoComponent } from '#ui/display/estados/sem-plano/sem-plano-component';
import { acoesDoFaq } from '#ui/display/headers/acoes-do-faq';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BlocosDeSecoesComponent } from '#ui/display/home-de-linha/blocos-de-secoes-component';
import { obterRotaCarteira } from '../../../lines/family/rota-do-cartao';
import { SecoesDaLinhaService } from '../../../lines/home/secoes-da-linha-service';
import { SaudeSingularConfigurarVisualizacaoCardComponent } from '../../configurar-visualizacao-card/saude-singular-configurar-visualizacao-card-component';

/** The home of a cooperative's health plan: the services for the selected person's card. */
@Component({
  selector: 'produtos-saude-singular',
  imports: [
    BlocosDeSecoesComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    SaudeSingularBeneficiarioSelecionadoCardComponent,
    SaudeSingularConfigurarVisualizacaoCardComponent,
    SemPlanoComponent,
  ],
  template: `
    <generic-header
      type="actions"
      title="Plano de Saúde"
      hasBack
      defaultHref="/orbel/product"
      [actions]="actions"
    />
    <ion-content>
      <saude-singular-beneficiario-selecionado-card />
      <saude-singular-configurar-visualizacao-card />
      @if (secoes.hasValue()) {
        <app-blocos-de-secoes [secoes]="secoes.value()" (abrir)="onAcaoSecao($event)" />
      } @else if (falhaDaSelecao.semPlano()) {
        <app-sem-plano />
      } @else if (numeroCarteira() || falhaDaSelecao.tentar()) {
        <app-espera forma="cartoes" [recurso]="secoes" />
      }
    </ion-content>
  `,
  host: { line: 'plano' },
})
export class SaudeSingularPage {
  private readonly areaSecaoAcoesService = inject(AreaSecaoAcoesService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly secoesDaLinhaService = inject(SecoesDaLinhaService);
  protected readonly falhaDaSelecao = inject(FalhaDaSelecao);
  private readonly selecao = toSignal(inject(SelecaoBeneficiarioStoreService).getState());

  protected readonly actions = acoesDoFaq(TipoProduto.PlanoSaude);
  protected readonly numeroCarteira = computed(
    () => this.selecao()?.beneficiarioSelecionado?.numeroCarteira,
  );
  protected readonly secoes = recurso({
    params: this.numeroCarteira,
    stream: ({ params }) => this.secoesDaLinhaService.obter(AreaInternaApp.PLANO_SAUDE, params),
  });

  constructor() {
    inject(EventLoggerService).logPageView('saude-singular-home');
    deixarLivreDurante(estaAVista());
  }

  protected onAcaoSecao(secao: Secao): void {
    if (secao.idFuncionalidade === TipoFuncionalidade.CartaoVirtual) {
      void this.navegacaoService.avancar(obterRotaCarteira(this.numeroCarteira() ?? ''));
      return;
    }
    const queryParams = {
      defaultHref: '/produtos/saude-singular',
      configuracao: secao.configuracao ?? '',
      ...parametrosDoLink(secao),
    };
    void this.areaSecaoAcoesService.onAcaoSecao({
      ...secao,
      rotaOpcoes: { ...secao.rotaOpcoes, queryParams },
    });
  }
}
