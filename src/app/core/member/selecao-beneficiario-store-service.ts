import { Service, inject } from '@angular/core';
import { type Observable, firstValueFrom, map } from 'rxjs';

import { ehSeguradora } from '#core/config/environment';
import type { Plano } from '#core/models/plano';
import { PaginaPedida } from '#core/navigation/pagina-pedida';
import { AvisoService } from '#core/overlays/aviso-service';
import { AuthService } from '#core/session/auth-service';
import { ehOMembro } from '#core/session/eh-o-membro';
import { FalhaDaSelecao } from './falha-da-selecao';
import { SaudeSingularService } from './saude-singular-service';
import { ESCOLHER_BENEFICIARIO, type SelecaoBeneficiarioState } from './selecao-beneficiario-state';
import { StoreDoMembro } from './store-do-membro';

type AoEscolher = (state: SelecaoBeneficiarioState) => void;

/**
 * Which plan and person of a cooperative the app acts on. The choice is the member's: new lists from
 * the back end replace lists, and the choice only where it no longer exists. Insurers leave it empty.
 */
@Service()
export class SelecaoBeneficiarioStoreService extends StoreDoMembro<SelecaoBeneficiarioState> {
  private readonly authService = inject(AuthService);
  private readonly avisoService = inject(AvisoService);
  private readonly escolher = inject(ESCOLHER_BENEFICIARIO);
  private readonly falha = inject(FalhaDaSelecao);
  private readonly saudeSingularService = inject(SaudeSingularService);
  private selecaoEstaAtiva = false;
  private carregamento?: Promise<void>;
  private preenchimento?: Promise<void>;
  /** The family that is kept from the last time has been asked for anew. */
  private renovada = false;

  constructor() {
    super({});
    this.select('beneficiarioSelecionado').subscribe((pessoa) => {
      if (!pessoa) return;
      this.falha.tentar.set(undefined);
      this.falha.semPlano.set(false);
    });
    inject(PaginaPedida).paraQuem = () => this.lembrarEscolha();
  }

  /** The card of the selected person, or an empty text. */
  get carteiraStore(): string {
    return this.getSnapshot().beneficiarioSelecionado?.numeroCarteira ?? '';
  }

  /**
   * The state, now and after every change. Not a plain getter: it also loads the plans where they are
   * missing, and asks the member to choose where a choice is.
   */
  getState(): Observable<SelecaoBeneficiarioState> {
    void this.completar();
    return this.state.pipe(map((state) => ({ ...state })));
  }

  /** Gives the way back to the present choice. */
  lembrarEscolha(): () => void {
    const escolha = this.getSnapshot();
    return () => {
      if (!escolha.beneficiarioSelecionado || mesmaEscolha(escolha, this.getSnapshot())) return;
      this.setState(escolha);
      this.gravar();
    };
  }

  /** Takes a fresh list of plans. Without a choice, `offline` takes the first active one of several. */
  preencherPlanos(planos: Plano[], offline = false): Promise<void> {
    this.preenchimento = this.preencher(planos, offline);
    return this.preenchimento;
  }

  /** `aoTrocar` runs after a new choice, `aoManter` when the member confirmed the one there was. */
  async abrirSelecao(aoTrocar?: AoEscolher, aoManter?: AoEscolher): Promise<void> {
    if (this.selecaoEstaAtiva) return;
    const { sessao } = this;
    const antes = this.getSnapshot();
    if (!antes.planos?.length) {
      this.bloquearTroca();
      return;
    }

    this.selecaoEstaAtiva = true;
    const escolha = await this.escolher(antes).finally(() => (this.selecaoEstaAtiva = false));
    if (!escolha || sessao !== this.sessao) return;
    if (igual(escolha, this.getSnapshot())) {
      aoManter?.(escolha);
      return;
    }
    if (antes.beneficiarioSelecionado) this.avisarTroca();
    this.setState(escolha);
    this.gravar();
    aoTrocar?.(escolha);
  }

  /** The whole app goes on with somebody else. */
  avisarTroca(): void {
    void this.avisoService.mostrar('Troca realizada com sucesso!', 2000);
  }

  /** Asks for the family anew: who has left it is no longer selected. */
  async renovarFamilia(): Promise<void> {
    const { planoSelecionado } = this.getSnapshot();
    if (planoSelecionado) await this.carregarFamilia(planoSelecionado);
  }

  bloquearTroca(): void {
    this.setState({ permitirTroca: false });
    this.gravar();
  }

  clear(): void {
    this.reiniciar({});
    this.gravar();
  }

  protected override prefixo(): string {
    return 'SELECAO_BENEFICIARIO_STORE_KEY_';
  }

  protected override sobrevive(): boolean {
    return false;
  }

  protected override reiniciar(inicial: SelecaoBeneficiarioState): void {
    this.carregamento = undefined;
    this.preenchimento = undefined;
    this.renovada = false;
    this.falha.semPlano.set(false);
    this.falha.tentar.set(undefined);
    super.reiniciar(inicial);
  }

