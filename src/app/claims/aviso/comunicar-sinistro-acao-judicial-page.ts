import { Component } from '@angular/core';

import { AvisoDePatrimonio, etapasDePatrimonio } from './aviso-de-patrimonio';
import { type Etapa, campoComRotulo, campoDeDia, dinheiro } from './etapas';
import { PARTES_DO_AVISO } from './partes-do-aviso';

/** The notice for a property claim that comes from a lawsuit. */
@Component({
  selector: 'comunicar-sinistro-acao-judicial',
  imports: PARTES_DO_AVISO,
  templateUrl: './aviso-de-sinistro.html',
  host: { line: 'patrimonio' },
})
export class ComunicarSinistroAcaoJudicialPage extends AvisoDePatrimonio {
  protected criarEtapas(): Etapa[] {
    return etapasDePatrimonio([
      campoDeDia('dataOcorrencia', 'Data da ocorrência'),
      campoDeDia('dataCitacaoOcorrencia', 'Data da citação'),
      dinheiro('valorCausaOcorrencia', 'Valor da causa'),
      campoComRotulo('autorAcaoOcorrencia', 'Autor da ação'),
      campoComRotulo('descricaoOcorrencia', 'Descrição da ocorrência', 'textarea'),
    ]);
  }
}
