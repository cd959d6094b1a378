/** An event of the cooperated doctors. */
export interface Evento {
  /** Local time, without a zone. */
  dataInicioEvento: string;
}
