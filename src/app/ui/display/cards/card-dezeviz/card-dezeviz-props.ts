import type { StatusBadgeConfig } from '#ui/display/cards/status-badge/status-badge-component';

/** The layouts of `app-card-dezeviz`. */
export const CardDezevizType = {
  Pill: 'Pill',
  PillTag: 'PillTag',
  Notification: 'Notification',
  NotificationSingle: 'NotificationSingle',
  ImageTop: 'ImageTop',
  ImageLeft: 'ImageLeft',
  List: 'List',
} as const;
export type CardDezevizType = (typeof CardDezevizType)[keyof typeof CardDezevizType];

type Texto = string | null;
type Estilo = Record<string, string> | null;

export interface CardDezevizProps {
  cardType?: CardDezevizType;
  /** With "agendamentoTelemedicina" a notice gets a button that opens a video consultation. */
  id?: unknown;
  /** The background colour of a notice. */
  cardColor?: Texto;
  isOutline?: boolean;
  title?: Texto;
  titleColor?: Texto;
  iconTitle?: Texto;
  /** The text of the card. Notices read it as HTML. */
  description?: Texto;
  description2?: Texto;
  description3?: Texto;
  tagList?: { tagLabel: string; tagColor?: string }[] | null;
  /** Where the tags stand: under the title, or after the text. If missing, they are not shown. */
  tagPosition?: 'top' | 'bottom' | null;
  buttonText?: Texto;
  imageSrc?: Texto;
  orderNumber?: Texto;
  prestador?: Texto;
  paciente?: Texto;
  icon?: Texto;
  notIcon?: boolean | null;
  /** Shows the buttons "Autorizar" and "Não autorizar". */
  clickPermission?: boolean | null;
  storage?: unknown;
  statusBadges?: StatusBadgeConfig[] | null;
  /** Emitted by the button of a video consultation. */
  item?: unknown;
  styleCard?: Estilo;
  styleTitle?: Estilo;
  styleDescription?: Estilo;
  spacingGap?: Texto;
  iconAfter?: Texto;
}
