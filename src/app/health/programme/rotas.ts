/**
 * Absolute in-app paths for the programme's forms and glucose meter pages.
 */
export const FORMULARIOS = '/produtos/formularios-lumio-bem';
export const GLICOSIMETRO = '/produtos/glicosimetro';
