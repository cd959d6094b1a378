/*
 * Loads the contracts of a line and marks those with overdue bills. The member's own cards come
 * from the registration data; for dental they are joined with the contracts that the member pays
 * for, which may arrive later. Each list is emitted at once, sorted, and again after the billing
 * check. Marks found by one check are carried into the next list, so they don't vanish while it is
 * checked anew.
 */
import { Service, inject } from '@angular/core';
import { type Observable, forkJoin, map, of, startWith, switchMap, tap } from 'rxjs';

import { SEM_AVISOS } from '#core/http/cabecalhos';
import { type Juntos, comAOutra, dadosOuNulo, exigirResposta } from '#core/http/dados-da-resposta';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { AuthService } from '#core/session/auth-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { OdontoService } from '../../lines/dental/odonto-service';
import { comTitular, temNumero } from '../../lines/payments/contrato-dezeviz';
import { GestaoFinanceiraService } from '../../lines/payments/gestao-financeira-service';
import { TitularidadeService } from '../../lines/payments/titularidade-service';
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
  private readonly titularidade = inject(TitularidadeService);

  /**
   * The member's own contracts and those that they pay for others. Emits them again once it is known which have
   * overdue bills.
   */
  obter(linha: Linha, temProprios: boolean): Observable<Juntos<ContratoHome>> {
    // An empty list is a valid answer here, while a missing one would make `existente` throw.
    const proprios = temProprios ? this.proprios(linha) : of([]);
    const todos =
      linha === 'odonto'
        ? comAOutra(
            proprios.pipe(map((lista) => [lista])),
            this.odontoService.GetResponsavelFinanceiroDependentes(...SEM_AVISOS),
            ([lista], pagos) => {
              // A missing list counts as empty until the others' contracts are known, because only
              // then is it clear whether its absence is an error. Missing with none from others
              // throws; missing with one from others gives that one.
              const seus = lista ?? [];
              const deOutros = contratosDeOutros(pagos, seus);
              // A member who only pays for others may have no list of their own.
              if (!deOutros.length) existente(lista);
              return [...seus.map((seu) => comTitular(seu, pagos)), ...deOutros];
            },
            ([lista]) => !!lista?.length,
          )
        : proprios.pipe(map((lista) => ({ itens: existente(lista), falta: false })));
    // Belongs to one call of `obter`, which begins with nothing known as overdue. The `tap` below
    // writes it after each check, and the next list reads it.
    let atrasados: ContratoHome[] = [];
    return todos.pipe(
      switchMap(({ itens, falta }) => {
        // When the second list comes late, all contracts are checked again. Those known to be overdue stay marked.
        const contratos = ordenarContratosPorStatus(itens).map((um) => ({
          ...um,
          temAtrasoFatura: atrasados.some(({ numero }) => numero === um.numero),
        }));
        // `startWith` shows the contracts without waiting for billing. If a newer list arrives
        // meanwhile, `switchMap` drops the check of the older one.
        return this.comAtrasos(linha, contratos).pipe(
          tap((marcados) => (atrasados = marcados.filter((um) => um.temAtrasoFatura))),
          startWith(contratos),
          map((marcados) => ({ itens: marcados, falta })),
        );
      }),
    );
  }

  private proprios(linha: Linha): Observable<ContratoHome[] | undefined> {
    const area = linha === 'saude' ? AreaInternaApp.SEGURO_SAUDE : AreaInternaApp.ODONTO;
    const nascimento = this.authService.currentUserValue?.usuario.dataNascimento ?? '';
    return this.configuracaoService.obterProdutosDadosCadastrais([area], nascimento, false).pipe(
      switchMap(async (resposta) => {
        // Undefined is kept apart from an empty list, since `obter` must still decide whether a
        // missing list is an error.
        const cartoes = exigirResposta(resposta)?.[linha];
        return (
          cartoes &&
          contratosProprios(linha, await this.titularidade.titularPrimeiro(linha, cartoes))
        );
      }),
    );
  }

  private comAtrasos(linha: Linha, contratos: ContratoHome[]): Observable<ContratoHome[]> {
    const membro = this.authService.currentUserValue?.usuario.cpf ?? '';
    // Asks once per holder, not per contract. With member "5" and contracts whose holders are
    // undefined, undefined and "6", the requests are for "5" and "6".
    const titulares = [...new Set(contratos.map(({ cpfTitular }) => cpfTitular ?? membro))];
    // `forkJoin` emits once all holders have answered. With no holders it completes without
    // emitting, so an empty list of contracts is emitted only by the `startWith` in `obter`. Each
    // mark is set afresh, so a contract that is no longer overdue loses it.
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

/** Members who have the product always have a list of contracts. If it is missing, it couldn't be loaded. */
function existente<T>(lista: T[] | null | undefined): T[] {
  if (!lista) throw new Error('Os contratos não vieram');
  return lista;
}
