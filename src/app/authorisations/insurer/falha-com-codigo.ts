import { CodigoErro, FuncionalidadeCodigoErro, ProdutoCodigoErro } from '#core/http/codigo-erro';

/** Says that something could not be loaded, with the code that the service desk asks for. */
export function falhaComCodigo(
  erro: Error | undefined,
  funcionalidade: FuncionalidadeCodigoErro,
): string {
  const { status } = (erro?.cause ?? erro ?? {}) as { status?: number };
  const codigo = CodigoErro.getMessage(ProdutoCodigoErro.saude, funcionalidade, status);
  return `Não foi possível carregar essa informação no momento ${codigo}`;
}
