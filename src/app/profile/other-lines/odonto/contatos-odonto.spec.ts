import { contatosSobre, lerContatosOdonto } from './contatos-odonto';

const telefone = (numSeqContato: number, numTelefone: string) => ({
  numSeqContato,
  tipoContato: 'Celular',
  numeroDDD: '21',
  numTelefone,
});
const pessoa = (...telefones: ReturnType<typeof telefone>[]) => ({
  telefones: { telefone: telefones },
});
const novo = { original: { sequencial: 0, tipo: 'C', valor: '' }, tipo: 'C' } as const;

it('adds and removes nothing a second time when the first answer was lost', () => {
  const [retirado] = lerContatosOdonto(pessoa(telefone(2, '911111111'))).telefones;
  const formulario = [{ ...novo, valor: '(21) 92222-2222' }];
  expect(contatosSobre(pessoa(telefone(2, '911111111')), formulario, [retirado])).toEqual({
    mantidos: [{ sequencial: 0, tipo: 'C', valor: '(21) 92222-2222' }],
    excluidos: [retirado],
  });
  expect(contatosSobre(pessoa(telefone(3, '922222222')), formulario, [retirado])).toEqual({
    mantidos: [{ sequencial: 3, tipo: 'C', valor: '(21) 92222-2222' }],
    excluidos: [],
  });
});

it('adds a number again that was just removed', () => {
  const atual = pessoa(telefone(2, '911111111'));
  const [retirado] = lerContatosOdonto(atual).telefones;
  expect(contatosSobre(atual, [{ ...novo, valor: '21911111111' }], [retirado])).toMatchObject({
    mantidos: [{ sequencial: 0 }],
    excluidos: [{ sequencial: 2 }],
  });
});

it("reads a dependant's phone beside an empty list of the holder's, and beside one without number", () => {
  const doDependente = {
    numSeqContatoDep: 4,
    tipoContatoDep: 'Celular',
    numeroDDDDep: '21',
    numTelefoneDep: '933333333',
  };
  const { telefones } = lerContatosOdonto({
    ...pessoa(),
    telefonesDep: { telefoneDep: [{ ...doDependente, numTelefoneDep: '' }, doDependente] },
  });
  expect(telefones).toEqual([{ sequencial: 4, tipo: 'C', valor: '(21) 93333-3333' }]);
});

it('takes no e-mail for the phone of the same number', () => {
  const emails = { email: [{ numSeqContato: 2, endEmail: 'ana@vestra.com.br' }] };
  const atual = { ...pessoa(telefone(2, '911111111')), emails };
  const lidos = lerContatosOdonto(atual);
  const [celular, email] = [...lidos.telefones, ...lidos.emails];
  const formulario = [
    { original: celular, tipo: celular.tipo, valor: '(21) 92222-2222' },
    { ...email, original: email },
  ];
  expect(contatosSobre(atual, formulario, []).mantidos).toEqual([
    { ...celular, valor: '(21) 92222-2222' },
    email,
  ]);
});
