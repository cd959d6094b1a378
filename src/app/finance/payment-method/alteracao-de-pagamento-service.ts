import { Service, inject } from '@angular/core';
import { type Observable, map, of } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import type { ProdutoContratado } from '#core/settings/configuracao';
import { OdontoService } from '../../lines/dental/odonto-service';
import type {
  AlteracaoPagamento,
  FormaDePagamento,
  FormularioPagamento,
} from '../../lines/payments/alteracao-pagamento';
import type { ContratoDezeviz } from '../../lines/payments/contrato-dezeviz';
import type { AlteracaoFormaPagamento } from '../../pension-life/pagamento/alteracao-vida';
import { PagamentoVidaService } from '../../pension-life/pagamento/pagamento-vida-service';

export type CodigoDaForma = FormaDePagamento['codigo'];

/** Whether and how a contract's payment method can be changed. The same for every line. */
export interface AlteracaoPossivel {
  permitida: boolean;
  motivos: string[];
  formas: FormaDePagamento[];
  /** The due date of the first instalment that is paid in the new way. */
  vencimento?: string;
  endereco: Omit<FormularioPagamento, 'credito' | 'debito'>;
  /** `data` is the protocol. */
  enviar(
    forma: CodigoDaForma,
    formulario: FormularioPagamento,
  ): Observable<ApiResponse<string | undefined>>;
}

const OPERACOES = {
  BOLETO: 'atualizarPagamentoParaBoleto',
  CARTAO_CREDITO: 'atualizarPagamentoParaCartaoCredito',
  DEBITO: 'atualizarPagamentoParaDebito',
} as const;

/** Lets the pages treat the dental and the life line alike. */
@Service()
export class AlteracaoDePagamentoService {
  private readonly odonto = inject(OdontoService);
  private readonly vida = inject(PagamentoVidaService);

  /** Null for the other lines, and for a contract without instalments. */
  consultar({ option, numero, contrato }: ContratoDezeviz): Observable<AlteracaoPossivel | null> {
    const { numeroContrato = '', certificado, proposta } = contrato as ProdutoContratado;
    if (option === 'odonto') {
      return this.odonto
        .getPermiteAlterarFaturaOdonto(numeroContrato)
        .pipe(map((info) => (info ? this.doOdonto(info) : null)));
    }
    if (option !== 'vida') return of(null);
    return this.vida
      .getPermiteAlterarFaturaVida(numero, certificado, proposta)
      .pipe(map((info) => info && this.daVida(info)));
  }

  private doOdonto(info: AlteracaoPagamento): AlteracaoPossivel {
    const { logradouro, cidade, cep, numero, complemento, bairro, estado, tipoLogradouro } =
      info.endereco ?? {};
    return {
      ...permissaoDe(info),
      vencimento: info.tituloAtual?.dataVencimento,
      endereco: {
        endereco: logradouro,
        municipio: cidade,
        cep,
        numero,
        complemento,
        bairro,
        estado,
        tipoLogradouro,
      },
      enviar: (forma, formulario) =>
        this.odonto[OPERACOES[forma]](formulario, info).pipe(
          map((resposta) => ({ ...resposta, data: resposta?.data?.protocolo })),
        ),
    };
  }

  private daVida(info: AlteracaoFormaPagamento): AlteracaoPossivel {
    const endereco = info.endereco ?? {};
    return {
      ...permissaoDe(info),
      vencimento: info.parcelaAtual?.dataVencimento,
      endereco: {
        cep: endereco.numeroCEP,
        endereco: endereco.nomeLogradouro,
        numero: endereco.numeroLogradouro,
        complemento: endereco.complementoEndereco,
        bairro: endereco.bairroEndereco,
        municipio: endereco.cidadeEndereco,
        estado: endereco.estadoEndereco,
        tipoLogradouro: endereco.tipoLogradouro,
      },
      enviar: (forma, formulario) =>
        this.vida[OPERACOES[forma]](formulario, info).pipe(
          map(({ protocolo, mensagem, statusProcessamento }) => {
            const protocolos = {
              BOLETO: protocolo,
              CARTAO_CREDITO: mensagem,
              DEBITO: statusProcessamento?.protocolo,
            };
            return { data: protocolos[forma] };
          }),
        ),
    };
  }
}

function permissaoDe(info: AlteracaoPagamento | AlteracaoFormaPagamento) {
  return {
    permitida: info.permiteAlteracaoFormaPagamento && info.formasPagamentoAutorizados.length > 0,
    motivos: info.mensagemNegativaAlteracao,
    formas: info.formasPagamentoAutorizados,
  };
}
