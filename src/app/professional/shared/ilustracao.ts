import { environment } from '../../core/config/environment';

/** The file of a picture that the insurer's look has in its own colours. */
export function ilustracao(nome: string): string {
  return `assets/img/${nome}${environment.theme === 'dezeviz' ? '-dezeviz' : ''}.svg`;
}
