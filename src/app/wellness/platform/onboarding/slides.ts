import type { ItemPergunta } from '../../shared/questionnaires/pergunta-questionario';

export interface Slide {
  title: string;
  imgUrl: string;
  /** HTML. */
  description: string;
  subDescription?: string;
  item?: (ItemPergunta & { codigo: 'peso' | 'altura' | 'ansiedade' | 'qualidadeSono' })[];
}

export const PESO_MINIMO = 28;

const ESCALA = {
  tipoInput: 'range' as const,
  minimo: 0,
  maximo: 1,
  opcoes: [
    { label: 'Nunca', valor: '0' },
    { label: 'Sempre', valor: '1' },
  ],
};

export const SLIDES: Slide[] = [
  {
    title: 'Boas-vindas ao Zad-Iziro',
    imgUrl: 'assets/img/zad-iziro/onboarding/slide-onboarding-1.svg',
    description:
      'Acompanhe seu corpo, sua mente e seus hábitos em um só número: a sua <strong>Pontuação de Saúde</strong>.',
    subDescription: 'Para começar, são só quatro perguntas.',
  },
  {
    title: 'Qual é o seu peso e a sua altura?',
    imgUrl: 'assets/img/zad-iziro/onboarding/slide-onboarding-2.svg',
    description: 'Com eles calculamos a parte do <strong>corpo</strong> na sua pontuação.',
    subDescription: 'Você pode atualizar esses valores quando quiser.',
    item: [
      {
        codigo: 'peso',
        pergunta: 'Peso',
        icone: 'weight',
        tipoInput: 'text',
        // Six characters: "100,00" must fit.
        mascara: { money: true, decimal: 2, len: 6 },
        minimo: PESO_MINIMO,
        maximo: 0,
        placeholder: '00,0',
        unidade: 'Kg',
      },
      {
        codigo: 'altura',
        pergunta: 'Altura',
        icone: 'arrows-v',
        tipoInput: 'text',
        mascara: { mask: '0,00', len: 4 },
        minimo: 0,
        maximo: 0,
        placeholder: '0,00',
        unidade: 'm',
      },
    ],
  },
  {
    title: 'Como você tem se sentido?',
    imgUrl: 'assets/img/zad-iziro/onboarding/slide-onboarding-3.svg',
    description: 'Não há resposta certa: pense nas últimas semanas.',
    item: [
      {
        ...ESCALA,
        codigo: 'ansiedade',
        pergunta: 'Você costuma se sentir ansioso em situações de estresse?',
        icone: 'brain',
      },
      {
        ...ESCALA,
        codigo: 'qualidadeSono',
        pergunta: 'Você considera boa a quantidade de tempo que dedica ao seu sono?',
        icone: 'bed',
      },
    ],
  },
  {
    title: 'Cada dia conta',
    imgUrl: 'assets/img/zad-iziro/onboarding/slide-onboarding-4.svg',
    description:
      'Registre <strong>atividades</strong> e <strong>sono</strong>, siga as dicas do coach e veja sua pontuação mudar.',
  },
  {
    title: 'Parabéns! Agora você já possui uma Pontuação de Saúde',
    imgUrl: 'assets/img/zad-iziro/onboarding/slide-onboarding-5.svg',
    description:
      'Sua pontuação de saúde representa o equilíbrio entre quem você é (<strong>corpo</strong>), como se sente (<strong>mente</strong>) e como você vive (<strong>hábitos</strong>).',
    subDescription:
      'O Zad-Iziro aprenderá com você para definir uma pontuação cada vez mais precisa.',
  },
];
