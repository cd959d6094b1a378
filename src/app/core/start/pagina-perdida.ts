import { inject } from '@angular/core';

import { AplicativoService } from '#core/device/aplicativo-service';
import { type PaginaDeixada, PaginaDeixadaService } from '#core/device/pagina-deixada-service';
import { FormulariosAbertos } from '#core/navigation/formularios-abertos';
import { PaginaPedida } from '#core/navigation/pagina-pedida';
import { PedidosQueRetem } from '#core/navigation/pedido-que-retem';
import { AvisoService } from '#core/overlays/aviso-service';

const O_QUE_HOUVE: Record<PaginaDeixada['por'], string> = {
  camera: 'a câmera estava aberta. Confira os dados e tire a foto de novo.',
  galeria: 'você escolhia uma foto. Confira os dados e escolha de novo.',
  arquivos: 'você escolhia um arquivo. Confira os dados e escolha de novo.',
  formulario: 'você estava fora dele. O que você preenchia não ficou guardado.',
};

/**
 * Phones close an app in the background when they are short of memory, or when one of its permissions changes.
 * If the member had begun something, the next start opens the page where they had begun it, and says why it is
 * empty.
 */
export async function explicarPaginaPerdida(): Promise<void> {
  const { pausa, retomada } = inject(AplicativoService);
  const avisoService = inject(AvisoService);
  const formulariosAbertos = inject(FormulariosAbertos);
  const paginaDeixada = inject(PaginaDeixadaService);
  const paginaPedida = inject(PaginaPedida);
  const { aCaminho } = inject(PedidosQueRetem);

  const outraPedida = await paginaPedida.aoChegar();
  // Undefined if another member has logged in since: the note was removed with the earlier session.
  const perdida = await paginaDeixada.perdida();
  pausa.subscribe(() => {
    const pagina = formulariosAbertos.paginaSemRascunho();
    // Something that is being sent may still arrive: don't lead the member to send it again.
    if (pagina && !formulariosAbertos.enviando() && !aCaminho.size)
      void paginaDeixada.guardar('formulario', pagina);
  });
  retomada.subscribe(() => paginaDeixada.voltar());
  if (!perdida) return;
  // A link or a push message may have asked for another page in the meantime.
  if (!outraPedida && !paginaPedida.aCaminho) paginaPedida.abrir(perdida.pagina);
  const aviso = `O aplicativo foi fechado enquanto ${O_QUE_HOUVE[perdida.por]}`;
  void avisoService.mostrar(aviso, 10_000);
}
