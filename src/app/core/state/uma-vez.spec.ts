import { aindaAqui, lugar } from './ainda-aqui';
import { umaVez } from './uma-vez';

it('runs one at a time, tells for which, and is free again after a failure', async () => {
  const terminar: ((erro?: Error) => void)[] = [];
  const acao = vi.fn<(documento: string) => Promise<void>>(
    () =>
      new Promise<void>((pronto, falhar) =>
        terminar.push((erro) => (erro ? falhar(erro) : pronto())),
      ),
  );
  const baixar = umaVez(acao);

  const primeira = baixar('boleto');
  await baixar('recibo');
  expect(acao).toHaveBeenCalledExactlyOnceWith('boleto');
  expect([baixar.emCurso(), baixar.emCurso('boleto'), baixar.emCurso('recibo')]).toEqual([
    true,
    true,
    false,
  ]);

  terminar[0](new Error('sem rede'));
  await expect(primeira).rejects.toThrow('sem rede');
  expect(baixar.emCurso()).toBe(false);
  void baixar('recibo');
  expect(acao).toHaveBeenCalledTimes(2);
});

it('turns a ring on the tapped button, not on one tapped meanwhile, until a slow answer is there', async () => {
  vi.useFakeTimers();
  const responder: (() => void)[] = [];
  const abrir = umaVez(() => new Promise<void>((pronto) => responder.push(pronto)));
  const botoes = [1, 2].map(() => document.body.appendChild(document.createElement('button')));
  const girando = () => botoes.map((botao) => botao.getAttribute('aria-busy') === 'true');
  for (const botao of botoes) botao.addEventListener('click', () => void abrir());

  for (const botao of botoes) botao.click();
  vi.advanceTimersByTime(199);
  expect(girando()).toEqual([false, false]);
  vi.advanceTimersByTime(1);
  expect(girando()).toEqual([true, false]);
  responder[0]();
  await vi.advanceTimersByTimeAsync(0);
  expect(girando()).toEqual([false, false]);

  // An action that starts without a tap must not show a ring on the last tapped button.
  void abrir();
  vi.advanceTimersByTime(200);
  expect(girando()).toEqual([false, false]);
  vi.useRealTimers();
});

it('waits for what was tapped on a page only until the member leaves it', async () => {
  let visita = 1;
  lugar.visita = () => visita;
  const respostas: (() => void)[] = [];
  const acao = vi.fn(() => new Promise<void>((responder) => respostas.push(responder)));
  const abrir = umaVez(acao);
  const primeira = abrir();
  visita = 2;
  void abrir();
  void abrir();
  expect(acao).toHaveBeenCalledTimes(2);

  respostas[0]();
  await primeira;
  expect(abrir.emCurso()).toBe(true);
});

it.each([
  ['leads on where it was tapped', '/faturas', () => Promise.resolve('boleto'), ['boleto']],
  ['leads nowhere from another page', '/perfil', () => Promise.resolve('boleto'), []],
  [
    'tells of a failure where it was tapped',
    '/faturas',
    () => Promise.reject(new Error()),
    'falha',
  ],
  ['tells of none on another page', '/perfil', () => Promise.reject(new Error()), []],
] as const)('%s', async (_, depois, responder, desfecho) => {
  const abertos: string[] = [];
  lugar.atual = () => '/faturas';
  const abrir = umaVez(async () =>
    abertos.push(await aindaAqui(Promise.resolve().then(responder))),
  );

  const toque = abrir().then(
    () => abertos,
    () => 'falha',
  );
  lugar.atual = () => depois;
  expect(await toque).toEqual(desfecho);
  expect(abrir.emCurso()).toBe(false);
});
