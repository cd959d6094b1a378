import { Component, type TemplateRef, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import { ModalController } from '#core/overlays/modal-controller';
import {
  type ContextoTemplateModal,
  CustomTemplateModalComponent,
} from '#ui/overlays/custom-template-modal/custom-template-modal-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { SlideTemplateModalComponent } from './slide-template-modal-component';

@Component({
  selector: 'slide-template-modal-examples',
  imports: [IonButton],
  host: { class: 'ui-stack' },
  template: `
    <ion-button color="light" (click)="slides(cartao)">Um por tela</ion-button>
    <ng-template #cartao let-carteira="model">
      <div class="ui-card">
        <h2>{{ carteira }}</h2>
        <p>Cartão do plano</p>
      </div>
    </ng-template>

    <ion-button color="light" (click)="folha(contas)">Folha com modelo</ion-button>
    <ng-template #contas let-onAction="onAction">
      <div class="ui-list">
        @for (conta of ['Banco do Brasil', 'Caixa']; track conta) {
          <button type="button" class="ui-row" (click)="onAction(conta)">
            <span class="ui-row-text ui-row-title">{{ conta }}</span>
          </button>
        }
      </div>
    </ng-template>
  `,
})
export default class SlideTemplateModalExamples {
  private readonly folhaService = inject(FolhaService);
  private readonly modalController = inject(ModalController);

  protected async slides(template: TemplateRef<unknown>): Promise<void> {
    const contexts = ['Marina Souza', 'Pedro Souza', 'Ana Souza'];
    const modal = await this.modalController.create({
      component: SlideTemplateModalComponent,
      componentProps: { contexts, template, initialSlide: 1 },
      cssClass: 'background-transparent',
      htmlAttributes: { 'aria-label': 'Cartões' },
    });
    await modal.present();
  }

  protected folha(customTemplate: TemplateRef<ContextoTemplateModal>): void {
    void this.folhaService.abrir(() => Promise.resolve(CustomTemplateModalComponent), {
      header: 'Selecione uma conta',
      customTemplate,
    });
  }
}
