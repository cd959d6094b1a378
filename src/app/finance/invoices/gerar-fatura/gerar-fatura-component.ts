/*
 * Hands over one invoice's PDF in three ways, each button calling the delivery service with the
 * document the sheet was opened for. Sharing and e-mail also pass a subject and text worked out
 * from the document's name, while the download passes just the document. Dismissing the modal is
 * left to the sheet's own `fechar` event.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { imagemDoTema } from '#core/text/imagem-do-tema';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { type Documento, EntregaService } from '../../shared/entrega-service';

/** Lets the member download, share or e-mail an invoice's PDF. The sheet stays open for another of these. */
@Component({
  selector: 'app-gerar-fatura',
  imports: [FolhaComponent],
  template: `
    <app-folha titulo="Fatura gerada em PDF" (fechar)="janela.dismiss()">
      <img alt="" width="160" [src]="imagem" />
      <p>Você pode baixar em seu celular ou compartilhar em outras plataformas.</p>
      <div class="ui-actions">
        <button type="button" class="ui-button" (click)="entrega.baixar(documento())">
          Baixar fatura em PDF
        </button>
        <button
          type="button"
          class="ui-button is-outline"
          (click)="entrega.compartilhar(documento(), mensagem())"
        >
          <i class="fal fa-share-alt" aria-hidden="true"></i> Compartilhar
        </button>
        <button
          type="button"
          class="ui-button is-text"
          (click)="entrega.escreverEmail(documento(), mensagem())"
        >
          Enviar por e-mail
        </button>
      </div>
    </app-folha>
  `,
  styles: 'img, p { align-self: center; text-align: center }',
})
export class GerarFaturaComponent {
  protected readonly janela = inject(IonModalToken);
  protected readonly entrega = inject(EntregaService);

  readonly documento = input.required<Documento>();

  protected readonly imagem = imagemDoTema('produtos/documento-download');
  /**
   * Computed, not a plain field, because a required input throws if it is read before it has been
   * set. The name must come without its extension, which is added here: `fatura-123` gives "Em
   * anexo fatura-123.pdf".
   */
  protected readonly mensagem = computed(() => ({
    assunto: 'Fatura',
    texto: `Em anexo ${this.documento().nome}.pdf`,
  }));
}
