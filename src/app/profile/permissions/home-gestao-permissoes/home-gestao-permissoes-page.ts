/*
 * Entry page for sharing health plan permissions, consulting the received ones and reading the
 * rules. It loads the plan's name and the family together, works out the member's role from them,
 * and hands the result over in the navigation state. All three actions lead to the same route and
 * differ by `acao`. Sharing and consulting pass through the check of the terms first; the rules
 * open without it.
 */
import { Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { forkJoin, map, of } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { SEM_AVISOS } from '#core/http/cabecalhos';
import { recurso, valorDe } from '#core/http/consulta';
import { dadosOuNada, dadosSeHouver } from '#core/http/dados-da-resposta';
import { NavegacaoService, type Registros } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { ehOMembro } from '#core/session/eh-o-membro';
import { aindaAqui } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { GuiaMedicoDezevizV2Service } from '../../../guides/insurer/guia-medico-dezeviz-v2-service';
import { GestaoPermissoesService } from '../../../lines/family/gestao-permissoes-service';
import type { MembroDaFamilia } from '../../../lines/family/permissoes';
import { EsperaDePermissoesComponent } from '../espera-de-permissoes-component';
import { ehMenor, ehTitular } from '../familia';
import type { EtapaDePermissoes } from '../gerenciar-permissoes/etapa';
import { PlanoDasPermissoesComponent } from '../plano-component';
import { escolherGerenciado } from '../selecionar-beneficiario/selecionar-beneficiario-modal-component';

@Component({
  selector: 'app-home-gestao-permissoes',
  imports: [
    EsperaDePermissoesComponent,
    GenericHeaderComponent,
    IonContent,
    PlanoDasPermissoesComponent,
    VazioComponent,
  ],
  templateUrl: './home-gestao-permissoes-page.html',
  host: { line: 'saude' },
})
export class HomeGestaoPermissoesPage {
  private readonly avisoService = inject(AvisoService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  private readonly cpf = this.usuario?.cpf ?? '';
  private readonly eventLogger = inject(EventLoggerService);
  private readonly folhaService = inject(FolhaService);
  private readonly guia = inject(GuiaMedicoDezevizV2Service);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly service = inject(GestaoPermissoesService);

  readonly contrato = input<string | number>();
  readonly codigoFamilia = input<string | number>();
  readonly defaultHref = input<string>();

  /**
   * The inputs may be numbers, strings or absent. They become strings here, so that the rest of
   * the page deals with one form, with '' for a missing one.
   */
  protected readonly dados = recurso({
    params: () => ({
      contrato: String(this.contrato() ?? ''),
      codigoFamilia: String(this.codigoFamilia() ?? ''),
    }),
    // Both requests run in parallel and `forkJoin` waits for the two. Without a contract the
    // second source is `of(null)` and not an empty stream, since `forkJoin` would then complete
    // without a value and the check below would never run.
    stream: ({ params: { contrato, codigoFamilia } }) =>
      forkJoin([
        dadosSeHouver(
          this.guia.obterPlanoCarteirinha({ pagina: '1', numeroCpf: this.cpf }, ...SEM_AVISOS),
        ),
        contrato ? dadosSeHouver(this.service.GetPermissoes(contrato, codigoFamilia)) : of(null),
      ]).pipe(
        map(([planos, membros]) => {
          // A missing contract and a missing answer both arrive as `null` and put the resource in
          // its error state. An empty list is not `null` and passes.
          if (!membros) throw new Error('Contrato sem participantes');
          // The plan's name is optional: if no card matches the contract, `nome` and `codigo`
          // become '' and the page still works with the family.
          const { planoNome: nome = '', planoCodigo: codigo = '' } =
            planos?.find(({ numContrato }) => mesmoCodigo(numContrato, contrato)) ?? {};
          // Both tests must hold for the same person. That the family has a holder, or that the
          // member belongs to it, is not enough.
          const usuarioLogadoIsTitular = membros.some((um) => ehTitular(um) && this.ehEu(um));
          const menor = membros.some((um) => this.ehEu(um) && ehMenor(um));
          return {
            plano: { nome, codigo, contrato, codigoFamilia },
            membros,
            menor: menor && !usuarioLogadoIsTitular,
            usuarioLogadoIsTitular,
          };
        }),
      ),
  });

  /**
   * An arrow function in a field, so that it keeps `this` when it is passed on as a value. Without
   * `defaultHref` it opens the home page as the root.
   */
  protected readonly voltar = (): Promise<boolean> => {
    const destino = this.defaultHref();
    return destino
      ? this.navegacaoService.voltarPara(destino)
      : this.navegacaoService.abrirComoRaiz('/orbel/home', { queryParams: { idPlataforma: 8 } });
  };

  protected readonly compartilhar = umaVez(async () => {
    // The data comes first, so the member isn't asked for the terms while there is no plan to
    // share.
    if (!this.dados.hasValue() || !(await this.aceitouTermos())) return;
    this.eventLogger.log('saude_gest_permis_comp_perm');
    const { plano, membros, usuarioLogadoIsTitular } = this.dados.value();
    // Only a holder with a minor in the family has a choice to make. Anyone else shares their own
    // permissions, and `alterarUsuario` tells the next page which case it is.
    const alterarUsuario = usuarioLogadoIsTitular && membros.some(ehMenor);
    const usuarioSelecionado = alterarUsuario
      ? await escolherGerenciado(this.folhaService, plano)
      : membros.find((um) => this.ehEu(um));
    // With the choice on offer, no person means that the sheet was closed, and the action stops
    // without a message.
    if (alterarUsuario && !usuarioSelecionado) return;
    this.abrir('gerenciarPermissoes', { usuarioSelecionado, alterarUsuario });
  });

  /**
   * Unlike `compartilhar`, this doesn't need the loaded family: `abrir` can make do with the
   * inputs.
   */
  protected readonly consultar = umaVez(async () => {
    if (!(await this.aceitouTermos())) return;
    this.eventLogger.log('saude_gest_permis_cons_perm_recebe');
    this.abrir('permissoesRecebidas');
  });

  protected verRegras(): void {
    this.eventLogger.log('saude_opt_contr_gest_permis_regras');
    this.abrir('regrasUtilizacao');
  }

  /**
   * Menus ask for the terms before they open this page. After a link or a reload the page has to ask itself.
   */
  private async aceitouTermos(): Promise<boolean> {
    // Three outcomes: a truthy `status` lets the member through, `undefined` means that the answer
    // is unknown and shows a notice, and anything else, `null` included, opens the terms.
    const termo = await aindaAqui(dadosOuNada(this.service.GetTermoStatus(true, false)));
    if (termo?.status) return true;
    if (termo === undefined) {
      await this.avisoService.mostrar('Não foi possível abrir as permissões. Tente novamente.');
      return false;
    }
    const modal = await this.modalService.presentModal(
      { stausAtual: termo?.status, isClosable: true },
      'termo-permissoes',
    );
    // Only an explicit `cancelled: false` counts as acceptance. A window closed without data gives
    // `undefined`, which must not pass.
    return (await modal.onWillDismiss<{ cancelled: boolean }>()).data?.cancelled === false;
  }

  private ehEu({ document: cpf }: MembroDaFamilia): boolean {
    return ehOMembro({ cpf }, this.usuario);
  }

  /**
   * Before the plan has loaded, `plano` carries only the contract and family code from the inputs,
   * and the member is not treated as the holder. `mais` is spread last, so its entries win over
   * those with the same name.
   */
  private abrir(acao: EtapaDePermissoes, mais?: Registros): void {
    // The member can open the rules before the plan has loaded.
    const {
      plano = { contrato: this.contrato(), codigoFamilia: this.codigoFamilia() },
      usuarioLogadoIsTitular = false,
    } = valorDe(this.dados) ?? {};
    void this.navegacaoService.avancar('/produtos/gestao-permissoes/gerenciar', {
      state: { plano, acao, usuarioLogadoIsTitular, ...mais },
    });
  }
}
