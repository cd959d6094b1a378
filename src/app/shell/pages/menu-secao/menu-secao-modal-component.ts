import {
  Component,
  DestroyRef,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { Platform } from '@ionic/angular/platform';
import { map } from 'rxjs';

import { AreaSecaoAcoesService } from '#core/cms/area-secao-acoes-service';
import { AreaSecaoService } from '#core/cms/area-secao-service';
import { parametrosDaSecao } from '#core/cms/parametros-da-secao';
import { recurso, valorDe } from '#core/http/consulta';
import type { Secao } from '#core/models/secao';
import { TipoAcaoSecao } from '#core/models/tipo-acao-secao';
import { PRIORIDADE_DA_JANELA } from '#core/overlays/prioridades-do-voltar';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';

interface Menu {
  secao: Secao;
  /** The sub-menus that lead to this menu, which is the last of them. Empty for the main menu. */
  caminho: readonly Secao[];
  secoes: readonly Secao[];
}

/** The entries of a menu section. Menus among them open in place; what else is chosen closes the sheet. */
@Component({
  selector: 'app-menu-secao-modal',
  imports: [EsperaComponent, FalhaComponent, FolhaComponent],
  templateUrl: './menu-secao-modal-component.html',
  styleUrl: './menu-secao-modal-component.scss',
})
export class MenuSecaoModalComponent {
  private readonly areaSecaoAcoesService = inject(AreaSecaoAcoesService);
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly janela = inject(IonModalToken);

  readonly props = input.required<{ secao: Secao }>();

  private readonly caminho = signal<readonly Secao[]>([]);
  protected readonly carga = recurso({
    params: () => ({ secao: this.caminho().at(-1) ?? this.props().secao, caminho: this.caminho() }),
    stream: ({ params }) =>
      this.obterSecoes(params.secao).pipe(map((secoes): Menu => ({ ...params, secoes }))),
  });
  /** The last menu that has loaded. It stays until the next one has loaded. */
  protected readonly menu = linkedSignal<Menu | undefined, Menu | undefined>({
    source: () => valorDe(this.carga),
    computation: (novo, antes) => novo ?? antes?.value,
  });
  protected readonly titulo = computed(() => (this.menu()?.secao ?? this.props().secao).nome);

  constructor() {
    const voltar = inject(Platform).backButton.subscribeWithPriority(PRIORIDADE_DA_JANELA, () =>
      this.menu()?.caminho.length ? this.voltarMenu() : void this.fecharModal(),
    );
    inject(DestroyRef).onDestroy(() => voltar.unsubscribe());
  }

  protected async onAcao(secao: Secao, { secao: menu, caminho }: Menu): Promise<void> {
    if (Number(secao.tipo) === TipoAcaoSecao.Menu) this.caminho.set([...caminho, secao]);
    else if (await this.fecharModal()) {
      // Open the link itself: there is no page for a group of links in a menu.
      const entrada = { ...secao, habilitarSubLinkExterno: false };
      await this.areaSecaoAcoesService.onAcaoSecao({
        ...entrada,
        rotaOpcoes: opcoesDoItem(secao, menu),
      });
    }
  }

  protected voltarMenu(): void {
    this.caminho.set(this.menu()?.caminho.slice(0, -1) ?? []);
  }

  /** Resolves when the sheet has closed. False if an earlier tap is already closing it. */
  protected fecharModal(): Promise<boolean> {
    return this.janela.dismiss();
  }

  /** The entries, in the order of the menu. Those that the member's area doesn't have are left out. */
  private obterSecoes({ idsItensMenu = [], areaApp }: Secao) {
    const ids = (idsItensMenu ?? []).map(Number);
    return this.areaSecaoService
      .obterSecoesPorId(ids, areaApp)
      .pipe(
        map((secoes) => ids.flatMap((id) => secoes.find((secao) => Number(secao.id) === id) ?? [])),
      );
  }
}

/**
 * The options of the menu, for one of its entries. Parameters that describe the menu, such as its title, get
 * the entry's values.
 */
function opcoesDoItem(item: Secao, { rotaOpcoes }: Secao): Secao['rotaOpcoes'] {
  if (!rotaOpcoes?.queryParams) return rotaOpcoes;
  const doItem = parametrosDaSecao(item);
  const queryParams = Object.fromEntries(
    Object.entries(rotaOpcoes.queryParams).map(([nome, valor]) => [nome, doItem[nome] ?? valor]),
  );
  return { ...rotaOpcoes, queryParams };
}
