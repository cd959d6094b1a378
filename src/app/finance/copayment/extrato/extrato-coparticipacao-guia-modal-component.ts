import { Component, computed, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { listaDe, recurso } from '#core/http/consulta';
import { ConsultaAoToque } from '#core/navigation/consulta-ao-toque';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { lerValor } from '#core/text/dinheiro';
import { DinheiroPipe } from '#core/text/dinheiro-pipe';
import { juntar } from '#core/text/juntar';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { ListaDeDadosComponent } from '#ui/display/lista-de-dados/lista-de-dados-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import type { GuiaCoparticipacao, MesDoBeneficiario } from '../coparticipacao';
import { RelatorioCopartService } from '../relatorio-copart-service';
import { entregaDoExtrato } from './entrega-do-extrato';

/** Shows one guide of the co-payment statement with its services. */
@Component({
  selector: 'app-extrato-coparticipacao-guia-modal',
  imports: [DataMomentPipe, DinheiroPipe, EsperaComponent, FolhaComponent, ListaDeDadosComponent],
  template: `
    <app-folha [titulo]="'Guia ' + (guia().codigoGuia || '--')" (fechar)="janela.dismiss()">
      <app-lista-de-dados
        [dados]="[
          {
            rotulo: 'Prestador',
            valor: juntar(' - ', guia().codigoPrestador, guia().nomePrestador),
            largo: true,
          },
          { rotulo: 'Atendimento', valor: guia().data | dataMoment },
          { rotulo: 'Coparticipação', valor: guia().valor | dinheiro },
        ]"
      />
      @if (servicos.hasValue()) {
        <ul class="ui-list">
          @for (servico of detalhados(); track $index) {
            <li class="ui-row">
              <span class="ui-row-text">
                <span class="ui-row-title">{{ servico.descricao }}</span>
                @if (servico.quantidade) {
                  <span class="ui-row-note">Quantidade: {{ servico.quantidade }}</span>
                }
              </span>
              <span class="ui-row-value">{{ servico.valor | dinheiro }}</span>
            </li>
          } @empty {
            <li class="ui-row ui-muted">Os serviços desta guia não foram detalhados.</li>
          }
        </ul>
      } @else {
        <app-espera compacta [quantidade]="1" [recurso]="servicos" />
      }
      @if (comExtrato()) {
        <button
          type="button"
          class="ui-button"
          [attr.aria-busy]="consulta.emCurso()"
          (click)="gerarExtrato()"
        >
          Gerar extrato da guia
        </button>
      }
    </app-folha>
  `,
})
export class ExtratoCoparticipacaoGuiaModalComponent {
  private readonly servico = inject(RelatorioCopartService);
  private readonly entrega = entregaDoExtrato();
  protected readonly janela = inject(IonModalToken);
  protected readonly consulta = new ConsultaAoToque();
  protected readonly juntar = juntar;

  readonly guia = input.required<GuiaCoparticipacao>();
  readonly mes = input.required<MesDoBeneficiario & { cpf: string }>();
  readonly comExtrato = input(false);

  protected readonly servicos = recurso({
    params: () => [this.guia().codigoGuia, this.mes(), this.mes().cpf] as const,
    stream: ({ params }) => this.servico.getExtratoCoparticipacaoServicosGuia(...params),
  });

  /** Leaves out services that have neither a name nor an amount. */
  protected readonly detalhados = computed(() =>
    listaDe(this.servicos).filter(({ descricao, valor }) => descricao || lerValor(valor) !== null),
  );

  protected gerarExtrato(): void {
    const { codigoGuia } = this.guia();
    this.consulta.pedir(
      this.servico.gerarExtratoPorGuiaPdf(this.guia()),
      this.entrega(
        `extrato-coparticipacao-guia${codigoGuia}`,
        `extrato-coparticipacao-${codigoGuia}`,
      ),
    );
  }
}
