import { type Area, Refusal } from '../api.ts';
import { brazilian, day } from '../dates.ts';
import { collection } from '../wellness/engine.ts';

const messages = collection('messages', () => [
  {
    categoria: 'social',
    principal: 'Ana mandou um incentivo',
    corpo: 'Você caminhou **8 mil passos** ontem. Que tal repetir hoje?',
    dataHora: `${brazilian(day(-1))} 18:30:00`,
    vista: false,
  },
]);

/** What the wellness coach writes. */
const coach: Area = ({ get, post }) => {
  get('zad-iziro/coach/mensagens', ({ member, query }) => ({
    resultados: messages
      .of(member)
      .filter(({ categoria }) => !query.categorias || query.categorias === categoria),
  }));

  post<{ vista?: boolean }>('zad-iziro/coach/mensagens/:id', ({ member, params, body }) => {
    const message = messages.of(member).find(({ id }) => id === params.id);
    if (!message) throw new Refusal('Mensagem não encontrada.', null, 404);
    return Object.assign(message, body);
  });
};
export default coach;
