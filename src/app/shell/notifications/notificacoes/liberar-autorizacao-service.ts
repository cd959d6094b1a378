/*
 * Takes the number of an authorisation to its detail page. The family's patients are loaded first,
 * because the search for the pending authorisation runs over them. What it finds travels as the
 * state of the navigation; if it finds nothing, the member gets a message and stays where they
 * are.
 */
import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { PacientesAutorizacaoService } from '../../../authorisations/insurer/pacientes-autorizacao-service';

/** Finds an authorisation that waits for the member, among those of the family, and opens it. */
@Service()
export class LiberarAutorizacaoService {
  private readonly avisoService = inject(AvisoService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly pacientesService = inject(PacientesAutorizacaoService);

  async abrir(numero: string): Promise<void> {
    const pacientes = await aindaAqui(firstValueFrom(this.pacientesService.carregar()));
    const pendente = await aindaAqui(this.pacientesService.acharPendente(numero, pacientes));
    if (!pendente) {
      await this.avisoService.mostrar(
        'Esse pedido não espera mais por você. Acompanhe-o em Autorizações.',
      );
      return;
    }

    // `pendente` is spread first, so `permiteCancelar` and `defaultHref` win over fields of the
    // same name in it.
    await this.navegacaoService.avancar(
      ['/produtos', 'saude-seguradora-autorizacoes', 'detalhe-autorizacao'],
      { state: { ...pendente, permiteCancelar: null, defaultHref: '/orbel/notificacoes' } },
    );
  }
}
