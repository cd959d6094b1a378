import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { ChipsDeFiltroComponent } from '../../ui/overlays/filtro-autorizacoes/chips-de-filtro-component';
import { FolhaComponent } from '../../ui/overlays/folha/folha-component';
import type { SituacaoSinistroKovat } from '../sinistro';

/** Closes with the codes of the situations to show; none of them means all. */
@Component({
  selector: 'filtro-sinistros-kovat-modal',
  imports: [ChipsDeFiltroComponent, FolhaComponent],
  template: `
    <app-folha titulo="Filtros" (fechar)="janela.dismiss()">
      <app-chips-de-filtro
        class="rolavel"
        titulo="Filtrar por situação"
        [chips]="chips()"
        [(marcados)]="marcadas"
      />
      <div class="ui-actions is-row">
        <button type="button" class="ui-button is-outline" (click)="marcadas.set([])">
          Limpar
        </button>
        <button type="button" class="ui-button" (click)="janela.dismiss(marcadas())">
          Aplicar
        </button>
      </div>
    </app-folha>
  `,
})
export class FiltroSinistrosKovatModalComponent {
  protected readonly janela = inject(IonModalToken);

  readonly situacoes = input.required<readonly SituacaoSinistroKovat[]>();
  /** Of the filter in force. */
  readonly selecionadas = input.required<string[]>();

  protected readonly marcadas = linkedSignal(() => this.selecionadas());
  protected readonly chips = computed(() =>
    this.situacoes().map(({ valor, nome, corLetra }) => ({ valor, nome, cor: corLetra })),
  );
}
