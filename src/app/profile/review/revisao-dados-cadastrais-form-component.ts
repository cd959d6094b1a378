/*
 * Leads the member through up to three steps: confirm each item, correct the wrong ones and see
 * the protocol. The answers live in a `correto` signal per item, from which `incorretos` derives
 * the fields that the second step needs. `proximaEtapa` builds those fields, or submits at once if
 * nothing is wrong. `submit` converts the typed values and leaves the sending to the review
 * service, and only a successful answer moves on to the last step.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';
import {
  FormControl,
  FormGroup,
  FormRecord,
  ReactiveFormsModule,
  Validators,
} from '@angular/forms';
import { defer } from 'rxjs';

import type { ArquivoAnexado } from '#core/models/arquivo-anexado';
import { comMensagem } from '#core/text/com-mensagem';
import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import { valorIgualDadoAnteriorValidator } from '#core/text/validators';
import { travarDurante } from '#ui/controls/base-form-page/travar-durante';
import { CustomInputFileComponent } from '#ui/controls/custom-input-file/custom-input-file-component';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { EnviadoComponent } from '#ui/display/estados/enviado/enviado-component';
import { aoMudarDePasso } from '#ui/display/passos/ao-mudar-de-passo';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import type { DadoEnriquecimento } from '../../lines/health/dados-cadastrais-saude';
import { EnviarComponent } from '../shared/enviar-component';
import { envioDeCadastro } from '../shared/envio-de-cadastro';
import { PaginaDeCadastro } from '../shared/pagina-de-cadastro';
import { obrigatorio } from '../shared/regras';
import { CAMPOS_DA_REVISAO } from './campos-da-revisao';
import { RevisaoService, verificarIdentidadeObrigatoria } from './revisao-service';

/** The member confirms each item of their data, corrects the wrong ones, and gets the protocol. */
@Component({
  selector: 'revisao-dados-cadastrais-form',
  imports: [
    EnviadoComponent,
    CustomInputComponent,
    CustomInputFileComponent,
    EnviarComponent,
    FolhaComponent,
    IllustrationSymbolPipe,
    ReactiveFormsModule,
  ],
  templateUrl: './revisao-dados-cadastrais-form-component.html',
  styles: `
    :host {
      display: contents;
    }
    .rolavel.rolavel {
      flex-grow: 1;
    }
    strong {
      overflow-wrap: anywhere;
    }
  `,
})
export class RevisaoDadosCadastraisFormComponent extends PaginaDeCadastro {
  private readonly revisaoService = inject(RevisaoService);
  protected override readonly envio = envioDeCadastro(
    'Por favor, tente novamente e, se o erro persistir, tente mais tarde.',
  );

  /**
   * The whole list goes to the service on submit, while the questions cover only the types known
   * to `CAMPOS_DA_REVISAO`.
   */
  readonly dadosDesatualizados = input.required<readonly DadoEnriquecimento[]>();
  readonly fechar = output();

  /**
   * Each item starts as correct. The signals are created inside the computed, so a new input list
   * also drops the answers given so far.
   */
  protected readonly itens = computed(() =>
    this.dadosDesatualizados()
      .filter(({ data }) => data.type in CAMPOS_DA_REVISAO)
      .map(({ data: { type: tipo, value } }) => {
        const campo = CAMPOS_DA_REVISAO[tipo];
        return { ...campo, tipo, texto: campo.mostrar?.(value) ?? value, correto: signal(true) };
      }),
  );
  protected readonly incorretos = computed(() => this.itens().filter(({ correto }) => !correto()));
  protected readonly etapa = signal<'confirmar' | 'corrigir' | 'agradecer'>('confirmar');
  protected readonly protocolo = signal('');
  /**
   * `correcoes` starts empty and is replaced in `proximaEtapa`; its keys are the data types marked
   * as wrong.
   */
  readonly form = new FormGroup({
    correcoes: new FormRecord<FormControl<string>>({}),
    identidade: new FormControl<ArquivoAnexado[] | null>(null, Validators.required),
  });

  constructor() {
    super();
    aoMudarDePasso(this.etapa, 'h3');
    travarDurante(this.envio.enviando);
  }

  protected proximaEtapa(): void {
    // Submitting without corrections leaves the first step on screen, so a second tap could arrive
    // while the first request is running.
    if (this.envio.enviando()) return;
    const { correcoes, identidade } = this.form.controls;
    // Keep the existing controls: a member who went back to the questions finds what they had typed.
    const campos = this.incorretos().map(
      ({ tipo, regra, texto }) =>
        [
          tipo,
          correcoes.controls[tipo] ??
            obrigatorio(
              '',
              regra,
              comMensagem(
                valorIgualDadoAnteriorValidator(texto),
                'Informe um valor diferente do atual',
              ),
            ),
        ] as const,
    );
    // A new record holds only the items that are wrong now. A field whose item was marked as
    // correct again disappears and can't block the form with its validator.
    this.form.setControl('correcoes', new FormRecord(Object.fromEntries(campos)));
    // A disabled control doesn't count for the form's validity, so the required file doesn't hold
    // up a change of just phone or e-mail. The reset also removes a file chosen earlier, so it
    // isn't sent.
    if (verificarIdentidadeObrigatoria(campos.map(([tipo]) => tipo))) identidade.enable();
    else identidade.reset({ value: null, disabled: true });
    if (campos.length) this.etapa.set('corrigir');
    else void this.submit();
  }

  async submit(): Promise<void> {
    // `getRawValue` includes disabled controls, so `identidade` is null rather than absent when no
    // document is needed.
    const { correcoes: digitado, identidade } = this.form.getRawValue();
    // Goes by `incorretos`, so no item marked as correct gets in. If all are correct the result is
    // an empty object, which the service takes as a plain confirmation.
    const correcoes = Object.fromEntries(
      this.incorretos().map(({ tipo, ler }) => [
        tipo,
        ler?.(digitado[tipo]) ?? digitado[tipo].trim(),
      ]),
    );
    // `defer` starts the sending only when `gravar` subscribes, and afresh for each subscription.
    // The protocol is wrapped in `data` to look like a response, and is read back from there
    // below.
    const enviado = await this.envio.gravar(
      defer(async () => ({
        data: await this.revisaoService.enviar(this.dadosDesatualizados(), correcoes, identidade),
      })),
    );
    // Without a result, or once the sending is abandoned, the step stays as it was.
    if (!enviado || this.envio.abandonado) return;
    this.protocolo.set(enviado.resposta.data);
    this.etapa.set('agradecer');
  }
}
