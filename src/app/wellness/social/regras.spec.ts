import { type NivelDoCatalogo, resumirConquistas } from './conquista-vm';
import { escreverPontuacao } from './achievements/shared/pontuacao-display-component';
import { toVM } from './objetivo-vm';
import { textoDasCurtidas } from './texto-das-curtidas';

it.each([
  [false, 0, [], 'Seja o primeiro a curtir'],
  [false, 1, [''], '1 curtida'],
  [false, 2, ['Ana', 'Bia'], 'Curtido por Ana e Bia'],
  [false, 3, ['Ana', 'Bia'], 'Curtido por Ana e mais 2 pessoas'],
  [false, 1, ['eu', 'Ana'], 'Curtido por Ana'],
  [true, 2, ['eu', 'Ana'], 'Curtido por você e Ana'],
  [true, 5, [], 'Curtido por você e mais 4 pessoas'],
])('words the likes: own %s, %i in all, known %j', (curtiu, total, nomes, texto) => {
  const pessoas = nomes.map((nome) => ({ id: nome, nome }));
  expect(textoDasCurtidas(curtiu, pessoas, 'eu', total)).toBe(texto);
});

it.each([
  [2500, 10_000, 'distance', '2,5 / 10 km'],
  [1_234_567, 2_000_000, 'distance', '1.235 / 2.000 km'],
  [299.75, 800, 'distance', '299,75 / 800 m'],
  [8368, 16_736, 'normenergy', '2 / 4 MET h'],
  [1, 2, 'outra', ''],
])('writes %i of %i in %s', (atual, alvo, unidade, texto) => {
  expect(escreverPontuacao(atual, alvo, unidade).join(' / ')).toBe(texto);
});

it.each([
  [[], 0, 'naoiniciado', 0],
  [[11], 0, 'primeiroEmAndamento', 0],
  [[10, 20], 2, 'segundoEmAndamento', 2],
  [[10, 20, 30], 2, 'concluido', 3],
])('chains the tiers of an achievement at %j', (valores, tierAtual, status, realizadas) => {
  // The wellness engine sends some numbers as texts, and may leave out 0.
  const niveis = [10, 20, 30].map(
    (valorAlvo, i) =>
      ({ tier: i ? `${i}` : undefined, valorAlvo: `${valorAlvo}` }) as NivelDoCatalogo,
  );
  const doMembro = valores.length ? { a: valores.map((valor, tier) => ({ tier, valor })) } : {};
  expect(resumirConquistas({ a: niveis }, doMembro)).toMatchObject({
    conquistas: [{ tierAtual, status }],
    total: 3,
    realizadas,
  });
});

it('adds up how far a goal is, also where its numbers come as texts', () => {
  const objetivos = [
    { texto: 'Ande', valor: '2', valorAlvo: '2' },
    { texto: 'Corra', valor: 2, valorAlvo: 5 },
    { texto: 'Nade', valor: null },
  ];
  const meta = toVM({ id: '1', principal: '', corpo: '', objetivos });
  expect(meta).toMatchObject({ valor: 4, valorAlvo: 7 });
  expect(meta.objetivos[2].valor).toBeUndefined();
});

it.each([
  ['active', true, 'assinado'],
  [null, false, 'assinadosemID'],
  ['available', false, 'naoassinado'],
  [undefined, true, 'indefinido'],
] as const)('reads a goal that is %s', (disponibilidade, comID, status) => {
  const mensagem = { id: '1', principal: '![Foto] [k1]Ande', corpo: '', disponibilidade };
  expect(toVM(mensagem, comID)).toMatchObject({ status, subtitulo: 'Ande' });
});
