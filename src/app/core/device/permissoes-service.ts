import { Service } from '@angular/core';
import type { PermissionState } from '@capacitor/core';

import { ehAndroid, ehDispositivo, ehIos } from '#core/config/plataforma';

/** `localizacao` is granted even if the member only allows the approximate position. */
export type Permissao =
  'camera' | 'microfone' | 'localizacao' | 'localizacaoExata' | 'notificacoes';

/**
 * `prompt`: the member has not been asked. `prompt-with-rationale`: refused once, may be asked again. `denied`:
 * only the phone's settings can change it.
 */
export type EstadoPermissao = PermissionState;

const camera = () => import('@capacitor/camera');
const localizacao = () => import('@capacitor/geolocation');
const notificacoes = () => import('@capacitor/push-notifications');
/** The key in `localStorage` under which the member's answer is stored. */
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
    // Android's web view doesn't tell whether the microphone is allowed, and an iPhone's soon forgets. Without
    // the stored answer, the member would be asked again and again.
    verificar: async () => {
      const { state } = (await navigator.permissions?.query({ name: 'microphone' })) ?? {};
      if (state && state !== 'prompt') return state;
      return (localStorage.getItem(MICROFONE) as EstadoPermissao | null) ?? 'prompt';
    },
    // Permission can only be asked for by using the microphone: switch it on for a moment.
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

/** The phone's permissions. A browser asks for permission by itself when a feature is used. */
@Service()
export class PermissoesService {
  /** The last question. If another one is asked before it is answered, Android drops the new one. */
  pergunta: Promise<unknown> = Promise.resolve();

  verificar(permissao: Permissao): Promise<EstadoPermissao> {
    return responder(PERMISSOES[permissao].verificar);
  }

  /** Asks the member for the permission, if the phone still allows asking. */
  pedir(permissao: Permissao): Promise<EstadoPermissao> {
    const pedir = () => responder(PERMISSOES[permissao].pedir);
    // An iPhone shows several questions one after the other by itself. It may never answer a question that
    // disappeared when the screen was locked, so nothing may wait for it.
    if (!ehAndroid()) return pedir();
    const resposta = this.pergunta.then(pedir);
    this.pergunta = resposta;
    return resposta;
  }
}

/** If the phone can't even be asked, the permission counts as denied. */
async function responder(perguntar: () => Promise<EstadoPermissao>): Promise<EstadoPermissao> {
  if (!ehDispositivo()) return 'prompt';
  try {
    return await perguntar();
  } catch {
    return 'denied';
  }
}

/**
 * On an iPhone, "allow once" ends soon after the member has left the app. After that, `Geolocation` doesn't ask
 * again and waits forever. `BackgroundGeolocation` does ask again.
 */
async function pedirLocalizacao(): Promise<Record<'location' | 'coarseLocation', EstadoPermissao>> {
  const { Geolocation } = await localizacao();
  if (!ehIos()) return Geolocation.requestPermissions();
  // This call fails while location is off: then nothing is asked.
  await Geolocation.checkPermissions();
  const { BackgroundGeolocation } = await import('@capgo/background-geolocation');
  const { location = 'denied' } = await BackgroundGeolocation.requestPermissions({
    permissions: ['location'],
  });
  return { location, coarseLocation: location };
}

/** On iOS, "limited" means that the member allows some of their photos. That is enough. */
function simOuNao(estado: EstadoPermissao | 'limited'): EstadoPermissao {
  return estado === 'limited' ? 'granted' : estado;
}
