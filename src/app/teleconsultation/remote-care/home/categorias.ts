import { ProgramaAtendimento } from '#core/models/programa-atendimento';
import type { AtendimentoRemoto, CategoriaAtendimentoRemoto } from '../atendimento-remoto';

const SEM_AGENDAMENTO = 'Atendimento sem agendamento';

/** A group may come without offers. */
export function comAtendimentos(categoria: CategoriaAtendimentoRemoto): CategoriaAtendimentoRemoto {
  return { ...categoria, atendimentos: (categoria.atendimentos ?? []).filter(Boolean) };
}

/** The offer of a programme, also where it is only highlighted. */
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

/** What the page shows of the offers: those that need no booking in an emergency, otherwise the others. */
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

/** The doctor on duty is among them, whatever the group. */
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

/** A group without a title goes on with the list before it. */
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
