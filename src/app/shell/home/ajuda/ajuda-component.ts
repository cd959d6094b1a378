/*
 * Lists the help entries of the home and opens the one that is tapped. The list is built once with
 * the component, and `abrir` gets all it needs from the entry itself.
 */
import { Component, inject } from '@angular/core';

import { ehSeguradora } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { NavegacaoService } from '#core/navigation/navegacao-service';

interface Entrada {
  nome: string;
  icone: string;
  rota: string;
  /**
   * Logged when the entry is opened. Entries without it open unlogged.
   */
  evento?: string;
}

/** Questions and answers, and the ways to reach the service desk. */
@Component({
  selector: 'app-ajuda',
  templateUrl: './ajuda-component.html',
  host: { class: 'ui-section' },
})
export class AjudaComponent {
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly navegacaoService = inject(NavegacaoService);

  /**
   * Keep this above `entradas`: fields are initialised in order, and the list reads it to decide
   * whether to add the third entry.
   */
  protected readonly seguradora = ehSeguradora();
  protected readonly entradas: readonly Entrada[] = [
    {
      nome: 'Perguntas Frequentes',
      icone: 'fal fa-question-circle',
      rota: '/home-ajuda',
      evento: 'click_perguntas_frequentes_home_SV',
    },
    { nome: 'Fale Conosco', icone: 'fal fa-phone', rota: '/sac' },
    ...(this.seguradora
      ? [
          {
            nome: 'Ouvidoria',
            icone: 'fal fa-comments',
            rota: '/formulario-ouvidoria?typeForm=manifestacao',
          },
        ]
      : []),
  ];

  protected abrir({ rota, evento }: Entrada): void {
    if (evento) this.eventLoggerService.log(evento);
    void this.navegacaoService.avancar(rota);
  }
}
