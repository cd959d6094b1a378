/*
 * Loads the member's masked contacts, lets them pick one and leads to the page where the code is
 * typed. The CPF found by the page before drives the request. On its way to the template the
 * answer passes through aoReceber, which updates the session and the choice or offers a sign-up.
 * The template's signals derive from the loaded data, and submit turns the choice into a route.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { IonItem } from '@ionic/angular/ion-item';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { map, tap } from 'rxjs';

import { ehSeguradora } from '#core/config/environment';
import type { ApiResponse } from '#core/http/api-response';
import { recurso, valorDe } from '#core/http/consulta';
import { recusaComoResposta } from '#core/http/desfecho';
import { FalhasAContar } from '#core/http/falhas-a-contar';
import type { Canal, ContatosRecuperacao } from '#core/session/conta';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';
import { NAO_CADASTRADO, exigirContatos } from '../exigir-contatos';
import { FormularioDeRecuperacao } from '../formulario-de-recuperacao';

/** The member chooses the registered contact that gets the code for a new password. */
@Component({
  selector: 'acesso-recuperar-senha-selecionar-contato',
  imports: [
    EsperaComponent,
    IonItem,
    IonRadio,
    IonRadioGroup,
    PaginaDeContaComponent,
    VazioComponent,
  ],
  templateUrl: './recuperar-senha-selecionar-contato-page.html',
})
export class RecuperarSenhaSelecionarContatoPage extends FormularioDeRecuperacao {
  private readonly falhasAContar = inject(FalhasAContar);

  readonly titulo = input<string>();
  readonly subtitulo = input<string>();

  readonly form = new FormGroup({});
  /** The member whom the page before has found. Undefined after a reload. */
  protected readonly usuario = this.authService.currentUserValue?.usuario;
  protected readonly seguradora: boolean = ehSeguradora();
  /**
   * The empty string means that nothing is chosen yet, and submit does nothing while it lasts.
   */
  protected readonly tipoContato = signal<Canal>('');

  protected readonly contatos = recurso({
    params: () => this.usuario?.cpf,
    // The order matters. A refusal sent as an HTTP error is first turned into a normal answer, so
    // that aoReceber sees it as well. aoReceber must run before exigirContatos, since it also
    // handles answers without data.
    stream: ({ params }) =>
      this.authService.getDataRecoverPassword(params).pipe(
        recusaComoResposta(),
        tap((resposta) => this.aoReceber(resposta)),
        map(exigirContatos),
      ),
  });
  protected readonly dados = computed(() => valorDe(this.contatos));
  /** Cooperatives offer no SMS. */
  protected readonly permiteSms = computed(() => this.seguradora && !!this.dados()?.telefone);
  /**
   * An empty string counts as no e-mail, just like null.
   */
  protected readonly permiteEmail = computed(() => !!this.dados()?.email);

  submit(): void {
    const tipoContato = this.tipoContato();
    if (!tipoContato) return;
    // The answer decides between the two pages, not the build. The chosen channel is the last
    // segment of the route.
    const rota = this.dados()?.recuperarSenhaDezeviz
      ? ['/insere-senhatemp-dezeviz', tipoContato]
      : ['/insere-senhatemp', tipoContato];
    // Query parameters are text, so the flags travel as 'true' or 'false'. They tell the next page
    // which contacts were on offer here.
    void this.navegacaoService.avancar(rota, {
      queryParams: {
        permiteEmail: String(this.permiteEmail()),
        permiteSms: String(this.permiteSms()),
      },
      state: { titulo: this.titulo() },
    });
  }

  /** A second tap on the chosen contact sends undefined: keep the choice. */
  protected onChangeTipoContato(tipoContato: Canal | undefined): void {
    if (tipoContato) this.tipoContato.set(tipoContato);
  }

  /** Members who can reach neither contact prove who they are by a questionnaire. */
  protected onNaoTemAcesso(): void {
    void this.navegacaoService.abrirComoRaiz('/recuperar-senha-instrucao-questionario-seguros');
  }

  private aoReceber({ data, mensagem }: ApiResponse<ContatosRecuperacao | null>): void {
    if (data) {
      const { telefone, email } = data;
      // The empty CPF only fills in when no user is known, because the spread after it overrides
      // it. Null contacts become undefined.
      this.authService.setUsuarioValues({
        cpf: '',
        ...this.usuario,
        nome: data.nomeUsuario,
        telefone: telefone ?? undefined,
        email: email ?? undefined,
      });
      // A lone contact is chosen in advance, so the member can go on without a tap. With both or
      // neither, the choice stays as it was.
      if (email && !telefone) this.tipoContato.set('email');
      if (telefone && !email) this.tipoContato.set('sms');
    } else if (mensagem === NAO_CADASTRADO) {
      // Only this exact message opens the sign-up modal. Other refusals, such as 'Volte às 8h.',
      // are left to the page, which shows them with a button to retry.
      this.falhasAContar.assumir(mensagem);
      void this.modalCadastrar('/dados-validacao');
    }
  }
}
