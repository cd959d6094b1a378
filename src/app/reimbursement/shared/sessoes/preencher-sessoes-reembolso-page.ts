import { Component, computed, inject, input } from '@angular/core';
import { FormArray, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { ehSeguradora } from '#core/config/environment';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { type Dayjs, dayjs } from '#core/text/dayjs';
import { formatarDinheiro, somar, valorOuZero } from '#core/text/dinheiro';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { DatetimeInputComponent } from '#ui/controls/datetime-input/datetime-input-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { aPreencher, diaDe, ultimoAnoValidator, valorValidator } from '../campos';
import { textoDoValor } from '../valores';
import { ReembolsoDezeviZaudeSessoesStore } from './reembolso-dezevi-zaude-sessoes-store';

const SEM_LIMITE = 200;

function novaSessao(valor: string | null = null) {
  const sessao = new FormGroup({
    data: aPreencher<Dayjs>(),
    valor: aPreencher(valorValidator()),
  });
  sessao.patchValue({ valor });
  return sessao;
}

/** The date and the amount of each session of one receipt. */
@Component({
  selector: 'app-preencher-sessoes-reembolso',
  imports: [
    CustomInputComponent,
    DatetimeInputComponent,
    GenericHeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
  ],
  templateUrl: './preencher-sessoes-reembolso-page.html',
  styles: 'ion-footer > p { margin-bottom: var(--space-3) }',
})
export class PreencherSessoesReembolsoPage extends BaseFormPage {
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly store = inject(ReembolsoDezeviZaudeSessoesStore);
  private readonly guardado = this.store.getSnapshot();
  private readonly maxSessoes = this.guardado.limiteSessoes || SEM_LIMITE;

  /**
   * The procedure whose sessions are filled in. The form that opened this page gives it: without that form, the
   * sessions would lead nowhere.
   */
  readonly procedimento = input.required<string>();

  readonly form = new FormGroup({
    quantidade: aPreencher(({ value }) =>
      !value || this.quantidadePermitida(value)
        ? null
        : { customValidator: `Informe de 1 a ${this.maxSessoes} sessões.` },
    ),
    sessoes: new FormArray([novaSessao()]),
  });

  protected readonly pedido = ehSeguradora()
    ? '/produtos/saude-seguradora-reembolsos/solicitar-reembolso/solicitar'
    : '/produtos/reembolsos/solicitar-reembolso';
  protected readonly maximo = this.guardado.valorMaximoProcedimento;
  protected readonly sessoes = computed(() => [...acompanhar(this.f.sessoes).controls]);
  protected readonly total = computed(() =>
    somar(this.sessoes().map(({ value }) => valorOuZero(value.valor))),
  );
  protected readonly valorPermitido = computed(() => this.total() <= (this.maximo ?? Infinity));
  protected readonly formatarDinheiro = formatarDinheiro;

  /**
   * The sessions that were removed. They come back when the number grows again: to change 3 to 10, the member
   * types "1" on the way.
   */
  private readonly retiradas: ReturnType<typeof novaSessao>[] = [];
  /** The first session's amount may still be copied to the others. */
  private autoPreencher = true;

  constructor() {
    super();
    this.registrerScreenView('preencher_sessoes_reembolso_saude_SV');
    const { sessoes, limiteSessoes, visualizouWarning } = this.guardado;
    this.f.sessoes.at(0).controls.data.addValidators(ultimoAnoValidator);
    this.redimensionar(sessoes.length || 1);
    this.form.patchValue({
      quantidade: String(sessoes.length || 1),
      sessoes: sessoes.map(({ data, valor }) => ({
        data: dayjs(data),
        valor: textoDoValor(valor),
      })),
    });
    this.f.quantidade.valueChanges.subscribe((quantidade) => {
      if (this.quantidadePermitida(quantidade)) this.redimensionar(Number(quantidade));
    });
    if (limiteSessoes && !visualizouWarning) this.avisarLimite(limiteSessoes);
  }

  submit(): void {
    if (!this.valorPermitido()) return;
    const sessoes = this.f.sessoes
      .getRawValue()
      .map(({ data, valor }) => ({ data: diaDe(data) ?? '', valor: valorOuZero(valor) }));
    this.store.setProp('sessoes', sessoes);
    this.form.markAsPristine();
    void this.navegacaoService.voltarPara(this.pedido);
  }

  /** All sessions have fields of the same names: find the wrong one by its place. */
  override obterCamposInvalidos(): void {
    const indice = this.sessoes().findIndex(({ invalid }) => invalid);
    const nome = this.sessoes()[indice]?.controls.data.invalid ? 'data' : 'valor';
    const campos = this.ionContentBaseFormElementRef()?.nativeElement.querySelectorAll<HTMLElement>(
      `[formcontrolname="${nome}"]`,
    );
    if (this.f.quantidade.invalid) super.obterCamposInvalidos();
    else this.apontarPrimeiroCampoInvalido(campos?.[indice]);
  }

  protected blurValor(indice: number): void {
    const [primeiro, ...outros] = this.sessoes().map(({ controls }) => controls.valor);
    if (indice || !this.autoPreencher || !outros.length || !primeiro.value) return;
    this.autoPreencher = false;
    for (const outro of outros) if (!outro.value) outro.setValue(primeiro.value);
  }

  private quantidadePermitida(quantidade: unknown): boolean {
    return Number(quantidade) >= 1 && Number(quantidade) <= this.maxSessoes;
  }

  private redimensionar(quantidade: number): void {
    const { sessoes } = this.f;
    const valor = sessoes.at(0).controls.valor.value;
    if (valor && sessoes.length === 1 && quantidade > 1) this.autoPreencher = false;
    while (sessoes.length > quantidade) {
      this.retiradas.push(sessoes.at(-1));
      sessoes.removeAt(-1);
    }
    while (sessoes.length < quantidade) sessoes.push(this.retiradas.pop() ?? novaSessao(valor));
  }

  private avisarLimite(limite: number): void {
    void this.modalService.presentModal(
      {
        title: 'Atenção',
        description: `A cada ${limite} sessões, solicite nova autorização. Pode ser utilizado o mesmo pedido médico (sem exceder o limite de sessões do pedido).`,
        showCloseButton: false,
        actions: [{ label: 'OK', type: 'dismiss' }],
      },
      'alert',
      true,
      () => this.store.setProp('visualizouWarning', true),
    );
  }
}
