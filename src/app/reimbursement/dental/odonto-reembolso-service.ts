import { Service, inject } from '@angular/core';

import { ChamadasService, type Resposta, segmentos } from '../shared/chamadas';
import type { Codigo, Conselho, TipoPagamento, TipoProcedimento } from '../shared/reembolso';
import type {
  DetalhePreviaOdonto,
  DetalheReembolsoOdonto,
  FavorecidoOdonto,
  PacienteOdonto,
} from './reembolso-odonto';

const REEMBOLSOS = 'Produto/dezeviz/odonto/reembolsos/';
const PREVIA = 'Produto/dezeviz/odonto/previa/';

/** Reimbursements and previews of the dental line. Their lists are `OdontoService`'s. */
@Service()
export class OdontoReembolsoService {
  private readonly chamadas = inject(ChamadasService);

  postReembolsoOdonto(solicitacao: object): Resposta<{ protocoloANS: string } | null> {
    return this.chamadas.enviar(`${REEMBOLSOS}solicitar`, solicitacao);
  }

  postPreviaReembolsoOdonto(previa: object): Resposta<{ protocoloANS: string } | null> {
    return this.chamadas.enviar(`${PREVIA}solicitar`, previa);
  }

  getDetalheReembolsoOdonto(numero: Codigo): Resposta<DetalheReembolsoOdonto> {
    return this.chamadas.ler(REEMBOLSOS + segmentos('detalhar', numero));
  }

  getDetalhePreviaOdonto(numero: Codigo): Resposta<DetalhePreviaOdonto> {
    return this.chamadas.ler(PREVIA + segmentos('detalhar', numero));
  }

  getConselhosReembolsoOdonto(): Resposta<Conselho[]> {
    return this.chamadas.ler(`${REEMBOLSOS}conselhos`);
  }

  getTiposProcedimentoReembolsoOdonto(): Resposta<TipoProcedimento[]> {
    return this.chamadas.lerDoCache(`${REEMBOLSOS}tipos-procedimento`);
  }

  getFavorecidosReembolsoOdonto(): Resposta<FavorecidoOdonto[]> {
    return this.chamadas.ler(`${REEMBOLSOS}favorecidos`);
  }

  getPacientesReembolsoOdonto(): Resposta<PacienteOdonto[]> {
    return this.chamadas.lerDoCache(`${REEMBOLSOS}pacientes`);
  }

  getTiposPagamentoReembolsoOdonto(): Resposta<TipoPagamento[]> {
    return this.chamadas.lerDoCache(`${REEMBOLSOS}tipospagamento`);
  }
}
