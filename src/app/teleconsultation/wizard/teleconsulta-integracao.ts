import { Service, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';

import { LoaderService } from '#core/http/loader-service';
import { ModalService } from '#core/overlays/modal-service';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import type {
  EspecialidadeTeleconsulta,
  MedicoTeleconsulta,
  UnidadeTeleconsulta,
} from './models/escolhas';
import { SharedTeleconsultaService } from './shared-teleconsulta-service';
import type { SolicitacaoEmAndamento } from './solicitacao-em-andamento';

export const PaginaInicializacaoTeleconsulta = {
  FORMULARIOSOLICITACAO: 'formulario-solicitacao',
  HISTORICO: 'historico',
} as const;

type Pagina =
  (typeof PaginaInicializacaoTeleconsulta)[keyof typeof PaginaInicializacaoTeleconsulta];

/** A provider of the cooperative's guide, in the form of the choices for a request. */
export interface PrestadorIntegracao {
  especialidades?: EspecialidadeTeleconsulta[];
  especialidadeSelecionada?: EspecialidadeTeleconsulta;
  unidades?: UnidadeTeleconsulta[];
  unidadeSelecionada?: UnidadeTeleconsulta;
  medicos?: MedicoTeleconsulta[];
  medicoSelecionado?: MedicoTeleconsulta;
}

/**
 * Leads from the cooperative's guide into the booking. If the choice of a page is already clear from the
 * provider, that page goes on by itself, under a loading screen. This ends when the member leaves the booking's
 * pages.
 */
@Service()
export class TeleconsultaIntegracao {
  private readonly loaderService = inject(LoaderService);
  private readonly modalService = inject(ModalService);
  private readonly shared = inject(SharedTeleconsultaService);

  iniciarIntegracao = false;
  prestador: PrestadorIntegracao = {};

  private modal?: Promise<HTMLIonModalElement>;

  constructor() {
    aoEncerrarSessao(() => this.encerrar());
    inject(Router)
      .events.pipe(takeUntilDestroyed())
      .subscribe((evento) => {
        if (
          evento instanceof NavigationEnd &&
          !evento.urlAfterRedirects.startsWith('/produtos/saude-singular-teleconsulta')
        )
          this.encerrar();
      });
  }

  /** Opens the request form, filled in with the provider. */
  async IniciarNavegacaoModal(prestador: PrestadorIntegracao): Promise<void> {
    if (this.modal) return;
    this.ApresentarModal();
    // The loading screen is blank, and most of these requests show no loading sign. Show it in any case: the home
    // below still counts as a page that needs none.
    this.loaderService.show(undefined, true);
    try {
      await this.shared.configurar();
      // `configurar` may read the sections anew, whose answer takes the sign away.
      this.loaderService.show(undefined, true);
      const solicitacao = await this.shared
        .iniciar(this.shared.beneficiario())
        .finally(() => this.loaderService.hide());
      this.prestador = prestador;
      await this.IniciarNavegacao(
        PaginaInicializacaoTeleconsulta.FORMULARIOSOLICITACAO,
        solicitacao,
      );
    } finally {
      this.PausarNavegacaoModal();
    }
  }

  /** Opens the given page of the booking, or the list of the member's consultations. */
  async IniciarNavegacao(
    pagina: Pagina = PaginaInicializacaoTeleconsulta.HISTORICO,
    solicitacao?: SolicitacaoEmAndamento,
  ): Promise<void> {
    this.iniciarIntegracao = true;
    await this.shared.abrir(
      pagina,
      { tipoSolicitacao: 'presencial', tipoAtendimento: 'agendada' },
      solicitacao,
    );
  }

  /** Shows the loading screen over the next pages if the member comes from the guide. */
  ContinuarNavegacaoModal(): void {
    if (this.iniciarIntegracao) this.ApresentarModal();
  }

  /** Hides the loading screen, since the member has to choose something. */
  PausarNavegacaoModal(): void {
    void this.modal?.then((modal) => modal.dismiss());
    this.modal = undefined;
  }

  private ApresentarModal(): void {
    this.modal ??= this.modalService.presentModal({}, 'loading', false);
  }

  private encerrar(): void {
    this.iniciarIntegracao = false;
    this.prestador = {};
    this.PausarNavegacaoModal();
  }
}
