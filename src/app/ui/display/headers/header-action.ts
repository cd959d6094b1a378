/** A button of a page header, or an entry of the menu that one opens. */
export interface HeaderAction {
  /** The icon's classes: "fal fa-ellipsis-v". */
  icon?: string;
  /** Shown beside the icon. */
  label?: string;
  /** Read aloud for an icon without a label, when the icon alone doesn't say it. */
  nome?: string;
  fn?: () => unknown;
  /** Opens a menu. */
  children?: HeaderAction[];
  /** An explanation that a tap opens. Title and description are HTML. */
  tooltipConfig?: { title?: string; description?: string };
  /** Marks a menu entry that deletes or ends something. */
  colorDanger?: boolean;
  disable?: boolean;
  bgWhite?: boolean;
  /** How many news the icon announces. */
  news?: number;
}
