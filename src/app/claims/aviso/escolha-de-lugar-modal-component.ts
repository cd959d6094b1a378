import { Component, inject, input, signal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import type { Observable } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';

/** Lets the member choose a state or a city. The sheet closes and returns the confirmed one. */
@Component({
  selector: 'escolha-de-lugar-modal',
  imports: [EsperaComponent, FolhaComponent],
  template: `
    <app-folha [titulo]="titulo()" (fechar)="janela.dismiss()">
      @if (lugares.hasValue()) {
        <div class="rolavel">
          <div class="ui-list" role="radiogroup" [attr.aria-label]="titulo()">
            @for (lugar of lugares.value(); track $index) {
              <label class="ui-row">
                <input
                  type="radio"
                  class="ui-mark"
                  name="lugar"
                  [checked]="lugar === escolhido()"
                  (change)="escolhido.set(lugar)"
                />
                <span class="ui-row-text">{{ lugar.nome }}</span>
              </label>
            }
          </div>
        </div>
      } @else {
        <app-espera compacta [recurso]="lugares" />
      }
      <button
        type="button"
        class="ui-button"
        [disabled]="!escolhido()"
        (click)="janela.dismiss(escolhido())"
      >
        Confirmar
      </button>
    </app-folha>
  `,
})
export class EscolhaDeLugarModalComponent {
  protected readonly janela = inject(IonModalToken);

  readonly titulo = input.required<string>();
  readonly buscar = input.required<() => Observable<{ nome: string }[]>>();

  protected readonly lugares = recurso({ stream: () => this.buscar()() });
  protected readonly escolhido = signal<{ nome: string } | null>(null);
}
