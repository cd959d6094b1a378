/**
 * Holds the frequently asked questions as tuples: a category's name first, then any number of
 * pairs of question and answer, in the order in which they are listed. Questions that suit several
 * categories are written once as constants and placed in each of them, so an edit to one changes
 * it everywhere. The categories are found by number, and the numbers have a gap: 1 to 8 and 11
 * exist, while 9 or 10 gives undefined, which the type makes callers deal with.
 */
type Category = [descricao: string, ...questions: [pergunta: string, resposta: string][]];

/**
 * Used by the health plan (2), the dental plan (4) and the health insurance (6), so the answer
 * must hold for all three.
 */
const card: [string, string] = [
  'Preciso levar o cartão físico ao atendimento?',
  'Não. Mostre o cartão virtual do aplicativo junto com um documento com foto.',
];
/**
 * Used by categories 2 and 6. The answer has a line break in it, so whatever shows it must keep
 * line breaks for the two sentences to stand apart.
 */
const authorisation: [string, string] = [
  'Quais procedimentos precisam de autorização?',
  'Exames de alta complexidade, terapias, cirurgias e internações.\nConsultas e exames simples não precisam.',
];
/**
 * Used by categories 2, 3 and 4, so the wording speaks of the app's financial area and names no
 * product.
 */
const bill: [string, string] = [
  'Como consigo a segunda via do boleto?',
  'Na área financeira do aplicativo, escolha a fatura e copie o código de barras.',
];

/** The questions and answers, by the number of their category. */
export const faq: Record<number, Category | undefined> = {
  1: [
    'Médico cooperado',
    [
      'Quando a produção do mês é paga?',
      'Até o dia 20 do mês seguinte. O demonstrativo fica na área Profissional.',
    ],
    [
      'Como contesto uma glosa?',
      'Procure o atendimento ao cooperado em até 30 dias depois do demonstrativo.',
    ],
  ],
  2: [
    'Plano de saúde',
    card,
    authorisation,
    bill,
    [
      'O que é carência?',
      'É o tempo de espera, contado da contratação, para usar cada cobertura. Urgências são atendidas depois de 24 horas.',
    ],
  ],
  3: [
    'Seguro de vida',
    [
      'Como altero os beneficiários do seguro?',
      'Fale com a central de atendimento ou com o seu corretor. A alteração pode ser feita a qualquer momento.',
    ],
    bill,
  ],
  4: [
    'Plano odontológico',
    card,
    ['O plano cobre limpeza?', 'Sim, a cada seis meses, em qualquer dentista da rede.'],
    [
      'O que faço em uma urgência?',
      'Procure no guia um dentista com atendimento de urgência. Não é preciso autorização.',
    ],
    [
      'O que é a GTO?',
      'É a guia de tratamento odontológico, com a qual o dentista pede a autorização dos procedimentos.',
    ],
    bill,
  ],
  5: [
    'Seguro residencial',
    [
      'Como aciono a assistência 24 horas?',
      'Abra o seu seguro no aplicativo e escolha a assistência de que precisa.',
    ],
    [
      'Como aviso um sinistro?',
      'Pelo aplicativo, com fotos dos danos. Guarde os bens danificados até a vistoria.',
    ],
  ],
  6: [
    'Seguro saúde',
    card,
    authorisation,
    ['Qual é o prazo do reembolso?', 'Até 30 dias depois do envio de todos os documentos.'],
    [
      'Por que preciso liberar um atendimento com o rosto?',
      'A biometria facial confirma que é você quem está usando o plano.',
    ],
  ],
  7: [
    'Bem-estar',
    [
      'Como a minha pontuação é calculada?',
      'Ela combina o que você informa sobre corpo, mente e hábitos de vida.',
    ],
    ['Quem vê as minhas atividades?', 'Só quem você permitir nas configurações de privacidade.'],
  ],
  8: [
    'Clube de vantagens',
    ['Como uso um desconto?', 'Escolha a oferta em Vantagens e siga as instruções do parceiro.'],
  ],
  11: [
    'Sobre a Vestra',
    [
      'Esqueci a minha senha. E agora?',
      'Na tela de entrada, toque em "Esqueci a senha" e siga os passos.',
    ],
    [
      'Como os meus dados são tratados?',
      'Conforme a política de privacidade, que você encontra nas configurações do aplicativo.',
    ],
  ],
};
