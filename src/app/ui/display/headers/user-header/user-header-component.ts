import { Component, DestroyRef, computed, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { filter } from 'rxjs';

import { BackdropStoreService } from '#core/overlays/backdrop-store-service';
import { AuthService } from '#core/session/auth-service';
import { ConfigStore } from '#core/settings/config-store';
import { AvatarRandomComponent } from '#ui/display/cards/avatar-random/avatar-random-component';

/** An option for members who need medical care. */
export interface OpcaoDeAtendimento {
  nome: string;
  icone: string;
}

const OPCOES: readonly OpcaoDeAtendimento[] = [
  { nome: 'Pronto atendimento', icone: 'fal fa-clinic-medical' },
  { nome: 'Teleorientação', icone: 'fal fa-video' },
  { nome: 'Guia Médico', icone: 'fal fa-search' },
];

const FIGURAS = [
  ['102º', 'Ranking'],
  ['234', 'Amigos'],
  ['4', 'Grupos'],
];

/**
 * A header with the member's name, and a button that shows the options for medical care. Content between the
 * tags follows the name.
 */
@Component({
  selector: 'user-header',
  imports: [AvatarRandomComponent],
  templateUrl: './user-header-component.html',
  styleUrl: './user-header-component.scss',
})
export class UserHeaderComponent {
  private readonly backdropStoreService = inject(BackdropStoreService);

  readonly showSelectAssistance = input(false);
  readonly showRanking = input(false);
  readonly opcoes = input(OPCOES);

  readonly selectedAssistance = output<OpcaoDeAtendimento>();

  protected readonly figuras = FIGURAS;
  protected readonly showAssistance = signal(false);
  private readonly atual = toSignal(inject(AuthService).currentUser);
  protected readonly nome = computed(() => this.atual()?.usuario.nome?.toLowerCase() ?? '');
  protected readonly configuracaoUsuario = toSignal(
    inject(ConfigStore).select('configuracaoUsuario'),
  );

  constructor() {
    this.backdropStoreService
      .select('numeroClickTabMenuBackdrop')
      .pipe(filter(Boolean), takeUntilDestroyed())
      .subscribe(() => this.showAssistance.set(false));
    inject(DestroyRef).onDestroy(() => {
      if (this.showAssistance()) this.backdropStoreService.setState({ showTabMenuBackdrop: false });
    });
  }

  /** Shows or hides the options. If one was tapped, emits it. */
  onAssistanceChange(opcao?: OpcaoDeAtendimento): void {
    this.showAssistance.update((aberto) => !aberto);
    this.backdropStoreService.setState({ showTabMenuBackdrop: this.showAssistance() });
    if (opcao) this.selectedAssistance.emit(opcao);
  }
}
