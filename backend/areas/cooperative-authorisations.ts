/*
 * Lets a member list, inspect and request authorisations for the cards of their singular
 * contracts. Each card has a list of guide records, seeded on first use and then kept in written,
 * so new requests and uploaded documents show up in later answers. Routes start from cardOf or
 * find, which look only among the member's own cards and refuse anything else. Many answers are
 * built with Response.json to go out without the envelope.
 */
import type {
  DocumentoAutorizacao,
  EnvioDocumentoPendente,
  FiltroAutorizacaoSingular,
  PedidoAutorizacaoSingular,
} from '../../src/app/authorisations/autorizacao-singular.ts';
import { type Area, Refusal } from '../api.ts';
import {
  type GuideRecord,
  seedGuides,
  serviceProviders,
} from '../content/authorisations/cooperative-guides.ts';
import { cooperativeSituations, displayStates } from '../content/authorisations/situations.ts';
import { moment } from '../dates.ts';
import { type Member, cardsOf, contractsOf } from '../members.ts';
import { pdf } from '../pdf.ts';
import type { Card } from '../people/records.ts';
import { openProtocol } from '../registration/protocols.ts';

const base = 'Produto/vestra/autorizacoes';
const pageSize = 12;
/**
 * Keyed by the card object itself, not its number, so changes last only while the card lookups
 * keep returning the same objects. The weak keys let a list go together with its card.
 */
const written = new WeakMap<Card, GuideRecord[]>();

/**
 * The app gets this list to offer the kinds, and the request route below checks
 * permitirUsuarioCriar against it again.
 */
const procedureKinds = [
  { nome: 'Exames', permitirUsuarioCriar: true },
  { nome: 'Terapias', permitirUsuarioCriar: true },
  { nome: 'Medicamentos', permitirUsuarioCriar: true },
  { nome: 'Cirurgias', permitirUsuarioCriar: false },
];

