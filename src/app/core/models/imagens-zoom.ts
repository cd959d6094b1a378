/** Pictures to be shown as large as the screen. */
export interface ImagensZoom {
  urls: readonly string[];
  /** The picture to begin with, counted from 0. */
  initialSlide?: number;
  /** For pictures that their server only gives to who has it. */
  token?: string;
}
