/*
 * Serves the life line: policy details, certificates, claim receipts, and searchable lists of
 * diseases and professions. The policy routes look among the member's own life policies, so a
 * number belonging to someone else isn't found. The two lists are constants, filtered and paged by
 * the same `search` function. PDFs are either stored and linked, as for the certificate, or sent
 * inside the answer, as for the receipt.
 */
import { type Area, Refusal } from '../api.ts';
import { day } from '../dates.ts';
import { policiesOf } from '../members.ts';
import { partnerPage } from '../pages.ts';
import { pdf } from '../pdf.ts';
import { plain } from '../text.ts';

const root = 'Produto/dezeviz/vida';

/**
 * Each entry must begin with its code and one space, because the search route below splits the
 * text there.
 */
const diseases = [
  'A90 Dengue',
  'F32.1 Episódio depressivo moderado',
  'G56.0 Síndrome do túnel do carpo',
  'J18.9 Pneumonia',
  'K35.8 Apendicite aguda',
  'M54.5 Dor lombar baixa',
  'S52.5 Fratura do rádio',
  'S93.4 Entorse do tornozelo',
];
const professions = [
  'Administrador',
  'Advogado',
  'Arquiteto',
  'Comerciante',
  'Contador',
  'Dentista',
  'Enfermeiro',
  'Engenheiro',
  'Fisioterapeuta',
  'Médico',
  'Motorista',
  'Professor',
  'Psicólogo',
];

/**
 * Pages count from 1 here, unlike the dental coverage search, which counts from 0.
 */
interface Search {
  search: string;
  page: number;
  pageSize: number;
}

/** Life policies in full, and the receipts of their claims. */
const life: Area = ({ get, post, files }) => {
  get(`${root}/apolice-detalhe`, ({ member, query }) => {
    const policy = policiesOf(member, 'vida').find(({ numero }) => numero === query.apolice);
    if (!policy) throw new Refusal('Apólice não encontrada.');
    const { numero, certificado, proposta, produto, inicio, fim } = policy;
    // The address, the status and the insured sums are fixed. Only the product's name decides the
    // coverages: one that begins with 'Renda' has a daily allowance, the others have death and
    // disability.
    return {
      apolice: {
        numero,
        certificado,
        proposta,
        nomeProdutos: produto,
        status: 'Emitida',
        inicioVigencia: inicio,
        fimVigencia: fim,
      },
      endereco: {
        cep: '01305000',
        tipoLogradouro: 'Rua',
        logradouro: 'das Acácias',
        numero: '245',
        bairro: 'Consolação',
        cidade: 'São Paulo',
        estado: 'SP',
      },
      coberturas: produto.startsWith('Renda')
        ? [{ descricao: 'Diária por incapacidade', capitalSegurado: 180 }]
        : [
            { descricao: 'Morte', capitalSegurado: 250_000 },
            { descricao: 'Invalidez', capitalSegurado: 250_000 },
          ],
    };
  });

  get(`${root}/apolice/:certificate/certificado`, ({ member, params }) => {
    const policy = policiesOf(member, 'vida').find(
      ({ certificado }) => certificado === params.certificate,
    );
    // An unknown certificate gives undefined and no refusal, unlike the policy details above. The
    // PDF is made only once a policy has been found.
    return (
      policy && {
        url: files.save(
          'certificado.pdf',
          pdf('Certificado', [policy.produto, policy.person.nome]),
          'application/pdf',
        ),
      }
    );
  });

  get(`${root}/atendimento/telemedicina`, () => ({ link: partnerPage('telemedicina') }));
  get('Produto/dezeviz/saude/autorizacoes/telefones/atendimento', () => '0800 555 0190');

  // The search runs over code and name together, so 'J18' and 'pneumonia' lead to the same entry.
  // It is then split into 'J18.9' and 'Pneumonia'.
  post<Search>(`${root}/cids`, ({ body }) =>
    search(diseases, body).map((text) => ({
      codigo: text.split(' ')[0],
      nome: text.replace(/^\S+ /, ''),
    })),
  );
  post<Search>(`${root}/profissoes`, ({ body }) =>
    search(professions, body).map((descricao) => ({ descricao })),
  );

  // Only the last life policy has a claim, so the list holds one receipt, or none for a member
  // without life policies. The CPF in the path isn't read.
  get(`${root}/reciboSinistros/:cpf`, ({ member }) =>
    policiesOf(member, 'vida')
      .slice(-1)
      .map(({ numero, person }) => ({
        nrSinistro: 204_518,
        cdApolice: numero,
        nmFavorecido: person.nome,
        nrCnpjCpfFavorecido: person.cpf,
        dtOcorrencia: day(-190),
      })),
  );
  // The claim number is printed as it came in the path, without being looked up; the name is the
  // member's own.
  get(`${root}/PdfReciboSinistroVida/:number`, ({ member, params }) => ({
    nmArquivoBase64: pdf('Recibo de pagamento', [
      `Sinistro ${params.number}`,
      member.person.nome,
    ]).toString('base64'),
  }));
};

export default life;

/**
 * Text and term both go through `plain`, so they are compared in the same form. Page 2 with 5
 * items takes indexes 5 to 9, and a page past the end is empty.
 */
function search(texts: string[], { search: term, page, pageSize }: Search): string[] {
  return texts
    .filter((text) => plain(text).includes(plain(term)))
    .slice((page - 1) * pageSize, page * pageSize);
}
