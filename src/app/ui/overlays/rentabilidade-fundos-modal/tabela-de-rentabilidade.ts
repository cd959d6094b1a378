/** The fields of a fund that the table needs. */
export interface FundoDaTabela {
  nome: string;
  /** `percentual` has a decimal comma. */
  rentabilidades?: {
    rentabilidade?: readonly { data: string; percentual?: string | number | null }[] | null;
  } | null;
}

export interface Tabela {
  colunas: string[];
  linhas: { titulo: string; valores: string[] }[];
}

/**
 * Arranges the returns in a table. With `vertical` each period is a row, otherwise each fund. A missing value
 * is shown as "–".
 */
export function tabelaDeRentabilidade(fundos: readonly FundoDaTabela[], vertical: boolean): Tabela {
  const entradas = (fundo: FundoDaTabela) => fundo.rentabilidades?.rentabilidade ?? [];
  const periodos = [...new Set(fundos.flatMap(entradas).map(({ data }) => data))];
  const valor = (fundo: FundoDaTabela, periodo: string) =>
    tratarPercentual(entradas(fundo).find(({ data }) => data === periodo)?.percentual);

  if (vertical) {
    return {
      colunas: fundos.map(({ nome }) => nome),
      linhas: periodos.map((titulo) => ({ titulo, valores: fundos.map((f) => valor(f, titulo)) })),
    };
  }
  return {
    colunas: periodos,
    linhas: fundos.map((fundo) => ({
      titulo: fundo.nome,
      valores: periodos.map((periodo) => valor(fundo, periodo)),
    })),
  };
}

function tratarPercentual(percentual?: string | number | null): string {
  const numero = parseFloat(String(percentual).replace(',', '.'));
  return Number.isNaN(numero) ? '–' : `${numero.toFixed(2).replace('.', ',')}%`;
}
