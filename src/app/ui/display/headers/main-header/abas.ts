import type { SegmentoHome } from '#core/cms/cms-service';
import { ramoDaAba, temPaginasDoRamo } from '#core/member/linhas-do-app';
import type { Plataforma } from '#core/models/plataforma';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import type { LinhasDeProduto } from '#core/settings/configuracao';

const { Servicos, BemEstar, FaculdadeVestra, Odonto, Saude, Previdencia, Vida, Residencial } =
  TipoPlataforma;

/** A tab of the main header. `nomeEstilizado` is its name while it is selected. */
export interface Aba extends Plataforma {
  nomeEstilizado?: string;
}

/** The insurer's product lines, with the data for their tabs. */
const linhas = [
  { linha: 'odonto', tipo: Odonto, nome: 'Odonto', ramo: '2', ordem: 2 },
  { linha: 'saude', tipo: Saude, nome: 'Saúde', ramo: '1', ordem: 3 },
  { linha: 'previdencia', tipo: Previdencia, nome: 'Previdência', ramo: '5', ordem: 4 },
  { linha: 'vida', tipo: Vida, nome: 'Vida', ramo: '3', ordem: 5 },
  { linha: 'residencial', tipo: Residencial, nome: 'Residencial', ramo: '4', ordem: 6 },
] as const;

/** Product lines whose tab can open a home with several sections, with the name of that home. */
const comMultiplasSecoes: Partial<Record<keyof LinhasDeProduto, string>> = {
  odonto: 'odonto',
  saude: 'saude-seguradora',
};

const marcas: Partial<Record<TipoPlataforma, { line?: string; icone: string }>> = {
  [BemEstar]: { line: 'bemestar', icone: 'seedling' },
  [FaculdadeVestra]: { line: 'faculdade', icone: 'graduation-cap' },
  [Saude]: { line: 'saude', icone: 'heart-pulse' },
  [Odonto]: { line: 'odonto', icone: 'tooth' },
  [Previdencia]: { line: 'previdencia', icone: 'piggy-bank' },
  [Vida]: { line: 'vida', icone: 'hand-holding-heart' },
  [Residencial]: { line: 'patrimonio', icone: 'home' },
};

/** The icon of a tab, and the product line whose colours it has. */
export function marcaDaAba({ tipo }: Aba): { line?: string; icone: string } {
  return marcas[tipo] ?? { icone: 'home' };
}

/** The tabs of an insurer's member until the back end has sent their products. */
export function abasIniciais(tenant: string): Aba[] {
  const todas = Object.fromEntries(linhas.map(({ linha }) => [linha, tenant !== 'odonto']));
  return montarAbas(tenant, todas, todas, [], true);
}

export function montarAbas(
  tenant: string,
  comAba: LinhasDeProduto,
  comHome: LinhasDeProduto,
  segmentos: readonly SegmentoHome[],
  comFaculdade: boolean,
): Aba[] {
  const doMembro = linhas.flatMap(({ linha, tipo, nome, ramo, ordem }) => {
    const home = comHome[linha] && comMultiplasSecoes[linha];
    if (home) return [aba(tipo, nome, ['/produtos', home], ordem)];
    if (!comAba[linha]) return [];
    const segmento = segmentos.find(({ categoria }) => categoria?.toLowerCase() === linha);
    const rota = ['/produtos', 'nova-home', ramo];
    return [aba(tipo, segmento?.nome ?? nome, rota, segmento?.ordem ?? ordem)];
  });
  return [servicos(tenant), ...doMembro, ...(comFaculdade ? [faculdade] : [])];
}

/** Sorts the tabs: first the services, then the product lines that the member has, then all others. */
export function ordenarAbas(abas: readonly Aba[], areas: readonly number[] = []): Aba[] {
  const lugar = ({ tipo }: Aba) => {
    if (tipo === Servicos) return 0;
    return areas.includes(ramoDaAba[tipo] ?? NaN) ? 1 : 2;
  };
  return abas
    .filter(({ ativo }) => ativo)
    .sort((uma, outra) => lugar(uma) - lugar(outra) || uma.ordem - outra.ordem);
}

/** Only the tabs that lead to a page of this app. */
export function abasDoApp(abas: readonly Aba[]): Aba[] {
  return abas.filter(({ tipo, rota }) => {
    const ramo = ramoDaAba[tipo];
    return rota.length && (!ramo || temPaginasDoRamo(ramo));
  });
}

/** Sorts the tabs: those that were shown before keep their places, new ones follow. */
export function manterLugares(abas: readonly Aba[], antes: readonly Aba[] = []): Aba[] {
  const tipos = antes.map(({ tipo }) => tipo);
  const lugar = ({ tipo }: Aba) => (tipos.includes(tipo) ? tipos.indexOf(tipo) : tipos.length);
  return [...abas].sort((uma, outra) => lugar(uma) - lugar(outra));
}

const faculdade = aba(FaculdadeVestra, 'Faculdade Vestra', ['/faculdadevestra'], 9);

function servicos(tenant: string): Aba {
  return aba(Servicos, tenant === 'odonto' ? 'Serviços' : 'Início', ['/orbel', 'home'], 0);
}

function aba(tipo: TipoPlataforma, nome: string, rota: string[], ordem: number): Aba {
  return { tipo, nome, rota, icone: '', ordem, ativo: true };
}
