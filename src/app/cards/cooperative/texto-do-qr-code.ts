import { formatarDia } from '#core/text/dia';
import type { DadosCartaoVestra } from '../dados-cartao-vestra';

/** The content of the QR code that providers scan: the card's fields in a fixed order and length. */
export function montarTextoQrCode(cartao: DadosCartaoVestra, token = ''): string {
  const inicio = (texto: string | null | undefined, letras: number) =>
    (texto ?? '').slice(0, letras);
  return [
    token ? '2' : '3',
    '01',
    cartao.carteira,
    inicio(cartao.nomeBeneficiario, 25),
    formatarDia(cartao.dataNascimento),
    cartao.sexo ?? 'M',
    inicio(cartao.cns, 15),
    formatarDia(cartao.dataValidadeCarteira),
    inicio(cartao.redeAtendimento, 4),
    inicio(cartao.codigoProdutoAns, 20),
    inicio(cartao.nomeSocial, 25),
    ...(token ? [token] : []),
  ].join('=');
}
