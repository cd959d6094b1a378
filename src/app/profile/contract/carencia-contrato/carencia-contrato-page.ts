/*
 * Gives the waiting periods of a family as blocks, the selected person's first, and shares those
 * same blocks as plain text. The selection supplies the plan, by which the family is fetched, and
 * the card, by which `blocosDeCarencias` orders it. `compartilhar` works from the value already
 * loaded and makes no request of its own. Whether sharing is offered is read separately, from the
 * section's configuration, so a failure there does not affect the blocks.
 */
import { Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { catchError, defer, map, of } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { configuracaoDaSecao } from '#core/cms/configuracao-da-secao';
import { CompartilharService } from '#core/device/compartilhar-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso } from '#core/http/consulta';
import { FalhaDaSelecao } from '#core/member/falha-da-selecao';
import { SaudeSingularService } from '#core/member/saude-singular-service';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { SaudeSingularBeneficiarioSelecionadoCardComponent } from '#ui/display/cards/saude-singular-beneficiario-selecionado-card/saude-singular-beneficiario-selecionado-card-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { SemPlanoComponent } from '#ui/display/estados/sem-plano/sem-plano-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { PessoaComponent } from '../../shared/pessoa-component';
import { seguirSelecao } from '../../shared/selecao';
import { SemDadosComponent } from '../../shared/sem-dados-component';
import { blocosDeCarencias, textoDasCarencias } from '../textos-do-contrato';

/**
 * `podeCompartilhar` is undefined until the configuration arrives, so sharing is not offered too
 * early. A configuration without the flag gives true, and so does a failed read, through
 * `catchError`. `defer` also turns an exception thrown while the request is being made into such a
 * failure.
 */
@Component({
  selector: 'carencia-contrato',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    PessoaComponent,
    SaudeSingularBeneficiarioSelecionadoCardComponent,
    SemDadosComponent,
    SemPlanoComponent,
  ],
  templateUrl: './carencia-contrato-page.html',
  styles: '.ui-row-value { white-space: normal }',
  host: { line: 'plano' },
})
export class CarenciaContratoPage {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly compartilharService = inject(CompartilharService);
  private readonly saudeSingularService = inject(SaudeSingularService);

  readonly titulo = input<string>();

  protected readonly semPlano = inject(FalhaDaSelecao).semPlano;

  /**
   * The stream uses the plan and card from its own `params`, not from a store read later. The
   * family that arrives and the card that orders it thus belong to the same selection.
   */
  protected readonly blocos = recurso({
    params: seguirSelecao(),
    // The service is asked by plan and answers with the family, so the selected person has to be
    // found by card number afterwards.
    stream: ({ params: { plano, beneficiario } }) =>
      this.saudeSingularService
        .getBeneficiarios(plano.identificadorPlano)
        .pipe(map((familia) => blocosDeCarencias(familia, beneficiario.numeroCarteira))),
  });
  /** Sharing is offered unless the cooperative has turned it off in the section's configuration. */
  protected readonly podeCompartilhar = toSignal(
    defer(() => this.areaSecaoService.obterSecoes()).pipe(
      map((secoes) =>
        configuracaoDaSecao<{ ocultarBtnCompartilhar: boolean }>(
          secoes?.data,
          TipoFuncionalidade.CarenciaContrato,
        ),
      ),
      map(({ ocultarBtnCompartilhar }) => !ocultarBtnCompartilhar),
      catchError(() => of(true)),
    ),
  );

  /**
   * Logged once for each instance of the page, not each time it is shown again.
   */
  constructor() {
    inject(EventLoggerService).log('carencia_contrato');
  }

  protected async compartilhar(): Promise<void> {
    // An undefined value counts as a list without blocks, for which the text is empty.
    const texto = textoDasCarencias(this.blocos.value() ?? []);
    await this.compartilharService.compartilharOuAvisar({ texto, assunto: 'Carências do plano' });
  }
}
