/*
 * Fills a form from one contact, checks it as an e-mail or a phone, and sends the record back with
 * the changes. `ngOnInit` adds the rule for the kind and loads the values, and `submit` lays the
 * form's values over the original record. The base class brings `envio`, `sairPara` and the
 * `onSubmit` that the template calls. One control, `valor`, serves both kinds: it holds the
 * address, or the area code and number run together, which `submit` takes apart again.
 */
import { Component, type OnInit, computed, inject, input } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';

import { ToastDezevizService } from '#core/overlays/toast-dezeviz-service';
import { digitos } from '#core/text/digitos';
import { DDI_BRASIL } from '#core/text/telefone';
import { textoDe } from '#core/text/texto';
import { emailValidator } from '#core/text/validators';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { CampoTelefoneComponent } from '../../shared/campo-telefone-component';
import { EnviarComponent } from '../../shared/enviar-component';
import { PaginaDeCadastro } from '../../shared/pagina-de-cadastro';
import { campo, obrigatorio, regraDeTelefone } from '../../shared/regras';
import { separarDdd } from '../../shared/textos';
import {
  ContatosService,
  type DadoContatoDezeviz,
  TIPOS_DE_CONTATO,
  type TipoAlteracao,
} from '../contatos-service';

/** Edits one of the insurer's contacts. Members only get here by passing a face check. */
@Component({
  selector: 'app-manter-dados-contato',
  imports: [
    CampoTelefoneComponent,
    CustomInputComponent,
    CustomSelectInputComponent,
    EnviarComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    ReactiveFormsModule,
  ],
  template: `
    <generic-header
      type="content"
      colorType="default"
      jornada="Dados de contato"
      hasBack
      [title]="titulo()"
      [backButtonAction]="{ fn: voltar }"
      [formulario]="form"
      [envio]="envio"
    />
    <ion-content>
      <form [formGroup]="form" (ngSubmit)="onSubmit()">
        @if (ehTelefone()) {
          <campo-telefone [ddi]="form.controls.ddi" [numero]="form.controls.valor" />
        } @else {
          <custom-input label="E-mail" type="email" formControlName="valor" />
        }
        <custom-select-input
          label="Tipo de contato"
          title="Tipo de contato"
          bindLabel="label"
          bindValue="value"
          formControlName="type"
          [items]="tiposContato()"
        />
        @if (ehTelefone() && data().mobile) {
          <div class="ui-list">
            <label class="ui-row">
              <span class="ui-row-text">Este número tem WhatsApp</span>
              <input type="checkbox" role="switch" class="ui-mark" formControlName="whatsapp" />
            </label>
          </div>
        }
      </form>
    </ion-content>
    <ion-footer><app-enviar rotulo="Salvar" [envio]="envio" (enviar)="onSubmit()" /></ion-footer>
  `,
})
export class ManterDadosContatoPage extends PaginaDeCadastro implements OnInit {
  private readonly contatosService = inject(ContatosService);
  private readonly toast = inject(ToastDezevizService);

  /**
   * A required input throws if it is read before it is set, so the constructor and the field
   * initialisers must not read these two directly. The computed signals below read them later, and
   * `ngOnInit` fills the form.
   */
  readonly tipoAlteracao = input.required<TipoAlteracao>();
  readonly data = input.required<DadoContatoDezeviz>();

  protected readonly ehTelefone = computed(() => this.tipoAlteracao() === 'telefone');
  protected readonly titulo = computed(() => (this.ehTelefone() ? 'Telefone' : 'E-mail'));
  /** The main contact must be the member's own: offer only "personal" and "work". */
  protected readonly tiposContato = computed(() =>
    Object.entries(TIPOS_DE_CONTATO)
      .map(([value, label]) => ({ value, label }))
      .filter(({ value }) => !this.data().primary || value === 'PERSONAL' || value === 'WORK'),
  );
  /**
   * `ddi` and `whatsapp` exist for an e-mail too, but their values are sent with a phone only.
   * `whatsapp` is non-nullable, so a reset without a value gives false and not null.
   */
  readonly form = new FormGroup({
    ddi: campo(DDI_BRASIL),
    valor: obrigatorio(),
    type: obrigatorio(),
    whatsapp: new FormControl(false, { nonNullable: true }),
  });
  /**
   * An arrow function, because the header receives it as a plain value in `fn` and `this` must
   * still be the page.
   */
  protected readonly voltar = () => this.sairPara('/orbel/dados-cadastrais');

  ngOnInit(): void {
    const { ddi, ddd, number, email = '', type, whatsapp } = this.data();
    // The kind comes from an input, so the rule can't be part of the form's definition. It is
    // added before the reset because `addValidators` checks nothing by itself: the reset does. The
    // phone rule is given the name of the control that holds the country code.
    this.form.controls.valor.addValidators(
      this.ehTelefone() ? regraDeTelefone('ddi') : emailValidator,
    );
    // A reset leaves the controls pristine, so the loaded values don't count as edits. The stored
    // code "55" becomes "+55", and a record without a code is taken as Brazilian. Area code "11"
    // and number "987654321" fill the field as "11987654321".
    this.form.reset({
      ddi: ddi ? `+${ddi}` : DDI_BRASIL,
      valor: this.ehTelefone() ? textoDe(ddd) + textoDe(number) : email,
      type,
      whatsapp: !!whatsapp,
    });
  }

  async submit(): Promise<void> {
    const { ddi, valor, type, whatsapp } = this.form.getRawValue();
    // The spread comes first: fields that the form doesn't edit, such as `primary` and `mobile`,
    // go back unchanged, and the later entries override the old ones.
    const contato = {
      ...this.data(),
      type: type as DadoContatoDezeviz['type'],
      channel: 'APP_VARELO',
    };
    // Only a Brazilian number has its area code split off. Any other goes whole into `number`, and
    // the empty `ddd` replaces an area code left from the earlier number.
    const [ddd, number] = ddi === DDI_BRASIL ? separarDdd(valor) : ['', valor];
    // `digitos` takes the "+" away again, as the record keeps the code without it: "+55" is sent
    // as "55".
    const enviado = await this.envio.gravar(
      this.ehTelefone()
        ? this.contatosService.putDadosContatoDezevizTelefone({
            ...contato,
            ddi: digitos(ddi),
            ddd,
            number,
            whatsapp,
          })
        : this.contatosService.putDadosContatoDezevizEmail({ ...contato, email: valor }),
    );
    // The toast and the way back follow only a request that succeeded and was not abandoned. After
    // a failure the member stays here with the form as typed.
    if (!enviado || this.envio.abandonado) return;
    this.toast.showToast({
      title: `${this.titulo()} salvo com sucesso`,
      color: 'success',
      showIcon: true,
      iconClass: 'fal fa-check-circle',
    });
    this.voltar();
  }
}
