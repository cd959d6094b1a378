import { ehOMembro } from '#core/session/eh-o-membro';
import type { Usuario } from '#core/session/usuario-logado';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { ehEncerrado } from '../payments/contrato-dezeviz';
import type { Familia } from './plano-carteira';

interface Segurado {
  numero: string;
  nome?: string;
  cpf?: string;
  dataNascimento?: string;
  situacao?: string;
}

const SEM_FAMILIAS = 'Não foi possível recuperar a informação!';

export function exigirFamilias<F>({ data }: { data?: F[] | null }): F[] {
  if (!data?.length) throw new Error(SEM_FAMILIAS);
  return data;
}

/** The holder first. People without a card number are left out: every request about a person names the card. */
export function pessoasDa<P extends { numero: string }>({ titular, dependentes }: Familia<P>): P[] {
  return [titular, ...(dependentes ?? [])].filter((pessoa): pessoa is P => !!pessoa?.numero);
}

/**
 * The member's own cards, as holder or dependant. Cards that have ended are included only if no other is left.
 */
export function cartoesDoMembro<P extends Segurado>(
  familias: readonly Familia<P>[],
  usuario: Usuario | undefined,
): P[] {
  return vigentesEntre(familias.flatMap(pessoasDa).filter((pessoa) => ehOMembro(pessoa, usuario)));
}

/**
 * The card that stands for the family's plan: the holder's. If that has ended or is missing, it is the member's
 * own, or else the first valid one. If all cards of the family have ended, it is the holder's again.
 */
export function cartaoDoPlano<P extends Segurado>(
  familia: Familia<P>,
  usuario: Usuario | undefined,
): P | undefined {
  const pessoas = vigentesEntre(pessoasDa(familia));
  return (
    pessoas.find((pessoa) => pessoa === familia.titular || ehOMembro(pessoa, usuario)) ?? pessoas[0]
  );
}

function vigentesEntre<P extends Segurado>(pessoas: P[]): P[] {
  const vigentes = pessoas.filter(({ situacao }) => !ehEncerrado(situacao ?? ''));
  return vigentes.length ? vigentes : pessoas;
}

export function pessoaDoCartao<P extends { numero: string }>(
  familia: Familia<P>,
  numero: string | number | undefined,
): P | undefined {
  return pessoasDa(familia).find((pessoa) => mesmoCodigo(pessoa.numero, numero));
}

export function titularesDe<P extends { numero: string }>(familias: Familia<P>[]): P[] {
  return familias.flatMap(({ titular }) => titular ?? []);
}

export function dependentesDe<P extends { numero: string }>(familias: Familia<P>[]): P[] {
  return familias.flatMap(({ dependentes }) => dependentes ?? []);
}
