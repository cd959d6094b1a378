import { enderecoInteiro } from './navegador';

it.each([
  ['tel:0800 555 0142', 'tel:08005550142'],
  ['https://x.com/meu contrato.pdf?c=[CPF]', 'https://x.com/meu%20contrato.pdf?c=[CPF]'],
  ['mailto:ajuda@x.com?subject=Meu plano', 'mailto:ajuda@x.com?subject=Meu%20plano'],
  ['/paginas/clube', `${location.origin}/paginas/clube`],
])('opens "%s" as %s', (escrito, aberto) => {
  expect(enderecoInteiro(escrito)).toBe(aberto);
});
