import { NgTemplateOutlet } from '@angular/common';
import { Component, type TemplateRef, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { FolhaComponent } from '#ui/overlays/folha/folha-component';

export interface ContextoTemplateModal {
  /** Closes the sheet with the data; in the mode "multi" hands it to `onItemChange` instead. */
  onAction: (data?: unknown) => void;
}

/**
 * A sheet around a page's own template; closed by its close button, its data is `{ closed: true }`.
 * `FolhaService` opens it.
 */
@Component({
  selector: 'custom-template-modal',
  imports: [FolhaComponent, NgTemplateOutlet],
  template: `
    <app-folha [titulo]="header()" (fechar)="janela.dismiss({ closed: true })">
      <ng-container [ngTemplateOutlet]="customTemplate()" [ngTemplateOutletContext]="contexto" />
    </app-folha>
  `,
})
export class CustomTemplateModalComponent {
  protected readonly janela = inject(IonModalToken);

  readonly header = input('');
  readonly customTemplate = input.required<TemplateRef<ContextoTemplateModal>>();
  readonly mode = input<'single' | 'multi'>('single');
  readonly onItemChange = input<(item: unknown) => void>();

  protected readonly contexto: ContextoTemplateModal = {
    onAction: (data) => {
      if (this.mode() === 'multi') this.onItemChange()?.(data);
      else void this.janela.dismiss(data);
    },
  };
}
