/*
 * Handles claims for daily payments under a member's income policies: listing them, showing
 * payments, reporting a new one and sending follow-up requests. `policies` picks the policies that
 * count, and `claimsOf` keeps one list of claims per member, which starts with examples and is
 * then changed in place. A new report adds one claim for each policy in force and sets it to
 * 'ANALISE'. A follow-up must be allowed by the claim's status or flags, and clears those flags,
 * so that it cannot be sent twice.
 */
import type { ContaBancaria } from '#core/models/conta-bancaria';
import type { AnexoSinistroKovat, SinistroKovat } from '../../src/app/claims/sinistro.ts';
import { type Area, Refusal, perMember } from '../api.ts';
import { day } from '../dates.ts';
import { type Member, policiesOf } from '../members.ts';
import { pdf } from '../pdf.ts';

const root = 'Produto/dezeviz/vida/kovat';

/**
 * Each row is read by position, so its values must keep the order valor, nome, icon, corLetra,
 * corFundo, descricao. The icon name gets its class prefix in the mapping ('clock' becomes 'fal
 * fa-clock'), and the border takes the background colour.
 */
const situations = [
  ['ANALISE', 'Em análise', 'clock', '#0b4f8a', '#e3f0fb', 'Estamos analisando o seu comunicado.'],
  [
    'PENDENCIA',
    'Com pendência',
    'exclamation-circle',
    '#7a4a00',
    '#fff1d6',
    'Faltam documentos para concluir a análise.',
  ],
  ['LIBERADO', 'Liberado', 'check', '#14602f', '#e1f5e8', 'O pagamento das diárias foi aprovado.'],
  [
    'LIQUIDADO',
    'Liquidado',
    'check-circle',
    '#14602f',
    '#e1f5e8',
    'Todas as parcelas foram pagas.',
  ],
  ['RECUSADO', 'Recusado', 'times', '#9c1c1c', '#fde7e7', 'O comunicado não foi aprovado.'],
].map(([valor, nome, icon, corLetra, corFundo, descricao]) => ({
  valor,
  nome,
  icone: `fal fa-${icon}`,
  corLetra,
  corFundo,
  corBorda: corFundo,
  descricao,
}));

const kind = (tipoAnexo: string, nome: string, obrigatorio = true) => ({
  tipoAnexo,
  nome,
  obrigatorio,
});
/**
 * `report` and `exams` are shared between the lists below. The route for all attachment types
 * removes duplicates by object identity, so separate copies would show up twice there.
 */
const report = kind('RELATORIO', 'Relatório médico');
const exams = kind('EXAMES', 'Exames', false);
/**
 * The keys become part of the path of the attachment routes, so renaming one changes an address.
 */
const kinds = {
  comunicado: [report, exams],
  pep: [kind('PEP', 'Declaração de pessoa politicamente exposta')],
  pendencia: [kind('PENDENCIA', 'Documentos da carta de pendência')],
  prorrogacao: [report],
  cancelamentopagamentos: [kind('ALTA', 'Declaração ou relatório de alta')],
  reanalise: [report, exams],
};

/**
 * One body type serves new reports and follow-ups, which is why every field is optional and each
 * route checks what it needs. The number of days arrives as text too.
 */
type Sent = Partial<
  Record<
    | 'dataAfastamento'
    | 'diasAfastamento'
    | 'numeroConselho'
    | 'ufConselho'
    | 'codigoCid'
    | 'descricao',
    string
  >
> & { anexos?: AnexoSinistroKovat[]; dadosBancarios?: Partial<ContaBancaria> };

