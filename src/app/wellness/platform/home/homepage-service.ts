import { Service, inject } from '@angular/core';
import { EMPTY, type Observable, Subject, catchError, map, startWith, switchMap } from 'rxjs';

import { type Dia, formatarDia, hoje, somarDias } from '#core/text/dia';
import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import { exigirLeitura } from '../../shared/gateway/exigir-leitura';
import { type PontuacaoSaude, pontuacaoZerada } from '../../shared/gateway/modelos';

/** The score of the home and of the main header's wellness tab. */
@Service()
export class HomepageService {
  private readonly bemEstarApi = inject(BemEstarApiService);

  /** Emits when the wellness home loads again: the tab in the main header then loads its score again too. */
  readonly recargas = new Subject<void>();

  obterPontuacao(dia: Dia): Observable<PontuacaoSaude> {
    return exigirLeitura(
      this.bemEstarApi.obterPontuacoesSaude(formatarDia(dia), formatarDia(somarDias(dia, 1))),
    ).pipe(map((dias) => dias?.data?.[0] ?? pontuacaoZerada(dia)));
  }

  acompanharPontuacaoDeHoje(): Observable<PontuacaoSaude> {
    return this.recargas.pipe(
      startWith(undefined),
      switchMap(() => this.obterPontuacao(hoje()).pipe(catchError(() => EMPTY))),
    );
  }
}
