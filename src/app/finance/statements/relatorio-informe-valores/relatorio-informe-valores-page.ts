import { Component, inject, input } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { ProdutoFiltroRelatorio } from '../../../lines/payments/faturas';
import { RelatorioService } from '../../../lines/payments/relatorio-service';
import { ProdutosSelecaoRamoPlanoComponent } from '../../shared/selecao-ramo-plano/produtos-selecao-ramo-plano-component';
import { PaginaDeRelatorio, anosDesde2009, ultimoAno } from '../pagina-de-relatorio';

/** The yearly statement for the income-tax return: health, dental or pension. */
@Component({
  selector: 'app-relatorio-informe-valores',
  imports: [
    CustomSelectInputComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ProdutosSelecaoRamoPlanoComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './relatorio-informe-valores-page.html',
})
export class RelatorioInformeValoresPage extends PaginaDeRelatorio {
  private readonly relatorioService = inject(RelatorioService);

  readonly ramo = input<string>();
  /** The contract that was chosen in the list of reports. */
  readonly value = input<string>();

  protected readonly anos = anosDesde2009();

  readonly form = new FormGroup({
    ramo: this.ramoSelecionado,
    plano: new FormControl<ProdutoFiltroRelatorio | null>(null, Validators.required),
    ano: new FormControl(ultimoAno(), { nonNullable: true }),
  });

  submit(): void {
    const { ramo, plano, ano } = this.form.getRawValue();
    if (!ramo) return;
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
      falha: (mensagem, erro) => this.avisarAusencia(erro, 'Relatório não encontrado', mensagem),
    });
  }
}
