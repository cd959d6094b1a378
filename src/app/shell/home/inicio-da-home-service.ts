import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { ContaBancariaStoreService } from '#core/member/conta-bancaria-store-service';
import { NotificacaoStore } from '#core/member/notificacao-store';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import { AuthService } from '#core/session/auth-service';
import { verificarAppleSaude } from '../../wellness/platform/apple-saude/verificar-apple-saude';
import { NotificacaoService } from '../notifications/notificacao-service';

/** Starts what runs in the background when the home opens. */
@Service()
export class InicioDaHomeService {
  private readonly authService = inject(AuthService);
  private readonly contaBancariaStoreService = inject(ContaBancariaStoreService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly networkAvaliableService = inject(NetworkAvaliableService);
  private readonly notificacaoService = inject(NotificacaoService);
  private readonly notificacaoStore = inject(NotificacaoStore);
  private readonly selecaoBeneficiarioStoreService = inject(SelecaoBeneficiarioStoreService);
  private readonly verificarAppleSaude = verificarAppleSaude();

  iniciar(): void {
    if (!this.authService.currentUserValue?.token) return;
    const { beneficiarioSelecionado } = this.selecaoBeneficiarioStoreService.getSnapshot();
    if (beneficiarioSelecionado?.sexo) {
      this.eventLoggerService.setPropertySexo(beneficiarioSelecionado.sexo);
    }
    this.eventLoggerService.logPageView('home');
    if (!this.networkAvaliableService.checarSeOnline()) return;

    if (environment.tenant === 'dezeviz') this.eventLoggerService.logScreenView('home_SV');
    this.verificarAppleSaude();
    void this.contaBancariaStoreService.onInitContaBancariaStore();
    this.atualizarNotificacoes();
  }

  atualizarNotificacoes(): void {
    this.obterNotificacoes().catch((error: unknown) =>
      console.warn('As notificações não foram atualizadas:', error),
    );
  }

  /** First restore the notifications that are stored on the phone, then load new ones. */
  private async obterNotificacoes(): Promise<void> {
    await this.notificacaoStore.onInitNotificacao();
    await firstValueFrom(this.notificacaoService.atualizarNotificacoes());
  }
}
