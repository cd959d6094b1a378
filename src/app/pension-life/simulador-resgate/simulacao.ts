/*
 * Holds the simulator's state as a chain of signals. Setting `entrada` loads the proposal with its
 * balances, and from these follow the first step, the regime, the options and a form field for
 * each reserve. `simularTotal` or `simularParcial` then sets `pedido`, which makes `resultado`
 * produce the amounts. The steps and choices are linked signals: writable, but computed afresh
 * when the data they depend on change. The class has no root provider, so the part of the app that
 * uses it must provide it.
 */
import {
  Injectable,
  computed,
  effect,
  inject,
  linkedSignal,
  signal,
  untracked,
} from '@angular/core';
import { type AbstractControl, FormControl } from '@angular/forms';
import { catchError, forkJoin, map, of, switchMap } from 'rxjs';

import { recurso, valorDe } from '#core/http/consulta';
import { dadosOuNada, soDados } from '#core/http/dados-da-resposta';
import { lerDinheiro, lerValor, somar } from '#core/text/dinheiro';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import type { DetalheProposta } from '../../lines/pension/previdencia';
import { PrevidenciaService } from '../../lines/pension/previdencia-service';
import type { PedidoDeSimulacao, Regime, SaldoProposta } from '../../lines/pension/resgate';
import { buscarSolicitacoes, estaEmAberto } from '../solicitacoes';
import { TipoResgate } from '../tipo-resgate';
import {
  type Saldos,
  aceitaParcial,
  emCarencia,
  opcoesDeResgate,
  regimeDe,
  valoresDoTotal,
} from './regras-da-simulacao';

export type PassoDaSimulacao =
  'comparacaoRegime' | 'historicoContribuicoesFaixa' | 'selecaoResgate' | TipoResgate;

/** The state of a simulation. When new balances load, all the member's choices are reset. */
@Injectable()
export class Simulacao {
  private readonly previdenciaService = inject(PrevidenciaService);

  /**
   * Without `detalhe` the proposal is fetched by its number. `total` is the option wanted on
   * entry, which the waiting period can overrule.
   */
  readonly entrada = signal<
    { numero: string; detalhe?: DetalheProposta; total: boolean } | undefined
  >(undefined);

  readonly base = recurso({
    params: this.entrada,
    stream: ({ params: { numero, detalhe } }) =>
      (detalhe ? of(detalhe) : soDados(this.previdenciaService.getDetalheProposta(numero))).pipe(
        switchMap((lido) => this.comSaldos(numero, lido)),
      ),
  });
  /**
   * Loaded apart from the balances, so a failure here doesn't stop the simulation.
   */
  readonly solicitacoes = recurso({
    params: this.entrada,
    stream: ({ params }) => buscarSolicitacoes(this.previdenciaService, params.numero, 'ASCENDING'),
  });
  readonly dados = computed(() => valorDe(this.base));
  /**
   * False while the requests are loading or after they failed: a new withdrawal needs proof that
   * none is open.
   */
  readonly podeSolicitarResgate = computed(
    () => this.solicitacoes.hasValue() && !this.solicitacoes.value().some(estaEmAberto),
  );

  /**
   * The waiting period is checked first, since comparing regimes is of no use when nothing can be
   * withdrawn.
   */
  readonly progress = linkedSignal<PassoDaSimulacao>(() => {
    const dados = this.dados();
    if (!dados || emCarencia(dados.opcoes)) return 'selecaoResgate';
    if (dados.podeTrocar) return 'comparacaoRegime';
    return dados.atual === 'regressivo' ? 'historicoContribuicoesFaixa' : 'selecaoResgate';
  });
  /**
   * Undefined while the member still has to choose between the regimes.
   */
  readonly regime = linkedSignal(() =>
    this.dados()?.podeTrocar ? undefined : this.dados()?.atual,
  );
  /**
   * Undefined without a regime, and null if the balance of the chosen regime failed to load.
   */
  readonly saldo = computed(() => {
    const regime = this.regime();
    return regime && this.dados()?.saldos[regime];
  });
  /**
   * A disabled partial option forces the total one, even if that is disabled too. Otherwise the
   * wish in `entrada` counts, provided that the total option is open.
   */
  readonly total = linkedSignal(() => {
    const [parcial, total] = this.dados()?.opcoes ?? [];
    return !!parcial?.disabled || (!total?.disabled && !!this.entrada()?.total);
  });

  /** A field for the amount of each reserve. */
  readonly campos = computed(() => {
    // A change of regime or balance creates new controls, so amounts already typed are lost. An
    // empty field passes this validator, since it counts as 0, and so does an amount equal to the
    // limit.
    const detalhe = this.dados()?.detalhe;
    return (this.saldo()?.saldosReserva ?? []).map((reserva) => ({
      reserva,
      control: new FormControl(
        { value: '', disabled: !detalhe || !aceitaParcial(detalhe, reserva) },
        ({ value }: AbstractControl<string | null>) =>
          (lerDinheiro(value) ?? 0) > reserva.saldoDisponivelResgateParcial
            ? { customValidator: 'O valor é maior que o saldo disponível' }
            : null,
      ),
    }));
  });
  /**
   * `control.value` is no signal; reading it through `acompanhar` makes the sum follow what the
   * member types.
   */
  readonly valorResgatar = computed(() =>
    somar(this.campos().map(({ control }) => lerDinheiro(acompanhar(control).value))),
  );

