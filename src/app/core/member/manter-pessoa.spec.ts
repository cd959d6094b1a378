import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';

import { manterPessoa } from './manter-pessoa';
import { SelecaoBeneficiarioStoreService } from './selecao-beneficiario-store-service';

it.each([
  ['whoever was selected', 'Ana', 'Ana'],
  ['the first person of all that the family brings', undefined, 'Ana'],
])('keeps a form for %s', (_, aoSair, mantida) => {
  @Component({ template: '' })
  class Formulario {
    readonly manter = manterPessoa();
  }
  const selecionada = new BehaviorSubject<string | undefined>(aoSair);
  const lembrarEscolha = () => {
    const { value } = selecionada;
    return () => selecionada.next(value);
  };
  TestBed.configureTestingModule({
    providers: [
      {
        provide: SelecaoBeneficiarioStoreService,
        useValue: { select: () => selecionada, lembrarEscolha },
      },
    ],
  });
  const tela = TestBed.createComponent(Formulario).nativeElement as HTMLElement;
  document.body.append(tela);
  tela.dispatchEvent(new Event('ionViewWillLeave'));
  for (const pessoa of ['Ana', 'Bia']) selecionada.next(pessoa);
  tela.dispatchEvent(new Event('ionViewWillEnter'));
  expect(selecionada.value).toBe(mantida);
  tela.remove();
});
