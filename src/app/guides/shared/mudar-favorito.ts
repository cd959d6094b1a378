import { desfechoDesconhecido, motivoDaFalha } from '#core/http/desfecho';

interface Mudanca {
  era: boolean;
  /** Draws the heart. */
  marcar: (favorito: boolean) => void;
  enviar: () => Promise<unknown>;
  /** Whether the back end keeps it as a favourite now. */
  conferir: () => Promise<boolean>;
}

/**
 * Changes the heart at the tap, then sends the change. If the change fails, the heart changes back and the
 * promise is rejected.
 */
export async function mudarFavorito({ era, marcar, enviar, conferir }: Mudanca): Promise<void> {
  marcar(!era);
  try {
    await enviar();
  } catch (erro) {
    const ficou = desfechoDesconhecido(erro) ? await conferir().catch(() => era) : era;
    marcar(ficou);
    if (ficou === era) throw erro;
  }
}

export function porQueNaoMudou(erro: unknown): string {
  return motivoDaFalha(erro) || 'Não foi possível alterar seus favoritos. Tente novamente.';
}
