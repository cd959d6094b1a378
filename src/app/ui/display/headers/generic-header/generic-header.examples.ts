/*
 * Renders page headers one below the other for viewing: several types of generic header, one
 * generic header without inputs and one custom header. The class feeds the template with two lists
 * of actions, and with a flag that decides whether a button for the loader appears. The actions
 * that run a function write a word to the console, so a tap can be checked without a real page
 * behind it.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';

import { ehSeguradora } from '#core/config/environment';
import { LoaderService } from '#core/http/loader-service';
import { CustomHeaderComponent } from '#ui/display/headers/custom-header/custom-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { GenericHeaderComponent } from './generic-header-component';

@Component({
  selector: 'generic-header-examples',
  imports: [CustomHeaderComponent, GenericHeaderComponent, IonButton],
  host: { class: 'ui-stack', style: 'margin-inline: calc(var(--gutter) * -1)' },
  template: `
    <generic-header type="title" title="Perguntas Frequentes" hasBack />
    <generic-header type="actions" title="Histórico" hasBack line="saude" [actions]="actions">
      <p>Reembolso Saúde</p>
    </generic-header>
    <generic-header
      type="actions"
      title="Patrimoniais e Responsabilidades"
      hasBack
      line="patrimonio"
      [actions]="actions.slice(2)"
    />
    <generic-header type="transparent" title="Solicitar reembolso" hasBack icon="close" />
    <generic-header type="content" jornada="Perfil" title="Dados Pessoais" colorType="blue" />
    <generic-header
      type="search-bar-icon"
      title="Carteira"
      hasBack
      placeholderSearch="Buscar uma pergunta"
    />
    <generic-header />
    <custom-header type="title" title="Extratos" [actions]="comNovidades" />
    @if (seguradora) {
      <ion-button color="light" (click)="loaderService.show()">Mostrar que carrega</ion-button>
    }
  `,
})
export default class GenericHeaderExamples {
  protected readonly loaderService = inject(LoaderService);
  /**
   * Read once, when the component is created. Outside an insurer's app the button that shows the
   * loader is left out.
   */
  protected readonly seguradora = ehSeguradora();
  /**
   * The order matters: the first entry runs a function, the second opens an explanation and the
   * third opens a menu. The template passes `actions.slice(2)` to one header, which leaves it the
   * menu button alone, so an entry put in front would change that header too.
   */
  protected readonly actions: HeaderAction[] = [
    { icon: 'fal fa-sliders-h', fn: () => console.warn('filtrar') },
    { icon: 'fal fa-question-circle', tooltipConfig: { title: 'Ajuda', description: 'Um texto.' } },
    {
      icon: 'fal fa-ellipsis-v',
      children: [
        { icon: 'fal fa-edit', label: 'Editar', fn: () => console.warn('editar') },
        { icon: 'fal fa-trash', label: 'Remover', colorDanger: true },
      ],
    },
  ];
  protected readonly comNovidades: HeaderAction[] = [{ icon: 'fal fa-bell', news: 3 }];
}
