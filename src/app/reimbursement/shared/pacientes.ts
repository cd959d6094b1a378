import { juntar } from '#core/text/juntar';
import { StringUtils } from '#core/text/string-utils';
import type { LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import type { PacienteReembolso } from './reembolso';
import { formatarCarteira } from './valores';

/** In one line; with the plan where the member has several. */
export function nomeDoPaciente(
  paciente: PacienteReembolso | undefined,
  variosPlanos: boolean,
): string {
  return juntar(' · ', paciente?.pessoa.nome, variosPlanos ? paciente?.nomePlano : undefined);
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
