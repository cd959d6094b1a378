import { inject } from '@angular/core';
import { filter } from 'rxjs';

import { AplicativoService } from '#core/device/aplicativo-service';
import { ArquivoEsperadoService } from '#core/device/arquivo-esperado-service';
import { PAGINA_DA_FOTO } from '#core/device/camera-service';
import { PaginaPedida } from '#core/navigation/pagina-pedida';
import { AvisoService } from '#core/overlays/aviso-service';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';

/**
 * A phone short of memory closes the app while the camera or a file chooser is in front. Whoever comes back is
 * led to the page that the photo or file was for, and told why it is empty.
 */
export function explicarAnexoPerdido(): void {
  const armazenamento = inject(ArmazenamentoService);
  const arquivoEsperado = inject(ArquivoEsperadoService);
  const avisoService = inject(AvisoService);
  const paginaPedida = inject(PaginaPedida);

  const levarDeVolta = (pagina: string, oQueHouve: string) => {
    paginaPedida.abrir(pagina);
    void avisoService.mostrar(`O telefone fechou o aplicativo enquanto ${oQueHouve}`, 10_000);
  };
  const explicarFoto = async () => {
    await paginaPedida.aoChegar();
    // Gone with the session, if another member has come in.
    const pagina = await armazenamento.get<string>(PAGINA_DA_FOTO);
    if (!pagina) return;
    void armazenamento.remove(PAGINA_DA_FOTO);
    levarDeVolta(pagina, 'a câmera estava aberta. Confira os dados e tire a foto de novo.');
  };
  const explicarArquivo = async () => {
    await paginaPedida.aoChegar();
    const pagina = await arquivoEsperado.perdido();
    if (pagina)
      levarDeVolta(pagina, 'você escolhia um arquivo. Confira os dados e escolha de novo.');
  };
  inject(AplicativoService)
    .resultadoPerdido.pipe(filter(({ pluginId }) => pluginId === 'Camera'))
    .subscribe(() => void explicarFoto());
  void explicarArquivo();
}
