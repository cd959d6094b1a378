import { Service, inject } from '@angular/core';

import { EventLoggerService } from '#core/device/event-logger-service';
import type { Secao } from '#core/models/secao';
import { TipoAcaoSecao } from '#core/models/tipo-acao-secao';
import { AvisoService } from '#core/overlays/aviso-service';
import { AcaoArquivoService } from './acao-arquivo-service';
import { AcaoEnvioArquivoService } from './acao-envio-arquivo-service';
import { AcaoFuncionalidadeService } from './acao-funcionalidade-service';
import { AcaoLinkService } from './acao-link-service';
import { AcaoMenuService } from './acao-menu-service';
import { AcaoNovidadesService } from './acao-novidades-service';

/**
 * What a tap on a section does. Whether the member may open it at all, the page has found out before.
 */
@Service()
export class AreaSecaoAcoesService {
  private readonly acaoArquivoService = inject(AcaoArquivoService);
  private readonly acaoEnvioArquivoService = inject(AcaoEnvioArquivoService);
  private readonly acaoFuncionalidadeService = inject(AcaoFuncionalidadeService);
  private readonly acaoLinkService = inject(AcaoLinkService);
  private readonly acaoMenuService = inject(AcaoMenuService);
  private readonly acaoNovidadesService = inject(AcaoNovidadesService);
  private readonly avisoService = inject(AvisoService);
  private readonly eventLoggerService = inject(EventLoggerService);

  /** A second tap on a section that is opening does nothing. */
  private readonly abrindo = new Set<string>();

  onAcaoSecao(secao: Secao): void {
    const { nome } = secao;
    if (this.abrindo.has(nome)) return;
    this.abrindo.add(nome);
    this.escolher(secao)
      .catch((erro: unknown) => {
        console.warn(`A seção "${nome}" não abriu:`, erro);
        void this.avisoService.mostrar('Não foi possível abrir agora. Tente novamente mais tarde.');
      })
      .finally(() => this.abrindo.delete(nome));
  }

  private async escolher(secao: Secao): Promise<unknown> {
    // Whatever the section opens, its onboarding comes first.
    if (await this.acaoFuncionalidadeService.deveExplicar(secao)) {
      return this.acaoFuncionalidadeService.onAcao(secao);
    }
    switch (secao.tipo) {
      case TipoAcaoSecao.Funcionalidade:
        return this.acaoFuncionalidadeService.onAcao(secao);
      case TipoAcaoSecao.Link:
        this.eventLoggerService.log(
          `link_externo-${secao.nome.toLowerCase().replace(/\s+/g, '_')}`,
        );
        return secao.habilitarSubLinkExterno
          ? this.acaoLinkService.onAcaoSublink(secao)
          : this.acaoLinkService.onAcao(secao);
      case TipoAcaoSecao.Arquivo:
        return this.acaoArquivoService.onAcao(secao);
      case TipoAcaoSecao.Menu:
        return this.acaoMenuService.onAcao(secao);
      case TipoAcaoSecao.EnvioArquivo:
        return this.acaoEnvioArquivoService.onAcao(secao);
      case TipoAcaoSecao.Novidades:
        return this.acaoNovidadesService.onAcao(secao);
      default:
        return undefined;
    }
  }
}
