import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { ToastController } from '@ionic/angular/toast-controller';
import { provideRouter } from '@angular/router';
import { type Observable, Subject, of, throwError } from 'rxjs';

import { SaudeSingularService } from '#core/member/saude-singular-service';
import type { SelecaoBeneficiarioState } from '#core/member/selecao-beneficiario-state';
import type { Beneficiario } from '#core/models/beneficiario';
import type { Plano } from '#core/models/plano';
import { SelecaoBeneficiarioModalComponent } from './selecao-beneficiario-modal-component';

const plano = (identificadorPlano: string) =>
  ({ identificadorPlano, nome: identificadorPlano }) as Plano;
const pessoa = (numeroCarteira: string) =>
  ({ numeroCarteira, nome: numeroCarteira }) as Beneficiario;

const dismiss = vi.fn();
const avisos: string[] = [];
let familia: (id: string) => Observable<Beneficiario[]>;
let fixture: ComponentFixture<SelecaoBeneficiarioModalComponent>;

async function abrir(state: SelecaoBeneficiarioState): Promise<void> {
  fixture = TestBed.createComponent(SelecaoBeneficiarioModalComponent);
  fixture.componentRef.setInput('state', state);
  await fixture.whenStable();
}
const titulo = () => fixture.nativeElement.querySelector('h1').textContent.trim();
async function tocar(seletor: string, indice = 0): Promise<void> {
  fixture.nativeElement.querySelectorAll(seletor)[indice].click();
  await fixture.whenStable();
}

beforeEach(() => {
  dismiss.mockClear();
  avisos.length = 0;
  const create = ({ message }: { message: string }) => {
    avisos.push(message);
    return Promise.resolve({ present: vi.fn(), dismiss: vi.fn() });
  };
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      { provide: IonModalToken, useValue: { dismiss } },
      { provide: ToastController, useValue: { create } },
      {
        provide: SaudeSingularService,
        useValue: { getBeneficiarios: (id: string) => familia(id) },
      },
    ],
  });
});

it('takes the only person of the only plan by itself', async () => {
  familia = () => of([pessoa('a1')]);
  const state = { planos: [plano('a')], permitirTroca: true };
  await abrir(state);
  expect(dismiss).toHaveBeenCalledExactlyOnceWith({
    state: {
      planos: state.planos,
      planoSelecionado: plano('a'),
      beneficiariosPlanoSelecionado: [pessoa('a1')],
      beneficiarioSelecionado: pessoa('a1'),
      permitirTroca: false,
    },
  });
  expect(state.permitirTroca).toBe(true);
});

it('goes back a step at a time, and not away without a choice', async () => {
  familia = () => of([pessoa('a1'), pessoa('a2')]);
  await abrir({ planos: [plano('a'), plano('b')] });
  await tocar('card-select button');
  expect(titulo()).toBe('Escolha o beneficiário');
  await tocar('.voltar');
  await tocar('.voltar');
  expect([titulo(), avisos, dismiss.mock.calls]).toEqual([
    'Escolha o plano',
    ['Escolha o plano'],
    [],
  ]);

  await tocar('card-select button');
  await tocar('card-select button', 1);
  expect(dismiss.mock.calls[0][0].state.beneficiarioSelecionado).toEqual(pessoa('a2'));
});

it('tells two plans that are alike in every word by their contracts', async () => {
  const igual = { nome: 'Pleno', nomeContratante: 'Ana', codigoRegistroAns: '1' };
  const planos = ['a', 'b', 'c'].map((id) => ({ ...plano(id), ...(id !== 'c' && igual) }));
  await abrir({ planos });
  const cartoes = [...fixture.nativeElement.querySelectorAll('card-select')] as HTMLElement[];
  expect(cartoes.map(({ textContent }) => /Contrato ?(\w)/.exec(textContent)?.[1])).toEqual([
    'a',
    'b',
    undefined,
  ]);
});

it('leaves what there was when nothing new is chosen', async () => {
  await abrir({
    planos: [plano('a'), plano('b')],
    planoSelecionado: plano('a'),
    beneficiarioSelecionado: pessoa('a1'),
  });
  await tocar('.voltar');
  expect(dismiss.mock.calls).toEqual([[]]);
});

it('shows the family of the plan tapped last, and says when one cannot be loaded', async () => {
  const lenta = new Subject<Beneficiario[]>();
  familia = (id) => (id === 'a' ? lenta : throwError(() => new Error('500')));
  await abrir({ planos: [plano('a'), plano('b')] });
  await tocar('card-select button');
  await tocar('card-select button', 1);
  lenta.next([pessoa('a1')]);
  await fixture.whenStable();
  expect([titulo(), dismiss.mock.calls]).toEqual(['Escolha o plano', []]);

  familia = () => of([]);
  await tocar('app-falha button');
  expect(fixture.nativeElement.textContent).toContain('Este plano não tem beneficiários');
});

it('lets the member go when the family cannot be loaded', async () => {
  familia = () => throwError(() => new Error('500'));
  await abrir({ planos: [plano('a')] });
  await tocar('.voltar');
  expect([avisos, dismiss.mock.calls]).toEqual([[], [[]]]);
});
