/*
 * Serves the questions of the app's rating and notes who has answered. The two routes share one
 * flag per member: the POST sets it, and from then on the configuration turns off the prompt at
 * the end of a request.
 */
import { type Area, perMember } from '../api.ts';

const state = perMember(() => ({ hasRated: false }));

/** What members are asked about the app: at the end of a request, until they have answered once. */
const rating: Area = ({ get, post }) => {
  // The questions are sent even after an answer. Only `apresentarAvaliacaoFuncionalidades`
  // changes.
  get('Cms/avaliacao-app/configuracao', ({ member }) => ({
    id: 1,
    avaliacaoHabilitada: true,
    apresentarAvaliacaoHome: false,
    apresentarAvaliacaoFuncionalidades: !state(member).hasRated,
    apresentarModalAvalicaoLoja: false,
    perguntas: [
      {
        id: 1,
        tipo: 1,
        titulo: 'Que nota você dá ao aplicativo?',
        descricao: '',
        exibirLabels: true,
        obrigatoria: true,
        principal: true,
      },
      {
        id: 2,
        tipo: 2,
        titulo: 'Você encontrou o que procurava?',
        descricao: '',
        exibirLabels: true,
        obrigatoria: true,
        principal: false,
      },
      {
        id: 3,
        tipo: 3,
        titulo: 'O que podemos melhorar?',
        descricao: 'Se quiser, conte em poucas palavras.',
        exibirLabels: false,
        obrigatoria: false,
        principal: false,
      },
    ],
  }));

  post('Cms/avaliacao-app', ({ member }) => {
    // Only the fact of answering is kept, and nothing sets the flag back.
    state(member).hasRated = true;
    return true;
  });
};

export default rating;
