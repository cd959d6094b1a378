import type { Beneficiario } from './beneficiario';

/** A plan of the cooperative, in the list from which the member chooses one. */
export interface Plano {
  identificadorPlano: string;
  nome: string;
  nomeContratante: string;
  nomeTitular?: string;
  codigoRegistroAns: string;
  nomeProdutoAns?: string;
  ativo: boolean;
}

/** A plan with its family, as the member cards show it. */
export interface PlanoCarteira {
  nomeProdutoAns: string;
  codigoRegistroAns: string;
  beneficiarios: Beneficiario[];
  beneficiarioTitular?: Beneficiario;
  nome?: string;
  nomeOperadora?: string;
  nomeAdministradora?: string;
  areaAcao?: string;
  abrangencia?: string;
  rede?: string;
  regulamentacaoPlano?: string;
  segmentacaoAssistencial?: string;
  tipoAcomodacao?: string;
  tipoContrato?: string;
  /** A cooperated doctor's plan. */
  Cooperado?: boolean;
}
