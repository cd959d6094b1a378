import { Injector, Service, computed, inject, runInInjectionContext, signal } from '@angular/core';
import { tap } from 'rxjs';

import type { PontoNoMapa } from '#core/device/aplicativos-de-rota';
import { RotaNoMapaService } from '#core/device/rota-no-mapa-service';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { dadosParaConferir } from '#core/http/dados-da-resposta';
import { naoRespondeu } from '#core/http/desfecho';
import { TelaDesatualizada } from '#core/http/tela-desatualizada';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { aoEncerrarSessao } from '#core/storage/fim-de-sessao';
import type { Agendamento, Local } from './agendamento';
import { AgendamentoService } from './agendamento-service';
import { comTipoAtendimento, enderecoDoLocal } from './apresentacao';

/** What a member can do with an existing booking, in the list and on the booking's own page. */
@Service()
export class AcoesDoAgendamentoService {
  private readonly agendamentoService = inject(AgendamentoService);
  private readonly injector = inject(Injector);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly rotaNoMapaService = inject(RotaNoMapaService);
  private readonly telaDesatualizada = inject(TelaDesatualizada);
  private readonly toastService = inject(ToastDezevizService);

  /** The cancellations that are being sent. Each has its own outcome. */
  private readonly cancelamentos = signal<{ agendamento: Agendamento; envio: EnvioUnico }[]>([]);
  /** For the page's header, which warns members who leave while a cancellation is being sent. */
  readonly envio = {
    avisoAoSair: computed(() =>
      this.cancelamentos()
        .map(({ envio }) => envio.avisoAoSair())
        .find((aviso) => aviso),
    ),
    deixar: () => this.cancelamentos().forEach(({ envio }) => envio.deixar()),
  };

  constructor() {
    aoEncerrarSessao(() => {
      this.envio.deixar();
      this.cancelamentos.set([]);
    });
  }

  confirmarPresenca(agendamento: Agendamento): void {
    void this.navegacaoService.avancar(
      '/produtos/saude-seguradora-agendamentos/confirmar-presenca',
      { state: { agendamento } },
    );
  }

  reagendar(agendamento: Agendamento): void {
    void this.navegacaoService.avancar('/produtos/saude-seguradora-agendamentos/agenda', {
      state: { agendamento, busca: null },
    });
  }

  /** The booking as the back end has it now. If that can't be loaded, the booking as it was. */
  async reler(agendamento: Agendamento): Promise<Agendamento> {
    const atual = (await this.doMesmoCartao(agendamento))?.find((um) => ehOMesmo(um, agendamento));
    return atual ? comTipoAtendimento(atual) : agendamento;
  }

  /** True only if the back end says that the booking no longer exists. */
  async foiCancelado(agendamento: Agendamento): Promise<boolean> {
    const agendamentos = await this.doMesmoCartao(agendamento);
    return (
      !!agendamentos &&
      !agendamentos.some((um) => ehOMesmo(um, agendamento) && um.desStatus !== 'Cancelado')
    );
  }

  /** Whether this booking is being cancelled, from any page. */
  cancelando(agendamento: Agendamento): boolean {
    return this.cancelamentos().some((um) => ehOMesmo(um.agendamento, agendamento));
  }

  /** Cancels a booking and tells the member the outcome. False if it failed. */
  async cancelar(agendamento: Agendamento): Promise<boolean> {
    if (this.cancelando(agendamento)) return false;
    const envio = runInInjectionContext(
      this.injector,
      () =>
        new EnvioUnico(
          'Confira seus agendamentos',
          'Não conseguimos confirmar o cancelamento. Confira seus agendamentos e tente novamente.',
        ),
    );
    const cancelamento = { agendamento, envio };
    this.cancelamentos.update((outros) => [...outros, cancelamento]);
    let respondeu = true;
    const pedido = this.agendamentoService
      .putCancelar(agendamento)
      .pipe(tap({ error: (erro) => (respondeu = !naoRespondeu(erro)) }));
    const cancelou = await envio.gravar(pedido);
    this.cancelamentos.update((todos) => todos.filter((um) => um !== cancelamento));
    // Load the list anew, also after a refusal: somebody else may have cancelled the booking. When there is no
    // answer, `EnvioUnico` does this.
    if (respondeu) this.telaDesatualizada.avisos.next();
    if (envio.abandonado) return false;
    if (cancelou) {
      this.toastService.showToast({
        title: 'Sucesso',
        description: 'Sua consulta foi cancelada.',
        color: 'success',
        toastPosition: 'top',
        duration: 3000,
      });
    } else {
      void this.modalService.showModalError(envio.falha(), 'Atenção');
    }
    return !!cancelou;
  }

  private doMesmoCartao({
    desCarteiraConvenio,
  }: Agendamento): Promise<Agendamento[] | null | undefined> {
    return dadosParaConferir(
      this.agendamentoService.getAgendamentos(desCarteiraConvenio, ...SEM_AVISOS),
    );
  }

  async abrirRota(local: Local, origem?: PontoNoMapa): Promise<void> {
    const lembrar = {
      titulo: 'Lembrar sua escolha?',
      texto: 'Usar o mesmo aplicativo para abrir na próxima vez?',
    };
    try {
      await this.rotaNoMapaService.navegar(enderecoDoLocal(local).replaceAll('\n', ', '), {
        origem,
        lembrar,
      });
    } catch {
      await this.modalService.showModalError(
        'Tivemos problemas ao tentar localizar o endereço desta Vestra.',
      );
    }
  }
}

function ehOMesmo(um: Agendamento, outro: Agendamento): boolean {
  return (
    um.idHorario === outro.idHorario &&
    um.desCodigoHorarioIntegracao === outro.desCodigoHorarioIntegracao
  );
}
