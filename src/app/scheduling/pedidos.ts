import type { Codigo } from '#core/text/mesmo-codigo';
import type { Contrato, Criterios } from './agendamento';

export interface BuscaEspecialidades {
  carteira: string;
  cpf: string;
  codigoTipoProfissional: number;
  formaAtendimento: number;
  tipoAtendimento: number;
}

export interface BuscaProfissionais {
  carteira: string;
  codigoTipoProfissional: number;
  descricaoTipoProfissional: string;
  codigoEspecialidade: number;
  descricaoEspecialidade: string;
  nomeProfissional?: string | null;
  /** "H" for men, "M" for women, "A" or empty for both. */
  sexoProfissional: string;
  codigoClinica?: number | null;
  latitude: number | string | null;
  longitude: number | string | null;
  formaAtendimento: number;
  retornarIndisponiveis?: 0 | 1;
  /** "YYYY-MM-DD". */
  dataInicial?: string;
  dataFinal?: string;
  manha?: boolean;
  tarde?: boolean;
  homem?: boolean;
  mulher?: boolean;
  /** The postcode for a collection at home. */
  cepClienteMarcacao?: string;
  tipoAtendimento?: number;
}

export interface BuscaDetalhesProfissional extends Contrato {
  carteira: string;
  codigoLocal?: number;
  codigoProfissional: number;
  codigoClienteLocal?: number;
  crm: string;
  criterios?: Criterios;
  listaHorariosSistemaIntegrado?: unknown;
}

export interface BuscaReagendamento {
  carteira: string;
  codigoTipoProfissional?: Codigo;
  descricaoTipoProfissional?: string;
  codigoEspecialidade?: Codigo;
  descricaoEspecialidade?: string;
  nomeProfissional?: string;
  codigoProfissional?: Codigo;
  formaAtendimento: Codigo;
}

export interface BuscaValidacoes {
  carteira: string;
  idHorario: number;
  horaAtendimento: string;
  codigoTipoAgendamento?: number;
  codigoConvenio?: number;
  criterios: Criterios;
}

export interface EnderecoColeta {
  cep: string;
  endereco: string;
  numero: string;
  complemento: string;
  referencia: string;
  cidade: string;
  bairro: string;
  uf: string;
}

export interface SolicitacaoAgendamento extends Contrato {
  carteira: string;
  idHorario: number;
  idProgramacao?: number;
  horaAtendimento: string;
  codigoTipoAgendamento?: number;
  codigoLocalIntegracao?: string;
  precoAtendimento?: number;
  exigeConfirmacaoLeituraAlertas?: boolean;
  confirmaAlertaPreMarcacao?: boolean;
  codigoProfissional?: Codigo;
  codigoLocal?: number;
  codigoEspecialidade?: Codigo;
  emailCliente?: string;
  criterios: Criterios;
  desTipoHorario?: string;
  desCodigoHorarioIntegracao?: string;
  desCodigoIntegracaoInterno?: string;
  retornarIndisponiveis?: 0 | 1;
  /** The postcode for a collection at home. */
  cepClienteMarcacao?: string;
  fotos?: string[];
  dadosColetaExames?: { enderecoColeta: EnderecoColeta };
}