/** The authorisations of a cooperative. Most of its answers have no envelope. */
const cooperativeAuthorisations: Area = ({ get, post }) => {
  // Raised before use, so the first guide a member requests is 990000101.
  let lastNumber = 990000100;

  get('Cms/autorizacao/situacoes', () => cooperativeSituations);
  get('Cms/autorizacao/status-exibicao', () => displayStates);

  post<FiltroAutorizacaoSingular>(base, ({ member, body }) => {
    const { beneficiarios, periodo, situacao, pagina, busca = '' } = body;
    // One unknown card number refuses the whole search. The count goes on a copy of the guide,
    // leaving the stored one alone. An empty situacao or a missing periodo means no restriction,
    // and periodo is compared with the start of the date text. The search ignores case and an
    // empty one matches all. Paging comes last, so it counts matches only: page 2 holds matches 13
    // to 24.
    return beneficiarios
      .flatMap((numero) => recordsOf(cardOf(member, numero)))
      .map(({ guide, pending }) => ({ ...guide, quantidadeAnexosPendentes: pending.length }))
      .filter(({ dataSolicitacao }) => !periodo || dataSolicitacao?.startsWith(String(periodo)))
      .filter(({ status }) => !situacao.length || situacao.includes(String(status)))
      .filter(({ guia, tipoAtendimento, prestador }) =>
        `${guia} ${tipoAtendimento} ${prestador}`.toLowerCase().includes(busca.toLowerCase()),
      )
      .slice((pagina - 1) * pageSize, pagina * pageSize);
  });

  get(`${base}/procedimento/:guia`, ({ member, params }) =>
    find(member, params.guia).services.map((service) => ({
      ...service,
      nomeProcedimento: service.nomeServico,
    })),
  );

  get(`${base}/detalhe/:guia`, ({ member, params }) =>
    Response.json(find(member, params.guia).services),
  );

  get(`${base}/linha-do-tempo/:guia`, ({ member, params }) => {
    const { status } = find(member, params.guia).guide;
    // The set drops a repeated step, so a guide whose situation bears the name of an earlier step
    // shows it once. Statuses count from 1, hence the minus one, and cooperativeSituations must
    // stay in status order.
    const steps = new Set([
      'Solicitação recebida',
      'Em análise',
      cooperativeSituations[status - 1].nome,
    ]);
    return Response.json(
      [...steps].map((step, ordem) => ({ ordem, statusExibicaoDescricao: step })),
    );
  });

  get(`${base}/documentos-pendentes/:guia`, ({ member, params, query }) =>
    Response.json(
      find(member, params.guia).pending.filter(
        ({ servicoCodigo }) => servicoCodigo === query.codigoDoServico,
      ),
    ),
  );

  post<EnvioDocumentoPendente[]>(`${base}/enviar-documentos-pendentes`, ({ member, body }) => {
    // The list and all phone numbers are checked before the first record changes. A later step
    // also relies on there being a first entry.
    if (!body.length) throw new Refusal('Anexe ao menos um documento.');
    if (body.some(({ telefone }) => !/^\d{11}$/.test(telefone)))
      throw new Refusal('Número de celular inválido.');
    for (const { solicitacao, anexos } of body) {
      const record = find(member, solicitacao);
      record.pictures.push(...anexos.map(({ anexo }) => anexo));
      // An upload settles the pending document with the same chave; the others stay open.
      record.pending = record.pending.filter(
        ({ chave }) => !anexos.some((anexo) => anexo.chave === chave),
      );
      // The services keep their notice until the last pending document of the guide has arrived.
      // Then it is cleared on every service at once.
      if (record.pending.length) continue;
      for (const service of record.services)
        Object.assign(service, { possuiPendencias: false, mensagem: null });
    }
    // The whole batch gets one protocol, opened for the person on the first entry's card.
    const { person } = cardOf(member, body[0].carteira);
    return Response.json({
      numeroProtocolo: openProtocol(person, 'Envio de documentos'),
      prazo: 5,
    });
  });

  // Names each picture by guide number and position, as in 990000101-0. The download route takes
  // that name apart again, so both must change together. Positions stay valid because new pictures
  // are only added at the end.
  get(`${base}/documentos/:guia`, ({ member, params }) =>
    Response.json(
      find(member, params.guia).pictures.map((_, index) => ({
        nomeArquivo: `${params.guia}-${index}`,
        nomePersonalizado: `Documento ${index + 1}`,
        extensaoArquivo: 'jpeg',
      })),
    ),
  );

  post<DocumentoAutorizacao[]>(`${base}/download-anexos`, ({ member, body }) =>
    Response.json(
      body.map(({ nomeArquivo }) => {
        // Splitting at the hyphen works as long as guide numbers contain none.
        const [guia, index] = nomeArquivo.split('-');
        return find(member, guia).pictures[Number(index)];
      }),
    ),
  );

  post<{ carteira: string; servicos: string[] }>(
    'Produto/vestra/prestadores-servicos',
    ({ member, body }) =>
      serviceProviders(
        recordsOf(cardOf(member, body.carteira))
          .flatMap(({ services }) => services)
          .filter(({ codigoServico }) => body.servicos.includes(codigoServico)),
      ),
  );

  post<{ numeroGuiaOperadora: string }>(
    `${base}/download-guia`,
    ({ member, body: { numeroGuiaOperadora } }) => {
      const record = find(member, numeroGuiaOperadora);
      // Statuses 1 and 2 get the document. Others receive a normal answer with sucesso false and a
      // message, not a refusal.
      return Response.json(
        record.guide.status <= 2
          ? {
              sucesso: true,
              numeroGuiaOperadora,
              arquivoBase64: documentOf('Guia de serviço', record),
            }
          : { sucesso: false, mensagem: 'A guia fica disponível depois de autorizada.' },
      );
    },
  );

  get(
    `${base}/obterPareceres/numeroGuiaOperadora/:guia/codigoBeneficiario/:card`,
    ({ member, params }) => {
      const { guide, services } = find(member, params.guia);
      const parecerPosAuditoria =
        guide.status === 2
          ? 'Foram aprovadas 6 das 10 sessões. As demais podem ser pedidas com um relatório de evolução do tratamento.'
          : 'Os exames enviados não atendem aos critérios de cobertura do procedimento. Com novos exames, você pode pedir uma reanálise.';
      // Whether there is an opinion to show depends on the services alone; the text is filled in
      // either way.
      return Response.json({
        sucesso: services.some(({ exibirParecer }) => exibirParecer),
        pareceres: { parecerPosAuditoria },
      });
    },
  );

  get(`${base}/obterPdfDetalhesSolicitacao/:card/:guia`, ({ member, params }) =>
    Response.json({ base64: documentOf('Detalhes da solicitação', find(member, params.guia)) }),
  );

  get('Produto/listar/solicitacao-autorizacao/tipo-procedimento', () => procedureKinds);
  get('Produto/listar/solicitacao-autorizacao/requisitos-anexos', () => ({
    formatos: ['pdf', 'jpg', 'jpeg', 'png'],
    quantidadeAnexos: 5,
    tamanhoMaximo: 10,
  }));

  post<PedidoAutorizacaoSingular>('Produto/autorizacao/solicitar', ({ member, body }) => {
    const card = cardOf(member, body.carteira);
    // An unknown kind fails in the same way as one that members may not request, since the
    // optional chaining gives undefined.
    if (!procedureKinds.find(({ nome }) => nome === body.procedimento)?.permitirUsuarioCriar) {
      throw new Refusal('Este procedimento deve ser solicitado pelo prestador.');
    }
    if (!body.exames.length) throw new Refusal('Anexe o pedido médico.');
    // Status 3 keeps the guide document unavailable, as the download route asks for 2 or less.
    const guide = {
      guia: String(++lastNumber),
      status: 3,
      codigoStatusExibicao: 103,
      tipoAtendimento: body.procedimento,
      prestador: body.nomeEstabelecimentoDaSaude,
      solicitante: body.medico,
      paciente: card.person.nome,
      carteira: card.numero,
      dataSolicitacao: moment(0),
      protocolo: openProtocol(card.person, 'Solicitação de autorização'),
    };
    // Put at the front so that the newest request leads the list. This works because recordsOf
    // returns the stored array and not a copy.
    recordsOf(card).unshift({ guide, services: [], pending: [], pictures: [] });
    return guide.protocolo;
  });
};
export default cooperativeAuthorisations;

