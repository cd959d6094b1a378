/**
 * What a face check is opened with, and what its pages pass on to each other. It travels in the navigation's
 * state: from a URL, anybody could claim that a check has succeeded.
 */
export interface ParametrosFluxoBiometria {
  /** The route that opens after a success: its segments, or the JSON text of a path or of segments. */
  rota?: string | readonly string[];
  /** The route that opens when the member gives up, in the same forms. */
  rotaErro?: string | readonly string[];
  /** The text of the button that leads on after a success. */
  nomeFuncionalidade?: string;
  /** URL that opens in the in-app browser after a success. */
  linkExterno?: string;
  /**
   * False: a success opens no page. The subscriber that waits for `biometriaFinalizada$` leads the member on.
   */
  navegarAoFinalizar?: boolean | string;
  isCadastro?: boolean;
  sucessoOuFracasso?: boolean;
  /** Data for the page that opens after a success. */
  dados?: Record<string, unknown>;
  /** The instructions were opened by the help button. */
  acessoViaAjuda?: boolean;
}
