/*
 * Shows a member's home policies in a list and in detail, and makes PDFs of a policy and of the
 * assistance terms. Details and policy PDF both go through `findPolicy`, which looks only among
 * the member's own policies and refuses the rest. Address, coverages and assistance services are
 * constants shared by all policies, while numbers, dates and people come from the records. PDFs
 * are built on request and handed to `files.save`, whose result goes out as the link.
 */
import type {
  Apolice,
  ApoliceResumo,
  AssistenciaResidencial,
} from '../../src/app/lines/property/apolice.ts';
import { type Area, Refusal } from '../api.ts';
import { brazilian } from '../dates.ts';
import { type Member, policiesOf } from '../members.ts';
import { pdf } from '../pdf.ts';
import type { Policy } from '../people/records.ts';

const base = 'Produto/dezeviz/ramos-elementares';

/**
 * Used both as the insured person's address and as that of the insured property.
 */
const endereco = {
  cep: '01304001',
  tipoLogradouro: 'Rua',
  logradouro: 'Augusta',
  numero: '1200',
  complemento: 'Apto. 82',
  bairro: 'Consolação',
  estado: 'SP',
  cidade: 'São Paulo',
};

/**
 * The details return these in full and the PDF lists their names, so a change here shows in both.
 * A fixed deductible has its amount in `valorFranquia`, while the others are described in words.
 * The first insured amount is the same 450,000 that the details give for the whole policy.
 */
const coberturas = [
  {
    nome: 'Incêndio, queda de raio e explosão',
    valorImportanciaSegurada: 450_000,
    tipoFranquia: 'Isenta',
    descricaoFranquia: 'Sem franquia',
  },
  {
    nome: 'Danos elétricos',
    valorImportanciaSegurada: 15_000,
    tipoFranquia: 'Valor Fixo',
    valorFranquia: 450,
  },
  {
    nome: 'Roubo e furto qualificado',
    valorImportanciaSegurada: 30_000,
    tipoFranquia: 'Percentual',
    descricaoFranquia: '10% dos prejuízos, com mínimo de R$ 600,00',
  },
];

const assistencias = [
  {
    nome: 'Chaveiro',
    coberturas: ['Abertura de portas em caso de perda ou roubo das chaves.', 'Troca do segredo.'],
  },
  {
    nome: 'Eletricista',
    coberturas: ['Reparo de tomadas, interruptores e disjuntores.', 'Troca de resistência.'],
  },
  { nome: 'Encanador', coberturas: ['Contenção de vazamentos aparentes.', 'Desentupimento.'] },
  { nome: 'Vidraceiro', coberturas: ['Troca de vidros de portas e janelas externas.'] },
];

/** Home and liability policies. */
const property: Area = ({ files, get }) => {
  // The end date is called `finalVigencia` here but `fimVigencia` in the details, as their two
  // types have it.
  get(`${base}/apolices`, ({ member }) =>
    policiesOf(member, 'residencial').map((policy): ApoliceResumo => ({
      produto: policy.produto,
      numero: policy.numero,
      status: 'Em vigor',
      codigoProduto: 'RESID',
      inicioVigencia: policy.inicio,
      finalVigencia: policy.fim,
    })),
  );

  get(`${base}/apolices/:numero`, ({ member, params }): Apolice => {
    const { numero, inicio, fim, person } = findPolicy(member, params.numero);
    return {
      numero,
      inicioVigencia: inicio,
      fimVigencia: fim,
      importanciaSegurada: 450_000,
      proposta: { nomeSegurado: person.nome, numeroDocumento: person.cpf, endereco },
      listaObjetoSegurado: { objetoSegurado: [{ endereco, coberturas }] },
    };
  });

  get(`${base}/baixarDocumento/apolice/:numero/cliente/:cpf`, ({ member, params }) => {
    const { numero, produto, inicio, fim, person } = findPolicy(member, params.numero);
    // The CPF has to be that of the policy's own person. Another one gets null and no file is
    // made, whereas an unknown policy number is a 404.
    if (person.cpf !== params.cpf) return null;
    const file = pdf(`Apólice ${numero}`, [
      `Produto: ${produto}`,
      `Segurado: ${person.nome}`,
      `Vigência: ${brazilian(inicio)} a ${brazilian(fim)}`,
      ...coberturas.map(({ nome }) => `Cobertura: ${nome}`),
    ]);
    return { documento: { url: files.save('apolice.pdf', file, 'application/pdf') } };
  });

  get(`${base}/assistencial`, (): AssistenciaResidencial => {
    // The limits are the same for each service, so a line reads "Chaveiro: até 2 chamados por ano,
    // R$ 250,00 cada."
    const lines = assistencias.map(
      ({ nome }) => `${nome}: até 2 chamados por ano, R$ 250,00 cada.`,
    );
    const file = pdf('Condições gerais da Assistência Residencial', lines);
    return {
      nomeArea: 'Assistência 24 horas',
      descricao: 'Ligue a qualquer hora, todos os dias. Tenha em mãos o CPF do segurado.',
      telefone: '0800 555 0177',
      assistencias,
      linkCondicoes: files.save('condicoes.pdf', file, 'application/pdf'),
    };
  });
};
export default property;

/**
 * Callers can use the result without a check, as a number that is not found throws.
 */
function findPolicy(member: Member, numero: string | undefined): Policy {
  const policy = policiesOf(member, 'residencial').find((policy) => policy.numero === numero);
  if (!policy) throw new Refusal('Apólice não encontrada.', null, 404);
  return policy;
}
