import { Component, computed, inject, input } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { catchError, map, of, switchMap } from 'rxjs';

import { environment } from '#core/config/environment';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { DezevizButtonComponent } from '#ui/controls/dezeviz-button/dezeviz-button-component';
import { FiguraDeContaComponent } from '../../shared/figura-de-conta/figura-de-conta-component';
import { FormularioDeConta } from '../../shared/formulario-de-conta';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';

/** The end of a sign-up or of a recovery. After a recovery the member is still to be logged in. */
@Component({
  selector: 'app-insere-senha-pronto',
  imports: [DezevizButtonComponent, FiguraDeContaComponent, PaginaDeContaComponent],
  templateUrl: './insere-senha-pronto-page.html',
})
export class InsereSenhaProntoPage extends FormularioDeConta {
  private readonly configuracaoService = inject(ConfiguracaoService);

  readonly cpf = input<string>();
  readonly senha = input<string>();
  /** Comes only after a first access, which has logged the member in already. */
  readonly senhaTemporaria = input<string>();

  readonly form = new FormGroup({});
  protected readonly nomeTenant = environment.nomeTenant;
  /** Log-in requests don't open the general error window. */
  protected override readonly semJanelaDeErro = true;
  protected readonly recuperacao = computed(
    () => !!this.cpf() && !!this.senha() && !this.senhaTemporaria(),
  );

  submit(): void {
    this.efetuarLogin();
  }

  protected efetuarLogin(): void {
    if (!this.recuperacao()) {
      void this.navegacaoService.abrirComoRaiz('/');
      return;
    }
    const login = this.configuracaoService.getConfiguracaoAutenticacaoApp().pipe(
      // This page only knows the CPF: log in by it, whatever other kinds of log-in there are.
      map(({ data }) =>
        data.autenticacaoPersonalizada && data.formaLogins[0]?.tipo === 4 ? 4 : 1,
      ),
      catchError(() => of(1 as const)),
      switchMap((tipoCredencial) =>
        this.authService.login({
          cpf: this.cpf() ?? '',
          senha: this.senha() ?? '',
          tipoCredencial,
        }),
      ),
      // Without a token the log-in has failed.
      map((resposta) => (resposta?.data?.token ? resposta : { ...resposta, data: null })),
    );
    void this.perguntar(login, ({ alterarSenha }) =>
      this.navegacaoService.abrirComoRaiz(alterarSenha ? '/trocar-senha' : '/'),
    );
  }
}
