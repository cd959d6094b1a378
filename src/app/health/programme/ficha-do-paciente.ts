/*
 * Builds one flat patient record out of the selected person and the registration data. A family
 * member is picked first, and their CPF and birth date take precedence over those of the selected
 * person. The address is the first one registered, and the caller decides how dates are written.
 */
import type { Beneficiario } from '#core/models/beneficiario';
import { mesmaPessoa } from '#core/session/eh-o-membro';
import { formatarCpf } from '#core/text/cpf';
import { type Dia, lerDia } from '#core/text/dia';
import type { DadosCadastraisDoPrograma } from './programa';

/** A person's data in the form that the care system takes. Its calls expect dates in different formats. */
export function fichaDoPaciente(
  beneficiario: Beneficiario,
  { familias, enderecos }: DadosCadastraisDoPrograma,
  validadeDaCarteira: string | undefined,
  escreverData: (dia: Dia) => string,
) {
  const pessoa = pessoaDe(beneficiario, familias);
  const endereco = enderecos?.[0];
  // When lerDia finds no day, its result goes into the record as it is and escreverData isn't
  // called.
  const data = (texto?: string) => {
    const dia = lerDia(texto);
    return dia && escreverData(dia);
  };
  // An empty registered CPF falls back to the selected person's, but a birth date does so only
  // when it is null or undefined. Marital status and sex are cut to their first character.
  return {
    nrCarteira: beneficiario.numeroCarteira,
    cPF: pessoa?.cpf || beneficiario.cpf,
    dtNascimento: data(pessoa?.dataNascimento ?? beneficiario.dataNascimento),
    nrIdentidade: null,
    noPessoa: beneficiario.nome,
    tpEstado_Civil: pessoa?.estadoCivil?.[0],
    noMae: pessoa?.nomeMae,
    noPai: null,
    tpSexo: beneficiario.sexo?.[0],
    noLogradouro: endereco?.logradouro,
    nrEndereco: endereco?.numero,
    txComplemento: null,
    noBairro: endereco?.bairro,
    cdCidadeOrigem: endereco?.codigo,
    noCidade: endereco?.cidade,
    nrCEP: endereco?.cep,
    cdUF: endereco?.estado,
    txEmail: endereco?.email,
    nrCelular: endereco?.telefone,
    dtValidadeCarteira: data(validadeDaCarteira),
    nomeTitular: beneficiario.titular,
    snTitular: beneficiario.ehTitular ? 'S' : 'N',
  };
}

/**
 * Finds the person in the families. If nobody matches, takes the first one, who is the holder, unless that is
 * certainly somebody else.
 */
function pessoaDe(beneficiario: Beneficiario, familias: DadosCadastraisDoPrograma['familias']) {
  const { cpf, dataNascimento, ehTitular } = beneficiario;
  const pessoas = (familias ?? []).flatMap(({ beneficiarios }) => beneficiarios ?? []);
  const primeira = pessoas.at(0);
  // Holds only if both values are present and unequal, since a missing value proves nothing.
  const difere = (um: string | null, outro: string | null) => um && outro && um !== outro;
  // With only the holder registered and a daughter selected who has no CPF, nobody may match. The
  // birth dates 1980-03-05 and 2012-07-09 still differ, so the result is undefined and the
  // holder's data stays out of her record.
  return (
    pessoas.find((pessoa) => mesmaPessoa(pessoa, beneficiario)) ??
    (difere(formatarCpf(primeira?.cpf), formatarCpf(cpf)) ||
    difere(lerDia(primeira?.dataNascimento), lerDia(dataNascimento)) ||
    (ehTitular === false && pessoas.length > 1)
      ? undefined
      : primeira)
  );
}
