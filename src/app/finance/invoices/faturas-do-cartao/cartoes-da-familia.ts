import { type Familia, pessoasDa } from '../../../lines/health/familia';
import type { BeneficiarioOdonto } from '../../../lines/dental/familia-odonto';

/** A card whose invoices can be shown. */
export interface CartaoComFaturas {
  numeroCarteira: string;
  numeroContrato?: string;
  nome?: string;
  titular?: 'S' | 'N';
  situacao?: string;
  nomePlano?: string;
}

type Pessoa = Pick<
  BeneficiarioOdonto,
  'numero' | 'nome' | 'situacao' | 'numeroContrato' | 'listaPlano'
>;

/** A dependant without a contract of their own is on the holder's. */
export function cartoesDaFamilia({ titular, dependentes }: Familia<Pessoa>): CartaoComFaturas[] {
  return pessoasDa({ titular, dependentes }).map((pessoa) => ({
    numeroCarteira: pessoa.numero,
    numeroContrato: pessoa.numeroContrato ?? titular?.numeroContrato,
    nome: pessoa.nome,
    titular: pessoa === titular ? 'S' : 'N',
    situacao: pessoa.situacao,
    nomePlano: (pessoa.listaPlano ?? titular?.listaPlano)?.plano?.[0]?.nomeProduto,
  }));
}
