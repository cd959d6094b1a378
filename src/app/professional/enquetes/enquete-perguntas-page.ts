/*
 * Asks the questions of one poll one at a time and saves each answer before the next appears. No
 * step counter is kept: the open question is the first one without an answer, so writing the saved
 * answer into `perguntas` is what moves the page on. When no such question is left, the effect in
 * the constructor replaces this page with the next one.
 */
import { Component, computed, effect, linkedSignal, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { valorDe } from '#core/http/consulta';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { CustomTextareaComponent } from '#ui/controls/custom-textarea/custom-textarea-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { PerguntaComponent } from '../shared/pergunta-component';
import { type EnquetePergunta, temOpcoes } from './enquete';
import { PaginaDeEnquete } from './pagina-de-enquete';

const OUTRO_OPTION_VALUE = 'OUTRO';

@Component({
  selector: 'app-enquete-perguntas',
  imports: [
    AvisoDeFalhaComponent,
    CustomTextareaComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    PerguntaComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './enquete-perguntas-page.html',
})
export class EnquetePerguntasPage extends PaginaDeEnquete {
  protected readonly enquete = this.carregar();
  /**
   * A writable copy of the loaded questions, so that answers can be added without a new request. A
   * new load overwrites it.
   */
  protected readonly perguntas = linkedSignal(() => valorDe(this.enquete)?.perguntas ?? []);
  protected readonly atual = computed(() =>
    this.perguntas().find(({ respostasUsuario }) => !respostasUsuario?.length),
  );
  /**
   * Zero-based: with two of five questions answered it is 2. It is -1 once nothing is open.
   */
  protected readonly indice = computed(() =>
    this.perguntas().findIndex((pergunta) => pergunta === this.atual()),
  );
  protected readonly opcoes = computed(() => {
    const { respostas, habilitarOutros } = this.atual() ?? {};
    return temOpcoes(this.atual())
      ? [
          ...(respostas ?? []),
          ...(habilitarOutros ? [{ id: OUTRO_OPTION_VALUE, resposta: 'Outro' }] : []),
        ]
      : [];
  });
  protected readonly escolha = signal<number | string | undefined>(undefined);
  protected readonly campo = new FormControl('', { nonNullable: true });
  protected readonly texto = toSignal(this.campo.valueChanges, { initialValue: '' });
  /**
   * True for a free-text question and also for a choice question once "Outro" is picked, since
   * both are answered from `campo`.
   */
  protected readonly discursiva = computed(
    () => !temOpcoes(this.atual()) || this.escolha() === OUTRO_OPTION_VALUE,
  );
  protected readonly envio = new EnvioUnico('Abra a enquete outra vez');

  constructor() {
    super();
    effect(() => {
      if (!this.enquete.hasValue()) return;
      const { respondida } = this.enquete.value();
      // A poll that was already answered on loading goes to its details, one finished here to the
      // thank-you page. `untracked` keeps the inputs that `abrir` reads from triggering the effect
      // again.
      if (respondida || !this.atual())
        untracked(() => this.abrir(respondida ? 'detalhes' : 'respondida', true));
    });
  }

  protected async salvarRespostaEAvancar({ id: idPergunta, tipo }: EnquetePergunta): Promise<void> {
    // For question 5, option 17 sends `idResposta: 17`. "Outro" sends the typed text with `outros:
    // true`, and a free-text question sends the text alone, because spreading `false` adds
    // nothing.
    const outros = temOpcoes({ tipo }) && { outros: true };
    const corpo = this.discursiva()
      ? { idPergunta, respostaDiscursiva: this.texto(), ...outros }
      : { idPergunta, idResposta: Number(this.escolha()) };
    const resposta = await this.envio.fazer(this.enquetesService.adicionarRespostaUsuario(corpo));
    // The choice and the text are still in place here, so the doctor can send them again.
    if (!resposta) return;
    this.escolha.set(undefined);
    this.campo.reset();
    this.perguntas.update((perguntas) =>
      perguntas.map((pergunta) =>
        pergunta.id === idPergunta ? { ...pergunta, respostasUsuario: [resposta.data] } : pergunta,
      ),
    );
  }
}
