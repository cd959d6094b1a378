/*
 * Logs the member in to an outside club and opens it as soon as the component is created. Two
 * requests run in order: the first gives the user's id, the second turns that id into a token, and
 * the token goes into the address that is opened. The outcome lands in `situacao`, which stays
 * undefined until the first attempt has ended.
 */
import { Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { type Observable, firstValueFrom } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { environment } from '#core/config/environment';
import type { ApiResponse } from '#core/http/api-response';
import { aceitarComAviso, exigirEscritaAceita } from '#core/http/desfecho';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { aindaAqui, deixarPassar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { OfertaService } from '../oferta-service';

const deCliente = [
  destaque('store', 'Eletrodomésticos', 'Descontos de grandes lojas especialmente para você'),
  destaque(
    'desktop',
    'Eletrônicos',
    'Festival de descontos das grandes marcas, exclusivo para você',
  ),
  destaque('plane', 'Viagem', 'Grandes hotéis com descontos imperdíveis'),
];
const deVisitante = [
  destaque('heartbeat', 'Saúde', 'Diversos estabelecimentos com descontos para o seu zad-iziro'),
  destaque('truck', 'Delivery', 'Encontre descontos em restaurantes no seu clube de vantagens'),
  destaque(
    'graduation-cap',
    'Educação',
    'Dê a partida nos conhecimentos e aproveite os descontos nos livros e em cursos online',
  ),
];

/**
 * Opens the insurer's club by itself, in the in-app browser. The component shows what the club offers, and a
 * button to open it again.
 */
@Component({
  selector: 'app-clube-da-seguradora',
  imports: [FalhaComponent, VazioComponent],
  templateUrl: './clube-da-seguradora-component.html',
  host: { class: 'ui-section' },
})
export class ClubeDaSeguradoraComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly ofertaService = inject(OfertaService);
  private readonly areas = toSignal(inject(AreasAppStoreService).select('areas'));

  protected readonly situacao = signal<'aberto' | 'sem cadastro' | 'falhou' | undefined>(undefined);
  /**
   * While the areas are unknown, or if PROFISSIONAL is the only one, the visitor's texts show; one
   * other area is enough for the client's.
   */
  protected readonly destaques = computed(() =>
    this.areas()?.some((area) => area !== AreaInternaApp.PROFISSIONAL) ? deCliente : deVisitante,
  );

  constructor() {
    // Field initialisers run before the constructor body, so `openRedeParcerias` is already set
    // here although it stands further down.
    void this.openRedeParcerias();
  }

  readonly openRedeParcerias = umaVez(async () => {
    // A failure of either request ends here: unless `deixarPassar` throws, it becomes 'falhou',
    // the same result as an answer without a token.
    const situacao = await this.entrar().catch((erro: unknown) => {
      deixarPassar(erro);
      return 'falhou' as const;
    });
    this.situacao.set(situacao);
  });

  private async entrar() {
    const { data: usuario } = await this.pedir(
      this.ofertaService.getUsuarioPorCpf().pipe(aceitarComAviso(({ id }) => id)),
    );
    // An answer without a user is no failure: it has its own outcome, and no token is asked for.
    if (!usuario) return 'sem cadastro';
    const { data: token } = await this.pedir(this.ofertaService.getOpenRedeParcerias(usuario.id));
    if (!token) return 'falhou';
    this.linkExternoService.abrirLinkEmNavegadorInterno(
      `${environment.urlClubeVantagensDezeviz}?oauth_session_token=${token}`,
    );
    return 'aberto';
  }

  /** Stops if the member leaves the page or chooses another tab: then the club must not open any more. */
  private pedir<T extends ApiResponse>(resposta: Observable<T>): Promise<T> {
    const aceita = resposta.pipe(
      aceitarComAviso(),
      exigirEscritaAceita(),
      takeUntilDestroyed(this.destroyRef),
    );
    // `takeUntilDestroyed` completes the stream when the component goes, and `firstValueFrom`
    // rejects if a stream ends without a value, so `aindaAqui` then gets a rejection instead of an
    // answer.
    return aindaAqui(firstValueFrom(aceita));
  }
}

/**
 * Must stay a function declaration: the lists at the top call it while the module loads, before
 * this line is reached.
 */
function destaque(icone: string, titulo: string, texto: string) {
  return { icone: `fal fa-${icone}`, titulo, texto };
}
