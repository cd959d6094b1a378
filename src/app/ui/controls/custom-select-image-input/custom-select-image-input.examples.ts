/*
 * Demonstrates the picture select as a plain field, disabled and as a heading, next to a button
 * that opens a different list through `FolhaService`. The plain field and the heading share
 * `pessoa`, so a choice in one becomes the form value of the other, but the name shown there stays
 * as it was.
 */
import { Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';

import { CustomSelectFinanceiroComponent } from '#ui/controls/custom-select-financeiro/custom-select-financeiro-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { CustomSelectImageInputComponent } from './custom-select-image-input-component';

@Component({
  selector: 'custom-select-image-input-examples',
  imports: [CustomSelectImageInputComponent, FormsModule, IonButton],
  host: { class: 'ui-stack' },
  template: `
    <app-custom-select-image-input bindlabel="nome" [items]="pessoas" [(ngModel)]="pessoa" />
    <app-custom-select-image-input bindlabel="nome" disabled [items]="pessoas" />
    <app-custom-select-image-input
      bindlabel="nome"
      titulo="Cartões de"
      [items]="pessoas"
      [(ngModel)]="pessoa"
    />
    <ion-button color="light" (click)="escolherContrato()">{{ contrato() }}</ion-button>
  `,
})
export default class CustomSelectImageInputExamples {
  private readonly folhaService = inject(FolhaService);

  /**
   * Receives the whole object from `pessoas`, because the fields set no `bindValue`.
   */
  protected pessoa: unknown;
  protected readonly pessoas = [
    { nome: 'Maria Aparecida dos Santos Albuquerque Figueiredo' },
    { nome: 'João dos Santos' },
  ];
  protected readonly contrato = signal('Selecione um contrato');

  protected async escolherContrato(): Promise<void> {
    // The class is already imported here, so a resolved promise fits where the field itself passes
    // a lazy `import()`.
    const resposta = await this.folhaService.abrir<
      CustomSelectFinanceiroComponent,
      { optionSelected: { nome: string } } | false
    >(() => Promise.resolve(CustomSelectFinanceiroComponent), {
      title: 'Selecione um contrato',
      items: [
        { nome: 'Vida', status: 'SUSPENSO', description: 'APÓLICE 93 12345 678' },
        {
          nome: 'Saúde',
          status: 'ATIVO',
          description: 'PLANO NACIONAL APARTAMENTO',
          responsavelFinanceiro: true,
        },
        {
          nome: 'Odonto',
          status: 'Ativa',
          description: 'plano essencial',
          temAtrasoFatura: true,
        },
      ],
    });
    // A sheet that ends with `false` or without a result leaves the button's text alone; choosing
    // the second contract sets it to "Saúde".
    if (resposta) this.contrato.set(resposta.optionSelected.nome);
  }
}
