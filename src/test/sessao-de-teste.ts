import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';

import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { AuthService } from '#core/session/auth-service';
import type { Usuario, UsuarioLogado } from '#core/session/usuario-logado';

/** Logs members in and out without a back end. Its `provider` replaces the session service. */
export function sessaoDeTeste() {
  const currentUser = new BehaviorSubject<UsuarioLogado | null>(null);
  return {
    provider: {
      provide: AuthService,
      useValue: {
        currentUser,
        get currentUserValue() {
          return currentUser.value;
        },
        validaToken: (token?: string) => AuthService.prototype.validaToken(token),
      },
    },
    entrar(cpf: string, dados?: Partial<Usuario>): void {
      currentUser.next({ token: 'x', usuario: { cpf, ...dados } });
    },
    sair(): void {
      currentUser.next(null);
      TestBed.inject(FimDeSessao).encerrar();
    },
  };
}
