/** A message of the back end that members see as soon as they open the home. */
export interface PopupNovidade {
  idPopup: number | string;
  titulo?: string;
  /** HTML. */
  subtitulo?: string;
  imagem?: string;

  publicoCooperado?: boolean;
  publicoBeneficiario?: boolean;
  distribuicaoDiferenciada?: boolean;
  /** The member doesn't want to see the pop-up again. */
  ignorarPopup?: boolean;
  possuiLimiteVisualizacao?: boolean;
  quantidadeLimiteVisualizacao?: number;
  quantidadeVisualizacaoAtual?: number;

  customBotaoAcao?: boolean;
  textoBotaoAcao?: string;
  /** Whether `linkBotaoAcao` is a URL outside the app. Otherwise it is a route. */
  linkExterno?: boolean;
  linkBotaoAcao?: string | null;
  /** Where to find the section that the button opens, such as "Plano de Saúde > Guia Médico". */
  paginaApp?: string;
  idAreaPlanoSaudeSecao?: number | null;
}
