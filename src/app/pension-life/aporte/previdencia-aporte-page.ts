/*
 * Supplies what a contribution to a single fund adds to `PaginaDeAporte`: the limit, the texts,
 * the payment methods, the fund on offer and the shape of the request. `destinos` reduces the
 * proposal's detail to the covers that count and at most one fund. `divisao` does the reverse
 * work, turning the chosen fund and its amount into fields of the request.
 */
import { Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import type { Observable } from 'rxjs';

import { soDados } from '#core/http/dados-da-resposta';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { DatetimeInputComponent } from '#ui/controls/datetime-input/datetime-input-component';
import { DezevizInputComponent } from '#ui/controls/dezeviz-input/dezeviz-input-component';
import { FormDadosBancariosComponent } from '#ui/controls/form-dados-bancarios/form-dados-bancarios-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type {
  DetalheProposta,
  FormaCobranca,
  SolicitacaoAporte,
} from '../../lines/pension/previdencia';
import { fundosDe } from '../propostas';
import { PaginaDeAporte } from './pagina-de-aporte';
import { coberturasEm } from './regras-do-aporte';

/** The page for an extra contribution to one fund. The back end defines the payment methods. */
@Component({
  selector: 'produtos-previdencia-aporte',
  imports: [
    AvisoDeFalhaComponent,
    CustomInputComponent,
    CustomSelectInputComponent,
    DatetimeInputComponent,
    DezevizInputComponent,
    EnviadoComponent,
    EsperaComponent,
    FormDadosBancariosComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
    VazioComponent,
  ],
  templateUrl: './pagina-de-aporte.html',
  host: { line: 'previdencia' },
})
export class PrevidenciaAportePage extends PaginaDeAporte {
  readonly tipoProduto = input<string>();

  protected readonly maximo = 10_000;
  protected readonly comContasSalvas = true;
  protected readonly textos = { enviar: 'Solicitar aporte', sucesso: 'Aporte solicitado' };

  constructor() {
    super();
    // The logger is inherited, so this can run only after `super()`.
    this.eventLogger.logPageView('previdencia-aporte');
  }

  protected formasDePagamento(): Observable<FormaCobranca[]> {
    return soDados(this.previdenciaService.getFormaPagamento());
  }

  protected destinos(detalhe: DetalheProposta) {
    // `coberturasEm` lowers the case of each cover's status but not of this list, so the names
    // here must stay in lower case. A cover without a status is left out.
    const coberturas = coberturasEm(['ativa', 'inadimplente'], detalhe);
    // The slice keeps `fundos` an array, which is empty if the proposal has no fund.
    return {
      coberturas: coberturas.map(({ nomeCobertura }) => nomeCobertura),
      fundos: fundosDe(detalhe).slice(0, 1),
    };
  }

  /**
   * Reads only the first entry, so the list must not be empty: destructuring an empty one throws.
   * An entry with `valorAporte` 250 gives a `valorTotal` of 250, since the one fund takes the
   * whole amount.
   */
  protected divisao([{ nome, valorAporte }]: {
    nome: string;
    valorAporte: number;
  }[]): Partial<SolicitacaoAporte> {
    return { fundo: nome, valorTotal: valorAporte };
  }
}
