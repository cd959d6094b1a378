/*
 * Answers the calls for care by video: the catalogue of programmes, the people who may use them,
 * the links to video rooms, and the documents of past visits. The catalogue and the patient route
 * share one rule for who is shown. The visit list hands out document keys, and the download routes
 * turn those keys into PDF files, so the key format ties the two together. Visits are listed only
 * for members with an employer's contract.
 */
import { ProgramaAtendimento as P } from '#core/models/programa-atendimento';
import type {
  AtendimentoRemoto,
  CategoriaAtendimentoRemoto,
  DocumentoFichaClinica,
  PacienteAtendimentoRemoto,
} from '../../src/app/teleconsultation/remote-care/atendimento-remoto.ts';
import { TipoLink } from '../../src/app/teleconsultation/remote-care/tipo-link.ts';
import { type Area, Refusal } from '../api.ts';
import { brazilian, moment } from '../dates.ts';
import { type Member, age, cardsOf, contractsOf } from '../members.ts';
import { partnerPage } from '../pages.ts';
import { pdf } from '../pdf.ts';

const base = 'Produto/dezeviz/saude/atendimento-remoto';

/**
 * Keyed by the type that ends a document key. The title serves both as the PDF's heading and as
 * its file name.
 */
const documents: Record<string, [title: string, text: string]> = {
  receita: ['Receita médica', 'Soro fisiológico nasal, três vezes ao dia, por cinco dias.'],
  atestado: ['Atestado médico', 'Necessita de dois dias de repouso.'],
  'solicitacao-exame': ['Pedido de exames', 'Hemograma completo.'],
};

/** Past visits: how many days ago, the specialty, the doctor, and the documents that came of it. */
const visits = [
  [6, 'Clínica Geral', 'Dra. Renata Vasconcelos', ['receita', 'atestado', 'solicitacao-exame']],
  [48, 'Clínica Geral', 'Dr. Caio Menezes', ['receita']],
  [130, 'Medicina de Família', 'Dra. Sílvia Tanaka', []],
] as const;

