import { TipoPlataforma } from '#core/models/tipo-plataforma';
import type { ProdutoContratado, ProdutosDadosCadastrais } from '#core/settings/configuracao';
import type { ContratoResponsavelFinanceiro } from '../../../lines/dental/familia-odonto';
import {
  type ContratoDezeviz,
  contratosPagos,
  ehEncerrado,
  numeroDoContrato,
  temNumero,
  umPorContrato,
} from '../../../lines/payments/contrato-dezeviz';
import type { Inadimplencia } from '../../../lines/payments/faturas';

export type Contrato = ContratoDezeviz<ProdutoContratado>;

interface Linha {
  lista: keyof ProdutosDadosCadastrais;
  nome: string;
  option: string;
  /**
   * The line's name in the request for overdue invoices. `chaves` are the fields of the answer that name a
   * contract.
   */
  inadimplencia: string;
  chaves: readonly ('carteira' | 'apolice' | 'contrato')[];
  segmento: TipoPlataforma;
  /** A `line` of the theme, which gives the colours. */
  line: string;
  status: (produto: ProdutoContratado) => string;
}

const ativo = (status = '') => /^(ativ[oa]|desbloqueado|confirmada)$/i.test(status);
/** A contract is only called inactive if its state says so. An unknown state is shown as it came. */
const palavra = (status = '', ativa: string, parada: string) =>
  ativo(status) ? ativa : ehEncerrado(status) ? parada : status;

const LINHAS_DE_CONTRATO: readonly Linha[] = [
  {
    lista: 'saude',
    nome: 'Saúde',
    option: 'seguro-saude',
    inadimplencia: 'saude',
    chaves: ['carteira'],
    segmento: TipoPlataforma.Saude,
    line: 'saude',
    status: ({ status }) => palavra(status, 'Ativo', 'Inativo'),
  },
  {
    lista: 'odonto',
    nome: 'Odonto',
    option: 'odonto',
    inadimplencia: 'odonto',
    chaves: ['carteira'],
    segmento: TipoPlataforma.Odonto,
    line: 'odonto',
    status: ({ status }) => palavra(status, 'Ativo', 'Inativo'),
  },
  {
    lista: 'vida',
    nome: 'Vida',
    option: 'vida',
    inadimplencia: 'vida',
    chaves: ['apolice', 'contrato'],
    segmento: TipoPlataforma.Vida,
    line: 'vida',
    status: () => 'Ativa',
  },
  {
    lista: 'residencial',
    nome: 'Patrimoniais e responsabilidades',
    option: 'ramo-elementar',
    inadimplencia: 'patrimoniais',
    chaves: ['apolice'],
    segmento: TipoPlataforma.Residencial,
    line: 'patrimonio',
    status: ({ status }) => palavra(status, 'Ativa', 'Inativa'),
  },
  {
    lista: 'previdencia',
    nome: 'Previdência',
    option: 'previdencia',
    inadimplencia: 'previdencia',
    chaves: ['apolice'],
    segmento: TipoPlataforma.Previdencia,
    line: 'previdencia',
    status: ({ situacao }) => palavra(situacao, 'Ativa', 'Inativa'),
  },
];

export function linhaDoContrato(contrato: Contrato | undefined): Linha | undefined {
  return LINHAS_DE_CONTRATO.find(({ option }) => option === contrato?.option);
}

/** Active contracts first, then line by line. The cards of one family count as one contract. */
export function mapContratos(produtos: ProdutosDadosCadastrais | null): Contrato[] {
  const parado = ({ status }: Contrato) => Number(!ativo(status));
  return LINHAS_DE_CONTRATO.flatMap(({ lista, nome, option, status }) =>
    umPorContrato(produtos?.[lista] ?? [], (um) => ativo(status(um))).map(
      ({ contrato, numeros }) => ({
        nome,
        option,
        description:
          (lista === 'saude' || lista === 'residencial'
            ? contrato.produto
            : contrato.nomeProduto) ?? '',
        detalhe: numeroDoContrato(option, numeros[0]),
        contrato,
        numero: numeros[0] ?? '',
        numeros,
        status: status(contrato),
        temAtrasoFatura: false,
      }),
    ),
  ).sort((um, outro) => parado(um) - parado(outro));
}

/** The dental contracts of others that the member pays for. */
export function contratosDeDependentes(
  titulares: ContratoResponsavelFinanceiro[],
  produtos: ProdutosDadosCadastrais | null,
): Contrato[] {
  return contratosPagos(titulares, produtos?.odonto ?? [], (status) =>
    palavra(status, 'Ativo', 'Inativo'),
  );
}

export function estaEmAtraso(
  contrato: Contrato,
  atraso: Inadimplencia | null | undefined,
): boolean {
  return !!linhaDoContrato(contrato)?.chaves.some((chave) => temNumero(contrato, atraso?.[chave]));
}

/**
 * The contract with the given number. Without one, the first overdue contract of the given line, or else the
 * line's first. Without a line, all contracts count.
 */
export function contratoInicial(
  contratos: Contrato[],
  numero?: string | number,
  idSegmento?: string | number,
): Contrato | undefined {
  const daLinha = contratos.filter(
    (contrato) => linhaDoContrato(contrato)?.segmento === Number(idSegmento),
  );
  const possiveis = daLinha.length ? daLinha : contratos;
  return (
    contratos.find((contrato) => temNumero(contrato, numero)) ??
    possiveis.find(({ temAtrasoFatura }) => temAtrasoFatura) ??
    possiveis.at(0)
  );
}
