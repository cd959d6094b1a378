import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { EscritaRecusada } from '#core/http/desfecho';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { salaNaoPronta } from '../../apresentacao';
import type {
  AtendimentoTeleconsulta,
  ChaveDoAtendimento,
} from '../models/atendimento-teleconsulta';
import { novaSolicitacao } from '../models/solicitacao-teleconsulta';
import { ConsultaService } from '../services/consulta-service';
import { SharedTeleconsultaService } from '../shared-teleconsulta-service';

/** What a member does with a consultation, on its page and on its sheet. */
@Service()
export class ConduzirTeleconsultaService {
  private readonly consultaService = inject(ConsultaService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly modalService = inject(ModalService);
  private readonly shared = inject(SharedTeleconsultaService);

  /**
   * Straight to the doctor, or first to the room where patients are told what to do. A room may have
   * opened since the record was read: `reler` gives the present one, if it can still be entered.
   */
  async entrar(
    atendimento: AtendimentoTeleconsulta,
    direto: boolean,
    reler: () => Promise<AtendimentoTeleconsulta | undefined>,
  ): Promise<void> {
    const endereco = direto
      ? 'urlSalaAtendimentoPacienteMobile'
      : 'urlSalaOrientacoesPacienteMobile';
    const atual = atendimento[endereco] ? atendimento : await reler();
    if (!atual) return;
    const sala = atual[endereco];
    if (sala) this.linkExternoService.abrirNavegadorExterno(sala);
    else
      await this.modalService.presentModal(salaNaoPronta(() => this.entrar(atual, direto, reler)));
  }

  preencherQuestionario({
    agendaSistemaExternoId,
    agendamentoId,
    numeroGuiaOperadora,
    numeroCarteira,
    telefoneCelular,
    especialidadeCodigo,
  }: AtendimentoTeleconsulta): void {
    const consulta = novaSolicitacao({
      agendaSistemaExternoId,
      agendamentoId,
      numeroGuiaOperadora,
      paciente: { numeroCarteira, telefoneCelular },
      profissional: { especialidadeCodigo },
    });
    void this.shared.abrirQuestionario(consulta);
  }

  /** Fails unless the back end says that it has done so. */
  async cancelar(chave: ChaveDoAtendimento, atendimento: AtendimentoTeleconsulta): Promise<true> {
    const resposta = await firstValueFrom(
      this.consultaService.cancelarConsulta(chave, atendimento),
    );
    const mensagem = resposta.mensagem || 'Erro ao cancelar o agendamento!';
    if (!resposta.data?.atualizado) throw new EscritaRecusada({ ...resposta, mensagem });
    return true;
  }

  perguntar(title: string, texto: string, continuar: () => Promise<unknown>): void {
    void confirmar(
      this.modalService,
      {
        title,
        description: `Atenção!<br>${texto}`,
        nao: 'Retornar',
        sim: { label: 'Desejo continuar', color: 'danger' },
        curtos: true,
        fechaAoLado: false,
      },
      () => void continuar(),
    );
  }
}
