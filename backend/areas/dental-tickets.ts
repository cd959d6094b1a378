/*
 * Lets dental members list, open and answer support tickets. Each member has a list of their own
 * that starts with three sample tickets, and the handlers change it in place. New tickets and
 * messages go to the front, which keeps both lists newest first without sorting. `find` and
 * `message` hold the checks shared by the handlers.
 */
import { caminhosChamados } from '#core/config/caminhos';
import type {
  Chamado,
  MensagemChamado,
  NovoChamado,
} from '../../src/app/support/tickets/chamado.ts';
import { type Area, Refusal, perMember } from '../api.ts';
import { brazilian, day } from '../dates.ts';
import type { Member } from '../members.ts';

type Ticket = Chamado & { mensagens: MensagemChamado[] };

const pageSize = 10;
const path = caminhosChamados.chamados;

/**
 * The member's name is built into the sample messages, so the list has to be made for each member.
 */
const ticketsOf = perMember(({ name }): Ticket[] => {
  // Texts alternate between the member, who starts, and support, one day apart. `talk(3, 2, …)`
  // with four texts dates them from three days ago to today. Only the latest message gets the
  // `last` status, and the reversal puts it first.
  const talk = (daysAgo: number, last: Chamado['status'], texts: string[]) =>
    texts
      .map((texto, index): MensagemChamado => ({
        status: index === texts.length - 1 ? last : 2,
        tipoUsuario: index % 2 ? 2 : 1,
        autor: index % 2 ? 'Atendimento Vestra Odonto' : name,
        data: brazilian(day(index - daysAgo)),
        texto,
      }))
      .reverse();
  return [
    {
      id: 3,
      status: 2,
      titulo: 'Dentista não encontrou o meu cadastro',
      mensagens: talk(3, 2, [
        'A clínica não achou o meu cartão no sistema.',
        'Sentimos muito. Qual é o nome da clínica?',
        'Clínica Sorriso Paulista.',
        'Obrigado. Já estamos em contato com eles.',
      ]),
    },
    {
      id: 2,
      status: 1,
      titulo: 'Segunda via do boleto',
      mensagens: talk(40, 1, [
        'Não recebi o boleto deste mês.',
        'Enviamos a segunda via para o seu e-mail.',
      ]),
    },
    {
      id: 1,
      status: 3,
      titulo: 'Troca de endereço',
      mensagens: talk(95, 3, [
        'Quero trocar o meu endereço.',
        'Cancelamos o chamado, pois você já fez a troca pelo aplicativo.',
      ]),
    },
  ];
});

/** The tickets of dental members, the newest first, as are their messages. */
const dentalTickets: Area = ({ get, post }) => {
  // Both filters run before the cut into pages, so pages count matching tickets. An empty status
  // lets every ticket through.
  get(path, ({ member, query: { pagina = '1', status, busca = '' } }) =>
    ticketsOf(member)
      .filter((ticket) => !status || ticket.status === Number(status))
      .filter(({ titulo }) => titulo.toLowerCase().includes(busca.toLowerCase()))
      .slice((Number(pagina) - 1) * pageSize, Number(pagina) * pageSize),
  );

  get(`${path}/:id`, ({ member, params }) => find(member, params.id));

  post<NovoChamado>(path, ({ member, body }) => {
    if (!body.topico || !body.tipo || !body.assunto.trim())
      throw new Refusal('Preencha todos os campos.');
    const tickets = ticketsOf(member);
    // The id is read before the insertion, so the first ticket after the three samples gets 4; ids
    // stay unique as tickets are never removed. `message` also runs first, so a blank message is
    // refused without leaving a ticket behind.
    tickets.unshift({
      id: tickets.length + 1,
      status: 2,
      titulo: body.assunto,
      mensagens: [message(member, body.mensagem)],
    });
    return tickets[0];
  });

  post<{ texto: string }>(`${path}/:id/mensagens`, ({ member, params, body }) => {
    const ticket = find(member, params.id);
    // Status 2 is the only one that takes further messages; tickets with 1 or 3 are closed.
    if (ticket.status !== 2) throw new Refusal('Este chamado já foi encerrado.');
    ticket.mensagens.unshift(message(member, body.texto));
    return ticket;
  });
};
export default dentalTickets;

/**
 * Searches only the member's own list, so another member's ticket is simply not found. It returns
 * the stored object itself, which is why a message added to it stays.
 */
function find(member: Member, id: string): Ticket {
  const ticket = ticketsOf(member).find((ticket) => ticket.id === Number(id));
  if (!ticket) throw new Refusal('Chamado não encontrado.', null, 404);
  return ticket;
}

function message({ name }: Member, texto: string): MensagemChamado {
  if (!texto.trim()) throw new Refusal('Escreva a sua mensagem.');
  return { status: 2, tipoUsuario: 1, autor: name, data: brazilian(day()), texto };
}
