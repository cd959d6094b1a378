import { Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { type Observable, of } from 'rxjs';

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
import { FORMAS_MULTIFUNDOS, coberturasEm } from './regras-do-aporte';

/** The page for an extra contribution that is divided among the proposal's funds. */
@Component({
  selector: 'produtos-previdencia-aporte-multifundos',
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
export class PrevidenciaAporteMultifundosPage extends PaginaDeAporte {
  readonly tipoProduto = input<string>();

  protected readonly maximo = Infinity;
  protected readonly comContasSalvas = false;
  protected readonly textos = { enviar: 'Confirmar pagamento', sucesso: 'Aportado com sucesso' };

  protected formasDePagamento(): Observable<FormaCobranca[]> {
    return of(FORMAS_MULTIFUNDOS);
  }

  protected destinos(detalhe: DetalheProposta) {
    const coberturas = coberturasEm(['ativa', 'inadimplente', 'suspensa'], detalhe).filter(
      ({ permiteAporteParticipante }) => permiteAporteParticipante,
    );
    return {
      coberturas: coberturas.map(({ nomeCobertura }) => nomeCobertura),
      fundos: fundosDe(detalhe),
    };
  }

  protected divisao(fundos: SolicitacaoAporte['fundos']): Partial<SolicitacaoAporte> {
    return { fundos };
  }
}
