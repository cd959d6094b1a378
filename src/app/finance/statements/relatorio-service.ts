import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { ApiService, type Resposta } from '../../core/http/api-service';
import { semAvisos } from '../../core/http/cabecalhos';
import type { Relatorio } from './relatorio';
type Ano = string | number;

const RENDIMENTOS = 'GestaoFinanceira/informe-rendimentos';
const QUITACAO = 'GestaoFinanceira/informe-quitacao';
const REEMBOLSO = 'GestaoFinanceira/demonstrativo-reembolso';
const IRPF = 'Produto/vestra/irpf';

/**
 * The yearly statements. Where there is none the answer has no `data`, and its `mensagem` says why;
 * what sends an e-mail answers with the text that confirms it. Lines go by their word: "saude".
 */
@Service()
export class RelatorioService {
  private readonly api = inject(ApiService);

  obterInformeRendimentosPrevidencia(ano: Ano): Resposta<Relatorio> {
    return this.ler(`${RENDIMENTOS}/previdencia`, { ano }, semAvisos(false));
  }

  enviarInformeRendimentosPrevidenciaPorEmail(relatorio: Relatorio): Resposta<string> {
    return this.enviar(`${RENDIMENTOS}/previdencia`, relatorio);
  }

  obterInformeRendimentosDezevizEOdonto(
    codigoRamo: string,
    ano: Ano,
    carteirinha: string,
  ): Resposta<Relatorio> {
    return this.ler(RENDIMENTOS, { codigoRamo, ano, carteirinha }, semAvisos());
  }

  enviarInformeRendimentosDezevizEOdontoPorEmail(
    relatorio: Relatorio,
    codigoRamo?: string,
  ): Resposta<string> {
    return this.enviar(RENDIMENTOS, relatorio, codigoRamo ? { codigoRamo } : {});
  }

  obterInformeQuitacao(codigoRamo: string, ano: Ano, numero: string): Resposta<Relatorio> {
    return this.ler(QUITACAO, { codigoRamo, ano, numero }, semAvisos());
  }

  enviarInformeQuitacaoDezevizEOdontoPorEmail(
    ramo: string,
    relatorio: Relatorio,
  ): Resposta<string> {
    return this.enviar(`${QUITACAO}/${encodeURIComponent(ramo)}`, relatorio);
  }

  obterDemostrativoReembolsoDezeviz(carteirinha: string, ano: Ano): Resposta<Relatorio> {
    return this.ler(REEMBOLSO, { carteirinha, ano }, semAvisos());
  }

  enviarDemostrativoReembolsoPorEmail(relatorio: Relatorio): Resposta<string> {
    return this.enviar(REEMBOLSO, relatorio);
  }

  /** Both documents of a year in one message. */
  enviarInformeRendimentosPorEmail(
    linkInformeValoresPagos: string,
    linkDemonstrativoReembolso: string,
  ): Resposta<string> {
    return this.ler('GestaoFinanceira/informe-valores-pagos/enviar-email', {
      linkInformeValoresPagos,
      linkDemonstrativoReembolso,
    });
  }

  /** `data` is the document in Base64. */
  obterExtratoIRPFPlanoSaude(ano: Ano): Resposta<string> {
    return this.ler(`${IRPF}/${ano}`);
  }

  obterAnosIrpfPlanoSaude(): Resposta<{ ano: Ano }[]> {
    return this.ler(`${IRPF}/anos`);
  }

  private ler<T>(
    caminho: string,
    params?: Record<string, string | number>,
    headers?: Record<string, string>,
  ): Observable<T> {
    return this.api.semEnvelope.ler(caminho, { params, headers });
  }

  private enviar(
    caminho: string,
    relatorio: Relatorio,
    params?: Record<string, string>,
  ): Resposta<string> {
    const url = `${caminho}/enviar-email`;
    return this.api.enviar(url, relatorio, { params });
  }
}
