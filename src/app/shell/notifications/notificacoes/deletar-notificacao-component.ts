import { Component, inject, linkedSignal, model, output } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { NotificacaoStore } from '#core/member/notificacao-store';
import type { Notificacao } from '#core/models/notificacao';
import { AvisoService } from '#core/overlays/aviso-service';
import { umaVez } from '#core/state/uma-vez';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { CoachService } from '../../../wellness/social/coach-service';

const FALHA = 'Não foi possível deletar agora. Tente novamente.';

/** The sheet from which a notification is deleted, open while there is one. */
@Component({
  selector: 'app-deletar-notificacao',
  imports: [FolhaDaPaginaComponent],
  template: `
    <app-folha-da-pagina
      titulo="Notificação"
      [aberta]="!!notificacao()"
      (abertaChange)="$event || notificacao.set(undefined)"
    >
      @if (falhou()) {
        <p role="alert">{{ falha }}</p>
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

  protected readonly falha = FALHA;
  protected readonly falhou = linkedSignal({ source: this.notificacao, computation: () => false });

  protected readonly apagarNotificacao = umaVez(async () => {
    const item = this.notificacao();
    if (!item) return;
    this.falhou.set(false);
    // Messages of the coach are kept by the wellness area, too.
    const deletou = !item.links?.length || (await this.deletarMensagem(item));
    if (!deletou) {
      // The sheet may have closed meanwhile, or be open for another one.
      if (this.notificacao() === item) this.falhou.set(true);
      else void this.avisoService.mostrar(FALHA, 5000, 'danger');
      return;
    }
    await this.notificacaoStore.delete(item);
    this.deletada.emit(item);
    if (this.notificacao() === item) this.notificacao.set(undefined);
    void this.avisoService.confirmar('Notificação deletada', 5000);
  });

  private async deletarMensagem(item: Notificacao): Promise<boolean> {
    try {
      return (await firstValueFrom(this.coachService.deletarMensagem(item))).data === true;
    } catch {
      return false;
    }
  }
}
