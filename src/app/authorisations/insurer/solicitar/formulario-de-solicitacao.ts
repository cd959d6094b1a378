import { Directive, computed, effect, inject, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import type { ApiResponse } from '#core/http/api-response';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { FuncionalidadeOrigemAvaliacaoApp } from '#core/models/funcionalidade-origem-avaliacao-app';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { SnackbarStore } from '#core/overlays/snackbar-store';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { EnderecoPeloCep } from '#ui/controls/campo/endereco-pelo-cep';
import { SaudeSeguradoraAutorizacaoService } from '../../../lines/health/saude-seguradora-autorizacao-service';
import { SaudeSeguradoraService } from '../../../lines/health/saude-seguradora-service';
import { AutorizacoesBuscaPrestadorStore } from '../../autorizacoes-busca-prestador-store';
import {
  ajustarDocumentos,
  anexosDe,
  camposAlcancados,
  criarForm,
  ehCovid,
} from './campos-da-solicitacao';
import { montarSolicitacao } from './montar-solicitacao';

/** Base of the two pages that ask for an authorisation: fields appear as those before them are filled in. */
@Directive()
export abstract class FormularioDeSolicitacao extends BaseFormPage {
  protected readonly autorizacaoService = inject(SaudeSeguradoraAutorizacaoService);
  protected readonly modalService = inject(ModalService);
  protected readonly navegacaoService = inject(NavegacaoService);
  protected readonly store = inject(AutorizacoesBuscaPrestadorStore);
  private readonly snackbarStore = inject(SnackbarStore);
  private readonly saudeService = inject(SaudeSeguradoraService);

  /** True for a Covid-19 test, whose specialty is fixed. */
  protected abstract readonly fluxoCovid: boolean;
  /** Where the page leads when the member closes it, also after the request was sent. */
  protected abstract readonly inicio: string;

  readonly form = criarForm();
  protected readonly envio = new EnvioUnico('Confira a lista de autorizações');
  protected readonly enviada = signal<ApiResponse<{ protocolo: string } | null> | undefined>(
    undefined,
  );
  /** Fills in what the postcode tells of the delivery address. The member adds the number. */
  protected readonly cep = new EnderecoPeloCep(
    () => this.form.controls.endereco.controls,
    (cep) => this.saudeService.getEnderecoPorCep(cep, true),
    ({ logradouro, bairro, municipio: cidade, uf: estado }) =>
      cidade && { logradouro, bairro, cidade, estado },
  );
  protected readonly avaliada = FuncionalidadeOrigemAvaliacaoApp.autorizacao;

  protected readonly tipo = toSignal(this.f.tipoAtendimento.valueChanges);
  private readonly especialidade = toSignal(this.f.especialidade.valueChanges);
  private readonly covid = computed(() => this.fluxoCovid || ehCovid(this.especialidade()));
  protected readonly anexos = computed(() => anexosDe(this.tipo(), this.covid()));

  constructor() {
    super();
    this.store.setState({
      especialidade: undefined,
      prestador: undefined,
      nomePrestador: undefined,
    });
    const { especialidade, local } = this.form.controls;
    this.addSubscriptions(
      this.store.select('especialidade').subscribe((escolhida) => {
        if (escolhida && especialidade.enabled) especialidade.setValue(escolhida);
      }),
      this.store.select('prestador').subscribe((prestador) => local.reset(prestador ?? null)),
    );

    effect(() => ajustarDocumentos(this.form, this.anexos()));
    effect((aoMudar) => {
      if (!this.covid() || this.enviada()) return;
      const { normativaAns } = this.snackbarStore.snackbars;
      untracked(() => this.snackbarStore.addSnackbar(normativaAns, false, 'solicitarAutorizacao'));
      aoMudar(() => this.snackbarStore.rmSnackbar(normativaAns, 'solicitarAutorizacao'));
    });
  }

  /** Marks only the fields in view: those that appear later must not begin with an error message. */
  override checkFormValidators(): void {
    for (const campo of ['segurado', 'tipoAtendimento', ...camposAlcancados(this.form)]) {
      this.form.get(campo)?.markAllAsDirty();
      this.form.get(campo)?.markAllAsTouched();
    }
  }

  /**
   * The fields are in several components: look for the first error shown on the page, not for the first invalid
   * control.
   */
  override obterCamposInvalidos(): void {
    this.apontarErro();
  }

  override onSubmit(): void {
    this.cep.depois(() => super.onSubmit());
  }

  submit(): void {
    void this.enviar();
  }

  protected buscarPrestador(): void {
    const { segurado, especialidade } = this.form.getRawValue();
    this.store.setState({
      segurado: segurado ?? undefined,
      especialidade: especialidade ?? undefined,
    });
    void this.navegacaoService.avancar(
      '/produtos/saude-seguradora-autorizacoes/solicitar/buscar-prestador',
      { queryParams: this.fluxoCovid ? { fluxoCovid: 'true' } : {} },
    );
  }

  /** Forget the chosen provider: it was found for another person or specialty. */
  protected esquecerLocal(): void {
    this.store.setProp('prestador', undefined);
  }

  protected readonly sair = { fn: () => this.fechar() };

  private fechar(): void {
    this.eventLogger.log(
      `click_fechar${this.enviada() ? '_sucesso' : ''}_autorizacao${this.fluxoCovid ? '_covid' : ''}_saude_SV`,
    );
    void this.navegacaoService.voltar(this.inicio);
  }

  private async enviar(): Promise<void> {
    // `gravar` also accepts an answer without a protocol.
    const aceita = await this.envio.gravar(
      this.autorizacaoService.postAutorizacao(montarSolicitacao(this.form, this.anexos())),
    );
    if (!aceita) return;
    this.enviada.set(aceita.resposta);
    if (!this.envio.abandonado) await this.navegacaoService.concluirAqui(this.inicio);

    const alerta = await dadosOuNada(this.autorizacaoService.getAlertaAutorizacao());
    if (!alerta?.exibirAlerta) return;
    await this.modalService.presentModal({
      title: alerta.titulo,
      description: alerta.mensagem,
      actions: [{ label: 'OK', type: 'dismiss' }],
    });
  }
}
