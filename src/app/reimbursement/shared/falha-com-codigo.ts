/** A failure whose message is the code that the member reads to the service desk. */
export class FalhaComCodigo extends Error {}
