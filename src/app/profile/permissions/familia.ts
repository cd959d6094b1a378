import { dayjs, lerData } from '#core/text/dayjs';
import { juntar } from '#core/text/juntar';
import { StringUtils } from '#core/text/string-utils';
import type {
  AlteracaoDePermissoes,
  MembroDaFamilia,
  PermissaoCompartilhada,
} from '../../lines/family/permissoes';

export function ehTitular({ type }: Pick<MembroDaFamilia, 'type'>): boolean {
  return type?.toUpperCase() === 'TITULAR';
}

/** The holder decides for minors. Without a known date, the person doesn't count as a minor. */
export function ehMenor({ comeOfAge }: Pick<MembroDaFamilia, 'comeOfAge'>): boolean {
  const maioridade = lerData(comeOfAge);
  return maioridade.isValid() && !maioridade.isBefore(dayjs());
}

/** Such as "Titular" or "Filha menor de 18 anos". */
export function descreverMembro(membro: MembroDaFamilia): string {
  if (ehTitular(membro)) return 'Titular';
  if (!lerData(membro.comeOfAge).isValid()) return StringUtils.toTitleCase(membro.type);
  return `${StringUtils.toTitleCase(membro.type)} ${ehMenor(membro) ? 'menor' : 'maior'} de 18 anos`;
}

export function descreverConcedente({
  type = '',
  ageCategory,
}: {
  type?: string;
  ageCategory?: string;
}): string {
  return ehTitular({ type }) ? 'Titular' : juntar(' ', StringUtils.toTitleCase(type), ageCategory);
}

/** Sorts by character codes, which gives the same order as the insurer's other channels. */
export function porTitulo<T extends { title: string }>(
  lista: readonly T[] | null | undefined,
): T[] {
  return [...(lista ?? [])].sort((a, b) => Number(a.title > b.title) - Number(a.title < b.title));
}

/** All permissions that the member can give, with the member's changes in place. */
export function comMudancas(
  atuais: readonly PermissaoCompartilhada[],
  mudancas: AlteracaoDePermissoes['permissions'],
): AlteracaoDePermissoes['permissions'] {
  return atuais.map(({ permissionName: type, permissions }) => {
    const mudados = mudancas.find((mudanca) => mudanca.type === type)?.agents ?? [];
    const outros = (permissions ?? [])
      .filter(({ changeable }) => changeable !== false)
      .filter(({ document }) => !mudados.some((mudado) => mudado.document === document))
      .map(({ document, value }) => ({ document, value }));
    return { type, agents: [...outros, ...mudados] };
  });
}
