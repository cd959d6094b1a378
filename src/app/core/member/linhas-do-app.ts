import { ehSeguradora, ehSingular } from '#core/config/environment';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { TipoPlataforma } from '#core/models/tipo-plataforma';

/** The insurance branch that each tab shows. */
export const ramoDaAba: Partial<Record<TipoPlataforma, AreaInternaApp>> = {
  [TipoPlataforma.Saude]: AreaInternaApp.SEGURO_SAUDE,
  [TipoPlataforma.Odonto]: AreaInternaApp.ODONTO,
  [TipoPlataforma.Vida]: AreaInternaApp.VIDA,
  [TipoPlataforma.Residencial]: AreaInternaApp.RAMOS_ELEMENTARES,
  [TipoPlataforma.Previdencia]: AreaInternaApp.PREVIDENCIA,
};

/** Whether this app has the pages of a branch: a member may hold one that only another app shows. */
export function temPaginasDoRamo(ramo: number): boolean {
  return ehSeguradora() || (ehSingular() && ramo === AreaInternaApp.ODONTO);
}
