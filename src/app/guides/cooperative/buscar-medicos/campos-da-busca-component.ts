import { Component, type WritableSignal, computed, inject, input } from '@angular/core';

import { ModalService } from '#core/overlays/modal-service';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import {
  type ChipEscolhido,
  CustomSelectMultipleChipsComponent,
} from '#ui/controls/custom-select-multiple-chips/custom-select-multiple-chips-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import type { ConfiguracaoGuiaMedico } from '../configuracao-guia-medico';
import { AreaMedicaSheetComponent } from '../escolhas/area-medica-sheet-component';
import { EscolhasService } from '../escolhas/escolhas-service';
import type { ItemDoGuia } from '../guia-medico-models';
import { getAreasMedicas } from '../tipo-area-medica';
import { CriteriosDaBusca } from './criterios-da-busca';

/** The search fields for the chosen type of care. */
@Component({
  selector: 'campos-da-busca',
  imports: [CustomInputComponent, CustomSelectMultipleChipsComponent],
  templateUrl: './campos-da-busca-component.html',
  host: { class: 'ui-stack' },
})
export class CamposDaBuscaComponent {
  private readonly folhaService = inject(FolhaService);
  private readonly modalService = inject(ModalService);
  protected readonly escolhas = inject(EscolhasService);

  readonly criterios = input.required<CriteriosDaBusca>();
  readonly configuracao = input.required<ConfiguracaoGuiaMedico>();

  protected readonly botaoDeAjuda = [{ id: 'ajuda', icon: 'fal fa-info-circle', color: 'primary' }];
  protected readonly areas = computed(() =>
    getAreasMedicas(this.configuracao().nacional).filter(({ value }) =>
      this.criterios().areas().includes(value),
    ),
  );
  protected readonly procedimentos = computed(() => this.criterios().procedimentos().map(comoChip));
  protected readonly facilidades = computed(() => this.criterios().facilidades().map(comoChip));

  protected async escolherAreas(): Promise<void> {
    const { areas } = this.criterios();
    const marcadas = await this.folhaService.abrir<AreaMedicaSheetComponent, number[]>(
      () => Promise.resolve(AreaMedicaSheetComponent),
      { nacional: this.configuracao().nacional, marcadas: areas() },
    );
    if (marcadas) areas.set(marcadas);
  }

  protected removerArea(area: number): void {
    this.criterios().areas.update((areas) => areas.filter((outra) => outra !== area));
  }

  protected remover(itens: WritableSignal<readonly ItemDoGuia[]>, codigo: string): void {
    itens.set(itens().filter((item) => item.codigo !== codigo));
  }

  protected explicar(description: string): void {
    void this.modalService.presentModal({ title: 'Tire suas dúvidas', description });
  }
}

function comoChip({ nome, codigo }: ItemDoGuia): ChipEscolhido<string> {
  return { label: nome, value: codigo };
}
