import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { pessoasDa } from '../../../lines/health/familia';
import type { FamiliaSaude } from '../../../lines/health/familia-saude';
import { ehVigente } from '../../../lines/payments/contrato-dezeviz';

export type CarteiraDaLista = ReturnType<typeof carteirasDa>[number];

/** Each card stands as it is itself; of the dependants' those that hold, and any where no holder is known. */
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
