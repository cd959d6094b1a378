/*
 * Collects the cards for open tasks at the top of the home, from two sources: pending plan
 * permissions and the app rating. An effect fetches the permissions into a signal, carregarBloco
 * loads the rating configuration, and listaNotification derives the cards from both. Each card
 * carries its own abrir action, which can lead to the permissions being fetched again or the
 * rating card being hidden. pronto tells when the list can be relied on.
 */
import { Injectable, computed, effect, inject, signal, untracked } from '@angular/core';

import { AvaliacaoService } from '#core/cms/avaliacao-service';
import { EventLoggerService } from '#core/device/event-logger-service';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { ramoDaAba } from '#core/member/linhas-do-app';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { FuncionalidadeOrigemAvaliacaoApp } from '#core/models/funcionalidade-origem-avaliacao-app';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { StringUtils } from '#core/text/string-utils';
import type { CardDezevizProps } from '#ui/display/cards/card-dezeviz/card-dezeviz-props';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import {
  type PermissaoPendente,
  PermissoesPendentesService,
} from '../../../profile/permissoes-pendentes-service';
import { carregarBloco } from '../carregar-bloco';
import { HomeService } from '../home-service';

/** A card at the top of the home with something that the member still has to do. */
export interface Pendencia extends CardDezevizProps {
  abrir: () => unknown;
}

/**
 * Card colours by the class of the rating snackbar; a class without an entry here gives 'primary'.
 */
const CORES: Record<string, string> = { '--info': 'warning', '--danger': 'danger' };

/** What the member still has to do: accept plans that relatives want to share, and rate the app. */
@Injectable()
export class PendenciasService {
  private readonly avaliacaoService = inject(AvaliacaoService);
  private readonly eventLoggerService = inject(EventLoggerService);
  private readonly folhaService = inject(FolhaService);
  private readonly home = inject(HomeService);
  private readonly permissoesPendentesService = inject(PermissoesPendentesService);
  private readonly snackbarStore = inject(SnackbarStore);

  private readonly temSaude = computed(
    () => !!this.home.areas()?.includes(AreaInternaApp.SEGURO_SAUDE),
  );
  /** The permissions that wait for an answer. They stay while they are asked for again. */
  private readonly permissoes = signal<readonly Pendencia[] | undefined>(undefined);
  private readonly configuracao = carregarBloco(() =>
    this.avaliacaoService.getConfiguracaoAvaliacao(),
  );
  /**
   * Set once a rating has been sent, to hide the card at once although the loaded configuration
   * still asks for it.
   */
  private readonly avaliou = signal(false);

  /**
   * Permissions come before the rating. With one permission and a 'danger' rating card, both turn
   * 'warning', while a lone rating card keeps 'danger'. The cards are copied for this, so those
   * held in permissoes stay unchanged.
   */
  readonly listaNotification = computed((): Pendencia[] => {
    const exibirAvaliacaoApp =
      !this.avaliou() && !!this.configuracao.valor()?.data?.apresentarAvaliacaoHome;
    const lista = [
      ...(this.permissoes() ?? []),
      ...(exibirAvaliacaoApp ? [this.cartaoAvaliacao()] : []),
    ];
    // Notices that stand side by side have the same colour.
    return lista.length > 1 ? lista.map((um) => ({ ...um, cardColor: 'warning' })) : lista;
  });

  /** Whether every request has been answered once, or has failed. */
  readonly pronto = computed(
    () =>
      !!this.home.areas() &&
      (!this.temSaude() || !!this.permissoes()) &&
      !this.configuracao.recurso.isLoading(),
  );

  constructor() {
    effect(() => {
      // Read only to be tracked: a refresh of the home runs this effect again and asks for the
      // permissions anew.
      this.home.atualizacoes();
      const noInicio = !ramoDaAba[this.home.plataforma()];
      // Untracked, so that signals read while the permissions are fetched don't run the effect
      // again.
      if (noInicio && this.temSaude()) untracked(() => void this.subPermissoesPendentes());
    });
  }

  private async subPermissoesPendentes(): Promise<void> {
    const pendentes = await this.permissoesPendentesService.listar();
    this.permissoes.set(
      pendentes.map((pendente) => ({
        cardType: 'Notification',
        id: 'gestaoPermissoes',
        title: 'Permissões recebidas',
        description: `${StringUtils.toTitleCase(pendente.permissionFrom.name)} compartilhou permissões do plano com você`,
        icon: 'fal fa-users',
        cardColor: 'warning',
        abrir: () => this.acessarAceitarPermissoes(pendente),
      })),
    );
  }

  private readonly acessarAceitarPermissoes = umaVez(async (pendente: PermissaoPendente) => {
    const abriu = await this.permissoesPendentesService.responder(pendente, 'orbel/home');
    // Without a truthy result from responder the cards may be out of date, so the list is fetched
    // again.
    if (!abriu) await this.subPermissoesPendentes();
  });

  /**
   * An orderNumber of 0 or none becomes null, and 3 becomes '3'.
   */
  private cartaoAvaliacao(): Pendencia {
    const { id, action, class: estilo = '' } = this.snackbarStore.snackbars.avaliacaoApp;
    const { label, description, icon, orderNumber } = action;
    return {
      cardType: 'Notification',
      id,
      title: label,
      description,
      icon,
      orderNumber: orderNumber ? String(orderNumber) : null,
      cardColor: CORES[estilo] ?? 'primary',
      abrir: () => this.avaliarApp(),
    };
  }

  private readonly avaliarApp = umaVez(async () => {
    // Ask again at the tap, because the card may rest on an older answer. If the rating is no
    // longer wanted, nothing is logged and no sheet opens.
    const configuracao = await aindaAqui(
      dadosOuNada(this.avaliacaoService.getConfiguracaoAvaliacao()),
    );
    if (!configuracao?.apresentarAvaliacaoHome) return;
    this.eventLoggerService.log('clique_home_avaliacaoApp');
    const enviada = await this.folhaService.abrir(
      () =>
        import('#ui/overlays/avaliacao-modal/avaliacao-modal-component').then(
          (m) => m.AvaliacaoModalComponent,
        ),
      { configuracao, funcionalidade: FuncionalidadeOrigemAvaliacaoApp.avaliacao },
    );
    // A sheet closed without sending leaves the card in place for another try.
    if (!enviada) return;
    this.avaliou.set(true);
    this.snackbarStore.rmSnackbarFromAllPages(this.snackbarStore.snackbars.avaliacaoApp);
  });
}
