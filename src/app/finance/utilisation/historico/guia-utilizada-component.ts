import { Component, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { ConsultaAoToque } from '#core/navigation/consulta-ao-toque';
import { DataMomentPipe } from '#core/text/data-moment-pipe';
import { formatarDia } from '#core/text/dia';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { ExpandCardComponent } from '#ui/display/cards/expand-card/expand-card-component';
import {
  type Dado,
  ListaDeDadosComponent,
} from '#ui/display/lista-de-dados/lista-de-dados-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { EntregaService } from '../../shared/entrega-service';
import { RelatorioHistoricoUtilizacaoService } from '../relatorio-historico-utilizacao-service';
import type {
  ConfiguracaoUtilizacao,
  HistoricoUtilizacaoGuia,
  HistoricoUtilizacaoProcedimento,
} from '../utilizacao';

/** One guide of the history, with its procedures. */
@Component({
  selector: 'app-guia-utilizada',
  imports: [
    DataMomentPipe,
    ExpandCardComponent,
    FolhaComponent,
    ListaDeDadosComponent,
    NumeroCartaoPipe,
    TitleCasePipe,
  ],
  templateUrl: './guia-utilizada-component.html',
})
export class GuiaUtilizadaComponent {
  private readonly entrega = inject(EntregaService);
  private readonly servico = inject(RelatorioHistoricoUtilizacaoService);
  protected readonly janela = inject(IonModalToken);
  protected readonly consulta = new ConsultaAoToque();

  readonly guia = input.required<HistoricoUtilizacaoGuia>();
  /** The kind of care, in words. */
  readonly tipo = input.required<string>();
  readonly configuracao = input.required<Partial<ConfiguracaoUtilizacao>>();

  protected dadosDo(procedimento: HistoricoUtilizacaoProcedimento): Dado[] {
    const { ocultarGuiaProcedimento, ocultarGuiaData, ocultarGuiaQuantidade } = this.configuracao();
    return [
      {
        rotulo: 'Procedimento',
        valor: procedimento.nomeProcedimento,
        largo: true,
        oculto: ocultarGuiaProcedimento,
      },
      { rotulo: 'Prestador', valor: procedimento.prestador, largo: true },
      { rotulo: 'Data', valor: formatarDia(procedimento.dataExecucao), oculto: ocultarGuiaData },
      { rotulo: 'Código', valor: procedimento.codigoProcedimento },
      { rotulo: 'Quantidade', valor: procedimento.quantidade, oculto: ocultarGuiaQuantidade },
      { rotulo: 'Tipo de recurso', valor: procedimento.tipoRecurso },
    ].filter(({ oculto }) => !oculto);
  }

  protected gerarPdf(): void {
    const { numeroGuia } = this.guia();
    const aviso = {
      title: 'Histórico emitido',
      description: 'Histórico de utilização emitido, escolha como prefere recebê-lo.',
    };
    this.consulta.pedir(this.servico.getPdfHistoricoUtilizacao(numeroGuia), {
      sucesso: (base64) =>
        this.entrega.oferecerExtrato(aviso, {
          nome: `historico-utilizacao-guia-${numeroGuia}`,
          base64,
        }),
    });
  }
}
