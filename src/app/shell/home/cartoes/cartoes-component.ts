import {
  Component,
  type ResourceRef,
  type Signal,
  computed,
  effect,
  inject,
  linkedSignal,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map, tap } from 'rxjs';

import { environment } from '#core/config/environment';
import type { Resposta } from '#core/http/api-service';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { recurso, semEsperarDemais, valorDe } from '#core/http/consulta';
import { ninguemRespondeu } from '#core/http/copia-e-novo';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { umaVez } from '#core/state/uma-vez';
import type { ApoliceCartaoVirtual } from '#ui/display/cards/orbel-home-cartao-virtual/cartoes-virtuais';
import { OrbelHomeCartaoVirtualComponent } from '#ui/display/cards/orbel-home-cartao-virtual/orbel-home-cartao-virtual-component';
import { OdontoService } from '../../../lines/dental/odonto-service';
import { GestaoPermissoesService } from '../../../lines/family/gestao-permissoes-service';
import { type ApoliceVida, VidaService } from '../../../lines/life/vida-service';
import { lerLista } from '../carregar-bloco';
import { HomeService } from '../home-service';

/** The member's cards of all lines, at the top of an insurer's home. */
@Component({
  selector: 'app-cartoes',
  imports: [OrbelHomeCartaoVirtualComponent],
  template: `
    @if (mostrar()) {
      <orbel-home-cartao-virtual
        id="secondStepAnchor"
        [seguradosSaude]="saude.valor()"
        [seguradosOdonto]="odonto.valor()"
        [apolicesVida]="vida()"
        [isLoading]="carregando()"
        [faltamCartoes]="buscando()"
        [hasError]="falhou()"
        [atualizarCarteirinhaFn]="atualizarCarteirinhaFn"
        (onClickRefresh)="recarregar()"
      />
      @if (faltam()) {
        <button type="button" class="ui-link" (click)="recarregar()">
          <i class="fal fa-redo" aria-hidden="true"></i>
          {{ buscandoMais() ? 'Carregando' : 'Carregar' }} os cartões que faltam
        </button>
      }
    }
  `,
})
export class CartoesComponent {
  private readonly home = inject(HomeService);
  private readonly gestaoPermissoesService = inject(GestaoPermissoesService);
  private readonly odontoService = inject(OdontoService);
  private readonly vidaService = inject(VidaService);
  private readonly exibir = computed(() => !!this.home.configuracao().exibirCartoes);
  private readonly erroNasAreas = toSignal(inject(AreasAppStoreService).select('erro'));
  private readonly esperouAreas = semEsperarDemais(this.home.areas);
  /**
   * True if the member's product lines can't be loaded, or take too long: then every line is asked for its
   * cards.
   */
  private readonly semLinhas = computed(() => {
    const areas = this.home.areas();
    if (!areas) return this.esperouAreas();
    return !!this.erroNasAreas() && areas.every((area) => area === AreaInternaApp.KOVAT);
  });

  protected readonly saude = this.carregarLinha(AreaInternaApp.SEGURO_SAUDE, () =>
    this.gestaoPermissoesService.verDadosSegurados(),
  );
  protected readonly odonto = this.carregarLinha(AreaInternaApp.ODONTO, () =>
    this.odontoService.GetCarteirasFamiliaOdonto(...SEM_AVISOS),
  );
  private readonly apolices = this.carregarLinha(AreaInternaApp.VIDA, () =>
    this.vidaService.getApolices(),
  );
  protected readonly vida = computed(() => this.apolices.valor()?.map(comoApolice));

