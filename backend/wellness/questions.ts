/** The questionnaires of the wellness engine. */

const item = (codigo: string, pergunta: string, icone: string, tipoInput: string, more = {}) => ({
  codigo,
  pergunta,
  icone,
  tipoInput,
  minimo: 0,
  maximo: 0,
  ...more,
});

/**
 * The value is the label's position as text, so "Não", "Sim" become '0' and '1'. Reordering labels
 * changes what an answer means.
 */
const options = (...labels: string[]) =>
  labels.map((label, index) => ({ label, valor: String(index), descricao: null }));

/**
 * The two labels name the ends of a range from 0 to 1, and their values '0' and '1' match those
 * bounds. A third label would get the value '2', beyond the maximum.
 */
const slider = (codigo: string, pergunta: string, icone: string, ends = ['Nunca', 'Sempre']) =>
  item(codigo, pergunta, icone, 'range', { maximo: 1, opcoes: options(...ends) });

/**
 * The field item holds a list, even for a single question, in the order of the arguments.
 */
const step = <T>(titulo: string, descricao: string, ...items: T[]) => ({
  titulo,
  descricao,
  item: items,
});

/**
 * The bounds given here replace the zeros that item sets, because the extra fields are spread
 * last. The mask is JSON inside a string, so a reader has to parse it separately. In the question
 * on anxiety a high value is the unfavourable end, unlike in the one on sleep.
 */
export const initialQuestions = [
  step(
    'Corpo',
    'Informe seu peso e sua altura',
    item('peso', 'Peso', 'weight', 'text', {
      mascara: JSON.stringify({ money: true, decimal: 2, len: 6, type: 'num' }),
      minimo: 20,
      maximo: 300,
      placeholder: '00,00',
      unidade: 'Kg',
    }),
    item('altura', 'Altura', 'arrows-v', 'text', {
      mascara: JSON.stringify({ mask: '0,00', len: 4, type: 'num' }),
      minimo: 0.8,
      maximo: 3,
      placeholder: '0,00',
      unidade: 'm',
    }),
  ),
  step(
    'Mente',
    'Conte como você se sente',
    slider('ansiedade', 'Você costuma se sentir ansioso em situações de estresse?', 'brain'),
  ),
  step(
    'Sono',
    'Conte como você dorme',
    slider(
      'qualidadeSono',
      'Você considera boa a quantidade de tempo que dedica ao seu sono?',
      'bed',
    ),
  ),
];

/**
 * The follow-up step about smoking hangs on condicaoFilhas, which equals the value of "Sim". If
 * the two labels changed places, it would point to "Não". The cigarettes a day can start at 1
 * because that question belongs to smokers. The pickers keep the default minimum of 0, so "none"
 * can be answered.
 */
export const habitQuestions = [
  step(
    'Alimentação',
    'Pense no que você comeu nas últimas semanas.',
    slider('frutasVerduras', 'Você come frutas e verduras todos os dias?', 'seedling'),
    slider('comidaCaseira', 'Suas refeições são feitas em casa?', 'utensils'),
  ),
  step(
    'Bebidas',
    'Quanto você bebe em um dia comum?',
    item('cafe', 'Xícaras de café', 'coffee', 'picker', { maximo: 10 }),
    item('bebidaAlcoolica', 'Doses de álcool', 'wine-glass', 'picker', { maximo: 10 }),
  ),
  step(
    'Tabagismo',
    'O cigarro pesa muito na sua pontuação.',
    item('fumante', 'Você fuma?', 'ban', 'option', {
      opcoes: options('Não', 'Sim'),
      condicaoFilhas: '1',
      perguntasFilhas: [
        step(
          'Tabagismo',
          'Conte um pouco mais.',
          item('cigarrosPorDia', 'Cigarros por dia', 'ban', 'text', { minimo: 1, maximo: 100 }),
          item('inicioFumo', 'Quando você começou?', 'calendar', 'date'),
        ),
      ],
    }),
  ),
];

/**
 * The parameter of slider has the same name and hides this constant there, so these labels apply
 * only where they are passed. A slider without them falls back to "Nunca" and "Sempre".
 */
const ends = ['Nem um pouco', 'Muito'];

/**
 * All four questions are worded so that the high end is the favourable one. A new question phrased
 * the other way round would turn the meaning of its value.
 */
export const feelingQuestions = [
  step(
    'Bem-estar',
    'Pense nas últimas duas semanas.',
    slider('satisfacao', 'Você está satisfeito com a sua vida?', 'smile', ends),
    slider('disposicao', 'Você acorda com disposição?', 'bed', ends),
  ),
  step(
    'Tranquilidade',
    'Pense nos seus dias mais cheios.',
    slider('calma', 'Você consegue manter a calma?', 'brain', ends),
    slider('apoio', 'Você se sente apoiado por quem está perto?', 'users', ends),
  ),
];

/**
 * These are plain records without steps, icons, input types or options, so they can't be read like
 * the lists above. The first two ask about relatives, the last two about the member's own
 * diagnosis.
 */
export const familyQuestions = [
  {
    codigo: 'pht',
    titulo: 'Hipertensão (pressão alta)',
    pergunta: 'Seu pai ou sua mãe tem hipertensão?',
    descricao: 'Considere apenas o que foi diagnosticado por um médico.',
  },
  {
    codigo: 'fdm',
    titulo: 'Diabetes (tipo 2)',
    pergunta: 'Seus pais ou irmãos têm diabetes?',
    descricao: 'O diabetes tipo 2 costuma aparecer na vida adulta.',
  },
  {
    codigo: 'ckd',
    titulo: 'Doença renal crônica (insuficiência dos rins)',
    pergunta: 'Você já teve esse diagnóstico?',
    descricao: 'É a perda lenta da função dos rins, por três meses ou mais.',
  },
  {
    codigo: 'stk',
    titulo: 'AVC (acidente vascular cerebral)',
    pergunta: 'Você já teve um AVC?',
    descricao: 'Também conhecido como derrame.',
  },
];
