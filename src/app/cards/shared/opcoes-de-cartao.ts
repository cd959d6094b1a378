/*
 * Turns the health and dental answers, which differ in structure, into one flat list of cards, so
 * that choosers need only one type. `linha` records where each card came from.
 */
import type { DadosSegurado } from '../../lines/health/dados-segurado';
import { pessoasDa } from '../../lines/health/familia';
import type { FamiliaOdonto } from '../../lines/dental/familia-odonto';

/** One person's card within a product. */
export interface OpcaoDeCartao {
  linha: 'saude' | 'odonto';
  codigo: string;
  tipo?: string;
  nomeSituacao?: string;
  nomePlano?: string;
  pessoa: { nome: string };
}

export function opcoesDaSaude(segurados: readonly DadosSegurado[]): OpcaoDeCartao[] {
  return segurados.map(({ segurado }) => ({ linha: 'saude', ...segurado }));
}

export function opcoesDoOdonto(familias: readonly FamiliaOdonto[]): OpcaoDeCartao[] {
  // Joins the people of all families into one list. A person without a type is the holder only if
  // it is the same object as `familia.titular`, so `pessoasDa` must not return copies.
  return familias.flatMap((familia) =>
    pessoasDa(familia).map((pessoa) => ({
      linha: 'odonto',
      codigo: pessoa.numero,
      tipo: pessoa.tipo ?? (pessoa === familia.titular ? 'Titular' : 'Dependente'),
      nomeSituacao: pessoa.situacao,
      nomePlano: pessoa.listaPlano?.plano?.[0]?.nomeProduto,
      pessoa: { nome: pessoa.nome },
    })),
  );
}

/**
 * Ignores case, and a card without a type doesn't count as the holder's.
 */
export function ehDoTitular({ tipo }: OpcaoDeCartao): boolean {
  return tipo?.toLowerCase() === 'titular';
}
