import { environment } from '#core/config/environment';
import { simularTelefone } from '#test/telefone-de-teste';
import { enderecoInteiro, enderecoPermitido, exigirEnderecoSeguro } from './no-navegador';

it.each([
  ['tel:0800 555 0142', 'tel:08005550142'],
  ['https://x.com/meu contrato.pdf?c=[CPF]', 'https://x.com/meu%20contrato.pdf?c=[CPF]'],
  ['mailto:ajuda@x.com?subject=Meu plano', 'mailto:ajuda@x.com?subject=Meu%20plano'],
  ['/paginas/clube', `${location.origin}/paginas/clube`],
])('opens "%s" as %s', (escrito, aberto) => {
  expect(enderecoInteiro(escrito)).toBe(aberto);
});

it.each([
  ['https://x.com', true],
  ['/paginas/clube', true],
  ['WhatsApp://send?phone=5511', true],
  ['geo:-23.5,-46.6', true],
  [' java\nscript:alert(1)', false],
  ['file:///data/data/app/databases', false],
  ['intent://pay#Intent;package=com.x;end', false],
  ['content://contacts/people', false],
])('%j may open: %s', (endereco, pode) => {
  const abrir = expect(() => exigirEnderecoSeguro(endereco));
  if (pode) abrir.not.toThrow();
  else abrir.toThrow('Endereço inválido');
});

it.each([
  ['a released app', 'https://api.x.com/', 'https://x.com/a.pdf'],
  ['a trial', 'http://192.168.0.2:4201/api/', 'http://x.com/a.pdf'],
])('asks for an old link as the phone allows it to %s', (_, apiUrl, pedido) => {
  const desligar = simularTelefone('android');
  environment.apiUrl = apiUrl;
  expect(enderecoPermitido('http://x.com/a.pdf')).toBe(pedido);
  desligar();
});
