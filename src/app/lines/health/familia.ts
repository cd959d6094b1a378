import { mesmoCodigo } from '#core/text/mesmo-codigo';
/** The people on one health or dental contract. */
export interface Familia<Pessoa extends { numero: string }> {
  titular?: Pessoa;
  dependentes?: Pessoa[] | null;
}

const SEM_FAMILIAS = 'Não foi possível recuperar a informação!';

export function exigirFamilias<F>({ data }: { data?: F[] | null }): F[] {
  if (!data?.length) throw new Error(SEM_FAMILIAS);
  return data;
}

/** The holder first. All that is asked about somebody goes by the card, so nobody is listed without one. */
export function pessoasDa<P extends { numero: string }>({ titular, dependentes }: Familia<P>): P[] {
  return [titular, ...(dependentes ?? [])].filter((pessoa): pessoa is P => !!pessoa?.numero);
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
