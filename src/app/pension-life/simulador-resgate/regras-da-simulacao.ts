/*
 * Works out what a withdrawal simulation may offer and show, from a proposal and its balances. The
 * tax regime comes first, since it decides which balances `Simulacao` loads. A loaded balance then
 * yields the partial and total options, whose disabled flags tell whether the member can go on at
 * all. For a total withdrawal the amounts are summed here from the balance lines, with null
 * standing for an unknown sum. The remaining functions build the labels and rows that the
 * simulator's components share.
 */
import type { Campo } from '#ui/display/blocos-do-plano/bloco';
import { formatarDia } from '#core/text/dia';
import { lerValor, somar } from '#core/text/dinheiro';
import { NormalizeUtils } from '#core/text/normalize-utils';
import { StringUtils } from '#core/text/string-utils';
import type { StatusBadgeConfig } from '#ui/display/cards/status-badge/status-badge-component';
import type { DetalheProposta } from '../../lines/pension/previdencia';
import type {
  LinhaDeSaldo,
  PedidoDeSimulacao,
  Regime,
  Reserva,
  SaldoProposta,
  ValoresSimulados,
} from '../../lines/pension/resgate';
import { ehTradicional } from '../propostas';

/**
 * A regime's entry is null if its balance failed to load or wasn't requested because the regime is
 * fixed.
 */
export type Saldos = Partial<Record<Regime, SaldoProposta | null>>;

export interface OpcaoDeResgate {
  total: boolean;
  title: string;
  textos: string[];
  disabled: boolean;
  badge?: StatusBadgeConfig;
}

export const REGIMES: readonly Regime[] = ['regressivo', 'progressivo'];

/**
 * The tax regime of the income coverage, and whether it can be changed. Without such a coverage it is the
 * regressive one.
 */
export function regimeDe({ coberturas }: DetalheProposta): { atual: Regime; podeTrocar: boolean } {
  // The first coverage of the group decides, whatever the case of its name; later ones are
  // ignored.
  const renda = coberturas?.find(({ grupo }) => grupo?.toLowerCase() === 'renda');
  const atual =
    renda?.regimeTributacao?.toLowerCase() === 'progressivo' ? 'progressivo' : 'regressivo';
  // A missing coverage or flag becomes 1 and so counts as irrevocable. The flag may arrive as a
  // number or a boolean, hence both 0 and false.
  return { atual, podeTrocar: [0, false].includes(renda?.irretratavel ?? 1) };
}

/** "22,5%" */
export function aliquota(taxa: number | null | undefined): string {
  // A missing rate gives "--%".
  return `${String(taxa ?? '--').replace('.', ',')}%`;
}

/** True if neither a partial nor a total withdrawal is possible yet. */
export function emCarencia(opcoes: readonly OpcaoDeResgate[]): boolean {
  // An empty list also counts as waiting, because `every` is true for it.
  return opcoes.every(({ disabled }) => disabled);
}

