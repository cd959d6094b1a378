/** The settings of the CMS section for the cooperative's teleconsultations. A missing switch is off. */
export interface ConfiguracaoTeleconsulta {
  validarPlanoPersonal?: boolean;
  habilitarFluxoImediato?: boolean;
  habilitarFluxoAgendado?: boolean;
  habilitarFluxoPresencial?: boolean;
  ignorarSelecaoBeneficiarioUnico?: boolean;
  exibirServico?: boolean;
  obrigatoriedadeServico?: boolean;
  exibirTipoAtendimento?: boolean;
  obrigatoriedadeTipoAtendimento?: boolean;
  multiplosAgendamentosMensagemPorServico?: boolean;
  multiplosAgendamentosReagendar?: boolean;
  habilitarQuestionario?: boolean;
  buscarMedicosAoAbrirTela?: boolean;
  /** The request for reference doctors contains this maximum number of doctors, and this limit of days. */
  totalMedicosExibicao?: number;
  limiteDiasAtendimento?: number;
  habilitarSuaPosicao?: boolean;
  habilitarReagendarAtendimento?: boolean;
  /** HTML. */
  oQueEhTeleconsulta?: string;
}
