/*
 * Shows the statement of one contract and year, and mails it. The inputs feed a single search,
 * `quitacao`, which the child component displays and from which `relatorio` is derived. The footer
 * exists only while there is a report, so the e-mail button has one to pass on. Closing leads to
 * the route that the settings give for the product line.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { recurso } from '#core/http/consulta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import type { Relatorio } from '../../../lines/payments/relatorio';
import { RelatorioService } from '../../../lines/payments/relatorio-service';
import { EntregaService } from '../../shared/entrega-service';
import { acharRamo } from '../../shared/ramos';
import {
  DocumentoDoAnoComponent,
  exigirCorpo,
  nomeDoContrato,
  relatorioDe,
} from './documento-do-ano-component';

/** The statement that a contract's year was paid in full. */
@Component({
  selector: 'app-informe-quitacao-selecao',
  imports: [DocumentoDoAnoComponent, GenericHeaderComponent, IonContent, IonFooter],
  template: `
    <generic-header
      type="actions"
      hasBack
      title="Informe de Quitação"
      [defaultHref]="['/produtos', 'relatorio-informe-quitacao', ramo() || 'null']"
      [actions]="acoes"
    />
    <ion-content>
      <p class="ui-muted ui-number">{{ contrato() }}</p>
      <app-documento-do-ano
        [titulo]="'Ano base ' + (ano() ?? '')"
        [nome]="'informe-de-quitacao-' + ano()"
        [recurso]="quitacao"
      />
    </ion-content>
    @if (relatorio(); as relatorio) {
      <ion-footer>
        <button
          type="button"
          class="ui-button"
          [attr.aria-busy]="enviarPorEmail.emCurso()"
          (click)="enviarPorEmail(relatorio)"
        >
          Enviar por e-mail
        </button>
      </ion-footer>
    }
  `,
  host: { '[attr.line]': 'line()' },
})
export class InformeQuitacaoSelecaoPage {
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly entrega = inject(EntregaService);
  private readonly navegacao = inject(NavegacaoService);
  private readonly servico = inject(RelatorioService);

  readonly ramo = input.required<string>();
  readonly ano = input<string>();
  readonly numero = input.required<string>();

  /**
   * The tuple is spread into `obterInformeQuitacao`, so its order must match that method's
   * parameters; `as const` keeps it a tuple instead of an array of strings. The inputs are read
   * inside `params` so that a change in one starts a new search. A missing year goes out as an
   * empty text.
   */
  protected readonly quitacao = recurso({
    params: () => [this.ramo(), this.ano() ?? '', this.numero()] as const,
    stream: ({ params }) => exigirCorpo(this.servico.obterInformeQuitacao(...params)),
  });
  protected readonly relatorio = computed(() => relatorioDe(this.quitacao));
  protected readonly contrato = computed(() => nomeDoContrato(this.ramo(), this.numero()));
  /**
   * For a line that `acharRamo` doesn't find this is undefined, and Angular then leaves the
   * attribute off the host.
   */
  protected readonly line = computed(() => acharRamo(this.ramo())?.line);
  /**
   * The arrow function is needed: fields are set in the order they are written, and `onClose`
   * comes further down. A direct `fn: this.onClose` would store undefined.
   */
  protected readonly acoes: HeaderAction[] = [
    { icon: 'fal fa-times', nome: 'Fechar', fn: () => this.onClose() },
  ];

  protected readonly enviarPorEmail = umaVez((relatorio: Relatorio) =>
    this.entrega.enviarPorEmail(
      this.servico.enviarInformeQuitacaoDezevizEOdontoPorEmail(this.ramo(), relatorio),
    ),
  );

  private readonly onClose = umaVez(async () => {
    // The route has to be awaited before leaving; without one, the home page takes its place.
    const rota = await aindaAqui(this.configuracaoService.atualizarRota(this.ramo()));
    await this.navegacao.voltarPara(rota ?? '/orbel/home');
  });
}
