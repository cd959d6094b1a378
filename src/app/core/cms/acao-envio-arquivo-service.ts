import { Service, inject } from '@angular/core';

import type { Secao } from '#core/models/secao';
import { NavegacaoService } from '#core/navigation/navegacao-service';

/** Opens the page where members send the documents that a section asks for. */
@Service()
export class AcaoEnvioArquivoService {
  private readonly navegacaoService = inject(NavegacaoService);

  onAcao(secao: Secao): void {
    const id = secao.idSecao ?? secao.id;
    const defaultHref = secao.rotaOpcoes?.queryParams?.['defaultHref'];
    void this.navegacaoService.avancar(['/secao-envio-arquivos', id], {
      queryParams: { defaultHref },
      state: { secao },
    });
  }
}
