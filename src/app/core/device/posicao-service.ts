import { Service } from '@angular/core';
import { Observable } from 'rxjs';

import { ErroDispositivo } from './erro-dispositivo';
import { ehDispositivo } from './plataforma';
import { executar, tentar } from './plugin';

export interface Posicao {
  latitude: number;
  longitude: number;
  /** Metres above the sea, where the phone knows them. */
  altitude: number | null;
  /** In ms since 1970. */
  horario: number;
}

interface PosicaoDoPlugin {
  timestamp: number;
  coords: { latitude: number; longitude: number; altitude: number | null };
}

const plugin = () => import('@capacitor/geolocation');

/** The phone's or the browser's location sensor. `GeoLocalizacaoService` asks the member first. */
@Service()
export class PosicaoService {
  async atual(): Promise<Posicao | null> {
    const posicao = await executar(async () => (await plugin()).Geolocation.getCurrentPosition());
    return posicao.coords ? posicaoDe(posicao) : null;
  }

  /** Every move, as exactly as the phone can, while somebody is subscribed. */
  acompanhar(): Observable<Posicao> {
    return new Observable((assinante) => {
      const vigia = plugin().then(({ Geolocation }) =>
        Geolocation.watchPosition({ enableHighAccuracy: true }, (posicao, erro) => {
          if (posicao) assinante.next(posicaoDe(posicao));
          else if (erro) assinante.error(ErroDispositivo.de(erro));
        }),
      );
      vigia.catch((erro: unknown) => assinante.error(ErroDispositivo.de(erro)));
      return () =>
        void tentar(async () => (await plugin()).Geolocation.clearWatch({ id: await vigia }));
    });
  }

  /** Whether the phone's location is switched on; the permission is another matter. */
  ligada(): Promise<boolean> {
    // The plugin answers the question for the permission only while location is on.
    return tentar(async () => (await plugin()).Geolocation.checkPermissions());
  }

  async permitida(): Promise<boolean> {
    const { Geolocation } = await plugin();
    return (await executar(() => Geolocation.checkPermissions())).location === 'granted';
  }

  /**
   * Whether the next question is to switch location on. While it is off the phone doesn't tell about
   * the permission, and asks for both together.
   */
  async podePedirParaLigar(): Promise<boolean> {
    return !(await this.ligada()) || this.permitida();
  }

  async pedirPermissao(): Promise<boolean> {
    if (!ehDispositivo()) return tentar(() => this.atual());
    const { Geolocation } = await plugin();
    return (await executar(() => Geolocation.requestPermissions())).location === 'granted';
  }

  /** An exact position can't be had with location off: the phone offers to switch it on. */
  pedirParaLigar(): Promise<boolean> {
    return tentar(async () =>
      (await plugin()).Geolocation.getCurrentPosition({ enableHighAccuracy: true }),
    );
  }
}

function posicaoDe({ timestamp, coords }: PosicaoDoPlugin): Posicao {
  const { latitude, longitude, altitude } = coords;
  return { latitude, longitude, altitude, horario: timestamp };
}
