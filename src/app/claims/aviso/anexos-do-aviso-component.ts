/*
 * Keeps the list of files for a notice, which the parent owns through the two-way `arquivos`
 * model. A chosen file passes the limit, then the format check, and is read only after both, so a
 * refused file costs no reading. Each refusal or failure ends in the same dialog and leaves the
 * list as it was.
 */
import { Component, inject, model, signal } from '@angular/core';

import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import { ModalService } from '#core/overlays/modal-service';
import { umaVez } from '#core/state/uma-vez';
import {
  type ArquivoEscolhido,
  EscolhaDeArquivoComponent,
} from '#ui/controls/custom-input-file/escolha-de-arquivo-component';
import { conferirArquivo } from '#ui/controls/custom-input-file/regras-de-arquivo';

/**
 * The limit for the whole list. It also appears in the message, so both change together.
 */
const MAXIMO = 2;
/**
 * Used for the picker, for the check after it and in the message, so that all three agree.
 */
const FORMATOS = ['jpg', 'png', 'jpeg', 'pdf'];

/** The documents for a notice. They stay on the phone: the back end doesn't take them yet. */
@Component({
  selector: 'app-anexos-do-aviso',
  imports: [EscolhaDeArquivoComponent],
  template: `
    <h2>Arquivos anexados</h2>
    <ul role="list" class="ui-list" aria-live="polite">
      @for (arquivo of arquivos(); track arquivo) {
        <li class="ui-row">
          <i class="fal fa-file-alt" aria-hidden="true"></i>
          <span class="ui-row-text ui-row-title">{{ arquivo.nome }}</span>
          <button
            type="button"
            class="ui-icon-button"
            [attr.aria-label]="'Remover ' + arquivo.nome"
            (click)="remover($index)"
          >
            <i class="fal fa-times" aria-hidden="true"></i>
          </button>
        </li>
      } @empty {
        <li class="ui-muted">Nenhum arquivo anexado</li>
      }
    </ul>
    <button
      type="button"
      class="ui-button is-quiet"
      [attr.aria-busy]="anexar.emCurso()"
      (click)="escolhendo.set(true)"
    >
      <i class="fal fa-paperclip" aria-hidden="true"></i>
      Anexar arquivos
    </button>
    <escolha-de-arquivo
      [(show)]="escolhendo"
      [acceptTypes]="formatos"
      (escolher)="anexar($event)"
      (semFoto)="avisar('Erro', $event)"
    />
  `,
  host: { class: 'ui-section' },
})
export class AnexosDoAvisoComponent {
  private readonly modalService = inject(ModalService);

  readonly arquivos = model.required<readonly ArquivoAnexado[]>();

  protected readonly formatos = FORMATOS;
  protected readonly escolhendo = signal(false);

  /**
   * Takes just the first file of a choice. The template also reads its `emCurso` to mark the
   * button as busy.
   */
  protected readonly anexar = umaVez(async ([escolhido]: ArquivoEscolhido[]) => {
    if (!escolhido) return;
    const { nome } = escolhido;
    // Compares the count before adding: with one file a second is accepted, and with two the next
    // is refused.
    if (this.arquivos().length >= MAXIMO) {
      return this.avisar(
        'Limite de anexos excedido!',
        `O máximo de anexos permitido por documento é de ${MAXIMO} anexos.`,
      );
    }
    if (!conferirArquivo({ nome }, { acceptTypes: FORMATOS })) {
      return this.avisar(
        'Formato de arquivo inválido!',
        `Os formatos válidos de arquivos são ${FORMATOS.join(', ')}.`,
      );
    }
    try {
      // The `blob` is split off, so the list holds only the file's other fields.
      const { blob, ...arquivo } = await escolhido.ler();
      // A file that was read but has no blob takes the same path as a failed read. This text isn't
      // shown, because the catch below has its own message.
      if (!blob) throw new Error('O arquivo não é aceito');
      // Builds a new array, because the model is read-only and a signal notices a change by a new
      // reference.
      this.arquivos.update((arquivos) => [...arquivos, arquivo]);
    } catch {
      this.avisar('Erro', 'Erro ao carregar seus arquivos. Tente novamente mais tarde!');
    }
  });

  protected remover(indice: number): void {
    // Removes by position and not by name, so that of two files with the same name only the chosen
    // one goes.
    this.arquivos.update((arquivos) => arquivos.filter((_, outro) => outro !== indice));
  }

  /**
   * Also called by the template, when the picker reports through `semFoto` that it has no photo.
   */
  protected avisar(title: string, description: string): void {
    void this.modalService.presentModal({
      title,
      description,
      showCloseButton: false,
      actions: [{ label: 'Ok', type: 'dismiss' }],
    });
  }
}
