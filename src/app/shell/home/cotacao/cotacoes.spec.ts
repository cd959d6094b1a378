/*
 * Checks that offers are merged by product and that shuffling always changes the order.
 */
import { completarComOfertas, cotacoes, embaralhar } from './cotacoes';

it('takes over what the broker says of a product', () => {
  const ofertas = [{ produto: 'Vida', utm: 'campanha' }, { produto: 'Outro' }];
  const [residencial, vida] = completarComOfertas(cotacoes, ofertas);
  expect(residencial).toBe(cotacoes[0]);
  expect(vida).toEqual({ ...cotacoes[1], utm: 'campanha' });
});

it('never puts the same order twice in a row', () => {
  // Equal keys make the stable sort keep the old order, which forces the fallback that moves the
  // first item to the end.
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  const nova = embaralhar(cotacoes);
  expect(nova).not.toEqual(cotacoes);
  expect(new Set(nova)).toEqual(new Set(cotacoes));
  vi.restoreAllMocks();
});
