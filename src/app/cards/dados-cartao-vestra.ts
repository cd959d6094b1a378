import type { Carencia } from '#core/models/beneficiario';

/** The card of a cooperative's member. Dates are "YYYY-MM-DDTHH:mm:ss". */
export interface DadosCartaoVestra {
  carteira?: string;
  nomeBeneficiario?: string;
  nomeSocial?: string | null;
  nomePlano?: string;
  tipoContratacao?: string;
  acomodacao?: string;
  dataValidadeCarteira?: string;
  planoRegulamentado?: string;
  redeAtendimento?: string;
  abrangencia?: string;
  atendimento?: string;
  segmentacaoAssistPlano?: string;
  dataNascimento?: string;
  vigenciaPlano?: string;
  /** The day on which partial cover ends. Empty or "NAO HA" if the cover isn't partial. */
  coberturaParcialTemporaria?: string | null;
  viaCartao?: string;
  nomeContratante?: string;
  /** Only set for cooperated doctors. */
  crm?: string | null;
  sexo?: string | null;
  cns?: string;
  codigoProdutoAns?: string;
  codigoAns?: string;
  areasAtuacaoProduto?: string;
  carencias?: Carencia[] | null;
  siteVestra?: string;
  telefoneVestra?: string;
  sacInformacoes?: string;
  /** The URL of a brand's picture. */
  marca?: string | null;
  modalidadePrePagamento?: boolean;
  vestraContratante?: string;
  operadoraContratada?: string;
  /** The premium line. `planoQuorsaSupreme` is its top variant. */
  planoQuorsa?: boolean;
  planoQuorsaSupreme?: boolean;
  /** Plans of a line with its own colours, like `planoMarvio` and `planoVestraUlvane`. */
  planoLowCost?: boolean;
  planoMarvio?: boolean;
  planoVestraUlvane?: boolean;
}

export interface TokenAtendimento {
  token: string;
  /** In seconds. */
  duracao: number;
}
