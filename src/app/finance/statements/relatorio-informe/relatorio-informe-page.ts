import { Component, type OnInit, inject, input, viewChild } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { ProdutoFiltroRelatorio } from '../../../lines/payments/faturas';
import { RelatorioService } from '../../../lines/payments/relatorio-service';
import { ProdutosSelecaoRamoPlanoComponent } from '../../shared/selecao-ramo-plano/produtos-selecao-ramo-plano-component';
import { PaginaDeRelatorio, anosDesde2009, ultimoAno } from '../pagina-de-relatorio';

/**
 * Asks for a yearly statement: the one for the income-tax return, or the one that says that a
 * contract's instalments were paid. The route says which, and brings its texts.
 */
@Component({
  selector: 'app-relatorio-informe',
  imports: [
    CustomSelectInputComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ProdutosSelecaoRamoPlanoComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './relatorio-informe-page.html',
})
export class RelatorioInformePage extends PaginaDeRelatorio implements OnInit {
  private readonly relatorioService = inject(RelatorioService);
  private readonly selecao = viewChild.required(ProdutosSelecaoRamoPlanoComponent);

  readonly informe = input.required<'quitacao' | 'rendimentos'>();
  readonly titulo = input.required<string>();
  readonly orientacao = input.required<string>();
  /** The codes of the product lines that have this statement. */
  readonly codigos = input.required<readonly string[]>();
  readonly ramo = input<string>();
  /** The contract that was chosen in the list of reports, or on the home of its line. */
  readonly value = input<string>();
  readonly contrato = input<string>();

  protected readonly anos = anosDesde2009();

  readonly form = new FormGroup({
    ramo: this.ramoSelecionado,
    plano: new FormControl<ProdutoFiltroRelatorio | null>(null, Validators.required),
    ano: new FormControl(ultimoAno(), { nonNullable: true }),
  });

  ngOnInit(): void {
    if (this.informe() === 'quitacao') this.eventLogger.logPageView('relatorio-informe-quitacao');
  }

  protected readonly gerar = umaVez(async () => {
    await aindaAqui(this.selecao().aoCarregar());
    this.onSubmit();
  });

  submit(): void {
    const { ramo, plano, ano } = this.form.getRawValue();
    if (!ramo) return;
    if (this.informe() === 'quitacao') {
      const queryParams = { ramo: ramo.value, ano, numero: plano?.numero };
      void this.navegacao.avancar('/produtos/relatorio-informe-quitacao-selecao', { queryParams });
      return;
    }
    const carteirinha = plano?.numero ?? '';
    if (ramo.value === 'saude') {
      const queryParams = { ramo: ramo.value, ano, carteirinha };
      void this.navegacao.avancar('/produtos/relatorio-informe-valores-selecao', { queryParams });
      return;
    }
    const servico = this.relatorioService;
    const pedido =
      ramo.value === 'previdencia'
        ? servico.obterInformeRendimentosPrevidencia(ano)
        : servico.obterInformeRendimentosDezevizEOdonto(ramo.value, ano, carteirinha);
    this.consulta.pedir(pedido, {
      sucesso: (relatorio) =>
        this.oferecer(
          relatorio,
          undefined,
          servico.enviarInformeRendimentosDezevizEOdontoPorEmail(relatorio, ramo.value),
        ),
      falha: (_, erro) => this.avisarAusencia(erro, 'Relatório não encontrado'),
    });
  }
}
