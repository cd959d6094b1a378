import { environment } from '#core/config/environment';

/** The route of a cooperative's card. The tenant decides which of the two layouts it has. */
export function obterRotaCarteira(numeroCarteira: string): string[] {
  const nacional = environment.tipoCarteiraSingular === 'brasil';
  return ['/produtos', `saude-singular-carteira${nacional ? '-brasil' : ''}`, numeroCarteira];
}
