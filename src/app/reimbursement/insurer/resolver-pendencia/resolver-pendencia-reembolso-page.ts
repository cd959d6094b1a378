import { Component, inject, input, signal } from '@angular/core';
import { FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { firstValueFrom } from 'rxjs';

import { nomesDasSituacoes } from '#core/config/caminhos';
import { consulta, valorDe } from '#core/http/consulta';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { EscritaRecusada, desfechoDesconhecido, exigirEscritaAceita } from '#core/http/desfecho';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { perguntar } from '#core/overlays/perguntar';
import { formatarDia, hoje } from '#core/text/dia';
import { type Codigo, mesmoCodigo } from '#core/text/mesmo-codigo';
import { whitespaceValidator } from '#core/text/validators';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomTextareaComponent } from '#ui/controls/custom-textarea/custom-textarea-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { aPreencher } from '../../shared/campos';
import { Documentos } from '../../shared/documentos/documentos';
import { DocumentosComponent } from '../../shared/documentos/documentos-component';
import { aceito, envioDeReembolso } from '../../shared/envio';
import { SaudeSeguradoraReembolsoService } from '../saude-seguradora-reembolso-service';

/** Answers what the insurer still needs for a request: a comment, and documents. */
@Component({
  selector: 'app-resolver-pendencia-reembolso',
  imports: [
    AvisoDeFalhaComponent,
    CustomTextareaComponent,
    DocumentosComponent,
    EnviadoComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
    VazioComponent,
  ],
  templateUrl: './resolver-pendencia-reembolso-page.html',
  styles: 'aviso-de-falha { margin-bottom: var(--space-3) }',
})
export class ResolverPendenciaReembolsoPage extends BaseFormPage {
  private readonly modalService = inject(ModalService);
  private readonly service = inject(SaudeSeguradoraReembolsoService);
  protected readonly navegacaoService = inject(NavegacaoService);

  readonly numero = input<Codigo>();
  readonly protocolo = input<string>();
  readonly codFamilia = input<string>();

  protected readonly historico = '/produtos/saude-seguradora-reembolsos/historico';
  protected readonly tipos = consulta(() => this.service.getTiposAnexoPendenciaReembolso());
  protected readonly documentos = new Documentos(() => valorDe(this.tipos) ?? undefined);
  protected readonly envio = envioDeReembolso();
  protected readonly enviado = signal(false);

  readonly form = new FormGroup({
    comentario: aPreencher(whitespaceValidator, Validators.minLength(25)),
    documentos: this.documentos.grupo,
  });

  /** The URLs of the documents that have arrived: another try sends only the others. */
  private readonly chegaram = new Set<string | undefined>();

  constructor() {
    super();
    this.registrerScreenView('resolver_pendencia_reembolso_saude_SV');
  }

  async submit(): Promise<void> {
    const pergunta = {
      title: 'Confirmação',
      description:
        'Certifique-se de que tenha encaminhado todos os documentos listados na carta de pendência.',
      nao: 'Voltar',
      sim: 'Continuar',
    };
    if (this.envio.enviando() || !(await perguntar(this.modalService, pergunta))) return;
    await this.envio.executar(async () => {
      // Send the documents first. The comment ends the pendency, and after that no documents are accepted.
      await this.enviarArquivoAnexo();
      await this.enviarComentario().catch(async (erro: unknown) => {
        // If only the answer to a comment was lost, the next comment is refused: the pendency is over. Browsers
        // also repeat a call by themselves, so that the refusal is all that the app sees.
        if (!(await this.voltouParaAnalise())) throw erro;
      });
      this.enviado.set(true);
    });
  }

  private async voltouParaAnalise(): Promise<boolean> {
    const pedido = await dadosOuNada(
      this.service.getReembolso(this.numero() ?? '', this.codFamilia()),
    );
    return nomesDasSituacoes.emAnalise.test(pedido?.nomeSituacao ?? '');
  }

  private async enviarComentario(): Promise<void> {
    const foiAceito = ({ codigo }: { codigo: Codigo }) => mesmoCodigo(codigo, 0);
    const resposta = await aceito(
      this.service.postSolucaoPendenciaReembolso(this.numero() ?? '', {
        protocoloAns: this.protocolo() ?? '',
        comentario: `(${formatarDia(hoje())}) ${this.f.comentario.value}`,
      }),
      foiAceito,
    );
    if (!foiAceito(resposta)) throw new EscritaRecusada();
  }

  private async enviarArquivoAnexo(): Promise<void> {
    const anexo = this.documentos
      .campos()
      .flatMap(({ controle, tipoLink, tipoAnexo }) =>
        (controle.value ?? []).map(({ url, nome }) => ({ link: url, nome, tipoLink, tipoAnexo })),
      )
      .filter(({ link }) => !this.chegaram.has(link));
    if (!anexo.length && this.chegaram.size) return;
    const corpo = { anexo, protocoloAns: this.protocolo(), reembolso: this.numero() };
    const envio = firstValueFrom(
      this.service.postArquivoAnexoReembolso(corpo).pipe(exigirEscritaAceita()),
    );
    await envio.catch((erro: unknown) => {
      // Without documents the back end may refuse this call: the comment is then the whole answer.
      if (!anexo.length) return;
      // Treat an unknown outcome as a refusal: the pendency is still open, and the member can simply send the
      // documents again.
      throw desfechoDesconhecido(erro) ? new EscritaRecusada() : erro;
    });
    for (const { link } of anexo) this.chegaram.add(link);
  }
}
