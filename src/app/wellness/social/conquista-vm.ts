/*
 * Turns the catalogue's tiers and the member's progress into view models, and counts them for a
 * summary. For each achievement, `toVMEmCadeia` climbs from tier 0 and links every tier to the one
 * below; `toList` unrolls that chain again, and `resumirConquistas` uses both.
 */
import { type Codigo, mesmoCodigo } from '#core/text/mesmo-codigo';
import { type Medida, lerMedida } from '../shared/gateway/modelos';

export interface NivelDoCatalogo {
  /** The tiers count from 0. The back end may leave out the 0. */
  tier?: Codigo;
  nome: string;
  descricao: string;
  img: string;
  corBanner: string;
  chave: string;
  valorAlvo: Medida;
  /** "count", "distance" (metres), "duration" (seconds) or "normenergy". */
  unidade: string;
}

export interface NivelDoMembro {
  tier?: Codigo;
  valor: Medida;
  dataConquista?: string | null;
}

/** One tier of an achievement, linked to those reached before it. */
export interface ConquistaVM {
  titulo: string;
  descricao: string;
  imagem: string;
  cor: string;
  chave: string;
  tierAtual: number;
  valor: number;
  valorAlvo: number;
  unidadeMedidade: string;
  dataConquista: string | null;
  anterior: ConquistaVM | null;
  status: 'concluido' | 'segundoEmAndamento' | 'primeiroEmAndamento' | 'naoiniciado';
  completo: boolean;
}

/** The tier that the member is working on, or the last one when all are reached. */
export function toVMEmCadeia(
  catalogo: readonly NivelDoCatalogo[],
  doMembro: readonly NivelDoMembro[] = [],
  anterior: ConquistaVM | null = null,
): ConquistaVM | null {
  // Ends the climb at the first unfinished tier. With targets 5, 10 and 20 and values 5 and 7,
  // tier 0 is done and tier 1 is returned, so tier 2 is not built.
  if (anterior && anterior.status !== 'concluido') return anterior;
  const tierAtual = anterior ? anterior.tierAtual + 1 : 0;
  const doNivel = ({ tier = 0 }: { tier?: Codigo }) => mesmoCodigo(tier, tierAtual);
  const nivel = catalogo.find(doNivel);
  // There is no further tier. If the catalogue lacks even tier 0, the result is null and the
  // summary drops the achievement.
  if (!nivel) return anterior;

  const alcancado = doMembro.find(doNivel);
  const [valor, valorAlvo] = [alcancado?.valor, nivel.valorAlvo].map((medida) => lerMedida(medida));
  // Only tier 0 can be "naoiniciado"; a higher tier counts as in progress even at 0, since the one
  // below it is done.
  const primeiro = valor ? 'primeiroEmAndamento' : 'naoiniciado';
  const emCurso = anterior ? 'segundoEmAndamento' : primeiro;
  return toVMEmCadeia(catalogo, doMembro, {
    titulo: nivel.nome,
    descricao: nivel.descricao,
    imagem: nivel.img,
    cor: nivel.corBanner,
    chave: nivel.chave,
    tierAtual,
    valor,
    valorAlvo,
    unidadeMedidade: nivel.unidade,
    dataConquista: alcancado?.dataConquista ?? null,
    anterior,
    status: valor === valorAlvo ? 'concluido' : emCurso,
    completo: valor >= valorAlvo,
  });
}

/** The tier itself, then those below it. */
export function toList(conquista: ConquistaVM | null): ConquistaVM[] {
  return conquista ? [conquista, ...toList(conquista.anterior)] : [];
}

export function resumirConquistas(
  catalogo: Record<string, NivelDoCatalogo[]>,
  doMembro: Record<string, NivelDoMembro[] | undefined>,
) {
  const conquistas = Object.entries(catalogo).flatMap(
    ([chave, niveis]) => toVMEmCadeia(niveis, doMembro[chave]) ?? [],
  );
  // `total` counts tiers, not achievements. `conquistas` holds one tier of each, so the finished
  // ones below must be unrolled before counting.
  return {
    conquistas,
    total: Object.values(catalogo).flat().length,
    realizadas: conquistas.flatMap(toList).filter(({ status }) => status === 'concluido').length,
  };
}
