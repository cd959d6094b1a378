/*
 * Collects the personal data of a new member and decides which page comes next. The settings
 * determine whether CRM and matrícula are asked for, and the current user fills in and may fix the
 * numbers that are known already. `validarPessoa` asks the server about a typed number, and its
 * answer feeds `incompleto` along with the validity of the form. `submit` leads adults on directly
 * and minors according to a switch, if need be through a window about the guardian. Each way on
 * ends in `prosseguirCadastro`, which stores the data and navigates.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, type OnInit, computed, inject, signal } from '@angular/core';
import {
  FormControl,
  FormGroup,
  ReactiveFormsModule,
  type ValidatorFn,
  Validators,
} from '@angular/forms';
import { RouterLink } from '@angular/router';
import { IonRouterLinkWithHref } from '@ionic/angular/ion-router-link';
import { map } from 'rxjs';

import { environment } from '#core/config/environment';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { ModalService } from '#core/overlays/modal-service';
import type { TipoCredencial } from '#core/session/conta';
import type { Usuario } from '#core/session/usuario-logado';
import type { ConfiguracaoAutenticacao } from '#core/settings/configuracao';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import {
  cpfValidator,
  dataNascimentoValidator,
  emailValidator,
  telefoneComDddValidator,
} from '#core/text/validators';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { DateScrollPickerDirective } from '#ui/controls/date-scroll-picker/date-scroll-picker-directive';
import { BotaoDeEnvioDirective } from '../../shared/botao-de-envio-directive';
import { FormularioDeConta } from '../../shared/formulario-de-conta';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';
import { desviarPassoAtras } from '../passo-atras';

/** Asks for the personal data of a new member. They are kept until the password is chosen, and sent with it. */
@Component({
  selector: 'acesso-dados-validacao',
  imports: [
    BotaoDeEnvioDirective,
    CustomInputComponent,
    CustomSelectInputComponent,
    DateScrollPickerDirective,
    IonRouterLinkWithHref,
    NgTemplateOutlet,
    PaginaDeContaComponent,
    ReactiveFormsModule,
    RouterLink,
  ],
  templateUrl: './dados-validacao-page.html',
})
export class DadosValidacaoPage extends FormularioDeConta implements OnInit {
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly modalService = inject(ModalService);
  private readonly networkAvaliableService = inject(NetworkAvaliableService);

  /**
   * `crm` and `matricula` have no validators, so they may stay empty. `igualAoEmail` finds the
   * other address through the parent group.
   */
  readonly form = new FormGroup({
    cpf: campo(Validators.required, cpfValidator),
    crm: campo(),
    matricula: campo(),
    nome: campo(Validators.required),
    email: campo(Validators.required, emailValidator),
    confirmaEmail: campo(Validators.required, igualAoEmail),
    telefone: campo(Validators.required, telefoneComDddValidator),
    dataNascimento: campo(Validators.required, dataNascimentoValidator),
    sexo: campo(Validators.required),
  });

  /** The request of `submit` doesn't open the general error window: show its failure on the page. */
  protected override readonly semJanelaDeErro = true;
  protected readonly sexos = [
    { nome: 'Feminino', valor: 'F' },
    { nome: 'Masculino', valor: 'M' },
    { nome: 'Prefiro não informar', valor: 'N' },
  ];
  protected readonly HabilitarCadastroCRM = signal(false);
  protected readonly HabilitarCadastroMatricula = signal(false);
  /**
   * Starts locked, unlike the two below, and `preencher` unlocks it when no CPF is known.
   */
  protected readonly cpfIsReadOnly = signal(true);
  protected readonly crmIsReadOnly = signal(false);
  protected readonly matriculaIsReadOnly = signal(false);
  /** Whether there is an account for that CPF already. */
  protected readonly cpfJaCadastrado = signal(false);
  protected readonly crmJaCadastrado = signal(false);
  protected readonly matriculaJaCadastrado = signal(false);

  /**
   * A valid form can still be incomplete: that a number is already registered is known from the
   * server's answer, not from a validator.
   */
  override readonly incompleto = computed(
    () =>
      acompanhar(this.form).invalid ||
      this.cpfJaCadastrado() ||
      this.crmJaCadastrado() ||
      this.matriculaJaCadastrado(),
  );

  constructor() {
    super();
    desviarPassoAtras('/dados-validacao', '/primeiro-acesso');
  }

  ngOnInit(): void {
    // Without a connection no settings are read, and both optional fields stay off. The
    // subscriptions further down don't depend on it.
    if (this.networkAvaliableService.checarSeOnline()) {
      // Use the last known settings first: a field that appears later would push the others away.
      const conhecida = this.configuracaoService.lerUltimaConfiguracaoAutenticacao();
      if (conhecida) this.configurar(conhecida);
      this.addSubscriptions(
        this.configuracaoService.getConfiguracaoAutenticacaoApp().subscribe({
          // Replaces the remembered settings as soon as the answer is there. If the request fails,
          // they stay in force.
          next: ({ data }) => this.configurar(data),
          error: (erro: unknown) => console.warn(erro),
        }),
      );
    }
    this.addSubscriptions(
      this.authService.currentUser.subscribe((usuario) => this.preencher(usuario?.usuario)),
      this.f.email.valueChanges.subscribe(() => this.f.confirmaEmail.updateValueAndValidity()),
    );
  }

