/*
 * Checks what `EsperaComponent` shows while a resource loads, fails and is tried again, and when a
 * new try starts. The tests put it in small pages, or render it alone with a hand-made resource,
 * then press its button or send Ionic's page events. `TestBed.tick()` or `whenStable()` has to run
 * before the page is read, since changed signals reach the DOM only then.
 */
import { Component, resource, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Observable, Subject, from, throwError } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { FalhaDaSelecao } from '#core/member/falha-da-selecao';
import { EsperaComponent } from './espera-component';

it('keeps the failure, and the focus on its button, until another try has succeeded', async () => {
  const respostas: Subject<string>[] = [];

  @Component({
    imports: [EsperaComponent],
    template: `
      @if (planos.hasValue()) {
        {{ planos.value() }}
      } @else {
        <app-espera [recurso]="planos" />
      }
    `,
  })
  class Pagina {
    readonly planos = recurso({ stream: (): Observable<string> => pedir() });
  }
  function pedir() {
    // Each request gets a subject of its own, so the test decides when it answers, and the length
    // of `respostas` counts the requests.
    const resposta = new Subject<string>();
    respostas.push(resposta);
    return resposta;
  }

  const fixture = TestBed.createComponent(Pagina);
  const pagina: HTMLElement = fixture.nativeElement;
  document.body.append(pagina);
  const tela = () => pagina.textContent.replace(/\s+/g, ' ').trim();
  TestBed.tick();
  expect(tela()).toBe('Carregando');

  respostas[0].error(new Error('500'));
  // Lets waiting promise callbacks run, so that the resource can take over the answer before the
  // next render.
  await Promise.resolve();
  TestBed.tick();
  expect(tela()).toContain('Não foi possível carregar');
  const botao = pagina.querySelector('button')!;
  botao.focus();
  botao.click();
  TestBed.tick();
  // Clicks again while the second request is still open: this must not start a third.
  botao.click();
  TestBed.tick();
  expect(respostas).toHaveLength(2);
  // The same button element has to survive the new try. If the loading sign replaced the failure,
  // the focus would be lost.
  expect(document.activeElement).toBe(botao);
  expect(botao.getAttribute('aria-busy')).toBe('true');

  respostas[1].next('Plano Nacional');
  await Promise.resolve();
  TestBed.tick();
  expect(tela()).toBe('Plano Nacional');
  pagina.remove();
});

it('tries all again that could not be loaded, on the pages beneath too', async () => {
  // Counts the requests of each resource, by its index.
  const pedidos = [0, 0, 0];

  @Component({
    imports: [EsperaComponent],
    template: `
      <div class="ion-page">
        <app-espera [recurso]="planos" />
        <app-espera [recurso]="faturas" />
      </div>
      <div class="ion-page"><app-espera [recurso]="deOutraPagina" /></div>
    `,
  })
  class Paginas {
    readonly planos = recurso({ stream: () => falhar(0) });
    readonly faturas = recurso({ stream: () => falhar(1) });
    readonly deOutraPagina = recurso({ stream: () => falhar(2) });
  }
  function falhar(recurso: number) {
    pedidos[recurso]++;
    return throwError(() => new Error('500'));
  }

  const fixture = TestBed.createComponent(Paginas);
  await fixture.whenStable();
  // Presses only the first button, yet every count rises from 1 to 2, even that of the other
  // `ion-page`.
  fixture.nativeElement.querySelector('button').click();
  await fixture.whenStable();
  expect(pedidos).toEqual([2, 2, 2]);
});

it('loads again, once, whatever has failed when the member comes back to the page', async () => {
  const pedir = vi.fn().mockRejectedValue(new Error('500'));

  @Component({
    imports: [EsperaComponent],
    template: '<app-espera [recurso]="acesso" /><app-espera [recurso]="faturas" />',
  })
  class Pagina {
    /**
     * One of each kind, Angular's own `resource` and a `recurso`, since both must load again on
     * return, and neither twice.
     */
    readonly acesso = resource({ loader: () => pedir('acesso') });
    readonly faturas = recurso({ stream: () => from(pedir('faturas')) });
  }

  const fixture = TestBed.createComponent(Pagina);
  const chegar = async () => {
    fixture.nativeElement.dispatchEvent(new CustomEvent('ionViewWillEnter'));
    await fixture.whenStable();
    return pedir.mock.calls.flat().sort();
  };
  await fixture.whenStable();
  // The first entry isn't a return: both have already failed, but there is still one call for
  // each.
  expect(await chegar()).toEqual(['acesso', 'faturas']);

  // Only after the page was left does entering it load again, with exactly one more call for each.
  fixture.nativeElement.dispatchEvent(new CustomEvent('ionViewWillLeave'));
  expect(await chegar()).toEqual(['acesso', 'acesso', 'faturas', 'faturas']);
});

it('does not wait for a person who cannot be selected', () => {
  const fixture = TestBed.createComponent(EsperaComponent);
  // Has just the signals that the component reads. The status `idle` means that no request is
  // running, so the state of the selection decides what is shown.
  const recurso = { status: signal('idle'), error: signal(undefined), isLoading: signal(false) };
  fixture.componentRef.setInput('recurso', recurso);
  TestBed.tick();
  expect(fixture.nativeElement.textContent).toContain('Carregando');

  const tentar = vi.fn();
  TestBed.inject(FalhaDaSelecao).tentar.set(tentar);
  TestBed.tick();
  fixture.nativeElement.querySelector('button').click();
  expect(tentar).toHaveBeenCalledOnce();

  // `tentar` is still set here: having no plan takes precedence over the button that tries again.
  TestBed.inject(FalhaDaSelecao).semPlano.set(true);
  TestBed.tick();
  expect(fixture.nativeElement.textContent).toContain('Nenhum plano selecionado');
});
