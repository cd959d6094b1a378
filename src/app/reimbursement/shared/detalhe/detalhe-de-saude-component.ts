import {
  Component,
  DestroyRef,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { firstValueFrom, forkJoin, map } from 'rxjs';

import { ArchiveService } from '#core/cms/archive-service';
import { LinkExternoService } from '#core/cms/link-externo-service';
import { ScreenViewPage } from '#core/device/screen-view-page';
import { recurso, valorDe } from '#core/http/consulta';
import { dadosEmTempo, dadosSeHouver, soDados } from '#core/http/dados-da-resposta';
import { exigirEscritaAceita } from '#core/http/desfecho';
import { envioPorRegistro } from '#core/navigation/envio-unico';
import { NavegacaoService, type Registros } from '#core/navigation/navegacao-service';
import { focar, semFoco } from '#core/navigation/passar-o-foco';
import { ModalService } from '#core/overlays/modal-service';
import { perguntar } from '#core/overlays/perguntar';
import { LigacaoPipe } from '#core/text/ligacao-pipe';
import type { Codigo } from '#core/text/mesmo-codigo';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { envioDeReembolso } from '../envio';
import { LinhaDeSaude } from '../historico/linha-de-saude';
import { nomeDoTipo, seloDe, situacaoDaLista } from '../historico/situacao';
import { raizDaSaude } from '../raiz';
import {
  type Origem,
  type Reembolso,
  type Segmento,
  type SituacaoReembolso,
  comSegurado,
} from '../reembolso';
import { DescricaoComponent } from './descricao-component';

interface Pedido {
  segmento: Segmento;
  numero: Codigo;
  codFamilia: string;
  /** Title and situation of the tapped row, shown until the details are loaded. */
  titulo: string;
  situacao: SituacaoReembolso;
}

/** The sheet of one health reimbursement or preview, with what can be done about it. */
@Component({
  selector: 'app-detalhe-de-saude',
  imports: [
    AvisoDeFalhaComponent,
    DescricaoComponent,
    EsperaComponent,
    FolhaDaPaginaComponent,
    LigacaoPipe,
    StatusBadgeComponent,
  ],
  templateUrl: './detalhe-de-saude-component.html',
})
export class DetalheDeSaudeComponent extends ScreenViewPage {
  private readonly archiveService = inject(ArchiveService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  protected readonly linha = inject(LinhaDeSaude);
  protected readonly links = inject(LinkExternoService);

  /** Whether the member may ask for a new reimbursement for this patient. */
  readonly podeSolicitar = input(true);
  /** The member has cancelled the request, or has tried to. */
  readonly cancelou = output();
  readonly solicitar = output<Origem>();

  protected readonly pedido = signal<Pedido | undefined>(undefined);
  protected readonly show = signal(false);
  protected readonly seloDe = seloDe;
  /** Each request is cancelled on its own: the member may open the next one while an answer is on its way. */
  private readonly envioDe = envioPorRegistro(envioDeReembolso);
  protected readonly envio = computed(() => this.envioDe(this.pedido()?.numero));
  protected readonly ehPrevia = computed(() => this.pedido()?.segmento === 'previa');
  protected readonly detalhe = recurso({
    params: this.pedido,
    stream: ({ params }) => this.carregar(params),
  });
  protected readonly dados = computed(() => valorDe(this.detalhe));

  private readonly descricao = viewChild<unknown, ElementRef<HTMLElement>>(DescricaoComponent, {
    read: ElementRef,
  });

  constructor() {
    super();
    let podiaCancelar = false;
    afterRenderEffect(() => {
      const pode = !!this.dados()?.situacao.cancelar;
      if (podiaCancelar && !pode) {
        const situacao = this.descricao()?.nativeElement.querySelector<HTMLElement>('status-badge');
        situacao?.scrollIntoView?.({ block: 'nearest' });
        // The button that cancels the request has gone, and had the focus. The focus passes to the new
        // situation, which screen readers then read out.
        if (semFoco()) focar(situacao);
      }
      podiaCancelar = pode;
    });
    inject(DestroyRef).onDestroy(() => this.envio().deixar());
  }

  abrir(pedido: Pedido): void {
    this.pedido.set(pedido);
    this.envio().falha.set('');
    this.show.set(true);
    this.registrerScreenView(`detalhar_${this.ehPrevia() ? 'previa_' : ''}reembolso_saude_SV`);
  }

  protected aoMudar(show: boolean): void {
    if (show || !this.show()) return;
    this.registrar('fechar');
    this.fechar();
  }

  /** Logs a tap on the details of a preview. Taps on those of a reimbursement are not counted. */
  protected registrar(acao: string): void {
    if (this.ehPrevia()) this.eventLogger.log(`click_${acao}_detalhar_previa_reembolso_saude_SV`);
  }

  protected onClickOuvidoria({ protocolo }: Reembolso): void {
    this.registrar('reanalise');
    this.seguirPara('ouvidoria', { tipoSolicitacao: 'reembolso', protocolo: protocolo?.ans });
  }

  protected onResolverPendencia({ numero, protocolo }: Reembolso): void {
    this.seguirPara('resolver-pendencia-reembolso', {
      numero,
      protocolo: protocolo?.ans,
      codFamilia: this.pedido()?.codFamilia,
    });
  }

  protected onClickCartaNegativa(carta: string): void {
    void this.archiveService.downloadBase64PDFOpenFile(carta, 'Carta de Negativa');
  }

  protected iniciarNovo({ numero }: Reembolso): void {
    this.registrar('iniciar_novo');
    this.fechar();
    this.solicitar.emit(this.ehPrevia() ? { previa: numero } : { reembolso: numero });
  }

  protected async onClickCancelar({ numero, protocolo, segurado }: Reembolso): Promise<void> {
    const envio = this.envio();
    if (envio.enviando()) return;
    const pergunta = {
      title: 'Cancelar solicitação',
      description:
        'Você realmente deseja cancelar a solicitação? Esta ação não poderá ser desfeita',
      nao: 'Não',
      sim: { label: 'Sim', color: 'danger' },
    };
    if (!(await perguntar(this.modalService, pergunta))) return;
    await envio.executar(async () => {
      const cancelamento = {
        carteirinha: segurado.codigo,
        codigoTs: protocolo?.topSaude,
        cpf: segurado.pessoa.cpf,
        cpfSolicitante: segurado.pessoa.cpf,
        motivo: '44',
        numeroReembolso: numero,
        observacaoOperadora: '',
        protocolo: protocolo?.ans,
        ...this.linha.cancelamento(),
      };
      await firstValueFrom(
        this.linha.servico.cancelarReembolso(cancelamento).pipe(exigirEscritaAceita()),
      );
    });
    // Read again even when the answer was lost: the request may have been cancelled.
    this.detalhe.reload();
    this.cancelou.emit();
    // The member has closed the sheet, and a notice has told them of the failure. They may have opened the same
    // request again: clear the failure there.
    if (envio.abandonado) envio.falha.set('');
  }

  /** The sheet may show another request next, so a toast tells the outcome of what is still being sent. */
  private fechar(): void {
    this.envio().deixar();
    this.show.set(false);
  }

  private seguirPara(pagina: string, queryParams: Registros): void {
    this.fechar();
    void this.navegacaoService.avancar(`${raizDaSaude()}/${pagina}`, { queryParams });
  }

  private carregar({ segmento, numero, codFamilia }: Pedido) {
    const { servico } = this.linha;
    const ehPrevia = segmento === 'previa';
    return forkJoin([
      soDados<Reembolso>(
        ehPrevia
          ? servico.getPreviaReembolso(numero, codFamilia)
          : servico.getReembolso(numero, codFamilia),
      ),
      dadosSeHouver(ehPrevia ? servico.getSituacoesPrevia() : servico.getSituacoesReembolso()),
      // The request can be shown without these two. A late phone number is stored for the next time: shown now, it
      // would push down what the member is reading.
      dadosEmTempo(servico.getTiposProcedimento()),
      dadosEmTempo(servico.getTelefoneOuvidoria()),
    ]).pipe(
      map(([recebida, situacoes, tipos, telefone]) => {
        const solicitacao = {
          ...comSegurado(recebida),
          numero,
          nomeSituacao: recebida.nomeSituacao?.replace('Em Processamento', 'Em Análise'),
        };
        const tipo = nomeDoTipo(
          tipos ?? [],
          solicitacao.codigoTratamento,
          solicitacao.nomeTratamento,
        );
        const situacao = situacaoDaLista(
          situacoes ?? [],
          solicitacao.codigoSituacao,
          solicitacao.nomeSituacao,
        );
        return {
          solicitacao,
          tipo,
          situacao,
          telefone,
          carta: solicitacao.cartaNegativa === '-' ? '' : solicitacao.cartaNegativa,
          descricao: ehPrevia
            ? this.linha.descreverPrevia(solicitacao, situacao, tipo)
            : this.linha.descreverReembolso(solicitacao, situacao),
        };
      }),
    );
  }
}
