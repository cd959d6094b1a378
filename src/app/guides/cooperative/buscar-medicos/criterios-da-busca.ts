import { signal } from '@angular/core';

import type { EnderecoGps } from '#core/device/selecionar-endereco-gps-store-service';
import { type FiltroResultado, novoFiltro } from '../filtro-resultado';
import type { ItemDoGuia } from '../guia-medico-models';
import type { ProcedimentoParaBusca } from '../guia-medico-navegacao';

/** The name under which the address picker stores the place to search around. */
export const ENDERECO_DA_BUSCA = 'guiaMedicoEnderecoBusca';

export type TipoAtendimento = 'Comum' | 'Urgência/Emergência';

/** The member's choices for one type of care. With another type they start empty. */
export class CriteriosDaBusca {
  readonly tipo: TipoAtendimento;
  readonly urgencia: boolean;
  readonly especialidade = signal<readonly ItemDoGuia[]>([]);
  readonly nome = signal<string | null>('');
  readonly areas = signal<number[]>([]);
  readonly procedimentos = signal<readonly ItemDoGuia[]>([]);
  readonly facilidades = signal<readonly ItemDoGuia[]>([]);

  constructor(tipo: TipoAtendimento, recebidos: readonly ProcedimentoParaBusca[] = []) {
    this.tipo = tipo;
    this.urgencia = tipo !== 'Comum';
    this.procedimentos.set(
      recebidos.map(({ nomeProcedimento: nome, codigoServico }) => ({
        nome,
        codigo: `${nome} - ${codigoServico}`,
      })),
    );
  }

  /**
   * The online source can't list all providers. Returns the message that asks for a missing criterion, if any.
   */
  faltaParaBuscarOnline(): string | undefined {
    const nome = this.nome() ?? '';
    if (nome && nome.length < 3) {
      return 'Você não digitou o nome do profissional! Por favor, digite no mínimo 3 caracteres.';
    }
    if (this.especialidade().length) return undefined;
    if (this.urgencia) return 'Informe uma especialidade.';
    return nome || this.procedimentos().length
      ? undefined
      : 'Informe uma especialidade ou nome do profissional.';
  }

  filtro(endereco: EnderecoGps): FiltroResultado {
    const especialidade = this.especialidade().at(0);
    const codigos = (itens: readonly ItemDoGuia[]) => itens.map(({ codigo }) => codigo);
    return novoFiltro({
      endereco,
      nomeProfissional: this.nome() ?? '',
      especialidade: especialidade?.codigo ?? '',
      nomeEspecialidade: especialidade?.nome ?? '',
      urgenciaEmergencia: this.urgencia ? 'S' : null,
      areasMedicas: this.areas(),
      procedimento: codigos(this.procedimentos()),
      facilidade: codigos(this.facilidades()),
    });
  }
}
