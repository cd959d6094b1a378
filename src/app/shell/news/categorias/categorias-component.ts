/*
 * Draws the loaded categories as check boxes and hands each change back through the two-way
 * `marcadas`, so that the parent can read and reset the ticks. As long as the resource has no
 * value, the waiting component stands in place of the list and gets the same resource.
 */
import { Component, type Resource, input, model } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';

import { EsperaComponent } from '#ui/display/estados/espera/espera-component';

/** Shows a check box for each category. */
@Component({
  selector: 'app-categorias',
  imports: [EsperaComponent, IonCheckbox, IonItem, IonList],
  template: `
    @if (categorias().hasValue()) {
      <ion-list>
        @for (categoria of categorias().value(); track categoria) {
          <ion-item>
            <ion-checkbox
              justify="space-between"
              [checked]="marcadas().includes(categoria)"
              (ionChange)="marcar(categoria, $event.detail.checked)"
            >
              {{ categoria.nome }}
            </ion-checkbox>
          </ion-item>
        } @empty {
          <ion-item>Nenhuma categoria disponível</ion-item>
        }
      </ion-list>
    } @else {
      <app-espera compacta [recurso]="categorias()" />
    }
  `,
  styles: `
    :host {
      display: block;
      min-height: 0;
      overflow-y: auto;
      overscroll-behavior: contain;
    }
  `,
})
export class CategoriasComponent<T extends { nome: string }> {
  readonly categorias = input.required<
    Resource<readonly T[] | undefined> & { reload(): boolean }
  >();
  readonly marcadas = model<readonly T[]>([]);

  protected marcar(categoria: T, marcada: boolean): void {
    // Compares by identity, as `includes` in the template does: a copy of a category would show as
    // unticked. The category is taken out before it is added, so it can't be listed twice. With
    // [A, B] ticked, ticking A again gives [B, A].
    const outras = this.marcadas().filter((uma) => uma !== categoria);
    this.marcadas.set(marcada ? [...outras, categoria] : outras);
  }
}
