import { SaudeSeguradoraReembolsoService } from '../../insurer/saude-seguradora-reembolso-service';
import type { Descricao } from '../detalhe/descricao-component';
import type { PreviaReembolso, Reembolso, SituacaoReembolso } from '../reembolso';

/** The calls that the insurer's and the cooperatives' health reimbursements have in common. */
export type ServicoDeSaude = Pick<
  SaudeSeguradoraReembolsoService,
  | 'getTiposProcedimento'
  | 'getSituacoesReembolso'
  | 'getSituacoesPrevia'
  | 'getReembolsos'
  | 'getPreviasReembolso'
  | 'getReembolso'
  | 'getPreviaReembolso'
  | 'getTelefoneOuvidoria'
  | 'getLinkOuvidora'
  | 'cancelarReembolso'
>;

/**
 * What differs between the insurer's and the cooperatives' history of health reimbursements. Each page provides
 * its own.
 */
export abstract class LinhaDeSaude {
  abstract readonly servico: ServicoDeSaude;
  /** The fields of a cancellation that each of the two back ends wants in its own way. */
  abstract cancelamento(): { dataSolicitacao: string; sistemaOrigem: string };
  abstract descreverReembolso(reembolso: Reembolso, situacao: SituacaoReembolso): Descricao;
  abstract descreverPrevia(
    previa: PreviaReembolso,
    situacao: SituacaoReembolso,
    tipo: string,
  ): Descricao;
  abstract podeRepetir(reembolso: Reembolso): boolean;
  /** Whether to offer neither the ombudsman nor the phone number. */
  abstract semContato(): boolean;
  /** Whether the request waits for something that the member can send in the app. */
  abstract temPendencia(situacao: SituacaoReembolso): boolean;
}
