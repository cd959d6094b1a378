import { Service, inject } from '@angular/core';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import type {
  ExtratoCoparticipacaoBeneficiario,
  ExtratoCoparticipacaoMes,
  GuiaCoparticipacao,
  RelatorioCoparticipacaoPdf,
  ServicoCoparticipacao,
} from './coparticipacao';

type Mes = Pick<ExtratoCoparticipacaoMes, 'ano' | 'mes'>;

const RAIZ = 'GestaoFinanceira/extratos-coparticipacao';

/** The co-payment of a cooperative's plan: by month, person, guide and service. */
@Service()
export class RelatorioCopartService {
  private readonly api = inject(ApiService).emSilencio;

  /** Pages of six months. */
  getExtratosCoparticipacao(pagina: number, periodo?: Mes): Resposta<ExtratoCoparticipacaoMes[]> {
    return this.ler(RAIZ, { pagina, ...(periodo && { mes: periodo.mes, ano: periodo.ano }) });
  }

  getExtratoCoparticipacaoFamilia({
    ano,
    mes,
  }: Mes): Resposta<ExtratoCoparticipacaoBeneficiario[]> {
    return this.ler(`${RAIZ}/beneficiarios`, { pagina: 1, ano, mes });
  }

  getExtratoCoparticipacaoGuias({ ano, mes }: Mes, cpf: string): Resposta<GuiaCoparticipacao[]> {
    return this.ler(`${RAIZ}/beneficiarios/guias`, { pagina: 1, ano, mes }, cpf);
  }

  getExtratoCoparticipacaoServicosGuia(
    codigoGuia: string,
    { ano, mes }: Mes,
    cpf: string,
  ): Resposta<ServicoCoparticipacao[]> {
    const caminho = `${RAIZ}/beneficiarios/guias/${segmentos(codigoGuia)}/servicos`;
    return this.ler(caminho, { pagina: 1, ano, mes }, cpf);
  }

  gerarExtratoCoparticipacaoPDF(
    pedido: Mes & { carteiras: string[] },
  ): Resposta<RelatorioCoparticipacaoPdf> {
    return this.api.consultar(`${RAIZ}/beneficiarios/guias/pdf`, pedido);
  }

  gerarExtratoPorGuiaPdf(guia: GuiaCoparticipacao): Resposta<RelatorioCoparticipacaoPdf> {
    return this.api.consultar(`${RAIZ}/beneficiarios/guia/pdf`, guia);
  }

  private ler<T>(
    caminho: string,
    params: Record<string, string | number>,
    cpfSelecionado?: string,
  ): Resposta<T> {
    const headers = cpfSelecionado ? { cpfSelecionado } : undefined;
    return this.api.ler(caminho, { params, headers });
  }
}
