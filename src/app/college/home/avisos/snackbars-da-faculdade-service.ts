/*
 * Decides which notices the home shows about the app's rating, the health assessment, facial
 * biometrics and a blocked card. The constructor follows the member's areas and passes each list
 * to `subAreasApp`, while the rating request and the closing of a notice wait for a call from
 * outside. Each decision ends in `definir`, which changes the shared `SnackbarStore`. Closing the
 * rating request raises a stored count, and `subAvaliacaoApp` reads that count before it asks for
 * anything.
 */
import { DestroyRef, Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';

import { AvaliacaoService } from '#core/cms/avaliacao-service';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { FuncionalidadeOrigemAvaliacaoApp } from '#core/models/funcionalidade-origem-avaliacao-app';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { servicoAoUsar } from '#core/navigation/servico-ao-usar';
import type { NomeSnackbar } from '#core/overlays/catalogo-snackbars';
import type { SnackbarItem } from '#core/overlays/snackbar-item';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { AuthService } from '#core/session/auth-service';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { FolhaService } from '#ui/overlays/folha/folha-service';

const CHAVE_RECUSAS = 'fechouSnackbarAvaliacaoAppQuantidade';
/** After the student has closed the request for a rating this many times, it doesn't appear again. */
const RECUSAS = 2;

/** Finds out what the student still has to do, and adds it to the notices of the home. */
@Injectable()
export class SnackbarsDaFaculdadeService {
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly authService = inject(AuthService);
  private readonly avaliacaoService = inject(AvaliacaoService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly folhaService = inject(FolhaService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly snackbarStore = inject(SnackbarStore);
  private readonly seguroSaudeService = servicoAoUsar(() =>
    import('./seguro-saude-do-aluno-service').then((m) => m.SeguroSaudeDoAlunoService),
  );

  constructor() {
    // An empty list is truthy, so it runs too and takes away the notices that depend on an area.
    // Only a missing value is skipped.
    inject(AreasAppStoreService)
      .select('areas')
      .pipe(takeUntilDestroyed())
      .subscribe((areas) => areas && void this.subAreasApp(areas).catch(console.warn));
  }

  async subAvaliacaoApp(): Promise<void> {
    // The first close stores 1, and 1 >= 2 is false, so the request can return. The second stores
    // 2, and from then on the notice is removed without a request for the configuration.
    if ((await this.recusas()) >= RECUSAS) return this.definir('avaliacaoApp', false);
    const configuracao = await dadosOuNada(this.avaliacaoService.getConfiguracaoAvaliacao());
    // Undefined leaves the notice as it stands. Null goes on, and the optional chaining below then
    // makes `definir` remove it.
    if (configuracao === undefined) return;
    const avaliarApp = async () => {
      const enviada = await this.folhaService.abrir(
        () =>
          import('#ui/overlays/avaliacao-modal/avaliacao-modal-component').then(
            (m) => m.AvaliacaoModalComponent,
          ),
        {
          configuracao: configuracao ?? undefined,
          funcionalidade: FuncionalidadeOrigemAvaliacaoApp.avaliacao,
        },
      );
      // A sheet closed without a result leaves the notice in place, so the student can tap it
      // again.
      if (enviada) this.definir('avaliacaoApp', false);
    };
    this.definir('avaliacaoApp', !!configuracao?.apresentarAvaliacaoHome && avaliarApp);
  }

  async onCloseSnackbar({ id }: SnackbarItem): Promise<void> {
    if (id === 'avaliacaoApp')
      await this.armazenamento.set(CHAVE_RECUSAS, (await this.recusas()) + 1);
  }

  private async recusas(): Promise<number> {
    return (await this.armazenamento.get<number>(CHAVE_RECUSAS)) ?? 0;
  }

  private async subAreasApp(areas: readonly number[]): Promise<void> {
    void this.armazenamento.set('usuarioClienteVantagens', areas.length > 0);
    // `seguro` is either false or the service itself, so the `&&` chains below test for the area
    // and give access to the service at once. Its code loads only for members with this area.
    const seguro = areas.includes(AreaInternaApp.SEGURO_SAUDE) && (await this.seguroSaudeService());
    const semAvaliacao = !this.authService.currentUserValue?.usuario['avaliacaoSaudePreenchida'];
    this.definir('avaliacaoSaude', seguro && semAvaliacao && (() => seguro.avaliarSaude()));

    // Without the area both answers are false, which removes both notices instead of leaving old
    // ones behind.
    const [bloqueado, semRosto] = seguro
      ? await Promise.all([seguro.cartaoBloqueado(), seguro.semBiometria()])
      : [false, false];
    const cpf = this.authService.currentUserValue?.usuario.cpf ?? '';
    // The stored refusal is looked up only when the face is missing, and by CPF.
    this.definir(
      'biometriaFacialDezeviz',
      semRosto &&
        !(await this.snackbarStore.recusou('biometriaFacialDezeviz', cpf)) &&
        this.abrir('/biometria-facial-seguros/onboarding'),
    );
    // Undefined keeps the card's notice unchanged, whereas false removes it.
    if (bloqueado === undefined) return;
    this.definir('cartaoBloqueado', bloqueado && seguro && (() => seguro.desbloquearCartaoSaude()));
  }

  /** Shows a notice with what a tap on it does, or takes it away. */
  private definir(nome: NomeSnackbar, fn: false | (() => unknown)): void {
    // The home has closed since the request was sent: the next member must not get this notice.
    if (this.destroyRef.destroyed) return;
    // This is the store's own object: the new `fn` is written into it, and the spread keeps the
    // other fields of its action.
    const aviso = this.snackbarStore.snackbars[nome];
    if (!fn) return this.snackbarStore.rmSnackbarFromAllPages(aviso);
    aviso.action = { ...aviso.action, fn };
    this.snackbarStore.addSnackbar(aviso);
  }

  private abrir(rota: string): () => Promise<boolean> {
    return () => this.navegacaoService.avancar(rota);
  }
}
