import { caminhos } from '../../src/app/core/http/caminhos.ts';
import { type Area, Refusal, perMember } from '../api.ts';
import { brazilian, day } from '../dates.ts';

const provider = 'https://coach.example/mensagens/';

/** What the wellness coach writes. */
const coach: Area = ({ get, post, delete: remove }) => {
  const messages = perMember(() => ({
    all: [
      {
        id: 'coach-301',
        categoria: 'social',
        principal: 'Ana mandou um incentivo',
        corpo: 'Você caminhou **8 mil passos** ontem. Que tal repetir hoje?',
        dataHora: `${brazilian(day(-1))} 18:30:00`,
        vista: false,
        links: [{ rel: 'self', href: `${provider}coach-301` }],
      },
    ],
  }));

  get('zad-iziro/coach/mensagens', ({ member, query }) => ({
    resultados: messages(member).all.filter(
      ({ categoria }) => !query.categorias || query.categorias === categoria,
    ),
  }));

  post<{ vista?: boolean }>('zad-iziro/coach/mensagens/:id', ({ member, params, body }) => {
    const message = messages(member).all.find(({ id }) => id === params.id);
    if (!message) throw new Refusal('Mensagem não encontrada.', null, 404);
    return Object.assign(message, body);
  });

  remove(caminhos.recursoBemEstar, ({ member, query }) => {
    const state = messages(member);
    const others = state.all.filter(({ links }) => links[0]?.href !== query.recurso);
    const found = others.length < state.all.length;
    state.all = others;
    return found;
  });
};
export default coach;
