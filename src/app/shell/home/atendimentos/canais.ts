import { ehSeguradora } from '#core/config/environment';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { CanalAtendimento } from '#core/models/canal-atendimento';
import { TipoProduto } from '#core/models/tipo-produto';
import { temDestino } from '#core/navigation/ler-rota';
import { mesmoCodigo } from '#core/text/mesmo-codigo';

const TELEORIENTACAO = 1;

/** The care channels that are open to a member with these products. */
export function filtrarAtendimentos(
  canais: readonly CanalAtendimento[],
  areas: readonly number[],
): CanalAtendimento[] {
  const semSeguroSaude = ehSeguradora() && !areas.includes(AreaInternaApp.SEGURO_SAUDE);
  return canais.filter((canal) => {
    // The content may be incomplete: leave out channels without a name.
    if (!canal.nome || atendimentoCensurado(canal, areas)) return false;
    const paraTodos = canal.idFuncionalidade === TELEORIENTACAO || canal.nome === 'Guia Médico';
    return !semSeguroSaude || paraTodos;
  });
}

/** Whether the channel is only for members of other products. */
function atendimentoCensurado({ produtos }: CanalAtendimento, areas: readonly number[]): boolean {
  return !!produtos?.length && !produtos.some((um) => areas.some((area) => mesmoCodigo(area, um)));
}

/** Decided by its fields, not by its type: if there is a page of the app, it takes precedence over the link. */
export function ehLink({ rotaApp, linkExterno }: CanalAtendimento): boolean {
  return !temDestino(rotaApp) && !!linkExterno;
}

const icones: [RegExp, string, string?][] = [
  [/guia|rede credenciada/i, 'fa-search', 'Encontre médicos e clínicas'],
  [/tele|v[ií]deo|online/i, 'fa-video', 'Fale com a equipe de saúde'],
  [/agend|consulta|exame/i, 'fa-calendar', 'Marque uma consulta ou exame'],
  [/pronto|urg[eê]n/i, 'fa-clinic-medical', 'Veja o mais próximo'],
];

/** The icon of a channel, and for the app's own pages a short note. */
export function aparencia(canal: CanalAtendimento): { icone: string; nota?: string } {
  const [, icone, nota] = icones.find(([padrao]) => padrao.test(canal.nome)) ?? [];
  if (canal.tipo === TipoProduto.PrestadorOdonto) return { icone: 'fal fa-tooth' };
  if (ehLink(canal)) {
    return { icone: `fal ${icone ?? 'fa-external-link-alt'}` };
  }
  return { icone: `fal ${icone ?? 'fa-heart'}`, nota };
}
