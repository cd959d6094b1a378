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

/** In ms. An iPhone may need 10 s, but by default gives up after 5. */
const PRAZO = 15_000;
/**
 * In ms. A position up to this age is used again: by default, phones measure anew each time. It must stay
 * short, because the position is also used to call a taxi.
 */
const VALIDADE = 60_000;

/**
 * The location sensor of the phone or browser. To ask the member for permission first, use
 * `GeoLocalizacaoService`.
 */
@Service()
export class PosicaoService {
  private readonly atividadeBackgroundService = inject(AtividadeBackgroundService);
  private readonly permissoesService = inject(PermissoesService);

  /** The position to within a few streets. Phones find it in seconds, even indoors. */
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

  /** Every change of position while there is a subscription, even with the screen off. */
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

  /** Whether location is switched on. This doesn't say whether the app may use it. */
  ligada(): Promise<boolean> {
    // The plugin can read the permission only while location is on, and fails otherwise.
    return tentar(async () => (await plugin()).Geolocation.checkPermissions());
  }

  /** Whether the app may read at least the approximate position, which is enough to search nearby. */
  async permitida(): Promise<boolean> {
    const { Geolocation } = await plugin();
    return (await executar(() => Geolocation.checkPermissions())).coarseLocation === 'granted';
  }

  /**
   * Whether the next step is to ask the member to switch location on. While it is off, the phone doesn't tell
   * whether the app has permission, and asks for both together.
   */
  async podePedirParaLigar(): Promise<boolean> {
    return !(await this.ligada()) || this.permitida();
  }

  async pedirPermissao(): Promise<boolean> {
    if (!ehDispositivo()) return tentar(() => this.atual());
    return (await this.permissoesService.pedir('localizacao')) === 'granted';
  }

  /** Asks for an exact position, which needs location to be on: the phone then offers to switch it on. */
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
