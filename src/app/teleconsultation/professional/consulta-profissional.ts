/** A teleconsultation that a doctor has opened. */
export interface ConsultaProfissional {
  numeroGuiaOperadora?: string;
  nomeBeneficiario: string;
  numeroCarteira: string;
  dataSolicitacao?: string;
  /** Why the consultation was refused, if it was. */
  motivoGlosa?: string | null;
  urlSalaAtendimentoProfissionalMobileOriginal?: string;
  urlPaciente?: string;
}

export interface ChaveDaConsulta {
  agendamentoId: string | number;
  carteira: string;
  nomePaciente: string;
  tipoSolicitacao: string;
}

export interface SolicitacaoConsultaProfissional {
  numeroCarteira: string;
  /** The code that the patient's digital card shows at the moment. */
  tokenBeneficiario: string;
  email: string;
  telefone: string;
}

export interface DadosUsuarioTeleconsulta {
  email?: string | null;
  telefoneCelular?: string | null;
}
