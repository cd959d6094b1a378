import { HttpErrorResponse } from '@angular/common/http';
import { type ResourceRef, Service, computed, inject, linkedSignal } from '@angular/core';
import { catchError, map } from 'rxjs';

import type { Resposta } from '#core/http/api-service';
import { CodigoErro, FuncionalidadeCodigoErro, ProdutoCodigoErro } from '#core/http/codigo-erro';
import { consulta, listaDe } from '#core/http/consulta';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { motivoDaFalha } from '#core/http/desfecho';
import { AuthService } from '#core/session/auth-service';
import type { Usuario } from '#core/session/usuario-logado';
import { gravarLocal, lerLocal } from '#core/storage/local-json';
import { StringUtils } from '#core/text/string-utils';
import { compararTextos } from '#core/text/texto';
import {
  cartaoLembrado,
  pacienteInicial,
  temOutroCartao,
} from '#ui/display/cards/paciente/paciente';
import { GestaoPermissoesService } from '../../lines/family/gestao-permissoes-service';
import { permitidosEntre } from '../../lines/family/permissoes';
import { FalhaComCodigo } from '../shared/falha-com-codigo';
import { nomeDoPaciente } from '../shared/pacientes';
import type { PacienteReembolso } from '../shared/reembolso';

export type Funcionalidade = 'SOLICITACAO_REEMBOLSO' | 'PREVIA_REEMBOLSO';

const ESCOLHIDO = 'beneficarioSelecionadoReembolsoSaude';

/** Some pages know only the card of the chosen patient. */
interface Guardado {
  segurado?: PacienteReembolso | Pick<PacienteReembolso, 'codigo'>;
}

/** The holder first, then by name. */
export function ordenarPacientes(pacientes: readonly PacienteReembolso[]): PacienteReembolso[] {
  const dependente = ({ tipo }: PacienteReembolso) => Number(tipo?.toLowerCase() !== 'titular');
  return [...pacientes].sort(
    (um, outro) =>
      dependente(um) - dependente(outro) ||
      compararTextos(
        StringUtils.toTitleCase(um.pessoa.nome),
        StringUtils.toTitleCase(outro.pessoa.nome),
      ),
  );
}

export function familiaDe(paciente: PacienteReembolso | undefined): string {
  return String(paciente?.codFamilia ?? 0);
}

/** The patients for whom the member may act in the insurer's reimbursements, and the one chosen last. */
@Service()
export class PacientesReembolsoService {
  private readonly authService = inject(AuthService);
  private readonly permissoesService = inject(GestaoPermissoesService);

  /** Fails with the back end's reason, or else with the code for the service desk. */
  permitidos(funcionalidade: Funcionalidade): Resposta<PacienteReembolso[]> {
    return dadosSeHouver(this.permissoesService.GetPacientes(funcionalidade)).pipe(
      map((resposta) => ({
        data: permitidosEntre(resposta?.dadosSegurados).map(({ segurado }) => segurado),
      })),
      catchError((erro: HttpErrorResponse) => {
        if (motivoDaFalha(erro)) throw erro;
        throw new FalhaComCodigo(
          CodigoErro.getMessage(
            ProdutoCodigoErro.saude,
            FuncionalidadeCodigoErro.gestaoPermissao,
            erro.status,
          ),
        );
      }),
    );
  }

  /** The patient chosen last, if the member may still act for them, or else the member. */
  escolhidoEntre(
    pacientes: readonly PacienteReembolso[],
    escolhido = this.guardado(),
  ): PacienteReembolso | undefined {
    return pacienteInicial(
      pacientes,
      this.usuario,
      cartaoLembrado(pacientes, escolhido ?? undefined),
    );
  }

  guardado(): Guardado['segurado'] | null {
    return lerLocal<Guardado>(ESCOLHIDO)?.segurado ?? null;
  }

  /** The patient chosen last, shown while the list of patients is loading. */
  lembrado(): PacienteReembolso | undefined {
    const guardado = this.guardado();
    return guardado && 'pessoa' in guardado ? guardado : undefined;
  }

  guardar(escolhido: Pick<PacienteReembolso, 'codigo'>): void {
    const lembrado = this.lembrado();
    // If the page knows only the card, the other data of the same patient stay.
    const segurado =
      lembrado?.codigo === escolhido.codigo
        ? { ...lembrado, nomeSituacao: undefined, ...escolhido }
        : escolhido;
    gravarLocal(ESCOLHIDO, { segurado });
  }

  private get usuario(): Usuario | undefined {
    return this.authService.currentUserValue?.usuario;
  }
}

/** The patient of a page, among those whom a feature permits. */
export class PacienteDaPagina {
  private readonly service = inject(PacientesReembolsoService);
  /**
   * The patient of this page. Kept here, as another page may store another patient before this page's list is
   * loaded, or loaded again.
   */
  private escolhido = this.service.guardado();

  readonly recurso: ResourceRef<PacienteReembolso[] | null | undefined>;
  readonly lista = computed(() => listaDe(this.recurso));
  readonly atual = linkedSignal(() => this.service.escolhidoEntre(this.lista(), this.escolhido));
  readonly nome = computed(() => {
    const atual = this.atual();
    return nomeDoPaciente(atual, !!atual && temOutroCartao(atual, this.lista()));
  });

  constructor(funcionalidade: Funcionalidade) {
    this.recurso = consulta(() => this.service.permitidos(funcionalidade));
  }

  trocar(paciente: PacienteReembolso): void {
    this.atual.set(paciente);
    this.escolhido = paciente;
    this.service.guardar(paciente);
  }
}
