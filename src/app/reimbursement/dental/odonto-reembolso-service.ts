/*
 * Gives the dental reimbursement pages their requests: sending, details and the lists that fill
 * the forms. Most of them only join a path and pass the answer on unchanged. The families come
 * from `OdontoService` instead, with the options these pages need, so that the home, the history
 * and the preview form work from the same set of plans.
 */
import { Service, inject } from '@angular/core';

import { ApiService, type Resposta, segmentos } from '#core/http/api-service';
import type { Codigo } from '#core/text/mesmo-codigo';
import type { FamiliaOdonto } from '../../lines/dental/familia-odonto';
import { OdontoService } from '../../lines/dental/odonto-service';
import type { Conselho, TipoPagamento, TipoProcedimento } from '../shared/reembolso';
import type {
  DetalhePreviaOdonto,
  DetalheReembolsoOdonto,
  FavorecidoOdonto,
  PacienteOdonto,
} from './reembolso-odonto';

/**
 * Both prefixes end in a slash, because the methods append the last part of the path directly.
 */
const REEMBOLSOS = 'Produto/dezeviz/odonto/reembolsos/';
const PREVIA = 'Produto/dezeviz/odonto/previa/';

/** Reimbursements and previews of the dental line. `OdontoService` loads their lists. */
@Service()
export class OdontoReembolsoService {
  private readonly api = inject(ApiService).emSilencio;
  private readonly odontoService = inject(OdontoService);

  /**
   * The families of all plans. Those that have ended are among them, as earlier treatment is still paid back.
   * The phone stores only the other plans: always ask the back end.
   */
  getFamilias(): Resposta<FamiliaOdonto[]> {
    return this.odontoService.GetCarteirasFamiliaOdonto(true, false, true, undefined, true);
  }

  postReembolsoOdonto(solicitacao: object): Resposta<{ protocoloANS: string }> {
    return this.api.enviar(`${REEMBOLSOS}solicitar`, solicitacao);
  }

  postPreviaReembolsoOdonto(previa: object): Resposta<{ protocoloANS: string }> {
    return this.api.enviar(`${PREVIA}solicitar`, previa);
  }

  getDetalheReembolsoOdonto(numero: Codigo): Resposta<DetalheReembolsoOdonto> {
    // The same last part is used for reimbursements and previews. Only the prefix tells them
    // apart, so a number must go to the method of its own kind.
    return this.api.ler(REEMBOLSOS + segmentos('detalhar', numero));
  }

  getDetalhePreviaOdonto(numero: Codigo): Resposta<DetalhePreviaOdonto> {
    return this.api.ler(PREVIA + segmentos('detalhar', numero));
  }

  getConselhosReembolsoOdonto(): Resposta<Conselho[]> {
    return this.api.ler(`${REEMBOLSOS}conselhos`);
  }

  getTiposProcedimentoReembolsoOdonto(): Resposta<TipoProcedimento[]> {
    // Treatment types, patients and payment types are read through the cache. Councils and payees
    // are asked for directly.
    return this.api.lerDoCache(`${REEMBOLSOS}tipos-procedimento`);
  }

  getFavorecidosReembolsoOdonto(): Resposta<FavorecidoOdonto[]> {
    return this.api.ler(`${REEMBOLSOS}favorecidos`);
  }

  getPacientesReembolsoOdonto(): Resposta<PacienteOdonto[]> {
    return this.api.lerDoCache(`${REEMBOLSOS}pacientes`);
  }

  getTiposPagamentoReembolsoOdonto(): Resposta<TipoPagamento[]> {
    return this.api.lerDoCache(`${REEMBOLSOS}tipospagamento`);
  }
}
