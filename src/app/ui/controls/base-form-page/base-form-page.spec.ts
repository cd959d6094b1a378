/*
 * Tests the base class of form pages through a small registration page with one plain field and a
 * nested group. The cases cover sending a valid form, pointing out what is wrong in an invalid
 * one, and handling refusals from the back end. The page is drawn in the real document, because
 * focus, the order of fields and the search for visible errors depend on it. Sizes and scrolling
 * are replaced by fixed numbers where a case needs them.
 */
import { Component } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { provideIonicAngular } from '@ionic/angular/provide';

import { AvisoService } from '#core/overlays/aviso-service';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { BaseFormPage } from './base-form-page';

@Component({
  selector: 'app-cadastro',
  imports: [CustomInputComponent, IonContent, ReactiveFormsModule],
  template: `
    <ion-content [formGroup]="form">
      <custom-input label="Nome" formControlName="nome" [classCss]="getCssError('nome')" />
      <div formGroupName="endereco">
        @for (campo of ['rua', 'numero']; track campo) {
          <custom-input [label]="campo" [formControlName]="campo" />
        }
      </div>
    </ion-content>
  `,
})
class CadastroPage extends BaseFormPage {
  /** The controls stand in another order than their fields on the page. */
  readonly form = new FormGroup({
    endereco: new FormGroup({
      rua: new FormControl('Direita'),
      numero: new FormControl('', Validators.required),
    }),
    nome: new FormControl('', Validators.required),
  });
  /**
   * Mocks in place of the two methods that a page supplies, so that the tests can count which of
   * them `onSubmit()` calls.
   */
  readonly submit = vi.fn();
  override readonly onError = vi.fn();
}

let fixture: ComponentFixture<CadastroPage>;
let page: CadastroPage;
/**
 * Finds a field by part of its label. It looks at the current fixture at each call, and the cast
 * hides that the result is undefined if no label matches.
 */
const campo = (rotulo: string) =>
  [...fixture.nativeElement.querySelectorAll('custom-input')].find((elemento: HTMLElement) =>
    elemento.querySelector('label')?.textContent?.includes(rotulo),
  ) as HTMLElement;

beforeEach(async () => {
  // The base class asks for reduced motion before it scrolls. With false it uses its full
  // duration, the 700 that the scrolling test expects.
  vi.stubGlobal('matchMedia', () => ({ matches: false }));
  TestBed.configureTestingModule({ providers: [provideIonicAngular()] });
  fixture = TestBed.createComponent(CadastroPage);
  page = fixture.componentInstance;
  // An element outside the document can't take the focus, and `apontarErro` does nothing for a
  // page that isn't connected.
  document.body.append(fixture.nativeElement);
  await fixture.whenStable();
});

it('sends a valid form and marks nothing', () => {
  // `rua` keeps its initial value, so these two values are all that the form lacks.
  page.form.patchValue({ nome: 'Ana', endereco: { numero: '5' } });
  page.onSubmit();
  expect(page.submit).toHaveBeenCalledOnce();
  expect(page.form.touched).toBe(false);
});

it('shows what is wrong after sending, not before', async () => {
  // A touched and invalid field still gets no error classes, since `getCssError` waits for the
  // first attempt to send.
  page.f.nome.markAsTouched();
  expect(page.getCssError('nome')).toEqual({});

  page.onSubmit();
  await fixture.whenStable();
  expect(page.submit).not.toHaveBeenCalled();
  expect(page.onError).toHaveBeenCalledOnce();
  expect(page.getCssError('nome')).toEqual({ 'ion-touched': true, 'ion-invalid': true });
  expect(campo('numero').textContent).toContain('Campo obrigatório');
  // `numero` comes first in the form group, but "Nome" stands higher on the page and so takes the
  // focus.
  expect(campo('Nome').contains(document.activeElement)).toBe(true);
});

it('has something to lose only once the member has changed a field', async () => {
  page.onSubmit();
  await fixture.whenStable();
  // The failed attempt marks the fields as dirty with `onlySelf`, which keeps the mark from
  // reaching the form.
  expect(page.form.dirty).toBe(false);
  const nome = campo('Nome').querySelector('input')!;
  nome.value = 'Ana';
  // Typing goes through the input's event, as a member's change does, and marks the whole form as
  // dirty.
  nome.dispatchEvent(new Event('input', { bubbles: true }));
  expect(page.form.dirty).toBe(true);
});

