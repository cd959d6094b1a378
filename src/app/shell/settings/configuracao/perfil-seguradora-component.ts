import { Component, computed, inject } from '@angular/core';

import { environment } from '#core/config/environment';
import { EventLoggerClickDirective } from '#core/device/event-logger-click-directive';
import { CpfPipe } from '#core/text/cpf-pipe';
import { StringUtils } from '#core/text/string-utils';
import { ListDezevizComponent } from '#ui/controls/list-dezeviz/list-dezeviz-component';
import { CarregandoComponent } from '#ui/display/estados/carregando/carregando-component';
import { IdentidadeComponent } from './identidade-component';
import { LimpezaDeCache } from './limpeza-de-cache';
import { menuDaSeguradora } from './menu-da-seguradora';
import { PerfilDoMembro } from './perfil-do-membro';

/** The settings of the insurers' members: who they are, and one list below the other. */
@Component({
  selector: 'app-perfil-seguradora',
  imports: [
    CarregandoComponent,
    CpfPipe,
    EventLoggerClickDirective,
    IdentidadeComponent,
    ListDezevizComponent,
  ],
  templateUrl: './perfil-seguradora-component.html',
  styleUrl: './perfil-seguradora-component.scss',
  host: { class: 'ui-stack' },
  providers: [LimpezaDeCache],
})
export class PerfilSeguradoraComponent {
  private readonly perfil = inject(PerfilDoMembro);

  protected readonly usuario = this.perfil.usuario;
  protected readonly sabeOQueOferecer = this.perfil.sabeOQueOferecer;
  protected readonly nome = computed(() => StringUtils.toTitleCase(this.usuario()?.nome));
  protected readonly cor = environment.tenant === 'dezeviz' ? 'cor-blue' : 'cor-green';
  protected readonly listas = menuDaSeguradora();
}
