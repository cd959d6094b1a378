import { Service } from '@angular/core';
import type { PermissionState } from '@capacitor/core';

import { ehAndroid, ehDispositivo, ehIos } from '#core/config/plataforma';

/** `localizacao` may be the approximate place, which is all that some members give. */
export type Permissao =
  'camera' | 'microfone' | 'localizacao' | 'localizacaoExata' | 'notificacoes';

/**
 * `prompt`: the member has not been asked. `prompt-with-rationale`: refused once, may be asked again.
 * `denied`: only the phone's settings can change it.
 */
export type EstadoPermissao = PermissionState;

const camera = () => import('@capacitor/camera');
const localizacao = () => import('@capacitor/geolocation');
const notificacoes = () => import('@capacitor/push-notifications');
/** What the member has answered. */
const MICROFONE = 'PERMISSAO_MICROFONE';

const PERMISSOES: Record<
  Permissao,
  { verificar(): Promise<EstadoPermissao>; pedir(): Promise<EstadoPermissao> }
> = {
  camera: {
    verificar: async () => simOuNao((await (await camera()).Camera.checkPermissions()).camera),
    pedir: async () =>
      simOuNao(
        (await (await camera()).Camera.requestPermissions({ permissions: ['camera'] })).camera,
      ),
  },
  microfone: {
    // Android's web view doesn't tell, an iPhone's soon forgets: the member would be asked again and again.
    verificar: async () => {
      const { state } = (await navigator.permissions?.query({ name: 'microphone' })) ?? {};
      if (state && state !== 'prompt') return state;
      return (localStorage.getItem(MICROFONE) as EstadoPermissao | null) ?? 'prompt';
    },
    // The web view asks for it when it is used.
    pedir: async () => {
      localStorage.setItem(MICROFONE, 'denied');
      const som = await navigator.mediaDevices.getUserMedia({ audio: true });
      for (const faixa of som.getTracks()) faixa.stop();
      localStorage.setItem(MICROFONE, 'granted');
      return 'granted';
    },
  },
  localizacao: {
    verificar: async () =>
      (await (await localizacao()).Geolocation.checkPermissions()).coarseLocation,
    pedir: async () => (await pedirLocalizacao()).coarseLocation,
  },
  localizacaoExata: {
    verificar: async () => (await (await localizacao()).Geolocation.checkPermissions()).location,
    pedir: async () => (await pedirLocalizacao()).location,
  },
  notificacoes: {
    verificar: async () =>
      (await (await notificacoes()).PushNotifications.checkPermissions()).receive,
    pedir: async () =>
      (await (await notificacoes()).PushNotifications.requestPermissions()).receive,
  },
};

/** What the phone lets the app use. A browser asks by itself, when a thing is used. */
@Service()
export class PermissoesService {
  /** The last question. Android drops another one that comes before its answer. */
  pergunta: Promise<unknown> = Promise.resolve();

  verificar(permissao: Permissao): Promise<EstadoPermissao> {
    return responder(PERMISSOES[permissao].verificar);
  }

  /** Asks the member, where the phone still allows it. */
  pedir(permissao: Permissao): Promise<EstadoPermissao> {
    const pedir = () => responder(PERMISSOES[permissao].pedir);
    // An iPhone puts them in a row by itself, and may never answer one that its locked screen has taken away.
    if (!ehAndroid()) return pedir();
    const resposta = this.pergunta.then(pedir);
    this.pergunta = resposta;
    return resposta;
  }
}

/** A phone that can't even be asked hasn't allowed it. */
async function responder(perguntar: () => Promise<EstadoPermissao>): Promise<EstadoPermissao> {
  if (!ehDispositivo()) return 'prompt';
  try {
    return await perguntar();
  } catch {
    return 'denied';
  }
}

/**
 * An iPhone takes back what was allowed once as soon as the app has been left for a while. After that
 * `Geolocation` waits for an answer without end, and asks nobody; `BackgroundGeolocation` asks again.
 */
async function pedirLocalizacao(): Promise<Record<'location' | 'coarseLocation', EstadoPermissao>> {
  const { Geolocation } = await localizacao();
  if (!ehIos()) return Geolocation.requestPermissions();
  // Fails while location is off.
  await Geolocation.checkPermissions();
  const { BackgroundGeolocation } = await import('@capgo/background-geolocation');
  const { location = 'denied' } = await BackgroundGeolocation.requestPermissions({
    permissions: ['location'],
  });
  return { location, coarseLocation: location };
}

/** iOS knows "some pictures only", which is no less than yes. */
function simOuNao(estado: EstadoPermissao | 'limited'): EstadoPermissao {
  return estado === 'limited' ? 'granted' : estado;
}