it('says that something is missing, also where no field shows it', async () => {
  // Replaces the toast, so that the test only counts the call.
  const mostrar = vi.spyOn(TestBed.inject(AvisoService), 'mostrar').mockResolvedValue();
  page.form.patchValue({ nome: 'Ana', endereco: { numero: '5' } });
  // This control has no field on the page: the form is invalid, yet there is no element to scroll
  // to. The cast is needed because the typed form doesn't know the name.
  (page.form as FormGroup).addControl('banco', new FormControl('', Validators.required));
  page.onSubmit();
  // The search for a visible error waits for the next drawing, and the toast comes after it.
  await fixture.whenStable();
  expect(mostrar).toHaveBeenCalledOnce();
});

// The page's window reaches from 80 to 580 and is scrolled to 900; the field starts at -320. At a
// height of 90 the distances are -320 - 80 - 50 = -450 to the top and -230 - 580 = -810 to the
// end; the larger gives 900 - 450 = 450. At a height of 700 the field ends at 380, so 380 - 580 =
// -200 is larger and gives 700.
it.each([
  ['to 50 px below the top', 90, 450],
  ['with its end, if it is higher than the page', 700, 700],
])('brings the first wrong field into view %s', async (_, altura, destino) => {
  const content = fixture.nativeElement.querySelector('ion-content') as HTMLIonContentElement;
  const rolagem = document.createElement('div');
  rolagem.scrollTop = 900;
  vi.spyOn(rolagem, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 80, 360, 500));
  vi.spyOn(campo('numero'), 'getBoundingClientRect').mockReturnValue(
    new DOMRect(0, -320, 360, altura),
  );
  // Hands the base class the element with the fixed sizes in place of the real scrolling element.
  content.getScrollElement = () => Promise.resolve(rolagem);
  content.scrollToPoint = vi.fn().mockResolvedValue(undefined);

  // Leaves `numero` as the only invalid field, so that it is the one scrolled to.
  page.f.nome.setValue('Ana');
  page.onSubmit();
  // The scrolling starts only after the promise for the scrolling element has resolved, hence the
  // waiting.
  await vi.waitFor(() => expect(content.scrollToPoint).toHaveBeenCalledWith(0, destino, 700));
  expect(campo('numero').contains(document.activeElement)).toBe(true);
});

it('puts the refusals of the back end on their fields, and hands over the others', async () => {
  // One message for the modal's title, one for a field of the form and two that match no control.
  const resposta = {
    data: null,
    hasNotifications: true,
    notifications: {
      tituloModal: 'Atenção',
      nome: 'Nome já cadastrado',
      geral: 'Tente mais tarde',
      outro: 'Ligue',
    },
  };
  page.checkFieldsNotifications(resposta);
  await fixture.whenStable();

  expect(page.f.nome.errors).toEqual({ customValidator: 'Nome já cadastrado' });
  expect(campo('Nome').textContent).toContain('Nome já cadastrado');
  // The title is left out, as is the message already shown at its field. The other two keep their
  // order.
  expect(page.getMessageHiddenFieldsNotifications(resposta)).toBe('Tente mais tarde<br/>Ligue');
  // An answer of null counts as one without messages, and must not throw.
  page.checkFieldsNotifications(null);
  expect(page.getMessageHiddenFieldsNotifications(null)).toBe('');
});

it('sends again what was refused once another field has changed, or where nobody can change it', () => {
  const recusar = (nome: string) =>
    page.checkFieldsNotifications({
      data: null,
      hasNotifications: true,
      notifications: { [nome]: 'Não confere' },
    });
  // Returns how often this one attempt called `submit`: 1 if the form was sent, 0 if it was held
  // back.
  const tentar = () => {
    page.submit.mockClear();
    page.onSubmit();
    return page.submit.mock.calls.length;
  };
  page.form.patchValue({ nome: 'Ana', endereco: { numero: '5' } });
  expect(tentar()).toBe(1);
  // The refusal makes `nome` invalid. With the same values the next attempt is held back; a new
  // `numero` removes the refusal, although `nome` itself hasn't changed.
  recusar('nome');
  expect(tentar()).toBe(0);
  page.form.patchValue({ endereco: { numero: '7' } });
  expect(tentar()).toBe(1);

  (page.form as FormGroup).addControl('oculto', new FormControl('x'));
  // Records the values together with the new control. Otherwise the last attempt would count as a
  // change, and would remove the refusal for that reason.
  tentar();
  recusar('oculto');
  expect(page.form.valid).toBe(false);
  // Nothing has changed, but the member can't correct a control without a field, so its refusal is
  // dropped and the form goes out.
  expect(tentar()).toBe(1);
});
