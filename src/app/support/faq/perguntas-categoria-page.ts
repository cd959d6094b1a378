/*
 * Shows the questions of the category given by the id, and passes the text of the header's search
 * on to the list below. The list loads the questions, while this page looks up the category's name
 * for the title and for the log of page views.
 */
import { Component, inject, input, numberAttribute, resource, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { EventLoggerService } from '#core/device/event-logger-service';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { AjudaService } from '../ajuda-service';
import { PerguntasComponent } from './perguntas-component';

/** The questions of one category, with a search. */
@Component({
  selector: 'app-perguntas-categoria',
  imports: [GenericHeaderComponent, IonContent, PerguntasComponent],
  template: `
    <generic-header
      type="search-bar-icon"
      hasBack
      defaultHref="/perguntas-frequentes"
      placeholderSearch="Buscar uma dúvida"
      [title]="titulo.value() ?? 'Perguntas Frequentes'"
      (search)="busca.set($event)"
      (clear)="busca.set('')"
    />
    <ion-content><app-perguntas [categoria]="id()" [busca]="busca()" /></ion-content>
  `,
})
export class PerguntasCategoriaPage {
  private readonly ajudaService = inject(AjudaService);
  private readonly eventLogger = inject(EventLoggerService);

  /**
   * A text such as "7" becomes the number 7. A text that is no number becomes NaN, which matches
   * no category below, so the general title stays.
   */
  readonly id = input.required({ transform: numberAttribute });

  protected readonly busca = signal('');
  protected readonly titulo = resource({
    params: () => this.id(),
    loader: async ({ params }) => {
      const categorias = await dadosOuNada(this.ajudaService.getCategoriasFaq());
      const titulo = categorias?.find(
        ({ tipoCategoriaFaq }) => Number(tipoCategoriaFaq) === params,
      )?.descricao;
      // Logged here because the name is known only after the request. "Vida Nova" is logged as
      // "vida-nova" at the end of the page's name; an unknown category is not logged.
      if (titulo)
        this.eventLogger.logPageView(
          `perguntas-frequentes-categoria-${titulo.toLowerCase().replaceAll(' ', '-')}`,
        );
      return titulo;
    },
  });
}
