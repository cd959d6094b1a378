/*
 * Turns a beneficiary into the patient of a request, with `cartaoNacionalSaude` renamed to `cns`
 * and the contact data taken from `contato`, not from the beneficiary.
 */
import type { Beneficiario } from '#core/models/beneficiario';
import type { PacienteTeleconsulta } from './models/solicitacao-teleconsulta';

export function pacienteDoPedido(
  { cartaoNacionalSaude, cpf, dataNascimento, nome, sexo, numeroCarteira }: Beneficiario,
  contato: Pick<PacienteTeleconsulta, 'email' | 'telefoneCelular' | 'recemNascido'>,
): PacienteTeleconsulta {
  return { cns: cartaoNacionalSaude, cpf, dataNascimento, nome, sexo, numeroCarteira, ...contato };
}
