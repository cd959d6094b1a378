/*
 * Shows the member's shortcuts on the home and opens the one that is tapped. The streams of
 * AcessoRapidoHomeStore become signals, from which the sorted list, the empty places and the
 * failure state are computed, so a change in the store reaches the view by itself. An effect asks
 * the store to load at the start and again when the home signals an update. Opening is left to a
 * service whose code is loaded on use, and editing to a sheet that writes to the same store.
 */
import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { ehSeguradora } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { motivoDaFalha } from '#core/http/desfecho';
import { TipoFuncionalidadeSecaoOdontoEnum } from '#core/models/tipo-funcionalidade-secao-odonto-enum';
import { servicoAoUsar } from '#core/navigation/servico-ao-usar';
import { AvisoService } from '#core/overlays/aviso-service';
import { aindaAqui, deixarPassar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { IconeAcessoComponent } from '#ui/display/icone-acesso/icone-acesso-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { HomeService } from '../home-service';
import { type AcessoRapido, lugaresVazios } from './acesso-rapido';
import { AcessoRapidoHomeStore } from './acesso-rapido-home-store';
import { levaAoCartao, linhaDoAcesso } from './aparencia-do-acesso';

/** The member's shortcuts, in a row that goes on beyond the edge. */
@Component({
  selector: 'orbel-home-acesso-rapido',
  imports: [FalhaComponent, IconeAcessoComponent],
  templateUrl: './acesso-rapido-home-component.html',
  styleUrl: './acesso-rapido-home-component.scss',
  host: { class: 'ui-section' },
})
export class AcessoRapidoHomeComponent {
  private readonly abrirAcessoRapidoService = servicoAoUsar(() =>
    import('./abrir-acesso-rapido-service').then((m) => m.AbrirAcessoRapidoService),
  );
  private readonly avisoService = inject(AvisoService);
  private readonly armazenamento = inject(ArmazenamentoService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly folhaService = inject(FolhaService);
  protected readonly home = inject(HomeService);
  private readonly store = inject(AcessoRapidoHomeStore);

  /**
   * With requireSync, toSignal throws unless the store emits on subscription. In return the type
   * has no undefined, so quickAccessList can spread the value unchecked.
   */
  private readonly selecionados = toSignal(this.store.select('selecionados'), {
    requireSync: true,
  });
  private readonly total = toSignal(this.store.select('totalAcessosDisponiveis'));

  /** Without a connection the catalogue can't load: show what is there. */
  protected readonly pronto = computed(() => this.store.pronto() || !this.home.online());
  /**
   * Sorts a copy, because sort works in place and would reorder the array that the store holds.
   * Entries with ordem 2, 0, 1 are shown as 0, 1, 2.
   */
  protected readonly quickAccessList = computed(() =>
    [...this.selecionados()].sort((um, outro) => um.ordem - outro.ordem),
  );
  protected readonly cartao = computed(() => this.quickAccessList().find(levaAoCartao));
  protected readonly vazios = computed(() => {
    const { length } = this.quickAccessList();
    // Insurers show an empty place only if the member has no shortcuts.
    return ehSeguradora()
      ? Array.from({ length: length ? 0 : 1 })
      : lugaresVazios(length, this.total());
  });
  /**
   * A failed load is shown only if there is nothing else to show: shortcuts that are already there
   * stay in view, and being offline doesn't count as a failure.
   */
  protected readonly falhou = computed(
    () => this.home.online() && this.store.falhou() && !this.quickAccessList().length,
  );

  /**
   * Whether the member has already used the virtual consultant for oral health. Null if not: then her shortcut
   * is highlighted.
   */
  private readonly acessouAvaliacaoChatbot = signal<boolean | null>(true);
  protected readonly linha = linhaDoAcesso;

  constructor() {
    // Until the stored value arrives, the signal keeps its initial true, so the highlight doesn't
    // flash up for members who have used the consultant.
    void this.armazenamento
      .get<boolean>('acessouAvaliacaoChatbot')
      .then((acessou) => this.acessouAvaliacaoChatbot.set(acessou));
    // Reading atualizacoes makes it the effect's dependency. The load runs untracked: otherwise
    // signals that it reads would become dependencies too, and their changes would start another
    // load.
    effect(() => {
      this.home.atualizacoes();
      untracked(() => void this.store.carregar());
    });
  }

  protected deveDestacar({ idFuncionalidade }: AcessoRapido): boolean {
    return ehLisel(idFuncionalidade) && this.acessouAvaliacaoChatbot() === null;
  }

  protected readonly openQuickAccessItem = umaVez(async (item: AcessoRapido) => {
    // Set before the opening starts, so the highlight goes at the tap and stays away even if the
    // opening fails.
    if (ehLisel(item.idFuncionalidade)) this.acessouAvaliacaoChatbot.set(true);
    try {
      // The service is fetched inside the try, so a failure to load its code ends in the same
      // notice as a failure to open the shortcut.
      await (await aindaAqui(this.abrirAcessoRapidoService())).abrir(item);
    } catch (error) {
      deixarPassar(error);
      console.warn(`O atalho "${item.nome}" não abriu:`, error);
      void this.avisoService.mostrar(
        motivoDaFalha(error) || 'Não foi possível abrir agora. Tente novamente.',
        5000,
        'danger',
      );
    }
  });

  protected async openModalEdit(): Promise<void> {
    this.eventLoggerService.log('personalizar_acesso_rapido');
    await this.folhaService.abrir(
      () =>
        import('./acesso-rapido-home-modal/acesso-rapido-home-modal-component').then(
          (m) => m.AcessoRapidoHomeModalComponent,
        ),
      {},
    );
  }
}

function ehLisel(idFuncionalidade?: number): boolean {
  return idFuncionalidade === TipoFuncionalidadeSecaoOdontoEnum.AvaliacaoSaudeBucal;
}
