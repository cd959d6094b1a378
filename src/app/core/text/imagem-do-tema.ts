import { environment } from '#core/config/environment';

/** A picture under assets/img that the insurer's look has in its own colours. */
export function imagemDoTema(nome: string): string {
  return `assets/img/${nome}${environment.theme === 'dezeviz' ? '-dezeviz' : ''}.svg`;
}
