import type { Secao } from '#core/models/secao';

/** A shortcut of the home, shaped like a section so that the same actions open it. */
export interface AcessoRapido extends Secao {
  idAcessoRapido: number;
  /** From 0. */
  ordem: number;
  /** In the catalogue: chosen for whoever has not chosen yet. */
  selecionado?: boolean;
  idModulo?: number;
  idTenant?: number;
}

/** What there is to choose from, by where it belongs. Any of the lists may be missing. */
export interface CatalogoAcessoRapido {
  vestra?: AcessoRapido[] | null;
  /** For cooperated doctors. */
  profissional?: AcessoRapido[] | null;
  bemestar?: AcessoRapido[] | null;
  faculdadevestra?: AcessoRapido[] | null;
}

export function numerar(acessos: readonly AcessoRapido[]): AcessoRapido[] {
  return acessos.map((acesso, ordem) => ({ ...acesso, ordem }));
}

/** Where the member may add: at least two places are always shown, and one more while there are any. */
export function lugaresVazios(ocupados: number, disponiveis?: number): unknown[] {
  const lugares = Math.max(ocupados, 2);
  return Array.from({ length: lugares - ocupados + (lugares === disponiveis ? 0 : 1) });
}
