/*
 * Loads the member's balance, proposals and sections as three separate resources, so one can fail
 * without the others. Amounts pass through a chain: `reserva` joins the summary with the face
 * check, `liberada` says whether they may be seen, `aVista` whether the member wants to see them,
 * and `valor` applies this to each text. Loading the proposals also fills the store that the
 * details and statement pages read. On a return to the page the balance and the proposals are
 * loaded again.
 */
import { Component, DestroyRef, computed, inject, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { filter, forkJoin, map, tap } from 'rxjs';

import { jaChegaram, listaDe, recurso, valorDe } from '#core/http/consulta';
import { dadosOuNulo, dadosSeHouver } from '#core/http/dados-da-resposta';
import { AreaInternaApp } from '#core/models/area-interna-app';
import type { Secao } from '#core/models/secao';
import { TamanhoBlocoPlanoSaude } from '#core/models/tamanho-bloco-plano-saude';
import { TipoAcaoSecao } from '#core/models/tipo-acao-secao';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { aoReabrir, aoVoltar } from '#core/navigation/ao-voltar';
import { temDestino } from '#core/navigation/ler-rota';
import { aindaAqui, marcarLugar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BlocosDeSecoesComponent } from '#ui/display/home-de-linha/blocos-de-secoes-component';
import { HomeDeLinha } from '#ui/display/home-de-linha/home-de-linha';
import { ListaDeDadosComponent } from '#ui/display/lista-de-dados/lista-de-dados-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { BiometriaFacialService } from '../../auth/biometrics/biometria-facial-service';
import { ConsultoriaPrevidenciaService } from '../../lines/pension/consultoria-previdencia-service';
import type { PropostaResumida, ResumoProposta } from '../../lines/pension/previdencia';
import { PrevidenciaService } from '../../lines/pension/previdencia-service';
import { SecoesDaLinhaService } from '../../lines/home/secoes-da-linha-service';
import { BiometriaPrevidenciaService } from '../biometria-previdencia-service';
import { LinksPrevidenciaService, acoesDaPrevidencia } from '../links-previdencia-service';
import { VALOR_OCULTO, descreverProposta, existeValorProposta } from '../propostas';
import { PropostasStore } from '../propostas-store';
import {
  FILTROS_DE_PROPOSTA,
  type FiltroDeProposta,
  FiltroDePropostasComponent,
} from './filtro-de-propostas-component';
import { RentabilidadeDosFundosComponent } from './rentabilidade-dos-fundos-component';

/**
 * Serves both as the section's title and as the mark by which `onAcaoSecao` recognises it, so a
 * section from the service with this name is treated in the same way.
 */
const CONSULTORIA = 'Previdência Consultoria';

/**
 * Has neither a route nor a link of its own. The link is fetched when the member taps the section.
 */
const SECAO_DA_CONSULTORIA: Secao = {
  id: 1648,
  nome: CONSULTORIA,
  tipo: TipoAcaoSecao.Link,
  abriEmWebView: true,
  exibirPlanoSaude: true,
  tamanhoBlocoPlanoSaude: TamanhoBlocoPlanoSaude.Pequeno,
  icone: 'fal fa-comments-alt',
  eventLoggerClick: 'click_consultoria_previdencia_SV',
};

/** The home of the pension line: the balance, the proposals, and the yields of the funds. */
@Component({
  selector: 'produtos-previdencia',
  imports: [
    BlocosDeSecoesComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    ListaDeDadosComponent,
    RentabilidadeDosFundosComponent,
    VazioComponent,
  ],
  templateUrl: './previdencia-home-page.html',
  styleUrl: './previdencia-home-page.scss',
  host: { line: 'previdencia' },
})
export class PrevidenciaHomePage extends HomeDeLinha {
  private readonly biometria = inject(BiometriaPrevidenciaService);
  private readonly biometriaFacialService = inject(BiometriaFacialService);
  private readonly consultoriaService = inject(ConsultoriaPrevidenciaService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly folhaService = inject(FolhaService);
  private readonly links = inject(LinksPrevidenciaService);
  private readonly previdenciaService = inject(PrevidenciaService);
  private readonly secoesDaLinhaService = inject(SecoesDaLinhaService);
  private readonly store = inject(PropostasStore);

  protected readonly actions = acoesDaPrevidencia();
  protected readonly descreverProposta = descreverProposta;
  protected readonly rotulos = FILTROS_DE_PROPOSTA;
  /**
   * Proposals without a balance are hidden at first, until the member picks another filter.
   */
  protected readonly filtro = signal<FiltroDeProposta>('ComSaldo');

  /**
   * `forkJoin` emits once both answers are complete, so the summary and the verification belong to
   * the same load. If either fails, the whole resource fails. An answer without a summary becomes
   * {}, which the readers below accept.
   */
  protected readonly reserva = recurso({
    stream: () =>
      forkJoin({
        verificada: this.biometria.verificada(),
        resumo: dadosSeHouver(this.previdenciaService.getResumoProposta()).pipe(
          map((dados) => dados?.resumoProposta ?? {}),
        ),
      }),
  });
  /**
   * The list is put in the store as a side effect of loading, so each reload refreshes it for the
   * other pages too. An answer without proposals is stored as an empty list.
   */
  protected readonly propostas = recurso({
    stream: () =>
      dadosSeHouver(this.previdenciaService.getPropostaCliente()).pipe(
        map((dados) => dados?.proposta ?? []),
        tap((propostas) => this.store.guardar(propostas)),
      ),
  });
  protected readonly reservaChegou = jaChegaram(this.reserva);
  protected readonly propostasChegaram = jaChegaram(this.reserva, this.propostas);
  /**
   * The consultancy is added after the sections of the service, and only if there are any. An
   * empty answer stays empty, so the page doesn't end up with the consultancy as its one section.
   */
  protected readonly secoes = recurso({
    stream: () =>
      this.secoesDaLinhaService
        .obter(AreaInternaApp.PREVIDENCIA)
        .pipe(map((secoes) => (secoes.length ? [...secoes, SECAO_DA_CONSULTORIA] : []))),
  });

  /**
   * Gives {} when the resource has no value, so the computed values below can read its fields
   * without checking for that.
   */
  private readonly resumo = computed<ResumoProposta>(() => valorDe(this.reserva)?.resumo ?? {});
  /**
   * Amounts are visible only if the back end has sent them. If it has masked them, another face check is
   * needed.
   */
  private readonly liberada = computed(
    () =>
      this.reserva.hasValue() &&
      this.reserva.value().verificada &&
      this.resumo().saldoTotal?.includes('*') === false,
  );
  /**
   * Follows `liberada`, but the member can override it. When `liberada` changes, the override is
   * lost: amounts appear once they are released and vanish when they no longer are.
   */
  protected readonly aVista = linkedSignal(() => this.liberada());
  /**
   * A type such as '3' becomes 3. A missing one or one that isn't a number gives NaN, which ends
   * as 0.
   */
  protected readonly perfil = computed(() => Number(this.resumo().tipoInvestidor) || 0);
  protected readonly composicao = computed(() => [
    { rotulo: 'Saldo individual', valor: this.valor(this.resumo().saldoIndividual) },
    { rotulo: 'Saldo empresarial', valor: this.valor(this.resumo().saldoEmpresarial) },
    { rotulo: 'Futuro Planejado', valor: this.valor(this.resumo().saldoFuturoPlanejado) },
  ]);
  /**
   * For 'ComSaldo' the right side is true and keeps proposals with a value; for 'SemSaldo' it is
   * false and keeps those without. This needs `existeValorProposta` to return a real boolean,
   * since the comparison is strict.
   */
  protected readonly filtradas = computed(() =>
    listaDe(this.propostas).filter(
      (proposta) =>
        this.filtro() === 'Todas' ||
        existeValorProposta(proposta) === (this.filtro() === 'ComSaldo'),
    ),
  );

  /** Cancelled by the next tap: the member may have given up the face check of the last one. */
  private esperaDoCadastro?: { unsubscribe(): void };

  /**
   * There are three cases. If the amounts are released, the tap just shows or hides them. If the
   * member is verified but the loaded amounts are masked or missing, a reload asks for them again,
   * and `aVista` follows once they arrive unmasked. Otherwise the face check comes first.
   */
  protected readonly alternarValores = umaVez(async () => {
    if (this.liberada()) this.aVista.update((aVista) => !aVista);
    else if (await aindaAqui(this.biometria.verificada())) this.recarregar();
    else await this.biometria.verificarBiometria();
  });

  protected readonly onAcaoSecao = umaVez(async (secao: Secao) => {
    // The link is looked up only if neither route of the section leads anywhere, so a destination
    // configured for the consultancy takes precedence.
    if (secao.nome === CONSULTORIA && ![secao.rota, secao.rotaExtra].some(temDestino)) {
      const linkExterno = await aindaAqui(
        this.consultoriaService.obterLink().catch(() => undefined),
      );
      // A failed request and an answer without a link end alike: `abrir` gets undefined, and the
      // section isn't opened.
      if (!linkExterno) return this.links.abrir(undefined);
      // A copy, because the section may be the shared constant. Writing the link into that object
      // would keep it for later taps.
      secao = { ...secao, linkExterno };
    }
    await this.secoesDaLinhaService.abrir(secao, {
      idSegmento: TipoPlataforma.Previdencia,
      defaultHref: this.volta('/produtos/previdencia'),
    });
  });

  constructor() {
    super();
    this.eventLogger.logPageView('previdencia-home');
    // Drops a wait that is still open, so that its late answer can't move the member to the
    // registration page.
    aoReabrir(() => this.esperaDoCadastro?.unsubscribe());
    // The member may have passed the face check in the meantime, and then the masked amounts have
    // to be fetched again.
    aoVoltar(() => this.recarregar());
  }

  /**
   * Hides a text for any of three reasons: the member has hidden amounts, there is no text, or it
   * contains '*'. The mask is tested for each text, since `liberada` looks at the total balance
   * alone.
   */
  protected valor(texto: string | null | undefined): string {
    return this.aVista() && texto && !texto.includes('*') ? texto : VALOR_OCULTO;
  }

  protected async filtrar(): Promise<void> {
    const novo = await this.folhaService.abrir<FiltroDePropostasComponent, FiltroDeProposta>(
      () => Promise.resolve(FiltroDePropostasComponent),
      { filtro: this.filtro() },
    );
    // Closing the sheet without confirming gives no value, and the filter then stays as it was.
    if (novo) this.filtro.set(novo);
  }

  protected abrirOpcoes(proposta: PropostaResumida): Promise<void> {
    return this.oferecer('Opções da proposta', [
      {
        label: 'Dados da proposta',
        description: 'Informações contratuais do seu plano de previdência.',
        // The path has no number, so the proposal must be in the store before the navigation: the
        // details page takes its number from there, and from the state if nothing is chosen.
        abrir: () => {
          this.store.selecionar(proposta);
          return this.navegacaoService.avancar('/produtos/previdencia-detalhes', {
            state: { proposta },
          });
        },
      },
      {
        label: 'Dados cadastrais',
        description: 'Atualize seu e-\u2060mail e telefone de contato e acesso',
        abrir: () => this.abrirDadosCadastrais(),
      },
    ]);
  }

  /**
   * Opens the registration data after a face check. The check and the request run side by side,
   * and the navigation waits for both.
   */
  private abrirDadosCadastrais(): void {
    // Must be marked before the wait begins, because `aqui` later tells whether the member is
    // still at the place of the tap.
    const aqui = marcarLugar();
    // Without this, two taps would leave two waits open, and both could navigate.
    this.esperaDoCadastro?.unsubscribe();
    // `forkJoin` emits at most once, after both sources have completed. If the face check
    // completes without a value, nothing is emitted and the member isn't moved.
    this.esperaDoCadastro = forkJoin([
      this.biometriaFacialService.executarProcessoBiometria('previdencia'),
      dadosOuNulo(this.previdenciaService.getDadosCadastrais()),
    ])
      .pipe(
        // Without new photos the member must still be on this page. After new photos they come from the pages
        // of the face check.
        filter(([semFotos]) => !semFotos || aqui()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        // After new photos `semFotos` is falsy and the current history entry is replaced, so going
        // back doesn't lead to that page of the face check. If the registration data is missing,
        // the navigation still happens, with `idPessoa` undefined.
        next: ([semFotos, cadastro]) =>
          void this.navegacaoService.avancar('/produtos/previdencia-dados-cadastrais/atualizacao', {
            queryParams: { idPessoa: cadastro?.dadosCadastrais?.[0]?.idPessoa },
            replaceUrl: !semFotos,
          }),
        // A failure is passed on only while the member is still here; after they have left, it is
        // dropped in silence.
        error: () => aqui() && this.links.abrir(undefined),
      });
  }

  /**
   * The sections are left out, as they depend neither on the face check nor on the balance.
   */
  private recarregar(): void {
    this.reserva.reload();
    this.propostas.reload();
  }
}
