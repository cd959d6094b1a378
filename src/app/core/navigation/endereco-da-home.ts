import { ehFaculdade } from '#core/config/environment';

export function enderecoDaHome(): string {
  return ehFaculdade() ? '/faculdadevestra/home' : '/orbel/home';
}

/** The college has one of its own, from which back leads to its home. */
export function enderecoDoPerfil(): string {
  return ehFaculdade() ? '/faculdadevestra/configuracao' : '/orbel/configuracao';
}
