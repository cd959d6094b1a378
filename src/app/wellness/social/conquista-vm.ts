export interface NivelDoCatalogo {
  tier: number;
  nome: string;
  descricao: string;
  img: string;
  corBanner: string;
  chave: string;
  valorAlvo: number;
  /** "count", "distance" (metres), "duration" (seconds) or "normenergy". */
  unidade: string;
}

export interface NivelDoMembro {
  tier: number;
  valor: number;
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
  if (anterior && anterior.status !== 'concluido') return anterior;
  const tierAtual = anterior ? anterior.tierAtual + 1 : 0;
  const nivel = catalogo.find(({ tier }) => tier === tierAtual);
  if (!nivel) return anterior;

  const { valor = 0, dataConquista = null } = doMembro.find(({ tier }) => tier === tierAtual) ?? {};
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
    valorAlvo: nivel.valorAlvo,
    unidadeMedidade: nivel.unidade,
    dataConquista,
    anterior,
    status: valor === nivel.valorAlvo ? 'concluido' : emCurso,
    completo: valor >= nivel.valorAlvo,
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
  return {
    conquistas,
    total: Object.values(catalogo).flat().length,
    realizadas: conquistas.flatMap(toList).filter(({ status }) => status === 'concluido').length,
  };
}
