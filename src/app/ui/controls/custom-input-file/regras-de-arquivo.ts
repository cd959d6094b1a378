import type { ArquivoAnexado } from '#core/models/arquivo-anexado';

const MEGABYTE = 1_048_576;

export interface LimitesDeArquivo {
  /** The largest size of each file, in megabytes. */
  limitSize?: number | string | null;
  /** Accepted extensions, such as "pdf". */
  acceptTypes?: readonly string[] | null;
}

/** The limit in bytes, or `Infinity` if there is none. */
export function bytesDe(limitSize: LimitesDeArquivo['limitSize']): number {
  return Number(limitSize) * MEGABYTE || Infinity;
}

/** Checks a file against the limits, and writes its errors into the file itself. */
export function conferirArquivo(arquivo: ArquivoAnexado, limites: LimitesDeArquivo): boolean {
  const maximo = bytesDe(limites.limitSize);
  arquivo.erros = {
    size: (arquivo.tamanho ?? 0) > maximo,
    vazio: arquivo.tamanho === 0,
    type: !ehAceito(arquivo.nome, limites.acceptTypes),
    ilegivel: arquivo.erros?.ilegivel,
  };
  return !fileHasErro(arquivo);
}

/** Whether the extension of the file is accepted. */
export function ehAceito(nome: string, acceptTypes: LimitesDeArquivo['acceptTypes']): boolean {
  const extensao = formatoDe(nome.split('.').at(-1) ?? '');
  return !acceptTypes?.length || acceptTypes.map(formatoDe).includes(extensao);
}

/** Phones name photos ".jpg" or ".jpeg": treat both alike. */
function formatoDe(extensao: string): string {
  return extensao.toLowerCase().replace('jpeg', 'jpg');
}

export function fileHasErro({ erros }: ArquivoAnexado): boolean {
  return !!erros?.size || !!erros?.type || !!erros?.vazio || !!erros?.ilegivel;
}

export function mensagemDoArquivo(
  { erros, tamanho }: ArquivoAnexado,
  { limitSize, acceptTypes }: LimitesDeArquivo,
): string {
  if (erros?.size) return `Maior que ${limitSize} MB. Remova e envie um menor.`;
  if (erros?.type) return `Formato não aceito. Envie ${emTexto(acceptTypes ?? [])}.`;
  if (erros?.vazio) return 'Este arquivo está vazio. Escolha outro.';
  if (erros?.ilegivel) return 'Não foi possível ler este arquivo. Escolha-o de novo.';
  return tamanho ? tamanhoEmTexto(tamanho) : '';
}

export function comoLista(
  valor: ArquivoAnexado | readonly ArquivoAnexado[] | null | undefined,
): ArquivoAnexado[] {
  return [valor ?? []].flat();
}

// Create the formatter on use: at file level it would delay the opening of every form with a file field.
function emTexto(tipos: readonly string[]): string {
  const lista = new Intl.ListFormat('pt-BR', { type: 'disjunction' });
  return lista.format(tipos.map((tipo) => tipo.toLowerCase()));
}

export function tamanhoEmTexto(bytes: number): string {
  return bytes < MEGABYTE
    ? `${Math.ceil(bytes / 1024)} KB`
    : `${(bytes / MEGABYTE).toLocaleString('pt-BR', { maximumFractionDigits: 1 })} MB`;
}
