/*
 * Switches one window between an invitation and the review form. The signal `revisando` picks the
 * view and is only ever set to true, so there is no way back from the form to the invitation. The
 * outdated data passes from `props` to the form unchanged.
 */
import { Component, inject, input, signal } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import type { DadoEnriquecimento } from '../../lines/health/dados-cadastrais-saude';
import { RevisaoDadosCadastraisFormComponent } from './revisao-dados-cadastrais-form-component';

/**
 * Invites the member to review their data. The form opens in the same modal, so that the home page's next modal
 * waits until it is closed.
 */
@Component({
  selector: 'revisao-dados-cadastrais-modal',
  imports: [
    FolhaComponent,
    IllustrationSymbolPipe,
    RevisaoDadosCadastraisFormComponent,
    VazioComponent,
  ],
  template: `
    @if (revisando()) {
      <revisao-dados-cadastrais-form
        [dadosDesatualizados]="props().dadosDesatualizados"
        (fechar)="janela.dismiss()"
      />
    } @else {
      <app-folha (fechar)="janela.dismiss()">
        <app-vazio
          titulo="Seus dados estão em dia?"
          texto="Confirme alguns dados do seu cadastro. Leva menos de 2 minutos."
          [imagem]="'document-alert' | illustrationSymbol"
        />
        <div class="ui-actions">
          <button type="button" class="ui-button" (click)="revisando.set(true)">
            Revisar agora
          </button>
          <button type="button" class="ui-button is-text" (click)="janela.dismiss()">
            Lembrar mais tarde
          </button>
        </div>
      </app-folha>
    }
  `,
})
export class RevisaoDadosCadastraisModalComponent {
  /**
   * The form, the sheet and the 'Lembrar mais tarde' button all dismiss it without a result, so
   * the dismissal doesn't tell whoever opened the modal whether a review was sent.
   */
  protected readonly janela = inject(IonModalToken);

  readonly props = input.required<{ dadosDesatualizados: readonly DadoEnriquecimento[] }>();

  protected readonly revisando = signal(false);
}
