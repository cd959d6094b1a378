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
