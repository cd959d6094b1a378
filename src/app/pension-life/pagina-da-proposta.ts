/*
 * Ties a page to one proposal and leads from it to a withdrawal. The number comes from the URL,
 * the store or the navigation state, and `detalhe` is loaded for it; a number in the URL is also
 * written back to the store as the chosen proposal. When the member returns from a face check that
 * was meant for a withdrawal, the page resumes the withdrawal by itself as soon as the detail has
 * arrived. Subclasses supply their own URL through `volta`.
 */
import { Directive, effect, inject, input, linkedSignal, untracked } from '@angular/core';

import { EventLoggerService } from '#core/device/event-logger-service';
import { consultaPor } from '#core/http/consulta';
import { dadosOuNada, exigirDados } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ToqueDeixado, aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import type { DetalheProposta } from '../lines/pension/previdencia';
import { PrevidenciaService } from '../lines/pension/previdencia-service';
import {
  BiometriaPrevidenciaService,
  type RetornoDaBiometria,
  SEGUIR_PARA_O_RESGATE,
} from './biometria-previdencia-service';
import { LinksPrevidenciaService } from './links-previdencia-service';
import { PropostasStore } from './propostas-store';

/**
 * The three origins are kept apart so that the computation of `numero` can tell which of them has
 * changed.
 */
type Fontes = Record<'daRota' | 'escolhida' | 'aberta', string | undefined>;

/** Base class of the pages about the chosen proposal. From these pages a withdrawal can begin. */
@Directive()
export abstract class PaginaDaProposta {
  private readonly store = inject(PropostasStore);
  protected readonly biometria = inject(BiometriaPrevidenciaService);
  protected readonly eventLogger = inject(EventLoggerService);
  protected readonly links = inject(LinksPrevidenciaService);
  protected readonly navegacaoService = inject(NavegacaoService);
  protected readonly previdenciaService = inject(PrevidenciaService);

  /** Used only if no proposal has been chosen yet. */
  readonly proposta = input<{ numero: string }>();
  readonly numeroProposta = input<string>();
  readonly dados = input<RetornoDaBiometria>();

  /** The number from the URL, until the member chooses another proposal. */
  protected readonly numero = linkedSignal<Fontes, string | undefined>({
    source: () => ({
      daRota: this.numeroProposta(),
      escolhida: this.store.selecionada()?.numero,
      aberta: this.proposta()?.numero,
    }),
    // On the first run there is no `antes`, so the URL wins. With '10' in the URL and '20' then
    // chosen in the store, `escolhida` differs from before and the result is '20'. The proposal
    // from the navigation state counts last.
    computation: ({ daRota, escolhida, aberta }, antes) =>
      (antes && antes.source.escolhida !== escolhida ? escolhida : daRota) ?? escolhida ?? aberta,
  });
  protected readonly detalhe = consultaPor(
    this.numero,
    (numero) => this.previdenciaService.getDetalheProposta(numero),
    exigirDados,
  );

  /** `volta` is this page's URL: the face check returns there. */
  protected readonly resgatar = umaVez(async (detalheProposta: DetalheProposta, volta: string) => {
    if (!detalheProposta.permiteResgate) return;
    const { numero, permiteSimularResgate } = detalheProposta.dadosProposta;
    const verificada = await this.aindaNesta(this.biometria.verificada());
    // Without a simulation the withdrawal goes on in a portal. Its link is fetched before the face
    // check, so no check is started when there is no link to lead to; `abrir` then gets the empty
    // result.
    if (!permiteSimularResgate) {
      const portal = await this.aindaNesta(dadosOuNada(this.previdenciaService.getLinkResgate()));
      if (verificada || !portal) this.links.abrir(portal);
      else await this.biometria.verificarBiometria(volta, portal);
    } else if (verificada) {
      await this.navegacaoService.avancar(['/produtos/previdencia-simulador-resgate', numero], {
        state: { detalheProposta },
      });
    } else {
      // The suffix sets this return apart from the plain `volta` that the portal case uses.
      await this.biometria.verificarBiometria(volta + SEGUIR_PARA_O_RESGATE);
    }
  });

  protected abstract volta(): string;

  constructor() {
    // Runs again when the list or the URL changes, so a number that came before the list is still
    // selected later. A number that isn't in the list selects nothing. `untracked` keeps signals
    // read inside the store from becoming dependencies.
    effect(() => {
      const proposta = this.store
        .propostas()
        .find(({ numero }) => numero === this.numeroProposta());
      if (proposta) untracked(() => this.store.selecionar(proposta));
    });
    // Both `resgatar` and a subclass's `volta` may read `numero`. Without `untracked`, choosing
    // another proposal would run this effect again and could start a second withdrawal.
    effect(() => {
      if (!this.detalhe.hasValue() || !this.biometria.voltouParaOResgate(this.dados())) return;
      const detalhe = this.detalhe.value();
      untracked(() => void this.resgatar(detalhe, this.volta()));
    });
  }

  /** Like `aindaAqui`, but also stops the tap's action if the member has chosen another proposal. */
  protected async aindaNesta<T>(resposta: Promise<T>): Promise<T> {
    // Read before the wait, to be compared with the number after it. Throwing, instead of
    // returning, keeps the caller's next steps from acting on the wrong proposal.
    const numero = this.numero();
    const recebida = await aindaAqui(resposta);
    if (numero !== this.numero()) throw new ToqueDeixado();
    return recebida;
  }
}
