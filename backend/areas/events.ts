/*
 * Serves the doctors' events and records who attends them. The events themselves are fixed and
 * dated relative to today, while each member's attendance, questionnaire answers and voucher are
 * kept in memory and merged in on every request. For the event with a voucher, the member must
 * first have said yes to attending; the questionnaire can be filled in and changed independently
 * of that.
 */
import type { Evento, EventoUsuarioConfirmacao } from '#core/models/evento';
import { type Area, Refusal, perMember } from '../api.ts';
import { brazilian, day, moment } from '../dates.ts';
import { forDoctors } from '../doctors.ts';
import type { Member } from '../members.ts';
import { picture } from '../pictures.ts';
import { qrCodePng } from '../qr-code.ts';

/** The id of the only event that has a questionnaire and a voucher. Its form has the same id. */
const PARTY = 2;

/**
 * Times are given as whole days from today, so the events stay in the future however long the
 * program runs.
 */
function schedule(inDays: number, from: string, to: string, place: string) {
  const date = brazilian(day(inDays));
  return {
    dataInicioEvento: moment(inDays, from),
    dataFimEvento: moment(inDays, to),
    periodoEventoResumo: `${date}, ${from}`,
    periodoEventoCompleto: `${date}, das ${from} às ${to}`,
    endereco: place,
    enderecoPresencial: place,
    status: { id: 3, descricao: 'Inscrições abertas', icone: 'far fa-check-circle' },
  };
}

