import type {
  BeneficiarioOdonto,
  ContratoResponsavelFinanceiro,
} from '../../../lines/dental/familia-odonto';
import { pessoasDa } from '../../../lines/health/familia';
import type { Familia } from '../../../lines/health/plano-carteira';
import { contratosPagos, numeroDoContrato } from '../../../lines/payments/contrato-dezeviz';

/** A card whose invoices can be shown. */
export interface CartaoComFaturas {
  numeroCarteira: string;
  /** The numbers of all cards on the contract. Only set for contracts of others that the member pays for. */
  numeros?: readonly string[];
  numeroContrato?: string;
  nome?: string;
  /** Missing for contracts of others that the member pays for. */
  titular?: 'S' | 'N';
  situacao?: string;
  nomePlano?: string;
}

type Pessoa = Pick<
  BeneficiarioOdonto,
  'numero' | 'nome' | 'situacao' | 'numeroContrato' | 'listaPlano'
>;

/** A dependant without a contract number is on the holder's contract. */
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

/** The contracts of others that the member pays for, each as one card. */
export function cartoesPagos(
  titulares: readonly ContratoResponsavelFinanceiro[],
  familia: readonly CartaoComFaturas[],
): CartaoComFaturas[] {
  const proprios = familia.map(({ numeroCarteira: numero, numeroContrato }) => ({
    numero,
    numeroContrato,
  }));
  return contratosPagos(titulares, proprios, (status = '') => status).map(
    ({ numero, numeros, contrato, description, detalhe, status }) => ({
      numeroCarteira: numero,
      numeros,
      numeroContrato: contrato.numeroContrato,
      nome: detalhe,
      situacao: status,
      nomePlano: description,
    }),
  );
}

/** A card of which only the number is known. */
export function cartaoSemNome(numeroCarteira: string): CartaoComFaturas {
  return { numeroCarteira, nome: `Cartão ${numeroDoContrato('odonto', numeroCarteira)}` };
}
