import { Component, computed, effect, inject, input, model, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { firstValueFrom } from 'rxjs';

import { ehFaculdade } from '#core/config/environment';
import { ContaBancariaStoreService } from '#core/member/conta-bancaria-store-service';
import { NotificacaoStore } from '#core/member/notificacao-store';
import { aoVoltarComNovidade } from '#core/navigation/ao-voltar';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { SnackbarComponent } from '#ui/overlays/snackbar/snackbar-component';
import { contarNaoLidas } from '../../../shell/notifications/contar-nao-lidas';
import { NotificacaoService } from '../../../shell/notifications/notificacao-service';
import { BemEstarDaFaculdadeService } from './bem-estar-da-faculdade-service';
import { SnackbarsDaFaculdadeService } from './snackbars-da-faculdade-service';

/** What the college's home finds out by itself, once it stands: notifications, notices and invitations. */
@Component({
  selector: 'fv-avisos',
  imports: [SnackbarComponent],
  template: `
    @if (temAvisos()) {
      <snackbar storage="home" (close)="snackbars.onCloseSnackbar($event)" />
    }
  `,
  styles: ':host { display: block }',
  providers: [BemEstarDaFaculdadeService, SnackbarsDaFaculdadeService],
})
export class AvisosDaFaculdadeComponent {
  private readonly notificacaoService = inject(NotificacaoService);
  private readonly notificacaoStore = inject(NotificacaoStore);
  protected readonly snackbars = inject(SnackbarsDaFaculdadeService);

  /** The home is on screen, not under another page, and nobody uses it yet. */
  readonly livre = input.required<boolean>();
  /** Grows when the home is loaded anew. */
  readonly atualizacoes = input.required<number>();
  readonly naoLidas = model(0);

  private readonly avisos = toSignal(inject(SnackbarStore).select('home'));
  /** Only here: the other apps show the notices on a home of their own. */
  protected readonly temAvisos = computed(
    () => ehFaculdade() && !!this.avisos()?.some(({ closed }) => !closed),
  );

  constructor() {
    void inject(ContaBancariaStoreService).onInitContaBancariaStore();
    const atualizar = () =>
      void this.obterNotificacoes().catch((error: unknown) =>
        console.warn('As notificações não foram atualizadas:', error),
      );
    atualizar();
    aoVoltarComNovidade(atualizar);
    contarNaoLidas(this.naoLidas);
    if (!ehFaculdade()) return;

    effect(() => {
      this.atualizacoes();
      untracked(() => void this.snackbars.subAvaliacaoApp());
    });
    inject(BemEstarDaFaculdadeService).iniciar(this.livre);
  }

  /** The back end's follow those that are kept on the phone. */
  private async obterNotificacoes(): Promise<void> {
    await this.notificacaoStore.onInitNotificacao();
    await firstValueFrom(this.notificacaoService.atualizarNotificacoes());
  }
}
