import type {
  FiltroBase,
  FiltroHistoricoUtilizacaoRequisicao,
  HistoricoUtilizacaoGuia,
} from './utilizacao';

/** Says in words what the list is filtered by. Empty without a filter. */
export function resumoDoFiltro({
  periodo,
  situacoes = [],
  atendimentos = [],
  especialidade,
}: FiltroBase): string[] {
  return [
    ...situacoes.map(({ label }) => label),
    ...atendimentos.map(({ descricao }) => descricao),
    periodoNaTela(periodo),
    especialidade?.nomeEspecialidade ?? '',
  ].filter(Boolean);
}

export function requisicaoDoFiltro(
  { periodo, atendimentos = [], especialidade }: FiltroBase,
  carteira: string,
  pagina: number,
): FiltroHistoricoUtilizacaoRequisicao {
  const [ano = 0, mes = 0] = periodo?.split('-').map(Number) ?? [];
  return {
    ano,
    mes,
    codigoEspecialidade: especialidade?.codigoEspecialidade ?? null,
    beneficiarios: [carteira],
    tiposAtendimento: atendimentos.map(({ codigo }) => codigo),
    pagina,
  };
}

/** "2024-03" as "03/2024". */
export function periodoNaTela(periodo: string | null | undefined): string {
  return periodo?.split('-').reverse().join('/') ?? '';
}

export function lerPeriodo(texto: string | null): string | null {
  return texto ? texto.split('/').reverse().join('-') : null;
}

/**
 * If a guide is added while the member scrolls, the next page repeats guides of the last one: leave them out.
 * Sessions of the same guide differ by their day, and stay.
 */
export function semRepetidas(guias: readonly HistoricoUtilizacaoGuia[]): HistoricoUtilizacaoGuia[] {
  const vistas = new Set<string>();
  return guias.filter(({ numeroGuia, codigoPrestador, valorGuia, dataAtendimento }) => {
    const chave = [numeroGuia, codigoPrestador, valorGuia, dataAtendimento].join('|');
    return !numeroGuia || (!vistas.has(chave) && vistas.add(chave));
  });
}
