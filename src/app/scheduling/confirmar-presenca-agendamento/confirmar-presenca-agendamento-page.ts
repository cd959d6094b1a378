/*
 * Shows one booking and lets the member confirm that they will attend. The request runs through
 * envio, which the header also receives and which supplies the failure text for the page. After a
 * success, confirmado switches the whole page to its final state, where the same button closes it
 * instead of sending.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { ScreenViewPage } from '#core/device/screen-view-page';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { WritenDatePipe } from '#core/text/writen-date-pipe';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { FichaComponent, type LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { Agendamento } from '../agendamento';
import { AgendamentoService } from '../agendamento-service';
import { enderecoDoLocal, nomeEConselho } from '../apresentacao';

/**
 * confirmado decides the title's journey, the back button, the content and what the button does,
 * so these can't disagree. With it set, a further click calls onFechar and can't send the
 * confirmation again.
 */
@Component({
  selector: 'app-confirmar-presenca-agendamento',
  imports: [
    AvisoDeFalhaComponent,
    EnviadoComponent,
    FichaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
  ],
  template: `
    <generic-header
      type="transparent"
      title="Confirmar presença"
      [jornada]="confirmado() ? 'Confirmar presença' : null"
      [hasBack]="!confirmado()"
      [defaultHref]="inicio"
      [envio]="envio"
    />
    <ion-content>
      @if (confirmado()) {
        <app-enviado
          titulo="Presença confirmada"
          texto="Sua presença foi confirmada com sucesso."
        />
      } @else {
        <app-ficha [linhas]="linhas()" />
        @if (envio.falha()) {
          <aviso-de-falha>{{ envio.falha() }}</aviso-de-falha>
        }
      }
    </ion-content>
    <ion-footer>
      <button
        type="button"
        class="ui-button"
        [attr.aria-busy]="envio.enviando()"
        (click)="confirmado() ? onFechar() : onConfirmarPresenca()"
      >
        {{ confirmado() ? 'Fechar' : 'Confirmar presença' }}
      </button>
    </ion-footer>
  `,
})
export class ConfirmarPresencaAgendamentoPage extends ScreenViewPage {
  private readonly agendamentoService = inject(AgendamentoService);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly agendamento = input.required<Agendamento>();

  protected readonly inicio = '/produtos/saude-seguradora-agendamentos';
  protected readonly confirmado = signal(false);
  /**
   * Kept for the life of the page, so that the header, the failure notice and the button all read
   * the state of the same request.
   */
  protected readonly envio = new EnvioUnico(
    'Confira seus agendamentos',
    'Não conseguimos confirmar sua presença. Confira seus agendamentos e tente novamente.',
  );
  /**
   * The specialty and the patient may be missing from a booking. Their rows then hold undefined
   * instead of failing.
   */
  protected readonly linhas = computed((): LinhaDaFicha[] => {
    const { profissional, especialidade, horAtendimento, local, pessoa } = this.agendamento();
    return [
      ['Prestador', nomeEConselho(profissional)],
      ['Especialidade', especialidade?.desEspecialidade],
      ['Data e hora', new WritenDatePipe().transform(horAtendimento)],
      ['Endereço', enderecoDoLocal(local)],
      ['Beneficiário', pessoa?.desNomePessoa],
    ];
  });

  constructor() {
    super();
    this.registrerScreenView('confirmar_presenca_agendamentos_saude_SV');
  }

  protected async onConfirmarPresenca(): Promise<void> {
    // The request is only prepared here and handed to gravar, which reports whether it was
    // accepted.
    const pedido = this.agendamentoService.putConfirmarPresenca(this.agendamento());
    const confirmou = await this.envio.gravar(pedido);
    // Two separate reasons to stop. Without a confirmation the page stays as it is, and the
    // template shows envio.falha(). If the member has abandoned the page meanwhile, going on would
    // navigate on behalf of a page they no longer look at.
    if (!confirmou || this.envio.abandonado) return;
    this.confirmado.set(true);
    // Comes after confirmado is set, so the member sees the success without waiting for the
    // navigation.
    await this.navegacaoService.concluirAqui(this.inicio);
  }

  /**
   * Leads to the same address that the header uses as its default way back.
   */
  protected onFechar(): void {
    void this.navegacaoService.voltarPara(this.inicio);
  }
}
