import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { ehFaculdade, ehSeguradora, environment } from '#core/config/environment';
import { dadosOuNada, dadosSeHouver } from '#core/http/dados-da-resposta';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { AuthService } from '#core/session/auth-service';
import { cpfLogado } from '#core/session/usuario-logado';
import { ConfigStore } from '#core/settings/config-store';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { PlataformaStore } from '#core/settings/plataforma-store';
import { Store } from '#core/state/store';
import { gravarLocal, lerListaLocal } from '#core/storage/local-json';
import { ProdutosDoMembroService, type RamosUsuario } from './produtos-do-membro-service';
import { SaudeSingularService } from './saude-singular-service';
import { SelecaoBeneficiarioStoreService } from './selecao-beneficiario-store-service';

/** The areas of the last time. */
const AREAS = 'AREAS_DO_MEMBRO';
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

  private emCurso?: Promise<void>;
  /** The areas of the last time, while they stand in for those that are on their way. */
  private ultimas?: number[];

  constructor() {
    super({ inativos: [], erro: true });
  }

  /** Ends when all is known that could be loaded; a failed request only leaves out its own areas. */
  obterAreas(versaoApp?: string, sistemaOperacional?: string): Promise<void> {
    const pedido = this.carregar(versaoApp, sistemaOperacional).finally(() => {
      if (this.emCurso === pedido) this.emCurso = undefined;
    });
    this.emCurso = pedido;
    return pedido;
  }

  /** Asks only when they are neither known nor on their way. Those of the last time don't count as known. */
  async garantirAreas(): Promise<void> {
    if (!this.getSnapshot().areas || this.ultimas) await (this.emCurso ?? this.obterAreas());
  }

  private async carregar(versaoApp?: string, sistemaOperacional?: string): Promise<void> {
    // Pages that are still open at a log-out ask once more; the next member must not get that answer.
    const { emCurso, membro } = this;
    if (membro === undefined) return;
    const seguradora = ehSeguradora();
    const cooperativa =
      !seguradora && !ehFaculdade() && !this.plataformaStore.is(TipoPlataforma.FaculdadeVestra);
    const comRamos = this.temRamos(seguradora);
    if (!seguradora && !cooperativa && !comRamos) {
      // Nothing to ask for, but whoever waits for the areas must not wait for ever.
      if (!this.getSnapshot().areas) this.setState({ areas: [] });
      return;
    }
    if (seguradora && comRamos) this.comecarComAsUltimas();

    const [kovat, planos, profissional, ramos] = await Promise.all([
      seguradora && this.temKovat(),
      cooperativa && this.temPlanos(membro, emCurso, versaoApp, sistemaOperacional),
      cooperativa && this.ehProfissional(),
      // Refused is not the same as none.
      comRamos &&
        firstValueFrom(dadosSeHouver(this.produtosDoMembro.getRamos()))
          .then(codigos)
          .catch(() => undefined),
    ]);
    if (membro !== this.membro) return;

    const conhecidos = comRamos && !ramos ? this.ramosConhecidos() : [];
    // Only a list takes from a member what they had.
    const erro = ramos === undefined || conhecidos.length > 0;
    const novas = [
      ...(kovat ? [AreaInternaApp.KOVAT] : []),
      ...(planos ? [AreaInternaApp.PLANO_SAUDE] : []),
      ...(profissional ? [AreaInternaApp.PROFISSIONAL] : []),
      ...(ramos || conhecidos),
    ];
    if (ramos) gravarLocal(AREAS, novas);
    // Whoever has begun with the same areas doesn't ask for all a second time.
    const areas = this.ultimas?.join() === novas.join() ? this.ultimas : novas;
    this.ultimas = undefined;
    this.setState({ ...(comRamos && { erro }), areas });
  }

  /** An insurer's home waits for the areas before it asks for the cards: at a start these are seldom others. */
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
  }

  private get membro(): string | undefined {
    return cpfLogado(this.authService.currentUserValue);
  }

  /** An insurer's members have branches. Elsewhere the platform tabs tell whether they are worth asking for. */
  private temRamos(seguradora: boolean): boolean {
    const plataformas = this.configStore.getSnapshot().plataformas ?? [];
    const deSeguros: number[] = [TipoPlataforma.Odonto, TipoPlataforma.Vozodiz];
    return seguradora || plataformas.some(({ ativo, tipo }) => ativo && deSeguros.includes(tipo));
  }

  private async temKovat(): Promise<boolean> {
    return !!(await dadosOuNada(this.produtosDoMembro.getApolicesKovat()))?.length;
  }

  private async temPlanos(
    membro: string,
    antes?: Promise<void>,
    versaoApp?: string,
    sistemaOperacional?: string,
  ): Promise<boolean> {
    // At a start the areas are asked for twice: the tabs may tell of more.
    await antes;
    if ((await this.saudeSingularService.getPlanosRecentes())?.length) return true;
    const resposta = await this.saudeSingularService
      .getPlanos(false, versaoApp, sistemaOperacional)
      .catch(() => null);
    if (membro !== this.membro) return false;
    if (resposta?.data) void this.selecao.preencherPlanos(resposta.data);
    else this.selecao.bloquearTroca();
    return !!resposta?.data?.length;
  }

  /** A cooperated doctor, where the professional area is on. */
  private async ehProfissional(): Promise<boolean> {
    if (!this.authService.currentUserValue?.usuario.crm) return false;
    const { idTenant } = environment;
    const chaves = await dadosOuNada(
      this.configuracaoService.obterConfiguracaoApp(true, { idTenant }),
    );
    return !!chaves?.some(({ chave, valor }) => chave === 'profissional' && valor === 'true');
  }

  /** A member doesn't lose them because they can't be loaded anew, not even when the app starts so. */
  private ramosConhecidos(): number[] {
    const soRamos = (areas?: number[] | null) =>
      areas?.filter((area) => !SEM_RAMO.includes(area)) ?? [];
    const ramos = soRamos(this.getSnapshot().areas);
    return ramos.length ? ramos : soRamos(lerListaLocal(AREAS));
  }
}

/** Null where no list has come: whoever has no plan may get none. */
function codigos(ramos: RamosUsuario | null): number[] | null {
  const ramo = ramos?.resultado?.listaRamos?.ramo;
  if (!ramo) return null;
  const lidos = ramo.map(({ codigo }) => Number(codigo)).filter(Boolean);
  // Branches without codes are not the same as none.
  if (ramo.length && !lidos.length) throw new Error('Os ramos vieram sem os códigos');
  return lidos;
}
