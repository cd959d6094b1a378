import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { Atividade, type IdRecurso, Midia, lerMedida } from '../shared/gateway/modelos';

export interface Curtidor {
  id: IdRecurso;
  nome: string;
  fotoPerfil?: string | null;
  midias?: Midia[] | null;
}

/** Whether the member likes the activity. If the count is 0 they don't, whatever the flag says. */
export function foiCurtida({ curtidasAtividade }: Pick<Atividade, 'curtidasAtividade'>): boolean {
  return !!lerMedida(curtidasAtividade?.quantidade) && !!curtidasAtividade?.curtidaUsuarioCorrente;
}

/** "Curtido por você e Ana". `pessoas` are the likers known so far. */
export function textoDasCurtidas(
  curtiu: boolean,
  pessoas: readonly Curtidor[],
  idUsuario: IdRecurso | undefined,
  total: number,
): string {
  const outros = pessoas.filter(({ id, nome }) => nome && !mesmoCodigo(id, idUsuario));
  const nomes = [...(curtiu ? ['você'] : []), ...outros.map(({ nome }) => nome)];
  if (!nomes.length) {
    return total ? `${total} curtida${total > 1 ? 's' : ''}` : 'Seja o primeiro a curtir';
  }
  return total > 2
    ? `Curtido por ${nomes[0]} e mais ${total - 1} pessoas`
    : `Curtido por ${nomes.slice(0, 2).join(' e ')}`;
}
