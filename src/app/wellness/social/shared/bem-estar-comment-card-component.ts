import { Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { Validators } from '@angular/forms';

import { EnvioUnico } from '#core/navigation/envio-unico';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { AuthService } from '#core/session/auth-service';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { QuandoPipe } from '#core/text/quando-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import { Comentario, type IdRecurso, linkProprio } from '../../shared/gateway/modelos';
import { relacao } from '../../shared/gateway/relacoes';
import { FotoDaPessoaComponent } from './foto-da-pessoa-component';

/** A comment on an activity. Its writer may edit it; the activity's author may delete it too. */
@Component({
  selector: 'zad-iziro-comment-card',
  imports: [FotoDaPessoaComponent, QuandoPipe, TitleCasePipe],
  template: `
    <zad-iziro-foto [foto]="atual().fotoUsuario" />
    <div class="ui-row-text">
      <span class="ui-row-title">{{ nome() | titlecase }}</span>
      <span class="ui-row-note">{{ atual().dataComentario | quando }}</span>
      <p>{{ atual().texto }}</p>
      @if (aberto()) {
        <div class="ui-chips">
          @if (escreveu()) {
            <button type="button" class="ui-chip" (click)="handleEdit()">Editar</button>
          }
          <button type="button" class="ui-chip" (click)="handleRemove()">Deletar</button>
        </div>
      }
    </div>
    @if (showAction()) {
      <button
        type="button"
        class="ui-icon-button"
        aria-label="Opções do comentário"
        [attr.aria-expanded]="aberto()"
        (click)="aberto.set(!aberto())"
      >
        <i class="fal fa-ellipsis-v" aria-hidden="true"></i>
      </button>
    }
  `,
  styles: `
    :host {
      align-items: flex-start;
      border-radius: var(--radius-card);
    }
    p {
      margin-top: var(--space-1);
      overflow-wrap: anywhere;
    }
    .ui-chips {
      margin-top: var(--space-2);
    }
    .ui-icon-button {
      margin-inline: calc(var(--space-2) * -1);
    }
  `,
  host: { class: 'ui-row', '[style.display]': 'removido() ? "none" : null' },
})
export class BemEstarCommentCardComponent {
  private readonly avisoService = inject(AvisoService);
  private readonly bemEstarApi = inject(BemEstarApiService);
  private readonly modalService = inject(ModalService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  private readonly envio = EnvioUnico.comAviso('Confira os comentários');

  readonly comment = input.required<Comentario>();
  /** The activity's author. */
  readonly userIdCreateParent = input<IdRecurso>();
  readonly userId = input<IdRecurso>();
  readonly delete = output<Comentario>();
  readonly edit = output<Comentario>();

  /** An edited text that the back end has not accepted yet: the next edit starts with it. */
  private rascunho = '';
  protected readonly atual = linkedSignal(this.comment);
  protected readonly aberto = signal(false);
  protected readonly removido = signal(false);
  protected readonly escreveu = computed(() => this.souEu(this.comment().idUsuarioCriacao));
  protected readonly nome = computed(
    () => (this.escreveu() && this.usuario?.nomeSocial) || this.atual().nomeUsuario,
  );
  protected readonly showAction = computed(
    () => this.escreveu() || this.souEu(this.userIdCreateParent()),
  );

  protected handleRemove(): void {
    this.aberto.set(false);
    void confirmar(
      this.modalService,
      {
        title: 'Remover Comentário',
        description: 'Você tem certeza que deseja remover este comentário?',
        nao: 'Não',
        sim: { label: 'Sim', color: 'primary' },
        curtos: true,
      },
      () => void this.onRemove(),
    );
  }

  protected async handleEdit(): Promise<void> {
    this.aberto.set(false);
    const value = this.rascunho || this.atual().texto;
    const validators = [Validators.required, Validators.pattern(/\S/)];
    const modal = await this.modalService.presentModal({
      title: 'Editar Comentário',
      showCloseButton: false,
      inputs: [{ name: 'texto', label: 'Comentário', value, validators }],
      actions: [
        { label: 'Fechar', type: 'dismiss', fill: 'outline', expand: 'none' },
        { label: 'Salvar', type: 'submit', expand: 'none' },
      ],
    });
    const { data } = await modal.onWillDismiss<{ texto?: string }>();
    if (data?.texto) await this.onEdit((this.rascunho = data.texto));
  }

  private async onRemove(): Promise<void> {
    if (!(await this.envio.fazer(this.bemEstarApi.deleteRecurso(this.atual())))) return;
    this.removido.set(true);
    this.delete.emit(this.comment());
    void this.avisoService.mostrar('Comentário removido com sucesso.');
  }

  private async onEdit(texto: string): Promise<void> {
    const atual = this.atual();
    // With the comment's own URL as the link, the back end changes the comment instead of adding one.
    const links = [
      ...(atual.links ?? []),
      { rel: relacao('#comments'), href: linkProprio(atual) ?? '' },
    ];
    const resposta = await this.envio.fazer(
      this.bemEstarApi.inserirComentario({ ...atual, texto, links }),
    );
    if (!resposta) return;
    // The answer may lack the comment: then take the text that was sent.
    const novo = resposta.data.id ? resposta.data : { ...atual, texto };
    this.rascunho = '';
    this.atual.set(novo);
    this.edit.emit(novo);
    void this.avisoService.mostrar('Comentário alterado com sucesso!');
  }

  private souEu(id?: IdRecurso): boolean {
    return mesmoCodigo(id, this.userId());
  }
}
