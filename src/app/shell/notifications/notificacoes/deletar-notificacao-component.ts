import { Component, inject, linkedSignal, model, output } from '@angular/core';

import { respostaAceita, textoDaFalha } from '#core/http/desfecho';
import { NotificacaoStore } from '#core/member/notificacao-store';
import type { Notificacao } from '#core/models/notificacao';
import { AvisoService } from '#core/overlays/aviso-service';
import { umaVez } from '#core/state/uma-vez';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { CoachService } from '../../../wellness/social/coach-service';

const FALHA = 'Não foi possível deletar agora. Tente novamente.';

/** The sheet in which the member deletes a notification. It is open while `notificacao` is set. */
@Component({
  selector: 'app-deletar-notificacao',
  imports: [FolhaDaPaginaComponent],
  template: `
    <app-folha-da-pagina
      titulo="Notificação"
      [aberta]="!!notificacao()"
      (abertaChange)="$event || notificacao.set(undefined)"
    >
      @if (falha()) {
        <p role="alert">{{ falha() }}</p>
      }
      <div class="ui-list">
        <button
          type="button"
          class="ui-row is-danger"
          [attr.aria-busy]="apagarNotificacao.emCurso()"
          (click)="apagarNotificacao()"
        >
          <i class="fal fa-trash-alt" aria-hidden="true"></i>
          <span class="ui-row-text ui-row-title">Deletar</span>
        </button>
      </div>
    </app-folha-da-pagina>
  `,
})
export class DeletarNotificacaoComponent {
  private readonly avisoService = inject(AvisoService);
  private readonly coachService = inject(CoachService);
  private readonly notificacaoStore = inject(NotificacaoStore);

  readonly notificacao = model<Notificacao>();
  readonly deletada = output<Notificacao>();

  protected readonly falha = linkedSignal({ source: this.notificacao, computation: () => '' });

  protected readonly apagarNotificacao = umaVez(async () => {
    const item = this.notificacao();
    if (!item) return;
    this.falha.set('');
    // Messages of the coach are also stored in the wellness area: delete them there first.
    const falha = item.links?.length ? await this.deletarMensagem(item) : '';
    if (falha) {
      // The sheet may have been closed, or opened for another notification, while the request was running.
      if (this.notificacao() === item) this.falha.set(falha);
      else void this.avisoService.mostrar(falha, 5000, 'danger');
      return;
    }
    await this.notificacaoStore.delete(item);
    this.deletada.emit(item);
    if (this.notificacao() === item) this.notificacao.set(undefined);
    void this.avisoService.confirmar('Notificação deletada', 5000);
  });

  /** Returns the error message, or an empty text if the message was deleted. */
  private async deletarMensagem(item: Notificacao): Promise<string> {
    try {
      await respostaAceita(this.coachService.deletarMensagem(item));
      return '';
    } catch (erro) {
      return textoDaFalha(erro, 'Confira as mensagens do coach', FALHA);
    }
  }
}
