import { DestroyRef, inject, signal } from '@angular/core';
import { Subscription, timer } from 'rxjs';

import { exigirLeitura } from '../../../shared/gateway/exigir-leitura';
import { CoachService } from '../../coach-service';
import type { MensagemCoach } from '../../mensagem-coach';

const PAUSA_DA_DIGITACAO = 5000;

/** Brings the unseen messages into the chat one by one, each after the coach has "typed" it. */
export class MensagensNovas {
  private readonly coachService = inject(CoachService);

  readonly reveladas = signal<readonly MensagemCoach[]>([]);
  readonly digitando = signal(false);

  private pendentes: MensagemCoach[] = [];
  private proximaPagina?: string;
  /** The running request, or the running pause while the coach "types". */
  private passo = Subscription.EMPTY;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.pausar());
  }

  verificar(): void {
    if (!this.passo.closed) return;
    if (this.pendentes.length) this.revelar();
    else this.buscar();
  }

  /** A message that is shown counts as seen: show none while the member is on another page. */
  pausar(): void {
    this.passo.unsubscribe();
    this.digitando.set(false);
  }

  private buscar(): void {
    const pagina = this.proximaPagina;
    this.proximaPagina = undefined;
    const leitura = pagina
      ? this.coachService.getProximaMensagem({ pagina })
      : this.coachService.getMensagens({ visto: false, limite: 5 });
    const passo = (this.passo = new Subscription());
    passo.add(
      exigirLeitura(leitura).subscribe({
        next: (resposta) => {
          const conhecidas = new Set(this.reveladas().map(({ id }) => id));
          this.pendentes = resposta?.resultados?.filter(({ id }) => !conhecidas.has(id)) ?? [];
          this.proximaPagina = resposta?.proximaPagina;
          this.revelar();
        },
        error: () => this.pausar(),
      }),
    );
  }

  private revelar(): void {
    this.pausar();
    if (!this.pendentes.length) {
      if (this.proximaPagina) this.buscar();
      return;
    }
    this.digitando.set(true);
    this.passo = timer(PAUSA_DA_DIGITACAO).subscribe(() => {
      this.reveladas.set([...this.reveladas(), ...this.pendentes.splice(-1)]);
      this.revelar();
    });
  }
}
