import { NgTemplateOutlet } from '@angular/common';
import { Component, type TemplateRef, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { FolhaComponent } from '#ui/overlays/folha/folha-component';

export interface ContextoTemplateModal {
  /**
   * Closes the sheet with `data`. In the mode "multi" it passes `data` to `onItemChange` instead, and the sheet
   * stays open.
   */
  onAction: (data?: unknown) => void;
}

/**
 * A sheet that shows a page's own template. The close button closes it with `{ closed: true }`. `FolhaService`
 * opens it.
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
