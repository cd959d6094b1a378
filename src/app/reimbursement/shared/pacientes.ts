import { juntar } from '#core/text/juntar';
import { StringUtils } from '#core/text/string-utils';
import type { LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import type { PacienteReembolso } from './reembolso';
import { formatarCarteira } from './valores';

/** The patient's name in one line, with the plan if the member has several. */
export function nomeDoPaciente(
  paciente: PacienteReembolso | undefined,
  variosPlanos: boolean,
): string {
  return juntar(' · ', paciente?.pessoa.nome, variosPlanos ? paciente?.nomePlano : undefined);
}

/**
 * Gives a label to each entry of a list to choose from. If two have the same name, such as father and son,
 * `detalhe` tells them apart.
 */
export function comRotulo<T>(
  itens: readonly T[],
  nome: (item: T) => string,
  detalhe: (item: T) => string | undefined,
): (T & { rotulo: string })[] {
  const nomes = itens.map(nome);
  const repetido = (um: string) => nomes.indexOf(um) !== nomes.lastIndexOf(um);
  return itens.map((item, indice) => ({
    ...item,
    rotulo: juntar(' · ', nomes[indice], repetido(nomes[indice]) && detalhe(item)),
  }));
}

/** Whose a request is, and on which plan: one person may have several. */
export function linhasDoPaciente(
  paciente: Partial<PacienteReembolso> | undefined,
  produto?: 'odonto',
): LinhaDaFicha[] {
  return [
    ['Paciente', StringUtils.toTitleCase(paciente?.pessoa?.nome)],
    ['Plano', StringUtils.toTitleCase(paciente?.nomePlano)],
    ['Número da carteirinha', formatarCarteira(paciente?.codigo, produto)],
  ];
}
