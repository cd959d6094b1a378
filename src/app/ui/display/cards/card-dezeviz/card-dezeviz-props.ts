import type { StatusBadgeConfig } from '#ui/display/cards/status-badge/status-badge-component';

/** How an insurer card is laid out. */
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
  /** "agendamentoTelemedicina" makes a notice the way into a consultation by video. */
  id?: unknown;
  /** The background of a notice. */
  cardColor?: Texto;
  isOutline?: boolean;
  title?: Texto;
  titleColor?: Texto;
  iconTitle?: Texto;
  /** HTML in notices. */
  description?: Texto;
  description2?: Texto;
  description3?: Texto;
  tagList?: { tagLabel: string; tagColor?: string }[] | null;
  /** Under the title or after the text; without it no tags are shown. */
  tagPosition?: 'top' | 'bottom' | null;
  buttonText?: Texto;
  imageSrc?: Texto;
  orderNumber?: Texto;
  prestador?: Texto;
  paciente?: Texto;
  icon?: Texto;
  notIcon?: boolean | null;
  /** Offers to authorise. */
  clickPermission?: boolean | null;
  storage?: unknown;
  statusBadges?: StatusBadgeConfig[] | null;
  /** Comes back from the button of a consultation by video. */
  item?: unknown;
  styleCard?: Estilo;
  styleTitle?: Estilo;
  styleDescription?: Estilo;
  spacingGap?: Texto;
  iconAfter?: Texto;
}
