/** Pictures to be shown as large as the screen. */
export interface ImagensZoom {
  /** Their addresses. */
  urls: readonly string[];
  /** The one to begin with, from 0. */
  initialSlide?: number;
  /** For pictures that their server only gives to who has it. */
  token?: string;
}
