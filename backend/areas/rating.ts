import type { Area } from '../api.ts';

/** What members are asked about the app. The questions are there, the switches off. */
const rating: Area = ({ get, post }) => {
  get('Cms/avaliacao-app/configuracao', () => ({
    id: 1,
    avaliacaoHabilitada: false,
    apresentarAvaliacaoHome: false,
    apresentarAvaliacaoFuncionalidades: false,
    apresentarModalAvalicaoLoja: false,
    perguntas: [
      {
        id: 1,
        tipo: 1,
        titulo: 'De 0 a 10, quanto você recomendaria o aplicativo?',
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
  post('Cms/avaliacao-app', () => true);
};
export default rating;
