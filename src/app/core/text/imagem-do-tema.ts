import { environment } from '#core/config/environment';

/** The path of a picture in assets/img that exists a second time in the insurer's colours. */
export function imagemDoTema(nome: string): string {
  return `assets/img/${nome}${environment.theme === 'dezeviz' ? '-dezeviz' : ''}.svg`;
}
