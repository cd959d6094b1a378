import { Component, computed, inject, input, model, output } from '@angular/core';
import { FormControl } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { map, of } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso, valorDe } from '#core/http/consulta';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { ModalService } from '#core/overlays/modal-service';
import { perguntar } from '#core/overlays/perguntar';
import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { CustomDezevizPatientShortComponent } from '#ui/display/cards/paciente/custom-dezeviz-patient-short-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { GestaoPermissoesService } from '../../../lines/family/gestao-permissoes-service';
import type {
  AlteracaoDePermissoes,
  MembroDaFamilia,
  PlanoDasPermissoes,
} from '../../../lines/family/permissoes';
import { SEM_ALTERACOES, avisoDePendencia } from '../avisos';
import { EsperaDePermissoesComponent } from '../espera-de-permissoes-component';
import { descreverMembro, porTitulo } from '../familia';
import { escolherGerenciado } from '../selecionar-beneficiario/selecionar-beneficiario-modal-component';
import { DropDownSelectComponent } from './drop-down-select-component';
import { PermissaoComponent } from './permissao-component';
import { RegrasETermosComponent } from './regras-e-termos-component';

const ESCOLHAS_POR_ENVIAR = {
  title: 'Trocar de pessoa?',
  description: 'As escolhas que você ainda não enviou serão desfeitas.',
  nao: 'Voltar',
  sim: 'Trocar',
  curtos: true,
};

/** The member chooses for each service which relatives may use it in their name. */
@Component({
  selector: 'compartilhar-permissoes',
  imports: [
    CustomDezevizPatientShortComponent,
    DropDownSelectComponent,
    EsperaDePermissoesComponent,
    IonContent,
    IonFooter,
    PermissaoComponent,
    RegrasETermosComponent,
    TitleCasePipe,
    VazioComponent,
  ],
  templateUrl: './compartilhar-permissoes-component.html',
  styleUrl: './etapa.scss',
  styles: `
    .agente {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: var(--space-2);
      margin-top: var(--space-2);
    }
    .ui-row-text {
      flex-basis: 7rem;
    }
  `,
})
export class CompartilharPermissoesComponent {
  private readonly eventLogger = inject(EventLoggerService);
  private readonly folhaService = inject(FolhaService);
  private readonly modalService = inject(ModalService);
  private readonly service = inject(GestaoPermissoesService);
  private readonly toast = inject(ToastDezevizService);

  readonly plano = input.required<PlanoDasPermissoes>();
  readonly membro = model<MembroDaFamilia | undefined>();
  readonly podeTrocar = input(false);
  readonly regras = output();
  /** Carries only the permissions that the member has changed. */
  readonly enviar = output<AlteracaoDePermissoes>();
  readonly cancelar = output();

  protected readonly opcoes = [
    { label: 'Permitir', value: true },
    { label: 'Não permitir', value: false },
  ];
  protected readonly paciente = computed(() => {
    const membro = this.membro();
    const { nome, contrato } = this.plano();
    return (
      membro && {
        pessoa: { nome: membro.username },
        tipo: descreverMembro(membro),
        // The contract's number is part of the name. As a card number it would be shown in groups.
        nomePlano: `${contrato} ${nome}`,
      }
    );
  });
  protected readonly grupos = recurso({
    params: () => ({ ...this.plano(), document: this.membro()?.document }),
    stream: ({ params: { document, contrato, codigoFamilia } }) =>
      (document
        ? dadosSeHouver(this.service.GetPermissoesCompartilhadas(document, contrato, codigoFamilia))
        : of(null)
      ).pipe(
        map((dados) =>
          porTitulo(dados?.permissionsList).map((permissao) => ({
            permissao,
            agentes: (permissao.permissions ?? []).map((agente) => ({
              ...agente,
              escolha: new FormControl(agente.value),
            })),
          })),
        ),
      ),
  });

  /** The member has made a choice that has not been sent. */
  get dirty(): boolean {
    return this.mudancas().length > 0;
  }

  protected async trocar(): Promise<void> {
    this.eventLogger.log('saude_gest_permis_comp_perm_alterar');
    if (this.dirty && !(await perguntar(this.modalService, ESCOLHAS_POR_ENVIAR))) return;
    const membro = await escolherGerenciado(this.folhaService, this.plano());
    if (membro) this.membro.set(membro);
  }

  protected confirmar(): void {
    const membro = this.membro();
    if (!membro || !this.dirty) {
      this.toast.showToastRef(avisoDePendencia(SEM_ALTERACOES));
      return;
    }
    this.enviar.emit({
      segment: 'SAUDE',
      contract: membro.contract,
      document: membro.document,
      familyCode: this.plano().codigoFamilia,
      permissions: this.mudancas(),
    });
  }

  private mudancas(): AlteracaoDePermissoes['permissions'] {
    return (valorDe(this.grupos) ?? [])
      .map(({ permissao, agentes }) => ({
        type: permissao.permissionName,
        agents: agentes
          .filter(({ escolha, value }) => escolha.value !== (value ?? null))
          .map(({ document, escolha }) => ({ document, value: escolha.value })),
      }))
      .filter(({ agents }) => agents.length);
  }
}
