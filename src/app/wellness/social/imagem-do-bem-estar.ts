import { environment } from '#core/config/environment';

/** Pictures of this area come in blue for the insurer's look, in green for the others. */
export function imagemDoBemEstar(nome: string): string {
  return `assets/img/zad-iziro/${nome}-${environment.theme === 'dezeviz' ? 'blue' : 'green'}.svg`;
}
