import { Service, inject } from '@angular/core';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { semAvisos } from '#core/http/cabecalhos';
import type { Relatorio } from './relatorio';

type Ano = string | number;

const RENDIMENTOS = 'GestaoFinanceira/informe-rendimentos';
const QUITACAO = 'GestaoFinanceira/informe-quitacao';
const REEMBOLSO = 'GestaoFinanceira/demonstrativo-reembolso';
const IRPF = 'Produto/vestra/irpf';

/**
 * The yearly statements. If there is none, the answer has no `data`, and its `mensagem` gives the reason. Calls
 * that send an e-mail return the text that confirms it. Product lines are named by their word, such as "saude".
 */
@Service()
export class RelatorioService {
  private readonly api = inject(ApiService);

  obterInformeRendimentosPrevidencia(ano: Ano): Resposta<Relatorio> {
    return this.api.ler(`${RENDIMENTOS}/previdencia`, {
      params: { ano },
      headers: semAvisos(false),
    });
  }

  enviarInformeRendimentosPrevidenciaPorEmail(relatorio: Relatorio): Resposta<string> {
    return this.api.enviar(`${RENDIMENTOS}/previdencia/enviar-email`, relatorio);
  }

  obterInformeRendimentosDezevizEOdonto(
    codigoRamo: string,
    ano: Ano,
    carteirinha: string,
  ): Resposta<Relatorio> {
    return this.api.emSilencio.ler(RENDIMENTOS, { params: { codigoRamo, ano, carteirinha } });
  }

  enviarInformeRendimentosDezevizEOdontoPorEmail(
    relatorio: Relatorio,
    codigoRamo?: string,
  ): Resposta<string> {
    return this.api.enviar(`${RENDIMENTOS}/enviar-email`, relatorio, {
      params: codigoRamo ? { codigoRamo } : {},
    });
  }

  obterInformeQuitacao(codigoRamo: string, ano: Ano, numero: string): Resposta<Relatorio> {
    return this.api.emSilencio.ler(QUITACAO, { params: { codigoRamo, ano, numero } });
  }

  enviarInformeQuitacaoDezevizEOdontoPorEmail(
    ramo: string,
    relatorio: Relatorio,
  ): Resposta<string> {
    return this.api.enviar(`${QUITACAO}/${segmentos(ramo)}/enviar-email`, relatorio);
  }

  obterDemostrativoReembolsoDezeviz(carteirinha: string, ano: Ano): Resposta<Relatorio> {
    return this.api.emSilencio.ler(REEMBOLSO, { params: { carteirinha, ano } });
  }

  enviarDemostrativoReembolsoPorEmail(relatorio: Relatorio): Resposta<string> {
    return this.api.enviar(`${REEMBOLSO}/enviar-email`, relatorio);
  }

  /** Sends both documents of a year in one e-mail. */
  enviarInformeRendimentosPorEmail(
    linkInformeValoresPagos: string,
    linkDemonstrativoReembolso: string,
  ): Resposta<string> {
    return this.api.acionar('GestaoFinanceira/informe-valores-pagos/enviar-email', {
      params: { linkInformeValoresPagos, linkDemonstrativoReembolso },
    });
  }

  /** `data` is the document in Base64. */
  obterExtratoIRPFPlanoSaude(ano: Ano): Resposta<string> {
    return this.api.ler(`${IRPF}/${segmentos(ano)}`);
  }

  obterAnosIrpfPlanoSaude(): Resposta<{ ano: Ano }[]> {
    return this.api.ler(`${IRPF}/anos`);
  }
}
