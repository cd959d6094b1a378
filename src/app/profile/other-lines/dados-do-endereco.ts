import { juntar } from '#core/text/juntar';
import type { LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import { cepCompleto, emTitulo } from '../shared/textos';
import type { ContatosOdonto } from './registros';

/** An address that is only shown. */
export function dadosDoEndereco({
  logradouro,
  bairro,
  cidade,
  estado,
  complemento,
  cep,
}: NonNullable<ContatosOdonto['endereco']>): LinhaDaFicha[] {
  return [
    [
      'Logradouro',
      juntar(' - ', juntar(', ', ...[logradouro, bairro, cidade].map(emTitulo)), estado),
    ],
    ['Complemento', emTitulo(complemento)],
    ['CEP', cepCompleto(cep)],
  ];
}
