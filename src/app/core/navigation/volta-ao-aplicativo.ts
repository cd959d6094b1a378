import { DestroyRef, Service, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type Observable, filter, first, map, merge, switchMap, throttleTime } from 'rxjs';

import { ehIos } from '#core/config/plataforma';
import { AplicativoService } from '#core/device/aplicativo-service';
import { NavegadorInternoService } from '#core/device/navegador-interno-service';
import { Retorno } from '#core/http/retorno';
import { TelaDesatualizada } from '#core/http/tela-desatualizada';
import { AvisoService } from '#core/overlays/aviso-service';

/** Enough to pay a bill at the bank's, in ms. */
const AUSENCIA = 120_000;
/** In ms: of all that a page asks for anew the member hears once. */
const MESMA_VOLTA = 10_000;

/** Watches for the member's return to the app: after minutes away, what is on the screen may be out of date. */
@Service()
export class VoltaAoAplicativo {
  private readonly aplicativo = inject(AplicativoService);
  private readonly avisoService = inject(AvisoService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly navegador = inject(NavegadorInternoService);
  private readonly retorno = inject(Retorno);
  private readonly telaDesatualizada = inject(TelaDesatualizada);

  /** From the start on. */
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
    // An iPhone doesn't pause the app behind its browser.
    if (ehIos()) ausencias.push(longas(this.navegador.aberto, this.navegador.fechado));
    merge(...ausencias)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.telaDesatualizada.avisar());
  }
}

/** The returns after minutes. */
function longas(saida: Observable<void>, volta: Observable<void>): Observable<void> {
  return saida.pipe(
    // One of the clocks stands still while the phone sleeps; the other can be set.
    map(() => [performance.now(), Date.now()] as const),
    switchMap(([inicio, relogio]) =>
      volta.pipe(
        first(),
        filter(() => Math.max(performance.now() - inicio, Date.now() - relogio) >= AUSENCIA),
      ),
    ),
  );
}
