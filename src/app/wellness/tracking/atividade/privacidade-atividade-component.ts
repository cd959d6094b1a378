import { Component, computed, inject, signal } from '@angular/core';
import { map } from 'rxjs';

import { listaDe, recurso } from '#core/http/consulta';
import { dadosDe, semSegurar } from '#core/http/dados-da-resposta';
import { ConfigStore } from '#core/settings/config-store';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';

const SOMENTE_EU = '0';
const OPCOES: Record<string, { nome: string; icone: string } | undefined> = {
  [SOMENTE_EU]: { nome: 'Somente eu', icone: 'far fa-lock' },
  '1': { nome: 'Amigos', icone: 'far fa-users' },
  '2': { nome: 'Público', icone: 'far fa-globe-americas' },
};

/** Chooses who may see an activity. At first, it is the audience from the member's settings. */
@Component({
  selector: 'zad-iziro-privacidade-atividade',
  imports: [EsperaComponent, FolhaDaPaginaComponent, LinhaComponent],
  template: `
    <h2>Quem pode ver isso</h2>
    <div class="ui-list">
      <button
        type="button"
        [linha]="atual()?.nome ?? 'Escolher'"
        [icone]="atual()?.icone ?? 'far fa-eye'"
        [disabled]="opcoes.hasValue() && !opcoes.value().length"
        (click)="aberta.set(true)"
      ></button>
    </div>
    <app-folha-da-pagina titulo="Quem pode ver" [(aberta)]="aberta">
      <div class="ui-list">
        @for (opcao of listaDe(opcoes); track opcao.id) {
          @let marcada = opcao.id === privacidade();
          <button
            type="button"
            [linha]="opcao.nome"
            [icone]="opcao.icone"
            [fim]="marcada ? 'fal fa-check' : ''"
            [attr.aria-pressed]="marcada"
            (click)="privacidade.set(opcao.id); aberta.set(false)"
          ></button>
        } @empty {
          <app-espera compacta [recurso]="opcoes" [quantidade]="3" />
        }
      </div>
    </app-folha-da-pagina>
  `,
  host: { class: 'ui-section' },
})
export class PrivacidadeAtividadeComponent {
  private readonly configStore = inject(ConfigStore);
  private readonly configuracaoService = inject(ConfiguracaoService);

  protected readonly privacidade = signal<string | undefined>(undefined);
  protected readonly aberta = signal(false);
  protected readonly atual = computed(() => OPCOES[this.privacidade() ?? '']);
  protected readonly listaDe = listaDe;
  protected readonly opcoes = recurso({
    stream: () =>
      this.configuracaoService.getConfiguracaoApp().pipe(
        map(({ data }) => (data?.['opcoesPrivacidade'] ?? []) as { id: string | number }[]),
        map((opcoes) =>
          opcoes
            .map((opcao) => ({ ...opcao, id: String(opcao.id) }))
            .map((opcao) => ({ nome: '', icone: '', ...opcao, ...OPCOES[opcao.id] }))
            .reverse(),
        ),
      ),
  });

  private readonly proposta = this.propor();

  /** The audience to save with. The member may save before their settings have been loaded: wait for them. */
  async escolhida(): Promise<string | undefined> {
    if (!this.privacidade()) await this.proposta;
    return this.privacidade();
  }

  private async propor(): Promise<void> {
    const leitura = dadosDe(semSegurar(this.configuracaoService.getConfiguracaoUsuario()));
    const proposta = await leitura.then(
      (configuracao) => configuracao?.privacidadeAtividade,
      // Without an answer, the last known settings apply.
      () => this.configStore.getSnapshot().configuracaoUsuario?.privacidadeAtividade ?? SOMENTE_EU,
    );
    this.privacidade.update((escolhida) => escolhida ?? proposta?.toString());
  }
}
