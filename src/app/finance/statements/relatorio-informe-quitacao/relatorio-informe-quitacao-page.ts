import { Component, input } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { ProdutoFiltroRelatorio } from '../../../lines/payments/faturas';
import { ProdutosSelecaoRamoPlanoComponent } from '../../shared/selecao-ramo-plano/produtos-selecao-ramo-plano-component';
import { PaginaDeRelatorio, anosDesde2009, ultimoAno } from '../pagina-de-relatorio';

/** Asks for the statement that a year's instalments of a contract were paid. */
@Component({
  selector: 'app-relatorio-informe-quitacao',
  imports: [
    CustomSelectInputComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ProdutosSelecaoRamoPlanoComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './relatorio-informe-quitacao-page.html',
})
export class RelatorioInformeQuitacaoPage extends PaginaDeRelatorio {
  readonly ramo = input<string>();

  protected readonly anos = anosDesde2009();

  readonly form = new FormGroup({
    ramo: this.ramoSelecionado,
    plano: new FormControl<ProdutoFiltroRelatorio | null>(null, Validators.required),
    ano: new FormControl(ultimoAno(), { nonNullable: true }),
  });

  constructor() {
    super();
    this.eventLogger.logPageView('relatorio-informe-quitacao');
  }

  submit(): void {
    const { ramo, plano, ano } = this.form.getRawValue();
    const queryParams = { ramo: ramo?.value, ano, numero: plano?.numero };
    void this.navegacao.avancar('/produtos/relatorio-informe-quitacao-selecao', { queryParams });
  }
}
