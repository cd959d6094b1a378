import {
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  numberAttribute,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { map } from 'rxjs';

import { ehFaculdade, ehSeguradora, environment } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso, semEsperarDemais, valorDe } from '#core/http/consulta';
import { LoaderService } from '#core/http/loader-service';
import { areasDoMembro } from '#core/member/areas-do-membro';
import { PONTUACAO_DO_DIA } from '#core/member/pontuacao-saude';
import { TipoPlataforma } from '#core/models/tipo-plataforma';
import { aoReabrir } from '#core/navigation/ao-voltar';
import { NavegacaoService, caminhoDe } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { AuthService } from '#core/session/auth-service';
import { nomeDeTratamento } from '#core/session/usuario-logado';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { nomeDaAcao } from '#ui/display/headers/nome-da-acao';
import { SumirSeFalharDirective } from '#ui/display/media/sumir-se-falhar/sumir-se-falhar-directive';
import { type Aba, marcaDaAba } from './abas';
import { AbasService } from './abas-service';
import { eventosDaAba } from './eventos-da-aba';

const {
  Servicos,
  BemEstar,
  FaculdadeVestra,
  Odonto,
  Vozodiz,
  Saude,
  Previdencia,
  Vida,
  Residencial,
} = TipoPlataforma;

/** Tabs whose content the home shows without opening another page. */
const SELECIONAVEIS: readonly number[] = [
  Odonto,
  Saude,
  Previdencia,
  Vida,
  Residencial,
  FaculdadeVestra,
];
/** Tabs that belong to the home. All others open a page. */
const DA_HOME: readonly number[] = [...SELECIONAVEIS, Servicos, Vozodiz];

/**
 * The header of the homes: it greets the member, and has the page's buttons and the tabs of the product lines.
 */
