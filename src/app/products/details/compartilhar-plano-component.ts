import { Component, inject, input } from '@angular/core';

import { CompartilharService } from '#core/device/compartilhar-service';

@Component({
  selector: 'app-compartilhar-plano',
  template: `
    <button type="button" class="ui-button" (click)="compartilhar()">
      <i class="fal fa-share-alt" aria-hidden="true"></i>Compartilhar
    </button>
  `,
})
export class CompartilharPlanoComponent {
  private readonly compartilharService = inject(CompartilharService);

  readonly texto = input.required<string>();

  protected async compartilhar(): Promise<void> {
    await this.compartilharService.compartilharOuAvisar({
      texto: this.texto(),
      assunto: 'Detalhes do plano',
    });
  }
}
