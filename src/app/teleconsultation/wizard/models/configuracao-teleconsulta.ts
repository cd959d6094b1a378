/** The switches of the cooperative's teleconsultation section. What is absent is off. */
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
  /** How many reference doctors are asked for, and within how many days. */
  totalMedicosExibicao?: number;
  limiteDiasAtendimento?: number;
  habilitarSuaPosicao?: boolean;
  habilitarReagendarAtendimento?: boolean;
  /** HTML. */
  oQueEhTeleconsulta?: string;
}
