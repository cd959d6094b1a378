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
 * The plan and the person that a cooperative's app acts on. The member chooses them. New lists from the back
 * end only change that choice if it no longer exists. In an insurer's app this stays empty.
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
  /** Whether the family has been loaded anew in this session. */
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

  /** The card number of the selected person, or an empty text. */
  get carteiraStore(): string {
    return this.getSnapshot().beneficiarioSelecionado?.numeroCarteira ?? '';
  }

  /**
   * Gives the state, now and after every change. It also loads the plans if they are missing, and asks the
   * member to choose if nobody is selected.
   */
  getState(): Observable<SelecaoBeneficiarioState> {
    void this.completar();
    return this.state.pipe(map((state) => ({ ...state })));
  }

  /** Gives a function that brings the present choice back. */
  lembrarEscolha(): () => void {
    const escolha = this.getSnapshot();
    return () => {
      if (!escolha.beneficiarioSelecionado || mesmaEscolha(escolha, this.getSnapshot())) return;
      this.setState(escolha);
      this.gravar();
    };
  }

  /**
   * Takes over a new list of plans. If the member has chosen none, a single plan is selected. With `offline`,
   * the first active one is selected even if there are several.
   */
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
    const escolha = await this.escolher(antes).finally(() => {
      if (sessao === this.sessao) this.selecaoEstaAtiva = false;
    });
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

  /** Tells the member that the whole app now shows another person. */
  avisarTroca(): void {
    void this.avisoService.mostrar('Troca realizada com sucesso!', 2000);
  }

  /** Loads the family anew. A person who has left it is no longer selected. */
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
    this.selecaoEstaAtiva = false;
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
        // Keep an ended plan only if it had already ended when the member chose it. Otherwise another plan
        // takes its place.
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
    // Load the family if nobody is selected: the app may have been closed before it was there. Also load it
    // once in each session, because it may have changed.
    if (plano && !pessoa) this.preenchimento ??= this.carregarFamilia(plano);
    else if (plano && !this.renovada) {
      void this.renovarFamilia().then(() => {
        // The selected person may have left the family, without another one taking their place: ask the member.
        if (!this.getSnapshot().beneficiarioSelecionado) void this.completar();
      });
    }
    // Another caller may have passed on a list of plans that leads to a choice: wait for it.
    await this.preenchimento;
    const { planoSelecionado, beneficiarioSelecionado } = this.getSnapshot();
    if (sessao === this.sessao && (!planoSelecionado || !beneficiarioSelecionado)) {
      await this.abrirSelecao();
      // If nobody is selected even now, the window had nobody to offer.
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
   * Loads the family of a plan and selects a person in it: the one selected before, or the member, or the only
   * one. If none of these is there, the member is asked later: they pay for several others. If the family can't
   * be loaded, nothing changes.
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

/** Gives the old record if nothing in it has changed: a new one would make pages load their data again. */
function manterSeIgual<T>(antes: T | undefined, depois: T): T {
  return antes && igual(antes, depois) ? antes : depois;
}

function igual(um: unknown, outro: unknown): boolean {
  return JSON.stringify(um) === JSON.stringify(outro);
}
