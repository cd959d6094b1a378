/*
 * Works out from the form which fields to show and which lists of options to offer. The form
 * belongs to the page; this component reads its state through `acompanhar`, inside computed
 * signals, so that the view follows what the member fills in. The patient's plan, the kind of care
 * and the specialty decide which lists are asked for.
 */
import {
  Component,
  booleanAttribute,
  computed,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { TitleCasePipe } from '#core/text/title-case-pipe';
import { CalendarioPickerDirective } from '#ui/controls/calendario-picker/calendario-picker-directive';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import type { EnderecoPeloCep } from '#ui/controls/campo/endereco-pelo-cep';
import { CustomInputFileComponent } from '#ui/controls/custom-input-file/custom-input-file-component';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { SaudeSeguradoraAutorizacaoService } from '../../../lines/health/saude-seguradora-autorizacao-service';
import { SaudeSeguradoraService } from '../../../lines/health/saude-seguradora-service';
import type { AnexoTipoAtendimento } from '../../../lines/health/solicitacao-autorizacao';
import { CampoDeOpcoesComponent } from './campo-de-opcoes-component';
import {
  type CampoDaSolicitacao,
  type FormDaSolicitacao,
  camposAlcancados,
} from './campos-da-solicitacao';
import { especialidadesDoPlano } from './especialidades-do-plano';

/** The fields that a kind of care asks for, up to the step that the member has reached. */
@Component({
  selector: 'app-campos-do-pedido',
  imports: [
    CalendarioPickerDirective,
    CampoDeOpcoesComponent,
    CustomInputComponent,
    CustomInputFileComponent,
    ReactiveFormsModule,
    TitleCasePipe,
  ],
  templateUrl: './campos-do-pedido-component.html',
  host: { class: 'ui-stack' },
})
export class CamposDoPedidoComponent {
  private readonly autorizacaoService = inject(SaudeSeguradoraAutorizacaoService);
  private readonly saudeService = inject(SaudeSeguradoraService);

  readonly form = input.required<FormDaSolicitacao>();
  readonly anexos = input.required<readonly AnexoTipoAtendimento[]>();
  readonly cep = input.required<Pick<EnderecoPeloCep<unknown, string>, 'aviso' | 'mudar'>>();
  readonly fluxoCovid = input(false, { transform: booleanAttribute });

  readonly buscarPrestador = output();
  readonly trocouEspecialidade = output();

  /**
   * `getRawValue` also has the disabled fields, so what is derived from it needn't ask whether the
   * kind of care uses them.
   */
  protected readonly valor = computed(() => acompanhar(this.form()).getRawValue());
  private readonly tipo = computed(() => this.valor().tipoAtendimento);
  /**
   * As a string this stays equal while other fields change, so typing elsewhere doesn't make
   * `especialidades` ask for its list again. It is empty until there is a patient.
   */
  private readonly codigoPlano = computed(() => this.valor().segurado?.codigoPlano ?? '');
  /**
   * With undefined the councils are asked for by the kind of care alone.
   */
  private readonly codigoCbo = computed(() =>
    this.fluxoCovid() ? undefined : this.valor().especialidade?.codigoCbo,
  );

  /** Fields that have appeared stay in view while the member corrects an earlier one. */
  protected readonly campos = linkedSignal<
    { tipo: unknown; campos: CampoDaSolicitacao[] },
    CampoDaSolicitacao[]
  >({
    source: () => ({ tipo: this.tipo(), campos: camposAlcancados(acompanhar(this.form())) }),
    // Comparing lengths is enough, since for one kind both lists begin alike. If four fields are
    // in view and the member clears the specialty, `camposAlcancados` gives one, and the four
    // stay. Another kind, compared by identity, starts with its own list.
    computation: ({ tipo, campos }, antes) =>
      antes && antes.source.tipo === tipo && antes.value.length > campos.length
        ? antes.value
        : campos,
  });

  /**
   * These lists don't depend on the form, so they are made once, unlike the computed ones below.
   */
  protected readonly medicamentos = this.autorizacaoService.getTiposMedicamento();
  protected readonly fabricantes = this.autorizacaoService.getFabricantes();
  protected readonly solicitacoes = this.autorizacaoService.getTiposSolicitacao();
  protected readonly estados = this.saudeService.getEstados();
  protected readonly especialidades = computed(() =>
    especialidadesDoPlano(this.autorizacaoService, this.codigoPlano()),
  );
  protected readonly conselhos = computed(() =>
    this.autorizacaoService.getConselhos(this.tipo()?.codigo ?? '', this.codigoCbo()),
  );

  /**
   * A disabled `local` is never invalid, so kinds that don't ask for a place show no message.
   */
  protected readonly faltaLocal = computed(() => {
    const local = acompanhar(this.form().controls.local);
    return local.invalid && local.touched ? 'Escolha onde você será atendido' : null;
  });
}
