import type { Secao } from '#core/models/secao';
import { lerChaves } from './ler-chaves';

/**
 * The switches in the configuration of a feature's section. Empty when there is no such section, or when its
 * JSON text is damaged.
 */
export function configuracaoDaSecao<T extends object>(
  secoes: Secao[] | undefined,
  funcionalidade: number,
): Partial<T> {
  const secao = secoes?.find(
    ({ tipoFuncionalidade, idFuncionalidade }) =>
      Number(tipoFuncionalidade ?? idFuncionalidade) === funcionalidade,
  );
  return lerChaves<T>(secao?.configuracao);
}
