import { Service, inject } from '@angular/core';

import { LocalStorageService } from '#core/storage/local-storage-service';
import type { DadosDoPagamento } from '../pagamento/pagamento';
import type { DadosDoPrestador } from '../prestador/prestador';
import type { DadosDoProcedimento } from '../procedimento/procedimento';
import type { MembroDaEquipe } from '../reembolso';

const CHAVE = 'Reembolso_formValues';

/** A request in progress, without its documents. */
export interface Rascunho {
  carteira?: string;
  procedimento: DadosDoProcedimento;
  membrosEquipe: MembroDaEquipe[];
  prestador: Partial<DadosDoPrestador>;
  pagamento: DadosDoPagamento;
}

/** Keeps the request in progress encrypted on the phone. It ends with the session and with a change of person. */
@Service()
export class RascunhoService {
  private readonly protegido = inject(LocalStorageService);

  /** What cannot be read, or was hardly begun, is none. */
  async ler(): Promise<Rascunho | undefined> {
    try {
      const rascunho = JSON.parse((await this.protegido.getItem(CHAVE)) ?? '') as Rascunho;
      const { tipo, valor, data } = rascunho.procedimento;
      return (tipo || valor || data) && Array.isArray(rascunho.membrosEquipe)
        ? rascunho
        : undefined;
    } catch {
      return undefined;
    }
  }

  gravar(rascunho: Rascunho): void {
    this.protegido.setItem(CHAVE, JSON.stringify(rascunho)).catch(console.warn);
  }

  async apagar(): Promise<void> {
    await this.protegido.removeItem(CHAVE).catch(console.warn);
  }
}
