/* The priorities of the handlers for the phone's back button. The highest one runs first. */

/** For `BotaoVoltarService`. It comes before Ionic's own handlers, which then don't run. */
export const PRIORIDADE_DO_VOLTAR = 9999;

/** For a window, while it is open. */
export const PRIORIDADE_DA_JANELA = PRIORIDADE_DO_VOLTAR + 1;

/**
 * For the back button in the page's header, which the phone's back button then taps. `BotaoVoltarService`,
 * which knows fixed targets for some pages, comes first.
 */
export const PRIORIDADE_DA_PAGINA = PRIORIDADE_DO_VOLTAR - 1;
