/*
 * Checks the QR text without and with a token: the leading 3 or 2, the name cut to 25 characters,
 * and a missing `sexo` becoming M while an empty one stays empty.
 */
import { montarTextoQrCode } from './texto-do-qr-code';

const cartao = {
  carteira: '0865',
  nomeBeneficiario: 'Maria Aparecida dos Santos Albuquerque',
  dataNascimento: '1957-12-08T00:00:00',
  redeAtendimento: 'NA08 Ampla',
};

it.each([
  [{}, '', '3=01=0865=Maria Aparecida dos Santo=08/12/1957=M===NA08=='],
  [
    { sexo: '', nomeSocial: 'Cida' },
    '42',
    '2=01=0865=Maria Aparecida dos Santo=08/12/1957====NA08==Cida=42',
  ],
])('writes the QR text of a card with %o and the token "%s"', (campos, token, texto) => {
  expect(montarTextoQrCode({ ...cartao, ...campos }, token)).toBe(texto);
});
