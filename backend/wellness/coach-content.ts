/*
 * Holds the coach's opening conversation and its goals as compact tables and turns them into
 * records. Messages are built anew on each call, with dates counted back from the current day and
 * their own copy of the question. The goals are built once, when the module loads, and everyone
 * who imports them shares the same objects. Whoever records progress for one member therefore
 * needs a copy.
 */
import { brazilian, day } from '../dates.ts';
import type { Picture } from '../pictures.ts';

export interface Question {
  chave: string;
  tipo: string;
  opcoes: { valor: number; texto: string }[];
  /**
   * Null until answered. For a select it is the valor of the chosen option, not its text.
   */
  resposta: number | string | null;
  /**
   * Both bounds are set for scales alone; a select has options instead.
   */
  min?: number;
  max?: number;
}

export interface Message {
  categoria: string;
  principal: string;
  corpo: string;
  dataHora: string;
  vista: boolean;
  completa: boolean;
  valida: boolean;
  questionario: Question[];
  /** The key of a goal. Other messages have none. */
  chave?: string;
}

/**
 * The values count from 1, so a given answer is never 0, which firstMessages would take for none.
 * A resposta of 2 in the question about vegetables means "Alguns dias da semana".
 */
const choice = (resposta: number | null, ...texts: string[]): Question => ({
  chave: 'escolha',
  tipo: 'select',
  opcoes: texts.map((texto, index) => ({ valor: index + 1, texto })),
  resposta,
});

/**
 * Starts without an answer, and the empty list of options keeps the shape the same as that of a
 * select.
 */
const scale = (tipo: string, min: number, max: number): Question => ({
  chave: 'valor',
  tipo,
  opcoes: [],
  resposta: null,
  min,
  max,
});

/**
 * Oldest first. The two messages of yesterday keep that order as well, since the social one is
 * dated 18:30 and the other 09:15.
 */
const conversation: [
  daysAgo: number,
  category: string,
  heading: string,
  text: string,
  question?: Question,
][] = [
  [
    9,
    'dacadoo',
    'Que bom ter você aqui!',
    'Vou acompanhar sua rotina com **dicas curtas** e algumas perguntas.',
  ],
  [
    7,
    'nutrition',
    'Como está seu prato?',
    'Com que frequência você come verduras?',
    choice(2, 'Raramente', 'Alguns dias da semana', 'Todos os dias'),
  ],
  [6, 'mental', 'Uma pausa faz bem', 'Respire fundo por **um minuto** antes da próxima tarefa.'],
  [5, 'movement', 'Vá de escada', 'Três andares por dia já contam como exercício.'],
  [
    4,
    'stress',
    'Como foi sua semana?',
    'De 0 a 10, quanta tensão você sentiu?',
    scale('slider', 0, 10),
  ],
  [3, 'body', 'Pressão em dia', 'Meça sua pressão pelo menos uma vez por mês.'],
  [
    2,
    'nutrition',
    'Hora da fruta',
    'Quantas porções de fruta você comeu ontem?',
    scale('count', 0, 5),
  ],
  [
    1,
    'sleep',
    'Vamos falar de sono',
    'Como você costuma acordar?',
    choice(null, 'Com disposição', 'Com um pouco de sono', 'Com muito cansaço'),
  ],
  [
    1,
    'social',
    'Ana mandou um incentivo',
    'Você caminhou **8 mil passos** ontem. Que tal repetir hoje?',
  ],
];

export function firstMessages(): Message[] {
  // The questions in the table are created once, so without the clone an answer written into one
  // member's message would show up in every later list. Just the social message starts unseen. A
  // message is complete only if its question already has an answer, so those without a question
  // start incomplete too.
  return conversation.map(([daysAgo, categoria, principal, corpo, question]) => ({
    categoria,
    principal,
    corpo,
    dataHora: `${brazilian(day(-daysAgo))} ${categoria === 'social' ? '18:30' : '09:15'}:00`,
    vista: categoria !== 'social',
    completa: !!question?.resposta,
    valida: true,
    questionario: question ? [structuredClone(question)] : [],
  }));
}

/**
 * The steps map each task's text to its target count. The text serves as the key, so it must be
 * unique within a goal, and the tasks keep the order in which they are written.
 */
const goalRows: [
  key: string,
  category: string,
  picture: Picture,
  title: string,
  text: string,
  steps: Record<string, number>,
][] = [
  [
    'comeco',
    'dacadoo',
    'sol',
    'Primeiros passos',
    'Conheça sua saúde em uma semana.',
    { 'Registrar atividades': 2, 'Registrar noites de sono': 3 },
  ],
  [
    'pausa',
    'mental',
    'mente',
    'Pausa para respirar',
    'Cinco minutos de calma por dia.',
    { 'Fazer pausas de 5 minutos': 7 },
  ],
  [
    'caminhar',
    'movement',
    'caminhada',
    'Caminhar mais',
    'Meia hora de caminhada, cinco vezes.',
    { 'Caminhar no fim de semana': 2, 'Caminhar 30 minutos': 5 },
  ],
  [
    'arlivre',
    'movement',
    'familia',
    'Ao ar livre',
    'Mexa-se em boa companhia.',
    { 'Treinar fora de casa': 3 },
  ],
  [
    'agua',
    'nutrition',
    'agua',
    'Beber mais água',
    'Dois litros por dia, por uma semana.',
    { 'Beber 2 litros no dia': 7 },
  ],
  [
    'cores',
    'nutrition',
    'alimentacao',
    'Prato colorido',
    'Verduras no almoço e no jantar.',
    { 'Comer verduras': 10, 'Comer frutas': 7 },
  ],
  [
    'dormir',
    'sleep',
    'sono',
    'Dormir melhor',
    'Sete horas de sono por noite.',
    { 'Dormir 7 horas': 5 },
  ],
  [
    'telas',
    'lifestyle',
    'casa',
    'Noite sem telas',
    'Desligue o celular antes de deitar.',
    { 'Ficar 1 hora sem telas': 4 },
  ],
  [
    'exames',
    'medical',
    'exame',
    'Exames em dia',
    'Atualize seus valores de sangue.',
    { 'Informar colesterol e glicose': 2 },
  ],
  [
    'pressao',
    'body',
    'consulta',
    'De olho na pressão',
    'Meça uma vez por semana.',
    { 'Medir a pressão': 4 },
  ],
];

/**
 * The picture goes into the text as a Markdown image reference, such as ![Foto][sol], so whoever
 * renders it must supply the address for that name. Each step becomes an objective at 0:
 * "Registrar atividades" starts with valor 0 and valorAlvo 2.
 */
export const goals = goalRows.map(([chave, categoria, picture, titulo, text, steps]) => ({
  chave,
  categoria,
  titulo,
  principal: `![Foto][${picture}]${text}`,
  corpo:
    'Hábitos nascem de **passos pequenos e repetidos**. Vá no seu ritmo: seu coach acompanha cada etapa com você.',
  objetivos: Object.entries(steps).map(([texto, valorAlvo]) => ({ texto, valor: 0, valorAlvo })),
}));
