import type { Dado } from '../comum/dados-component';
import { cepCompleto, emTitulo, juntar } from '../comum/textos';
import type { ContatosOdonto } from './registros';

/** An address that is only shown. */
export function dadosDoEndereco({
  logradouro,
  bairro,
  cidade,
  estado,
  complemento,
  cep,
}: NonNullable<ContatosOdonto['endereco']>): Dado[] {
  return [
    [
      'Logradouro',
      juntar(' - ', juntar(', ', ...[logradouro, bairro, cidade].map(emTitulo)), estado),
    ],
    ['Complemento', emTitulo(complemento)],
    ['CEP', cepCompleto(cep)],
  ];
}
