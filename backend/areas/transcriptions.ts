/*
 * Serves two sets of routes for exam transcription requests, both ending in one list per card. The
 * routes under base list a card's requests and take new ones with photos; those under read hand
 * out files, look up providers and services, answer for a photo and take a confirmed request.
 * Either kind of new request goes through add, which builds it with record and puts it in the list
 * that listOf holds, so both show up in the same listing. The running number last is shared by the
 * seeded and the added requests. ownCard runs before a list is read or changed.
 */
import type {
  ProtocoloSpSadt,
  SolicitacaoTranscricaoExame,
  TranscricaoExame,
} from '../../src/app/health/transcription/transcricao.ts';
import { type Area, Refusal } from '../api.ts';
import { ownCard, perCard } from '../content/health/cards.ts';
import { regionMap } from '../content/health/region-map.ts';
import { professionalName } from '../content/network.ts';
import { day, moment } from '../dates.ts';
import { pdf } from '../pdf.ts';
import type { Card } from '../people/records.ts';
import { plain } from '../text.ts';

/**
 * One catalogue serves the CBHPM table, the autocomplete and the photo reading, so a service added
 * here appears in the first two at once. The photo reading takes the first two entries, so their
 * order matters.
 */
const services = [
  ['40304361', 'Hemograma com contagem de plaquetas'],
  ['40302040', 'Glicose'],
  ['40301605', 'Colesterol total'],
  ['40301630', 'Creatinina'],
  ['40316521', 'Hormônio tireoestimulante (TSH)'],
  ['40901122', 'Ultrassonografia de abdome total'],
  ['40805026', 'Radiografia de tórax'],
].map(([codigoServico, descricaoServico]) => ({ codigoServico, descricaoServico }));

/**
 * Offset in days from today, type and status of the requests that a holder's list starts with.
 */
const past = [
  [-2, 'Exame Laboratorial', 'Em Aberto'],
  [-24, 'Outros Exames', 'Concluida'],
  [-70, 'Exame Laboratorial', 'Cancelada'],
] as const;

const photoLimit = 3;

