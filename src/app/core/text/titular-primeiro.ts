import { compararTextos } from './texto';

interface Pessoa {
  tipo?: string | null;
  pessoa?: { nome?: string | null } | null;
}

/** Orders a family: holders, then the others, each by name. */
export function titularPrimeiro(um: Pessoa, outro: Pessoa): number {
  const titular = ({ tipo }: Pessoa) => Number(tipo?.toLowerCase() === 'titular');
  return titular(outro) - titular(um) || compararTextos(um.pessoa?.nome, outro.pessoa?.nome);
}
