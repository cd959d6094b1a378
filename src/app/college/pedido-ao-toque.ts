import { DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize } from 'rxjs';

import type { Resposta } from '#core/http/api-service';
import { motivoDaFalha } from '#core/http/motivo-da-falha';
import { AvisoService } from '#core/overlays/aviso-service';

/** What a tap asks of the back end in order to open it: one at a time, and only while the page is there. */
export class PedidoAoToque {
  private readonly avisoService = inject(AvisoService);
  private readonly destroyRef = inject(DestroyRef);

  /** The id of what was tapped, until its answer is there. */
  readonly emCurso = signal<number | undefined>(undefined);

  abrir<T>(id: number, pedido: Resposta<T>, usar: (dados: T) => unknown): void {
    if (this.emCurso() !== undefined) return;
    this.emCurso.set(id);
    pedido
      .pipe(
        takeUntilDestroyed(this.destroyRef),
        finalize(() => this.emCurso.set(undefined)),
      )
      .subscribe({
        next: ({ data, hasNotifications, mensagem }) => {
          if (data && !hasNotifications) usar(data);
          else this.avisar(mensagem);
        },
        error: (erro: unknown) => this.avisar(motivoDaFalha(erro)),
      });
  }

  private avisar(mensagem?: string | null): void {
    const texto = mensagem || 'Não foi possível abrir agora. Tente novamente.';
    void this.avisoService.mostrar(texto, 5000, 'danger');
  }
}
