import type { Secao } from '#core/models/secao';

/** A shortcut of the home, shaped like a section so that the same actions open it. */
export interface AcessoRapido extends Secao {
  idAcessoRapido: number;
  /** Its position in the row, from 0. */
  ordem: number;
  /** In the catalogue: members who haven't chosen yet get this shortcut. */
  selecionado?: boolean;
  idModulo?: number;
  idTenant?: number;
}

/** The shortcuts to choose from, grouped by area. Any of the lists may be missing. */
export interface CatalogoAcessoRapido {
  vestra?: AcessoRapido[] | null;
  /** For the cooperative's own doctors. */
  profissional?: AcessoRapido[] | null;
  bemestar?: AcessoRapido[] | null;
  faculdadevestra?: AcessoRapido[] | null;
}

export function numerar(acessos: readonly AcessoRapido[]): AcessoRapido[] {
  return acessos.map((acesso, ordem) => ({ ...acesso, ordem }));
}

/**
 * The empty places where the member can add a shortcut. The row shows at least two places, and one more as long
 * as there are shortcuts left to add.
 */
export function lugaresVazios(ocupados: number, disponiveis?: number): unknown[] {
  const lugares = Math.max(ocupados, 2);
  return Array.from({ length: lugares - ocupados + (lugares === disponiveis ? 0 : 1) });
}
