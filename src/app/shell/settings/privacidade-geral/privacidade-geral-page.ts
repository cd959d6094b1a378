import { Component, effect, inject } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';

import { EventLoggerService } from '#core/device/event-logger-service';
import type { ConfiguracaoUsuario } from '#core/models/configuracao-usuario';
import { ListDezevizComponent } from '#ui/controls/list-dezeviz/list-dezeviz-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { ConfiguracaoDoUsuario } from '../configuracao-do-usuario';

/** Where members choose whether the list of birthdays shows them, and whether with their photo. */
@Component({
  selector: 'app-privacidade-geral',
  imports: [EsperaComponent, GenericHeaderComponent, IonContent, ListDezevizComponent],
  templateUrl: './privacidade-geral-page.html',
  providers: [ConfiguracaoDoUsuario],
})
export class PrivacidadeGeralPage {
  protected readonly configuracao = inject(ConfiguracaoDoUsuario);

  protected readonly chaves = new FormGroup({
    exibeAniversariante: new FormControl(false, { nonNullable: true }),
    exibeFotoAniversariante: new FormControl(false, { nonNullable: true }),
  }).controls;

  constructor() {
    inject(EventLoggerService).logPageView('privacidade');
    effect(() => this.mostrar());
  }

  protected ativaExibirFotoAniversariante(): Promise<void> {
    const exibeFotoAniversariante = this.chaves.exibeFotoAniversariante.value;
    return this.mudar({ exibeFotoAniversariante });
  }

  /** Members who are not in the list have no photo there either. */
  protected ativaExibirAniversariante(): Promise<void> {
    const exibeAniversariante = this.chaves.exibeAniversariante.value;
    return this.mudar({
      exibeAniversariante,
      ...(!exibeAniversariante && { exibeFotoAniversariante: false }),
    });
  }

  private async mudar(mudancas: ConfiguracaoUsuario): Promise<void> {
    await this.configuracao.mudar(mudancas);
    this.mostrar();
  }

  private mostrar(): void {
    const atual = this.configuracao.atual();
    this.chaves.exibeAniversariante.setValue(!!atual?.exibeAniversariante);
    this.chaves.exibeFotoAniversariante.setValue(!!atual?.exibeFotoAniversariante);
  }
}
