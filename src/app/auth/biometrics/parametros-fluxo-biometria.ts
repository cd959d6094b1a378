/**
 * What a face check is opened with, and what its pages hand on to each other. It travels beside the
 * navigation: an address can't say that a check has succeeded.
 */
export interface ParametrosFluxoBiometria {
  /** Where a success leads: the JSON text of a path or of its segments, or the segments. */
  rota?: string | readonly string[];
  /** Where the member is led who gives up, in the same forms. */
  rotaErro?: string | readonly string[];
  /** On the button that goes on after a success. */
  nomeFuncionalidade?: string;
  /** Opened in the in-app browser after a success. */
  linkExterno?: string;
  /** False: a success opens nothing, and only wakes whoever waits for it. */
  navegarAoFinalizar?: boolean | string;
  isCadastro?: boolean;
  sucessoOuFracasso?: boolean;
  /** For the page that a success leads to. */
  dados?: Record<string, unknown>;
  /** The instructions were opened as help. */
  acessoViaAjuda?: boolean;
}
