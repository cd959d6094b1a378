import { Service, inject } from '@angular/core';
import { type Observable, map, of, retry, switchMap, tap, timeout, timer } from 'rxjs';

import { ApiService, segmentos } from '#core/http/api-service';
import { dadosSeHouver, exigirResposta } from '#core/http/dados-da-resposta';
import { aceitarComAviso, exigirEscritaAceita } from '#core/http/desfecho';
import { AuthService } from '#core/session/auth-service';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import type { FormularioPagamento } from '../../lines/payments/alteracao-pagamento';
import type {
  AlteracaoFormaPagamento,
  AlteracaoProcessada,
  ApolicesAlteraveis,
} from './alteracao-vida';
import { corposDoPagamentoVida } from './corpos-do-pagamento-vida';
import { mapFormaPagamentoVida } from './forma-pagamento-vida';

const RAIZ = 'Produto/dezeviz/vida/alterar-fatura/';
/** Timeouts for following a change, in ms: for one request, between two requests, and for all of them. */
const CONSULTA = 5000;
const PAUSA = 5000;
const PRAZO = 30_000;

/** Changes the payment method of a life policy. Not part of `VidaService`, which the home loads. */
@Service()
export class PagamentoVidaService {
  private readonly authService = inject(AuthService);
  private readonly api = inject(ApiService);
  private readonly fimDeSessao = inject(FimDeSessao);

  getPermiteAlterarFaturaVida(
    numero: string,
    certificado = '',
    proposta = '',
  ): Observable<AlteracaoFormaPagamento | null> {
    return dadosSeHouver(this.api.ler<ApolicesAlteraveis | null>(`${RAIZ}permite-alterar/`)).pipe(
      map((resposta) => mapFormaPagamentoVida(resposta, numero, certificado, proposta)),
    );
  }

  atualizarPagamentoParaBoleto(formulario: FormularioPagamento, dados: AlteracaoFormaPagamento) {
    return this.alterar('boleto', formulario, dados);
  }

  atualizarPagamentoParaDebito(formulario: FormularioPagamento, dados: AlteracaoFormaPagamento) {
    return this.alterar('debito', formulario, dados);
  }

  atualizarPagamentoParaCartaoCredito(
    formulario: FormularioPagamento,
    dados: AlteracaoFormaPagamento,
  ) {
    return this.alterar('credito', formulario, dados);
  }

  /** Sends the change once. The answer has the id of a process, which is then queried until it has ended. */
  private alterar(
    forma: keyof typeof corposDoPagamentoVida,
    formulario: FormularioPagamento,
    dados: AlteracaoFormaPagamento,
  ): Observable<AlteracaoProcessada> {
    const usuario = this.authService.currentUserValue?.usuario ?? { cpf: '' };
    const corpo = corposDoPagamentoVida[forma](formulario, dados, usuario);
    const mesmaSessao = this.fimDeSessao.marcar();
    // Stop after a logout: the next member must not query this one's payment.
    const pausar = (erro: unknown) =>
      timer(PAUSA).pipe(
        tap(() => {
          if (!mesmaSessao()) throw erro;
        }),
      );
    return this.api.enviar<string | number | null>(RAIZ + forma, corpo).pipe(
      aceitarComAviso(),
      exigirEscritaAceita(),
      switchMap(({ data: id }) =>
        // The change was accepted without an id, so there is nothing to query.
        id
          ? this.api.ler<AlteracaoProcessada | null>(RAIZ + segmentos(forma, id)).pipe(
              timeout(CONSULTA),
              retry({ delay: pausar }),
              // A record with only `mensagem`, which holds a card's protocol number, looks like an envelope
              // without data.
              map((lida) => exigirResposta(lida) ?? { mensagem: lida.mensagem ?? undefined }),
            )
          : of({}),
      ),
      timeout(PRAZO),
    );
  }
}
