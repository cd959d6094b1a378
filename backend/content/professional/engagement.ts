/*
 * Supplies the quizzes, polls and raffles for professionals. Quizzes and polls are constants built
 * when the module loads, with question filling in the answers of a quiz. raffles is a function
 * instead, so its dates are worked out again on each call and stay relative to the time of that
 * call. The second raffle points to the poll with id 1 through idEnquete, so those two must change
 * together.
 */
import type { Enquete } from '../../../src/app/professional/enquetes/enquete.ts';
import type { Sorteio } from '../../../src/app/professional/sorteios/sorteio.ts';
import { moment } from '../../dates.ts';
import { picture } from '../../pictures.ts';

/**
 * The argument right is a zero-based position among the options. Answer ids join the question's id
 * and that position, so 'b' with three options gives b0, b1 and b2; two questions with the same id
 * would clash. A position outside the options leaves no answer marked as correct.
 */
function question(id: string, pergunta: string, right: number, ...options: string[]) {
  return {
    pergunta,
    respostas: options.map((resposta, i) => ({
      idResposta: `${id}${i}`,
      resposta,
      correta: i === right,
    })),
  };
}

/**
 * The correct answers sit at positions 0, 1 and 2: 'Um', 'Sobras' and 'O conselho fiscal'.
 * Reordering the options of a question means changing its position too.
 */
export const quizzes = [
  {
    idQuiz: 'cooperativismo',
    titulo: 'Você conhece a sua cooperativa?',
    apresentacao: 'Três perguntas sobre os direitos e deveres de quem é cooperado.',
    assunto: 'Cooperativismo',
    imagem: picture('estudo'),
    msgAcerto100pc: 'Você está em dia para a próxima assembleia.',
    perguntas: [
      question(
        'a',
        'Quantos votos tem cada cooperado na assembleia?',
        0,
        'Um',
        'Um por cota',
        'Depende da produção',
      ),
      question(
        'b',
        'Como se chama o resultado positivo de um exercício?',
        1,
        'Lucro',
        'Sobras',
        'Dividendos',
      ),
      question(
        'c',
        'Quem acompanha as contas da cooperativa?',
        2,
        'A ouvidoria',
        'O comitê de ética',
        'O conselho fiscal',
      ),
    ],
  },
];

/**
 * The type leaves out respondida, so whoever needs a full Enquete has to add it. The question of
 * tipo 1 lists its answers, while the one of tipo 2 has none to choose from.
 */
export const polls: Omit<Enquete, 'respondida'>[] = [
  {
    id: 1,
    titulo: 'Educação continuada',
    apresentacao: 'Ajude a montar o calendário de cursos do próximo ano.',
    imagem: picture('formatura'),
    perguntas: [
      {
        id: 11,
        tipo: 1,
        pergunta: 'Qual formato você prefere?',
        habilitarOutros: true,
        respostas: [
          { id: 1, resposta: 'Presencial' },
          { id: 2, resposta: 'On-line' },
        ],
      },
      { id: 12, tipo: 2, pergunta: 'Que tema não pode faltar?' },
    ],
  },
];

export function raffles(): Sorteio[] {
  // The display date is 20 days before today or before the draw, whichever is earlier. With inDays
  // 12 it is min(12, 0) - 20 = -20; with -40 it is -60. Display thus starts at least 20 days
  // before the draw, for past raffles as well.
  const raffle = (
    id: number,
    titulo: string,
    apresentacao: string,
    imagem: string,
    inDays: number,
  ) => ({
    id,
    titulo,
    apresentacao: `<p>${apresentacao}</p>`,
    imagem,
    dataInicioVisualizacao: moment(Math.min(inDays, 0) - 20),
    dataHoraSorteio: moment(inDays, '18:30'),
    regulamento:
      'Participam os cooperados ativos, com uma inscrição cada. O prêmio é pessoal e deve ser retirado na sede em até 30 dias.',
  });
  // Two draws lie ahead, in 12 and 25 days, and one took place 40 days ago, so the list covers
  // both states. The second spreads the common fields and adds the link to the poll.
  return [
    raffle(
      1,
      'Ingressos de cinema',
      'Dez pares de ingressos para curtir com quem você gosta.',
      picture('cinema'),
      12,
    ),
    {
      ...raffle(
        2,
        'Inscrição em congresso',
        'Responda à enquete e concorra a uma inscrição.',
        picture('estudo'),
        25,
      ),
      vincularEnquete: true,
      idEnquete: 1,
    },
    raffle(3, 'Cesta do Dia do Médico', 'Duas cestas de café da manhã.', picture('presente'), -40),
  ];
}
