import { DOCUMENT, Service, inject } from '@angular/core';
import { Subscription, catchError, filter, of, switchMap, timer } from 'rxjs';

import { CmsService } from '#core/cms/cms-service';
import { lerChaves } from '#core/cms/ler-chaves';
import { environment } from '#core/config/environment';
import { AuthService } from '#core/session/auth-service';
import { dayjs } from '#core/text/dayjs';
import type { PlanoCopart } from '../simulacao';

const SECAO = 85;
/** How long the member reads the result before the survey opens, in ms. */
const ESPERA = 5000;

/** The customer survey after a simulation, where it is switched on. */
@Service()
export class PesquisaDoSimuladorService {
  private readonly authService = inject(AuthService);
  private readonly cmsService = inject(CmsService);
  private readonly documento = inject(DOCUMENT);

  /** Unsubscribe before `ESPERA` is over, and the survey doesn't open. */
  iniciar(plano: PlanoCopart): Subscription {
    return this.cmsService
      .getConfiguracaoSecao(environment.idTenant, SECAO)
      .pipe(
        filter(
          ({ data }) =>
            !!lerChaves<{ ativarSolucxSimuladorCoopart: unknown }>(data?.configuracao)
              .ativarSolucxSimuladorCoopart,
        ),
        switchMap(() => timer(ESPERA)),
        catchError(() => of()),
      )
      .subscribe(() => this.cmsService.createScriptSolucx(this.documento, this.parametros(plano)));
  }

  private parametros({ planoNome, planoCodigo, numeroCarteirinha }: PlanoCopart): object {
    const { nome, cpf, dataNascimento, email, telefone } =
      this.authService.currentUserValue?.usuario ?? {};
    return {
      nome,
      cpf,
      nascimento: dataNascimento,
      email,
      telefone,
      client_id: cpf,
      journey: 'simulador_coparticipacao_app',
      employee_id: '1',
      store_id: 'simulador_coparticipacao',
      transaction_id: `GMS-${Math.random() * 99}${dayjs().format('YYYYMD')}`,
      param_nome_plano: planoNome,
      param_cod_plano: planoCodigo,
      param_carteirinha: numeroCarteirinha,
    };
  }
}
