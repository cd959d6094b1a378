import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { skip } from 'rxjs';

import { BemEstarStore } from '../../shared/gateway/bem-estar-store';

/** Runs whenever a wellness page has saved something that others show. */
export function aoMudarDados(atualizar: () => unknown): void {
  inject(BemEstarStore)
    .select('lastUpdatedDate')
    .pipe(skip(1), takeUntilDestroyed())
    .subscribe(atualizar);
}
