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

/** What the college's home loads by itself after it has appeared: notifications, notices and invitations. */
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

  /** True while the home is in front and the student hasn't begun to use it. */
  readonly livre = input.required<boolean>();
  /** Grows each time the home is loaded again. */
  readonly atualizacoes = input.required<number>();
  readonly naoLidas = model(0);

  private readonly avisos = toSignal(inject(SnackbarStore).select('home'));
  /** Only in the college's own app: the other apps show these notices on their own home. */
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

  /** Loads the notifications that are stored on the phone, then those from the back end. */
  private async obterNotificacoes(): Promise<void> {
    await this.notificacaoStore.onInitNotificacao();
    await firstValueFrom(this.notificacaoService.atualizarNotificacoes());
  }
}
