import { Service, inject } from '@angular/core';

import type { PontoNoMapa } from '#core/device/aplicativos-de-rota';
import { AplicativosExternosService } from '#core/device/aplicativos-externos-service';
import { CompartilharService } from '#core/device/compartilhar-service';
import type { Ponto } from '#core/device/google-maps-service';
import { type OpcoesDoCaminho, RotaNoMapaService } from '#core/device/rota-no-mapa-service';
import { AvisoService } from '#core/overlays/aviso-service';

/** The ways to reach a provider, each of which says so when the phone can't do it. */
@Service()
export class ContatoDoPrestadorService {
  private readonly aplicativos = inject(AplicativosExternosService);
  private readonly avisoService = inject(AvisoService);
  private readonly compartilharService = inject(CompartilharService);
  private readonly rotaNoMapaService = inject(RotaNoMapaService);

  comoChegar(destino: PontoNoMapa, opcoes?: OpcoesDoCaminho): Promise<void> {
    return this.rotaNoMapaService
      .navegar(destino, opcoes)
      .catch(() => this.avisar('Não foi possível abrir um aplicativo de navegação.'));
  }

  ligar(telefone: string): void {
    this.aplicativos.ligar(telefone).catch(() => this.avisar('Não foi possível fazer a ligação.'));
  }

  /** False when nothing was shared. */
  compartilhar(texto: string, assunto?: string): Promise<boolean> {
    return this.compartilharService.compartilharOuAvisar({ texto, assunto });
  }

  private avisar(texto: string): Promise<void> {
    return this.avisoService.mostrar(texto, 5000, 'danger');
  }
}

/** Nothing where a coordinate is missing or zero: that is how the back ends say "unknown". */
export function lerPonto(
  latitude?: number | string | null,
  longitude?: number | string | null,
): Ponto | undefined {
  const [lat, lng] = [Number(latitude), Number(longitude)];
  return lat && lng ? { lat, lng } : undefined;
}
