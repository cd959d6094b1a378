/**
 * Base path of the health authorisations, and the list's path built on it.
 */
export const AUTORIZACOES_SAUDE = '/produtos/saude-seguradora-autorizacoes';
export const LISTA_DE_AUTORIZACOES = `${AUTORIZACOES_SAUDE}/lista`;
