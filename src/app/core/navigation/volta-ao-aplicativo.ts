import { DestroyRef, Service, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type Observable, filter, first, map, merge, switchMap, throttleTime } from 'rxjs';

import { ehIos } from '#core/config/plataforma';
import { AplicativoService } from '#core/device/aplicativo-service';
import { NavegadorInternoService } from '#core/device/navegador-interno-service';
import { Retorno } from '#core/http/retorno';
import { TelaDesatualizada } from '#core/http/tela-desatualizada';
import { AvisoService } from '#core/overlays/aviso-service';

/** In ms. Enough time to pay a bill in the bank's app. */
const AUSENCIA = 120_000;
/** In ms. If several parts of a page can't be loaded anew, the member is told only once. */
const MESMA_VOLTA = 10_000;

/**
 * Watches for the member's return to the app. After some minutes away, the data on the page may be out of date.
 */
@Service()
export class VoltaAoAplicativo {
  private readonly aplicativo = inject(AplicativoService);
  private readonly avisoService = inject(AvisoService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly navegador = inject(NavegadorInternoService);
  private readonly retorno = inject(Retorno);
  private readonly telaDesatualizada = inject(TelaDesatualizada);

  /** Call this when the app starts. */
  observar(): void {
    const { pausa, retomada } = this.aplicativo;
    pausa.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => this.retorno.sair());
    retomada.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => this.retorno.voltar());
    this.retorno.semNovidade
      .pipe(throttleTime(MESMA_VOLTA), takeUntilDestroyed(this.destroyRef))
      .subscribe(
        () =>
          void this.avisoService.mostrar(
            'Não foi possível atualizar esta página agora. O que você vê pode ter mudado.',
          ),
      );
    const ausencias = [longas(pausa, retomada)];
    // While the browser is open inside the app, an iPhone doesn't report the app as paused.
    if (ehIos()) ausencias.push(longas(this.navegador.aberto, this.navegador.fechado));
    merge(...ausencias)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.telaDesatualizada.avisar());
  }
}

/** Emits when the member comes back after some minutes, not after a short absence. */
function longas(saida: Observable<void>, volta: Observable<void>): Observable<void> {
  return saida.pipe(
    // `performance.now()` may stand still while the phone sleeps. `Date.now()` jumps if the clock is set. Take
    // the longer time.
    map(() => [performance.now(), Date.now()] as const),
    switchMap(([inicio, relogio]) =>
      volta.pipe(
        first(),
        filter(() => Math.max(performance.now() - inicio, Date.now() - relogio) >= AUSENCIA),
      ),
    ),
  );
}
