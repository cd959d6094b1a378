export interface TelefonesSac {
  telefones?: { telefone: string }[] | null;
  telefonesDezeviz?: { telefone: string }[] | null;
}

export interface HorarioAtendimento {
  /** A day of the week, or "Feriado". */
  nome: string;
  horaInicio?: string;
  horaFim?: string;
  diaTodo?: boolean;
}

export const TipoContatoSac = { telefone: 1, whatsapp: 2, email: 3, site: 4, endereco: 5 } as const;
export type TipoContatoSac = (typeof TipoContatoSac)[keyof typeof TipoContatoSac];

/** One way to reach the service desk. */
export interface ContatoSac {
  id: number;
  idTipoContato: TipoContatoSac;
  numero?: string;
  observacao?: string;
  emailPrincipal?: string;
  endereco?: string;
  url?: string;
  /** Members choose a protocol before they write a message. */
  fluxoOuvidoria?: boolean;
  protocoloObrigatorio?: boolean;
  contatoEmailTempoResposta?: string;
}

export interface TipoAtendimentoSac {
  nome: string;
  habilitarOuvidoria?: boolean;
  tipoAtendimentoFormulario?: {
    formularioManifestacao?: boolean;
    formularioReanalise?: boolean;
  } | null;
  horarios?: HorarioAtendimento[] | null;
  contatos?: ContatoSac[] | null;
}

/** By platform: "singular", "odonto", "dezeviz", "faculdadeVestra", or "cooperados" for doctors. */
export type CatalogoAtendimento = Record<string, TipoAtendimentoSac[] | null | undefined>;

export interface SubAssuntoContato {
  id: number;
  nome: string;
}

export interface AssuntoContato extends SubAssuntoContato {
  labelSubcategoria?: string | null;
  subAssuntos?: SubAssuntoContato[] | null;
}

export interface ContatoEmailEnvio {
  idContato: number;
  idAssunto: number;
  idSubAssunto?: number | null;
  /** Only visitors give name, e-mail and phone: the back end knows members. */
  nome?: string;
  email?: string;
  telefone?: string;
  cpf: string;
  mensagem: string;
  /** The back end's answers to the uploads. */
  anexos?: unknown[] | null;
  numeroProtocolo?: string;
  enviarCopia: boolean;
}

export interface AnexoFeedbackEnvio {
  base64: string;
  name: string;
}

export interface ManifestacaoOuvidoriaEnvio {
  protocolo: string;
  celular: string;
  email: string;
  endereco: string;
  numero: string;
  complemento: string;
  bairro: string;
  cidade: string;
  estado: string;
  cep: string;
  tipoManifestacao: string | null;
  mensagem: string;
  anexos: { nome: string; url?: string }[];
  carteira: string;
  tipoFormulario: 'manifestacao' | 'reanalise';
}
