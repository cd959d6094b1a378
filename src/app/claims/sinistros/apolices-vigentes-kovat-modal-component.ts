import { Component, inject, input, signal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import type { ApoliceVigenteKovat } from '../sinistro';

/** Lists the policies in force on the first day of the leave. Returns true if the member goes on. */
@Component({
  selector: 'apolices-vigentes-kovat-modal',
  imports: [FolhaComponent],
  template: `
    <app-folha titulo="Apólices vigentes" (fechar)="janela.dismiss()">
      <div class="rolavel">
        <div class="ui-list">
          @for (apolice of apolices().slice(0, exibidas()); track $index) {
            <div class="ui-row">
              <span class="ui-row-text">
                <span class="ui-row-title">{{ upperCaseKovat(apolice.produto?.nome) }}</span>
                <span class="ui-row-note">Número do certificado: {{ apolice.certificado }}</span>
              </span>
            </div>
          }
        </div>
      </div>
      @if (apolices().length > exibidas()) {
        <button type="button" class="ui-link" (click)="exibidas.set(apolices().length)">
          Ver todas as apólices vigentes
        </button>
      }
      <button type="button" class="ui-button" (click)="janela.dismiss(true)">Confirmar</button>
    </app-folha>
  `,
})
export class ApolicesVigentesKovatModalComponent {
  protected readonly janela = inject(IonModalToken);

  readonly apolices = input.required<ApoliceVigenteKovat[]>();

  protected readonly exibidas = signal(3);

  protected upperCaseKovat(nome?: string | null): string {
    return (nome ?? 'Apólice').replace(/k[oóôõ]v[aáâã]t/i, 'KOVAT');
  }
}
