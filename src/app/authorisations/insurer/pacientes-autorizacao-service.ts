import { Service, inject } from '@angular/core';
import { type Observable, map, tap } from 'rxjs';

import { dadosOuNada, soDados } from '#core/http/dados-da-resposta';
import type { Registros } from '#core/navigation/navegacao-service';
import { AuthService } from '#core/session/auth-service';
import { gravarLocal, lerLocal } from '#core/storage/local-json';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { titularPrimeiro } from '#core/text/titular-primeiro';
import { cartaoLembrado, pacienteInicial } from '#ui/display/cards/paciente/paciente';
import { GestaoPermissoesService } from '../../lines/family/gestao-permissoes-service';
import { permitidosEntre } from '../../lines/family/permissoes';
import {
  type PacienteAutorizacao,
  aguardaLiberacao,
} from '../../lines/health/autorizacao-dezevi-zaude';
import { SaudeSeguradoraAutorizacaoService } from '../../lines/health/saude-seguradora-autorizacao-service';

// Other files use the same two keys, so their spelling must stay: the insurer's home page writes both, and the
// phone's back button reads `TODOS` to count the people.
const ESCOLHIDO = 'beneficarioSelecionadoAutorizacaoSaude';
const TODOS = 'beneficariosAutorizacaoSaude';

interface Guardado {
  segurado?: PacienteAutorizacao;
}

/** The people whose authorisations the member may see, and the one chosen among them. */
@Service()
export class PacientesAutorizacaoService {
  private readonly authService = inject(AuthService);
  private readonly autorizacaoService = inject(SaudeSeguradoraAutorizacaoService);
  private readonly gestaoPermissoesService = inject(GestaoPermissoesService);

  /** The holder first. Not cached: a permission can be taken back at any moment. */
  carregar(): Observable<PacienteAutorizacao[]> {
    return soDados(this.gestaoPermissoesService.GetPacientes('AUTORIZAR_PEDIDO_SAUDE')).pipe(
      map(({ dadosSegurados }) =>
        permitidosEntre(dadosSegurados)
          .map(({ segurado }) => segurado)
          .filter(
            ({ codigo }, lugar, todos) =>
              todos.findIndex((outro) => outro.codigo === codigo) === lugar,
          )
          .sort(titularPrimeiro),
      ),
      tap((todos) =>
        gravarLocal(
          TODOS,
          todos.map((segurado) => ({ segurado })),
        ),
      ),
    );
  }

  escolher(segurado: PacienteAutorizacao): void {
    gravarLocal(ESCOLHIDO, { segurado, seguradoContrato: null });
  }

  escolhido(
    entre: readonly PacienteAutorizacao[],
    segurado = this.lembrado(),
  ): PacienteAutorizacao | undefined {
    const { usuario } = this.authService.currentUserValue ?? {};
    return pacienteInicial(entre, usuario, cartaoLembrado(entre, segurado ?? undefined));
  }

  lembrado(): PacienteAutorizacao | null {
    return lerLocal<Guardado>(ESCOLHIDO)?.segurado ?? null;
  }

  /**
   * Finds an order that still waits for the member's approval, and returns what its detail page needs. Fails if
   * the order isn't found and some orders could not be loaded.
   */
  async acharPendente(
    numero: string,
    pacientes: readonly PacienteAutorizacao[],
  ): Promise<Registros | undefined> {
    let falhou = false;
    const deCadaUm = await Promise.all(
      pacientes.map(async (paciente) => {
        const pedidos = await dadosOuNada(this.autorizacaoService.getDoPaciente(paciente));
        falhou ||= pedidos === undefined;
        return (pedidos ?? []).map((autorizacao) => ({
          autorizacao,
          nomePlano: paciente.nomePlano,
        }));
      }),
    );
    const achada = deCadaUm
      .flat()
      .find(
        ({ autorizacao }) =>
          mesmoCodigo(autorizacao.numero, numero) && aguardaLiberacao(autorizacao),
      );
    if (!achada && falhou) throw new Error('Nem todas as autorizações vieram');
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
