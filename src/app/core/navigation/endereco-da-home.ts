import { ehFaculdade } from '#core/config/environment';

export function enderecoDaHome(): string {
  return ehFaculdade() ? '/faculdadevestra/home' : '/orbel/home';
}

/** The college has its own profile page, whose back button leads to the college's home. */
export function enderecoDoPerfil(): string {
  return ehFaculdade() ? '/faculdadevestra/configuracao' : '/orbel/configuracao';
}