/** The professional area's events, and who comes to them. */
const events: Area = ({ get, post }) => {
  // `attendance` is keyed by event id, but `answers` by the id of the saved answer, so one
  // question can have several entries.
  const stateOf = perMember(() => ({
    attendance: new Map<number, EventoUsuarioConfirmacao>(),
    answers: new Map<number, { question: number; option: number }>(),
    voucher: '',
  }));

  // Built anew on each call, so that a new attendance or voucher shows in the next list.
  function list(member: Member): Evento[] {
    const { attendance, voucher } = stateOf(member);
    return [
      {
        id: 1,
        titulo: 'Simpósio de Cardiologia',
        subtitulo: 'Insuficiência cardíaca na prática',
        descricao:
          '<p>Casos clínicos discutidos por cardiologistas da cooperativa e convidados.</p>',
        imagemDestaque: picture('consulta'),
        ...schedule(2, '19:00', '22:00', 'Auditório da sede, Rua das Acácias, 100'),
        exibirResultado: true,
        exibirGaleria: true,
      },
      {
        id: PARTY,
        titulo: 'Encontro dos Cooperados',
        subtitulo: 'Confraternização com as famílias',
        descricao: '<p>Almoço, música e atividades para as crianças.</p>',
        instrucoes: '<p>Conte quem vem com você, para prepararmos o almoço.</p>',
        instrucoesVoucher: '<p>Mostre o voucher na portaria do clube.</p>',
        imagemDestaque: picture('familia'),
        ...schedule(14, '11:00', '16:00', 'Clube de Campo, Estrada do Lago, km 4'),
        dataInicioGeracaoVoucher: moment(-5),
        isPeriodoFormulario: true,
        isPeriodoVoucher: true,
        habilitarFormularioVoucher: true,
        habilitarFormularioEditar: true,
        formulario: {
          id: PARTY,
          idEvento: PARTY,
          nome: 'Inscrição',
          idUsuarioVoucher: voucher ? 1 : 0,
          voucherUtilizado: 0,
        },
      },
    ].map((event) => {
      // The member's own reply is added to fixed counts: after a yes, `totalSim` is 42 and the
      // others stay at 12 and 7. Changing the reply moves that one vote.
      const own = attendance.get(event.id);
      return {
        ...event,
        usuarioConfirmacao: own ?? null,
        resultadoEventoConfirmacao: {
          totalSim: 41 + Number(!!own?.sim),
          totalTalvez: 12 + Number(!!own?.talvez),
          totalNao: 7 + Number(!!own?.nao),
        },
      };
    });
  }

  get('Cms/Evento/eventos', ({ member, query: { dataHoraInicial: from, dataHoraFinal: to } }) =>
    list(member).filter(({ dataInicioEvento }) => {
      // Without both limits there is no filter, and the whole list is returned.
      if (!from || !to) return true;
      // If both times are the same, the app asks for the events of that day or, if that is today, for all
      // coming events.
      if (from === to)
        return from.startsWith(day()) || dataInicioEvento.startsWith(from.slice(0, 10));
      // Event times carry no offset, so the Brazilian one is added; otherwise the server's own
      // time zone would decide which events fall in the range. Both ends are inclusive, and a
      // limit that cannot be parsed gives NaN, which matches no event.
      const start = Date.parse(`${dataInicioEvento}-03:00`);
      return start >= Date.parse(from) && start <= Date.parse(to);
    }),
  );
  // The id is not read: every event shows the same three pictures.
  get('Cms/Galeria/galeria-evento/:id', () =>
    (['estudo', 'hospital', 'laboratorio'] as const).map((name) => ({
      url: picture(name),
      urlThumbnail: picture(name),
    })),
  );
  post<EventoUsuarioConfirmacao>('Cms/EventoUsuario/confirmar-presenca', ({ member, body }) => {
    // Exactly one of the three must be true. None at all, or yes together with maybe, is refused.
    if ([body.sim, body.nao, body.talvez].filter(Boolean).length !== 1)
      throw new Refusal('Escolha uma resposta.');
    const answer = { ...body, id: body.idEvento };
    // The key is made a number because `list` looks it up by the numeric event id, and a Map does
    // not match "2" with 2. A later reply to the same event replaces the earlier one.
    stateOf(member).attendance.set(Number(body.idEvento), answer);
    return answer;
  });

  // Option ids are built from the question: question 2 has options 20, 21 and 22. `answer`
  // reverses this by dividing by ten, so a question can have ten options at most.
  function question(member: Member, id: number, pergunta: string, ...options: string[]) {
    // Of several answers to one question, the one added last counts. Overwriting an entry keeps
    // its place in the Map, so editing an older answer does not make it the last.
    const saved = [...stateOf(member).answers].findLast(([, { question }]) => question === id);
    return {
      id,
      pergunta,
      respostas: options.map((resposta, i) => ({
        id: id * 10 + i,
        resposta,
        idPergunta: id,
        usuarioResposta:
          saved?.[1].option === id * 10 + i
            ? { id: saved[0], idPerguntaResposta: id * 10 + i }
            : null,
      })),
    };
  }
  /**
   * Saves an answer to the questionnaire. Without the id of a saved answer it makes a new one, even if the
   * question has been answered.
   */
  function answer(member: Member, record: number | undefined, question: number, option: number) {
    // Option 21 gives 2, so it is accepted only for question 2. An option of another question is
    // refused before anything is saved.
    if (Math.floor(option / 10) !== Number(question)) throw new Refusal('Resposta inválida.');
    const { answers } = stateOf(member);
    // New answers are numbered from 501 on. The id goes back to the app, which sends it again to
    // change the same answer.
    const id = record || 501 + answers.size;
    answers.set(id, { question: Number(question), option: Number(option) });
    return { id };
  }
  get('Cms/Evento/evento-formulario-pergunta-pai/:id', ({ member }) => [
    question(member, 1, 'Você vai levar acompanhantes?', 'Sim', 'Não'),
  ]);
  // The id in the path is the option chosen in the parent question. Only 10, the "Sim" of question
  // 1, leads to a further question.
  get('Cms/Evento/evento-formulario-pergunta-filha/:id', ({ member, params }) =>
    params.id === '10' ? [question(member, 2, 'Quantos?', 'Um', 'Dois', 'Três ou mais')] : [],
  );
  post<{ id?: number; idPerguntaPai: number; idPerguntaPaiResposta: number }>(
    'Cms/EventoUsuario/usuario-resposta-pai',
    ({ member, body }) => answer(member, body.id, body.idPerguntaPai, body.idPerguntaPaiResposta),
  );
  post<{ id?: number; idPerguntaFIlha: number; idPerguntaFilhaResposta: number }>(
    'Cms/EventoUsuario/usuario-resposta-filha',
    ({ member, body }) =>
      answer(member, body.id, body.idPerguntaFIlha, body.idPerguntaFilhaResposta),
  );

  // Null until a voucher has been requested. The QR code is drawn from the code each time, and not
  // stored.
  function voucherOf(member: Member) {
    const codigo = stateOf(member).voucher;
    return codigo ? { codigo, qrCodeBase64: qrCodePng(codigo) } : null;
  }
  post('Cms/EventoUsuarioVoucher/solicitar-voucher', ({ member }) => {
    const state = stateOf(member);
    // Only a yes for this event will do; a maybe is refused like no reply at all.
    if (!state.attendance.get(PARTY)?.sim)
      throw new Refusal('Confirme sua presença antes de gerar o voucher.');
    // Derived from the member's id, so asking again gives the same code: member 7 has EV4807.
    state.voucher = `EV${4800 + member.id}`;
    return voucherOf(member);
  });
  get('Cms/EventoUsuarioVoucher/buscar-voucher/:id', ({ member }) => voucherOf(member));
  get('Cms/Evento/evento-status-voucher', () => 0);
};
export default forDoctors(events);
