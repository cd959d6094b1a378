import { Service, inject } from '@angular/core';
import {
  defer,
  delay,
  filter,
  firstValueFrom,
  ignoreElements,
  merge,
  switchMap,
  throwError,
} from 'rxjs';

import { ErroDispositivo } from '#core/config/erro-dispositivo';
import { AplicativoService } from '#core/device/aplicativo-service';
import { AplicativosExternosService } from '#core/device/aplicativos-externos-service';
import { NavegadorInternoService } from '#core/device/navegador-interno-service';
import type { IrAoServidor } from './keycloak-plugin';

/**
 * How long to wait for the server's link after the app is shown again, in ms: the link comes a moment later.
 */
const ESPERA_DO_LINK = 1000;

/**
 * Opens the single-sign-on server's page, and returns the URL by which it leads back. Fails when the member
 * closes the page.
 */
@Service()
export class NavegadorSsoService {
  private readonly aplicativoService = inject(AplicativoService);
  private readonly aplicativosExternos = inject(AplicativosExternosService);
  private readonly navegadorInterno = inject(NavegadorInternoService);

  readonly ir: IrAoServidor = async (url, volta, navegador) => {
    const interno = navegador === 'interno';
    const enderecos = interno
      ? merge(this.navegadorInterno.paginas, this.aplicativoService.links)
      : this.aplicativoService.links;
    // Android opens a link of the form "android-app://" as the web URL that it contains.
    const chegada = volta.replace(/^android-app:\/\/[^/]+\/(\w+)\//, '$1://');
    // Accept only the answer with the `state` of this request: the answer to an older one may come late.
    const { searchParams } = new URL(url);
    const resposta = enderecos.pipe(
      filter(
        (endereco) =>
          endereco.startsWith(chegada) && endereco.includes(searchParams.get('state') ?? chegada),
      ),
    );
    const desistencia = (
      interno
        ? this.navegadorInterno.fechado
        : this.aplicativoService.retomada.pipe(delay(ESPERA_DO_LINK))
    ).pipe(switchMap(() => throwError(() => new ErroDispositivo('cancelado', 'Acesso cancelado'))));
    const abertura = defer(() =>
      interno ? this.navegadorInterno.abrirSeguindo(url) : this.aplicativosExternos.abrir(url),
    ).pipe(ignoreElements());

    const endereco = await firstValueFrom(merge(resposta, desistencia, abertura));
    if (interno) await this.navegadorInterno.fechar();
    return endereco;
  };
}
