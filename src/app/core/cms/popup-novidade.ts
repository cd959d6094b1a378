/** What the back end wants members to know as soon as they open the home. */
export interface PopupNovidade {
  idPopup: number | string;
  titulo?: string;
  /** HTML. */
  subtitulo?: string;
  imagem?: string;

  publicoCooperado?: boolean;
  publicoBeneficiario?: boolean;
  distribuicaoDiferenciada?: boolean;
  /** The member doesn't want to see it again. */
  ignorarPopup?: boolean;
  possuiLimiteVisualizacao?: boolean;
  quantidadeLimiteVisualizacao?: number;
  quantidadeVisualizacaoAtual?: number;

  customBotaoAcao?: boolean;
  textoBotaoAcao?: string;
  /** `linkBotaoAcao` leads out of the app; otherwise it is a route. */
  linkExterno?: boolean;
  linkBotaoAcao?: string | null;
  /** Where the section stands to which the button leads: "Plano de Saúde > Guia Médico". */
  paginaApp?: string;
  idAreaPlanoSaudeSecao?: number | null;
}