  /** The lines, in the order in which their cards are shown. */
  private readonly linhas =
    environment.tenant === 'odonto'
      ? [this.odonto, this.saude, this.apolices]
      : [this.saude, this.odonto, this.apolices];
  private readonly temCartoes = computed(() => this.linhas.some(({ valor }) => valor()?.length));
  /** Cards may be added after the first ones later, but at the start no card should appear before them. */
  private readonly veioPrimeiro = semEsperarDemais(() => {
    const primeira = this.linhas.find(
      ({ recurso, valor }) => !!valor()?.length || (!valor() && recurso.isLoading()),
    );
    return !primeira || !!primeira.valor();
  });
  private readonly esperando = computed(() => {
    const buscaLinhas = !this.home.areas() || this.buscarLinhas.emCurso();
    if (buscaLinhas && !this.temCartoes()) return this.home.online();
    return !this.veioPrimeiro() || (this.buscando() && !this.temCartoes());
  });
  protected readonly buscando = computed(() =>
    this.linhas.some(({ recurso, valor }) => !valor() && recurso.isLoading()),
  );
  /** Cards that are on the screen stay while others are asked for again. */
  protected readonly carregando = linkedSignal<
    { esperando: boolean; temCartoes: boolean },
    boolean
  >({
    source: () => ({ esperando: this.esperando(), temCartoes: this.temCartoes() }),
    computation: ({ esperando, temCartoes }, antes) =>
      esperando && !(temCartoes && antes?.value === false),
  });
  /** The lines whose cards failed, also while they are asked for again. */
  private readonly falhas = computed(() =>
    this.linhas.filter(({ recurso, valor }) => !valor() && recurso.error()),
  );
  /** Until the member's lines are known, don't report a failure: the member may not have that line. */
  private readonly temFalha = computed(() => !!this.home.areas() && !!this.falhas().length);
  protected readonly buscandoMais = computed(() =>
    this.falhas().some(({ recurso }) => recurso.isLoading()),
  );
  protected readonly falhou = computed(
    () => this.temFalha() && !this.temCartoes() && !this.carregando(),
  );
  protected readonly faltam = computed(() => this.temFalha() && this.temCartoes());
  protected readonly mostrar = computed(
    () => this.exibir() && (this.temCartoes() || this.carregando() || this.falhou()),
  );

  constructor() {
    // If nobody is insured, remove the health line from the member's areas, so that other blocks hide what
    // belongs to it.
    effect(() => {
      const temSaude = this.home.areas()?.includes(AreaInternaApp.SEGURO_SAUDE);
      if (!temSaude || this.saude.valor()?.length !== 0) return;
      untracked(() =>
        this.home.areas.update((areas) =>
          areas?.filter((area) => area !== AreaInternaApp.SEGURO_SAUDE),
        ),
      );
    });
  }

  /** Loads the insured people again: a relative may have begun or stopped sharing a card with the member. */
  protected readonly atualizarCarteirinhaFn = () =>
    this.gestaoPermissoesService.getDadosSeguradosGestaoPermissao(false).pipe(
      map(lerLista),
      tap((segurados) => this.saude.recurso.set(segurados)),
    );

  protected recarregar(): void {
    for (const { recurso } of this.linhas) if (recurso.status() === 'error') recurso.reload();
    if (this.semLinhas()) void this.buscarLinhas();
  }

  private readonly buscarLinhas = umaVez(() => this.home.carregarAreas());

  /**
   * Loads the cards of a line, if the member has it. The health line is loaded even if cards are switched off,
   * because other blocks depend on whether anybody is insured. The last answer stays while the next one loads,
   * and if the back end can't be reached.
   */
  private carregarLinha<T extends object>(
    area: AreaInternaApp,
    pedir: () => Resposta<T[]>,
  ): Linha<T> {
    const tem = computed(
      () =>
        (this.exibir() || area === AreaInternaApp.SEGURO_SAUDE) &&
        (this.semLinhas() || !!this.home.areas()?.includes(area)),
    );
    const pede = computed(() => tem() && (!this.semLinhas() || this.home.online()));
    const pedido = recurso({
      params: () => (pede() ? { vez: this.home.atualizacoes() } : undefined),
      stream: () => pedir().pipe(map(lerLista)),
    });
    const recusou = computed(() => !!pedido.error() && !ninguemRespondeu(pedido.error()));
    const valor = linkedSignal<{ vale: boolean; novo?: T[] }, T[] | undefined>({
      source: () => ({ vale: tem() && !recusou(), novo: valorDe(pedido) }),
      computation: (agora, antes) => (agora.vale ? (agora.novo ?? antes?.value) : undefined),
    });
    return { recurso: pedido, valor };
  }
}

interface Linha<T> {
  recurso: ResourceRef<T[] | undefined>;
  valor: Signal<T[] | undefined>;
}

function comoApolice(apolice: ApoliceVida): ApoliceCartaoVirtual {
  const { numero, nomeProdutos, proposta, certificado } = apolice;
  return {
    numeroApolice: numero,
    nomeProduto: nomeProdutos,
    numeroProposta: proposta,
    numeroCertificado: certificado,
  };
}
