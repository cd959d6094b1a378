/** A button of a page header, or an entry of the menu that such a button opens. */
export interface HeaderAction {
  /** The icon's classes: "fal fa-ellipsis-v". */
  icon?: string;
  /** Text beside the icon. */
  label?: string;
  /**
   * Name of the button for screen readers, if it has no label and the icon isn't among those of `nomeDaAcao`.
   */
  nome?: string;
  fn?: () => unknown;
  /** Entries of the menu that a tap opens. */
  children?: HeaderAction[];
  /** Explanation that a tap opens. Title and description are HTML. */
  tooltipConfig?: { title?: string; description?: string };
  /** Marks a menu entry as dangerous, because it deletes or ends something. */
  colorDanger?: boolean;
  disable?: boolean;
  bgWhite?: boolean;
  /** Number of news, shown on the icon. */
  news?: number;
}
