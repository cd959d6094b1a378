import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { FalhaDaSelecao } from '#core/member/falha-da-selecao';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { CarteiraComAcesso } from '../../../authorisations/cooperative/carteira-com-acesso';
import { configuracaoDaTranscricao } from '../configuracao-transcricao';
import { EntradaDaTranscricaoComponent } from '../shared/entrada-da-transcricao-component';
import { ListaDeTranscricoesComponent } from '../shared/lista-de-transcricoes-component';

@Component({
  selector: 'app-historico-transcricao-exames',
  imports: [
    EntradaDaTranscricaoComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ListaDeTranscricoesComponent,
  ],
  template: `
    <generic-header
      type="actions"
      hasBack
      [marcaVerde]="false"
      [title]="titulo() || 'Transcrição de Exames'"
      [defaultHref]="defaultHref() || '/orbel/home'"
      [actions]="entrada.acoes"
    />
    <ion-content>
      @if (!carteira.semAcesso()) {
        <app-lista-de-transcricoes [carteira]="carteira.numero()" />
      }
    </ion-content>
    <ion-footer
      class="ui-actions"
      [style.display]="semPlano() || carteira.semAcesso() ? 'none' : null"
    >
      <app-entrada-da-transcricao
        #entrada
        titulo="O que é Transcrição de Exames?"
        [ajuda]="configuracoes().textoAjuda"
        (solicitar)="solicitar()"
      />
    </ion-footer>
  `,
  host: { line: 'plano' },
})
export class HistoricoTranscricaoExamesPage {
  private readonly navegacaoService = inject(NavegacaoService);

  readonly titulo = input<string>();
  readonly defaultHref = input<string>();

  protected readonly semPlano = inject(FalhaDaSelecao).semPlano;
  protected readonly carteira = new CarteiraComAcesso(TipoFuncionalidade.TranscricaoExame);
  protected readonly configuracoes = configuracaoDaTranscricao();

  protected solicitar(): void {
    void this.navegacaoService.avancar('/produtos/transcricao-exames/local');
  }
}
