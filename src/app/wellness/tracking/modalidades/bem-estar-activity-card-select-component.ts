import { Component, DestroyRef, type OnInit, inject, input, model } from '@angular/core';
import { firstValueFrom, timeout } from 'rxjs';

import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import type { ModalidadeEsportiva } from '../../shared/gateway/modelos';
import { AtividadeService } from '../atividade/atividade-service';
import { MODALIDADE_GENERICA } from '../atividade/workout';
import { iconeDaModalidade } from '../shared/formatos';
import { JanelasService } from '../shared/janelas-service';
import { BemEstarActivityCardSelectModalComponent } from './bem-estar-activity-card-select-modal-component';
import { MODALIDADES_RECENTES_KEY } from './modalidades';

/** In ms. A recording that starts without a sport has no route. So wait longer than for other data. */
const ESPERA_PELO_CATALOGO = 30_000;

/** The chosen sport. It proposes the one chosen last, or else running. */
@Component({
  selector: 'zad-iziro-activity-card-select',
  imports: [LinhaComponent],
  template: `
    <button
      type="button"
      [linha]="modalidade() === generica ? 'Selecione uma atividade' : modalidade().label"
      [icone]="icone(modalidade().value)"
      [nota]="modalidade().gps ? 'Com GPS · Trocar atividade' : 'Trocar atividade'"
      [disabled]="disabled()"
      (click)="escolher()"
    ></button>
  `,
  host: { class: 'ui-list' },
})
export class BemEstarActivityCardSelectComponent implements OnInit {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly atividadeService = inject(AtividadeService);
  private readonly janelas = inject(JanelasService);
  private readonly destroyRef = inject(DestroyRef);

  readonly modalidade = model(MODALIDADE_GENERICA);
  readonly disabled = input(false);

  protected readonly generica = MODALIDADE_GENERICA;
  protected readonly icone = iconeDaModalidade;

  private proposta?: Promise<ModalidadeEsportiva>;

  ngOnInit(): void {
    if (this.modalidade() === this.generica) this.proposta = this.propor();
  }

  /** The sport to start or save with. The member may do so before one has been proposed: wait for it. */
  async escolhida(): Promise<ModalidadeEsportiva> {
    const proposta = this.modalidade() === this.generica && (await this.proposta);
    return proposta || this.modalidade();
  }

  protected async escolher(): Promise<void> {
    const escolhida = await this.janelas.abrir<ModalidadeEsportiva>(
      BemEstarActivityCardSelectModalComponent,
      { modalidade: this.modalidade() },
    );
    if (escolhida) this.modalidade.set(escolhida);
  }

  private async propor(): Promise<ModalidadeEsportiva> {
    const recentes = await this.armazenamento.get<ModalidadeEsportiva[]>(MODALIDADES_RECENTES_KEY);
    const proposta = recentes?.[0] ?? (await this.doCatalogo());
    if (!proposta || this.disabled() || this.modalidade() !== this.generica)
      return this.modalidade();
    if (!this.destroyRef.destroyed) this.modalidade.set(proposta);
    return proposta;
  }

  private async doCatalogo(): Promise<ModalidadeEsportiva | undefined> {
    const resposta = await firstValueFrom(
      this.atividadeService.getModalidadesEsportivas().pipe(timeout(ESPERA_PELO_CATALOGO)),
    ).catch(() => null);
    return resposta?.data?.find(({ key }) => key === 'running') ?? resposta?.data?.[0];
  }
}
