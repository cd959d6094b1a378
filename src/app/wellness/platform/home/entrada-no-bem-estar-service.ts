/*
 * Starts two independent tasks that the page doesn't wait for. One refreshes the notifications,
 * checks the member's wellness access, updates the current user and records the visit; the other
 * may suggest connecting a data source. Both check again after their waits that the situation
 * still holds: the same member is logged in, or the home is still on screen. A failed record of
 * the visit ends as a console warning.
 */
import { Service, inject } from '@angular/core';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';

import { environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { NotificacaoStore } from '#core/member/notificacao-store';
import { NavegacaoService, caminhoDe } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { AuthService } from '#core/session/auth-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { BemEstarSocialService } from '../../social/bem-estar-social-service';
import { GadgetsService } from '../data-sources/gadgets-service';
import { GadgetsStore } from '../data-sources/gadgets-store';

/**
 * Storage key of the suggestion. Any stored non-empty text counts as done; the value itself isn't
 * compared.
 */
const JA_ACESSOU = 'jaAcessouBemEstar';

/**
 * What happens in the background when the wellness home opens: analytics, the record of the visit, and the
 * suggestion to connect a data source.
 */
@Service()
export class EntradaNoBemEstarService {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly authService = inject(AuthService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly gadgetsService = inject(GadgetsService);
  private readonly gadgetsStore = inject(GadgetsStore);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly notificacaoStore = inject(NotificacaoStore);
  private readonly router = inject(Router);
  private readonly socialService = inject(BemEstarSocialService);

  iniciar(): void {
    this.eventLoggerService.logPageView('zad-iziro-home');
    if (environment.tenant === 'dezeviz') this.eventLoggerService.logScreenView('home_BE');
    void this.sugerirIntegracao();
    this.registrarAcesso().catch((erro: unknown) =>
      console.warn('O acesso ao Zad-Iziro não foi registrado:', erro),
    );
  }

  /**
   * firstValueFrom rejects if a request fails or completes without a value; the rejection stops
   * the remaining steps and reaches the catch in iniciar.
   */
  private async registrarAcesso(): Promise<void> {
    await this.notificacaoStore.onInitNotificacao();
    // Remembers who asked, to compare once the answer is there.
    const cpf = this.authService.currentUserValue?.usuario.cpf;
    const { data } = await firstValueFrom(this.authService.verificarAcessoBemEstar());
    // Read again after the wait, so that the spread below keeps changes made to the user in the
    // meantime. If the member has logged out or another one has logged in, the answer belongs to
    // nobody here and is dropped.
    const usuario = this.authService.currentUserValue?.usuario;
    if (!usuario || usuario.cpf !== cpf) return;
    this.authService.setUsuarioValues({ ...usuario, acessouBemEstar: data });
    if (data) void this.socialService.obterNovasMensagensNotificacao();
    await firstValueFrom(this.configuracaoService.registrarUltimoAcesso());
  }

  /** Suggests connecting a data source: once, and only if the member has connected none. */
  private async sugerirIntegracao(): Promise<void> {
    if (await this.armazenamento.get(JA_ACESSOU)) return;
    await this.gadgetsStore.restaurar();
    // Returns before the flag is written, so a list that couldn't be loaded leaves the suggestion
    // for the next visit.
    if (!(await this.gadgetsService.atualizarListaDeServicosEConexoes())) return;
    // The member has left the home while the list was loading: ask at the next visit.
    if (caminhoDe(this.router.url) !== '/zad-iziro/home') return;
    // Written before the dialog and before the check for a connection. A member who declines isn't
    // asked again, and neither is one who had a connection now and removes it later.
    await this.armazenamento.set(JA_ACESSOU, 'true');
    if (this.gadgetsService.temConexaoValida()) return;
    await confirmar(
      this.modalService,
      {
        description:
          'Para ter uma melhor experiência no Zad-Iziro, recomendamos a integração com o app de dados de saúde do seu dispositivo.<br><br>Você gostaria de utilizá-lo?',
        nao: 'Cancelar',
        sim: 'Sim',
        curtos: true,
      },
      () => this.navegacaoService.avancar('/zad-iziro/gadgets-integracao-home'),
    );
  }
}
