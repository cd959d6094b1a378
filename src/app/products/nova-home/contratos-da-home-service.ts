import { Service, inject } from '@angular/core';
import {
  type Observable,
  catchError,
  forkJoin,
  map,
  of,
  startWith,
  switchMap,
  throwError,
} from 'rxjs';

import { SEM_AVISOS } from '#core/http/cabecalhos';
import { type Juntos, dadosOuNulo, exigirLista } from '#core/http/dados-da-resposta';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { AuthService } from '#core/session/auth-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import type { ContratoResponsavelFinanceiro } from '../../lines/dental/familia-odonto';
import { OdontoService } from '../../lines/dental/odonto-service';
import { comTitular, temNumero } from '../../lines/payments/contrato-dezeviz';
import { GestaoFinanceiraService } from '../../lines/payments/gestao-financeira-service';
import {
  type ContratoHome,
  contratosDeOutros,
  contratosProprios,
  ordenarContratosPorStatus,
} from './contrato-home';

type Linha = 'saude' | 'odonto';

@Service()
export class ContratosDaHomeService {
  private readonly authService = inject(AuthService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly gestaoFinanceiraService = inject(GestaoFinanceiraService);
  private readonly odontoService = inject(OdontoService);

  /** The member's own and those paid for others; a second time when it is known which are overdue. */
  obter(linha: Linha, temProprios: boolean): Observable<Juntos<ContratoHome>> {
    return forkJoin([
      temProprios ? this.proprios(linha) : of([]),
      linha === 'odonto' ? this.deOutros(temProprios) : of({ itens: [], falta: false }),
    ]).pipe(
      switchMap(([proprios, { itens: pagos, falta }]) => {
        const contratos = ordenarContratosPorStatus([
          ...proprios.map((proprio) => comTitular(proprio, pagos)),
          ...contratosDeOutros(pagos, proprios),
        ]);
        return this.comAtrasos(linha, contratos).pipe(
          startWith(contratos),
          map((itens) => ({ itens, falta })),
        );
      }),
    );
  }

  private proprios(linha: Linha): Observable<ContratoHome[]> {
    const area = linha === 'saude' ? AreaInternaApp.SEGURO_SAUDE : AreaInternaApp.ODONTO;
    const nascimento = this.authService.currentUserValue?.usuario.dataNascimento ?? '';
    return this.configuracaoService
      .obterProdutosDadosCadastrais([area], nascimento, false)
      .pipe(map(({ data }) => contratosProprios(linha, existente(data[linha]))));
  }

  /** Whoever has contracts of their own can do without them. */
  private deOutros(dispensaveis: boolean): Observable<Juntos<ContratoResponsavelFinanceiro>> {
    return this.odontoService.GetResponsavelFinanceiroDependentes(...SEM_AVISOS).pipe(
      map((resposta) => ({ itens: exigirLista(resposta), falta: false })),
      catchError((erro: unknown) =>
        dispensaveis ? of({ itens: [], falta: true }) : throwError(() => erro),
      ),
    );
  }

  private comAtrasos(linha: Linha, contratos: ContratoHome[]): Observable<ContratoHome[]> {
    const membro = this.authService.currentUserValue?.usuario.cpf ?? '';
    const titulares = [...new Set(contratos.map(({ cpfTitular }) => cpfTitular ?? membro))];
    return forkJoin(
      titulares.map((cpf) =>
        dadosOuNulo(this.gestaoFinanceiraService.obterInadimplencia(cpf, linha)),
      ),
    ).pipe(
      map((atrasos) =>
        contratos.map((contrato) => ({
          ...contrato,
          temAtrasoFatura: atrasos.some((atraso) => temNumero(contrato, atraso?.carteira)),
        })),
      ),
    );
  }
}

/** Whoever owns the product has a list of it: without one it could not be read. */
function existente<T>(lista: T[] | null | undefined): T[] {
  if (!lista) throw new Error('Os contratos não vieram');
  return lista;
}
