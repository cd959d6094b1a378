/** Pictures to be shown as large as the screen. */
export interface ImagensZoom {
  urls: readonly string[];
  /** The picture to begin with, counted from 0. */
  initialSlide?: number;
  /** The token without which the server doesn't give the pictures. */
  token?: string;
}
