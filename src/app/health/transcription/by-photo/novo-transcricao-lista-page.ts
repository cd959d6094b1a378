import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { FalhaDaSelecao } from '#core/member/falha-da-selecao';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { beneficiarioSelecionado } from '../../shared/beneficiario-selecionado';
import { configuracaoDaNovaTranscricao } from '../configuracao-transcricao';
import { EntradaDaTranscricaoComponent } from '../shared/entrada-da-transcricao-component';
import { ListaDeTranscricoesComponent } from '../shared/lista-de-transcricoes-component';

@Component({
  selector: 'app-novo-transcricao-lista',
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
      defaultHref="/orbel/home"
      [marcaVerde]="false"
      [title]="titulo() || 'Transcrição de Exames'"
      [actions]="entrada.acoes"
    />
    <ion-content>
      <app-lista-de-transcricoes [nova]="true" [carteira]="beneficiario()?.numeroCarteira" />
    </ion-content>
    <ion-footer class="ui-actions" [style.display]="semPlano() ? 'none' : null">
      <app-entrada-da-transcricao
        #entrada
        [titulo]="configuracoes().tituloCabecalho || 'Transcrição de Exames'"
        [ajuda]="configuracoes().textoCorpo"
        (solicitar)="solicitar()"
      />
    </ion-footer>
  `,
  host: { line: 'plano' },
})
export class NovoTranscricaoListaPage {
  private readonly navegacaoService = inject(NavegacaoService);

  readonly titulo = input<string>();

  protected readonly semPlano = inject(FalhaDaSelecao).semPlano;
  protected readonly beneficiario = beneficiarioSelecionado();
  protected readonly configuracoes = configuracaoDaNovaTranscricao();

  protected solicitar(): void {
    void this.navegacaoService.avancar('/produtos/novo-transcricao-exames/novo-local', {
      state: { configuracoes: this.configuracoes() },
    });
  }
}
