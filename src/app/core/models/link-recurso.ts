/** Where a record of the wellness back end, or one related to it, is found. */
export interface LinkRecurso {
  href: string;
  rel?: string;
}
