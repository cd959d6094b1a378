/*
 * Builds the list of contracts that the member pays for and picks out the overdue ones. `listar`
 * loads the areas, asks for the products that belong to them, puts the health and dental lists
 * through `titularPrimeiro`, and joins the result with the dental contracts that the member pays
 * for others. `emAtraso` takes such a list and returns the part of it that the overdue records
 * name. The service holds no contracts between calls, so a new subscription to `listar` asks
 * again.
 */
import { Service, inject } from '@angular/core';
import { type Observable, defer, map, switchMap } from 'rxjs';

import { SEM_AVISOS } from '#core/http/cabecalhos';
import { type Juntos, comAOutra, dadosOuNada, exigirResposta } from '#core/http/dados-da-resposta';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { AuthService } from '#core/session/auth-service';
import type { ProdutosDadosCadastrais } from '#core/settings/configuracao';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { OdontoService } from '../../../lines/dental/odonto-service';
import { comTitular } from '../../../lines/payments/contrato-dezeviz';
import type { Inadimplencia } from '../../../lines/payments/faturas';
import { TitularidadeService } from '../../../lines/payments/titularidade-service';
import { GestaoFinanceiraService } from '../../../lines/payments/gestao-financeira-service';
import {
  type Contrato,
  contratosDeDependentes,
  estaEmAtraso,
  linhaDoContrato,
  mapContratos,
} from './contratos';

/** All contracts that the member pays the insurer for. */
@Service()
export class ContratosService {
  private readonly areas = inject(AreasAppStoreService);
  private readonly authService = inject(AuthService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly financeiro = inject(GestaoFinanceiraService);
  private readonly odontoService = inject(OdontoService);
  private readonly titularidade = inject(TitularidadeService);

  /**
   * The member's own contracts and those of others that the member pays for. While the latter are missing, `falta`
   * is true.
   */
  listar(): Observable<Juntos<Contrato>> {
    // `defer` calls `garantirAreas` on subscription, not when `listar` is called. The snapshot
    // below is read only after that call has emitted, since the product request depends on the
    // areas.
    const proprios = defer(() => this.areas.garantirAreas()).pipe(
      switchMap(() => {
        const areas = (this.areas.getSnapshot().areas ?? []) as AreaInternaApp[];
        const nascimento = this.authService.currentUserValue?.usuario.dataNascimento ?? '';
        return this.configuracaoService.obterProdutosDadosCadastrais(areas, nascimento, true);
      }),
      map(exigirResposta),
      switchMap(async (produtos) => [await this.titularPrimeiro(produtos)]),
    );
    // The product record travels as a list of one item, which the callback unpacks. The member's
    // own contracts come before those of others.
    return comAOutra(
      proprios,
      this.odontoService.GetResponsavelFinanceiroDependentes(...SEM_AVISOS),
      ([produtos], titulares) => [
        ...mapContratos(produtos).map((um) => comTitular(um, titulares)),
        ...contratosDeDependentes(titulares, produtos),
      ],
    );
  }

  private async titularPrimeiro(
    produtos: ProdutosDadosCadastrais | null,
  ): Promise<ProdutosDadosCadastrais> {
    // Both lists are asked for together, and if either fails, the whole result fails. A missing
    // list goes in as an empty one.
    const [saude, odonto] = await Promise.all([
      this.titularidade.titularPrimeiro('saude', produtos?.saude ?? []),
      this.titularidade.titularPrimeiro('odonto', produtos?.odonto ?? []),
    ]);
    // Spreading null adds nothing, so even without products the result has both lists. The other
    // lines pass through unchanged.
    return { ...produtos, saude, odonto };
  }

  private cpf(): string | undefined {
    return this.authService.currentUserValue?.usuario.cpf;
  }

  /** Asks once for each line and person. If a request fails, its contracts are not marked as overdue. */
  async emAtraso(contratos: Contrato[]): Promise<Contrato[]> {
    // Holds the promises, not the answers: a second dental contract of the same holder finds the
    // request that is still running.
    const perguntas = new Map<string, Promise<Inadimplencia | null | undefined>>();
    const respostas = await Promise.all(
      contratos.map((contrato) => {
        const cpf = contrato.cpfTitular ?? this.cpf() ?? '';
        const linha = linhaDoContrato(contrato)?.inadimplencia ?? '';
        const pergunta =
          perguntas.get(cpf + linha) ?? dadosOuNada(this.financeiro.obterInadimplencia(cpf, linha));
        perguntas.set(cpf + linha, pergunta);
        return pergunta;
      }),
    );
    // `Promise.all` keeps the order of its input, so the answer at an index belongs to the
    // contract at that index.
    return contratos.filter((contrato, indice) => estaEmAtraso(contrato, respostas[indice]));
  }
}
