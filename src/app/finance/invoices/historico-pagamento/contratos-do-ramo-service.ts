/*
 * Turns the differing answers of the line services into one kind of option, with a label to show
 * and the numbers to search by. `listar` picks the service by the line's code. Dental, code 2,
 * merges two lists and tells through `falta` whether a part is missing; the other lines make a
 * single request, so their list is marked complete.
 */
import { Service, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { SEM_AVISOS } from '#core/http/cabecalhos';
import { type Juntos, comAOutra, exigirLista, exigirResposta } from '#core/http/dados-da-resposta';
import { juntar } from '#core/text/juntar';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { OdontoService } from '../../../lines/dental/odonto-service';
import { SaudeSeguradoraService } from '../../../lines/health/saude-seguradora-service';
import { VidaService } from '../../../lines/life/vida-service';
import { GestaoFinanceiraService } from '../../../lines/payments/gestao-financeira-service';
import { PrevidenciaService } from '../../../lines/pension/previdencia-service';
import { RamosElementaresService } from '../../../lines/property/ramos-elementares-service';

/** A contract, with the numbers that the search for its payments needs. */
export interface ProdutoHistoricoPagamento {
  /**
   * The history page finds the earlier choice by this text when the list loads again, so the same
   * contract must give the same label.
   */
  label: string;
  /**
   * Goes into the search as the contract. For dental it is the contract number, with the card kept
   * in `cartao`; for health it is the card number itself.
   */
  numero: string;
  /** The number of the contract's card, where the line has cards. */
  cartao?: string;
  /**
   * Set for life policies alone; for the other lines the page sends null in place of this and
   * `proposta`.
   */
  certificado?: string;
  proposta?: string;
}

/** The contracts of one line that the member has or pays for, from that line's own service. */
@Service()
export class ContratosDoRamoService {
  private readonly financeiro = inject(GestaoFinanceiraService);
  private readonly odonto = inject(OdontoService);
  private readonly previdencia = inject(PrevidenciaService);
  private readonly ramosElementares = inject(RamosElementaresService);
  private readonly saude = inject(SaudeSeguradoraService);
  private readonly vida = inject(VidaService);

  listar(codigo: string): Observable<Juntos<ProdutoHistoricoPagamento>> {
    return codigo === '2'
      ? this.doOdonto()
      : this.doRamo(codigo).pipe(map((itens) => ({ itens, falta: false })));
  }

  private doOdonto(): Observable<Juntos<ProdutoHistoricoPagamento>> {
    return comAOutra(
      this.odonto.GetCarteirasOdonto().pipe(map(exigirLista)),
      this.odonto.GetResponsavelFinanceiroDependentes(...SEM_AVISOS),
      (proprios, titulares) => {
        // Leaves out paid cards that are already in the member's own list, so that these don't
        // appear twice. The beneficiary's name joins the product to tell whose card it is.
        const pagos = titulares
          .flatMap(({ carteira }) => carteira)
          .filter(({ numero }) => !proprios.some((proprio) => proprio.numero === numero))
          .map((pago) => ({
            ...pago,
            produto: juntar(' - ', pago.produto, pago.beneficiario?.nome),
          }));
        return [...proprios, ...pagos].flatMap((cartao) => {
          const numero = cartao.beneficiario?.numeroContrato;
          // The order matters: `opcao` puts the card number in `numero`, and the contract number
          // then replaces it, while the label keeps the card. Cards without a contract number drop
          // out, as there is nothing to search by.
          return numero ? { ...opcao(cartao, 'odonto'), numero, cartao: cartao.numero } : [];
        });
      },
    );
  }

  private doRamo(codigo: string): Observable<ProdutoHistoricoPagamento[]> {
    switch (codigo) {
      case '1':
        return this.saude.GetCarteiras2().pipe(
          map(exigirLista),
          map((lista) => lista.map((cartao) => opcao(cartao, 'saude'))),
        );
      case '3':
        return this.vida.getApolices().pipe(
          map(exigirLista),
          map((lista) =>
            lista.map(({ nomeProdutos, numero, certificado, proposta }) => ({
              ...opcao({ produto: nomeProdutos, numero }),
              certificado,
              proposta,
            })),
          ),
        );
      case '4':
        return this.ramosElementares.GetApolices().pipe(
          map(exigirLista),
          map((lista) => lista.map((apolice) => opcao(apolice))),
        );
      case '5':
        return this.previdencia.getPropostaCliente().pipe(
          map(exigirResposta),
          map((cliente) =>
            (cliente?.proposta ?? []).map(({ nomeProduto, numero }) =>
              opcao({ produto: nomeProduto, numero }),
            ),
          ),
        );
      // Any other code goes to the back end as it is, and an answer without products gives an
      // empty list.
      default:
        return this.financeiro.ObterFiltroRelatorio(codigo, 'true').pipe(
          map(exigirResposta),
          map((filtro) => (filtro?.produtos ?? []).map((produto) => opcao(produto, 'singular'))),
        );
    }
  }
}

/**
 * `cartao` is given if `numero` is a card number: the label then shows it in groups, as that line's cards do.
 */
function opcao(
  { produto, numero }: { produto: string; numero: string },
  cartao?: 'saude' | 'odonto' | 'singular',
): ProdutoHistoricoPagamento {
  // Grouping affects the label alone; `numero` is returned as it came, ready for the search.
  const grupos = cartao ? new NumeroCartaoPipe().transform(numero, cartao) : numero;
  return { label: juntar(' - ', produto, grupos), numero };
}
