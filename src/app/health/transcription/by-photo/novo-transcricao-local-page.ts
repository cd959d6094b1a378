import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { recurso, valorDe } from '#core/http/consulta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { PassosComponent } from '#ui/display/passos/passos-component';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { beneficiarioSelecionado } from '../../shared/beneficiario-selecionado';
import { type ConfiguracaoTranscricao } from '../configuracao-transcricao';
import { NovoTranscricaoService } from '../novo-transcricao-service';

/** Asks whether the exams will be done in the region that a map shows. */
@Component({
  selector: 'novo-transcricao-exames',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    PassosComponent,
    TextoRicoComponent,
  ],
  template: `
    <generic-header
      type="transparent"
      hasBack
      icon="times"
      title="Nova Transcrição de Exames"
      defaultHref="/orbel/home"
    />
    <ion-content>
      <app-passos [atual]="1" [total]="3" />
      <app-texto-rico [html]="configuracoes()?.mensagemMapa" />
      @let imagem = valorDe(mapa)?.arquivoBase64;
      @if (!mapa.hasValue()) {
        <app-espera compacta forma="cartoes" [recurso]="mapa" [quantidade]="1" />
      } @else if (imagem; as base64) {
        <img alt="Mapa das cidades atendidas" [src]="'data:image/png;base64,' + base64" />
      }
    </ion-content>
    <ion-footer class="ui-actions is-row">
      <button type="button" class="ui-button is-outline" (click)="avisarForaDaArea()">Não</button>
      <button type="button" class="ui-button" (click)="prosseguir()">Sim</button>
    </ion-footer>
  `,
  styles: `
    img {
      width: 100%;
      margin-top: var(--space-4);
      border-radius: var(--radius-card);
    }
  `,
  host: { line: 'plano' },
})
export class NovoTranscricaoLocalPage {
  private readonly beneficiario = beneficiarioSelecionado();
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly novoTranscricaoService = inject(NovoTranscricaoService);

  readonly configuracoes = input<ConfiguracaoTranscricao>();

  protected readonly valorDe = valorDe;
  protected readonly mapa = recurso({
    stream: () => this.novoTranscricaoService.downloadMapaCidades(),
  });

  protected prosseguir(): void {
    void this.navegacaoService.avancar('/produtos/novo-transcricao-exames/novo-solicitar', {
      // The form belongs to this card: an open form for another person isn't reused.
      state: { carteira: this.beneficiario()?.numeroCarteira },
    });
  }

  protected avisarForaDaArea(): void {
    const { mensagemGuiaMedico = '', linkVestraBrasil = '' } = this.configuracoes() ?? {};
    const callback = () =>
      this.linkExternoService.abrirNavegadorInternoSemAlertaSaida(linkVestraBrasil);
    void this.modalService.presentModal(
      {
        description: mensagemGuiaMedico,
        actions: [{ label: 'Ir para a Vestra Brasil', type: 'callback', callback }],
      },
      'alert',
      false,
    );
  }
}
