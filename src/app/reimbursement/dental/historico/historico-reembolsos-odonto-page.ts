/*
 * Lists the dental reimbursements or previews recorded for one card and opens a sheet with the
 * details of a row. The card comes from the member's choice on the page, else from the address,
 * else from the first active plan. Card and segment together are the parameters of the list, so a
 * change of either loads it anew. Opening a row stores it in a signal that is also the parameter
 * of the detail request, and the sheet waits on that request. The families are loaded once and
 * feed both the choice of plan and the check of a restored card.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { type Observable, forkJoin, map } from 'rxjs';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { ScreenViewPage } from '#core/device/screen-view-page';
import { consulta, listaDe, recurso } from '#core/http/consulta';
import { dadosOuNada, dadosSeHouver, soDados } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { AuthService } from '#core/session/auth-service';
import { digitos } from '#core/text/digitos';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { CustomDezevizPatientShortComponent } from '#ui/display/cards/paciente/custom-dezeviz-patient-short-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { OdontoService } from '../../../lines/dental/odonto-service';
import { pessoaDoCartao } from '../../../lines/health/familia';
import { SaudeSeguradoraReembolsoService } from '../../insurer/saude-seguradora-reembolso-service';
import { type Descricao, DescricaoComponent } from '../../shared/detalhe/descricao-component';
import {
  type Registro,
  RegistrosComponent,
  SEGMENTOS,
} from '../../shared/historico/registros-component';
import { nomeDoTipo, situacaoDaLista } from '../../shared/historico/situacao';
import type { Segmento, SituacaoReembolso, TipoProcedimento } from '../../shared/reembolso';
import { CartaoDesconhecidoComponent } from '../../shared/cartao-desconhecido/cartao-desconhecido-component';
import { OdontoReembolsoService } from '../odonto-reembolso-service';
import type { RegistroHistoricoOdonto } from '../reembolso-odonto';
import { planoDoCartao, planosDe } from '../planos-odonto';
import { descreverPreviaOdonto, descreverReembolsoOdonto } from './descrever-odonto';

/**
 * A row for the shared list that also carries its raw record and its segment. `detalhar` needs
 * both: the segment picks the request, and the record goes into the description beside the loaded
 * detail.
 */
interface RegistroOdonto extends Registro {
  registro: RegistroHistoricoOdonto;
  segmento: Segmento;
}

