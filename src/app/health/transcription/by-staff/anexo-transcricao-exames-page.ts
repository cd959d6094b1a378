import { Component, type WritableSignal, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { from, map } from 'rxjs';

import { AreaSecaoService } from '#core/cms/area-secao-service';
import { ClipboardService } from '#core/device/clipboard-service';
import { tamanhoDeBase64 } from '#core/device/desenhar-jpeg';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { aceitarComAviso, motivoDaFalha } from '#core/http/desfecho';
import type { PessoaDoPedido } from '#core/member/pessoa-do-pedido';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { aindaAqui, deixarPassar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { escaparHtml } from '#core/text/accent-fold';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { PassosComponent } from '#ui/display/passos/passos-component';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import {
  type ConfiguracaoTranscricaoExames,
  configuracaoDaTranscricao,
  lerConfiguracaoDaTranscricao,
} from '../configuracao-transcricao';
import { FotoDePedidoService } from '../foto-de-pedido-service';
import { AnexoComponent } from '../shared/anexo-component';
import {
  type AnexoTranscricao,
  type EnderecoTranscricao,
  type Motivacao,
  type SolicitacaoTranscricaoExame,
  tituloDaMotivacao,
} from '../transcricao';
import { TranscricaoExamesService } from '../transcricao-exames-service';

const ANEXOS_SEM_REQUISITOS = 3;

/** The page on which members photograph an order and send the request. */
@Component({
  selector: 'anexo-transcricao-exames',
  imports: [
    AnexoComponent,
    AvisoDeFalhaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    PassosComponent,
    TextoRicoComponent,
  ],
  templateUrl: './anexo-transcricao-exames-page.html',
  host: { line: 'plano' },
})
export class AnexoTranscricaoExamesPage {
  private readonly areaSecaoService = inject(AreaSecaoService);
  private readonly clipboardService = inject(ClipboardService);
  private readonly fotoService = inject(FotoDePedidoService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly transcricaoService = inject(TranscricaoExamesService);

  readonly motivacao = input.required<Motivacao>();
  readonly endereco = input.required<EnderecoTranscricao>();
  readonly para = input.required<PessoaDoPedido>();
  /** The signal belongs to the previous page, so the photos stay when the member goes back and forth. */
  readonly fotos = input(signal<AnexoTranscricao[]>([]), {
    transform: (fotos?: WritableSignal<AnexoTranscricao[]>) => fotos ?? signal([]),
  });

  private readonly configuracoes = configuracaoDaTranscricao();
  private readonly requisitos = toSignal(
    from(dadosOuNada(this.transcricaoService.getRequisitosArquivos())),
  );

  protected readonly titulo = computed(() => tituloDaMotivacao(this.motivacao()));
  protected readonly arquivos = computed(() => this.fotos()());
  protected readonly qtdMaxAnexos = computed(
    () => this.requisitos()?.quantidadeAnexos ?? ANEXOS_SEM_REQUISITOS,
  );
  protected readonly envio = new EnvioUnico('Confira a lista de transcrições');
  /** The cooperative's own instructions, in place of the default ones. */
  protected readonly instrucoes = computed(() => {
    const chaves = this.configuracoes();
    return this.motivacao() === 'laboratorial'
      ? chaves.exibirTextoAnexoExLab && chaves.textoAnexoExLab
      : chaves.exibirTextoAnexoOuEx && chaves.textoAnexoOuEx;
  });

  protected async anexar(): Promise<void> {
    const foto = await this.fotoService.tirar();
    if (!foto) return;
    if (tamanhoDeBase64(foto.base64) > (this.requisitos()?.tamanhoMaximo ?? Infinity)) {
      await this.modalService.showModalError('Arquivo muito grande');
      return;
    }
    const anexo = {
      nome: foto.nome,
      arquivo: foto.base64,
      contentType: 'image/jpeg',
      descricaoArquivo: '',
    };
    this.fotos().update((arquivos) => [...arquivos, anexo]);
  }

  protected remover(anexo: AnexoTranscricao): void {
    this.fotos().update((arquivos) => arquivos.filter((outro) => outro !== anexo));
  }

  protected readonly enviarTranscricao = umaVez(async () => {
    this.envio.falha.set('');
    const chaves = await aindaAqui(lerConfiguracaoDaTranscricao(this.areaSecaoService)).catch(
      (erro: unknown) => {
        deixarPassar(erro);
        this.envio.falha.set(
          motivoDaFalha(erro) || 'Não foi possível preparar o envio. Tente novamente em instantes.',
        );
      },
    );
    if (!chaves) return;
    const pedido = this.para()
      .pedir(() =>
        this.transcricaoService.solicitarTranscricaoExame(this.montarSolicitacao(chaves)),
      )
      .pipe(
        map((resposta) => ({ ...resposta, data: resposta.data?.numeroProtocolo })),
        aceitarComAviso(),
      );
    const protocolo = (await this.envio.fazer(pedido))?.data;
    if (!protocolo || this.envio.abandonado) return;
    // Close the page before the notice shows: the same photos can't be sent again, however the notice closes.
    await this.navegacaoService.concluir('/produtos/transcricao-exames/historico');
    await this.modalService.presentModal({
      title: 'Solicitação enviada',
      description: `Solicitação de Transcrição de Exame enviada com sucesso!<br />\nProtocolo: <strong>${escaparHtml(protocolo)}</strong><br />`,
      showCloseButton: false,
      actions: [
        {
          label: 'Copiar protocolo e fechar',
          type: 'callback',
          callback: () => this.clipboardService.copy(protocolo).catch(console.warn),
        },
      ],
    });
  });

  private montarSolicitacao(chaves: ConfiguracaoTranscricaoExames): SolicitacaoTranscricaoExame {
    const endereco = this.endereco();
    return {
      carteira: this.para().pessoa()?.numeroCarteira ?? '',
      codigoMotivacao:
        this.motivacao() === 'laboratorial'
          ? chaves.codigoMotivacaoLaboratorial
          : chaves.codigoMotivacaoOutros,
      codigoOrigemAtendimento: chaves.codigoOrigemAtendimento,
      descricao: '',
      telefone: endereco.telefone,
      campoParaMensagem: endereco.mensagem,
      clinicaOuHospital: endereco.clinicaOuHospital ?? '',
      estado: endereco.estado ?? '',
      cidade: endereco.cidade ?? '',
      vestraDaSuaLocalidade: endereco.vestraDaSuaLocalidade ?? '',
      arquivos: this.arquivos(),
    };
  }
}
