import { type Bloco, bloco } from '#ui/display/blocos-do-plano/bloco';
import { Component, computed, inject, input } from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { LinkExternoService } from '#core/cms/link-externo-service';
import { consultaPor, valorDe } from '#core/http/consulta';
import { dadosOpcionais, exigirDados } from '#core/http/dados-da-resposta';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { DataPipe } from '#core/text/data-pipe';
import { formatarDia } from '#core/text/dia';
import { juntar } from '#core/text/juntar';
import { StringUtils } from '#core/text/string-utils';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { ListaDeDadosComponent } from '#ui/display/lista-de-dados/lista-de-dados-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { SEM_SITUACAO, badgeDoSinistro } from '../campos';
import type { SinistroKovat } from '../sinistro';
import { VidaKovatService } from '../vida-kovat-service';

/** A page that the member can open from the modal. The modal closes and returns it. */
export interface AcaoDoSinistro {
  titulo: string;
  nota?: string;
  icone: string;
  rota: string;
  queryParams?: Record<string, string | undefined>;
}

/** All details of one claim, and what the member can do about it. */
@Component({
  selector: 'sinistro-kovat-detalhes-modal',
  imports: [
    DataPipe,
    EsperaComponent,
    FolhaComponent,
    LinhaComponent,
    ListaDeDadosComponent,
    StatusBadgeComponent,
  ],
  templateUrl: './sinistro-kovat-detalhes-modal-component.html',
  host: { line: 'vida' },
})
export class SinistroKovatDetalhesModalComponent {
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly vidaKovatService = inject(VidaKovatService);
  protected readonly janela = inject(IonModalToken);

  readonly protocolo = input.required<string>();

  protected readonly situacoes = dadosOpcionais(this.vidaKovatService.getSituacoesSinistro());
  private readonly tiposAnexos = dadosOpcionais(this.vidaKovatService.getTiposAnexoSinistro());
  protected readonly badge = badgeDoSinistro;
  protected readonly semSituacao = SEM_SITUACAO;
  protected readonly sinistro = consultaPor(
    this.protocolo,
    (protocolo) => this.vidaKovatService.getSinistro(protocolo),
    exigirDados,
  );
  protected readonly situacao = computed(() =>
    this.situacoes()?.find(({ valor }) => valor === valorDe(this.sinistro)?.status),
  );

  constructor() {
    // The modal opens again when the member comes back from one of its pages. What they have sent there may
    // arrive only now: load the claim again.
    aoVoltar(() => this.sinistro.reload());
  }

  protected acoes({
    status,
    numeroJoker,
    processo,
    protocolo,
    dadosLiberacao,
    ...sinistro
  }: SinistroKovat): AcaoDoSinistro[] {
    const { pagas = 0, agendadas = 0 } = dadosLiberacao ?? {};
    const pedir = (titulo: string, icone: string, pagina: string, nota?: string) => ({
      titulo,
      nota,
      icone: `fal fa-${icone}`,
      rota: `/produtos/vida-kovat/${pagina}-sinistro`,
      queryParams: { numeroJoker },
    });
    const pagamentos = (titulo: string, nota: string) => ({
      ...pedir(titulo, 'file-invoice-dollar', 'historico-pagamentos', nota),
      queryParams: { processo, protocolo },
    });
    return [
      this.situacao()?.reanalise && {
        titulo: 'Solicitação de reanálise',
        nota: 'Entre em contato com a ouvidoria',
        icone: 'fal fa-phone',
        rota: '/sac',
      },
      status === 'PENDENCIA' &&
        pedir(
          'Resolver pendência',
          'file-upload',
          'resolver-pendencia',
          'Envie os arquivos para completar o pedido',
        ),
      status === 'LIQUIDADO' &&
        pagamentos(
          'Histórico de pagamento',
          pagas === 1 ? 'Foi paga 1 parcela' : `Foram pagas ${pagas} parcelas`,
        ),
      status === 'LIBERADO' &&
        pagas + agendadas > 0 &&
        pagamentos(
          'Detalhes da liberação',
          juntar(
            ' · ',
            agendadas && `Parcelas agendadas: ${agendadas}`,
            pagas && `Parcelas pagas: ${pagas}`,
          ),
        ),
      sinistro.flagProrrogacao &&
        pedir('Solicitar prorrogação', 'calendar-alt', 'solicitar-prorrogacao'),
      sinistro.flagReanalise && pedir('Solicitar reanálise', 'redo', 'solicitar-reanalise'),
      sinistro.flagJuntaMedica &&
        pedir('Solicitar junta médica', 'user-md', 'solicitar-junta-medica'),
    ].filter((acao) => !!acao);
  }

  protected secoes({ apolice, ...sinistro }: SinistroKovat): Bloco[] {
    return [
      bloco('Dados do produto', [
        ['Produto', apolice?.produto?.nome],
        ['Certificado', apolice?.certificado],
        ['Cobertura', apolice?.cobertura?.descricao],
      ]),
      bloco('Dados do Afastamento', [
        ['Data do afastamento', formatarDia(sinistro.dataInicio)],
        ['Quantos dias de afastamento', sinistro.dias?.toString()],
        ['Número do CRM', sinistro.prestador?.numeroConselho],
        ['UF', sinistro.uf],
        ['CID', sinistro.cid],
        ['Descrição da ocorrência', sinistro.descricao],
        ['Data do comunicado', formatarDia(sinistro.dataComunicado)],
      ]),
    ];
  }

  /** The documents, grouped by the names of their kinds. */
  protected grupos({ anexos }: SinistroKovat) {
    const grupos = new Map<string, NonNullable<SinistroKovat['anexos']>>();
    for (const anexo of anexos ?? []) {
      const titulo =
        this.tiposAnexos()?.find(({ tipoAnexo }) => tipoAnexo === anexo.tipo)?.nome ?? 'Outros';
      grupos.set(titulo, [...(grupos.get(titulo) ?? []), anexo]);
    }
    return [...grupos];
  }

  protected truncarNomeArquivo(nome: string): string {
    return StringUtils.truncar(nome, 40);
  }

  protected abrirLink(link: string): void {
    this.linkExternoService.abrirNavegadorInternoSemAlertaSaida(link);
  }
}
