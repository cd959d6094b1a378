/*
 * Holds the care programmes that can be advertised under the results and finds the one for a list
 * of specialty codes. The codes are split by `codigosDe` and looked up one by one in `PROGRAMAS`;
 * the programme found carries both its card and the path that the card's button opens. The urgent
 * care card stands apart, since it has no specialties and no path.
 */
import type { DezevizInfoCardModel } from '#ui/display/cards/dezeviz-info-card/dezeviz-info-card-component';
import { codigosDe } from '../prestador';

export const ProgramaDestaque = {
  AUTISMO: 'autismo',
  OVELIN: 'ovelin',
  PSICOLOGIA: 'psicologia',
  CORPARTICIPACAO: 'corparticipacao',
  ORTOPEDIA: 'ortopedia',
} as const;

/**
 * The union of the values above, such as "autismo", under the same name as the object, so one
 * import serves as value and type.
 */
export type ProgramaDestaque = (typeof ProgramaDestaque)[keyof typeof ProgramaDestaque];

export interface Programa {
  tipo: ProgramaDestaque;
  /**
   * Compared whole and as text, so an entry must be written without spaces: "381" does not match
   * "3810".
   */
  especialidades: string[];
  /** The path of the programme's page on the insurer's site. */
  caminho: string;
  cartao: DezevizInfoCardModel;
}

/**
 * The look that the programme cards share. It is spread first in each card, so a card can override
 * a field by naming it after the spread.
 */
const DE_PROGRAMA: DezevizInfoCardModel = {
  titleColor: '#002d74',
  textColor: '#29313d',
  textSize: '14px',
  button: 'Quero conhecer',
  buttonExit: true,
};

/**
 * No specialty code stands under two programmes, so the order of this list does not matter. A code
 * added to a second programme would go to the earlier one.
 */
const PROGRAMAS: Programa[] = [
  {
    tipo: ProgramaDestaque.AUTISMO,
    especialidades: ['3810'],
    caminho: 'tamvel/autismo',
    cartao: {
      ...DE_PROGRAMA,
      title: 'Tamvel: Programa de Autismo',
      text: 'Conte com equipe multidisciplinar no acompanhamento do autismo e suporte à família',
      img: 'assets/img/atendimento-autismo.png',
      backgroundColor: '#ece3d9',
    },
  },
  {
    tipo: ProgramaDestaque.OVELIN,
    especialidades: ['4581', '8065', '4500', '8054'],
    caminho: 'tamvel/parto-adequado',
    cartao: {
      ...DE_PROGRAMA,
      title: 'Ovelin',
      text: 'Acompanhamento da gestação até o primeiro ano de vida do bebê.',
      img: 'assets/img/atendimento-ovelin.png',
      backgroundColor: '#ffe596',
    },
  },
  {
    tipo: ProgramaDestaque.PSICOLOGIA,
    especialidades: ['2531', '8017'],
    caminho: 'saude-emocional',
    cartao: {
      ...DE_PROGRAMA,
      title: 'Programa Saúde Emocional',
      text: 'Atendimento com psicólogo e psiquiatra, sem coparticipação e pedido médico.',
      img: 'assets/img/atendimento-saude-emocional.png',
      backgroundColor: '#cde3bb',
    },
  },
  {
    tipo: ProgramaDestaque.ORTOPEDIA,
    especialidades: ['726', '730', '731', '8084', '8086', '8088'],
    caminho: 'programa-de-ortopedia/formulario-ortopedia',
    cartao: {
      ...DE_PROGRAMA,
      title: 'Programa de Ortopedia',
      text: 'Fisioterapia online e personalizada, sem pedido médico e coparticipação',
      img: 'assets/img/atendimento-ortopedia.png',
      backgroundColor: '#f1cdcd',
    },
  },
];

export const CARTAO_DO_PRONTO_ATENDIMENTO: DezevizInfoCardModel = {
  title: 'Precisa de médico agora?',
  titleColor: '#29313D',
  titleSize: '18px',
  text: 'Solicite Pronto Atendimento Online, 24h e sem coparticipação para você',
  textColor: '#29313D',
  textSize: '14px',
  img: 'assets/img/programas-saude.png',
  button: 'Iniciar atendimento',
  buttonColor: '#002D74',
  buttonTextColor: '#ffffff',
  isButtonExpanded: true,
  backgroundColor: '#A4D8DE',
  buttonExit: true,
  iconColor: '#29313D',
  closeButtonSize: '18px',
};

/** The programme of the first specialty that has one. `codigos` are joined by ",". */
export function programaDe(codigos: string): Programa | undefined {
  // The order of the searched codes decides, not that of the table: "8017,3810" gives the
  // psychology programme although autism is listed first. Codes without a programme become
  // undefined and are skipped, so "1, 730" reaches orthopaedics.
  return codigosDe(codigos)
    .map((codigo) => PROGRAMAS.find(({ especialidades }) => especialidades.includes(codigo)))
    .find(Boolean);
}
