/*
 * Tests `Simulacao` through its public signals and methods, with a stub in place of the pension
 * service. `abrir` builds a fresh simulation from a small case description, sets its entry and
 * waits until the loading has settled. The tests then check the first step, the options on offer,
 * the validation of amounts and the request that results.
 */
import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import type { Cobertura, DetalheProposta } from '../../lines/pension/previdencia';
import { PrevidenciaService } from '../../lines/pension/previdencia-service';
import type { LinhaDeSaldo, Reserva, SaldoProposta } from '../../lines/pension/resgate';
import { Simulacao } from './simulacao';

/**
 * The cast allows a reserve with just the fields that these tests need. The partial limit of
 * 1000.1 is lower than the available 1500, so a mix-up of the two would show.
 */
const reserva = (identificadorReserva: string, nomeGrupo: string) =>
  ({
    identificadorReserva,
    nomeGrupo,
    valorDisponivel: 1500,
    saldoDisponivelResgateParcial: 1000.1,
  }) as Reserva;

/**
 * The default has nothing in its waiting period. The accent and the space in ' rênda' check that
 * group names are normalized; 'Pecúlio' is the reserve that isn't income.
 */
const saldo: SaldoProposta = {
  numeroProposta: '7',
  saldosProposta: [],
  saldosReserva: [reserva('A', ' rênda'), reserva('B', 'Pecúlio')],
  permiteResgateParcial: true,
  permiteResgateTotal: true,
};

/**
 * Each field overrides one part of the defaults in `abrir`; an empty case keeps them all.
 */
interface Caso {
  renda?: Partial<Cobertura>;
  carencia?: Partial<SaldoProposta>;
  tipoProduto?: string;
  situacaoEnum?: string;
}

/**
 * Effects and resources run asynchronously, so a test must wait here before it reads what they
 * changed.
 */
const assentar = () => TestBed.inject(ApplicationRef).whenStable();

async function abrir({
  renda,
  carencia,
  tipoProduto,
  situacaoEnum,
}: Caso = {}): Promise<Simulacao> {
  // Both regimes get the same balances. The stub has no `getDetalheProposta`, because the entry
  // already carries the detail and the simulation then skips that call.
  const useValue = {
    getSaldoProposta: () => of({ data: { ...saldo, ...carencia } }),
    simularResgateParcial: () => of({ data: {} }),
    ObterHistoricoSolicitacao: () =>
      of({
        responseStatus: { errorCode: 'SUCCESS' },
        result: { solicitacoes: [{ situacaoEnum }] },
      }),
  };
  TestBed.configureTestingModule({
    providers: [Simulacao, { provide: PrevidenciaService, useValue }],
  });
  const simulacao = TestBed.inject(Simulacao);
  // With `irretratavel` at 1 the regime is fixed, unless the case overrides it in the spread that
  // follows.
  const detalhe = {
    dadosProposta: { numero: '7', tipoProduto },
    coberturas: [{ nomeCobertura: 'Renda', grupo: 'Renda', irretratavel: 1, ...renda }],
  } as DetalheProposta;
  // Setting the entry starts the loading. With `total` false, a total withdrawal is preselected
  // just when the partial one is disabled.
  simulacao.entrada.set({ numero: '7', detalhe, total: false });
  await assentar();
  return simulacao;
}

