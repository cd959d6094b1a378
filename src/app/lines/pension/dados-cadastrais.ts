/** A person insured by a life policy. */
export interface SeguradoVida {
  nomeCivil: string;
  numeroDocCliente: string;
  /** May be followed by a blank and a time. */
  dataNascimento?: string;
  emailCliente?: string | null;
  telefones?: { numeroDDD: string; numeroTelefone: string }[] | null;
  enderecos?:
    | Partial<
        Record<
          | 'nomeLogradouro'
          | 'bairroEndereco'
          | 'cidadeEndereco'
          | 'estadoEndereco'
          | 'complementoEndereco'
          | 'numeroCEP',
          string
        >
      >[]
    | null;
}

export interface AtualizacaoVida {
  nr_cnpj_cpf: string;
  cd_proposta?: string;
  ddd_telefone?: string;
  telefone?: string;
  nm_email?: string | null;
}

export interface DadosCadastraisPrevidencia {
  idPessoa: string;
  numeroDocCliente: string;
  emails?: { idEmail: string; edEmail: string }[] | null;
  /** `numeroTelefone` includes the area code. Every `tipoTelefone` but "Celular" is a landline. */
  telefones?: { idTelefone: string; numeroTelefone: string; tipoTelefone: string }[] | null;
}

export interface AtualizacaoPrevidencia extends Pick<
  DadosCadastraisPrevidencia,
  'emails' | 'telefones'
> {
  idPessoa: number;
  numeroDocCliente: number;
  token?: string;
}
