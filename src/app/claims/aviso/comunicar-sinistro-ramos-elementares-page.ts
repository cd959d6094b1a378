import { Component, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { exigirLista } from '#core/http/dados-da-resposta';
import { compararTextos } from '#core/text/texto';
import { whitespaceValidator } from '#core/text/validators';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { GuiaMedicoBuscaAvancadaService } from '../../guides/cooperative/guia-medico-busca-avancada-service';
import type { ItemDoGuia } from '../../guides/cooperative/guia-medico-models';
import { AvisoDePatrimonio, etapasDePatrimonio } from './aviso-de-patrimonio';
import { EscolhaDeLugarModalComponent } from './escolha-de-lugar-modal-component';
import { type Etapa, campoComRotulo, campoDeDia, dinheiro } from './etapas';
import { PARTES_DO_AVISO } from './partes-do-aviso';

/** The notice of damage to a home or business. */
@Component({
  selector: 'comunicar-sinistro-ramos-elementares',
  imports: PARTES_DO_AVISO,
  templateUrl: './aviso-de-sinistro.html',
  host: { line: 'patrimonio' },
})
export class ComunicarSinistroRamosElementaresPage extends AvisoDePatrimonio {
  private readonly folhaService = inject(FolhaService);
  private readonly guiaService = inject(GuiaMedicoBuscaAvancadaService);
  private estado?: ItemDoGuia;

  protected criarEtapas(): Etapa[] {
    return etapasDePatrimonio(
      [
        campoDeDia('dataOcorrencia', 'Data da ocorrência'),
        dinheiro('estimativaPrejuizosOcorrencia', 'Estimativa dos prejuízos'),
        campoComRotulo(
          'descricaoOcorrencia',
          'Descrição da ocorrência',
          'textarea',
          whitespaceValidator,
        ),
      ],
      { estado: () => this.escolherEstado(), cidade: () => this.escolherCidade() },
    );
  }

  private async escolherEstado(): Promise<void> {
    const estado = await this.escolher<ItemDoGuia>('Selecione o estado', () =>
      this.guiaService
        .getEstados()
        .pipe(
          map((resposta) =>
            exigirLista(resposta).sort((um, outro) => compararTextos(um.nome, outro.nome)),
          ),
        ),
    );
    if (!estado) return;
    this.estado = estado;
    this.form.patchValue({ estadoOcorrencia: estado.nome, cidadeOcorrencia: '' });
  }

  private async escolherCidade(): Promise<void> {
    const { estado } = this;
    // If the form has been reset, its field for the state is empty, but `estado` isn't.
    if (!estado || !this.form.value.estadoOcorrencia) {
      await this.modalService.presentModal({
        title: 'Aviso',
        description: 'Selecione um estado primeiro.',
        showCloseButton: false,
        actions: [{ label: 'Ok', type: 'dismiss' }],
      });
      return;
    }
    const cidade = await this.escolher('Selecione a cidade', () =>
      this.guiaService.getCidades(estado.codigo).pipe(map(exigirLista)),
    );
    if (cidade) this.form.patchValue({ cidadeOcorrencia: cidade.nome });
  }

  private escolher<T extends { nome: string }>(
    titulo: string,
    buscar: () => Observable<T[]>,
  ): Promise<T | undefined> {
    return this.folhaService.abrir<EscolhaDeLugarModalComponent, T>(
      () => Promise.resolve(EscolhaDeLugarModalComponent),
      { titulo, buscar },
    );
  }
}
