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

/** The number of the card in groups: those of the health plan, unless the page names a product. */
export function cartaoDe({ codigo }: Paciente, produto?: 'saude' | 'odonto'): string {
  const grupos = produto ?? (ehSeguradora() ? 'saude' : 'singular');
  return codigo ? new NumeroCartaoPipe().transform(codigo, grupos) : '';
}

/** "Titular", "Filha menor de 18 anos", however the back end writes it. */
export function descreverTipo({ tipo }: Paciente): string {
  return StringUtils.comMaiuscula(tipo?.toLowerCase());
}

export function decricaoIdade({ tipo, dataNascimento }: Paciente): string {
  const nascimento = lerDia(dataNascimento);
  if (tipo?.toUpperCase() === 'TITULAR' || !nascimento) return '';
  return idade(nascimento) < 18 ? 'menor de 18 anos' : '';
}

/** Whether the list has the same person with another card: the name alone doesn't tell for which plan. */
export function temOutroCartao(paciente: Paciente, lista: readonly Paciente[]): boolean {
  const cpf = digitos(paciente.pessoa.cpf);
  const nome = paciente.pessoa.nome?.toLowerCase();
  return lista.some(({ codigo, pessoa }) => {
    const outroCpf = digitos(pessoa.cpf);
    const mesma = cpf && outroCpf ? cpf === outroCpf : nome === pessoa.nome?.toLowerCase();
    return mesma && codigo !== paciente.codigo;
  });
}

/** A plan that has ended may stand before the one that holds. */
export function primeiroAtivo<T extends Pick<Paciente, 'nomeSituacao'>>(
  lista: readonly T[],
): T | undefined {
  return lista.find(ehAtivo) ?? lista[0];
}

/** One whose state didn't come is taken for active. */
export function ehAtivo({ nomeSituacao }: Pick<Paciente, 'nomeSituacao'>): boolean {
  return /^ativ[oa]$/i.test(nomeSituacao ?? 'ativo');
}

/**
 * ```ts
 * pacienteInicial(listaDe(this.pacientes), this.usuario, this.contrato())
 * ```
 *
 * With whom a page begins: the first of the cards that it was given, else the member's own, first on the plan
 * that they hold, else anybody, on a plan that has not ended.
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
 * The card that was chosen some time ago, for `pacienteInicial`. Where it has ended since, another of the same
 * person that holds takes its place; who chose an ended one keeps it.
 */
export function cartaoLembrado<T extends Paciente>(
  pessoas: readonly T[],
  lembrado: Partial<Paciente> | undefined,
): T['codigo'] {
  const atual = pessoas.find(({ codigo }) => codigo && codigo === lembrado?.codigo);
  // Some pages remember no more than the card.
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

/** The badge of the person's state, if there is one. */
export function situacaoDe({
  nomeSituacao,
}: Pick<Paciente, 'nomeSituacao'>): StatusBadgeConfig | null {
  const texto = nomeSituacao?.toLowerCase();
  if (!texto) return null;
  return { size: 'sm', ...SITUACOES[texto], text: StringUtils.comMaiuscula(texto) };
}

/**
 * The badge of a cooperative's plan that doesn't hold, by what its person or the plan itself says; nothing for one
 * that does.
 */
export function situacaoParada(
  ...registros: ({ ativo?: boolean; situacao?: string } | undefined)[]
): StatusBadgeConfig | null {
  const nomeSituacao = registros
    .map((um) => um?.situacao || (um?.ativo === false ? 'Inativo' : ''))
    .find((situacao) => situacao && !ehAtivo({ nomeSituacao: situacao }));
  return situacaoDe({ nomeSituacao });
}