@Component({
  selector: 'main-header',
  imports: [SumirSeFalharDirective],
  templateUrl: './main-header-component.html',
  styleUrl: './main-header-component.scss',
})
export class MainHeaderComponent {
  private readonly authService = inject(AuthService);
  private readonly avisoService = inject(AvisoService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly obterPontuacao = inject(PONTUACAO_DO_DIA);
  private readonly router = inject(Router);

  readonly actions = input<HeaderAction[]>([]);
  readonly tipoPlataformaSelecionada = input(Servicos as number, { transform: numberAttribute });
  readonly contadorNotification = input(0);
  readonly userImagem = input<string | null>();
  /** Replaces the greeting. */
  readonly titulo = input('');

  /** Emits the type of the tapped tab if the page itself has to show its content. */
  readonly platformChange = output<TipoPlataforma>();

  protected readonly nomeTenant = environment.tenant;
  private readonly seguradora = ehSeguradora();
  /** The home of a single product line has a back button instead of tabs. */
  private readonly semAbas = this.seguradora && this.router.url.startsWith('/produtos/');

  private readonly usuario = toSignal(
    this.authService.currentUser.pipe(map((atual) => atual?.usuario)),
  );
  protected readonly nomeUsuario = computed(() => nomeDeTratamento(this.usuario()));
  protected readonly saudacao = computed(() => {
    const nome = this.nomeUsuario();
    return this.titulo() || (nome ? `Olá, ${nome}` : 'Olá');
  });
  protected readonly foto = computed(() => {
    const endereco = this.userImagem();
    return endereco && endereco !== 'null' && !endereco.includes('assets/icon/user.svg')
      ? endereco
      : null;
  });
  protected readonly carregando = toSignal(
    inject(LoaderService).loaderState$.pipe(map(({ show }) => show)),
    { initialValue: false },
  );

  /** The wellness area is for members from 17 years on. Younger ones can't change the tab. */
  protected readonly podeTrocar = computed(
    () => environment.rn_tembemestar === 'true' && !this.usuario()?.isUsuarioMenor17,
  );

  private readonly tipo = linkedSignal(() => this.tipoPlataformaSelecionada());
  private readonly abasService = inject(AbasService);
  private readonly todas = this.abasService.abas;
  protected readonly abas = computed(() => this.todas() ?? []);
  /** Show the row before the tabs have loaded, so that nothing moves when they appear. */
  protected readonly comAbas = computed(
    () => !this.semAbas && (!this.todas() || this.abas().length > 1),
  );
  protected readonly selecionada = computed(() => {
    const abas = this.abas();
    const propria = abas.find(({ tipo }) => tipo === this.tipo());
    // If the page is the wellness area and that has no tab, no tab is selected.
    if (propria || this.tipo() === BemEstar) return propria;
    return abas.find(({ tipo }) => tipo === Servicos);
  });

  /**
   * The place of the selected tab. The row of tabs scrolls to it only when this changes: when new tabs arrive, the
   * member may have scrolled to another one.
   */
  private readonly lugar = computed(() =>
    this.abas().findIndex((aba) => aba === this.selecionada()),
  );

  private readonly pontuacao = recurso({
    params: () => this.selecionada()?.tipo === BemEstar || undefined,
    stream: () => this.obterPontuacao().pipe(map((dia) => dia?.pontuacao ?? 0)),
  });

  private readonly fila = viewChild<ElementRef<HTMLElement>>('fila');

  constructor() {
    // When the member comes back from a page that a tab has opened, select this page's own tab again.
    aoReabrir(() => this.tipo.set(this.tipoPlataformaSelecionada()));
    if (this.seguradora) {
      // An insurer's tabs need the member's products. Load them here, except on the main home, which does that
      // itself.
      const areas = areasDoMembro(() => caminhoDe(this.router.url) !== '/orbel/home');
      const esperou = semEsperarDemais(areas);
      effect(() => {
        if (esperou() && !areas()) untracked(() => this.abasService.mostrarSemProdutos());
      });
    }
    afterRenderEffect(() => {
      // Read the score here, so that this runs again when it arrives: it makes its tab wider.
      this.pontuacao.status();
      const botao = this.fila()?.nativeElement.children[this.lugar()];
      botao?.scrollIntoView?.({ block: 'nearest', inline: 'center' });
    });
  }

  protected readonly marca = marcaDaAba;
  protected readonly nomeDaAcao = nomeDaAcao;

  protected nome(aba: Aba): string {
    return (aba === this.selecionada() && aba.nomeEstilizado) || aba.nome;
  }

  /** The text in a tab. On the selected wellness tab it is the member's health score. */
  protected label(aba: Aba): string {
    if (!aba.exibirLabel) return '';
    if (aba !== this.selecionada() || aba.tipo !== BemEstar) return aba.label ?? '';
    if (this.pontuacao.isLoading()) return '';
    return `${valorDe(this.pontuacao) ?? 0} pts`;
  }

  /** The member's photo already stands in this header, so the profile button shows a gear instead. */
  protected icone({ icon }: HeaderAction): string {
    if (icon === 'fal fa-bars' && !this.seguradora) return '';
    return icon === 'fal fa-bars' || icon === 'fal fa-user-circle' ? 'fal fa-cog' : (icon ?? '');
  }

  protected novidades({ icon, news }: HeaderAction): number {
    const semContador = icon === 'fal fa-phone' || icon === 'fal fa-user-circle';
    return semContador ? 0 : (news ?? 0) + (this.contadorNotification() || 0);
  }

  onAction({ icon, fn }: HeaderAction): void {
    if (icon === 'fal fa-phone') this.eventLoggerService.log('click_tel_header_home');
    if (icon === 'fal fa-user-circle' || icon === 'fal fa-bars') {
      this.eventLoggerService.log('click_perfil_header_home');
    }
    fn?.();
  }

  async onPlatformChange(aba: Aba): Promise<void> {
    if (!this.podeTrocar()) {
      void this.avisoService.mostrar(
        this.usuario()?.isUsuarioMenor17
          ? `As outras áreas abrem para quem tem 17 anos ou mais.${ehFaculdade() ? '' : ' Os seus planos estão em "Produtos".'}`
          : `${aba.nome} não está disponível neste aplicativo.`,
      );
      return;
    }
    if (!aba.rota.length) return;
    for (const evento of eventosDaAba(aba.tipo, this.selecionada()?.tipo)) {
      this.eventLoggerService.log(evento, {});
    }
    const tipo = SELECIONAVEIS.includes(aba.tipo) ? aba.tipo : Servicos;
    const temPaginaPropria =
      !DA_HOME.includes(aba.tipo) ||
      aba.rota.some((parte) => parte.includes('zad-iziro')) ||
      aba.nome.includes('Faculdade Vestra');
    if (temPaginaPropria) {
      await this.navegacaoService.avancar(aba.rota);
      return;
    }

    // Another area may still be about to open. It must not cover the one that the member has chosen since.
    this.router.currentNavigation()?.abort();
    this.tipo.set(tipo);
    const { url } = this.router;
    if (url.includes('/faculdadevestra/home')) {
      await this.navegacaoService.avancar('/orbel/home', { queryParams: { idPlataforma: tipo } });
    } else if (url.includes('?')) {
      await this.navegacaoService.avancar(caminhoDe(url));
    }
    this.platformChange.emit(aba.tipo);
  }
}
