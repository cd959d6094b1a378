import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { type Observable, map, of, switchMap, throwError } from 'rxjs';

import type { ApiResponse } from '#core/http/api-response';
import { recurso } from '#core/http/consulta';
import { dadosSeHouver, semSegurar } from '#core/http/dados-da-resposta';
import { escritaAceita } from '#core/http/desfecho';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import type { TermoConsentimento } from '#core/models/termo-consentimento';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';
import { FormularioDaCooperativa } from '../formulario-da-cooperativa';
import { LiEstouCienteComponent } from '../li-estou-ciente/li-estou-ciente-component';
import { ListaDeConsentimentosComponent } from '../lista-de-consentimentos/lista-de-consentimentos-component';
import { lerRespostas, perguntarConsentimentos } from '../respostas-do-termo';

/** Shown after the log-in: asks the member to accept the consent term, the privacy policy, or both. */
@Component({
  selector: 'aceitar-termo-consentimento',
  imports: [
    EsperaComponent,
    LiEstouCienteComponent,
    ListaDeConsentimentosComponent,
    PaginaDeContaComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './aceitar-termo-consentimento-page.html',
})
export class AceitarTermoConsentimentoPage extends FormularioDaCooperativa {
  private readonly rede = inject(NetworkAvaliableService);

  /** Null when only the policy is to be accepted. */
  readonly termoConsentimento = input<TermoConsentimento | null>();

  protected readonly politicaAceita = recurso({
    stream: () => {
      if (!this.rede.checarSeOnline()) return throwError(() => new Error('Sem conexão'));
      const aceita = dadosSeHouver(this.lgpdService.getPoliticaPrivacidade()).pipe(map(Boolean));
      // With a term to accept, the page can do without the policy.
      return this.termoConsentimento() ? semSegurar(aceita) : aceita;
    },
  });
  protected readonly exibirPoliticaPrivacidade = computed(
    () => this.politicaAceita.hasValue() && !this.politicaAceita.value(),
  );
  /**
   * The term's questions stand below the policy. Show them only once it is known whether the policy must be
   * accepted too.
   */
  protected readonly pronta = computed(
    () =>
      this.politicaAceita.hasValue() ||
      (!!this.termoConsentimento() && this.politicaAceita.status() === 'error'),
  );
  protected readonly liEstouCiente = new FormControl<boolean | null>(false);

  constructor() {
    super();
    this.form.setControl('liEstouCiente', this.liEstouCiente);
    // Create the controls before the questions are drawn, also when a page that is already open gets the term.
    effect(() => {
      const termo = this.termoConsentimento();
      if (termo) untracked(() => perguntarConsentimentos(this.form, termo));
    });
    effect(() => {
      if (!this.exibirPoliticaPrivacidade()) return;
      this.liEstouCiente.setValidators(Validators.requiredTrue);
      this.liEstouCiente.updateValueAndValidity();
    });
  }

  override submit(): void {
    const termo = this.termoConsentimento();
    const pedido = termo
      ? this.lgpdService.postTermoConsentimento(lerRespostas(this.form, termo))
      : this.lgpdService.postPoliticaPrivacidade();
    const eAPolitica = (resposta: ApiResponse | null): Observable<ApiResponse | null> =>
      termo && this.exibirPoliticaPrivacidade() && escritaAceita(resposta)
        ? this.lgpdService.postPoliticaPrivacidade()
        : of(resposta);
    void this.gravar(pedido.pipe(switchMap(eAPolitica)), async () => {
      await this.navegacaoService.abrirComoRaiz('/');
      await this.confirmar();
    });
  }

  protected abrirPolitica(): void {
    void this.navegacaoService.avancar('/politica-privacidade');
  }
}
