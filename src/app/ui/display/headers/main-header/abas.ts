import type { SegmentoHome } from '#core/cms/cms-service';
import { ramoDaAba, temPaginasDoRamo } from '#core/member/linhas-do-app';
import type { Plataforma } from '#core/models/plataforma';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import type { LinhasDeProduto } from '#core/settings/configuracao';

const { Servicos, BemEstar, FaculdadeVestra, Odonto, Saude, Previdencia, Vida, Residencial } =
  TipoPlataforma;

/** A tab, and how it is named while it is the selected one. */
export interface Aba extends Plataforma {
  nomeEstilizado?: string;
}

/** The insurer's product lines, in the order in which they are looked for. */
const linhas = [
  { linha: 'odonto', tipo: Odonto, nome: 'Odonto', ramo: '2', ordem: 2 },
  { linha: 'saude', tipo: Saude, nome: 'Saúde', ramo: '1', ordem: 3 },
  { linha: 'previdencia', tipo: Previdencia, nome: 'Previdência', ramo: '5', ordem: 4 },
  { linha: 'vida', tipo: Vida, nome: 'Vida', ramo: '3', ordem: 5 },
  { linha: 'residencial', tipo: Residencial, nome: 'Residencial', ramo: '4', ordem: 6 },
] as const;

/** Lines whose tab may open a home with several sections. */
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

/** The colour of the product line that a tab leads to, and its emblem. */
export function marcaDaAba({ tipo }: Aba): { line?: string; icone: string } {
  return marcas[tipo] ?? { icone: 'home' };
}

/** What an insurer's member sees until the back end has said which products there are. */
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

/** The services first, then the lines that the member holds, then the others. */
export function ordenarAbas(abas: readonly Aba[], areas: readonly number[] = []): Aba[] {
  const lugar = ({ tipo }: Aba) => {
    if (tipo === Servicos) return 0;
    return areas.includes(ramoDaAba[tipo] ?? NaN) ? 1 : 2;
  };
  return abas
    .filter(({ ativo }) => ativo)
    .sort((uma, outra) => lugar(uma) - lugar(outra) || uma.ordem - outra.ordem);
}

/** Those that lead somewhere in this app. */
export function abasDoApp(abas: readonly Aba[]): Aba[] {
  return abas.filter(({ tipo, rota }) => {
    const ramo = ramoDaAba[tipo];
    return rota.length && (!ramo || temPaginasDoRamo(ramo));
  });
}

/** Those that were there before stay in their places; the others follow them. */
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
