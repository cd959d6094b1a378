import { Service, inject, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { ehFaculdade, ehSeguradora, environment } from '#core/config/environment';
import { dadosOuNada, dadosSeHouver, semSegurar } from '#core/http/dados-da-resposta';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { AuthService } from '#core/session/auth-service';
import { cpfLogado } from '#core/session/usuario-logado';
import { ConfigStore } from '#core/settings/config-store';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { PlataformaStore } from '#core/settings/plataforma-store';
import { Store } from '#core/state/store';
import { comPrazo } from '#core/storage/com-prazo';
import { gravarLocal, lerListaLocal, lerLocal } from '#core/storage/local-json';
import { ProdutosDoMembroService, type RamosUsuario } from './produtos-do-membro-service';
import { SaudeSingularService } from './saude-singular-service';
import { SelecaoBeneficiarioStoreService } from './selecao-beneficiario-store-service';

/** The key in local storage of the last known areas. */
const AREAS = 'AREAS_DO_MEMBRO';
/** The key in local storage that says whether the tenant had switched on the professional area. */
const COM_AREA_PROFISSIONAL = 'COM_AREA_PROFISSIONAL';
/** In ms. How long the other areas wait for the insurance branches, and for the professional area. */
const ESPERA = 15_000;
const SEM_RAMO: readonly number[] = [
  AreaInternaApp.KOVAT,
  AreaInternaApp.PLANO_SAUDE,
  AreaInternaApp.PROFISSIONAL,
];

export interface AreasAppState {
  /** Product areas and codes of insurance branches; absent until they are known. */
  areas?: number[];
  inativos: number[];
  /** The insurance branches could not be loaded. */
  erro: boolean;
}

/** The product lines that the member owns, which decide what the app offers. */
@Service()
export class AreasAppStoreService extends Store<AreasAppState> {
  private readonly authService = inject(AuthService);
  private readonly configStore = inject(ConfigStore);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly plataformaStore = inject(PlataformaStore);
  private readonly saudeSingularService = inject(SaudeSingularService);
  private readonly selecao = inject(SelecaoBeneficiarioStoreService);
  private readonly produtosDoMembro = inject(ProdutosDoMembroService);

  /** The cooperative's health plans could not be loaded, so it isn't known whether the member has any. */
  readonly semPlanos = signal(false);

  private emCurso?: Promise<void>;
  /** The last known areas, while they serve until the new ones have been loaded. */
  private ultimas?: number[];

  constructor() {
    super({ inativos: [], erro: true });
  }

  /** Ends when everything that can be loaded is known. A request that fails only leaves out its own areas. */
  obterAreas(versaoApp?: string, sistemaOperacional?: string): Promise<void> {
    const pedido = this.carregar(versaoApp, sistemaOperacional).finally(() => {
      if (this.emCurso === pedido) this.emCurso = undefined;
    });
    this.emCurso = pedido;
    return pedido;
  }

  /**
   * Loads the areas, unless they are known or being loaded. Areas from an earlier start don't count as known.
   */
  async garantirAreas(): Promise<void> {
    if (!this.getSnapshot().areas || this.ultimas) await (this.emCurso ?? this.obterAreas());
  }

  private async carregar(versaoApp?: string, sistemaOperacional?: string): Promise<void> {
    // Note for which member this loads. Pages that are still open at a log-out ask once more, and the next
    // member must not get that answer.
    const { emCurso, membro } = this;
    if (membro === undefined) return;
    const seguradora = ehSeguradora();
    const cooperativa =
      !seguradora && !ehFaculdade() && !this.plataformaStore.is(TipoPlataforma.FaculdadeVestra);
    const comRamos = this.temRamos(seguradora);
    if (!seguradora && !cooperativa && !comRamos) {
      // There is nothing to load. Set an empty list all the same: pages wait for one.
      if (!this.getSnapshot().areas) this.setState({ areas: [] });
      return;
    }
    if (seguradora && comRamos) this.comecarComAsUltimas();

    const pedido =
      comRamos && firstValueFrom(dadosSeHouver(this.produtosDoMembro.getRamos())).then(codigos);
    // Without any known branches, an insurer's app has next to nothing to show: wait for the list.
    const semPressa = seguradora && !this.ramosConhecidos().length;
    const cooperado = cooperativa && this.ehProfissional(membro);
    const [kovat, planos, profissional, ramos] = await Promise.all([
      seguradora && this.temKovat(),
      cooperativa && this.temPlanos(membro, emCurso, versaoApp, sistemaOperacional),
      cooperado && comPrazo(cooperado, ESPERA).catch(estavaLigada),
      // A refusal gives undefined: it doesn't mean that the member has no branches.
      pedido && (semPressa ? pedido : comPrazo(pedido, ESPERA)).catch(() => undefined),
    ]);
    if (membro !== this.membro) return;
    // In the college's area, neither the plans nor the professional switch are read: keep what is known of them.
    if (cooperativa) this.semPlanos.set(planos === undefined);
    const conhecidas = seguradora || cooperativa ? [] : (this.getSnapshot().areas ?? []);
    this.definir(
      [
        ...(kovat ? [AreaInternaApp.KOVAT] : []),
        ...(planos ? [AreaInternaApp.PLANO_SAUDE] : []),
        ...(profissional ? [AreaInternaApp.PROFISSIONAL] : []),
        ...conhecidas.filter((area) => SEM_RAMO.includes(area)),
      ],
      ramos,
    );
    if (pedido && ramos === undefined) void this.acrescentarDepois(pedido, membro);
    if (cooperado) void this.acrescentarProfissional(cooperado);
  }

  /** The branches may come after the time limit: they count as soon as they are there. */
  private async acrescentarDepois(pedido: Promise<number[] | null>, membro: string): Promise<void> {
    const ramos = await pedido.catch(() => undefined);
    const { areas } = this.getSnapshot();
    if (ramos === undefined || !areas || membro !== this.membro) return;
    this.ultimas = areas;
    this.definir(
      areas.filter((area) => SEM_RAMO.includes(area)),
      ramos,
    );
  }

  /** Adds the professional area when the settings that switch it on come after the time limit. */
  private async acrescentarProfissional(cooperado: Promise<boolean>): Promise<void> {
    const profissional = await cooperado;
    const { areas } = this.getSnapshot();
    if (profissional && areas && !areas.includes(AreaInternaApp.PROFISSIONAL))
      this.setState({ areas: [...areas, AreaInternaApp.PROFISSIONAL] });
  }

  /**
   * Stores the areas. `ramos` are the insurance branches: undefined if they could not be loaded, null if the
   * answer has no list, false if the member can't have any.
   */
  private definir(outras: readonly number[], ramos?: readonly number[] | null | false): void {
    const comRamos = ramos !== false;
    const conhecidos = comRamos && !ramos ? this.ramosConhecidos() : [];
    // Without a new list, the member keeps the branches that are already known, and `erro` is true.
    const erro = ramos === undefined || conhecidos.length > 0;
    const novas = [...outras, ...(ramos || conhecidos)];
    if (ramos) gravarLocal(AREAS, novas);
    // If nothing has changed, keep the same list: a new one would make the home load everything again.
    const areas = this.ultimas?.join() === novas.join() ? this.ultimas : novas;
    this.ultimas = undefined;
    this.setState({ ...(comRamos && { erro }), areas });
  }

  /**
   * Begins with the last known areas. An insurer's home waits for the areas before it loads the cards, and
   * since the last start they have seldom changed.
   */
  private comecarComAsUltimas(): void {
    if (this.getSnapshot().areas) return;
    const areas = lerListaLocal<number>(AREAS);
    if (!areas?.length) return;
    this.ultimas = areas;
    this.setState({ areas, erro: false });
  }

  inativarArea(area: number): void {
    const { inativos } = this.getSnapshot();
    if (!inativos.includes(area)) this.setState({ inativos: [...inativos, area] });
  }

  clear(): void {
    this.setState({ areas: undefined });
  }

  protected override reiniciar(inicial: AreasAppState): void {
    super.reiniciar(inicial);
    this.emCurso = undefined;
    this.ultimas = undefined;
    this.semPlanos.set(false);
  }

  private get membro(): string | undefined {
    return cpfLogado(this.authService.currentUserValue);
  }

  /**
   * Whether to ask for insurance branches. An insurer's members have them. In the other apps, the platform tabs
   * tell whether the member may have any.
   */
  private temRamos(seguradora: boolean): boolean {
    const plataformas = this.configStore.getSnapshot().plataformas ?? [];
    const deSeguros: number[] = [TipoPlataforma.Odonto, TipoPlataforma.Vozodiz];
    return seguradora || plataformas.some(({ ativo, tipo }) => ativo && deSeguros.includes(tipo));
  }

  private async temKovat(): Promise<boolean> {
    return !!(await dadosOuNada(semSegurar(this.produtosDoMembro.getApolicesKovat())))?.length;
  }

  /** Undefined if the plans could not be loaded, and none are stored. */
  private async temPlanos(
    membro: string,
    antes?: Promise<void>,
    versaoApp?: string,
    sistemaOperacional?: string,
  ): Promise<boolean | undefined> {
    // At the app's start the areas are loaded twice, because the tabs may call for more of them. Wait for the
    // first time: its plans can be used again.
    await antes;
    if ((await this.saudeSingularService.getPlanosRecentes())?.length) return true;
    const resposta = await this.saudeSingularService
      .getPlanos(false, versaoApp, sistemaOperacional)
      .catch(() => null);
    if (membro !== this.membro) return false;
    if (resposta?.data) void this.selecao.preencherPlanos(resposta.data);
    else this.selecao.bloquearTroca();
    if (!resposta && this.saudeSingularService.semResposta) return undefined;
    return !!resposta?.data?.length;
  }

  /**
   * Whether the member is a cooperated doctor, and the tenant has switched on the professional area. If the
   * settings can't be loaded, their last known state counts.
   */
  private async ehProfissional(membro: string): Promise<boolean> {
    if (!this.authService.currentUserValue?.usuario.crm) return false;
    const { idTenant } = environment;
    const chaves = await dadosOuNada(
      this.configuracaoService.obterConfiguracaoApp(true, { idTenant }),
    );
    if (membro !== this.membro) return false;
    if (!chaves) return estavaLigada();
    const ligada = chaves.some(({ chave, valor }) => chave === 'profissional' && valor === 'true');
    gravarLocal(COM_AREA_PROFISSIONAL, ligada);
    return ligada;
  }

  /**
   * The last known branches, also from before the app's start. The member keeps them when they can't be loaded
   * anew.
   */
  private ramosConhecidos(): number[] {
    const soRamos = (areas?: number[] | null) =>
      areas?.filter((area) => !SEM_RAMO.includes(area)) ?? [];
    const ramos = soRamos(this.getSnapshot().areas);
    return ramos.length ? ramos : soRamos(lerListaLocal(AREAS));
  }
}

/** Whether the tenant had switched on the professional area when that was last known. */
function estavaLigada(): boolean {
  return !!lerLocal<boolean>(COM_AREA_PROFISSIONAL);
}

/** Null when the answer has no list: members without a plan may get none. */
function codigos(ramos: RamosUsuario | null): number[] | null {
  const ramo = ramos?.resultado?.listaRamos?.ramo;
  if (!ramo) return null;
  const lidos = ramo.map(({ codigo }) => Number(codigo)).filter(Boolean);
  // A list of branches without codes can't be read. It doesn't mean that there are none.
  if (ramo.length && !lidos.length) throw new Error('Os ramos vieram sem os códigos');
  return lidos;
}
