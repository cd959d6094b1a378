import { inject } from '@angular/core';
import { filter } from 'rxjs';

import { AplicativoService } from '#core/device/aplicativo-service';
import { PAGINA_DA_FOTO } from '#core/device/camera-service';
import { PaginaPedida } from '#core/navigation/pagina-pedida';
import { AvisoService } from '#core/overlays/aviso-service';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';

/**
 * A phone short of memory closes the app while the camera is in front. Whoever comes back with a photo is
 * led to the page that it was for, and told why it is empty.
 */
export function explicarFotoPerdida(): void {
  const armazenamento = inject(ArmazenamentoService);
  const avisoService = inject(AvisoService);
  const paginaPedida = inject(PaginaPedida);

  const explicar = async () => {
    await paginaPedida.aoChegar();
    // Gone with the session, if another member has come in.
    const pagina = await armazenamento.get<string>(PAGINA_DA_FOTO);
    if (!pagina) return;
    void armazenamento.remove(PAGINA_DA_FOTO);
    paginaPedida.abrir(pagina);
    await avisoService.mostrar(
      'O telefone fechou o aplicativo enquanto a câmera estava aberta. Confira os dados e tire a foto de novo.',
      10_000,
    );
  };
  inject(AplicativoService)
    .resultadoPerdido.pipe(filter(({ pluginId }) => pluginId === 'Camera'))
    .subscribe(() => void explicar());
}
