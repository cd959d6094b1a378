import { Service, inject } from '@angular/core';
import { firstValueFrom, of } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { EscritaRecusada, motivoDaFalha, respostaAceita } from '#core/http/desfecho';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { deixarPassar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { salaNaoPronta } from '../../apresentacao';
import type {
  AtendimentoTeleconsulta,
  ChaveDoAtendimento,
} from '../models/atendimento-teleconsulta';
import { novaSolicitacao } from '../models/solicitacao-teleconsulta';
import { ConsultaService } from '../services/consulta-service';
import { SharedTeleconsultaService } from '../shared-teleconsulta-service';

/** The fields of a consultation that hold the URLs of its rooms. */
type Sala =
  'urlSalaAtendimentoPacienteMobile' | 'urlSalaOrientacoesPacienteMobile' | 'urlAtendimentoExterno';

/** The doctor's room or, unless `direto`, the room where patients first get instructions. */
export function salaDoPaciente(direto: boolean): Sala {
  return direto ? 'urlSalaAtendimentoPacienteMobile' : 'urlSalaOrientacoesPacienteMobile';
}

type Reler = () => Promise<AtendimentoTeleconsulta | undefined>;

/** What a member does with a consultation, on its page and on its sheet. */
@Service()
export class ConduzirTeleconsultaService {
  private readonly aviso = inject(AvisoService);
  private readonly consultaService = inject(ConsultaService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly modalService = inject(ModalService);
  private readonly shared = inject(SharedTeleconsultaService);

  /**
   * Opens a room of the consultation. If its URL is missing, `reler` loads the consultation again, since the
   * room may have opened by now. It returns undefined if the member can't enter any more.
   */
  readonly entrar = umaVez(
    (atendimento: AtendimentoTeleconsulta, sala: Sala, reler: Reler): Promise<void> =>
      this.abrirSala(atendimento, sala, reler).catch((erro: unknown) => {
        deixarPassar(erro);
        const semMotivo = 'Não foi possível ver se a sala está pronta. Tente novamente.';
        void this.aviso.mostrar(motivoDaFalha(erro) || semMotivo, 5000, 'danger');
      }),
  );

  private async abrirSala(
    atendimento: AtendimentoTeleconsulta,
    sala: Sala,
    reler: Reler,
  ): Promise<void> {
    const atual = atendimento[sala] ? atendimento : await reler();
    if (!atual) return;
    const endereco = atual[sala];
    if (!endereco)
      await this.modalService.presentModal(salaNaoPronta(() => this.entrar(atual, sala, reler)));
    else if (sala === 'urlAtendimentoExterno')
      this.linkExternoService.abrirNavegadorInterno(endereco);
    else this.linkExternoService.abrirNavegadorExterno(endereco);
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

  /** Fails unless the back end confirms that the booking is cancelled. */
  async cancelar(chave: ChaveDoAtendimento, atendimento: AtendimentoTeleconsulta): Promise<true> {
    const resposta = await firstValueFrom(
      this.consultaService.cancelarConsulta(chave, atendimento),
    );
    // Without an outcome or a reason, it is unknown whether the booking was cancelled: `respostaAceita` then
    // fails.
    if (!resposta.data && !resposta.mensagem) await respostaAceita(of(resposta));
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
