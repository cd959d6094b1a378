import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { ApiService, type Resposta, chaveDe } from '#core/http/api-service';
import { CacheService } from '#core/http/cache-service';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { itensDe } from '../../shared/itens-de';
import type {
  AgendaCorvina,
  AgendamentoCorvina,
  AlteracaoCorvina,
  CodigoCorvina,
  ComTotal,
  DiaLivreCorvina,
  FiltroAgendaCorvina,
  FiltroBuscaCorvina,
  FiltroDiasHorariosCorvina,
  FiltroPrestadorCorvina,
  ItemCorvina,
  PaginaCorvina,
  PlanoPrestadorCorvina,
  PrestadorCorvina,
  PrestadorIrregularCorvina,
  SubstituicaoCorvina,
} from './guia-corvina-models';

const RAIZ = 'GuiaMedico/';

type Prestadores<T> = Observable<ComTotal<{ prestadores?: T[] }> | null>;

export const REGISTROS_POR_PAGINA = 10;

/**
 * The Corvina cooperative's providers and its appointments. Methods that read return the answer's `data`, and
 * fail if the back end refuses. They show no loading sign and no error window: the page does that.
 */
@Service()
export class GuiaMedicoCorvinaService {
  private readonly cache = inject(CacheService);
  private readonly api = inject(ApiService).emSilencio;

  ObterCidadesGuiaMedicoCorvina(): Observable<{ codigo: CodigoCorvina; nome: string }[] | null> {
    return this.ler('cidades');
  }

  ObterCredenciadoGuiaMedicoCorvina(): Observable<unknown> {
    return this.ler('credenciado');
  }

  ObterRedesGuiaMedicoCorvina(): Observable<unknown> {
    return this.ler('v2/redes');
  }

  ObterEspecialidadesGuiaMedicoCorvina(): Observable<ItemCorvina[] | null> {
    return this.ler('v2/especialidades');
  }

  ObterQualificacoesGuiaMedicoCorvina(): Observable<ItemCorvina[] | null> {
    return this.ler('qualificacoes');
  }

  ObterServicosGuiaMedicoCorvina(): Observable<ItemCorvina[] | null> {
    return this.ler('servicos');
  }

  ObterTipoRecursosGuiaMedicoCorvina(): Observable<ItemCorvina[] | null> {
    return this.ler('tipos-recursos');
  }

  ObterGuiaMedicoCorvina(filtro: FiltroBuscaCorvina): Prestadores<PrestadorCorvina> {
    return this.ler('guia-medico', filtro);
  }

  ObterPrestadorGuiaMedicoCorvina(filtro: FiltroPrestadorCorvina): Prestadores<PrestadorCorvina> {
    return this.ler('prestador', filtro);
  }

  ObterPrestadorAlteracoesEnderecoContatoGuiaMedicoCorvina(
    codigo: CodigoCorvina,
  ): Observable<AlteracaoCorvina[] | null> {
    return this.ler(
      `prestador-alteracoes-endereco-contato?codigoPrestador=${encodeURIComponent(codigo)}`,
    );
  }

  /** A JPEG in Base64. */
  ObterPrestadorFotoGuiaMedicoCorvina(codigo: CodigoCorvina): Observable<string | null> {
    return this.ler(`prestador-foto?codigoPrestador=${encodeURIComponent(codigo)}`);
  }

  ObterPrestadorPlanosGuiaMedicoCorvina(
    filtro: PaginaCorvina & { codigoPrestador: CodigoCorvina },
  ): Observable<ComTotal<{ planos?: PlanoPrestadorCorvina[] }> | null> {
    return this.ler('prestador-planos', filtro);
  }

  ObterPrestadoresExcluidosGuiaMedicoCorvina(
    filtro: PaginaCorvina,
  ): Prestadores<PrestadorIrregularCorvina> {
    return this.ler('prestadores-excluidos', filtro);
  }

  ObterPrestadoresSuspensosGuiaMedicoCorvina(
    filtro: PaginaCorvina,
  ): Prestadores<PrestadorIrregularCorvina> {
    return this.ler('prestadores-suspensos', filtro);
  }

  ObterPrestadoresSubstituicoesGuiaMedicoCorvina(
    filtro: PaginaCorvina,
  ): Observable<ComTotal<{ substituicoes?: SubstituicaoCorvina[] }> | null> {
    return this.ler('prestadores-substituicoes', filtro);
  }

  ObterLocalAtendimentoCorvina(enderecoId: CodigoCorvina): Observable<{ id: number } | null> {
    return this.ler(`local-atendimento/endereco?enderecoId=${encodeURIComponent(enderecoId)}`);
  }

  ObterAgendaCorvina(filtro: FiltroAgendaCorvina): Observable<AgendaCorvina | null> {
    return this.ler('agenda/agenda-guia-medico', filtro);
  }

  /** Never from the cache: what was free an hour ago may be taken. */
  ObterDiasHorariosAgendamento(filtro: FiltroDiasHorariosCorvina): Observable<DiaLivreCorvina[]> {
    return itensDe(
      this.api.consultar<DiaLivreCorvina[] | null>(`${RAIZ}agenda/dias-horario`, filtro),
    );
  }

  AgendarConsultaCorvina(agendamento: AgendamentoCorvina): Resposta<{ id: number }> {
    return this.api.enviar(`${RAIZ}agendamento`, agendamento);
  }

  private ler<T>(caminho: string, filtro?: object): Observable<T> {
    if (!filtro) return dadosSeHouver(this.api.lerDoCache<T>(RAIZ + caminho));
    const chave = `${chaveDe(RAIZ + caminho)}-${JSON.stringify(filtro)}`;
    const pedido = this.api.consultar<T>(RAIZ + caminho, filtro);
    return dadosSeHouver(this.cache.loadFromObservable(chave, pedido));
  }
}

export function paginaCorvina(pagina: number): PaginaCorvina {
  return { pagina, quantidadeRegistrosPagina: REGISTROS_POR_PAGINA };
}