  submit(): void {
    const maior = this.authService.idadeValida(this.f.dataNascimento.value);
    // Adults, and everybody in the `odonto` build, go on without the switch being asked.
    if (maior || environment.tenant === 'odonto') {
      this.prosseguirCadastro('/criar-senha');
      return;
    }
    // If the app can't find out whether minors need a guardian, the sign-up doesn't go on.
    const verificacao = this.configuracaoService.chaveLigada('verificacaoMenores18');
    // `enviar` passes on an answer with a `data` field, so the bare boolean is wrapped in one.
    // Nothing is stored until the answer has come.
    void this.enviar(verificacao.pipe(map((data) => ({ data }))), ({ data: verificar }) => {
      if (verificar) this.pedirResponsavel();
      else this.prosseguirCadastro('/criar-senha');
    });
  }

  /** Asks whether an account with the typed number already exists. The member can go on typing. */
  protected validarPessoa(tipo: TipoCredencial): void {
    const { cpf, crm, matricula } = this.form.getRawValue();
    // The type picks the control here and the matching signal below: 1 is the CPF, 2 the CRM and 3
    // the matrícula. Both tables must keep the same keys.
    const credencial = { 1: this.f.cpf, 2: this.f.crm, 3: this.f.matricula }[tipo];
    const jaCadastrado = {
      1: this.cpfJaCadastrado,
      2: this.crmJaCadastrado,
      3: this.matriculaJaCadastrado,
    }[tipo];
    const digitado = credencial.value;
    // Clears an earlier warning too; otherwise it would keep the form incomplete after the number
    // was deleted or changed to an invalid one.
    if (!digitado || credencial.invalid) {
      jaCadastrado.set(false);
      return;
    }
    this.addSubscriptions(
      this.authService.buscarUsuario(cpf, crm, matricula, tipo, true).subscribe({
        next: ({ data }) => {
          // The field has changed since the request, so this answer is about another number.
          // Without the check, a slow answer could mark the wrong one.
          if (credencial.value !== digitado) return;
          // A first access clears the mark, and an existing user sets it. An answer with neither,
          // such as one without data, leaves it as it was.
          if (data?.primeiroAcesso) jaCadastrado.set(false);
          else if (data?.primeiroAcesso === false && data.usuario) jaCadastrado.set(true);
        },
        // After a failure the mark keeps its last value, and the member isn't held up by this
        // check.
        error: (erro: unknown) => console.warn(erro),
      }),
    );
  }

  /** Called when the member leaves the field: if something was typed, its error shows. */
  protected updateInput(nome: 'email' | 'confirmaEmail'): void {
    // A field that was merely passed through stays unmarked, so no error shows for it yet.
    if (this.f[nome].dirty) this.f[nome].markAsTouched();
  }

  private configurar(configuracao: ConfiguracaoAutenticacao): void {
    this.HabilitarCadastroCRM.set(configuracao.habilitarCadastroCRM);
    this.HabilitarCadastroMatricula.set(configuracao.habilitarCadastroMatricula);
  }

  private preencher(usuario?: Usuario): void {
    const { cpf = '', crm, matricula } = usuario ?? {};
    // Nothing locks the CPF again afterwards, even if a later user has one.
    if (!cpf) this.cpfIsReadOnly.set(false);
    // `usuario` also brings back what was typed on this page, which the member can still change.
    if (crm && crm !== this.f.crm.value) this.crmIsReadOnly.set(true);
    if (matricula && matricula !== this.f.matricula.value) this.matriculaIsReadOnly.set(true);
    // Must come after the comparisons above: once the fields are filled in, they equal the stored
    // numbers and would never be fixed.
    if (usuario) this.form.patchValue({ cpf, crm: crm ?? '', matricula: matricula ?? '' });
  }

  private pedirResponsavel(): void {
    void this.modalService.presentModal({
      title: 'Dados dos responsáveis legais',
      description:
        'Para cadastro de menores de 18 anos, é preciso autorização. Por favor, informe os dados dos seus responsáveis legais',
      actions: [
        {
          label: 'Continuar',
          type: 'callback',
          color: 'primary',
          expand: 'full',
          // The data is stored and the page left only when this button is pressed.
          callback: () => this.prosseguirCadastro('/dados-responsavel'),
        },
      ],
    });
  }

  private prosseguirCadastro(rota: string): void {
    // Stored before navigating, so that the next page can find the data.
    this.authService.setUsuarioValues(this.form.getRawValue());
    void this.navegacaoService.avancar(rota);
  }
}

/**
 * Being non-nullable, a field that was never touched gives an empty text, and a reset returns to
 * that instead of null.
 */
function campo(...validators: ValidatorFn[]): FormControl<string> {
  return new FormControl('', { nonNullable: true, validators });
}

/** Capitals make no difference in an e-mail address. */
const igualAoEmail: ValidatorFn = ({ value, parent }) =>
  !value || value.toLowerCase() === parent?.get('email')?.value?.toLowerCase()
    ? null
    : { templateValidator: 'E-mail não corresponde.' };
