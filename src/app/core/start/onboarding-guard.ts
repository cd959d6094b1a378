import { Service, inject } from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  NavigationEnd,
  Router,
  type RouterStateSnapshot,
} from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';

import { ehSeguradora, environment } from '#core/config/environment';
import { dadosDe } from '#core/http/dados-da-resposta';
import { NavegacaoService, caminhoDe } from '#core/navigation/navegacao-service';
import { PaginasAbertas } from '#core/navigation/paginas-abertas';
import type { Guard } from '#core/navigation/rota';
import { ModalController } from '#core/overlays/modal-controller';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { NovoOnboardingService } from './novo-onboarding-service';
import { OnboardingOrbelService } from './onboarding-orbel-service';

/** Lets every page open. The first time, it opens the slides that present the app on top of the page. */
@Service()
export class OnboardingGuard implements Guard {
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly modalController = inject(ModalController);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly novoOnboardingService = inject(NovoOnboardingService);
  private readonly onboardingOrbelService = inject(OnboardingOrbelService);
  private readonly paginasAbertas = inject(PaginasAbertas);
  private readonly router = inject(Router);

  private exibirOnboarding = true;

  canActivate(_: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): true {
    void this.primeiroAcessoAoBemEstar(url);
    return true;
  }

  private async primeiroAcessoAoBemEstar(url: string): Promise<void> {
    if (await this.onboardingOrbelService.jaAcessou()) return;
    if (await this.novoOnboardingService.jaAcessou()) return;
    await this.obterConfiguracoes();
    // An invitation may already be open in a window: open the slides after it has closed.
    await (await this.modalController.getTop())?.onDidDismiss();
    if (this.exibirOnboarding && (await this.estaEm(url))) {
      await this.navegacaoService.avancar(
        ehSeguradora() ? '/saude-seguradora-onboarding' : '/onboarding-orbel',
      );
    }
  }

  /** If the request fails, the slides are not shown now. The next time that this guard runs, it asks again. */
  private async obterConfiguracoes(): Promise<void> {
    const { idTenant } = environment;
    try {
      const chaves = await dadosDe(
        this.configuracaoService.obterConfiguracaoApp(false, { idTenant }),
      );
      void this.onboardingOrbelService.acessou();
      const chave = chaves?.find((entrada) => entrada.chave === 'exibirOnboarding');
      this.exibirOnboarding = !chave || chave.valor === 'true';
    } catch {
      this.exibirOnboarding = false;
    }
  }

  /** Whether the member is still on this page, and hasn't begun to type there. */
  private async estaEm(url: string): Promise<boolean> {
    if (this.router.currentNavigation()) {
      await firstValueFrom(this.router.events.pipe(filter((e) => e instanceof NavigationEnd)));
    }
    const digitou = this.paginasAbertas.vistas.at(-1)?.element.querySelector('.ng-dirty');
    return !digitou && caminhoDe(this.router.url) === caminhoDe(url);
  }
}
