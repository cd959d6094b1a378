import { Component, computed, inject, input, resource, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { recurso, valorDe } from '#core/http/consulta';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { SearchInputComponent } from '#ui/controls/search-input/search-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { exigirLeitura } from '../../shared/gateway/exigir-leitura';
import type { ModalidadeEsportiva } from '../../shared/gateway/modelos';
import { AtividadeService } from '../atividade/atividade-service';
import { iconeDaModalidade } from '../shared/formatos';
import { MODALIDADES_RECENTES_KEY, comRecente, filtrarModalidades } from './modalidades';

/** Closes with the chosen sport, or with nothing. */
@Component({
  selector: 'zad-iziro-activity-card-select-modal',
  imports: [
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    LinhaComponent,
    SearchInputComponent,
  ],
  templateUrl: './bem-estar-activity-card-select-modal-component.html',
})
export class BemEstarActivityCardSelectModalComponent {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly atividadeService = inject(AtividadeService);
  private readonly janela = inject(IonModalToken);

  readonly modalidade = input.required<ModalidadeEsportiva>();

  protected readonly actions = [{ icon: 'fal fa-times', fn: () => this.janela.dismiss() }];
  protected readonly icone = iconeDaModalidade;
  protected readonly busca = signal<string | null>('');
  protected readonly todas = recurso({
    stream: () => exigirLeitura(this.atividadeService.getModalidadesEsportivas()),
  });
  private readonly recentes = resource({
    loader: async () =>
      (await this.armazenamento.get<ModalidadeEsportiva[]>(MODALIDADES_RECENTES_KEY)) ?? [],
    defaultValue: [],
  });

  protected readonly secoes = computed(() => {
    const termo = this.busca();
    const tipos = valorDe(this.todas);
    const vazio = 'Nenhuma atividade encontrada';
    if (termo)
      return [
        {
          titulo: `Resultados para "${termo}"`,
          tipos: tipos && filtrarModalidades(tipos, termo),
          vazio,
        },
      ];
    return [
      {
        titulo: 'Atividades recentes',
        tipos: this.recentes.value(),
        vazio: 'Você ainda não fez nenhuma atividade',
      },
      { titulo: 'Todas as atividades', tipos, vazio },
    ];
  });

  protected escolher(tipo: ModalidadeEsportiva): void {
    void this.armazenamento.set(MODALIDADES_RECENTES_KEY, comRecente(this.recentes.value(), tipo));
    void this.janela.dismiss(tipo);
  }
}
