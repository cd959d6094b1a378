import { semNumeros } from '#core/text/sem-numeros';

it.each([
  ['https://app.example/insere-nova-senha-dezeviz/123456', '/insere-nova-senha-dezeviz/?'],
  [
    'https://app.example/insere-senha-pronto?cpf=529.982.247-25&a=1',
    '/insere-senha-pronto?cpf=?&a=1',
  ],
  ['https://app.example/orbel/news-detail/101', '/orbel/news-detail/101'],
])('measures %s without what is personal in it', (endereco, medido) => {
  expect(semNumeros(endereco)).toBe(`https://app.example${medido}`);
});