/** The partial and the total withdrawal. An option is disabled during its waiting period. */
export function opcoesDeResgate(
  detalhe: DetalheProposta,
  saldo: SaldoProposta,
): [OpcaoDeResgate, OpcaoDeResgate] {
  const parcial: OpcaoDeResgate = {
    total: false,
    title: 'Resgate parcial',
    textos: [
      'Continue aproveitando os benefícios de longo prazo da sua previdência, mantendo parte do seu saldo investido.',
    ],
    disabled: false,
  };
  const total: OpcaoDeResgate = {
    total: true,
    title: 'Resgate total',
    textos: [],
    disabled: false,
  };
  // One reserve that accepts a partial withdrawal is enough to keep the option open. This runs
  // before the check of the flags, so it holds even if they are unknown.
  if (!saldo.saldosReserva.some((reserva) => aceitaParcial(detalhe, reserva))) {
    parcial.disabled = true;
    parcial.textos = ['Esta proposta não tem reserva de renda e só permite o resgate total.'];
  }
  // Without both flags the waiting period is unknown: nothing more is disabled, and neither option
  // gets a badge or the cancellation text.
  if (
    typeof saldo.permiteResgateParcial !== 'boolean' ||
    typeof saldo.permiteResgateTotal !== 'boolean'
  )
    return [parcial, total];

  const temRisco = detalhe.coberturas?.some(
    ({ tipoProduto }) => tipoProduto?.toLowerCase() === 'risco',
  );
  // The cancellation warning is left out just for a non-traditional proposal that has a risk
  // coverage.
  if (ehTradicional(detalhe) || !temRisco) {
    total.textos.push(
      'Após resgatar, sua proposta é automaticamente cancelada e você abre mão de uma reserva que pode ser crucial no futuro.',
    );
  }
  // The waiting period also clears the text about the missing income reserve. The badge needs an
  // option that is still open after both checks.
  if (!saldo.permiteResgateParcial) Object.assign(parcial, { textos: [], disabled: true });
  else if (!parcial.disabled)
    parcial.badge = {
      text: 'Recomendado',
      dezevizType: 'success',
      icon: 'fal fa-check',
      size: 'sm',
    };
  // The date is appended, so it can follow the cancellation warning in the same option.
  if (!saldo.permiteResgateTotal) {
    total.disabled = true;
    total.badge = { text: 'Em carência', dezevizType: 'warning', icon: 'fal fa-clock', size: 'sm' };
    total.textos.push(
      `O valor estará disponível para resgate total em ${formatarDia(saldo.dataLiberaCarenciaResgate)}, após 1 ano do último aporte`,
    );
  }
  return [parcial, total];
}

/** Whether a part of a reserve can be withdrawn. In traditional proposals only income reserves allow it. */
export function aceitaParcial(detalhe: DetalheProposta, { nomeGrupo }: Reserva): boolean {
  // Normalizing makes ' rênda' equal to 'RENDA', so accents, case and outer spaces don't close a
  // reserve.
  return !ehTradicional(detalhe) || NormalizeUtils.fullNormalize(nomeGrupo) === 'RENDA';
}

/** Null if one of the amounts is missing: the sum of the others would be wrong. */
export function somarTodos(valores: readonly (number | null)[]): number | null {
  // An empty list gives null as well, not 0: [100, 50] gives 150, but [100, null] and [] give
  // null.
  const lidos = valores.map(lerValor);
  return lidos.length && !lidos.includes(null) ? somar(lidos) : null;
}

/** The sum that is taken out of the funds, before deductions. */
export function valorDoPedido({ reservas }: PedidoDeSimulacao): number {
  return somar(reservas.map(({ valorResgate }) => lerValor(valorResgate)));
}

/**
 * Gives a total withdrawal the same shape as the service's answer to a partial one, so that one
 * view can show both.
 */
export function valoresDoTotal({ saldosProposta }: SaldoProposta): ValoresSimulados {
  // Each total is null on its own: a line without `valorIRRF` leaves the net total intact. The tax
  // brackets are excluded because they are a list, not an amount.
  const total = (campo: Exclude<keyof LinhaDeSaldo, 'faixasTributacao'>) =>
    somarTodos(saldosProposta.map((linha) => linha[campo]));
  return {
    valorTotalBaseIR: total('valorBaseIR'),
    valorTotalIRPF: total('valorIRRF'),
    valorTotalCarregamento: total('valorCarregamento'),
    valorTotalLiquido: total('valorLiquido'),
  };
}

export function camposDaProposta({
  dadosPlano,
  dadosProposta,
  dadosParticipante,
  responsavelFinanceiro,
}: DetalheProposta): Campo[] {
  // The row is dropped, not left blank, when there is no name.
  const responsavel: Campo[] = responsavelFinanceiro?.nome
    ? [['Responsável financeiro', responsavelFinanceiro.nome]]
    : [];
  return [
    ['Previdência', dadosPlano?.nomeProduto],
    ['Proposta', dadosProposta.numero],
    ['Participante', StringUtils.toTitleCase(dadosParticipante?.nome)],
    ...responsavel,
  ];
}

export function nomeDaReserva({ codigoFundo, nomeCoberturaSUSEP }: Reserva): string {
  return `${codigoFundo} · ${StringUtils.toTitleCase(nomeCoberturaSUSEP)}`;
}
