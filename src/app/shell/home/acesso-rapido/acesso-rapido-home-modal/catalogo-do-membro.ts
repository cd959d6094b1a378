import { ehSeguradora } from '#core/config/environment';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { compararTextos } from '#core/text/texto';
import type { AcessoRapido, CatalogoAcessoRapido } from '../acesso-rapido';

/** The ids of some of the insurer's shortcuts in the catalogue. */
const INFORME_DE_RENDIMENTOS = 851;
const NAO_PARA_CLIENTE_HOSPITALAR = 2480;
const NUNCA = [844, 859, 861, 926, 928];
const DO_SEGURO_SAUDE = [836, 845, 853, 859, 860, 2278, 2479, 2480];

export type CatalogoDoMembro = Record<'vestra' | 'profissional' | 'bemestar', AcessoRapido[]>;

/**
 * The part of the catalogue that is offered to this member. The shortcuts that every member gets at first are
 * part of it, whatever their area: members who have removed one must be able to add it again.
 */
export function catalogoDoMembro(
  { vestra, profissional, bemestar, faculdadevestra }: CatalogoAcessoRapido,
  clienteHospitalar: boolean,
  areasInativas: readonly number[],
): CatalogoDoMembro {
  const seguradora = ehSeguradora();
  const servicos = [
    ...daArea(vestra, AreaInternaApp.PLANO_SAUDE),
    ...comNome(faculdadevestra).filter(({ selecionado }) => selecionado),
  ];
  const fora = [
    ...NUNCA,
    ...(clienteHospitalar ? [NAO_PARA_CLIENTE_HOSPITALAR] : []),
    ...(areasInativas.includes(AreaInternaApp.SEGURO_SAUDE) ? DO_SEGURO_SAUDE : []),
  ];
  return {
    vestra: seguradora
      ? servicos
          .filter(({ idAcessoRapido }) => !fora.includes(idAcessoRapido))
          .map(renomear)
          .sort((um, outro) => compararTextos(um.nome, outro.nome))
      : servicos,
    profissional: daArea(profissional, AreaInternaApp.PROFISSIONAL),
    bemestar: comNome(bemestar).filter(({ selecionado }) => selecionado || !seguradora),
  };
}

/** Adds the area, in which a menu looks for its entries. */
function daArea(acessos: AcessoRapido[] | null | undefined, areaApp: AreaInternaApp) {
  return comNome(acessos).map((acesso) => ({ ...acesso, areaApp }));
}

function comNome(acessos: AcessoRapido[] | null | undefined): AcessoRapido[] {
  return (acessos ?? []).filter(({ nome }) => nome);
}

function renomear(acesso: AcessoRapido): AcessoRapido {
  return acesso.idAcessoRapido === INFORME_DE_RENDIMENTOS
    ? { ...acesso, nome: 'Informe de rendimentos' }
    : acesso;
}