/** Requests made from photos of exam orders: staff type the order in, or the back end reads the photo. */
const transcriptions: Area = ({ get, post }) => {
  // Raised before use, so the first request gets 481201 after the four leading characters of its
  // date. Seeded and added requests draw on the same counter, which keeps their numbers apart.
  let last = 481_200;
  const record = (
    card: Card,
    offset: number,
    tipo: string,
    status: string,
    names: string[],
  ): TranscricaoExame => ({
    numeroTranscricao: `${day(offset).slice(0, 4)}${++last}`,
    tipo,
    nome: card.person.nome,
    carteira: card.numero,
    status,
    dataSolicitacao: moment(offset),
    dataConclusao: offset < -7 ? moment(offset + 2) : null,
    anexos: names.map((nome) => ({ nome })),
  });
  // Cards of dependants start with an empty list. Of the seeded requests, those at -24 and -70 get
  // a completion date two days after the request, at -22 and -68; the one at -2 stays open with
  // null, as does a new one at 0.
  const listOf = perCard((card) =>
    (card.parentesco === 'Titular' ? past : []).map(([offset, tipo, status]) =>
      record(card, offset, tipo, status, ['Pedido médico.jpeg']),
    ),
  );

  function add(card: Card, isLaboratory: boolean, names: string[]): string {
    const added = record(
      card,
      0,
      isLaboratory ? 'Exame Laboratorial' : 'Outros Exames',
      'Triagem',
      names,
    );
    // Changes the held list in place and puts the newest request first. This relies on listOf
    // giving back the same array for a card each time.
    listOf(card).unshift(added);
    return String(added.numeroTranscricao);
  }

  const base = 'Produto/vestra/transcricao-exames';
  get(`${base}/abrangencias`, () =>
    ['São Paulo', 'Guarulhos', 'Osasco', 'Santo André'].map((cidade) => ({ cidade })),
  );
  get(`${base}/requisitos-anexos`, () => ({
    tamanhoMaximo: 20_000_000,
    quantidadeAnexos: photoLimit,
    extensoesPermitidas: ['jpeg'],
  }));
  get(`${base}/:card`, ({ member, params }) => listOf(ownCard(member, params.card)));
  post<SolicitacaoTranscricaoExame>(base, ({ member, body }) => {
    const card = ownCard(member, body.carteira);
    // The telephone must be bare digits: 1133334444 and 11933334444 pass, while brackets, spaces
    // or a hyphen are refused.
    if (!body.codigoMotivacao || !/^\d{10,11}$/.test(body.telefone))
      throw new Refusal('Informe o tipo de exame e um telefone com DDD.');
    // Uses the same photoLimit that requisitos-anexos announces, so the two can't drift apart.
    if (!body.arquivos.length || body.arquivos.length > photoLimit)
      throw new Refusal(`Envie de uma a ${photoLimit} fotos.`);
    return {
      numeroProtocolo: add(
        card,
        body.codigoMotivacao === 'LAB',
        body.arquivos.map(({ nome }) => nome),
      ),
    };
  });

  const read = 'Produto/novatranscricao';
  const file = (content: Buffer) => Response.json({ arquivoBase64: content.toString('base64') });
  const lineOf = (service: (typeof services)[number]) =>
    `${service.codigoServico} - ${service.descricaoServico}`;

  get(`${read}/downloadMapaCidades`, () => file(regionMap()));
  get(`${read}/downloadTabelaCBHPM`, () => file(pdf('Tabela CBHPM', services.map(lineOf))));
  // The kind picks a block of fifteen providers before the text narrows it: kind 0 covers codes
  // 7000 to 7014, kind 1 covers 7015 to 7029. Text and name both go through plain, so they are
  // compared in the same form.
  get(`${read}/obterPrestadores/:text/:kind`, ({ params }) =>
    Response.json(
      Array.from({ length: 15 }, (_, index) => index + 15 * Number(params.kind))
        .map((index) => ({ codigo: String(7000 + index), nome: professionalName(index) }))
        .filter(({ nome }) => plain(nome).includes(plain(params.text))),
    ),
  );
  // The code is part of the searched line, so typing 40301 finds Colesterol total and Creatinina,
  // just as typing part of a name would.
  get(`${read}/obterServicosAutocomplete/:text`, ({ params }) =>
    Response.json(
      services.filter((service) => plain(lineOf(service)).includes(plain(params.text))),
    ),
  );
  // The content of the photo has no bearing on the answer: a non-empty one yields the first two
  // services.
  post<{ arquivoBase64: string }>(`${read}/obterProcedimentosLeituraImagem`, ({ body }) => {
    if (!body.arquivoBase64) throw new Refusal('Envie a foto do pedido.', null, 400);
    const procedimentos = services
      .slice(0, 2)
      .map((service) => ({ codigo: service.codigoServico, descricao: service.descricaoServico }));
    return Response.json({ procedimentos, beneficiarioEncontrado: true });
  });
  post<ProtocoloSpSadt>(`${read}/incluirProtocoloSpSadt`, ({ member, body }) => {
    const card = ownCard(member, body.CodigoCarteira);
    // A request without procedures is answered with valido false and a message instead of a
    // Refusal, and nothing is added to the list.
    if (!body.spSadtSimplificado.ProcedimentoSimplificado?.length)
      return Response.json({ valido: false, mensagem: 'Confirme ao menos um código do pedido.' });
    const number = add(
      card,
      body.TipoTranscricao === 'laboratorial',
      body.Arquivos.map(({ NomeArquivo }) => NomeArquivo),
    );
    return Response.json({
      valido: true,
      mensagem: `Anote o número da sua transcrição: ${number}.`,
    });
  });
};

export default transcriptions;