describe('Simulacao', () => {
  // Columns: the case, the first step and the regime. A regime that can be changed stays undefined
  // until the member picks one, and an empty regime counts as regressive. The last two cases have
  // no open option, the final one because of a missing income reserve and a waiting period
  // together.
  it.each<[Caso, string, string | undefined]>([
    [{ renda: { irretratavel: 0 } }, 'comparacaoRegime', undefined],
    [{ renda: { irretratavel: false } }, 'comparacaoRegime', undefined],
    [{ renda: { regimeTributacao: 'Progressivo' } }, 'selecaoResgate', 'progressivo'],
    [{ renda: { regimeTributacao: '' } }, 'historicoContribuicoesFaixa', 'regressivo'],
    [
      { carencia: { permiteResgateParcial: false, permiteResgateTotal: false } },
      'selecaoResgate',
      'regressivo',
    ],
    [
      {
        tipoProduto: 'Tradicional',
        carencia: { permiteResgateTotal: false, saldosReserva: [reserva('B', 'Pecúlio')] },
      },
      'selecaoResgate',
      'regressivo',
    ],
  ])('begins %j at %s', async (caso, passo, regime) => {
    const simulacao = await abrir(caso);

    expect([simulacao.progress(), simulacao.regime()]).toEqual([passo, regime]);
  });

  // Columns: the flags, whether the partial and the total option are disabled, and whether the
  // total one is preselected. In the last row the null makes the waiting period unknown, so even
  // the false flag closes nothing.
  it.each([
    [{ permiteResgateTotal: false }, [false, true], false],
    [{ permiteResgateParcial: false }, [true, false], true],
    [{ permiteResgateParcial: false, permiteResgateTotal: null }, [false, false], false],
  ])('offers what the waiting period %j leaves', async (carencia, fechadas, total) => {
    const simulacao = await abrir({ carencia });

    expect(simulacao.dados()?.opcoes.map(({ disabled }) => disabled)).toEqual(fechadas);
    expect(simulacao.total()).toBe(total);
  });

  // The proposal must be traditional here: in others the 'Pecúlio' reserve would allow a partial
  // withdrawal.
  it('offers only the total withdrawal without a reserve that allows a partial one', async () => {
    const simulacao = await abrir({
      tipoProduto: 'Tradicional',
      carencia: { saldosReserva: [reserva('B', 'Pecúlio')] },
    });

    expect(simulacao.dados()?.opcoes.map(({ disabled }) => disabled)).toEqual([true, false]);
    expect(simulacao.total()).toBe(true);
  });

  // Requests under analysis or waiting for payment block a new one; a suspended request doesn't.
  it.each([
    ['EM_ANALISE', false],
    ['PENDENTE_PAGAMENTO', false],
    ['SUSPENSO', true],
  ])('allows another request beside one that is %s: %s', async (situacaoEnum, pode) => {
    expect((await abrir({ situacaoEnum })).podeSolicitarResgate()).toBe(pode);
  });

  // The proposal isn't traditional, so both fields are open, but the second stays empty. One cent
  // above 1000.10 is refused, the exact limit passes, and the request leaves out fund B.
  it('takes an amount up to the last cent available, and only of the funds that have one', async () => {
    const simulacao = await abrir();
    const [{ control }] = simulacao.campos();

    control.setValue('1.000,11');
    expect(simulacao.simularParcial(saldo)).toBe(false);
    control.setValue('1.000,10');
    expect(simulacao.simularParcial(saldo)).toBe(true);

    expect(simulacao.pedido()).toEqual({
      numeroProposta: '7',
      resgateTotal: false,
      regimeTributacao: 'regressivo',
      reservas: [{ identificadorReserva: 'A', valorResgate: 1000.1 }],
    });
  });

  // Amounts may arrive as strings and still count as present. A null in either the net total or a
  // reserve's amount counts as lacking.
  it.each([
    [{ valorLiquido: 900 }, 1500, false],
    [{ valorLiquido: '900.00' }, '1500.00', false],
    [{ valorLiquido: null }, 1500, true],
    [{ valorLiquido: 900 }, null, true],
  ])(
    'lacks the value of a total withdrawal of %j, %s: %s',
    async (linha, valorDisponivel, falta) => {
      const total = {
        ...saldo,
        saldosProposta: [linha as LinhaDeSaldo],
        saldosReserva: [{ ...reserva('A', 'Renda'), valorDisponivel: valorDisponivel as number }],
      };
      const simulacao = await abrir({ carencia: total });
      // This only sets the request; the result loads afterwards, so the test has to wait again.
      simulacao.simularTotal(total);
      await assentar();

      // Without a result `semValor` is false too, so the cases that expect false would otherwise
      // pass for the wrong reason.
      expect(simulacao.resultado.hasValue()).toBe(true);
      expect(simulacao.semValor()).toBe(falta);
    },
  );

  // The first attempt puts an error on both empty fields. An amount in one must clear the error of
  // the other, which the member never touched.
  it('asks every fund for an amount until one has it', async () => {
    const simulacao = await abrir();
    const [uma, outra] = simulacao.campos().map(({ control }) => control);

    expect(simulacao.simularParcial(saldo)).toBe(false);
    expect(outra.invalid).toBe(true);
    uma.setValue('0,10');
    // The errors are cleared by an effect, which hasn't run yet when `setValue` returns.
    await assentar();

    expect(outra.valid).toBe(true);
  });

  it('opens only the income reserves of a traditional proposal', async () => {
    const simulacao = await abrir({ tipoProduto: 'Tradicional' });

    expect(simulacao.campos().map(({ control }) => control.enabled)).toEqual([true, false]);
  });
});
