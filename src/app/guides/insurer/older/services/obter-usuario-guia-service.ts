import { Service, inject, signal } from '@angular/core';
import { type Observable, defer, firstValueFrom, switchMap } from 'rxjs';

import { peloApp } from '#core/http/interceptor';
import { AuthService } from '#core/session/auth-service';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import { lerDia } from '#core/text/dia';
import { GuiaMedicoDezevizStorage } from '../guia-medico-dezeviz-storage';
import type { Id, UsuarioGuia } from '../registros';
import { GuiaDezevizApi } from './guia-dezeviz-api';

/** Logs the member in to the older guide's back end, and keeps the record that it answers with. */
@Service()
export class ObterUsuarioGuiaService {
  private readonly api = inject(GuiaDezevizApi);
  private readonly authService = inject(AuthService);
  private entrada?: Promise<UsuarioGuia>;

  /** Undefined until the member is logged in to the guide. */
  readonly usuario = signal<UsuarioGuia | undefined>(undefined);

  constructor() {
    aoEncerrarSessao(() => {
      this.entrada = undefined;
      this.usuario.set(undefined);
    });
  }

  /** Logs in again. If that fails, uses the same member's record from an earlier visit. */
  entrar(): Promise<UsuarioGuia> {
    const cpf = this.cpf;
    const entrada = this.get()
      .catch((erro: unknown) => this.guardado() ?? Promise.reject(erro))
      .then((usuario) => {
        if (cpf !== this.cpf) throw new Error('A sessão terminou');
        GuiaMedicoDezevizStorage.setUsuarioGuia({ ...usuario, cpf });
        this.usuario.set(usuario);
        return usuario;
      });
    this.entrada = entrada;
    entrada.catch(() => this.entrada === entrada && (this.entrada = undefined));
    return entrada;
  }

  /**
   * Waits for the login that the guide's home has started. Logs in itself if a page was opened without the
   * home.
   */
  atual(): Promise<UsuarioGuia> {
    return this.entrada ?? this.entrar();
  }

  /** Sends a request that needs the member's id in the guide. */
  comCliente<T>(pedir: (clienteId: Id) => Observable<T>): Observable<T> {
    return defer(() => this.atual()).pipe(switchMap(({ clienteId }) => pedir(clienteId)));
  }

  private async get(): Promise<UsuarioGuia> {
    const { cpf, nome, dataNascimento, email, telefone } =
      this.authService.currentUserValue?.usuario ?? {};
    const dia = lerDia(dataNascimento);
    // Midnight in São Paulo, wherever the phone is. One hour later on days with daylight saving.
    const nascimento = dia && new Date(`${dia}T03:00Z`);
    const body = { cpf, nome, dataNascimento: nascimento, email, telefone };
    const usuario = await firstValueFrom(
      this.api.pedir<UsuarioGuia>('PATCH', ['clientes', 'login'], { body, context: peloApp() }),
    );
    const { planos, beneficiarios } = usuario;
    return { ...usuario, planos: planos ?? [], beneficiarios: beneficiarios ?? [] };
  }

  private guardado(): UsuarioGuia | undefined {
    const usuario = GuiaMedicoDezevizStorage.getUsuarioGuia();
    return usuario && usuario.cpf === this.cpf ? usuario : undefined;
  }

  private get cpf(): string | undefined {
    return this.authService.currentUserValue?.usuario.cpf;
  }
}
