import { ehFaculdade } from '#core/config/environment';

export function enderecoDaHome(): string {
  return ehFaculdade() ? '/faculdadevestra/home' : '/orbel/home';
}
