import { inject } from '@angular/core';

import {
  type ArquivoEsperado,
  ArquivoEsperadoService,
} from '#core/device/arquivo-esperado-service';
import { PaginaPedida } from '#core/navigation/pagina-pedida';
import { AvisoService } from '#core/overlays/aviso-service';

const O_QUE_HOUVE: Record<ArquivoEsperado['origem'], string> = {
  camera: 'a câmera estava aberta. Confira os dados e tire a foto de novo.',
  galeria: 'você escolhia uma foto. Confira os dados e escolha de novo.',
  arquivos: 'você escolhia um arquivo. Confira os dados e escolha de novo.',
};

/**
 * A phone short of memory closes the app while the camera or a file chooser is in front. Whoever comes back is
 * led to the page that the photo or file was for, and told why it is empty.
 */
export async function explicarAnexoPerdido(): Promise<void> {
  const arquivoEsperado = inject(ArquivoEsperadoService);
  const avisoService = inject(AvisoService);
  const paginaPedida = inject(PaginaPedida);

  await paginaPedida.aoChegar();
  // Gone with the session, if another member has come in.
  const perdido = await arquivoEsperado.perdido();
  if (!perdido) return;
  paginaPedida.abrir(perdido.pagina);
  const aviso = `O telefone fechou o aplicativo enquanto ${O_QUE_HOUVE[perdido.origem]}`;
  void avisoService.mostrar(aviso, 10_000);
}