  private async preencher(planos: Plano[], offline: boolean): Promise<void> {
    const sessao = this.sessao;
    await this.restaurar();
    if (sessao !== this.sessao) return;

    const { planoSelecionado: antes, beneficiariosPlanoSelecionado: familia } = this.getSnapshot();
    const ativos = planos.filter(({ ativo }) => ativo !== false);
    const candidatos = ativos.length ? ativos : planos;
    const mantido = planos.find(
      (plano) =>
        mesmoPlano(plano, antes) &&
        // Whoever chose an ended plan wants it; one that has ended since makes way for another.
        (antes?.ativo === false || candidatos.includes(plano)),
    );
    const plano = mantido ?? (offline || candidatos.length === 1 ? candidatos[0] : undefined);
    if (!planos.length) {
      this.setState({ planos });
    } else if (mantido) {
      this.setState({
        planos,
        planoSelecionado: manterSeIgual(antes, mantido),
        permitirTroca: planos.length > 1 || familia?.length !== 1,
      });
    } else {
      // In one step: no request may carry the new plan and a person of the old one.
      this.setState({
        planos,
        planoSelecionado: plano,
        beneficiarioSelecionado: undefined,
        beneficiariosPlanoSelecionado: undefined,
        permitirTroca: true,
      });
    }
    this.gravar();
    if (plano) await this.carregarFamilia(plano);
  }

  private async completar(): Promise<void> {
    const sessao = this.sessao;
    await this.restaurar();
    if (!this.getSnapshot().planos && !ehSeguradora()) {
      await (this.carregamento ??= this.carregarPlanos().finally(
        () => (this.carregamento = undefined),
      ));
    }
    const { planoSelecionado: plano, beneficiarioSelecionado: pessoa } = this.getSnapshot();
    // The app may have ended before the people of the plan were there, or they may have changed.
    if (plano && !pessoa) this.preenchimento ??= this.carregarFamilia(plano);
    else if (plano && !this.renovada) {
      void this.renovarFamilia().then(() => {
        // Nobody takes the place of who has left the family.
        if (!this.getSnapshot().beneficiarioSelecionado) void this.completar();
      });
    }
    // Somebody else's list may be on its way to a choice.
    await this.preenchimento;
    const { planoSelecionado, beneficiarioSelecionado } = this.getSnapshot();
    if (sessao === this.sessao && (!planoSelecionado || !beneficiarioSelecionado)) {
      await this.abrirSelecao();
      // The window closes without a choice only where there was none to offer.
      const { planos, beneficiarioSelecionado: escolhido } = this.getSnapshot();
      if (sessao !== this.sessao || escolhido) return;
      if (planos?.length) this.falhar();
      else this.falha.semPlano.set(!ehSeguradora() && !this.falha.tentar());
    }
  }

  private falhar(): void {
    this.falha.semPlano.set(false);
    this.falha.tentar.set(() => this.getState());
  }

  private async carregarPlanos(): Promise<void> {
    const sessao = this.sessao;
    try {
      const resposta = await this.saudeSingularService.getPlanos();
      if (sessao !== this.sessao) return;
      if (resposta?.data) await this.preencherPlanos(resposta.data);
      else {
        this.bloquearTroca();
        if (this.saudeSingularService.semResposta) this.falhar();
        else this.falha.tentar.set(undefined);
      }
    } catch (error) {
      console.warn('Planos não carregados:', error);
      if (sessao === this.sessao) this.falhar();
    }
  }

  /**
   * A failure changes nothing; without a choice in this family, it is the member. Who only pays for several
   * others is asked.
   */
  private async carregarFamilia(plano: Plano): Promise<void> {
    const sessao = this.sessao;
    this.renovada = true;
    const familia = await firstValueFrom(
      this.saudeSingularService.getBeneficiarios(plano.identificadorPlano),
    ).catch(() => []);
    const { planos, planoSelecionado, beneficiarioSelecionado: antes } = this.getSnapshot();
    if (!familia.length || sessao !== this.sessao || !mesmoPlano(plano, planoSelecionado)) return;

    const mantido = familia.find((pessoa) => pessoa.numeroCarteira === antes?.numeroCarteira);
    const proprio = familia.find((pessoa) =>
      ehOMembro(pessoa, this.authService.currentUserValue?.usuario),
    );
    const unico = familia.length === 1 ? familia[0] : undefined;
    this.setState({
      beneficiariosPlanoSelecionado: familia,
      beneficiarioSelecionado: manterSeIgual(antes, mantido ?? proprio ?? unico),
      permitirTroca: planos?.length !== 1 || familia.length > 1,
    });
    this.gravar();
  }
}

function mesmaEscolha(uma: SelecaoBeneficiarioState, outra: SelecaoBeneficiarioState): boolean {
  return (
    mesmoPlano(uma.planoSelecionado, outra.planoSelecionado) &&
    uma.beneficiarioSelecionado?.numeroCarteira === outra.beneficiarioSelecionado?.numeroCarteira
  );
}

function mesmoPlano(um?: Plano, outro?: Plano): boolean {
  return um?.identificadorPlano === outro?.identificadorPlano;
}

/** The old record while nothing in it has changed, so that nobody loads anew for it. */
function manterSeIgual<T>(antes: T | undefined, depois: T): T {
  return antes && igual(antes, depois) ? antes : depois;
}

function igual(um: unknown, outro: unknown): boolean {
  return JSON.stringify(um) === JSON.stringify(outro);
}
