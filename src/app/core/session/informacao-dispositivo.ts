/*
 * Gathers the phone's approximate place, its model and system, and the app's version into one flat
 * record for a request. The place comes first and is handed to the insurer's provider guide on the
 * way. Services are looked up through the injector passed in, because some are needed only after
 * an `await`, where `inject` no longer works.
 */
import type { Injector } from '@angular/core';

import { environment } from '#core/config/environment';
import { ehDispositivo } from '#core/config/plataforma';
import { AplicativoService } from '#core/device/aplicativo-service';
import { DispositivoService } from '#core/device/dispositivo-service';
import { LocalizacaoAtualService } from '#core/device/localizacao-atual-service';
import {
  type EnderecoGps,
  SelecionarEnderecoGpsStoreService,
} from '#core/device/selecionar-endereco-gps-store-service';
import { ENDERECO_DO_GUIA } from './endereco-do-guia';

/**
 * The place is stored and read back under this one key, so both uses must stay the same.
 */
const IDENTIFICADOR = 'guiaMedicoDezevizV2EnderecoBusca';

/**
 * Data about the phone. They are sent with requests that the back end checks more closely: face recognition,
 * privacy, reimbursements.
 */
export interface InformacaoDispositivo {
  request_funionalidadeOrigem: string;
  dispositivo_latitude: string;
  dispositivo_longitude: string;
  dispositivo_modelo: string;
  dispositivo_sistema_operacional: string;
  dispositivo_uuid?: string;
  dispositivo_versao_sistema_operacional: string;
  dispositivo_fabricante: string;
  app_versao: string;
  app_nome: string;
}

/** Never fails, and never asks the member for a permission. Unknown values are empty. */
export async function obterInformacaoDispositivo(
  injector: Injector,
  origem: string,
): Promise<InformacaoDispositivo> {
  const dispositivo = injector.get(DispositivoService);
  const endereco = await obterEndereco(injector);
  const info = await dispositivo.informacao().catch(() => null);
  // Outside a device this is false and the app's service isn't even created. On a device, a failed
  // read gives null. Either way the version becomes 0.0.0.
  const app =
    ehDispositivo() &&
    (await injector
      .get(AplicativoService)
      .informacao()
      .catch(() => null));
  // Only null and undefined turn into empty text: a latitude of 0 is a real place and is sent as
  // "0".
  return {
    request_funionalidadeOrigem: origem,
    dispositivo_latitude: String(endereco?.latitude ?? ''),
    dispositivo_longitude: String(endereco?.longitude ?? ''),
    dispositivo_modelo: info?.modelo ?? '',
    dispositivo_sistema_operacional: info?.sistemaOperacional ?? '',
    dispositivo_uuid: await dispositivo.getDeviceId(),
    dispositivo_versao_sistema_operacional: info?.versaoSistemaOperacional ?? '',
    dispositivo_fabricante: info?.fabricante ?? '',
    app_versao: app ? app.versao : '0.0.0',
    app_nome: environment.app_name,
  };
}

/**
 * The location service answers only whether it has found a place; the address itself is then taken
 * from the store. Gives null when no place was found, and undefined if the store holds nothing
 * under the key.
 */
async function obterEndereco(injector: Injector): Promise<EnderecoGps | null | undefined> {
  const localizacao = injector.get(LocalizacaoAtualService);
  if (!(await localizacao.onSelecionarLocalizacaoAproximada(IDENTIFICADOR, false))) return null;
  const endereco = injector.get(SelecionarEnderecoGpsStoreService).getSnapshot()[IDENTIFICADOR];
  if (endereco) injector.get(ENDERECO_DO_GUIA)(endereco);
  return endereco;
}
