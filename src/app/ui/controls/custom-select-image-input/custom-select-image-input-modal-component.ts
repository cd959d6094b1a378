/*
 * Lists the options handed over by the field that opened the sheet, and closes the sheet with the
 * one that is tapped. The result travels only through `dismiss`: an option after a tap, nothing
 * after a plain close.
 */
import { Component, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { environment } from '#core/config/environment';
import { PercorrerComSetasDirective } from '#ui/controls/opcoes/percorrer-com-setas-directive';
import { AvatarRandomComponent } from '#ui/display/cards/avatar-random/avatar-random-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';

export interface OpcaoComFoto {
  label: string;
  /**
   * The item itself when the field has no `bindValue`.
   */
  value: unknown;
  imageUrl?: string | null;
}

/** The sheet in which a person is chosen. The people have pictures, except in the health insurer's app. */
@Component({
  selector: 'app-custom-select-image-input-modal',
  imports: [AvatarRandomComponent, FolhaComponent, PercorrerComSetasDirective],
  template: `
    <app-folha [titulo]="title()" (fechar)="close()">
      <div class="ui-list" percorrerComSetas>
        @for (opcao of items(); track $index) {
          <button type="button" class="ui-row" (click)="selectItem(opcao)">
            @if (comFoto) {
              <avatar-random aria-hidden="true" [src]="opcao.imageUrl" [nome]="opcao.label" />
            }
            <span class="ui-row-text ui-row-title">{{ opcao.label }}</span>
          </button>
        }
      </div>
    </app-folha>
  `,
})
export class CustomSelectImageInputModalComponent {
  private readonly janela = inject(IonModalToken);

  readonly title = input('Selecione o beneficiário');
  readonly items = input<readonly OpcaoComFoto[]>([]);

  /**
   * Decided once per instance: with the tenant `dezeviz` the avatar isn't rendered at all, so
   * `imageUrl` goes unused.
   */
  protected readonly comFoto = environment.tenant !== 'dezeviz';

  selectItem(opcao: OpcaoComFoto): void {
    void this.janela.dismiss(opcao);
  }

  /**
   * Passes no data, so the field's `if (opcao)` check fails and its earlier choice stays.
   */
  close(): void {
    void this.janela.dismiss();
  }
}
