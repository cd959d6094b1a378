/*
 * The records that the insurer's dental, life and property lines keep of a person, and the changes that they
 * take.
 */

export interface ContatosOdonto {
  endereco?: Partial<
    Record<'cep' | 'logradouro' | 'complemento' | 'bairro' | 'cidade' | 'estado', string>
  > | null;
  emails?: { email?: { numSeqContato: number; endEmail: string }[] | null } | null;
  emailsDep?: { emailDep?: { numSeqContatoDep: number; endEmailDep: string }[] | null } | null;
  telefones?: {
    telefone?:
      | { numSeqContato: number; tipoContato: string; numeroDDD: string; numTelefone: string }[]
      | null;
  } | null;
  telefonesDep?: {
    telefoneDep?:
      | {
          numSeqContatoDep: number;
          tipoContatoDep: string;
          numeroDDDDep: string;
          numTelefoneDep: string;
        }[]
      | null;
  } | null;
}

export interface MovimentoDeContato {
  /** "I" inserts, "A" changes, "E" deletes. */
  tipoOperacao: 'I' | 'A' | 'E';
  sequencial: number;
  /** "C" is a mobile phone, "T" a landline, "E" an e-mail. */
  classificacaoContrato: 'C' | 'T' | 'E';
  tipoContato: 'P' | '';
  numeroDddTelefone: number;
  numeroTelefone: number;
  enviaSms: false;
  enderecoEmail: string;
  enviaEmail: false;
}

export interface MovimentacaoOdonto {
  numeroAssociadoOuCarteiraTitular: string;
  usuario: string | null;
  dadosAtualizados: 'N';
  contatos: MovimentoDeContato[];
  enderecos: null;
}

export interface DadosBeneficiarioRamosElementares {
  /** 0 if the record was found. */
  returnCode: number;
  numeroDocCliente: string;
  dataNascimento?: string;
  descSexo?: string;
  descEstadoCivil?: string;
  emailCliente?: string | null;
  /** "2" is the mobile phone, "1" the landline. */
  telephoneInfoList?: { tipoTelefone: string; numeroDDD?: string; numeroTelefone: string }[] | null;
  addressInfoList?:
    | Partial<
        Record<
          | 'cep'
          | 'nomeLogradouro'
          | 'numeroLogradouro'
          | 'bairro'
          | 'cidade'
          | 'estado'
          | 'complementoEndereco',
          string
        >
      >[]
    | null;
}

export interface AtualizacaoRamosElementares {
  numeroCelular?: string;
  numeroResidencial?: string;
  email?: string | null;
  cpf: string;
}
