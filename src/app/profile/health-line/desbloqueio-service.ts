import { Service, inject } from '@angular/core';

import { dadosOuNada } from '#core/http/dados-da-resposta';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { CartaoBloqueadoDezeviZaudeStore } from '../../lines/health/cartao-bloqueado-dezevi-zaude-store';
import type {
  FamiliaDadosCadastrais,
  PessoaDadosCadastrais,
} from '../../lines/health/dados-cadastrais-saude';
import { SaudeSeguradoraDadosCadastraisService } from '../../lines/health/saude-seguradora-dados-cadastrais-service';

/** An updated registration unblocks a card. This keeps the warnings and the family's list up to date. */
@Service()
export class DesbloqueioService {
  private readonly service = inject(SaudeSeguradoraDadosCadastraisService);
  private readonly snackbarStore = inject(SnackbarStore);
  private readonly store = inject(CartaoBloqueadoDezeviZaudeStore);

  /** Removes the warnings, unless the member's own card is still blocked. */
  async limparAvisos(): Promise<void> {
    const situacao = await dadosOuNada(
      this.service.getBloqueioAtualizacaoDadosCadastrais(false, true),
    );
    if (situacao?.bloqueado !== false) return;
    this.store.setProp('cartaoBloqueado', false);
    this.snackbarStore.rmSnackbarFromAllPages(this.snackbarStore.snackbars.cartaoBloqueado);
  }

  /** Marks this person as updated, and returns the next one whose card is blocked, the holder first. */
  proximoBloqueado(atualizado: string | undefined): PessoaDadosCadastrais | undefined {
    const antes = this.store.getSnapshot().beneficiario as
      FamiliaDadosCadastrais | null | undefined;
    if (!antes) return undefined;
    const liberar = (pessoa: PessoaDadosCadastrais) =>
      pessoa.associado === atualizado ? { ...pessoa, bloqueado: false } : pessoa;
    const familia = { ...liberar(antes), dependentes: antes.dependentes?.map(liberar) ?? [] };
    this.store.setProp('beneficiario', familia);
    return [familia, ...familia.dependentes].find(({ bloqueado }) => bloqueado);
  }
}
