/*
 * Leads a member through up to five screens to another registered contact that can receive the
 * code. The loaded contacts set the first screen, and the footer's buttons move on from there
 * through nextStep and previousStep. On screens 2 and 4 the typed contact is checked locally, then
 * sent to the back end by confirmar, which navigates if it is accepted and otherwise has recusar
 * show why below the field. Errors are cleared when the member types or leaves by the second
 * button.
 */
import { Component, computed, input, linkedSignal, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { IonRouterLinkWithHref } from '@ionic/angular/ion-router-link';
import { map } from 'rxjs';

import { environment } from '#core/config/environment';
import { recurso, valorDe } from '#core/http/consulta';
import { LigacaoPipe } from '#core/text/ligacao-pipe';
import { CustomInputDezevizComponent } from '#ui/controls/custom-input-dezeviz/custom-input-dezeviz-component';
import { CustomInputDezevizTelefoneComponent } from '#ui/controls/custom-input-seguros-telefone/custom-input-dezeviz-telefone-component';
import type { NumeroDeTelefone } from '#ui/controls/custom-input-seguros-telefone/numero-de-telefone';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FormularioDeConta } from '../../shared/formulario-de-conta';
import { PaginaDeContaComponent } from '../../shared/pagina-de-conta/pagina-de-conta-component';

/** 1: the registered e-mails; 2: type one of them in full; 3 and 4: the same for phones; 5: no contact fits. */
type Tela = 1 | 2 | 3 | 4 | 5;

type Contato = 'email' | 'phone';

/**
 * Shown when the back end doesn't accept the contact. Local checks pass a message of their own to
 * recusar.
 */
const OUTRO_CONTATO = {
  email: 'Este e-mail não é o do seu cadastro. Confira e digite de novo.',
  phone: 'Este telefone não é o do seu cadastro. Confira e digite de novo.',
};

const RECONHECO = 'Sim, reconheço e tenho acesso';

/** The title and the buttons of each step. */
const TELAS: Record<Tela, [titulo: string, avancar?: string, voltar?: string]> = {
  1: ['Você tem acesso a um dos e-mails abaixo?', RECONHECO, 'Não reconheço nenhum dos e-mails'],
  2: ['Confirme o e-mail', 'Próximo', 'Voltar'],
  3: [
    'Você tem acesso a um dos telefones abaixo?',
    RECONHECO,
    'Não reconheço nenhum dos telefones',
  ],
  4: ['Confirme o telefone', 'Próximo', 'Voltar'],
  5: ['Infelizmente não conseguimos te ajudar por este canal'],
};

/**
 * For members who cannot reach the contact that gets the code: they recognise another one on record, and type
 * it in full.
 */
@Component({
  selector: 'app-tentar-outra-forma',
  imports: [
    CustomInputDezevizComponent,
    CustomInputDezevizTelefoneComponent,
    EsperaComponent,
    IonRouterLinkWithHref,
    LigacaoPipe,
    PaginaDeContaComponent,
    ReactiveFormsModule,
    RouterLink,
  ],
  templateUrl: './tentar-outra-forma-dezeviz-page.html',
})
export class TentarOutraFormaDezevizPage extends FormularioDeConta {
  readonly valueCPF = input<string>();
  private readonly quadro = viewChild.required(PaginaDeContaComponent);

  readonly form = new FormGroup({
    confirmEmail: new FormControl('', { nonNullable: true }),
    confirmPhone: new FormControl('', { nonNullable: true }),
  });

  private readonly usuario = toSignal(this.authService.currentUser);
  /**
   * The CPF given to the page wins over the one in the session. An empty string counts as missing
   * in both places and ends as undefined.
   */
  protected readonly cpf = computed(
    () => this.valueCPF() || this.usuario()?.usuario.cpf || undefined,
  );
  protected readonly contatos = recurso({
    params: () => this.cpf(),
    stream: ({ params }) => this.authService.buscarListaEmailTelefoneCadastro(params),
  });
  protected readonly emails = computed(() => this.listar('email'));
  protected readonly phones = computed(() => this.listar('phones'));
  /**
   * Writable, but computed again when the contacts change, so an answer that arrives later sets
   * the first screen anew.
   */
  protected readonly currentStep = linkedSignal<Tela>(() => {
    // While the contacts load, or after a failure, the page is at screen 1. E-mails come before
    // phones: with both it starts at 1, with phones only at 3, with neither at 5.
    if (!this.contatos.hasValue() || this.emails().length) return 1;
    return this.phones().length ? 3 : 5;
  });
  protected readonly tela = computed(() => TELAS[this.currentStep()]);
  /** The error message below the typed contact. */
  protected readonly emailError = signal('');
  protected readonly phoneError = signal('');
  protected readonly telefoneIncompleto = 'Digite o número completo, com o DDD.';
  protected readonly central = [
    { numero: environment.telefoneCentral, nome: 'Central de Relacionamento' },
    {
      numero: environment.telefoneCentral,
      opcao: 'opção 6',
      nome: 'SAC - Serviço de Atendimento ao Cliente',
    },
    { numero: environment.telefoneDeficientesAuditivos, nome: 'Deficientes auditivos' },
  ];

