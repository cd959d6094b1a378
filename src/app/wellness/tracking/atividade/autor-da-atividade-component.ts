import { Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { AuthService } from '#core/session/auth-service';
import { nomeDoMembro } from '#core/session/usuario-logado';
import { ConfigStore } from '#core/settings/config-store';
import { dayjs } from '#core/text/dayjs';
import { lerDia } from '#core/text/dia';
import { juntar } from '#core/text/juntar';
import type { Atividade } from '../../shared/gateway/modelos';
import { FotoDaPessoaComponent } from '../../social/shared/foto-da-pessoa-component';

/** Whose activity it is, and when it was. */
@Component({
  selector: 'zad-iziro-autor-da-atividade',
  imports: [FotoDaPessoaComponent],
  template: `
    <zad-iziro-foto [foto]="foto()" />
    <span class="ui-row-text">
      <span class="ui-row-title">{{ titulo() }}</span>
      <span class="ui-row-note">{{ quando() }}</span>
    </span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--space-3);
      min-width: 0;
    }
  `,
})
export class AutorDaAtividadeComponent {
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  private readonly configuracao = toSignal(inject(ConfigStore).select('configuracaoUsuario'));

  readonly atividade = input.required<Atividade>();
  /** Replaces the author's name that came with the activity. */
  readonly nome = input<string>();
  /**
   * Whether it is the member's own activity. Name and photo are then those of the logged-in member: the
   * activity may not be saved yet.
   */
  readonly propria = input(false, { transform: booleanAttribute });

  protected readonly foto = computed(() =>
    this.propria() ? this.configuracao()?.fotoPerfil : this.atividade().usuario?.fotoPerfil,
  );
  protected readonly titulo = computed(() =>
    this.propria() ? nomeDoMembro(this.usuario) : this.nome() || this.atividade().nomeUsuario,
  );
  protected readonly quando = computed(() => {
    const { dataAtividade, horarioAtividade } = this.atividade();
    const dia = lerDia(dataAtividade);
    return juntar(
      ', ',
      dia && dayjs(dia).format('DD [de] MMMM( [de] YYYY)'),
      horarioAtividade?.slice(0, 5),
    );
  });
}
