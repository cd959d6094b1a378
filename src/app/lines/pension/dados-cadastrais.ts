/** Somebody whom a life policy insures. */
export interface SeguradoVida {
  nomeCivil: string;
  numeroDocCliente: string;
  /** A time may follow, after a blank. */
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
  /** The number has its area code. Any kind but "Celular" is a landline. */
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
