import { DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type Observable, finalize } from 'rxjs';

import { ehSeguradora } from '../core/config/environment';
import type { ApiResponse } from '../core/http/api-response';
import { AvisoService } from '../core/overlays/aviso-service';

/** What a tap asks of the back end in order to open it: one at a time, and only while the page is there. */
export class PedidoAoToque {
  private readonly avisoService = inject(AvisoService);
  private readonly destroyRef = inject(DestroyRef);

  /** The id of what was tapped, until its answer is there. */
  readonly emCurso = signal<number | undefined>(undefined);

  abrir<T>(
    id: number,
    pedido: Observable<ApiResponse<T | null>>,
    usar: (dados: T) => unknown,
  ): void {
    if (this.emCurso() !== undefined) return;
    this.emCurso.set(id);
    pedido
      .pipe(
        takeUntilDestroyed(this.destroyRef),
        finalize(() => this.emCurso.set(undefined)),
      )
      .subscribe({
        next: ({ data, hasNotifications, mensagem }) => {
          if (hasNotifications) this.avisar(mensagem);
          else if (data) usar(data);
        },
        error: () => this.avisar(),
      });
  }

  /** The other apps have a general error window. */
  private avisar(mensagem?: string | null): void {
    if (!ehSeguradora()) return;
    void this.avisoService.mostrar(mensagem || 'Não foi possível abrir agora. Tente novamente.');
  }
}
