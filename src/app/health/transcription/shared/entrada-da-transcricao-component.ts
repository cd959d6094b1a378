import { Component, input, output, signal } from '@angular/core';

import type { HeaderAction } from '#ui/display/headers/header-action';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';

/** The footer of a list of transcriptions, with the button for a new request. It first shows the help. */
@Component({
  selector: 'app-entrada-da-transcricao',
  imports: [FolhaDaPaginaComponent, TextoRicoComponent],
  template: `
    <button type="button" class="ui-button" (click)="abrirAjuda(true)">
      Solicitar Transcrição
    </button>
    <app-folha-da-pagina [titulo]="titulo()" [(aberta)]="aberta">
      <app-texto-rico [html]="ajuda()" />
      @if (paraSolicitar()) {
        <button type="button" class="ui-button" (click)="aberta.set(false); solicitar.emit()">
          Ok, entendi
        </button>
      }
    </app-folha-da-pagina>
  `,
  host: { class: 'ui-actions' },
})
export class EntradaDaTranscricaoComponent {
  readonly titulo = input.required<string>();
  readonly ajuda = input<string>();
  readonly solicitar = output();

  /** The buttons for the page's header. */
  readonly acoes: HeaderAction[] = [
    { icon: 'fal fa-question-circle', nome: 'Ajuda', fn: () => this.abrirAjuda(false) },
  ];

  protected readonly aberta = signal(false);
  protected readonly paraSolicitar = signal(false);

  protected abrirAjuda(paraSolicitar: boolean): void {
    this.paraSolicitar.set(paraSolicitar);
    this.aberta.set(true);
  }
}
