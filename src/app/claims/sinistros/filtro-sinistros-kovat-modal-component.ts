import { Component, inject, input, linkedSignal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { map } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { ChipsDeFiltroComponent } from '#ui/overlays/filtro-autorizacoes/chips-de-filtro-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { VidaKovatService } from '../vida-kovat-service';

/** Returns the codes of the situations that the list should show. An empty list means all. */
@Component({
  selector: 'filtro-sinistros-kovat-modal',
  imports: [ChipsDeFiltroComponent, EsperaComponent, FolhaComponent],
  template: `
    <app-folha titulo="Filtros" (fechar)="janela.dismiss()">
      @if (situacoes.hasValue()) {
        <app-chips-de-filtro
          class="rolavel"
          titulo="Filtrar por situação"
          [chips]="situacoes.value()"
          [(marcados)]="marcadas"
        />
      } @else {
        <app-espera compacta [recurso]="situacoes" [quantidade]="2" />
      }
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
  private readonly vidaKovatService = inject(VidaKovatService);
  protected readonly janela = inject(IonModalToken);

  /** The situations that the list is filtered by now. */
  readonly selecionadas = input.required<string[]>();

  protected readonly marcadas = linkedSignal(() => this.selecionadas());
  protected readonly situacoes = recurso({
    stream: () =>
      this.vidaKovatService.getSituacoesSinistro().pipe(
        map((resposta) =>
          exigirLista(resposta).map(({ valor, nome, corLetra }) => ({
            valor,
            nome,
            cor: corLetra,
          })),
        ),
      ),
  });
}
