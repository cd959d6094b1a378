/*
 * Supplies the slides of the general welcome and those that introduce a feature. Both sets are
 * fixed tuples, shown in the order in which they stand, and each route maps them to its own field
 * names: title and description in one, titulo and descricao in the other.
 */
import type { Area } from '../api.ts';
import { type Picture, tallPicture } from '../pictures.ts';

const welcome: [title: string, imagem: Picture, description: string][] = [
  [
    'Seus seguros em um só lugar',
    'familia',
    'Cartões, reembolsos, autorizações e boletos, com um único acesso.',
  ],
  [
    'Cuidado a qualquer hora',
    'telemedicina',
    'Fale com um médico por vídeo, 24 horas por dia, sem sair de casa.',
  ],
  [
    'Vantagens todos os dias',
    'presente',
    'Descontos em cinema, farmácia e restaurantes para você e a família.',
  ],
];

const features: [titulo: string, imagem: Picture, descricao: string][] = [
  ['Atendimento por vídeo', 'telemedicina', 'Um médico atende você em poucos minutos.'],
  ['Separe o que vai precisar', 'remedio', 'Tenha à mão os remédios que você toma.'],
  ['Receita pelo celular', 'exame', 'Receitas e pedidos de exame chegam aqui no aplicativo.'],
];

/** The slides that explain the app, or a feature before its first use. */
const onboarding: Area = ({ open, get }) => {
  open.get('Configuracao/onboarding-ramo/:ramo', () =>
    welcome.map(([title, imagem, description]) => ({
      title,
      imgUrl: tallPicture(imagem),
      description,
    })),
  );

  // The id is just echoed, and the slides don't depend on it. The list's title is that of its
  // first slide, 'Atendimento por vídeo', so reordering the features renames the whole list.
  get('cms/onboarding-dinamico/:id', ({ params }) => [
    {
      id: params.id,
      titulo: features[0]?.[0],
      slideList: features.map(([titulo, imagem, descricao]) => ({
        titulo,
        imgUrl: tallPicture(imagem),
        descricao,
      })),
    },
  ]);
};
export default onboarding;
