/*
 * Chooses the request that sends a code, and keeps the contacts and the channel that the choice
 * depends on. A recovery reads the contacts first and then sends; with a contact that was just
 * confirmed, it only reads them. Both ways store what they found through `guardarContatos`, which
 * also updates the current user and may change the channel. A first access skips the contacts and
 * works from the current user alone.
 */
import { computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type Observable, map, of, switchMap } from 'rxjs';

import { ehSeguradora } from '#core/config/environment';
import type { ApiResponse } from '#core/http/api-response';
import { dadosOuNulo, semSegurar } from '#core/http/dados-da-resposta';
import { aceitarComAviso } from '#core/http/desfecho';
import { AuthService } from '#core/session/auth-service';
import type { Canal, ContatosRecuperacao } from '#core/session/conta';
import { StringUtils } from '#core/text/string-utils';
import type { NumeroDeTelefone } from '#ui/controls/custom-input-seguros-telefone/numero-de-telefone';
import { setMaskEmail } from './mascarar-email';

/** `data` tells whether the code was sent. */
type Envio = Observable<ApiResponse<boolean>>;

/** Sends the code to one of the member's contacts, by the request that fits this contact. */
export class EnvioDeCodigo {
  /**
   * `inject` and `toSignal` need an injection context, so an instance has to be created in a field
   * initialiser or constructor of something that Angular builds.
   */
  private readonly authService = inject(AuthService);

  readonly tipoContato = signal<Canal>('email');
  /** An e-mail, or a phone, that the member has confirmed in place of the registered one. */
  readonly valueNewEmailPhone = signal<string | NumeroDeTelefone | undefined>(undefined);
  /** Whether this account's password is recovered through the insurer. */
  readonly recuperacaoSenha = signal(false);

  private readonly atual = toSignal(this.authService.currentUser);
  readonly usuario = computed(() => this.atual()?.usuario);
  private readonly contatos = signal<Partial<ContatosRecuperacao> | null>(null);
  /**
   * Whether the other channel can be offered. From e-mail to SMS it takes a phone and
   * `ehSeguradora()`; from SMS to e-mail, an e-mail is enough. Until the contacts are read, this
   * is false.
   */
  readonly permiteTrocaContato = computed(() => {
    const { email, telefone } = this.contatos() ?? {};
    if (this.tipoContato() === 'email') return !!telefone && ehSeguradora();
    return this.tipoContato() === 'sms' && !!email;
  });

  private get cpf(): string {
    return this.usuario()?.cpf ?? '';
  }

  /** Reads the member's contacts, then sends the first code. */
  obterDadosContatoUsuario(): Envio {
    return this.authService.getDataRecoverPassword(this.cpf).pipe(
      switchMap((resposta) => {
        // A refusal keeps its message for the page, and `data: false` says that no code went out.
        if (!resposta.data) return of({ ...resposta, data: false });
        // Has to come before `enviarCodigo`, which returns to this method while there are no
        // contacts, and which reads the channel that may be corrected here.
        this.guardarContatos(resposta.data);
        return this.enviarCodigo();
      }),
    );
  }

  /**
   * Only reads the contacts. The confirmed contact has already been sent a code, which another one would make
   * invalid.
   */
  mostrarContatoConfirmado(): Envio {
    return dadosOuNulo(semSegurar(this.authService.getDataRecoverPassword(this.cpf))).pipe(
      map((dados) => {
        // A failed read gives null. The contacts of the current user then take over, and the
        // result is still true because the code was sent earlier.
        this.guardarContatos(dados ?? this.usuario() ?? {});
        return { data: true };
      }),
    );
  }

  enviarCodigo(): Envio {
    if (!this.contatos()) return this.obterDadosContatoUsuario();
    const canal = this.tipoContato();
    const novo = this.novoContato();
    // A confirmed contact has a request of its own, whose answer is judged by `codigo` alone: only
    // '00' counts as sent.
    if (novo) {
      const tipo = canal === 'email' ? 'email' : 'phone';
      return this.authService
        .validarEmailTelefoneCadastrado(this.cpf, novo, tipo)
        .pipe(map(({ codigo }) => ({ data: codigo === '00' })));
    }
    return this.authService
      .postRecuperarSenhaDezeviz({ canal, cpf: StringUtils.rmNonNumbers(this.cpf) })
      .pipe(
        aceitarComAviso(),
        map((resposta) => ({ ...resposta, data: !resposta.hasNotifications })),
      );
  }

  /**
   * Exactly one of the two flags is true, and any channel other than 'sms' counts as e-mail. The
   * code counts as sent only if the answer holds a member.
   */
  enviarSenhaTempPrimeiroAcesso(): Envio {
    const { email, telefone } = this.usuario() ?? {};
    const enviarPorSms = this.tipoContato() === 'sms';
    return this.authService
      .enviarSenhaTemp({
        cpf: this.cpf,
        email,
        telefone,
        enviarPorEmail: !enviarPorSms,
        enviarPorSms,
      })
      .pipe(map((resposta) => ({ ...resposta, data: !!resposta.data?.usuario })));
  }

  /** The confirmed contact, if it belongs to the chosen channel. */
  private novoContato(): string | undefined {
    // The type of the value tells its channel: text is an e-mail, an object is a phone. If an
    // e-mail was confirmed but SMS is chosen, this gives undefined, and `enviarCodigo` uses the
    // registered phone.
    const novo = this.valueNewEmailPhone();
    if (this.tipoContato() === 'email') return typeof novo === 'string' ? novo : undefined;
    return typeof novo === 'object' ? novo.formattedPhone : undefined;
  }

  private guardarContatos(dados: Partial<ContatosRecuperacao>): void {
    const novo = this.valueNewEmailPhone();
    const email = typeof novo === 'string' ? setMaskEmail(novo) : dados.email;
    const telefone = (typeof novo === 'object' && novo.phoneMask) || dados.telefone;
    this.contatos.set({ email, telefone });
    this.authService.setUsuarioValues({
      ...this.usuario(),
      cpf: this.cpf,
      nome: dados.nomeUsuario ?? this.usuario()?.nome,
      email: email ?? undefined,
      telefone: telefone ?? undefined,
    });
    this.recuperacaoSenha.set(!!dados.recuperarSenhaDezeviz);
    // With both contacts, the member's choice stands. If one is missing, the other decides: 'sms'
    // without a phone becomes 'email'. With neither, no channel is left.
    if (!email || !telefone) this.tipoContato.set(email ? 'email' : telefone ? 'sms' : '');
  }
}
