import { Service, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';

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

/** A provider of the cooperative's guide, as the choices of a request. */
export interface PrestadorIntegracao {
  especialidades?: EspecialidadeTeleconsulta[];
  especialidadeSelecionada?: EspecialidadeTeleconsulta;
  unidades?: UnidadeTeleconsulta[];
  unidadeSelecionada?: UnidadeTeleconsulta;
  medicos?: MedicoTeleconsulta[];
  medicoSelecionado?: MedicoTeleconsulta;
}

/**
 * The way from the cooperative's guide into the booking. Pages whose choice the provider has made go on
 * by themselves, beneath a loading screen. It lasts until the member leaves the booking's pages.
 */
@Service()
export class TeleconsultaIntegracao {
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
    try {
      await this.shared.configurar();
      const solicitacao = await this.shared.iniciar(this.shared.beneficiario());
      this.prestador = prestador;
      await this.IniciarNavegacao(
        PaginaInicializacaoTeleconsulta.FORMULARIOSOLICITACAO,
        solicitacao,
      );
    } finally {
      this.PausarNavegacaoModal();
    }
  }

  /** Opens a page of the area; the member's bookings unless one is named. */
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

  /** Covers the pages that follow, if they are the guide's. */
  ContinuarNavegacaoModal(): void {
    if (this.iniciarIntegracao) this.ApresentarModal();
  }

  /** The member has something to choose. */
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
