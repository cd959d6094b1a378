/*
 * Lets a member tick risk groups, accept the terms and send the answers. The ticks start from the
 * answers stored for the member's CPF and then live in the same resource, which `alternar` changes
 * locally. After a successful send, `submit` marks the session's user as having answered, clears
 * the dirty flag and moves on to the closing page. Those steps must keep their order, because the
 * checks between them decide which of the later ones may still run.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { environment } from '#core/config/environment';
import { recurso } from '#core/http/consulta';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { AuthService } from '#core/session/auth-service';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { paginaDaPolitica } from '../../auth/consent/pagina-da-politica';
import {
  GRUPOS_DE_RISCO,
  type GrupoDeRisco,
  alternarGrupo,
} from '../../lines/health/avaliacao-de-saude';
import { AvaliacaoSaudeService } from '../../lines/health/avaliacao-saude-service';

/** The form on which members tick their health conditions that need follow-up. */
@Component({
  selector: 'app-avaliacao-saude-formulario',
  imports: [AvisoDeFalhaComponent, EsperaComponent, GenericHeaderComponent, IonContent, IonFooter],
  templateUrl: './avaliacao-saude-formulario-page.html',
})
export class AvaliacaoSaudeFormularioPage {
  private readonly authService = inject(AuthService);
  private readonly avaliacaoSaudeService = inject(AvaliacaoSaudeService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  /**
   * Read once, when the page is created. `submit` compares it with the CPF in the session after
   * sending, to notice a change of user.
   */
  private readonly cpf = this.authService.currentUserValue?.usuario.cpf ?? '';

  protected readonly labels = GRUPOS_DE_RISCO;
  /**
   * Holds the keys of the ticked groups, in the order of `GRUPOS_DE_RISCO`, instead of the raw
   * answer. An answer without data gives an empty list, so the form starts with nothing ticked.
   */
  protected readonly marcados = recurso({
    stream: () =>
      this.avaliacaoSaudeService
        .getAvalicaoSaude(this.cpf)
        .pipe(
          map(({ data }) => GRUPOS_DE_RISCO.map(({ key }) => key).filter((key) => data?.[key])),
        ),
  });
  protected readonly marcacao = signal({ dirty: false });
  protected readonly termosDeUso = signal(false);
  /**
   * `hasValue()` is asked before `value()`, because an Angular resource that has failed throws
   * when its value is read. Without a list the result is simply false.
   */
  protected readonly podeEnviar = computed(
    () => this.termosDeUso() && this.marcados.hasValue() && this.marcados.value().length > 0,
  );
  protected readonly envio = new EnvioUnico('Abra a avaliação de novo e confira as respostas');

  protected alternar(grupo: GrupoDeRisco): void {
    this.marcacao.set({ dirty: true });
    // The default covers a tick made while there is no list yet: it then starts from an empty one.
    this.marcados.update((marcados = []) => alternarGrupo(marcados, grupo));
  }

  protected abrirPolitica(): void {
    this.linkExternoService.abrirNavegadorInternoSemAlertaSaida(
      environment.politicaPrivacidade || paginaDaPolitica(),
    );
  }

  protected async submit(): Promise<void> {
    // Unticked groups are sent as an explicit false. With groups A and B and only A ticked, the
    // pairs are [A, true] and [B, false].
    const respostas = GRUPOS_DE_RISCO.map(({ key }) => [
      key,
      !!this.marcados.value()?.includes(key),
    ]);
    const pedido = this.avaliacaoSaudeService.postAvalicaoSaude({
      ...(Object.fromEntries(respostas) as Record<GrupoDeRisco, boolean>),
      idUsuario: Number(this.authService.currentUserValue?.decode?.id),
      idTenant: environment.idTenant,
      cpf: this.cpf,
      dataInclusao: new Date().toDateString(),
      termosDeUso: this.termosDeUso(),
    });
    // If the send did not succeed, the user is not marked and the ticks stay dirty.
    if (!(await this.envio.gravar(pedido))) return;
    // The user is read again because the session may have changed during the request. With another
    // CPF the flag must not land on that other user.
    const usuario = this.authService.currentUserValue?.usuario;
    if (usuario?.cpf !== this.cpf) return;
    // This comes before the test of `abandonado`: the answers are saved, so the session must know
    // it even if the member has left the page.
    this.authService.setUsuarioValues({ ...usuario, avaliacaoSaudePreenchida: true });
    if (this.envio.abandonado) return;
    // Cleared before the navigation, so that the page already counts as unchanged when it is left.
    // `replaceUrl` then puts the closing page in the form's place in the history.
    this.marcacao.set({ dirty: false });
    await this.navegacaoService.avancar('/orbel/avaliacao-saude/finalizacao', { replaceUrl: true });
  }

  /**
   * Here "Entendi" is the yes that leads to the start, while "Responder" is the no that stays on
   * the form. Ticks made so far are not sent.
   */
  protected abrirPopupResponderMaisTarde(): void {
    void confirmar(
      this.modalService,
      {
        title: 'Responder mais tarde',
        description:
          'Você pode responder esse questionário quando quiser. Basta ir no seu perfil e clicar na opção Avaliação de Saúde.',
        nao: 'Responder',
        sim: { label: 'Entendi', color: 'primary' },
        curtos: true,
      },
      () => this.navegacaoService.abrirComoRaiz('/'),
    );
  }
}
