import { Component, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { consulta, valorDe } from '#core/http/consulta';
import { exigirDados } from '#core/http/dados-da-resposta';
import { DataPipe } from '#core/text/data-pipe';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FichaComponent } from '#ui/display/ficha/ficha-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { SaudeSeguradoraAutorizacaoService } from '../../../lines/health/saude-seguradora-autorizacao-service';
import { SituacoesDaSeguradora } from '../situacoes-da-seguradora';
import { TipoAtendimentoPipe } from '../tipo-atendimento-pipe';

/** The modal with one complementary authorisation. */
@Component({
  selector: 'autorizacao-complementar-detalhes-modal',
  imports: [
    DataPipe,
    EsperaComponent,
    FichaComponent,
    FolhaComponent,
    LinhaComponent,
    NumeroCartaoPipe,
    RouterLink,
    StatusBadgeComponent,
    TipoAtendimentoPipe,
    TitleCasePipe,
  ],
  template: `
    @let uma = valorDe(complementar);
    @let tipo = uma?.tipoAtendimento | tipoAtendimento;
    <app-folha [titulo]="tipo || 'Autorização complementar'" (fechar)="janela.dismiss()">
      @if (uma) {
        <div class="ui-stack rolavel" tabindex="0">
          <div><status-badge [config]="situacoes().badge(uma)" /></div>
          @if (situacoes().de(uma)?.reanalise) {
            <div class="ui-list">
              <a
                linha="Solicitar reanálise"
                nota="Entre em contato com o suporte"
                icone="fal fa-headset"
                routerLink="/sac"
                (click)="janela.dismiss()"
              ></a>
            </div>
          }
          <app-ficha
            [linhas]="[
              ['Senha', uma.senha],
              ['Protocolo', uma.protocolo],
              ['Atualização', uma.ultimaAtualizacao | data],
              ['Emissão', uma.emissao | data],
              ['Número do pedido', autorizacao()],
              ['Número da autorização complementar', uma.numeroSequencia],
              ['Paciente', uma.segurado?.nome | titlecase],
              ['Número da carteirinha', uma.segurado?.carteirinha | numerocartao: 'saude'],
              ['Tipo de atendimento', tipo],
              ['Procedimento principal', uma.procedimento | tipoAtendimento],
              ['Data da solicitação', uma.dataSolicitacao | data],
              ['Nome do profissional solicitante', uma.prestadorSolicitante?.nome | titlecase],
            ]"
          />
        </div>
      } @else {
        <app-espera compacta forma="campos" [recurso]="complementar" />
      }
    </app-folha>
  `,
})
export class AutorizacaoComplementarDetalhesModalComponent {
  protected readonly valorDe = valorDe;
  private readonly autorizacaoService = inject(SaudeSeguradoraAutorizacaoService);
  protected readonly janela = inject(IonModalToken);

  /** `autorizacao` is the number of the order, `autorizacaoComplementar` the id of its complement. */
  readonly autorizacao = input.required<string>();
  readonly autorizacaoComplementar = input.required<string>();
  readonly situacoes = input.required<SituacoesDaSeguradora>();

  protected readonly complementar = consulta(
    () =>
      this.autorizacaoService.getAutorizacaoComplementar(
        this.autorizacao(),
        this.autorizacaoComplementar(),
        true,
      ),
    exigirDados,
  );
}
