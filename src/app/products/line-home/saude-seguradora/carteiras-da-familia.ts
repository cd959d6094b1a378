import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { pessoasDa } from '../../../lines/health/familia';
import type { FamiliaSaude } from '../../../lines/health/familia-saude';
import { ehVigente } from '../../../lines/payments/contrato-dezeviz';

export type CarteiraDaLista = ReturnType<typeof carteirasDa>[number];

/**
 * The cards of a family, each with its own status. A dependant's card only shows if it is active or if the
 * family's holder isn't known.
 */
export function carteirasDa(familia: FamiliaSaude) {
  const { titular } = familia;
  return pessoasDa(familia)
    .filter((pessoa) => !titular || pessoa === titular || ehVigente(pessoa.situacao))
    .map((pessoa) => ({
      titulo: pessoa.listaPlano?.plano?.[0]?.nomeProduto,
      descricao: `CARTÃO - ${new NumeroCartaoPipe().transform(pessoa.numero)}`,
      numero: pessoa.numero,
      labelStatus: pessoa.situacao,
      beneficiario: pessoa.nome,
      titular: pessoa === titular,
      familia,
    }));
}
