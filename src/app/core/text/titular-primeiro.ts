interface Pessoa {
  tipo?: string | null;
  pessoa: { nome: string };
}

/** Orders a family: holders, then the others, each by name. */
export function titularPrimeiro(um: Pessoa, outro: Pessoa): number {
  const titular = ({ tipo }: Pessoa) => Number(tipo?.toLowerCase() === 'titular');
  return titular(outro) - titular(um) || um.pessoa.nome.localeCompare(outro.pessoa.nome, 'pt-BR');
}
