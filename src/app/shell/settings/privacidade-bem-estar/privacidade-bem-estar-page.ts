import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso } from '#core/http/consulta';
import { soDados } from '#core/http/dados-da-resposta';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { ListDezevizComponent } from '#ui/controls/list-dezeviz/list-dezeviz-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { ConfiguracaoDoUsuario } from '../configuracao-do-usuario';

type Campo = 'privacidadeHealthScore' | 'privacidadeAtividade';

interface OpcaoDePrivacidade {
  id: string | number;
  nome: string;
}

const NOMES: Record<string, string | undefined> = { 0: 'Ninguém', 1: 'Amigos', 2: 'Público' };

/** Who may see the member's wellness data. */
@Component({
  selector: 'app-privacidade-bem-estar',
  imports: [
    EsperaComponent,
    FolhaDaPaginaComponent,
    GenericHeaderComponent,
    IonContent,
    ListDezevizComponent,
  ],
  templateUrl: './privacidade-bem-estar-page.html',
  providers: [ConfiguracaoDoUsuario],
})
export class PrivacidadeBemEstarPage {
  protected readonly configuracao = inject(ConfiguracaoDoUsuario);
  private readonly configuracaoService = inject(ConfiguracaoService);

  protected readonly opcoesPrivacidade = recurso({
    stream: () =>
      soDados(this.configuracaoService.getConfiguracaoApp()).pipe(
        map((data) => (data['opcoesPrivacidade'] ?? []) as OpcaoDePrivacidade[]),
      ),
  });
  protected readonly entradas = [
    {
      campo: 'privacidadeHealthScore',
      titulo: 'Pontuação de Saúde',
      texto: 'Quem pode ver sua pontuação de saúde',
      icone: 'fal fa-heartbeat',
      exibirModal: signal(false),
    },
    {
      campo: 'privacidadeAtividade',
      titulo: 'Atividades',
      texto: 'Quem pode ver suas atividades físicas registradas',
      icone: 'fal fa-running',
      exibirModal: signal(false),
    },
  ] as const;

  constructor() {
    inject(EventLoggerService).logPageView('privacidade');
  }

  protected selecionada(campo: Campo): string {
    return String(this.configuracao.atual()?.[campo] ?? '');
  }

  protected nomeDaSelecionada(campo: Campo): string {
    return NOMES[this.selecionada(campo)] ?? '';
  }

  protected escolher(campo: Campo, id: OpcaoDePrivacidade['id']): void {
    for (const { exibirModal } of this.entradas) exibirModal.set(false);
    if (String(id) !== this.selecionada(campo)) {
      void this.configuracao.mudar({ [campo]: String(id) });
    }
  }
}
