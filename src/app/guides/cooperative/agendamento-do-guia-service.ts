import { Service, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { ModalService } from '#core/overlays/modal-service';
import { aindaAqui } from '#core/state/ainda-aqui';
import { AgendaMedicoService } from '../../teleconsultation/wizard/services/agenda-medico-service';
import {
  type PrestadorIntegracao,
  TeleconsultaIntegracao,
} from '../../teleconsultation/wizard/teleconsulta-integracao';
import type { Credenciado, EspecialidadeGuiaMedico } from './guia-medico-models';
import { ResultadoFiltroStoreService } from './resultado-filtro-store-service';

/** Hands the member over from the guide to the request for a consultation in person. */
@Service()
export class AgendamentoDoGuiaService {
  private readonly agendaMedicoService = inject(AgendaMedicoService);
  private readonly filtroStore = inject(ResultadoFiltroStoreService);
  private readonly integracao = inject(TeleconsultaIntegracao);
  private readonly modalService = inject(ModalService);

  abrirHistorico(): void {
    void this.integracao.IniciarNavegacao();
  }

  async agendar(credenciado: Credenciado, oferecidas: EspecialidadeGuiaMedico[]): Promise<void> {
    const pedido = this.agendaMedicoService.obterPossuiAgendamento(credenciado.codigoCredenciado);
    const resposta = await aindaAqui(firstValueFrom(pedido).catch(() => undefined));
    // The general error window says why.
    if (!resposta || resposta.hasNotifications) return;
    if (resposta.data) {
      await this.integracao.IniciarNavegacaoModal(this.escolhas(credenciado, oferecidas));
    } else {
      await this.modalService.presentModal({
        title: 'Sem agenda disponível',
        description: 'Este prestador não tem agenda disponível nos próximos dias',
        actions: [{ label: 'Ok', type: 'dismiss' }],
      });
    }
  }

  private escolhas(
    credenciado: Credenciado,
    oferecidas: EspecialidadeGuiaMedico[],
  ): PrestadorIntegracao {
    const { nome, crm } = credenciado;
    const {
      logradouro = '',
      numero = '',
      complemento = '',
      bairro = '',
      cidade = '',
    } = credenciado.endereco ?? {};
    const especialidades = oferecidas.map(({ codigo, nome }) => ({ codigo, descricao: nome }));
    const buscada = this.filtroStore.getSnapshot().resultado.especialidade;
    const unidade = {
      codigo: credenciado.codigoEndereco,
      descricao: nome,
      logradouro,
      numero,
      complemento,
      bairro,
      cidade,
      codigoPrestador: credenciado.codigoCredenciado,
    };
    const medico = { nome, codigo: crm ?? '' };
    return {
      especialidades,
      especialidadeSelecionada: especialidades.find(
        ({ codigo }) => codigo === buscada || especialidades.length === 1,
      ),
      unidades: [unidade],
      unidadeSelecionada: unidade,
      medicos: [medico],
      medicoSelecionado: medico,
    };
  }
}
