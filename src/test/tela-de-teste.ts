import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { BehaviorSubject, type Observable, of } from 'rxjs';
import { vi } from 'vitest';

import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { AuthService } from '#core/session/auth-service';
import type { Usuario } from '#core/session/usuario-logado';
import type { ConfiguracaoAutenticacao } from '#core/settings/configuracao';
import { ConfiguracaoService } from '#core/settings/configuracao-service';

export const marina = { cpf: '52998224725', nome: 'Marina Souza' };

interface Situacao {
  /** What the pages before have found out about the user. */
  usuario?: Usuario;
  entradas?: Record<string, unknown>;
  configuracao?: Observable<{ data: Partial<ConfiguracaoAutenticacao> }>;
  /** The settings that the phone has kept from an earlier start. */
  conhecida?: Partial<ConfiguracaoAutenticacao>;
  online?: boolean;
}

/** Opens a page of the password recovery. `conta` holds the methods of `AuthService` that the page calls. */
export async function abrirTela<T>(pagina: Type<T>, conta: object, situacao: Situacao = {}) {
  const { usuario = marina, entradas = {}, configuracao = of(), online = true } = situacao;
  const { conhecida = null } = situacao;
  vi.stubGlobal('matchMedia', () => ({ matches: false }));
  Element.prototype.scrollIntoView = vi.fn();

  const currentUser = new BehaviorSubject<{ usuario: Usuario }>({ usuario });
  const sessao = {
    currentUser,
    get currentUserValue() {
      return currentUser.value;
    },
    setUsuarioValues: (novo: Usuario) => currentUser.next({ usuario: novo }),
    setReenviarCadastro: vi.fn(),
    getReenviarCadastro: () => false,
  };
  const navegacao = { avancar: vi.fn(), abrirComoRaiz: vi.fn() };
  const presentModal = vi.fn().mockResolvedValue({ dismiss: vi.fn() });
  const aviso = vi.fn();
  const toast = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideRouter([]),
      { provide: AuthService, useValue: Object.assign(sessao, conta) },
      { provide: AvisoService, useValue: { mostrar: aviso } },
      {
        provide: ConfiguracaoService,
        useValue: {
          getConfiguracaoAutenticacaoApp: () => configuracao,
          lerUltimaConfiguracaoAutenticacao: () => conhecida,
        },
      },
      { provide: ModalService, useValue: { presentModal } },
      { provide: NavegacaoService, useValue: navegacao },
      { provide: NetworkAvaliableService, useValue: { checarSeOnline: () => online } },
      {
        provide: ToastDezevizService,
        useValue: { showToast: toast, showToastRef: toast, dismiss: vi.fn() },
      },
    ],
  });
  const fixture = TestBed.createComponent(pagina);
  for (const [nome, valor] of Object.entries(entradas)) fixture.componentRef.setInput(nome, valor);
  const tela = fixture.nativeElement as HTMLElement;
  document.body.append(tela);

  const assentar = async () => {
    if (vi.isFakeTimers()) {
      await vi.advanceTimersByTimeAsync(20);
      TestBed.tick();
    } else {
      await new Promise((resolve) => setTimeout(resolve));
      await fixture.whenStable();
    }
  };
  await assentar();
  return {
    fixture,
    sessao,
    ...navegacao,
    presentModal,
    aviso,
    toast,
    assentar,
    texto: () => (tela.textContent ?? '').replace(/\s+/g, ' '),
    botao: (nome: string) =>
      [...tela.querySelectorAll<HTMLButtonElement>('button')].find(
        ({ textContent }) => textContent?.trim() === nome,
      ),
    async tocar(nome: string) {
      this.botao(nome)?.click();
      await assentar();
    },
    async digitar(controle: string, texto: string) {
      const campo = tela.querySelector<HTMLInputElement>(`[formcontrolname=${controle}] input`);
      if (!campo) throw new Error(`A página não tem o campo "${controle}".`);
      campo.value = texto;
      campo.dispatchEvent(new Event('input', { bubbles: true }));
      await assentar();
    },
  };
}
