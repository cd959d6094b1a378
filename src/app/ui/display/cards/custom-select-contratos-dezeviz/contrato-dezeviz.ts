/** One of the member's contracts with the insurer, as its header shows it. */
export interface ContratoDezeviz<Registro = unknown> {
  /** Of the line. */
  nome: string;
  /** "saude", "odonto" or "vida". */
  option: string;
  /** The product. */
  description: string;
  /** As the back end sent it. */
  contrato: Registro;
  /** Of the card or the contract: what the detail pages take. */
  numero: string;
  status: string;
  temAtrasoFatura: boolean;
  /** The member pays for it without being on it. */
  responsavelFinanceiro?: boolean;
  cpfTitular?: string;
}
