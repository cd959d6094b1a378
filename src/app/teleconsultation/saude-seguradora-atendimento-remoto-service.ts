import { HttpClient } from '@angular/common/http';
import { Service, inject } from '@angular/core';
import type { Observable } from 'rxjs';

import { environment } from '../core/config/environment';
import { EventLoggerService } from '../core/device/event-logger-service';
import type { ApiResponse } from '../core/http/api-response';
import { CacheService } from '../core/http/cache-service';
import { semAvisos } from '../core/http/cabecalhos';
import { ProgramaAtendimento } from '../core/models/programa-atendimento';
import { NavegacaoService } from '../core/navigation/navegacao-service';

/** Care by video for the insurer's members. */
@Service()
export class SaudeSeguradoraAtendimentoRemotoService {
  private readonly cache = inject(CacheService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly http = inject(HttpClient);
  private readonly navegacaoService = inject(NavegacaoService);

  /** The way into emergency care, at any hour. */
  async acessoProntoAtendimento(): Promise<void> {
    this.eventLoggerService.log('clique_PA24h_saude_SV');
    await this.navegacaoService.avancar('/produtos/saude-seguradora-atendimento-medico', {
      queryParams: { programa: ProgramaAtendimento.ProntoAtendimento },
    });
  }

  /** `data` is true for members whose care is organised by a hospital. */
  verificarClienteHospitalar(): Observable<ApiResponse<boolean | null>> {
    const url = `${environment.apiUrl}Produto/dezeviz/saude/verificar-cliente-hospitalar`;
    const request = this.http.get<ApiResponse<boolean | null>>(url, { headers: semAvisos(false) });
    return this.cache.loadFromObservable(url, request);
  }
}
