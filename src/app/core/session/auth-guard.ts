import { Service, inject } from '@angular/core';
import {
  type ActivatedRouteSnapshot,
  type CanActivate,
  Router,
  type RouterStateSnapshot,
} from '@angular/router';

import { ehSeguradora } from '#core/config/environment';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { PaginaPedida } from '#core/navigation/pagina-pedida';
import { AuthService } from './auth-service';
import { TempoSessaoService } from './tempo-sessao-service';
import { cpfLogado } from './usuario-logado';

/**
 * Lets logged-in members through, and sends everybody else to the login page. A member whose password has
 * expired must change it first. In the insurer's app the home sees to that.
 */
@Service()
export class AuthGuard implements CanActivate {
  private readonly authService = inject(AuthService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly paginaPedida = inject(PaginaPedida);
  private readonly router = inject(Router);
  private readonly tempoSessaoService = inject(TempoSessaoService);

  async canActivate(
    _: ActivatedRouteSnapshot,
    { url }: Pick<RouterStateSnapshot, 'url'>,
  ): Promise<boolean> {
    const usuario =
      this.authService.currentUserValue ?? (await this.authService.currentUserPromisse);
    const cpf = cpfLogado(usuario);
    const trocarSenha = cpf && usuario?.alterarSenha && !ehSeguradora();
    if (cpf && !trocarSenha) {
      this.paginaPedida.entrar(cpf);
      void this.tempoSessaoService.verificar();
      return true;
    }
    // Open this page after the log-in if the app was opened with its URL, or after the change of an expired
    // password. No member has asked for any other page.
    if (cpf || !this.router.lastSuccessfulNavigation()) this.paginaPedida.adiar(url, cpf);
    void this.navegacaoService.abrirComoRaiz(trocarSenha ? '/trocar-senha' : '/login');
    return false;
  }
}
