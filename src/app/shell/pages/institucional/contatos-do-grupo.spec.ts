import { contatosDoGrupo, iconeDoGrupo, trataResponse } from './contatos-do-grupo';

const grupo = (icone: string, ...contatos: unknown[]) => ({
  icone,
  titulo: '',
  texto: '',
  contatos,
});

it.each([undefined, null, '', '{', 'null'])(
  'leaves a record with the contacts %s as it is',
  (texto) => {
    const registro = { textoIntroducao: 'Olá', contatosStr: texto };
    expect(trataResponse(registro)).toBe(registro);
  },
);

it('reads the contacts, and knows which can be called or written to', () => {
  const contatosStr = JSON.stringify([
    grupo(
      'fa fa-envelope-o',
      { valor: 'ouvidoria@exemplo.com.br' },
      { id: 3, nome: 'Capitais', numero: '0800 555 0142' },
      'Rua das Acácias, 100',
    ),
  ]);
  const [lido] = trataResponse({ contatosStr })!.contatos!;
  expect(iconeDoGrupo(lido)).toBe('fal fa-envelope');
  expect(contatosDoGrupo(lido).map(({ valor, href }) => [valor, href])).toEqual([
    ['ouvidoria@exemplo.com.br', 'mailto:ouvidoria@exemplo.com.br'],
    ['0800 555 0142', 'tel:08005550142'],
    ['Rua das Acácias, 100', undefined],
  ]);
});