/** The dental reimbursements and previews of a family. */
@Component({
  selector: 'app-historico-reembolsos-odonto',
  imports: [
    CustomDezevizPatientShortComponent,
    CustomSegmentComponent,
    DescricaoComponent,
    EsperaComponent,
    FolhaDaPaginaComponent,
    GenericHeaderComponent,
    IonContent,
    RegistrosComponent,
    CartaoDesconhecidoComponent,
  ],
  template: `
    <generic-header
      type="actions"
      title="Histórico"
      hasBack
      defaultHref="/produtos/odonto-reembolsos"
      ><p>Reembolso Odonto</p></generic-header
    >
    <ion-content>
      <div class="ui-section">
        @if (planos().length > 1) {
          <custom-seguros-patient-short
            lembrar="numeroCarteira"
            detalhar
            produto="odonto"
            [patient]="plano()"
            [patients]="planos()"
            (patientChange)="carteira.set($event.codigo)"
          />
        }
        @if (numero() || !familias.hasValue()) {
          <custom-segment
            ignore-default-segment
            aria-label="Tipo de solicitação"
            [options]="opcoes"
            [value]="ativo()"
            (valueChange)="segmentChange($event)"
          />
        }
      </div>
      @if (registros.hasValue()) {
        <app-registros
          [registros]="registros.value()"
          [segmento]="ativo()"
          (abrir)="abrirModalDetalhes($event)"
        />
      } @else if (numero() || !familias.hasValue()) {
        <app-espera [recurso]="numero() ? registros : familias" />
      } @else {
        <app-cartao-desconhecido />
      }
    </ion-content>
    @let aberto = selecionado();
    <app-folha-da-pagina
      alta
      [titulo]="(aberto?.segmento === 'reembolso' && aberto?.titulo) || 'Odontologia'"
      [aberta]="show()"
      (abertaChange)="aoMudarFolha($event)"
    >
      @if (aberto && detalhe.hasValue()) {
        <app-descricao
          [situacao]="aberto.situacao"
          [descricao]="detalhe.value()"
          (abrirLink)="links.abrirNavegadorExterno($event)"
        />
      } @else {
        <app-espera forma="campos" compacta [recurso]="detalhe" />
      }
    </app-folha-da-pagina>
  `,
  host: { line: 'odonto' },
})
export class HistoricoReembolsosOdontoPage extends ScreenViewPage {
  private readonly odontoService = inject(OdontoService);
  private readonly saudeService = inject(SaudeSeguradoraReembolsoService);
  private readonly service = inject(OdontoReembolsoService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  protected readonly links = inject(LinkExternoService);

  /**
   * The card whose plan is shown. If it is missing, as from a notification, it is that of the first active
   * plan.
   */
  readonly numeroCarteira = input<string>();
  /**
   * Set once the member has chosen a plan on this page. The browser may restore that choice for the next
   * member: then it counts only if they have that card, too.
   */
  readonly lembrados = input<string[]>();
  /** The list that is shown first. */
  readonly segmento = input<Segmento>();

  /**
   * Copies of the shared options, so that a change the control makes to one of them does not reach
   * `SEGMENTOS`.
   */
  protected readonly opcoes = SEGMENTOS.map((opcao) => ({ ...opcao }));
  /**
   * A missing or unknown segment falls back to reimbursements. The member can switch by
   * `segmentChange`, and that choice holds until the input itself changes.
   */
  protected readonly ativo = linkedSignal((): Segmento =>
    this.segmento() === 'previa' ? 'previa' : 'reembolso',
  );
  protected readonly familias = consulta(() => this.service.getFamilias());
  protected readonly planos = computed(() => planosDe(listaDe(this.familias), this.usuario));
  /**
   * The card asked for by the address, or undefined if there is none. Without `lembrados` the
   * number is taken unchecked, so the list need not wait for the families. With it, the number
   * counts only once some family has that card; otherwise the page falls back to the first active
   * plan.
   */
  private readonly pedida = computed(() => {
    const numero = digitos(this.numeroCarteira()) || undefined;
    const vale =
      !this.lembrados() || listaDe(this.familias).some((uma) => pessoaDoCartao(uma, numero));
    return vale ? numero : undefined;
  });
  /**
   * Starts from the requested card and is overwritten when the member picks a plan. If `pedida`
   * changes later, the new request replaces that pick.
   */
  protected readonly carteira = linkedSignal(() => this.pedida());
  /**
   * Finds the plan for the patient card. If no family has the chosen card, `planoDoCartao` gives
   * the first active plan, so this may show a plan although `carteira` holds another number.
   */
  protected readonly plano = computed(() => {
    const familia = planoDoCartao(listaDe(this.familias), this.carteira(), this.usuario);
    // Wraps the one family in a list to reuse `planosDe`, which gives an empty list for a family
    // without a card. The first entry is then undefined.
    return familia && planosDe([familia], this.usuario)[0];
  });
  /**
   * The chosen or requested card wins, and the plan's own card is used only without one. If both
   * are missing, no list is asked for, and the template shows the wait for the families or, once
   * they are there, the notice of an unknown card.
   */
  protected readonly numero = computed(() => this.carteira() ?? this.plano()?.codigo);
  protected readonly registros = recurso({
    params: () => {
      const carteira = this.numero();
      // With no card there are no parameters, and so nothing to ask the back end for.
      return carteira ? { segmento: this.ativo(), carteira } : undefined;
    },
    stream: ({ params: { segmento, carteira } }) => this.listar(segmento, carteira),
  });

  protected readonly show = signal(false);
  /**
   * Not cleared when the sheet closes: the title and the closing event still read the last row
   * from it.
   */
  protected readonly selecionado = signal<RegistroOdonto | undefined>(undefined);
  protected readonly detalhe = recurso({
    params: this.selecionado,
    stream: ({ params }) => this.detalhar(params),
  });

  constructor() {
    super();
    this.registrerScreenView('historico_reembolso_saude_SV');
    // Reloads the list alone. The chosen plan and segment stay as they were.
    aoVoltar(() => this.registros.reload());
  }

  protected segmentChange(segmento: unknown): void {
    this.ativo.set(segmento as Segmento);
  }

  protected abrirModalDetalhes(registro: RegistroOdonto): void {
    // `listar` puts an empty text where a record has no number. Such a row cannot be opened, as
    // the detail is requested by that number.
    if (!registro.numero) return;
    // A signal compares objects by identity. The copy makes the same row count as a new value when
    // it is opened again, so its detail is requested again instead of an old answer or error being
    // kept.
    this.selecionado.set({ ...registro });
    this.show.set(true);
  }

  protected aoMudarFolha(show: boolean): void {
    // Logs only the step from open to closed, so this check must come before `show` is set. A
    // second closing event finds `show` false and logs nothing.
    if (!show && this.show())
      this.eventLogger.log(`click_fechar_detalhar_${this.selecionado()?.segmento}_odonto_SV`);
    this.show.set(show);
  }

  /**
   * Loads the records, the names of their situations and the treatment types side by side, then
   * joins them into rows. Rows are sorted by number, highest first, and compared as numbers: 1000
   * comes before 999, which a text comparison would turn round. A record without a number counts
   * as 0.
   */
  private listar(segmento: Segmento, carteira: string): Observable<RegistroOdonto[]> {
    // Decides three things that must agree: which list is read, which set of situations explains
    // its codes, and which field holds the number.
    const ehPrevia = segmento === 'previa';
    // `forkJoin` emits once, after all three requests have completed, and fails if one of them
    // fails. A request that completes without data is replaced by an empty list further down, so
    // missing names do not cost the member the rows.
    return forkJoin([
      dadosSeHouver(
        this.odontoService[ehPrevia ? 'getPrevias' : 'getReembolsos']<RegistroHistoricoOdonto>(
          carteira,
        ),
      ),
      dadosSeHouver(
        this.odontoService[
          ehPrevia ? 'getSituacoesPrevia' : 'getSituacoesReembolso'
        ]<SituacaoReembolso>(),
      ),
      dadosSeHouver(this.odontoService.getTiposProcedimentos<TipoProcedimento>()),
    ]).pipe(
      map(([registros, situacoes, tipos]) =>
        (registros ?? [])
          .map((registro) => ({
            registro,
            segmento,
            numero: (ehPrevia ? registro.numPrevia : registro.numReembolso) ?? '',
            titulo: nomeDoTipo(tipos ?? [], registro.codigoTratamento),
            data: registro.dataPostagem,
            paciente: registro.nomePaciente,
            situacao: situacaoDaLista(situacoes ?? [], registro.codSituacao),
          }))
          .sort((um, outro) => Number(outro.numero) - Number(um.numero)),
      ),
    );
  }

  /**
   * Loads what the sheet shows for one row. The row's title is the name of the treatment type,
   * hence `tipo`, and only the description of a reimbursement uses it.
   */
  private detalhar({
    segmento,
    numero,
    registro,
    titulo: tipo,
  }: RegistroOdonto): Observable<Descricao> {
    // A preview needs just its own detail. The banks matter for a reimbursement alone.
    if (segmento === 'previa') {
      return soDados(this.service.getDetalhePreviaOdonto(numero)).pipe(
        map((detalhe) => descreverPreviaOdonto(registro, detalhe)),
      );
    }
    // The bank list comes from the health service. If it brings nothing, an empty list is passed
    // on and the reimbursement is still described.
    return forkJoin([
      soDados(this.service.getDetalheReembolsoOdonto(numero)),
      dadosOuNada(this.saudeService.getBancos()),
    ]).pipe(
      map(([detalhe, bancos]) => descreverReembolsoOdonto(registro, tipo, detalhe, bancos ?? [])),
    );
  }
}
