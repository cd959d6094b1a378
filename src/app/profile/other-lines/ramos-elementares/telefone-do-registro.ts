import { juntar } from '#core/text/juntar';
import type { DadosBeneficiarioRamosElementares } from '../registros';

/** The mobile phone or the landline of the record, with its area code. */
export function telefoneDoRegistro(
  { telephoneInfoList }: DadosBeneficiarioRamosElementares,
  qual: 'celular' | 'residencial',
): string | undefined {
  const telefone = telephoneInfoList?.find(
    ({ tipoTelefone }) => tipoTelefone === (qual === 'celular' ? '2' : '1'),
  );
  return telefone?.numeroTelefone && juntar('', telefone.numeroDDD, telefone.numeroTelefone);
}
