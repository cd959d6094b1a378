import { InjectionToken } from '@angular/core';
import { type Observable, of } from 'rxjs';

/** The health score of a day, from 0 to 1000. */
export interface PontuacaoDoDia {
  data: string;
  pontuacao: number;
}

/** Through this, the wellness area gives the main header the score of the day. Null when there is none. */
export const PONTUACAO_DO_DIA = new InjectionToken<
  () => Observable<PontuacaoDoDia | null | undefined>
>('PONTUACAO_DO_DIA', { factory: () => () => of(null) });
