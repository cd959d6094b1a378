import { Component, type OnInit, afterNextRender, inject, input, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import type {
  ConfiguracaoAvaliacaoApp,
  PerguntaAvaliacaoApp,
  RespostaAvaliacaoApp,
} from '#core/models/avaliacao-app';
import type { FuncionalidadeOrigemAvaliacaoApp } from '#core/models/funcionalidade-origem-avaliacao-app';
import { umaVez } from '#core/state/uma-vez';
import { AvaliacaoInputComponent } from '#ui/controls/avaliacao-input/avaliacao-input-component';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { travarDurante } from '#ui/controls/base-form-page/travar-durante';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { EnviarAvaliacaoService, comResposta } from './enviar-avaliacao-service';

type Controle = FormControl<RespostaAvaliacaoApp['resposta']>;

/** Asks a member to rate the app. It closes with the rating that was sent. */
@Component({
  selector: 'app-avaliacao-modal',
  imports: [AvaliacaoInputComponent, AvisoDeFalhaComponent, FolhaComponent, ReactiveFormsModule],
  templateUrl: './avaliacao-modal-component.html',
})
export class AvaliacaoModalComponent extends BaseFormPage implements OnInit {
  private readonly enviarAvaliacaoService = inject(EnviarAvaliacaoService);
  private readonly janela = inject(IonModalToken);

  readonly configuracao = input.required<ConfiguracaoAvaliacaoApp>();
  readonly funcionalidade = input.required<FuncionalidadeOrigemAvaliacaoApp>();
  /** The answer to the main question, if the member has given it before the modal opened. */
  readonly respostaPerguntaPrincipal = input<number | string>();
  readonly titulo = input('Avaliação do aplicativo');

  readonly form = new FormGroup<Record<string, Controle>>({});
  protected readonly falhou = signal(false);
  /**
   * Whether the member went to the phone's app store. After a failure the next try uses this, and doesn't offer
   * the store again.
   */
  private avaliouLoja?: boolean;

  constructor() {
    super();
    this.registrerScreenView('avaliar_app');
    travarDurante(() => this.enviar.emCurso());
    // Fill in the answer only now: each `avaliacao-input` empties its control when it is created.
    afterNextRender(() => {
      const principal = this.configuracao().perguntas.find((pergunta) => pergunta.principal);
      const resposta = this.respostaPerguntaPrincipal();
      if (principal && resposta !== undefined) this.controle(principal).reset(resposta);
    });
  }

  ngOnInit(): void {
    for (const { id, obrigatoria } of this.configuracao().perguntas) {
      const validators = obrigatoria ? Validators.required : null;
      this.form.addControl(`pergunta${id}`, new FormControl(null, { validators }));
    }
  }

  protected controle({ id }: PerguntaAvaliacaoApp): Controle {
    return this.form.controls[`pergunta${id}`];
  }

  protected falta(pergunta: PerguntaAvaliacaoApp): boolean {
    return this.checkValidTouched(`pergunta${pergunta.id}`);
  }

  protected fechar(): void {
    void this.janela.dismiss();
  }

  protected aoEnviar(): void {
    this.eventLogger.log('enviar_avaliacao_app');
    this.onSubmit();
  }

  submit(): void {
    void this.enviar();
  }

  protected readonly enviar = umaVez(async () => {
    const { id, perguntas, apresentarModalAvalicaoLoja } = this.configuracao();
    const principal = perguntas.find((pergunta) => pergunta.principal);
    const convidar =
      apresentarModalAvalicaoLoja &&
      principal &&
      this.enviarAvaliacaoService.ehPositiva(principal, this.controle(principal).value);
    this.falhou.set(false);
    try {
      const avaliouLoja =
        !!convidar &&
        (this.avaliouLoja ??= await this.enviarAvaliacaoService.convidarParaLoja(() =>
          this.eventLogger.log('click_avaliar_app_loja_SV'),
        ));
      const enviada = await this.enviarAvaliacaoService.enviar({
        idConfiguracaoAvaliacaoApp: id,
        funcionalidadeApp: this.funcionalidade(),
        avaliouLoja,
        respostas: perguntas.map((pergunta) =>
          comResposta(pergunta, this.controle(pergunta).value),
        ),
      });
      await this.janela.dismiss(enviada);
      if (!convidar) await this.enviarAvaliacaoService.agradecer();
    } catch (erro) {
      console.warn('A avaliação não foi enviada:', erro);
      this.falhou.set(true);
    }
  });
}
