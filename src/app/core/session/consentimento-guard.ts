import { InjectionToken, Service, inject } from '@angular/core';
import { type CanActivate, Router } from '@angular/router';

import { ehSeguradora } from '#core/config/environment';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import type { TermoConsentimento, TermoSeguradora } from '#core/models/termo-consentimento';
import { FormulariosAbertos } from '#core/navigation/formularios-abertos';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { PaginaPedida } from '#core/navigation/pagina-pedida';
import { janelasAbertas } from '#core/overlays/janelas';
import { AuthService } from './auth-service';
import { cpfLogado } from './usuario-logado';

/** The member's terms. The area of log-in and consent provides them. */
export interface TermosDoMembro {
  termo(): Promise<TermoConsentimento | null>;
  politicaAceita(): Promise<boolean>;
  termoSeguradora(): Promise<TermoSeguradora | null>;
  /** Opens the insurer's term over the page on screen. */
  abrirTermoSeguradora(termo: TermoSeguradora): Promise<void>;
}

export const TERMOS_DO_MEMBRO = new InjectionToken<TermosDoMembro>('TERMOS_DO_MEMBRO', {
  factory: () => ({
    termo: () => Promise.resolve(null),
    politicaAceita: () => Promise.resolve(true),
    termoSeguradora: () => Promise.resolve(null),
    abrirTermoSeguradora: () => Promise.resolve(),
  }),
});

/**
 * Lets every member through, and checks in the background whether they still have to answer a term. Each term
 * is shown only once while the app runs, even if another member logs in.
 */
@Service()
export class ConsentimentoGuard implements CanActivate {
  private readonly authService = inject(AuthService);
  private readonly formulariosAbertos = inject(FormulariosAbertos);
  private readonly termos = inject(TERMOS_DO_MEMBRO);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly paginaPedida = inject(PaginaPedida);
  private readonly router = inject(Router);
  private readonly online = inject(NetworkAvaliableService).checarSeOnline();

  private exibiu = false;
  private exibiuPolitica = false;
  private exibiuSeguradora = false;
  /** The CPF of the last member who has answered everything. */
  private emDia?: string;
  private verificacao?: Promise<void>;
  private espera?: ReturnType<typeof setTimeout>;

  canActivate(): boolean {
    if (this.online) {
      this.verificacao ??= this.verificar()
        // After a failure, the next page checks again.
        .catch(() => undefined)
        .finally(() => (this.verificacao = undefined));
    }
    return true;
  }

  private async verificar(): Promise<void> {
    // The guards of a page run at the same time: at the app's start, the member may not be known yet.
    await this.authService.currentUserPromisse;
    const cpf = this.cpf();
    if (!cpf || cpf === this.emDia) return;
    await (ehSeguradora() ? this.verificarSeguradora(cpf) : this.verificarPlataforma(cpf));
  }

  private async verificarPlataforma(cpf: string): Promise<void> {
    if (!this.exibiu) {
      const termo = await this.termos.termo();
      if (termo?.idTermo && !termo.respondido && termo.consentimentos?.length) {
        this.pedir(cpf, 3000, termo, () => (this.exibiu = true));
        return;
      }
    }
    if (this.exibiuPolitica) return;
    if (await this.termos.politicaAceita()) this.emDia = cpf;
    else this.pedir(cpf, 1500, null, () => (this.exibiuPolitica = true));
  }

  /** Opens the page with the questions once the member has stayed on a page for `espera` ms. */
  private pedir(
    cpf: string,
    espera: number,
    termoConsentimento: TermoConsentimento | null,
    aoExibir: () => void,
  ): void {
    clearTimeout(this.espera);
    this.espera = setTimeout(() => {
      // An open window would lie over the questions, and could lead away from them: wait until it closes.
      const janela = janelasAbertas().at(-1);
      if (janela) {
        const denovo = () => this.pedir(cpf, espera, termoConsentimento, aoExibir);
        void janela.onDidDismiss().then(denovo);
        return;
      }
      // The questions are already open: opening them again would lose the member's answers.
      if (this.cpf() !== cpf || this.router.url.startsWith('/aceitar-termo-consentimento')) return;
      // The questions would take a half-filled form away. The next page that opens checks again.
      if (this.formulariosAbertos.perderia()) return;
      aoExibir();
      this.paginaPedida.adiar(this.router.url, cpf);
      void this.navegacaoService.abrirComoRaiz('/aceitar-termo-consentimento', {
        state: { termoConsentimento },
      });
    }, espera);
  }

  private async verificarSeguradora(cpf: string): Promise<void> {
    if (this.exibiuSeguradora) return;
    const termo = await this.termos.termoSeguradora();
    if (!termo) return;
    if (termo.termoAssinado) {
      this.emDia = cpf;
      return;
    }
    setTimeout(() => {
      if (this.exibiuSeguradora || this.cpf() !== cpf) return;
      this.exibiuSeguradora = true;
      void this.termos.abrirTermoSeguradora(termo);
    }, 6000);
  }

  private cpf(): string | undefined {
    return cpfLogado(this.authService.currentUserValue);
  }
}
