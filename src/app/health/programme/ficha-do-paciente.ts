import type { Beneficiario } from '../../core/models/beneficiario';
import { type Dayjs, lerData } from '../../core/text/dayjs';
import type { DadosCadastraisDoPrograma } from './programa';

/** A person as the programme's care system wants one. Each of its calls writes dates its own way. */
export function fichaDoPaciente(
  beneficiario: Beneficiario,
  { familias, enderecos }: DadosCadastraisDoPrograma,
  validadeDaCarteira: string | undefined,
  escreverData: (data: Dayjs) => string,
) {
  const pessoa = familias?.[0]?.beneficiarios?.[0];
  const endereco = enderecos?.[0];
  const data = (texto?: string) =>
    texto && lerData(texto).isValid() ? escreverData(lerData(texto)) : null;
  return {
    nrCarteira: beneficiario.numeroCarteira,
    cPF: pessoa?.cpf,
    dtNascimento: data(pessoa?.dataNascimento),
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
