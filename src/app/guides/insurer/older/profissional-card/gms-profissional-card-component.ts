import { Component, booleanAttribute, computed, inject, input, output } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { perguntar } from '#core/overlays/perguntar';
import { aindaAqui, marcarLugar } from '#core/state/ainda-aqui';
import { escaparHtml } from '#core/text/accent-fold';
import { acaoDoGuia } from '../acao-do-guia';
import { ModuloMedicoFamilia } from '../constantes';
import { GuiaMedicoDezevizStorage } from '../guia-medico-dezeviz-storage';
import type { Agendamento, Profissional } from '../registros';
import { AgendamentoOnlineService } from '../services/agendamento-online-service';
import { FavoritosCache } from '../services/favoritos-cache';
import { MedicoFamiliaService } from '../services/medico-familia-service';
import { MensagensGuiaDezeviz } from '../services/mensagens-guia-dezeviz';
import { ObterUsuarioGuiaService } from '../services/obter-usuario-guia-service';
import { DataHoraAgendamentoComponent } from '../widgets/data-hora-agendamento-component';
import { GmsContatoComponent } from '../widgets/gms-contato-component';
import { GmsLocalAtendimentoComponent } from '../widgets/gms-local-atendimento-component';
import { GmsMedicoFamiliaButtonsComponent } from '../widgets/gms-medico-familia-buttons-component';
import { GmsStatusAgendamentoComponent } from '../widgets/gms-status-agendamento-component';

const SO_MEDICO_DE_FAMILIA =
  'Olá! O agendamento online está disponível apenas para o seu médico de família.';
const WARN_AGENDA_INDISPONIVEL =
  'Infelizmente não encontramos nenhuma agenda disponível para este profissional!';

/** A professional in the older guide's lists, perhaps with one of the member's bookings. */
@Component({
  selector: 'gms-profissional-card',
  imports: [
    DataHoraAgendamentoComponent,
    GmsContatoComponent,
    GmsLocalAtendimentoComponent,
    GmsMedicoFamiliaButtonsComponent,
    GmsStatusAgendamentoComponent,
  ],
  templateUrl: './gms-profissional-card-component.html',
  styleUrl: '../../cartao-do-guia.scss',
  styles: `
    gms-contato > .ui-button {
      flex: 1 1 auto;
      padding-inline: var(--space-3);
    }

    h2 > i {
      margin-left: 2px;
      color: var(--brand);
      font-size: 1rem;
    }
  `,
  host: { class: 'ui-card', role: 'article' },
})
export class GmsProfissionalCardComponent {
  private readonly agendamentoService = inject(AgendamentoOnlineService);
  private readonly avisoService = inject(AvisoService);
  private readonly favoritosCache = inject(FavoritosCache);
  private readonly medicoFamiliaService = inject(MedicoFamiliaService);
  private readonly mensagens = inject(MensagensGuiaDezeviz);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly usuarioService = inject(ObterUsuarioGuiaService);

  readonly profissional = input.required<Profissional>();
  readonly agendamento = input<Agendamento>();
  /** Whether the card shows the member's family doctor, who can be removed here. */
  readonly medicoDeFamilia = input(false, { transform: booleanAttribute });

  readonly onMedicoFamiliaChanged = output();
  readonly onAgendamentoChanged = output();

  protected readonly ModuloMedicoFamilia = ModuloMedicoFamilia;
  protected readonly modulo = GuiaMedicoDezevizStorage.getModuloMedicoFamilia();
  protected readonly favorito = computed(() => this.favoritosCache.contains(this.profissional()));
  protected readonly especialidades = computed(() =>
    this.profissional()
      .especialidades?.map(({ descricao }) => descricao)
      .filter(Boolean)
      .join(', '),
  );
  protected readonly exibirBtnAgendarOnline = computed(
    () =>
      this.modulo !== ModuloMedicoFamilia.Definicao &&
      !this.agendamento() &&
      !!this.profissional().flags?.permiteAgendamentoOnline &&
      !!this.usuarioService.usuario()?.planos.length,
  );

  protected readonly alternarFavorito = acaoDoGuia(async () => {
    const nome = this.profissional().nomeProfissional;
    const entrou = await this.favoritosCache.alternar(this.profissional());
    void this.avisoService.mostrar(
      entrou ? `Você adicionou ${nome} aos favoritos.` : `Você removeu ${nome} dos favoritos.`,
    );
  });

  protected readonly agendar = acaoDoGuia(async () => {
    const aqui = marcarLugar();
    if ((await this.garantirMedicoFamilia()) && aqui()) await this.abrirAgendamentoOnline();
  });

  constructor() {
    void this.favoritosCache.initialize();
  }

  protected abrirInformacoes(): void {
    GuiaMedicoDezevizStorage.setProfissionalSelecionadoDetalhes(this.profissional());
    void this.navegacaoService.avancar('/guia-medico-seguros-old/detalhes');
  }

  /**
   * Only the family doctor can be booked online. If this is somebody else, asks the member to make them the
   * family doctor first.
   */
  private async garantirMedicoFamilia(): Promise<boolean> {
    const { profissionalId, nomeProfissional } = this.profissional();
    const { clienteId } = await aindaAqui(this.usuarioService.atual());
    const atual = await aindaAqui(firstValueFrom(this.medicoFamiliaService.get(clienteId)));
    if (atual?.profissionalId === profissionalId) return true;

    const definir = `Deseja continuar e definir <b>${escaparHtml(nomeProfissional)}</b> como seu`;
    const description = atual
      ? `${SO_MEDICO_DE_FAMILIA} ${definir} novo médico de família?`
      : `${SO_MEDICO_DE_FAMILIA} Você ainda não adicionou um médico de família. ${definir} médico de família?`;
    const aceitou = await perguntar(this.modalService, {
      title: 'Atenção',
      description,
      nao: 'Não',
      sim: { label: 'Sim', color: 'primary' },
    });
    if (!aceitou) return false;
    await firstValueFrom(this.medicoFamiliaService.salvar(clienteId, profissionalId));
    return true;
  }

  private async abrirAgendamentoOnline(): Promise<void> {
    const profissional = this.profissional();
    const pedido = this.agendamentoService.listarDatasDisponiveisCriacaoAgendamento(
      profissional.profissionalId,
    );
    const datas = await aindaAqui(firstValueFrom(pedido));
    if (!datas?.length)
      return this.mensagens.exibirMensagemPopup('Agendamento', WARN_AGENDA_INDISPONIVEL);
    GuiaMedicoDezevizStorage.setDataDisponiveisAgendamentoOline(datas);
    GuiaMedicoDezevizStorage.setProfissionalSelecionadoAgendamentoOline(profissional);
    await this.navegacaoService.avancar('/guia-medico-seguros-old/agendamento-online');
  }
}
