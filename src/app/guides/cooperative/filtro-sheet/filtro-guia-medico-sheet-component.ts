/*
 * Edits a draft of the current search and writes it to the store in one step. The draft signals
 * start from a snapshot of the store, and the alternar methods, limpar and the pickers change only
 * them. aplicar checks that the source can run such a search, reads the favourites if an option
 * needs them, refines the stored filter and closes the sheet. Each check that fails leaves the
 * sheet open with the draft intact.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { ModalService } from '#core/overlays/modal-service';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { SEM_FAVORITOS, aviso } from '../avisos';
import type { ConfiguracaoGuiaMedico } from '../configuracao-guia-medico';
import { EscolhasService } from '../escolhas/escolhas-service';
import { type OpcaoDeFavoritos, criteriosDeFavoritos } from '../filtro-resultado';
import { GuiaMedicoFavoritosService } from '../guia-medico-favoritos-service';
import type { ItemDoGuia, QualificacaoGuiaMedico } from '../guia-medico-models';
import { ResultadoFiltroStoreService } from '../resultado-filtro-store-service';
import { alternarArea, getAreasMedicas } from '../tipo-area-medica';

/** Narrows the search that the results show. Nothing changes before "Aplicar". */
@Component({
  selector: 'filtro-guia-medico-sheet',
  imports: [CustomInputComponent, FolhaComponent, IonButton],
  templateUrl: './filtro-guia-medico-sheet-component.html',
})
export class FiltroGuiaMedicoSheetComponent {
  private readonly favoritosService = inject(GuiaMedicoFavoritosService);
  private readonly filtroStore = inject(ResultadoFiltroStoreService);
  private readonly modalService = inject(ModalService);
  protected readonly escolhas = inject(EscolhasService);
  protected readonly janela = inject(IonModalToken);

  readonly configuracao = input.required<ConfiguracaoGuiaMedico>();
  readonly qualificacoes = input.required<readonly QualificacaoGuiaMedico[]>();

  /**
   * Taken once when the sheet is created. It must stand above the fields below, since their
   * initial values read it.
   */
  private readonly filtro = this.filtroStore.getSnapshot().resultado;
  protected readonly urgencia = !!this.filtro.urgenciaEmergencia;
  protected readonly areasMedicas = computed(() => getAreasMedicas(this.configuracao().nacional));

  protected readonly nome = signal<string | null>(this.filtro.nomeProfissional ?? '');
  protected readonly areas = signal(this.filtro.areasMedicas ?? []);
  protected readonly opcoes = signal(this.filtro.opcoes ?? semOpcoes());
  /**
   * The filter stores code and name apart, while the picker works on a signal of items, so the
   * stored choice is rebuilt as a list of one.
   */
  protected readonly especialidade = signal<readonly ItemDoGuia[]>(
    this.filtro.especialidade
      ? [{ codigo: this.filtro.especialidade, nome: this.filtro.nomeEspecialidade ?? '' }]
      : [],
  );
  /**
   * The required input has no value yet while the fields are initialised, so the stored code can
   * only be looked up on the first read. The signal can still be written by a picker, but a new
   * list of qualifications resets it to the stored choice.
   */
  protected readonly qualificacao = linkedSignal<readonly ItemDoGuia[]>(() =>
    this.qualificacoes().filter(({ codigo }) => codigo === this.filtro.qualificacao),
  );

  protected alternarArea(area: number): void {
    this.areas.set(alternarArea(this.areas(), area, this.configuracao().nacional));
  }

  /**
   * Finds the option by identity, so it must be an object from the current array. The tapped one
   * is replaced by a copy, not changed in place.
   */
  protected alternarOpcao(tocada: OpcaoDeFavoritos): void {
    this.opcoes.update((opcoes) =>
      opcoes.map((opcao) =>
        opcao === tocada ? { ...opcao, selecionado: !opcao.selecionado } : opcao,
      ),
    );
  }

  /**
   * Empties the draft only. The store keeps its filter until aplicar, and urgencia isn't affected.
   */
  protected limpar(): void {
    this.nome.set('');
    this.areas.set([]);
    this.opcoes.set(semOpcoes());
    this.especialidade.set([]);
    this.qualificacao.set([]);
  }

  protected async aplicar(): Promise<void> {
    const especialidade = this.especialidade().at(0);
    // The online source needs a specialty, or a name if the search isn't for urgent care. A name
    // alone passes in a normal search but is stopped in an urgent one.
    if (
      this.configuracao().habilitarDadosOnline &&
      !especialidade &&
      (this.urgencia || !this.nome())
    ) {
      const falta = this.urgencia
        ? 'Informe uma especialidade para continuar.'
        : 'Informe o nome do profissional ou uma especialidade.';
      void this.modalService.presentModal(aviso(falta));
      return;
    }
    const opcoes = this.opcoes();
    const marcadas = opcoes.filter(({ selecionado }) => selecionado);
    // Favourites are read only if an option is marked. Otherwise the empty array lets the search
    // go on without them.
    const favoritos = marcadas.length ? await this.favoritosService.paraBuscar() : [];
    if (!favoritos) return;
    // With only "Favoritos" marked and none saved, the code lists would be empty and the filter
    // would leave them out, so the search would show everybody.
    if (!favoritos.length && marcadas.length === 1 && marcadas[0].label === 'Favoritos') {
      void this.modalService.presentModal(SEM_FAVORITOS);
      return;
    }
    // Cleared fields are passed as empty strings or arrays, which expressaoDoFiltro leaves out of
    // the search.
    this.filtroStore.refinar({
      nomeProfissional: this.nome() ?? '',
      especialidade: especialidade?.codigo ?? '',
      nomeEspecialidade: especialidade?.nome ?? '',
      qualificacao: this.qualificacao().at(0)?.codigo ?? '',
      areasMedicas: this.areas(),
      ...criteriosDeFavoritos(opcoes, favoritos),
    });
    void this.janela.dismiss();
  }
}

/**
 * Builds new objects on each call, so no two drafts share them. criteriosDeFavoritos compares
 * these exact labels.
 */
function semOpcoes(): OpcaoDeFavoritos[] {
  return [
    { label: 'Não favoritos', selecionado: false },
    { label: 'Favoritos', selecionado: false },
  ];
}