  /** The typed number with its country code, as the phone field reports it. */
  private enviarConfirmPhone: Partial<NumeroDeTelefone> = {};

  submit(): void {
    this.nextStep();
  }

  /**
   * The first button: submits on the typing screens 2 and 4, and on 1 and 3 opens the typing
   * screen for the same kind of contact.
   */
  protected nextStep(): void {
    const tela = this.currentStep();
    if (tela === 2) this.confirmarEmail();
    else if (tela === 4) this.confirmarTelefone();
    else this.irPara(tela === 1 ? 2 : 4);
  }

  /**
   * The second button. On 2 and 4 it goes back to the list, but on 1 and 3 it means that no
   * contact was recognised and leads onwards.
   */
  protected previousStep(): void {
    const tela = this.currentStep();
    this.form.reset();
    // The form's reset doesn't reach this plain field, which would otherwise still hold the number
    // typed before.
    this.enviarConfirmPhone = {};
    this.limparErros();
    // Skips the phones only when the answer has e-mails and no phones. After a failed request both
    // lists are empty, so the member is still asked about phones on screen 3.
    if (tela === 1) this.irPara(this.emails().length && !this.phones().length ? 5 : 3);
    else if (tela === 3) this.irPara(5);
    else this.irPara(tela === 2 ? 1 : 3);
  }

  protected aoDigitarTelefone(telefone: NumeroDeTelefone): void {
    // Kept apart from the form because the control holds just the typed text, while this report
    // also has the number with its country code.
    this.enviarConfirmPhone = telefone;
    this.limparErros();
  }

  protected limparErros(): void {
    this.emailError.set('');
    this.phoneError.set('');
    this.falha.set('');
  }

  private confirmarEmail(): void {
    // Spaces around the address are dropped, so a field with nothing but spaces counts as empty.
    // The trimmed address is both checked and passed on.
    const email = this.f.confirmEmail.value.trim();
    if (!email) {
      this.recusar('email', 'Digite o e-mail.');
      return;
    }
    this.confirmar(email, 'email', () =>
      this.navegacaoService.avancar('/insere-senhatemp-dezeviz/email', {
        queryParams: { value: email },
      }),
    );
  }

  private confirmarTelefone(): void {
    const valueNewEmailPhone = this.enviarConfirmPhone;
    const { formattedPhone = '' } = valueNewEmailPhone;
    // The typed text must be longer than this, punctuation included. For Brazil, (11) 98765-4321
    // has 15 characters and passes, while (11) 3333-4444 has 14 and doesn't. Other countries need
    // at least 9.
    const minimo = formattedPhone.startsWith('+55') ? 14 : 8;
    const digitado = this.f.confirmPhone.value;
    // Also refuses when the field hasn't reported a number yet. The message depends on whether
    // anything was typed at all.
    if (!formattedPhone || digitado.length <= minimo) {
      this.recusar('phone', digitado ? this.telefoneIncompleto : 'Digite o telefone.');
      return;
    }
    // The back end gets the number with its country code, and the next page gets the field's whole
    // report.
    this.confirmar(formattedPhone, 'phone', () =>
      this.navegacaoService.avancar('/insere-senhatemp-dezeviz/sms', {
        state: { valueNewEmailPhone },
      }),
    );
  }

  /**
   * Both buttons change the screen through here, so desistir runs before the step changes.
   */
  private irPara(tela: Tela): void {
    this.desistir();
    this.currentStep.set(tela);
    this.quadro().irAoTitulo();
  }

  private recusar(tipo: Contato, motivo = OUTRO_CONTATO[tipo]): void {
    // The message and the control must belong to the same kind of contact, as the second line of
    // the pair looks the control up by its name in the form.
    const [erro, campo] =
      tipo === 'email' ? [this.emailError, 'confirmEmail'] : [this.phoneError, 'confirmPhone'];
    erro.set(motivo);
    this.apontarPrimeiroCampoInvalido(this.obterControlElementByFormControlName(campo));
  }

  /** Asks the back end whether the contact is a registered one. If so, it has already sent the code there. */
  private confirmar(contato: string, tipo: Contato, aoAceitar: () => Promise<unknown>): void {
    // Wraps the bare answer in an object with data, the shape that the callback below unpacks.
    // Without a known CPF an empty string is sent.
    const pedido = this.authService
      .validarEmailTelefoneCadastrado(this.cpf() ?? '', contato, tipo)
      .pipe(map((data) => ({ data })));
    void this.enviar(pedido, async ({ data }) => {
      // Only 00 counts as accepted. With another code, such as 01, the member stays on the screen
      // with the default message for this kind of contact.
      if (data.codigo === '00') await aoAceitar();
      else this.recusar(tipo);
    });
  }

  /**
   * Gives an empty list while nothing is loaded, after a failure, or when the answer has null or
   * no entry for this kind. The callers can therefore rely on length.
   */
  private listar(tipo: 'email' | 'phones'): string[] {
    const lista = valorDe(this.contatos)?.[tipo];
    return Array.isArray(lista) ? lista : [];
  }
}
