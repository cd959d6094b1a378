import { environment } from '#core/config/environment';

export function imagemSemResultados(): string {
  return environment.theme === 'dezeviz'
    ? 'assets/img/produtos/exclamacao-circle-dezeviz.svg'
    : 'assets/img/produtos/exclamacao-circle.svg';
}
