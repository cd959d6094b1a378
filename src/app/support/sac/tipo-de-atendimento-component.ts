import { Component, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { AplicativosExternosService } from '#core/device/aplicativos-externos-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { LigacaoPipe } from '#core/text/ligacao-pipe';
import { TelefonePipe } from '#core/text/telefone-pipe';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { type ContatoSac, type TipoAtendimentoSac, TipoContatoSac } from '../atendimento';
import { obterMensagemHorarios } from './horarios';

/** A type of service, such as sales: its opening hours and the ways to reach it. */
@Component({
  selector: 'app-tipo-de-atendimento',
  imports: [LigacaoPipe, LinhaComponent, RouterLink, TelefonePipe],
  templateUrl: './tipo-de-atendimento-component.html',
  styles: `
    :host {
      display: block;
      --surface-soft: var(--surface-raised);
    }
    summary {
      cursor: pointer;
      list-style: none;
    }
    [open] > summary > i:last-child {
      transform: rotate(180deg);
    }
    /* As the card around it. */
    [open] > .tipo > i:last-child {
      transform: rotate(90deg);
    }
    .tipo {
      padding-inline: 0;
      background: none;
    }
    .horas {
      padding: 0 var(--space-4) var(--space-3);
    }
    .ui-list > details {
      border-radius: var(--radius-inner);
      background: var(--surface-raised);
    }
    a,
    button {
      overflow-wrap: anywhere;
    }
  `,
})
export class TipoDeAtendimentoComponent {
  private readonly aplicativosService = inject(AplicativosExternosService);
  private readonly avisoService = inject(AvisoService);
  private readonly eventLogger = inject(EventLoggerService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly navegacaoService = inject(NavegacaoService);

  readonly tipo = input.required<TipoAtendimentoSac>();
  /** The title of the card that contains it. */
  readonly plataforma = input.required<string>();
  readonly usuarioLogado = input.required<boolean>();
  /** Whether it is open at first. */
  readonly aberto = input(false);

  protected readonly Canal = TipoContatoSac;
  protected readonly horarios = computed(() => obterMensagemHorarios(this.tipo().horarios ?? []));
  protected readonly formularios = computed(() =>
    this.usuarioLogado() && this.tipo().habilitarOuvidoria
      ? this.tipo().tipoAtendimentoFormulario
      : null,
  );

  protected registrar(canal: string): void {
    this.eventLogger.log(
      `fale_conosco_${this.plataforma()}_${this.tipo().nome}_${canal}`.replace(/\s/g, '_'),
    );
  }

  protected conversar({ numero = '' }: ContatoSac): void {
    this.registrar('whatsapp');
    this.aplicativosService
      .conversarNoWhatsApp(numero)
      .catch(() => this.avisoService.mostrar('Não foi possível abrir o WhatsApp neste aparelho.'));
  }

  protected visitar({ url = '' }: ContatoSac): void {
    this.registrar('site');
    this.linkExternoService.abrirNavegadorExterno(/^https?:/i.test(url) ? url : `http://${url}`);
  }

  protected escrever({
    id,
    fluxoOuvidoria,
    protocoloObrigatorio,
    contatoEmailTempoResposta,
  }: ContatoSac): void {
    this.eventLogger.log('fale_conosco_email');
    this.registrar('email');
    if (!this.usuarioLogado()) {
      void this.navegacaoService.avancar(`/contato-email-sac/${id}`);
    } else if (fluxoOuvidoria) {
      void this.navegacaoService.avancar('/contato-auditoria', {
        queryParams: {
          idContato: id,
          contatoEmailTempoResposta,
          protocoloObrigatorio: String(!!protocoloObrigatorio),
        },
      });
    } else {
      void this.navegacaoService.avancar('/feedback-app', {
        queryParams: {
          idContato: id,
          numeroProtocolo: '0',
          tempoResposta: contatoEmailTempoResposta,
        },
      });
    }
  }
}
