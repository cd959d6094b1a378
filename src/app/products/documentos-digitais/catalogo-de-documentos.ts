/*
 * Lists the documents that can be asked for under one contract, each with a label for the screen
 * and the fields used to search for it. documentosDo chooses the list by product and by the shape
 * of the contract, and one function per line of business fills in the fields. These are fixed
 * catalogues: a document being listed does not mean that it exists for the contract, which shows
 * when it is requested.
 */
import { TipoProdutoSeguradora } from '#core/models/tipo-produto-seguradora';
import { formatarCpf } from '#core/text/cpf';

/** What the insurer needs to find a document: its name, and the fields that it is filed under. */
export type BuscaDeDocumento = Record<string, string | undefined> & { nomeDocumento: string };

/**
 * `name` is what the user reads and searches by; `search` is what goes with the request.
 */
export interface Documento {
  name: string;
  search: BuscaDeDocumento;
}

/**
 * A life contract is identified by up to three numbers, so it travels as an object where other
 * contracts are a string.
 */
export interface ApoliceDeVida {
  proposta?: string;
  apolice?: string;
  certificado?: string;
}

/**
 * The documents of one contract: a life policy, or the number of any other contract. Some lines have no
 * documents.
 */
export function documentosDo(
  produto: number,
  contrato: ApoliceDeVida | string,
  cpf = '',
): Documento[] {
  // An object counts as a life policy, and with any other product it gives an empty list. A life
  // product with a plain string also ends up empty, through the last line.
  if (typeof contrato === 'object')
    return produto === TipoProdutoSeguradora.Vida ? daVida(contrato) : [];
  if (produto === TipoProdutoSeguradora.Previdencia) return daPrevidencia(contrato);
  return produto === TipoProdutoSeguradora.Patrimonial ? doPatrimonio(contrato, cpf) : [];
}

function documento(
  name: string,
  nomeDocumento: string,
  campos: Record<string, string | undefined>,
): Documento {
  // The fields are spread last, so a field called `nomeDocumento` would replace the document's
  // name.
  return { name, search: { nomeDocumento, ...campos } };
}

/**
 * The same number goes under a different key in each document: the proposal is `NumProposta`,
 * `numeroProposta` or `Cert_Nu_Proposta`. The keys cannot be unified here without changing the
 * requests. A missing number leaves its field undefined, and the document is still listed.
 */
function daVida({ proposta, apolice, certificado }: ApoliceDeVida): Documento[] {
  return [
    documento(
      'Carta de Cancelamento Segurado Lojas (245)',
      'CARTA_CANCELAMENTO_SEGURADO_LOJAS_245',
      { NumProposta: proposta, NumCertificado: certificado },
    ),
    documento('Comunicado Urgente Débito em Conta (292)', 'COMUNICADO_URGENTE_DEBITO_CONTA_292', {
      nrCertificado: certificado,
    }),
    documento('Carta de Cancelamento Segurado (166)', 'CARTA_CANCELAMENTO_SEGURADO_166', {
      nm_segurado: apolice,
    }),
    documento(
      'Carta De Renovação Segurado Individual (304)',
      'CARTA_RENOVACAO_SEGURADO_INDIVIDUAL_304',
      { numeroProposta: proposta },
    ),
    documento('Certificado Individual De Vozodiz (153)', 'CERTIFICADO_INDIVIDUAL_DEZEVIZ_153', {
      Cert_Nu_Proposta: proposta,
      Cert_Nu_Apolice: apolice,
      Cert_Nu_Certificado: certificado,
    }),
  ];
}

/**
 * All five documents are searched by the proposal number alone, so a table of label and name is
 * enough.
 */
function daPrevidencia(numeroProposta: string): Documento[] {
  return [
    ['Carta de Portabilidade de Saída Total (KVR333)', 'CARTA_PORTABILIDADE_SAIDA_TOTAL_KVR333'],
    [
      'Carta Término de Diferimento Salário Mínimo (KVR047)',
      'CARTA_TERMINO_DIFERIMENTO_SALARIO_MINIMO_KVR047',
    ],
    [
      'Carta de Término de Diferimento Tradicional Agrupado (KVR380)',
      'CARTA_TERMINO_DIFERIMENTO_TRADICIONAL_AGRUPADO_KVR380',
    ],
    [
      'Término Diferimento Coletivo Averbado Plano Prev (KVR026)',
      'TERMINO_DIFERIMENTO_COLETIVO_AVERBADO_PLANO_PREV_KVR026',
    ],
    [
      'Prev Cancelamento das Coberturas de Risco (KVR316)',
      'PREV_CANCELAMENTO_COBERTURAS_RISCO_KVR316',
    ],
  ].map(([name, nomeDocumento]) => documento(name, nomeDocumento, { numeroProposta }));
}

/** The back end has two fields for the CPF. One wants it with dots and hyphen, the other without. */
function doPatrimonio(cdApolice: string, cpf: string): Documento[] {
  // The shorthand properties below make this variable's name the key that is sent, and so does
  // `cdApolice`. Renaming either would change the request.
  const nrCpfCnpjSeg = formatarCpf(cpf);
  return [
    documento('Apólice - RCPSI Individual', 'APOLICE_RCPSI_INDIVIDUAL', {
      cdApolice,
      nrCnpjCpfCliente: cpf,
    }),
    documento('Endosso - RCPSI', 'ENDOSSO_RCPSI', { nrCpfCnpjSeg }),
    documento('Endosso Residencial', 'ENDOSSO_RESIDENCIAL', { cdApolice }),
    documento('Apólice Residencial', 'APOLICE_RESIDENCIAL', { cdApolice, nrCpfCnpjSeg }),
    documento('Endosso de Seguro - RCP Instituições', 'ENDOSSO_SEGURO_RCP_INSTITUICOES', {
      nrCpfCnpjSeg,
    }),
  ];
}