/** The insurer's programmes of care by video, and the records of its emergency care. */
const remoteCare: Area = ({ files, get, post }) => {
  get(base, ({ member }): CategoriaAtendimentoRemoto[] => {
    // A builder inside the handler, so that it can fill in the member's patients. It defaults to
    // an external link, and EquipeSaude gets an empty patient list.
    const offer = (
      programa: number,
      codigo: string,
      titulo: string,
      icon: string,
      descricao: string,
    ): AtendimentoRemoto => ({
      programa,
      codigo,
      titulo,
      descricao,
      icone: `fal fa-${icon}`,
      tipo: TipoLink.LinkExterno,
      pacientes: programa === P.EquipeSaude ? [] : patients(member),
    });
    // Kept in a variable because it appears twice: highlighted at the top and plain under
    // 'Atendimento sem agendamento'. The highlighted one is a spread copy, so the destaque flag
    // does not reach the second.
    const emergency = offer(
      P.ProntoAtendimento,
      'prontoAtendimento',
      'Pronto Atendimento 24 horas',
      'clock',
      'Fale com um médico por vídeo agora, sem marcar hora.',
    );
    return [
      {
        destaque: true,
        titulo: 'Precisa de um médico agora?',
        atendimentos: [{ ...emergency, destaque: true }],
      },
      {
        titulo: 'Atendimento sem agendamento',
        atendimentos: [
          emergency,
          offer(
            P.SaudeEmocional,
            'saudeEmocional',
            'Saúde emocional',
            'heart',
            'Acolhimento com psicólogos, todos os dias.',
          ),
        ],
      },
      {
        titulo: 'Com agendamento',
        atendimentos: [
          offer(
            P.EquipeSaude,
            'equipeSaude',
            'Equipe de Saúde',
            'stethoscope',
            'Um médico de família que acompanha você de perto.',
          ),
        ],
      },
      {
        atendimentos: [
          {
            ...offer(
              P.ConsultasRedeCredenciada,
              'redeCredenciada',
              'Consultas na rede credenciada',
              'search',
              'Encontre especialistas no Guia Médico.',
            ),
            tipo: TipoLink.Funcionalidade,
            url: JSON.stringify(['/guia-medico-dezeviz', 'home']),
          },
        ],
      },
    ];
  });

  get(`${base}/programas/:programa/pacientes`, ({ member }) => patients(member));

  // Without a codigo in the body, having one health card is enough; with one, it must match a card
  // on the member's health contracts. The 404 covers both a member without cards and an unknown
  // code.
  post<PacienteAtendimentoRemoto | null>(
    `${base}/programas/:programa`,
    ({ member, body, params, query }) => {
      const all = contractsOf(member, 'saude').flatMap(({ cards }) => cards);
      if (!all.length || (body?.codigo && !all.some(({ numero }) => numero === body.codigo))) {
        throw new Refusal('Beneficiário não encontrado.', null, 404);
      }
      // The room follows the programme in the path, so programme 3 opens 'programa-3'. Only the
      // exact text 'true' in the query switches to the support room.
      const room = query.chatFleury === 'true' ? 'suporte' : `programa-${params.programa}`;
      return `${partnerPage('telemedicina')}?sala=${room}`;
    },
  );

  // A key joins member id, days ago and type with dots. For member 7, the latest prescription is
  // '7.6.receita'. The download splits on the same dots, so a type must not contain one.
  get(`${base}/ficha-clinica`, ({ member }) =>
    (hasEmployer(member) ? visits : []).map(([daysAgo, specialty, doctorName, types]) => ({
      date: moment(-daysAgo, '21:10'),
      specialty,
      doctorName,
      files: types.map((type) => ({ type, key: `${member.id}.${daysAgo}.${type}` })),
    })),
  );

  get(`${base}/ficha-clinica/download`, ({ member, query }) => ({
    url_download: download(member, query.chave),
  }));

  // The answer reuses the field key, but it now holds what the saved file returned, not the key
  // that was sent. One refused document makes the whole call fail.
  post<DocumentoFichaClinica[]>(`${base}/ficha-clinica/download-todos`, ({ member, body }) =>
    body.map(({ type, key }) => ({ type, key: download(member, key) })),
  );

  get('Produto/dezeviz/saude/verificar-cliente-norvik', ({ member }) => hasEmployer(member));

  // The body is the bare card number, checked against dental contracts although the rest of the
  // area works with health ones. The answer is a JSON object, not the plain string that the
  // programme route returns.
  post<string>('Produto/dezeviz/odonto/teleorientacao-medica/link-sala', ({ member, body }) => {
    const cards = contractsOf(member, 'odonto').flatMap((contract) => contract.cards);
    if (!cards.some(({ numero }) => numero === body))
      throw new Refusal('Cartão não encontrado.', null, 404);
    return Response.json({ call: `${partnerPage('telemedicina')}?sala=teleorientacao` });
  });

  get('Cms/onboarding-dinamico/secao-jornada-equipe-saude-aps', () => ({
    id: 140,
    nome: 'Equipe de Saúde',
  }));

  // Refuses a key whose owner is not the calling member or whose type is not in documents; a
  // missing key fails on the type. The PDF is built on request, and its date is counted back from
  // the current day.
  function download(member: Member, key = ''): string {
    const [owner, daysAgo, type = ''] = key.split('.');
    const [title, text] = documents[type] ?? [];
    if (Number(owner) !== member.id || !title || !text)
      throw new Refusal('Documento não encontrado.');
    const lines = [member.name, brazilian(moment(-Number(daysAgo))), text];
    return files.save(`${title}.pdf`, pdf(title, lines), 'application/pdf');
  }
};
export default remoteCare;

/**
 * An employer is inferred when the contracting party's name differs from that of the person on the
 * first card. One such health contract is enough.
 */
function hasEmployer(member: Member): boolean {
  return contractsOf(member, 'saude').some(
    ({ contratante, cards }) => contratante !== cards[0]?.person.nome,
  );
}

/**
 * Shows the member and the minors on the contract; other adults are left out, including anyone who
 * is exactly 18. A card's own situation takes precedence over the contract's.
 */
function patients(member: Member): PacienteAtendimentoRemoto[] {
  return contractsOf(member, 'saude').flatMap((contract) =>
    cardsOf(member, contract)
      .filter(({ person }) => person === member.person || age(person) < 18)
      .map(({ numero, parentesco, person, situacao }) => ({
        codigo: numero,
        nomePlano: contract.plan.nome,
        nomeSituacao: situacao ?? contract.situacao,
        dataNascimento: person.dataNascimento,
        tipo: parentesco === 'Titular' ? 'TITULAR' : 'DEPENDENTE',
        pessoa: { nome: person.nome, cpf: person.cpf },
      })),
  );
}