/** Claims of the policies that pay while the member cannot work. */
const claims: Area = ({ get, post, files }) => {
  // Keeps life policies whose product name begins with 'Renda', matching upper and lower case
  // exactly. A policy named otherwise can have no claims here.
  const policies = (member: Member) =>
    policiesOf(member, 'vida')
      .filter(({ produto }) => produto.startsWith('Renda'))
      .map(({ produto, certificado, inicio }) => ({
        produto: { nome: produto },
        certificado,
        inicio,
        cobertura: { descricao: 'Diária por incapacidade' },
      }));
  const document = (title: string) => files.save(`${title}.pdf`, pdf(title, []), 'application/pdf');
  // One number yields all three keys of a claim: 14 gives protocol '810014', process '520014' and
  // `numeroJoker` '930014'. Routes differ in which of them they expect.
  const keys = (number: number) => ({
    protocolo: `8100${number}`,
    processo: `5200${number}`,
    numeroJoker: `9300${number}`,
  });

  // Each policy starts with four claims, one per status in the list. The index counts down the
  // keys from 14 to 11 and moves the dates back, so the newest comes first: the second claim
  // starts at `day(-70)`, is reported at `day(-68)` and was last updated at `day(-47)`. The flags
  // decide which follow-ups a claim accepts.
  const claimsOf = perMember((member): SinistroKovat[] =>
    policies(member).flatMap((apolice) =>
      [
        {
          status: 'PENDENCIA',
          cid: 'M54.5',
          descricao: 'Crise de dor lombar, com indicação de repouso.',
          cartaPendencia: document('Carta de pendência'),
        },
        {
          status: 'LIBERADO',
          cid: 'S52.5',
          descricao: 'Fratura do punho após uma queda.',
          dadosLiberacao: { pagas: 1, agendadas: 1 },
          flagProrrogacao: true,
        },
        {
          status: 'RECUSADO',
          cid: 'S93.4',
          descricao: 'Entorse do tornozelo.',
          analiseTecnica: document('Análise técnica'),
          flagReanalise: true,
          flagJuntaMedica: true,
        },
        {
          status: 'LIQUIDADO',
          cid: 'K35.8',
          descricao: 'Recuperação de uma cirurgia de apêndice.',
          dadosLiberacao: { pagas: 2, agendadas: 0 },
        },
      ].map((claim, index) => ({
        ...claim,
        ...keys(14 - index),
        apolice,
        dias: 60,
        uf: 'SP',
        prestador: { numeroConselho: '104522' },
        dataInicio: day(-10 - index * 60),
        dataComunicado: day(-8 - index * 60),
        ultimaAtualizacao: day(-2 - index * 45),
        anexos: [
          { tipo: 'RELATORIO', nome: 'relatorio-medico.pdf', url: document('Relatório médico') },
        ],
      })),
    ),
  );
  // The caller names the key to compare, and the type limits it to the three that `keys` makes.
  const find = (member: Member, key: keyof ReturnType<typeof keys>, value: string) => {
    const claim = claimsOf(member).find((one) => one[key] === value);
    if (!claim) throw new Refusal('Comunicado não encontrado.');
    return claim;
  };
  // The content that was sent becomes the `url` of the stored attachment, or '' when there is
  // none. A body without attachments gives an empty list.
  const attached = ({ anexos = [] }: Sent) =>
    anexos.map(({ tipo, nome, conteudo = '' }) => ({ tipo, nome, url: conteudo }));

  get('Cms/dezeviz/vida/kovat/sinistros/situacoes', () => situations);
  get(`${root}/sinistros/tiposanexo`, () => [...new Set(Object.values(kinds).flat())]);
  for (const [request, list] of Object.entries(kinds))
    get(`${root}/sinistros/${request}/tiposanexo`, () => list);
  get(`${root}/sinistros/tipospagamento`, () => [
    { tipo: 1, nome: 'Conta corrente' },
    { tipo: 2, nome: 'Conta poupança' },
  ]);
  // The dates are compared as text, which follows the calendar just for year-month-day order.
  // Without a date in the query the comparison is false and no policy is returned.
  get(`${root}/apolices/vigentes`, ({ member, query }) =>
    policies(member).filter(({ inicio }) => inicio <= query.dataInicioAfastamento),
  );

  post<{ page: number; pageSize: number; situacoes: string[] }>(
    `${root}/sinistros`,
    ({ member, body: { page, pageSize, situacoes } }) =>
      claimsOf(member)
        .filter(({ status }) => !situacoes.length || situacoes.includes(status))
        .slice((page - 1) * pageSize, page * pageSize),
  );
  get(`${root}/sinistros/:protocol`, ({ member, params }) =>
    find(member, 'protocolo', params.protocol),
  );

  get(`${root}/sinistros/:process/pagamentos`, ({ member, params }) => {
    // Claims without release data count as having no instalments, so they get an empty payment
    // list and totals of 0.
    const {
      status,
      dataInicio,
      dadosLiberacao: { pagas, agendadas } = { pagas: 0, agendadas: 0 },
    } = find(member, 'processo', params.process);
    // Instalments fall 40 days apart, counted from the start of the leave: the first after 40
    // days, the second after 80. The factor 86_400_000 is one day in milliseconds.
    const dateOf = (index: number) =>
      new Date(Date.parse(dataInicio) + (index + 1) * 40 * 86_400_000).toISOString().slice(0, 10);
    // Paid instalments come first. With one paid and one scheduled, the statuses are '1' and '0',
    // the total is 5400 and 30 daily payments remain.
    const pagamentos = Array.from({ length: pagas + agendadas }, (_, index) => ({
      status: index < pagas ? '1' : '0',
      data: dateOf(index),
      valor: 5400,
    }));
    return { status, valorTotal: pagas * 5400, diariasRestante: agendadas * 30, pagamentos };
  });

  post<Sent>(`${root}/sinistros/comunicados`, ({ member, body }) => {
    const { dataAfastamento: dataInicio = '', descricao = '' } = body;
    // A missing date has become '', which no start date precedes, so such a report is refused for
    // want of a policy in force.
    const inForce = policies(member).filter(({ inicio }) => inicio <= dataInicio);
    if (!inForce.length) throw new Refusal('Não há apólice vigente na data do afastamento.');
    if (descricao.length < 100 || !body.anexos?.length)
      throw new Refusal('Descreva a ocorrência e anexe o relatório médico.');
    if (!body.dadosBancarios?.cpfTitular || !body.dadosBancarios.nomeTitular)
      throw new Refusal('Informe o titular da conta bancária.');
    // A member with several policies in force gets a claim and a protocol for each of them from a
    // single report.
    return inForce.map((apolice) => {
      // The number comes from the length of the list before the claim is added. With the four
      // examples of one policy the next number is 15, and a second policy in the same report would
      // get 16, because the list has grown by then.
      const claim = {
        ...keys(11 + claimsOf(member).length),
        apolice,
        status: 'ANALISE',
        dataInicio,
        descricao,
        dias: Number(body.diasAfastamento),
        uf: body.ufConselho,
        cid: body.codigoCid,
        prestador: { numeroConselho: body.numeroConselho },
        dataComunicado: day(),
        ultimaAtualizacao: day(),
        anexos: attached(body),
      };
      // Added at the front, so the new claim appears on the first page of the list.
      claimsOf(member).unshift(claim);
      return { certificado: apolice.certificado, protocolo: claim.protocolo };
    });
  });

  // The keys are the last part of the follow-up paths. After a follow-up the claim is in 'ANALISE'
  // or 'LIQUIDADO' with its flags off, and none of these tests accepts it any more.
  const allowed: Record<string, (claim: SinistroKovat) => unknown> = {
    solucaopendencia: ({ status }) => status === 'PENDENCIA',
    prorrogacao: ({ flagProrrogacao }) => flagProrrogacao,
    reanalise: ({ flagReanalise }) => flagReanalise,
    juntamedica: ({ flagJuntaMedica }) => flagJuntaMedica,
    cancelamentopagamentos: ({ status }) => status === 'LIBERADO',
  };
  for (const [request, isAllowed] of Object.entries(allowed)) {
    const cancels = request === 'cancelamentopagamentos';
    post<Sent>(`${root}/sinistros/:key/${request}`, ({ member, params, body }) => {
      // Cancelling payments finds the claim by protocol, the other follow-ups by `numeroJoker`.
      const claim = find(member, cancels ? 'protocolo' : 'numeroJoker', params.key);
      if (!isAllowed(claim)) throw new Refusal('Este comunicado não aceita mais essa solicitação.');
      if (request !== 'juntamedica' && !body.anexos?.length)
        throw new Refusal('Anexe os documentos necessários.');
      // Drops the scheduled instalments and keeps the paid ones: one paid and one scheduled leaves
      // a single payment and no remaining days.
      if (cancels && claim.dadosLiberacao) claim.dadosLiberacao.agendadas = 0;
      // Changes the stored claim in place, and new attachments follow the earlier ones.
      Object.assign(claim, {
        status: cancels ? 'LIQUIDADO' : 'ANALISE',
        ultimaAtualizacao: day(),
        flagProrrogacao: false,
        flagReanalise: false,
        flagJuntaMedica: false,
        anexos: [...(claim.anexos ?? []), ...attached(body)],
      });
      return true;
    });
  }
};

export default claims;
