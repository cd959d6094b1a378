/*
 * Shows four facts about a member as read-only rows. The user handed to the page comes first, and
 * the session's user stands in when there is none; `itens` picks one of them and formats its
 * values for the list.
 */
import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';

import { AuthService } from '#core/session/auth-service';
import type { Usuario } from '#core/session/usuario-logado';
import { formatarCpf } from '#core/text/cpf';
import { formatarDia } from '#core/text/dia';
import { StringUtils } from '#core/text/string-utils';
import { FichaComponent, type LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';

@Component({
  selector: 'dados-pessoais',
  imports: [FichaComponent, GenericHeaderComponent, IonContent],
  template: `
    <generic-header
      type="content"
      colorType="default"
      title="Dados Pessoais"
      jornada="Perfil"
      hasBack
      defaultHref="/orbel/configuracao"
    />
    <ion-content><app-ficha [linhas]="itens()" /></ion-content>
  `,
})
export class DadosPessoaisPage {
  private readonly authService = inject(AuthService);

  /** Missing after a reload: the page then shows the session's member. */
  readonly usuario = input<Usuario>();

  protected readonly itens = computed((): LinhaDaFicha[] => {
    // The choice is for the whole record: a field missing from the given user is not filled from
    // the session.
    const usuario = this.usuario() ?? this.authService.currentUserValue?.usuario;
    // Without a user at all, the formatters receive undefined and the four labels still appear.
    return [
      ['Nome social', StringUtils.toTitleCase(usuario?.nomeSocial)],
      ['Nome', StringUtils.toTitleCase(usuario?.nome)],
      ['CPF', formatarCpf(usuario?.cpf)],
      ['Data Nascimento', formatarDia(usuario?.dataNascimento)],
    ];
  });
}
