import { HttpErrorResponse } from '@angular/common/http';
import { Component, type WritableSignal, input, output, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Observable, Subject, of, throwError } from 'rxjs';

import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { OrbelHomeCartaoVirtualComponent } from '#ui/display/cards/orbel-home-cartao-virtual/orbel-home-cartao-virtual-component';
import { OdontoService } from '../../../lines/dental/odonto-service';
import { GestaoPermissoesService } from '../../../lines/family/gestao-permissoes-service';
import { VidaService } from '../../../lines/life/vida-service';
import { HomeService } from '../home-service';
import { CartoesComponent } from './cartoes-component';

@Component({
  selector: 'orbel-home-cartao-virtual',
  template: `{{ isLoading() ? 'carregando' : hasError() ? 'falhou' : quantos() }}`,
})
class Cartoes {
  readonly seguradosSaude = input<unknown[]>();
  readonly seguradosOdonto = input<unknown[]>();
  readonly apolicesVida = input<unknown[]>();
  readonly isLoading = input();
  readonly faltamCartoes = input();
  readonly hasError = input();
  readonly atualizarCarteirinhaFn = input();
  readonly onClickRefresh = output();
  protected quantos() {
    const linhas = [this.seguradosSaude(), this.seguradosOdonto(), this.apolicesVida()];
    return linhas.map((linha) => linha?.length ?? '-').join('');
  }
}

const falha = throwError(() => new Error('500'));
const lista = (quantos: number) => of({ data: Array.from({ length: quantos }, () => ({})) });

async function abrir(
  areas: WritableSignal<number[] | undefined>,
  segurados: () => Observable<unknown>,
  exibirCartoes = true,
) {
  const home = {
    areas,
    online: signal(true),
    atualizacoes: signal(0),
    configuracao: signal({ exibirCartoes }),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: HomeService, useValue: home },
      { provide: AreasAppStoreService, useValue: { select: () => of(true) } },
      {
        provide: GestaoPermissoesService,
        useValue: { verDadosSegurados: segurados },
      },
      { provide: OdontoService, useValue: { GetCarteirasFamiliaOdonto: () => lista(1) } },
      { provide: VidaService, useValue: { getApolices: () => lista(1) } },
    ],
  }).overrideComponent(CartoesComponent, {
    remove: { imports: [OrbelHomeCartaoVirtualComponent] },
    add: { imports: [Cartoes] },
  });
  const fixture = TestBed.createComponent(CartoesComponent);
  await fixture.whenStable();
  const tela: HTMLElement = fixture.nativeElement;
  return { fixture, home, tela, texto: () => tela.textContent.trim().replace(/\s+/g, ' ') };
}

type Caso = [
  string,
  number[] | undefined,
  Observable<unknown>,
  string,
  number[] | undefined,
  boolean?,
];

it.each<Caso>([
  ['the cards of the lines that the member has', [1, 2], lista(2), '21-', [1, 2]],
  ['all three lines', [1, 2, 3], lista(2), '211', [1, 2, 3]],
  ['nothing of a health line without anybody insured', [1, 3], lista(0), '--1', [3]],
  ['a failure where there is nothing else, and keeps the line', [1], falha, 'falhou', [1]],
  ['what there is beside a failure', [1, 2], falha, '-1- Carregar os cartões que faltam', [1, 2]],
  ['nothing to who has none of them', [5], lista(1), '', [5]],
  ['what each line has when nobody says which are the member’s', [], lista(2), '211', []],
  ['the same where nobody is insured', [], lista(0), '011', []],
  ['that something comes', undefined, lista(1), 'carregando', undefined],
  ['nothing when switched off, and still drops an empty line', [1, 2], lista(0), '', [2], false],
])('shows %s', async (_, doMembro, segurados, tela, restam, exibirCartoes) => {
  const areas = signal(doMembro);
  const { texto } = await abrir(areas, () => segurados, exibirCartoes);
  expect(texto()).toBe(tela);
  expect(areas()).toEqual(restam);
});

it('asks each line for its cards when it takes too long to know which the member has', async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true });
  const areas = signal<number[] | undefined>(undefined);
  const { fixture, texto } = await abrir(areas, () => falha);
  expect(texto()).toBe('carregando');
  await vi.advanceTimersByTimeAsync(5000);
  await fixture.whenStable();
  // The member may not have the line that failed, so its failure isn't shown.
  expect(texto()).toBe('-11');

  areas.set([1, 2]);
  await fixture.whenStable();
  expect(texto()).toBe('-1- Carregar os cartões que faltam');
  vi.useRealTimers();
});

it('keeps the cards in sight while those that failed are asked for again', async () => {
  const depois = new Subject<unknown>();
  const segurados = vi.fn().mockReturnValueOnce(falha).mockReturnValue(depois);
  const { fixture, tela, texto } = await abrir(signal([1, 2]), segurados);
  tela.querySelector('button')?.click();
  fixture.detectChanges();
  expect(texto()).toBe('-1- Carregando os cartões que faltam');

  depois.next({ data: [{}, {}] });
  await fixture.whenStable();
  expect(texto()).toBe('21-');
});

it.each([
  ['stay while the back end is out of order', { status: 503 }, '211'],
  ['stay when a gateway refuses in its place', { status: 403 }, '211'],
  [
    'go when the member may no longer see them',
    { status: 403, error: { mensagem: 'Sem permissão' } },
    '-11',
  ],
])('lets cards %s', async (_, erro, depois) => {
  const segurados = vi
    .fn()
    .mockReturnValueOnce(lista(2))
    .mockReturnValue(throwError(() => new HttpErrorResponse(erro)));
  const { fixture, home, texto } = await abrir(signal([1, 2, 3]), segurados);
  home.atualizacoes.set(1);
  await fixture.whenStable();
  expect(texto()).toMatch(depois);
});
