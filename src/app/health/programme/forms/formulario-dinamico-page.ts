/*
 * Loads a questionnaire by its code, shows its groups as pages and sends the answers in one
 * request. The answers sit in one signal under their question codes, apart from the page number,
 * so turning a page loses none of them. An accepted send opens a closing sheet, and dismissing
 * that sheet leads on to the health tips. A form without usable questions opens another sheet,
 * which leads back to the list.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { firstValueFrom } from 'rxjs';

import { recurso, valorDe } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { EscritaRecusada, exigirEscritaAceita } from '#core/http/desfecho';
import { PessoaDoPedido } from '#core/member/pessoa-do-pedido';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { aoMudarDePasso } from '#ui/display/passos/ao-mudar-de-passo';
import { PassosComponent } from '#ui/display/passos/passos-component';
import { FolhaDaPaginaComponent } from '#ui/overlays/folha-da-pagina/folha-da-pagina-component';
import { FormularioDinamicoService } from '../formulario-dinamico-service';
import {
  type DynamicField,
  type ValorDoCampo,
  gruposDoFormulario,
  itensDaResposta,
} from './campos-dinamicos';
import { FieldBuilderComponent } from './field-builder-component';

/** A questionnaire that the back end defines. It shows one group of questions at a time. */
@Component({
  selector: 'formularios-dinamicos',
  imports: [
    AvisoDeFalhaComponent,
    EsperaComponent,
    FieldBuilderComponent,
    FolhaDaPaginaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    PassosComponent,
  ],
  templateUrl: './formulario-dinamico-page.html',
  host: { line: 'plano' },
})
export class FormularioDinamicoPage {
  private readonly formularioService = inject(FormularioDinamicoService);
  private readonly navegacaoService = inject(NavegacaoService);
  protected readonly para = new PessoaDoPedido();

  readonly idFormulario = input.required<number>();

  protected readonly imagem = imagemDoTema('produtos/exclamacao-documento');
  protected readonly formulario = recurso({
    params: () => this.idFormulario(),
    stream: ({ params }) => this.formularioService.obterFormularioDinamico(params),
  });
  /**
   * Empty both before the form has loaded and when no question in it is usable. The sheet for a
   * missing form tells the two apart with hasValue.
   */
  protected readonly groups = computed(() => {
    const formulario = valorDe(this.formulario);
    return formulario ? gruposDoFormulario(formulario) : [];
  });
  protected readonly pagina = signal(0);
  protected readonly respostas = signal<Partial<Record<number, ValorDoCampo>>>({});
  protected readonly envio = new EnvioUnico('Confira os formulários pendentes');
  protected readonly mostrarModalRetorno = signal(false);
  protected readonly anterior = () => this.virar(-1);
  /**
   * Answers count as unsent input only while the closing sheet is shut, because that sheet opens
   * once they have been accepted.
   */
  protected readonly digitado = computed(() => ({
    dirty: !this.mostrarModalRetorno() && !!Object.keys(this.respostas()).length,
  }));
  /**
   * A linkedSignal and not a computed, because onfecharModal has to set it to false while the form
   * is still empty.
   */
  protected readonly mostrarModalFormularioNaoExiste = linkedSignal(
    () => this.formulario.hasValue() && !this.groups().length,
  );

  constructor() {
    aoMudarDePasso(this.pagina, 'app-passos p');
  }

  protected responder({ name }: DynamicField, valor: ValorDoCampo): void {
    // Copies the object because a signal ignores an update that returns the same reference. A
    // second answer to a question replaces the first.
    this.respostas.update((respostas) => ({ ...respostas, [name]: valor }));
  }

  protected virar(paginas: 1 | -1): void {
    // Applies no limits, so the caller must stay between the first and the last group.
    this.pagina.update((pagina) => pagina + paginas);
  }

  /** Sends all answers without checking them: the back end tells which ones are missing. */
  protected async onSubmit(): Promise<void> {
    // The answers have already been accepted while this sheet is open, so a second tap must not
    // send them again.
    if (this.mostrarModalRetorno()) return;
    // Goes through the questions of all groups, including unanswered ones. An untouched text
    // question is still sent with an empty text, while an untouched radio question adds no item.
    const respostas = {
      codigoBeneficiario: this.para.pessoa()?.numeroCarteira ?? '',
      codigoFormulario: String(this.formulario.value()?.codigo),
      listaRespostaItem: this.groups()
        .flat()
        .flatMap((campo) => itensDaResposta(campo, this.respostas()[campo.name])),
    };
    const pedido = this.para.pedir(() =>
      this.formularioService.submeterFormularioDinamico(respostas),
    );
    const aceito = await this.envio.executar(async () => {
      // The reply is a list of complaints, so an empty list means success. Two messages are joined
      // into one refusal, with a line break between them, and throwing it keeps the closing sheet
      // shut.
      const mensagens = exigirLista(await firstValueFrom(pedido.pipe(exigirEscritaAceita())));
      if (mensagens.length)
        throw new EscritaRecusada({ data: null, mensagem: mensagens.join('<br>') });
      // The check after executar looks for a truthy result, so success has to return one.
      return true;
    });
    if (aceito) this.mostrarModalRetorno.set(true);
  }

  protected onfecharModal(): void {
    this.mostrarModalFormularioNaoExiste.set(false);
    void this.navegacaoService.voltarPara('/produtos/formularios-lumio-bem');
  }

  protected onfecharModalForm(): void {
    this.mostrarModalRetorno.set(false);
    void this.navegacaoService.abrirComoRaiz('/produtos/formularios-lumio-bem/orientacoes', {
      state: { carteira: this.para.pessoa()?.numeroCarteira },
    });
  }
}
