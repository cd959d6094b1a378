/*
 * Offers the ways to get a consultation that the settings allow, and opens the page that follows
 * the chosen one. The same page serves two steps, told apart by the kind of request it was opened
 * with: first in person or online, then, for online, now or scheduled. Choosing online leads
 * through the consent page, which opens this page again for the second step. Both steps in the end
 * open the request form with a kind of request and a kind of care. The list is shown only after
 * the settings have loaded, so an empty list means that nothing is on offer.
 */
import { Component, computed, inject, resource } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { dadosOuNada } from '#core/http/dados-da-resposta';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { SemPlanoComponent } from '#ui/display/estados/sem-plano/sem-plano-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { comOk } from '../../apresentacao';
import { PaginaDoPedido } from '../pagina-do-pedido';
import { BeneficiarioService } from '../services/beneficiario-service';

/**
 * The member chooses between a consultation in person and an online one. After the consent to an online one,
 * the page opens again and asks whether it should be now or later.
 */
@Component({
  selector: 'app-tipo-teleconsulta',
  imports: [EsperaComponent, GenericHeaderComponent, IonContent, SemPlanoComponent, VazioComponent],
  template: `
    <generic-header
      type="transparent"
      jornada="Agendamento - Tipo de Solicitação"
      icon="fal fa-times"
      hasBack
      [backButtonAction]="fechar"
    />
    <ion-content>
      <h1>
        {{
          online()
            ? 'Sua solicitação é para atendimento imediato ou agendado?'
            : 'Qual tipo de atendimento deseja receber?'
        }}
      </h1>
      @if (!ofertas.hasValue()) {
        <app-espera [quantidade]="2" [recurso]="ofertas" />
      } @else if (semPlano()) {
        <app-sem-plano />
      } @else if (opcoes().length) {
        <div class="ui-list">
          @for (opcao of opcoes(); track opcao.nome) {
            <button type="button" class="ui-row" (click)="opcao.abrir()">
              <i aria-hidden="true" [class]="opcao.icone"></i>
              <span class="ui-row-text">
                <span class="ui-row-title">{{ opcao.nome }}</span>
                <span class="ui-row-note">{{ opcao.texto }}</span>
              </span>
              <i class="fal fa-chevron-right" aria-hidden="true"></i>
            </button>
          }
        </div>
      } @else {
        <app-vazio
          titulo="Nenhum atendimento disponível"
          texto="Entre em contato com a central de marcação."
        />
      }
    </ion-content>
  `,
})
export class TipoTeleconsultaPage extends PaginaDoPedido {
  private readonly beneficiarioService = inject(BeneficiarioService);

  /**
   * Replaces the header's usual way back: closing leads to the member's consultations, not to the
   * page before.
   */
  protected readonly fechar: HeaderAction = { fn: () => this.shared.voltarAoHistorico() };
  /**
   * The page uses this only to know whether the settings are there; the options read them from the
   * shared service. The loader has to resolve to something other than undefined, or `hasValue()`
   * stays false and the list never appears.
   */
  protected readonly ofertas = resource({ loader: () => this.shared.exigirConfiguracao() });
  /**
   * Without a kind of request this is false, so the page begins with the first question.
   */
  protected readonly online = computed(() => this.tipoSolicitacao() === 'naoPresencial');
  /**
   * Each entry is either an option or the falsy value of the flag that rules it out. With
   * `ativoPresencial` and `habilitarFluxoPresencial` true and `ativoOnline` false, the first step
   * offers "Presencial" alone.
   */
  protected readonly opcoes = computed(() => {
    const { habilitarFluxoImediato, habilitarFluxoAgendado, habilitarFluxoPresencial } =
      this.shared.configuracao();
    // Without the scheduling settings both flags are undefined and the first step offers nothing.
    // The second step doesn't look at them.
    const { ativoOnline, ativoPresencial } = this.shared.configuracaoAgendamento() ?? {};
    const opcoes = this.online()
      ? [
          habilitarFluxoImediato && {
            nome: 'Imediato',
            texto: 'Entre na fila e fale com o médico de plantão',
            icone: 'fal fa-clock',
            abrir: () => this.abrirFormulario('naoPresencial', 'imediata'),
          },
          habilitarFluxoAgendado && {
            nome: 'Agendado',
            texto: 'Escolha o médico, o dia e o horário',
            icone: 'fal fa-calendar-alt',
            // `agendarOnline` is a field initialized further down, so it is read inside the arrow
            // function, at the tap, and not while the class is being built.
            abrir: () => this.agendarOnline(),
          },
        ]
      : [
          ativoPresencial &&
            habilitarFluxoPresencial && {
              nome: 'Presencial',
              texto: 'Em uma das nossas unidades',
              icone: 'fal fa-map-marker-alt',
              abrir: () => this.abrirFormulario('presencial', 'agendada'),
            },
          ativoOnline &&
            (habilitarFluxoImediato || habilitarFluxoAgendado) && {
              nome: 'Não Presencial (Online)',
              texto: 'Por vídeo, de onde você estiver',
              icone: 'fal fa-video',
              // The kind of request has to go along: the consent page reads it to decide whether
              // to come back here, and hands it on for the second question.
              abrir: () => this.abrir('termo-consentimento', { tipoSolicitacao: 'naoPresencial' }),
            },
        ];
    // Drops the flags of options that are not on offer, so that the template can tell from the
    // length whether there are any.
    return opcoes.filter((opcao) => !!opcao);
  });

  /** A personal plan has its first consultation in person. */
  private readonly agendarOnline = umaVez(async () => {
    const { para, planoPersonal } = this.solicitacao;
    const carteira = para.pessoa()?.numeroCarteira;
    // The check needs the card number to ask about. Without one, or with another kind of plan, the
    // form opens directly.
    if (carteira && planoPersonal) {
      // There are three outcomes: undefined stops without a further message, false explains that
      // the first consultation must be in person, and true goes on to the form.
      const jaFoi = await aindaAqui(
        dadosOuNada(para.pedir(() => this.beneficiarioService.existeConsultaPresencial(carteira))),
      );
      // The general error window has reported the failure.
      if (jaFoi === undefined) return;
      if (!jaFoi) {
        await this.modalService.presentModal(
          comOk({
            title: 'Atenção',
            description:
              'Você deverá realizar esse procedimento pelo Agendamento de Consulta Presencial',
          }),
        );
        // After the notice the member stays on this page, where closing leads back to the list of
        // consultations.
        return;
      }
    }
    await this.abrirFormulario('naoPresencial', 'agendada');
  });

  /**
   * Both values go with the navigation, because the form is the same page for all three ways into
   * it.
   */
  private abrirFormulario(tipoSolicitacao: string, tipoAtendimento: string): Promise<unknown> {
    return this.abrir('formulario-solicitacao', { tipoSolicitacao, tipoAtendimento });
  }
}
