import { Service } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';

/** Tells whoever shows the family's cards that the member has changed what they receive. */
@Service()
export class GestaoPermissoesNotificationService {
  readonly eventGestao = new BehaviorSubject(false);
  readonly eventGestao$ = this.eventGestao.asObservable();

  constructor() {
    aoEncerrarSessao(() => this.eventGestao.next(false));
  }
}
