import { Service, inject } from '@angular/core';
import { type Observable, map } from 'rxjs';

import { ehDispositivo } from '#core/config/plataforma';
import { executar, tentar } from '#core/config/plugin';
import { AtividadeBackgroundService } from './atividade-background-service';
import { PermissoesService } from './permissoes-service';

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

/** In ms. An iPhone may take 10 s, but gives up after 5 unless told otherwise. */
const PRAZO = 15_000;
/** In ms. Unless told otherwise phones measure each time anew. But a taxi is called to this place, too. */
const VALIDADE = 60_000;

/** The phone's or the browser's location sensor. `GeoLocalizacaoService` asks the member first. */
@Service()
export class PosicaoService {
  private readonly atividadeBackgroundService = inject(AtividadeBackgroundService);
  private readonly permissoesService = inject(PermissoesService);

  /** To a few streets, which a phone knows within seconds, also indoors. */
  async atual(): Promise<Posicao | null> {
    const posicao = await executar(async () =>
      (await plugin()).Geolocation.getCurrentPosition({
        enableHighAccuracy: false,
        timeout: PRAZO,
        maximumAge: VALIDADE,
      }),
    );
    return posicao.coords ? posicaoDe(posicao) : null;
  }

  /** Every move while somebody is subscribed, also with the screen off. */
  acompanhar(): Observable<Posicao> {
    return this.atividadeBackgroundService.posicoes.pipe(
      map(({ latitude, longitude, altitude, time }) => ({
        latitude,
        longitude,
        altitude,
        horario: time ?? Date.now(),
      })),
    );
  }

  /** Whether the phone's location is switched on; the permission is another matter. */
  ligada(): Promise<boolean> {
    // The plugin answers the question for the permission only while location is on.
    return tentar(async () => (await plugin()).Geolocation.checkPermissions());
  }

  /** Members may give the approximate place alone, which is enough to search around. */
  async permitida(): Promise<boolean> {
    const { Geolocation } = await plugin();
    return (await executar(() => Geolocation.checkPermissions())).coarseLocation === 'granted';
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
    return (await this.permissoesService.pedir('localizacao')) === 'granted';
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
