/*
 * Supplies the fixed content of a health programme: its questionnaires, its tips as PDF documents
 * and its consent term. The questionnaires are built through one helper that numbers the answer
 * options, so the codes never have to be written by hand. Everything is made once at load,
 * including the PDFs, and callers share the same objects.
 */
import type { FormularioDinamico, Pergunta } from '../../../src/app/health/programme/programa.ts';
import { pdf } from '../../pdf.ts';

/** A question of the programme. The codes of its options follow from its own: 10 has 101, 102 and so on. */
function question(
  codigo: number,
  tipo: string,
  nome: string,
  options = ['Resposta'],
  obrigatorio = false,
): Pergunta {
  // Ten codes belong to each question: 10 owns 101 to 110 and 11 owns 111 to 120. An eleventh
  // option of question 10 would take 111, the first option of question 11.
  const listaOpcao = options.map((option, index) => ({
    codigo: codigo * 10 + index + 1,
    nome: option,
  }));
  // Questions with free input still carry the single default option, so an answer to them has an
  // option code to refer to, such as 131 for question 13.
  return { codigo, tipo, nome, obrigatorio, listaOpcao };
}

/**
 * Question codes must be unique across all forms, not just within one, because the option codes
 * are derived from them alone. Question 13 passes `undefined` for its options to get the default
 * and still reach the last argument, which makes it mandatory.
 */
export const forms: (FormularioDinamico & { descricao: string })[] = [
  {
    codigo: 1,
    descricao: 'Hábitos de vida',
    listaGrupo: [
      {
        listaPergunta: [
          question(10, 'RB', 'Você fuma?', ['Nunca fumei', 'Parei de fumar', 'Sim'], true),
          question(11, 'CL', 'Que atividades você pratica?', [
            'Caminhada',
            'Musculação',
            'Natação',
          ]),
          question(12, 'DD', 'Como está o seu sono?', ['Bom', 'Regular', 'Ruim']),
        ],
      },
      {
        listaPergunta: [
          question(13, 'TN', 'Qual é o seu peso, em quilos?', undefined, true),
          question(14, 'MA', 'Quando foi a sua última consulta?'),
          question(15, 'TB', 'Quer contar mais alguma coisa?'),
        ],
      },
    ],
  },
  {
    codigo: 2,
    descricao: 'Acompanhamento do diabetes',
    listaGrupo: [
      {
        listaPergunta: [
          question(20, 'CB', 'Você usa insulina?', ['Sim', 'Não'], true),
          question(21, 'TD', 'Qual foi a sua última hemoglobina glicada?'),
        ],
      },
    ],
  },
];

/**
 * `as const` keeps each row a tuple, so that the destructuring below knows the type of every
 * position. The document type also names the file, so two rows with the same type would produce
 * files with the same name.
 */
export const tips = (
  [
    [
      1,
      'Alimentação',
      'Como montar um prato equilibrado',
      'Metade do prato é de verduras e legumes.',
    ],
    [1, 'Atividade física', 'Trinta minutos por dia', 'Comece devagar, com uma caminhada leve.'],
    [
      0,
      'Seu plano de cuidado',
      'Cuidados diários com os pés',
      'Olhe os pés todos os dias e seque bem entre os dedos.',
    ],
  ] as const
).map(([envioFixo, tipoDocumento, descricao, text]) => ({
  envioFixo,
  tipoDocumento,
  descricao,
  arquivoBase64: pdf(descricao, [text]).toString('base64'),
  nomeArquivo: `${tipoDocumento}.pdf`,
  arquivoContentType: 'application/pdf',
}));

export const term = {
  tituloTermo: 'Termo de consentimento do programa Lumio Bem',
  corpoTermo:
    'Autorizo o programa Lumio Bem a guardar as minhas respostas e aferições, e a equipe de saúde a usá-las no meu acompanhamento. Posso revogar este termo quando quiser, aqui no aplicativo.',
};