function ownCards(member: Member): Card[] {
  return contractsOf(member, 'singular').flatMap((contract) => cardsOf(member, contract));
}

/**
 * Looks only among the member's own cards, so a number belonging to someone else is refused with
 * 403, just like one that does not exist.
 */
function cardOf(member: Member, numero: string): Card {
  const card = ownCards(member).find((card) => card.numero === numero);
  if (!card) throw new Refusal('Beneficiário não encontrado.', null, 403);
  return card;
}

/**
 * Seeds the card's list at the first call and returns the same array from then on, which callers
 * may change directly.
 */
function recordsOf(card: Card): GuideRecord[] {
  const records = written.get(card) ?? seedGuides(card);
  written.set(card, records);
  return records;
}

/**
 * Guide numbers are searched across all the member's cards, so the routes need no card number, and
 * cards not yet used are seeded on the way.
 */
function find(member: Member, guia: string): GuideRecord {
  const record = ownCards(member)
    .flatMap(recordsOf)
    .find(({ guide }) => guide.guia === guia);
  if (!record) throw new Refusal('Guia não encontrada.', null, 404);
  return record;
}

/**
 * A guide just requested has no services yet, so its document holds only the number and the
 * patient.
 */
function documentOf(title: string, { guide, services }: GuideRecord): string {
  const lines = services.map(({ nomeServico, situacao }) => `${nomeServico}: ${situacao}`);
  return pdf(title, [`Guia ${guide.guia}`, `Paciente: ${guide.paciente}`, ...lines]).toString(
    'base64',
  );
}
