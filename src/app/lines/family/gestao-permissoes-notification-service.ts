import { Service } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';

/** Tells pages with the family's cards that the member has accepted or refused a permission. */
@Service()
export class GestaoPermissoesNotificationService {
  readonly eventGestao = new BehaviorSubject(false);
  readonly eventGestao$ = this.eventGestao.asObservable();

  constructor() {
    aoEncerrarSessao(() => this.eventGestao.next(false));
  }
}