  readonly pedido = signal<PedidoDeSimulacao | undefined>(undefined);
  readonly resultado = recurso({
    params: this.pedido,
    // A total withdrawal is summed from the balance already loaded. The service is asked for
    // partial ones, or if there is no balance for the regime.
    stream: ({ params }) => {
      const saldo = this.saldo();
      return params.resgateTotal && saldo
        ? of(valoresDoTotal(saldo))
        : soDados(this.previdenciaService.simularResgateParcial(params));
    },
  });

  /** An amount is missing: the member must not accept a withdrawal without knowing its result. */
  readonly semValor = computed(
    () =>
      this.resultado.hasValue() &&
      [
        this.resultado.value().valorTotalLiquido,
        ...(this.pedido()?.reservas ?? []).map(({ valorResgate }) => valorResgate),
      ].some((valor) => lerValor(valor) === null),
  );

  constructor() {
    // One amount is enough: remove the errors of the other, empty fields.
    const temValor = computed(() => this.valorResgatar() > 0);
    // `temValor` changes just when the sum crosses zero, so the effect doesn't run at each
    // keystroke. Validating again drops the errors that `simularParcial` set by hand, as no
    // validator produces them. `untracked` keeps the fields from becoming dependencies of the
    // effect.
    effect(() => {
      if (!temValor()) return;
      untracked(() => {
        for (const { control } of this.campos()) control.updateValueAndValidity();
      });
    });
  }

  simularTotal({ numeroProposta, saldosReserva }: SaldoProposta): void {
    // A missing balance is passed on as null, so that `semValor` can detect it.
    const reservas = saldosReserva.map(({ identificadorReserva, valorDisponivel }) => ({
      identificadorReserva,
      valorResgate: valorDisponivel,
    }));
    this.pedido.set({ numeroProposta, resgateTotal: true, reservas });
    this.progress.set('resgateTotal');
  }

  /** Returns false if an amount is missing or too high. Its field then shows the error. */
  simularParcial({ numeroProposta }: SaldoProposta): boolean {
    // Disabled fields belong to reserves that allow no partial withdrawal and must not block the
    // others.
    const abertos = this.campos().filter(({ control }) => control.enabled);
    for (const { control } of abertos) {
      // The order matters: validating again would erase an error set with `setErrors`. The sum
      // covers all fields, so 0 and 0 mark both as missing, while 0.10 and 0 mark neither.
      control.updateValueAndValidity();
      if (this.valorResgatar() <= 0)
        control.setErrors({ customValidator: 'Preencha o valor antes de simular' });
      control.markAsTouched();
    }
    // The check for an empty list is needed because `some` is false for it, which would let a
    // request without funds through.
    if (!abertos.length || abertos.some(({ control }) => control.invalid)) return false;

    const reservas = abertos
      .map(({ reserva, control }) => ({
        identificadorReserva: reserva.identificadorReserva,
        valorResgate: lerDinheiro(control.value) ?? 0,
      }))
      .filter(({ valorResgate }) => valorResgate > 0);
    this.pedido.set({
      numeroProposta,
      resgateTotal: false,
      regimeTributacao: this.regime(),
      reservas,
    });
    this.progress.set('resgateParcialSimulado');
    return true;
  }

  /** The URL of the detailed report. It is always for the current tax regime. */
  async relatorio(proposta: string, regimeTributacao: Regime): Promise<string | undefined> {
    // Loads its own balance and leaves the simulation's signals as they are.
    const saldo = await dadosOuNada(
      this.previdenciaService.getSaldoProposta({ proposta, regimeTributacao }, true),
    );
    if (!saldo) return undefined;
    // Reserves with nothing available are left out. The amounts are null because the request is
    // for a total withdrawal.
    const reservas = saldo.saldosReserva
      .filter(({ valorDisponivel }) => (valorDisponivel ?? 0) > 0)
      .map(({ identificadorReserva }) => ({ identificadorReserva, valorResgate: null }));
    const pedido = { numeroProposta: proposta, resgateTotal: true, regimeTributacao, reservas };
    return (await dadosOuNada(this.previdenciaService.SimulacaoRelacaoAnalitica(pedido)))
      ?.urlPreAssinadoRelacaoAnalitica;
  }

  /** Fails only if the balances of both tax regimes can't be loaded. */
  private comSaldos(proposta: string, detalhe: DetalheProposta) {
    const { atual, podeTrocar } = regimeDe(detalhe);
    let falha: unknown;
    // If the regime is fixed, the other one isn't requested and counts as null. A single failure
    // then makes the whole loading fail.
    const saldoDe = (regimeTributacao: Regime) =>
      podeTrocar || regimeTributacao === atual
        ? soDados(
            this.previdenciaService.getSaldoProposta({ proposta, regimeTributacao }, true),
          ).pipe(
            catchError((erro: unknown) => {
              // `forkJoin` fails as soon as one source does, so each error is turned into null
              // here and kept in case no balance is left.
              falha = erro;
              return of(null);
            }),
          )
        : of(null);
    return forkJoin({
      regressivo: saldoDe('regressivo'),
      progressivo: saldoDe('progressivo'),
    }).pipe(
      map((saldos: Saldos) => {
        // The regressive balance is preferred as the basis for the options, which therefore don't
        // change with the regime that the member picks.
        const referencia = saldos.regressivo ?? saldos.progressivo;
        if (!referencia) throw falha;
        return {
          detalhe,
          atual,
          podeTrocar,
          saldos,
          referencia,
          opcoes: opcoesDeResgate(detalhe, referencia),
        };
      }),
    );
  }
}
