import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { pessoasDa } from '../../../lines/health/familia';
import type { FamiliaSaude } from '../../../lines/health/familia-saude';

export type CarteiraDaLista = ReturnType<typeof carteirasDa>[number];

/** All stand as the holder does; dependants are listed only under an active one. */
export function carteirasDa(familia: FamiliaSaude) {
  const { titular } = familia;
  return pessoasDa(familia)
    .filter((pessoa) => pessoa === titular || titular?.situacao === 'Ativo')
    .map((pessoa) => ({
      titulo: pessoa.listaPlano?.plano?.[0]?.nomeProduto,
      descricao: `CARTÃO - ${new NumeroCartaoPipe().transform(pessoa.numero)}`,
      numero: pessoa.numero,
      labelStatus: titular?.situacao,
      beneficiario: pessoa.nome,
      titular: pessoa === titular,
      familia,
    }));
}
