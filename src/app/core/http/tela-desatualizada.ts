import { DestroyRef, Service, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subject, first } from 'rxjs';

import { CacheService, MUDA_SOZINHO } from './cache-service';
import { NetworkAvaliableService } from './network-avaliable-service';
import { Retorno } from './retorno';

/**
 * What is on the screen may be out of date: the member has sent something, has been away from the app for minutes,
 * or has tapped a message about the page that is open. Or the session was renewed so late that requests have failed.
 */
@Service()
export class TelaDesatualizada {
  private readonly cache = inject(CacheService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly rede = inject(NetworkAvaliableService);
  private readonly retorno = inject(Retorno);

  /** By `performance.now()`. Data that were read before this time may be out of date. */
  desde = -Infinity;
  /** By `performance.now()`: when the last request ended by which the member may have changed something. */
  enviadoEm = -Infinity;
  /** Asks the page in view to load anew. Pages hear it through `aoVoltar`. */
  readonly avisos = new Subject<void>();

  /**
   * Asks the page in view to load anew, as soon as the phone is online. After a return to the app that may take
   * a moment.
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
        this.desde = performance.now();
        this.avisos.next();
      });
  }

  /** Call this when a request by which the member may have changed something has ended, also after a failure. */
  enviou(): void {
    this.enviadoEm = this.desde = performance.now();
  }

  /** Removes the answers kept on the phone that may have changed. */
  esquecer(): void {
    this.cache.removeGroup(MUDA_SOZINHO).catch(() => undefined);
  }
}
