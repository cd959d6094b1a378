/*
 * Takes a rating in two steps within one sheet. A tap on a star goes through darNota to
 * salvarNota, which creates the rating and stores its id in avaliacaoId. That id switches the
 * template to the thanks, the comment box and the button, and enviar then updates the same rating.
 * The stars and the comment stay in the component between the two steps.
 */
import { Component, inject, input, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { firstValueFrom } from 'rxjs';

import { AvisoService } from '#core/overlays/aviso-service';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { RatingInputComponent } from '#ui/controls/rating-input/rating-input-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { acaoDoGuia } from '../acao-do-guia';
import type { Id, Profissional } from '../registros';
import { ObterUsuarioGuiaService } from '../services/obter-usuario-guia-service';
import { SalvarAvaliacaoPrestadorService } from '../services/salvar-avaliacao-prestador-service';

/** The first tap on a star saves the rating. After that the member may add a comment. */
@Component({
  selector: 'gms-avaliacao-profissional',
  imports: [CustomInputComponent, FolhaComponent, RatingInputComponent, ReactiveFormsModule],
  template: `
    @let salva = avaliacaoId() !== undefined;
    <app-folha
      [titulo]="salva ? 'Obrigado por avaliar!' : 'Avaliar profissional'"
      (fechar)="janela.dismiss()"
    >
      @if (!salva) {
        <p>
          Como você avalia o atendimento, local e pontualidade de
          <strong>{{ profissional().nomeProfissional }}</strong>?
        </p>
      }
      <rating-input aria-label="Nota" [value]="nota()" (valueChange)="darNota($event ?? 0)" />
      @if (salva) {
        <custom-input
          type="textarea"
          label="Deseja incluir algum comentário?"
          maxlength="200"
          rows="4"
          [formControl]="comentarios"
        />
        <button
          type="button"
          class="ui-button"
          [attr.aria-busy]="enviar.emCurso()"
          (click)="enviar()"
        >
          Enviar
        </button>
      }
    </app-folha>
  `,
})
export class GmsAvaliacaoProfissionalComponent {
  private readonly avaliacaoService = inject(SalvarAvaliacaoPrestadorService);
  private readonly avisoService = inject(AvisoService);
  private readonly usuarioService = inject(ObterUsuarioGuiaService);
  protected readonly janela = inject(IonModalToken);

  readonly profissional = input.required<Profissional>();

  protected readonly nota = signal(0);
  protected readonly comentarios = new FormControl('', { nonNullable: true });
  protected readonly avaliacaoId = signal<Id | undefined>(undefined);

  private readonly salvarNota = acaoDoGuia(async () => {
    const { profissionalId } = this.profissional();
    // The callback runs once the member's id is known, so it sends the stars as they are then.
    const pedido = this.usuarioService.comCliente((clienteId) =>
      this.avaliacaoService.salvarAvaliacao({ clienteId, profissionalId, nota: this.nota() }),
    );
    try {
      // Until the id is set the sheet still asks for a rating. Setting it shows the comment box.
      this.avaliacaoId.set(await firstValueFrom(pedido));
    } catch (erro) {
      // Clear the stars, so that the member can tap the same one again.
      this.nota.set(0);
      // Thrown again, so the action as a whole still fails after the stars are cleared.
      throw erro;
    }
  });

  protected readonly enviar = acaoDoGuia(async () => {
    // Sends the stars along with the comment, as they are now. If 3 was saved first and the member
    // then tapped 5, this update carries nota 5.
    const dados = { comentarios: this.comentarios.value.trim(), nota: this.nota() };
    await firstValueFrom(
      this.avaliacaoService.adicionarComentarionaAvaliacao(dados, this.avaliacaoId() ?? ''),
    );
    // Reached only after the update has succeeded. A failure leaves the sheet open with the
    // comment still in it.
    await this.janela.dismiss();
    await this.avisoService.confirmar('Avaliação enviada.', 4000);
  });

  /**
   * The template passes 0 when the control gives null. Without an id yet, the tap creates the
   * rating. With one it changes just the signal, as another POST would ask for a second rating.
   */
  protected darNota(nota: number): void {
    this.nota.set(nota);
    if (this.avaliacaoId() === undefined) void this.salvarNota();
  }
}
