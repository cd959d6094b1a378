import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { PacientesAutorizacaoService } from '../../../authorisations/insurer/pacientes-autorizacao-service';

/** Finds an authorisation that waits for the member, among those of the family, and opens it. */
@Service()
export class LiberarAutorizacaoService {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly pacientesService = inject(PacientesAutorizacaoService);

  /** Opens an order that waits for the member; nothing when it waits no more. */
  async abrir(numero: string): Promise<void> {
    const pacientes = await firstValueFrom(this.pacientesService.carregar()).catch(() => []);
    const pendente = await this.pacientesService.acharPendente(numero, pacientes);
    if (!pendente) return;

    await this.navegacaoService.avancar(
      ['/produtos', 'saude-seguradora-autorizacoes', 'detalhe-autorizacao'],
      { state: { ...pendente, permiteCancelar: null, defaultHref: '/orbel/notificacoes' } },
    );
  }
}
