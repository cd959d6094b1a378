import { DestroyRef, Service, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type Observable, Subject, filter, first, map, merge, switchMap, throttleTime } from 'rxjs';

import { ehIos } from '#core/config/plataforma';
import { AplicativoService } from '#core/device/aplicativo-service';
import { NavegadorInternoService } from '#core/device/navegador-interno-service';
import { CacheService, MUDA_SOZINHO } from '#core/http/cache-service';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { Retorno } from '#core/http/retorno';
import { UltimoEnvio } from '#core/http/ultimo-envio';
import { AvisoService } from '#core/overlays/aviso-service';

/** Enough to pay a bill at the bank's, in ms. */
const AUSENCIA = 120_000;
/** In ms: of all that a page asks for anew the member hears once. */
const MESMA_VOLTA = 10_000;

/** The member is back in the app after minutes away, from another app, another tab or a night. */
@Service()
export class VoltaAoAplicativo {
  private readonly aplicativo = inject(AplicativoService);
  private readonly avisoService = inject(AvisoService);
  private readonly cache = inject(CacheService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly navegador = inject(NavegadorInternoService);
  private readonly rede = inject(NetworkAvaliableService);
  private readonly retorno = inject(Retorno);
  private readonly ultimoEnvio = inject(UltimoEnvio);

  /** What is in view may have changed meanwhile. Pages hear it through `aoVoltar`. */
  readonly demorada = new Subject<void>();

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
      .subscribe(() => this.avisar());
  }

  /**
   * Also for news of the page that lies open, and for what was sent when nobody knows whether it arrived. The
   * network may take longer to come back than the member.
   */
  avisar(): void {
    this.rede
      .getBehavior()
      .pipe(
        first(() => this.rede.checarSeOnline()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => {
        this.retorno.comecar();
        this.esquecer();
        this.ultimoEnvio.quando = performance.now();
        this.demorada.next();
      });
  }

  /** What is kept on the phone of all that may have changed goes. */
  esquecer(): void {
    this.cache.removeGroup(MUDA_SOZINHO).catch(() => undefined);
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
