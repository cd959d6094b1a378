import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { environment } from '#core/config/environment';
import { AuthService } from '#core/session/auth-service';

/** The partner that advises members on their pension. */
@Service()
export class ConsultoriaPrevidenciaService {
  private readonly authService = inject(AuthService);

  /**
   * The URL of the partner's site. Members whom the partner knows are logged in there; others see its first
   * page.
   */
  async obterLink(): Promise<string> {
    const { urlConsultoriaPrevidencia: url, hashConsultoriaPrevidencia: hash } = environment;
    const { data } = await firstValueFrom(this.authService.autenticarNaTiSaude());
    if (!data?.length) return url;
    const cpf = this.authService.currentUserValue?.usuario.cpf ?? '';
    return `${url}paciente/login/hash?${new URLSearchParams({ hash, cpf })}`;
  }
}
