import { ProgramaAtendimento } from '#core/models/programa-atendimento';
import type { AtendimentoRemoto, CategoriaAtendimentoRemoto } from '../atendimento-remoto';

const SEM_AGENDAMENTO = 'Atendimento sem agendamento';

/** The back end may send a category without programmes. */
export function comAtendimentos(categoria: CategoriaAtendimentoRemoto): CategoriaAtendimentoRemoto {
  return { ...categoria, atendimentos: (categoria.atendimentos ?? []).filter(Boolean) };
}

/** Finds a programme, even if it is only in a highlighted category. */
export function ofertaDoPrograma(
  categorias: readonly CategoriaAtendimentoRemoto[],
  procurado: number,
): AtendimentoRemoto | undefined {
  return [
    ...categorias.filter(({ destaque }) => !destaque),
    ...categorias.filter(({ destaque }) => destaque),
  ]
    .flatMap(({ atendimentos }) => atendimentos)
    .find(({ programa }) => programa === procurado);
}

/** The categories that the page shows: in an emergency those without booking, otherwise those with booking. */
export function categoriasExibidas(
  categorias: readonly CategoriaAtendimentoRemoto[],
  prontoAtendimento: boolean,
): CategoriaAtendimentoRemoto[] {
  if (prontoAtendimento) return categoriasDeUrgencia(categorias);
  const agendadas = categorias.filter(({ titulo }) => !titulo || titulo === 'Com agendamento');
  if (agendadas.length > 2) return agendadas;
  return agendadas.map((categoria, indice) => {
    const exibido =
      indice === agendadas.length - 1
        ? ProgramaAtendimento.ConsultasRedeCredenciada
        : ProgramaAtendimento.EquipeSaude;
    return {
      ...categoria,
      atendimentos: categoria.atendimentos.filter(({ programa }) => programa === exibido),
    };
  });
}

/** Always includes the doctor on duty, even if the back end puts that programme into another category. */
function categoriasDeUrgencia(
  categorias: readonly CategoriaAtendimentoRemoto[],
): CategoriaAtendimentoRemoto[] {
  const { ProntoAtendimento } = ProgramaAtendimento;
  const semAgendamento = categorias.filter(
    ({ destaque, titulo }) => !destaque && titulo === SEM_AGENDAMENTO,
  );
  const plantao =
    !ofertaDoPrograma(semAgendamento, ProntoAtendimento) &&
    ofertaDoPrograma(categorias, ProntoAtendimento);
  return plantao ? [{ atendimentos: [plantao] }, ...semAgendamento] : semAgendamento;
}

/** Adds the programmes of a category without a title to the category before it. */
export function juntarSemTitulo(
  categorias: readonly CategoriaAtendimentoRemoto[],
): CategoriaAtendimentoRemoto[] {
  return categorias.reduce<CategoriaAtendimentoRemoto[]>((juntas, categoria) => {
    const anterior = juntas.at(-1);
    if (categoria.titulo || !anterior || anterior.destaque) return [...juntas, categoria];
    const atendimentos = [...anterior.atendimentos, ...categoria.atendimentos];
    return [...juntas.slice(0, -1), { ...anterior, atendimentos }];
  }, []);
}
