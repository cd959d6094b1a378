/*
 * Lets doctors answer quizzes and polls and enter raffles. The content is shared, while the
 * answers and entries are kept per member and merged into the content on each read. Polls and
 * raffles are linked: a raffle may require a poll to be answered in full first, which `poll` works
 * out from the stored answers.
 */
import type { EnqueteRespostaUsuario } from '../../src/app/professional/enquetes/enquete.ts';
import type { RespostasUsuarioQuiz } from '../../src/app/professional/quiz/quiz.ts';
import type { InscricaoSorteio } from '../../src/app/professional/sorteios/sorteio.ts';
import { type Area, Refusal, perMember } from '../api.ts';
import { professionalName } from '../content/network.ts';
import { polls, quizzes, raffles } from '../content/professional/engagement.ts';
import { brazilian, day } from '../dates.ts';
import { forDoctors } from '../doctors.ts';
import type { Member } from '../members.ts';

/** Quizzes, polls and raffles for the cooperated doctors. */
const doctorEngagement: Area = (api) => {
  const { get, post } = api;
  // Quiz answers are stored by quiz id and raffle entries by raffle id, but poll answers by the id
  // of the question, not of the poll.
  const stateOf = perMember(() => ({
    quizzes: new Map<string, string[]>(),
    polls: new Map<number, EnqueteRespostaUsuario>(),
    raffles: new Set<number>(),
  }));

  // A quiz is started from its first answer and finished when there are as many answers as
  // questions: with 2 of 5 it is `iniciado` but not `respondido`.
  get('Cms/quiz/lista', ({ member }) =>
    quizzes.map((quiz) => {
      const idsRespostas = stateOf(member).quizzes.get(quiz.idQuiz) ?? [];
      return {
        ...quiz,
        dataFim: brazilian(day(20)),
        iniciado: idsRespostas.length > 0,
        respondido: idsRespostas.length === quiz.perguntas.length,
        respostasUsuario: { idQuiz: quiz.idQuiz, idsRespostas },
      };
    }),
  );
  post<RespostasUsuarioQuiz>('Cms/quiz/respostas', ({ member, body: { idQuiz, idsRespostas } }) => {
    const quiz = quizzes.find((one) => one.idQuiz === idQuiz);
    // Answers are matched by position: the third id must be an option of the third question. A
    // shorter list is accepted as progress so far, while one with more answers than questions is
    // refused.
    if (
      !idsRespostas.every((id, i) =>
        quiz?.perguntas[i]?.respostas.some(({ idResposta }) => idResposta === id),
      )
    )
      throw new Refusal('Resposta inválida para este quiz.');
    // The new list replaces the old one, so a client sends all its answers each time and not just
    // the latest.
    stateOf(member).quizzes.set(idQuiz, idsRespostas);
    return true;
  });

  // Puts the member's answers next to the questions, in copies, so the shared polls stay
  // unchanged. `respondida` needs an answer to every question; a poll without questions counts as
  // answered.
  function poll(member: Member, id: unknown) {
    const found = polls.find((one) => one.id === Number(id));
    if (!found) throw new Refusal('Enquete não encontrada.');
    const perguntas = (found.perguntas ?? []).map((question) => {
      const answer = stateOf(member).polls.get(question.id);
      return { ...question, respostasUsuario: answer ? [answer] : [] };
    });
    return {
      ...found,
      perguntas,
      respondida: perguntas.every(({ respostasUsuario }) => respostasUsuario.length),
    };
  }
  get('Cms/enquetes/obter-enquetes-por-secao/:id', ({ member }) =>
    polls.map(({ id }) => poll(member, id)),
  );
  get('Cms/enquetes/obter-enquete/:id', ({ member, params }) => poll(member, params.id));
  post<EnqueteRespostaUsuario>('Cms/enquetes/adicionar-resposta-usuario', ({ member, body }) => {
    if (!body.idResposta && !body.respostaDiscursiva?.trim())
      throw new Refusal('Informe uma resposta.');
    // The key must be a number because a Map tells '3' from 3 and `poll` looks answers up by the
    // numeric question id. A second answer to a question replaces the first.
    stateOf(member).polls.set(Number(body.idPergunta), body);
    return body;
  });
  api.delete('Cms/enquetes/deletar-respostas-usuario/:id', ({ member, params }) => {
    // Going through `poll` refuses an unknown id and yields the questions whose answers have to
    // go.
    for (const { id } of poll(member, params.id).perguntas) stateOf(member).polls.delete(id);
    return true;
  });

  // Compares the dates as text, year first. A raffle drawn today has the time after the date, so
  // it is not smaller than today's bare date and stays open until tomorrow.
  const isOver = ({ dataHoraSorteio }: { dataHoraSorteio: string }) => dataHoraSorteio < day();
  function raffle(id: unknown) {
    const found = raffles().find((one) => one.id === Number(id));
    if (!found) throw new Refusal('Sorteio não encontrado.');
    return found;
  }
  // All the raffles fit on page 1, so later pages are empty. The flag is compared with the text
  // 'true' or 'false', and leaving it out matches neither.
  get('Cms/sorteios', ({ query }) =>
    Number(query.pagina) > 1
      ? []
      : raffles().filter((one) => String(isOver(one)) === query.finalizados),
  );
  get('Cms/sorteios/:id', ({ params }) => raffle(params.id));
  get('Cms/sorteios/:id/Ganhadores', ({ params }) =>
    isOver(raffle(params.id))
      ? [4, 9].map((i) => ({ nome: professionalName(i), premio: 'Cesta de café da manhã' }))
      : [],
  );
  get('Cms/sorteios/:id/verificar-inscricao', ({ member, params }) =>
    Response.json(stateOf(member).raffles.has(Number(params.id))),
  );
  post<InscricaoSorteio>('Cms/sorteios/:id/Inscricoes', ({ member, params, body }) => {
    const found = raffle(params.id);
    const entered = stateOf(member).raffles;
    // An entry is stored only after all four checks pass, so a refused attempt can be repeated.
    // The id counts this member's entries: the first raffle entered gives 1.
    if (isOver(found)) throw new Refusal('As inscrições deste sorteio terminaram.');
    if (entered.has(found.id)) throw new Refusal('Você já está participando deste sorteio.');
    if (found.idEnquete && !poll(member, found.idEnquete).respondida)
      throw new Refusal('Responda à enquete antes de se inscrever.');
    if (!body.emailUsuario || !body.telefoneUsuario)
      throw new Refusal('Informe telefone e e-mail.');
    entered.add(found.id);
    return { ...body, id: entered.size };
  });
};
export default forDoctors(doctorEngagement);
