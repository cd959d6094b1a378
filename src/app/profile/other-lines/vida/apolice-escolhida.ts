/** The life policy whose registration is open, in local storage: it outlasts a reload. */
export const APOLICE_ESCOLHIDA = 'apoliceDadosCadastraisVida';
