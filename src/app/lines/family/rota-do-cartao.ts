import { environment } from '#core/config/environment';

/** The page of a cooperative's card, in the layout that the tenant has. */
export function obterRotaCarteira(numeroCarteira: string): string[] {
  const nacional = environment.tipoCarteiraSingular === 'brasil';
  return ['/produtos', `saude-singular-carteira${nacional ? '-brasil' : ''}`, numeroCarteira];
}
