import type { Secao } from '#core/models/secao';
import { lerChaves } from './ler-chaves';

/** The switches of a feature's section; none where there is no section, or its text is damaged. */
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
