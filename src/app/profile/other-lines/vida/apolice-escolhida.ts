/**
 * The key in local storage for the life policy whose registration is open. It is still there after a reload.
 */
export const APOLICE_ESCOLHIDA = 'apoliceDadosCadastraisVida';
