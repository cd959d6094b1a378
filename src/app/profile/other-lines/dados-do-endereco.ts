import { juntar } from '#core/text/juntar';
import { StringUtils } from '#core/text/string-utils';
import type { LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import { cepCompleto } from '../shared/textos';
import type { ContatosOdonto } from './registros';

/** The rows of an address that the page shows but can't change. */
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
      juntar(
        ' - ',
        juntar(', ', ...[logradouro, bairro, cidade].map(StringUtils.toTitleCase)),
        estado,
      ),
    ],
    ['Complemento', StringUtils.toTitleCase(complemento)],
    ['CEP', cepCompleto(cep)],
  ];
}
