import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import type { BeneficiarioOdonto } from '../../../lines/dental/familia-odonto';
import { cartoesDoMembro } from '../../../lines/health/familia';
import { OdontoService } from '../../../lines/dental/odonto-service';

/** Opens the video consultation with a doctor, which a dental plan may include. */
@Service()
export class TeleorientacaoMedicaService {
  private readonly authService = inject(AuthService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly odontoService = inject(OdontoService);

  /**
   * Whether one of the member's own dental cards includes the video consultation. True if the cards can't be
   * loaded. A card whose check fails counts as no.
   */
  async elegivel(): Promise<boolean> {
    const cartoes = await this.obterCartoes();
    if (!cartoes) return true;
    for (const { numero } of cartoes) {
      const resposta = await firstValueFrom(
        this.odontoService.getVerificarElegibilidadeTeleorientacaoMedica(this.cpf, numero),
      ).catch(() => null);
      if (resposta?.data) return true;
    }
    return false;
  }

  readonly acessar = umaVez(async () => {
    const cartoes = await aindaAqui(this.obterCartoes());
    this.eventLoggerService.log('clique_botao_pa_odonto');
    await this.navegacaoService.avancar(
      ['/produtos', 'saude-seguradora-atendimento-medico', 'selecao-beneficiarios'],
      {
        queryParams: { defaultHrefHome: '/orbel/home' },
        state: {
          secao: {
            cpf: this.cpf,
            possuiDependenteOdonto: !!cartoes?.length,
            isProntoAtendimentoOdonto: true,
          },
        },
      },
    );
  });

  private get cpf(): string {
    return this.authService.currentUserValue?.usuario.cpf ?? '';
  }

  /** Undefined if the cards could not be loaded. */
  private async obterCartoes(): Promise<BeneficiarioOdonto[] | undefined> {
    const resposta = await firstValueFrom(this.odontoService.GetCarteirasFamiliaOdonto()).catch(
      () => null,
    );
    const { usuario } = this.authService.currentUserValue ?? {};
    return resposta?.data ? cartoesDoMembro(resposta.data, usuario) : undefined;
  }
}
