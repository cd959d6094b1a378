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

/** Tabs whose content the home shows in place. */
const SELECIONAVEIS: readonly number[] = [
  Odonto,
  Saude,
  Previdencia,
  Vida,
  Residencial,
  FaculdadeVestra,
];
/** Tabs of the home itself; all others open a page. */
const DA_HOME: readonly number[] = [...SELECIONAVEIS, Servicos, Vozodiz];

/** The header of the homes: who is logged in, the page's buttons, and the way through the products. */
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
  /** In place of the greeting, for a page that greets by itself. */
  readonly titulo = input('');

  /** The type of a tapped tab that the page is to show in place. */
  readonly platformChange = output<TipoPlataforma>();

  protected readonly nomeTenant = environment.tenant;
  private readonly seguradora = ehSeguradora();
  /** The home of a product line has its own way back. */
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

  /** The wellness area is for members from 17, and so are the tabs that lead there and back. */
  protected readonly podeTrocar = computed(
    () => environment.rn_tembemestar === 'true' && !this.usuario()?.isUsuarioMenor17,
  );

  private readonly tipo = linkedSignal(() => this.tipoPlataformaSelecionada());
  private readonly abasService = inject(AbasService);
  private readonly todas = this.abasService.abas;
  protected readonly abas = computed(() => this.todas() ?? []);
  /** Their row is there before them, so that nothing moves when they come. */
  protected readonly comAbas = computed(
    () => !this.semAbas && (!this.todas() || this.abas().length > 1),
  );
  protected readonly selecionada = computed(() => {
    const abas = this.abas();
    const propria = abas.find(({ tipo }) => tipo === this.tipo());
    // Where the wellness area has no tab, none of the others is the page that is shown.
    if (propria || this.tipo() === BemEstar) return propria;
    return abas.find(({ tipo }) => tipo === Servicos);
  });

  private readonly pontuacao = recurso({
    params: () => this.selecionada()?.tipo === BemEstar || undefined,
    stream: () => this.obterPontuacao().pipe(map((dia) => dia?.pontuacao ?? 0)),
  });

  private readonly fila = viewChild<ElementRef<HTMLElement>>('fila');

  constructor() {
    // A tapped tab may have led to another page: this one is itself again.
    aoReabrir(() => this.tipo.set(this.tipoPlataformaSelecionada()));
    if (this.seguradora) {
      // An insurer's tabs wait for the member's products; the main home asks for these by itself.
      const areas = areasDoMembro(() => caminhoDe(this.router.url) !== '/orbel/home');
      const esperou = semEsperarDemais(areas);
      effect(() => {
        if (esperou() && !areas()) untracked(() => this.abasService.mostrarSemProdutos());
      });
    }
    afterRenderEffect(() => {
      // The score makes its tab wider when it comes.
      this.pontuacao.status();
      const indice = this.abas().findIndex((aba) => aba === this.selecionada());
      const botao = this.fila()?.nativeElement.children[indice];
      botao?.scrollIntoView?.({ block: 'nearest', inline: 'center' });
    });
  }

  protected readonly marca = marcaDaAba;
  protected readonly nomeDaAcao = nomeDaAcao;

  protected nome(aba: Aba): string {
    return (aba === this.selecionada() && aba.nomeEstilizado) || aba.nome;
  }

  /** The health score on the wellness tab. */
  protected label(aba: Aba): string {
    if (!aba.exibirLabel) return '';
    if (aba !== this.selecionada() || aba.tipo !== BemEstar) return aba.label ?? '';
    if (this.pontuacao.isLoading()) return '';
    return `${valorDe(this.pontuacao) ?? 0} pts`;
  }

  /** The member's own picture stands beside it: his settings are drawn as such. */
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
