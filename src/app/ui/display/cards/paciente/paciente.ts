import { ehSeguradora } from '#core/config/environment';
import { ehOMembro, mesmaPessoa } from '#core/session/eh-o-membro';
import type { Usuario } from '#core/session/usuario-logado';
import { idade, lerDia } from '#core/text/dia';
import { digitos } from '#core/text/digitos';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { StringUtils } from '#core/text/string-utils';
import type { Texto } from '#core/text/texto';
import { titularPrimeiro } from '#core/text/titular-primeiro';
import type { StatusBadgeConfig } from '#ui/display/cards/status-badge/status-badge-component';

/** An insured person, as the lists of the insurer lines send them. */
export interface Paciente {
  pessoa: { nome?: string | null; cpf?: string };
  /** "TITULAR" for the holder. */
  tipo?: string | null;
  /** The number of the member card. */
  codigo?: string | null;
  codigoPlano?: string | null;
  nomePlano?: string | null;
  nomeSituacao?: string | null;
  dataNascimento?: string | null;
}

/** The card number with its digits in groups: those of `produto`, or else those of the tenant's health plan. */
export function cartaoDe({ codigo }: Paciente, produto?: 'saude' | 'odonto'): string {
  const grupos = produto ?? (ehSeguradora() ? 'saude' : 'singular');
  return codigo ? new NumeroCartaoPipe().transform(codigo, grupos) : '';
}

/** The person's role with one capital letter: "Titular", "Filha menor de 18 anos". */
export function descreverTipo({ tipo }: Paciente): string {
  return StringUtils.comMaiuscula(tipo?.toLowerCase());
}

export function decricaoIdade({ tipo, dataNascimento }: Paciente): string {
  const nascimento = lerDia(dataNascimento);
  if (tipo?.toUpperCase() === 'TITULAR' || !nascimento) return '';
  return idade(nascimento) < 18 ? 'menor de 18 anos' : '';
}

/**
 * Whether the list has the same person with another card. The name alone then doesn't tell which plan is meant.
 */
export function temOutroCartao(paciente: Paciente, lista: readonly Paciente[]): boolean {
  const cpf = digitos(paciente.pessoa.cpf);
  const nome = paciente.pessoa.nome?.toLowerCase();
  return lista.some(({ codigo, pessoa }) => {
    const outroCpf = digitos(pessoa.cpf);
    const mesma = cpf && outroCpf ? cpf === outroCpf : nome === pessoa.nome?.toLowerCase();
    return mesma && codigo !== paciente.codigo;
  });
}

/** The first person with an active plan, or else the first one: plans that have ended may come first. */
export function primeiroAtivo<T extends Pick<Paciente, 'nomeSituacao'>>(
  lista: readonly T[],
): T | undefined {
  return lista.find(ehAtivo) ?? lista[0];
}

/** Whether the plan is active. True if the back end has sent no state. */
export function ehAtivo({ nomeSituacao }: Pick<Paciente, 'nomeSituacao'>): boolean {
  return /^ativ[oa]$/i.test(nomeSituacao ?? 'ativo');
}

/**
 * The person with whom a page begins: the first one found by the given card numbers, or else the member, or
 * else anybody. Of several plans, active ones come first. If the member has several active ones, the one that
 * they hold comes first.
 *
 *     pacienteInicial(listaDe(this.pacientes), this.usuario, this.contrato())
 */
export function pacienteInicial<T extends Paciente>(
  pessoas: readonly T[],
  usuario: Usuario | undefined,
  ...cartoes: Texto[]
): T | undefined {
  const porCartao = cartoes.flatMap(
    (cartao) => pessoas.find(({ codigo }) => codigo && `${codigo}` === `${cartao}`) ?? [],
  );
  return (
    porCartao.at(0) ??
    primeiroAtivo(pessoas.filter((pessoa) => ehOMembro(pessoa, usuario)).sort(titularPrimeiro)) ??
    primeiroAtivo(pessoas)
  );
}

/**
 * The number of the card that the member chose some time ago, for `pacienteInicial`. If its plan has ended
 * since, another active card of the same person. A card that had already ended when it was chosen stays.
 */
export function cartaoLembrado<T extends Paciente>(
  pessoas: readonly T[],
  lembrado: Partial<Paciente> | undefined,
): T['codigo'] {
  const atual = pessoas.find(({ codigo }) => codigo && codigo === lembrado?.codigo);
  // Some pages remember only the card number, and not whether the plan was active.
  const valia = !!lembrado?.nomeSituacao && ehAtivo(lembrado);
  if (atual && (ehAtivo(atual) || !valia)) return atual.codigo;
  const { pessoa, dataNascimento } = atual ?? lembrado ?? {};
  const daPessoa = pessoas.filter((um) => pessoa && mesmaPessoa(um, { pessoa, dataNascimento }));
  return (daPessoa.find(ehAtivo) ?? atual ?? daPessoa[0])?.codigo;
}

const SITUACOES: Record<string, StatusBadgeConfig> = {
  ativo: { icon: 'fal fa-check', dezevizType: 'success' },
  excluído: { icon: 'fal fa-minus' },
  inativo: { icon: 'fal fa-minus' },
  suspenso: { icon: 'fal fa-exclamation-circle', dezevizType: 'warning' },
};

/** The badge for the state of the person's plan, or null without a state. */
export function situacaoDe({
  nomeSituacao,
}: Pick<Paciente, 'nomeSituacao'>): StatusBadgeConfig | null {
  const texto = nomeSituacao?.toLowerCase();
  if (!texto) return null;
  return { size: 'sm', ...SITUACOES[texto], text: StringUtils.comMaiuscula(texto) };
}

/**
 * The badge for a cooperative's plan that isn't active, or null for an active one. The state comes from the
 * records of the person and of the plan.
 */
export function situacaoParada(
  ...registros: ({ ativo?: boolean; situacao?: string } | undefined)[]
): StatusBadgeConfig | null {
  const nomeSituacao = registros
    .map((um) => um?.situacao || (um?.ativo === false ? 'Inativo' : ''))
    .find((situacao) => situacao && !ehAtivo({ nomeSituacao: situacao }));
  return situacaoDe({ nomeSituacao });
}
