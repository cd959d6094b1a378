import {
  DestroyRef,
  Injectable,
  type Signal,
  effect,
  inject,
  signal,
  untracked,
} from '@angular/core';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';

import { environment } from '#core/config/environment';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { servicoAoUsar } from '#core/navigation/servico-ao-usar';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { VEZES_BEM_ESTAR, conviteAoBemEstar } from '../../../shell/home/avisos/convite';
import { verificarAppleSaude } from '../../../wellness/platform/apple-saude/verificar-apple-saude';

/** Brings the wellness area's messages to students who use it, and now and then invites the others. */
@Injectable()
export class BemEstarDaFaculdadeService {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly authService = inject(AuthService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly router = inject(Router);
  private readonly socialService = servicoAoUsar(() =>
    import('../../../wellness/social/bem-estar-social-service').then(
      (m) => m.BemEstarSocialService,
    ),
  );
  private readonly verificarAppleSaude = verificarAppleSaude();

  private readonly convidar = signal(false);

  /** The invitation waits for a moment when the home is in front and the student hasn't begun to use it. */
  iniciar(livre: Signal<boolean>): void {
    const menor = this.authService.currentUserValue?.usuario.isUsuarioMenor17;
    if (environment.rn_tembemestar !== 'true' || menor) return;
    this.verificarAppleSaude();
    this.verificar().catch((error: unknown) =>
      console.warn('O acesso ao bem-estar não foi verificado:', error),
    );
    effect(() => {
      if (!this.convidar() || !livre() || this.router.currentNavigation()) return;
      this.convidar.set(false);
      const convite = conviteAoBemEstar(() => this.navegacaoService.avancar('/zad-iziro/home'));
      untracked(() => void this.modalService.presentModal(convite).catch(console.warn));
    });
  }

  private async verificar(): Promise<void> {
    const { data: acessouBemEstar } = await firstValueFrom(
      this.authService.verificarAcessoBemEstar(),
    );
    const usuario = this.authService.currentUserValue?.usuario;
    if (!usuario || this.destroyRef.destroyed) return;
    if (!!usuario.acessouBemEstar !== !!acessouBemEstar) {
      this.authService.setUsuarioValues({ ...usuario, acessouBemEstar: !!acessouBemEstar });
    }
    await this.contarVisita();
    if (acessouBemEstar) await (await this.socialService()).obterNovasMensagensNotificacao();
  }

  private async contarVisita(): Promise<void> {
    const antes = (await this.armazenamento.get<number>('jaExibiuModalConhecerBemEstar')) ?? 0;
    const jaAcessou = await this.armazenamento.get('jaAcessouBemEstar');
    void this.armazenamento.set('jaExibiuModalConhecerBemEstar', antes + 1);
    this.convidar.set(!jaAcessou && VEZES_BEM_ESTAR.includes(antes));
  }
}
