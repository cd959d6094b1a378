/*
 * Lets the member mark states on chips and hands the marked ones back through the modal's
 * dismissal. The opener passes the stream of chips and the current choice; the chips edit
 * `marcadas`, a local copy, so the opener's choice stays as it was until Aplicar.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import type { Observable } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import {
  type ChipDeFiltro,
  ChipsDeFiltroComponent,
} from '#ui/overlays/filtro-autorizacoes/chips-de-filtro-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';

/**
 * Asks which states a list should show. When the member applies the choice, the sheet closes and returns it.
 */
@Component({
  selector: 'app-filtro-de-situacoes',
  imports: [ChipsDeFiltroComponent, EsperaComponent, FolhaComponent],
  template: `
    <app-folha titulo="Filtros" (fechar)="janela.dismiss()">
      @if (chips.hasValue()) {
        <app-chips-de-filtro
          titulo="Filtrar por situação"
          [chips]="chips.value()"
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
      } @else {
        <app-espera compacta [recurso]="chips" [quantidade]="2" />
      }
    </app-folha>
  `,
})
export class FiltroDeSituacoesComponent {
  protected readonly janela = inject(IonModalToken);

  readonly situacoes = input.required<Observable<readonly ChipDeFiltro[]>>();
  /**
   * Closing the sheet dismisses with no value, whereas Limpar followed by Aplicar returns []. The
   * opener has to tell "unchanged" from "no filter".
   */
  readonly filtrosSelecionados = input.required<string[]>();

  protected readonly chips = recurso({ stream: () => this.situacoes() });
  /**
   * A linked signal can be written by the chips, yet starts from the input and resets to it if the
   * opener passes a new choice.
   */
  protected readonly marcadas = linkedSignal(() => this.filtrosSelecionados());
}
