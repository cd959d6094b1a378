import { Component, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import { CardBottomSheetComponent } from '#ui/overlays/card-bottom-sheet/card-bottom-sheet-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { ContainerSheetComponent } from './container-sheet-component';

@Component({
  selector: 'container-sheet-examples',
  imports: [CardBottomSheetComponent, ContainerSheetComponent, FolhaDaPaginaComponent, IonButton],
  host: { class: 'ui-stack' },
  template: `
    <ion-button color="light" (click)="opcoes.set(true)">Opções</ion-button>
    <container-sheet [(show)]="opcoes">
      <h2>Escolha uma opção</h2>
      <div class="ui-list">
        @for (
          opcao of ['Prévia de consulta médica', 'Prévia de outros procedimentos'];
          track opcao
        ) {
          <button type="button" class="ui-row" (click)="opcoes.set(false)">
            <span class="ui-row-text ui-row-title">{{ opcao }}</span>
            <i class="fal fa-chevron-right" aria-hidden="true"></i>
          </button>
        }
      </div>
    </container-sheet>

    <ion-button color="light" (click)="filtros.set(true)">Com título</ion-button>
    <app-folha-da-pagina titulo="Filtros" [(aberta)]="filtros">
      @for (numero of especialidades; track numero) {
        <div class="ui-card">Especialidade {{ numero }}</div>
      }
      <footer class="ui-actions">
        <ion-button (click)="filtros.set(false)">Aplicar</ion-button>
      </footer>
    </app-folha-da-pagina>

    <ion-button color="light" (click)="cartao.set(true)">Cartão com ícone</ion-button>
    <card-bottom-sheet
      icone="fal fa-stethoscope"
      titulo="Especialidades"
      [show]="cartao()"
      (fechar)="cartao.set($event)"
    >
      <p class="header">Clínica Boa Vista</p>
      <div class="itens ui-list">
        @for (numero of especialidades; track numero) {
          <div class="ui-row">
            <span class="ui-row-text">Especialidade {{ numero }}</span>
          </div>
        }
      </div>
      <ion-button class="footer" (click)="cartao.set(false)">Ligar</ion-button>
    </card-bottom-sheet>
  `,
})
export default class ContainerSheetExamples {
  protected readonly opcoes = signal(false);
  protected readonly filtros = signal(false);
  protected readonly cartao = signal(false);
  protected readonly especialidades = Array.from({ length: 12 }, (_, i) => i + 1);
}
