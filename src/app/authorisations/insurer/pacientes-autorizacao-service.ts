import { Service, inject } from '@angular/core';
import { type Observable, map, of } from 'rxjs';

import { SEM_AVISOS } from '#core/http/cabecalhos';
import { dadosOuNada, soDados } from '#core/http/dados-da-resposta';
import type { Registros } from '#core/navigation/navegacao-service';
import { gravarLocal, lerListaLocal, lerLocal } from '#core/storage/local-json';
import { titularPrimeiro } from '#core/text/titular-primeiro';
import { GestaoPermissoesService } from '../../lines/family/gestao-permissoes-service';
import {
  type PacienteAutorizacao,
  aguardaLiberacao,
  filtroDoPaciente,
} from '../../lines/health/autorizacao-dezevi-zaude';
import { SaudeSeguradoraAutorizacaoService } from '../../lines/health/saude-seguradora-autorizacao-service';

// The health home and the phone's back button know these two by this spelling.
const ESCOLHIDO = 'beneficarioSelecionadoAutorizacaoSaude';
const TODOS = 'beneficariosAutorizacaoSaude';

interface Guardado {
  segurado?: PacienteAutorizacao;
}

/** The people whose authorisations the member may see, and the one chosen among them. */
@Service()
export class PacientesAutorizacaoService {
  private readonly autorizacaoService = inject(SaudeSeguradoraAutorizacaoService);
  private readonly gestaoPermissoesService = inject(GestaoPermissoesService);

  /** The holder first. */
  carregar(): Observable<PacienteAutorizacao[]> {
    return soDados(this.gestaoPermissoesService.GetPacientes('AUTORIZAR_PEDIDO_SAUDE')).pipe(
      map(({ dadosSegurados }) =>
        (dadosSegurados ?? [])
          .map((um) => um?.dadoSegurado?.segurado)
          .filter((segurado) => segurado?.pessoa?.permissionGranted)
          .filter(
            ({ codigo }, lugar, todos) =>
              todos.findIndex((outro) => outro.codigo === codigo) === lugar,
          )
          .sort(titularPrimeiro),
      ),
    );
  }

  /** The patients of the last choice; a page that was opened without one asks the back end. */
  obter(): Observable<PacienteAutorizacao[]> {
    const guardados = (lerListaLocal<Guardado>(TODOS) ?? []).flatMap(({ segurado }) =>
      segurado?.pessoa ? [segurado] : [],
    );
    return guardados.length ? of(guardados) : this.carregar();
  }

  escolher(segurado: PacienteAutorizacao, todos: readonly PacienteAutorizacao[]): void {
    gravarLocal(ESCOLHIDO, { segurado, seguradoContrato: null });
    gravarLocal(
      TODOS,
      todos.map((segurado) => ({ segurado })),
    );
  }

  escolhido(entre: readonly PacienteAutorizacao[]): PacienteAutorizacao | undefined {
    const segurado = lerLocal<Guardado>(ESCOLHIDO)?.segurado;
    return (
      entre.find(({ codigo }) => codigo === segurado?.codigo) ??
      entre.find(({ pessoa }) => pessoa.cpf === segurado?.pessoa?.cpf) ??
      entre[0]
    );
  }

  /** What the detail page needs of an order, if it still waits for the member's approval. */
  async acharPendente(
    numero: string,
    pacientes: readonly PacienteAutorizacao[],
  ): Promise<Registros | undefined> {
    const deCadaUm = await Promise.all(
      pacientes.map(async ({ nomePlano, pessoa }) => {
        const pedido = this.autorizacaoService.getAutorizacoes(
          filtroDoPaciente(pessoa),
          ...SEM_AVISOS,
        );
        return ((await dadosOuNada(pedido)) ?? []).map((autorizacao) => ({
          autorizacao,
          nomePlano,
        }));
      }),
    );
    const achada = deCadaUm
      .flat()
      .find(
        ({ autorizacao }) => String(autorizacao.numero) === numero && aguardaLiberacao(autorizacao),
      );
    return (
      achada && {
        ...achada,
        cpf: achada.autorizacao.segurado.cpf,
        subStatusBiometria: true,
        isLiberacao: true,
      }
    );
  }
}
