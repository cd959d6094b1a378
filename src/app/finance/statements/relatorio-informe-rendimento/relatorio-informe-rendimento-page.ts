import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { lerChaves } from '#core/cms/ler-chaves';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { type AvisoDaSecao, mostrarAvisoDaSecao } from '#core/overlays/aviso-da-secao';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { SnackbarComponent } from '#ui/overlays/snackbar/snackbar-component';
import { RelatorioService } from '../../../lines/payments/relatorio-service';
import { ProdutosSelecaoRamoPlanoComponent } from '../../shared/selecao-ramo-plano/produtos-selecao-ramo-plano-component';
import { PaginaDeRelatorio, anosDesde2009, ultimoAno } from '../pagina-de-relatorio';
import { TipoFuncionalidadeSecaoPrevidenciaEnum } from './tipo-funcionalidade-secao-previdencia-enum';

/** The yearly income statement of the pension line. */
@Component({
  selector: 'produtos-relatorio-informe-rendimento',
  imports: [
    CustomSelectInputComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ProdutosSelecaoRamoPlanoComponent,
    ReactiveFormsModule,
    SnackbarComponent,
  ],
  templateUrl: './relatorio-informe-rendimento-page.html',
})
export class RelatorioInformeRendimentoPage extends PaginaDeRelatorio {
  private readonly relatorioService = inject(RelatorioService);

  protected readonly anos = anosDesde2009();

  readonly form = new FormGroup({
    ramo: this.ramoSelecionado,
    ano: new FormControl(ultimoAno(), { nonNullable: true }),
  });

  constructor() {
    super();
    const snackbarStore = inject(SnackbarStore);
    this.eventLogger.logPageView('relatorio-informe-rendimento');
    inject(AreaSecaoService)
      .obterSecoesPorTipoFuncionalidade(
        TipoFuncionalidadeSecaoPrevidenciaEnum.InformeRendimentos,
        AreaInternaApp.PREVIDENCIA,
      )
      .pipe(takeUntilDestroyed())
      .subscribe((secoes) => {
        const aviso = lerChaves<AvisoDaSecao>(secoes?.[0]?.configuracao);
        mostrarAvisoDaSecao(snackbarStore, 'informeRendimentoPrevicencia', aviso);
      });
  }

  submit(): void {
    const servico = this.relatorioService;
    this.consulta.pedir(servico.obterInformeRendimentosPrevidencia(this.form.controls.ano.value), {
      sucesso: (relatorio) =>
        this.oferecer(
          relatorio,
          'Informe emitido',
          servico.enviarInformeRendimentosPrevidenciaPorEmail(relatorio),
        ),
      falha: (_, erro) =>
        this.avisarAusencia(
          erro,
          'Informe não encontrado',
          'Você não possui informe para o período selecionado. Tente uma nova pesquisa.',
        ),
    });
  }
}
