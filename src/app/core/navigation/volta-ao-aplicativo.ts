import { DestroyRef, Service, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subject, filter, first, map, switchMap } from 'rxjs';

import { AplicativoService } from '#core/device/aplicativo-service';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { UltimoEnvio } from '#core/http/ultimo-envio';

/** Enough to pay a bill at the bank's, in ms. */
const AUSENCIA = 120_000;
/** In ms. */
const DESPERTAR = 10_000;

/** The member is back in the app after minutes away, from another app, another tab or a night. */
@Service()
export class VoltaAoAplicativo {
  private readonly aplicativo = inject(AplicativoService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly rede = inject(NetworkAvaliableService);
  private readonly ultimoEnvio = inject(UltimoEnvio);

  private ultima = -Infinity;

  /** What the app asks for now it asks by itself, and the network may still be asleep. */
  get recente(): boolean {
    return performance.now() - this.ultima < DESPERTAR;
  }

  /** What is in view may have changed meanwhile. Pages hear it through `aoVoltar`. */
  readonly demorada = new Subject<void>();

  /** From the start on. */
  observar(): void {
    const { pausa, retomada } = this.aplicativo;
    retomada
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => (this.ultima = performance.now()));
    pausa
      .pipe(
        // One of the clocks stands still while the phone sleeps; the other can be set.
        map(() => [performance.now(), Date.now()] as const),
        switchMap(([saida, relogio]) =>
          retomada.pipe(
            first(),
            filter(() => Math.max(performance.now() - saida, Date.now() - relogio) >= AUSENCIA),
          ),
        ),
        // The network may take longer to wake than the app.
        switchMap(() => this.rede.getBehavior().pipe(first(() => this.rede.checarSeOnline()))),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.avisar());
  }

  /** Also for news of the page that lies open. */
  avisar(): void {
    this.ultimoEnvio.quando = performance.now();
    this.demorada.next();
  }
}
