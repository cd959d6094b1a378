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

/** The link by which the server leads back comes a moment after the app is shown again, in ms. */
const ESPERA_DO_LINK = 1000;

/** Leads the member to the single-sign-on server and back. Fails when the member closes its page. */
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
    // Android hands an app's own address to it as the web address in it.
    const chegada = volta.replace(/^android-app:\/\/[^/]+\/(\w+)\//, '$1://');
    // An old answer may come late.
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
