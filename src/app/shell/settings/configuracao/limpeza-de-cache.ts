import { Injectable, inject, signal } from '@angular/core';

import { tentar } from '#core/config/plugin';
import { ArquivosService } from '#core/device/arquivos-service';
import { CacheService } from '#core/http/cache-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { NovoOnboardingService } from '#core/start/novo-onboarding-service';
import { umaVez } from '#core/state/uma-vez';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { limparLocal } from '#core/storage/local-json';

const UM_MEGABYTE = 1_048_576;
/** The size of an empty list in MB: its JSON text has two characters. */
const VAZIO = 2e-6;
/**
 * These keys of the local storage stay: the encrypted session, its start, and the id by which this phone gets
 * push messages.
 */
const DADOS_IMPORTANTES = ['key', 'data', 'init_vector', 'tempoSessao', 'iccid'];
/**
 * Keys with these texts stay: recordings and drafts that the member has begun, which are stored nowhere else.
 */
const POR_ENVIAR = ['GRAVACAO_DE_ATIVIDADE', 'RASCUNHOS_DE_REEMBOLSO'];

/** Empties what the app keeps on the phone, while the member stays logged in. */
@Injectable()
export class LimpezaDeCache {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly arquivos = inject(ArquivosService);
  private readonly avisoService = inject(AvisoService);
  private readonly cache = inject(CacheService);
  private readonly novoOnboardingService = inject(NovoOnboardingService);

  readonly isLimparCacheHabilitado = signal(true);

  constructor() {
    void this.validarBotaoLimparCache();
  }

  readonly limparCache = umaVez(async () => {
    if (!this.isLimparCacheHabilitado()) return;
    try {
      const antes = await this.tamanho();
      await this.cache.clear();
      limparLocal(DADOS_IMPORTANTES);
      await this.armazenamento.clear(POR_ENVIAR);
      await tentar(() => this.arquivos.esvaziar());
      const cacheLimpo = antes - (await this.tamanho());
      // Clearing has also removed the note that the onboarding was seen: write it again, so that the onboarding
      // doesn't come back.
      await this.novoOnboardingService.acessou();
      void this.avisoService.mostrar(
        `Cache limpo: ${cacheLimpo.toFixed(2).replace('.', ',')} MB liberados.`,
      );
    } finally {
      await this.validarBotaoLimparCache();
    }
  });

  private async validarBotaoLimparCache(): Promise<void> {
    const temArquivos = async () => !(await this.arquivos.vazio());
    this.isLimparCacheHabilitado.set(
      (await this.tamanho()) > VAZIO || (await temArquivos().catch(() => false)),
    );
  }

  private async tamanho(): Promise<number> {
    return JSON.stringify(await this.cache.items()).length / UM_MEGABYTE;
  }
}
