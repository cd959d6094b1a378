/*
 * Reads the co-payment statements at four depths, from months through people and guides to
 * services, and requests the two kinds of PDF. The months are read page by page as the list asks
 * for them, while the deeper levels go through `lerTodas`, which joins their pages. All reads end
 * in `ler`, which decides whether a CPF goes along as a header.
 */
import { Service, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import { exigirLista } from '#core/http/dados-da-resposta';
import { todasAsPaginas } from '#core/http/todas-as-paginas';
import type {
  ExtratoCoparticipacaoBeneficiario,
  ExtratoCoparticipacaoMes,
  GuiaCoparticipacao,
  RelatorioCoparticipacaoPdf,
  ServicoCoparticipacao,
} from './coparticipacao';

/**
 * Callers may pass wider objects, such as a month with name and CPF. The methods that read deeper
 * levels pick out `ano` and `mes`, so the rest does not end up among the query parameters.
 */
type Mes = Pick<ExtratoCoparticipacaoMes, 'ano' | 'mes'>;

const RAIZ = 'GestaoFinanceira/extratos-coparticipacao';

/** The co-payment of a cooperative's plan: by month, person, guide and service. */
@Service()
export class RelatorioCopartService {
  private readonly api = inject(ApiService).emSilencio;

  /** Each page has six months. */
  getExtratosCoparticipacao(pagina: number, periodo?: Mes): Resposta<ExtratoCoparticipacaoMes[]> {
    // Without a period the keys are left out altogether. Page 1 with March 2024 gives { pagina: 1,
    // mes: '03', ano: 2024 }.
    return this.ler(RAIZ, { pagina, ...(periodo && { mes: periodo.mes, ano: periodo.ano }) });
  }

  getExtratoCoparticipacaoFamilia({
    ano,
    mes,
  }: Mes): Observable<ExtratoCoparticipacaoBeneficiario[]> {
    return this.lerTodas(`${RAIZ}/beneficiarios`, { ano, mes });
  }

  getExtratoCoparticipacaoGuias({ ano, mes }: Mes, cpf: string): Observable<GuiaCoparticipacao[]> {
    return this.lerTodas(`${RAIZ}/beneficiarios/guias`, { ano, mes }, cpf);
  }

  getExtratoCoparticipacaoServicosGuia(
    codigoGuia: string,
    { ano, mes }: Mes,
    cpf: string,
  ): Observable<ServicoCoparticipacao[]> {
    // The guide's code becomes part of the path, so it goes through `segmentos` first.
    const caminho = `${RAIZ}/beneficiarios/guias/${segmentos(codigoGuia)}/servicos`;
    return this.lerTodas(caminho, { ano, mes }, cpf);
  }

  gerarExtratoCoparticipacaoPDF(
    pedido: Mes & { carteiras: string[] },
  ): Resposta<RelatorioCoparticipacaoPdf> {
    return this.api.consultar(`${RAIZ}/beneficiarios/guias/pdf`, pedido);
  }

  /**
   * The path has `guia` in the singular here, and the whole guide is sent as the request.
   */
  gerarExtratoPorGuiaPdf(guia: GuiaCoparticipacao): Resposta<RelatorioCoparticipacaoPdf> {
    return this.api.consultar(`${RAIZ}/beneficiarios/guia/pdf`, guia);
  }

  /** Reads all pages: the rows add up to an amount, and some of them alone would not. */
  private lerTodas<T>(caminho: string, mes: Mes, cpfSelecionado?: string): Observable<T[]> {
    // Each page is checked to be a list before it is joined to the others.
    return todasAsPaginas((pagina) =>
      this.ler<T[]>(caminho, { pagina, ...mes }, cpfSelecionado).pipe(map(exigirLista)),
    );
  }

  private ler<T>(
    caminho: string,
    params: Record<string, string | number>,
    cpfSelecionado?: string,
  ): Resposta<T> {
    // The CPF goes in a header, not among the parameters. Without one, no header is set.
    const headers = cpfSelecionado ? { cpfSelecionado } : undefined;
    return this.api.ler(caminho, { params, headers });
  }
}
