import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { ScreenViewPage } from '#core/device/screen-view-page';
import { consultaPor } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { DataPipe } from '#core/text/data-pipe';
import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import { CustomTreatmentCardComponent } from '#ui/display/cards/custom-treatment-card/custom-treatment-card-component';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { SaudeSeguradoraAutorizacaoService } from '../../../lines/health/saude-seguradora-autorizacao-service';
import { SituacoesDaSeguradora } from '../situacoes-da-seguradora';
import { TipoAtendimentoPipe } from '../tipo-atendimento-pipe';
import { AutorizacaoComplementarDetalhesModalComponent } from './autorizacao-complementar-detalhes-modal-component';

/** The complementary authorisations that were asked for later under the number of one order. */
@Component({
  selector: 'app-autorizacoes-complementares',
  imports: [
    CustomTreatmentCardComponent,
    DataPipe,
    EsperaComponent,
    GenericHeaderComponent,
    IllustrationSymbolPipe,
    IonContent,
    StatusBadgeComponent,
    TipoAtendimentoPipe,
    VazioComponent,
  ],
  template: `
    <generic-header
      type="actions"
      title="Autorizações complementares"
      hasBack
      defaultHref="/produtos/saude-seguradora-autorizacoes"
      ><p class="ui-number">Pedido {{ autorizacao() }}</p></generic-header
    >
    <ion-content>
      @if (complementares.hasValue()) {
        <div class="ui-section">
          @for (uma of complementares.value(); track uma.id) {
            <ng-template #badge><status-badge [config]="situacoes.badge(uma)" /></ng-template>
            <custom-treatment-card
              [data]="{
                headers: [{ label: 'ATUALIZAÇÃO', value: uma.ultimaAtualizacao | data }],
                title: uma.procedimento | tipoAtendimento,
                actionTemplate: badge,
              }"
              (action)="abrir(uma.id)"
            />
          } @empty {
            <app-vazio
              titulo="Sem autorizações disponíveis"
              texto="Você ainda não possui autorizações de atendimentos realizados"
              [imagem]="'document-alert' | illustrationSymbol: 'lg'"
            />
          }
        </div>
      } @else {
        <app-espera forma="cartoes" [recurso]="complementares" />
      }
    </ion-content>
  `,
  host: { line: 'saude' },
})
export class AutorizacoesComplementaresPage extends ScreenViewPage {
  private readonly autorizacaoService = inject(SaudeSeguradoraAutorizacaoService);
  private readonly folhaService = inject(FolhaService);

  /** The number of the order. */
  readonly autorizacao = input.required<string>();

  protected readonly situacoes = new SituacoesDaSeguradora();
  protected readonly complementares = consultaPor(
    () => this.autorizacao(),
    (autorizacao) => this.autorizacaoService.getAutorizacoesComplementares(autorizacao, true),
    exigirLista,
  );

  constructor() {
    super();
    aoVoltar(() => this.complementares.reload());
    this.registrerScreenView('historico_autorizacao_complementar_saude_SV');
  }

  protected abrir(id: string): void {
    this.eventLogger.log('click_detalhar_complementar_autorizacao_saude_SV');
    this.registrerScreenView('detalhar_autorizacao_complementar_saude_SV');
    void this.folhaService.abrir(
      () => Promise.resolve(AutorizacaoComplementarDetalhesModalComponent),
      { autorizacao: this.autorizacao(), autorizacaoComplementar: id, situacoes: this.situacoes },
    );
  }
}
