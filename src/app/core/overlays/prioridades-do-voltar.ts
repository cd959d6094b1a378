/*
 * Who hears the phone's back button first.
 */

/** Comes before Ionic's own handlers, which then do not run. */
export const PRIORIDADE_DO_VOLTAR = 9999;

/** For a window, while it is open. */
export const PRIORIDADE_DA_JANELA = PRIORIDADE_DO_VOLTAR + 1;

/** For the page's own back button, which the phone's then stands for. The fixed targets come first. */
export const PRIORIDADE_DA_PAGINA = PRIORIDADE_DO_VOLTAR - 1;
