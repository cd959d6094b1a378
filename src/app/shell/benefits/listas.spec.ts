/*
 * Checks what the four lists of benefits show for full, empty, failed and refused answers, and
 * what a tap on a card does. A helper builds the given component with a stubbed service that
 * returns the wanted answer, and gives back the element with its visible text. The cases then
 * compare that text, so they cover the list component and the filters together.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Observable, of, throwError } from 'rxjs';

import { environment } from '#core/config/environment';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { singular } from '../../../../tenants/singular';
import { ExclusivoCooperadosComponent } from './exclusivo-cooperados/exclusivo-cooperados-component';
import { OfertaService } from './oferta-service';
import { OfertaStore } from './oferta-store';
import { OfertasDescontosMedicamentosComponent } from './ofertas-descontos-medicamentos/ofertas-descontos-medicamentos-component';
import { ParceirosComponent } from './parceiros/parceiros-component';
import { ProgramasComponent } from './programas/programas-component';

/**
 * Shared by the whole file and not cleared in it. The last test counts exact calls, so another
 * test that taps a card would disturb it unless the mocks are cleared in between.
 */
const avancar = vi.fn();
const setDataView = vi.fn();

async function mostrar(componente: Type<unknown>, resposta: Observable<unknown>) {
  // Changes the shared object in place, so the components see this tenant. It must come before
  // they are created, because the list picks its empty-state picture at construction.
  Object.assign(environment, singular);
  TestBed.configureTestingModule({
    providers: [
      { provide: NavegacaoService, useValue: { avancar } },
      {
        provide: OfertaService,
        useValue: {
          // All three lists give the same answer, so a case needn't say which one its component
          // reads.
          getOfertasPrograma: () => resposta,
          getOfertasParceiro: () => resposta,
          getOfertasDescontosMedicamentos: () => resposta,
          setDataView,
        },
      },
    ],
  });
  // Set before the component is created. This is where the title "Para viver bem" in the first
  // case comes from.
  TestBed.inject(OfertaStore).setState({
    configuracoesVantagemMenu: [{ tipo: 3, titulo: 'Para viver bem' }],
  });
  const fixture = TestBed.createComponent(componente);
  // Lets the resource deliver its answer and the view update before the text is read.
  await fixture.whenStable();
  const tela: HTMLElement = fixture.nativeElement;
  // Tags become spaces and runs of white space become one. A title with a line break, as in "Ainda
  // não temos", break, "programas disponíveis", can thus be compared as one plain line.
  return {
    tela,
    texto: tela.innerHTML
      .replace(/<[^>]*>/g, ' ')
      .replace(/\s+/g, ' ')
      .trim(),
  };
}

const aberto = { titulo: 'Caminhada', subtitulo: 'Aos sábados', exclusivoCooperado: false };
/**
 * The list hides this category, so the doctors' case expects the title right after the
 * introduction. The partner below has another category, which does appear before its title.
 */
const exclusivo = {
  titulo: 'Consultório',
  parceiroCategoria: 'Zad-iziro',
  exclusivoCooperado: true,
};
const semProgramas = 'Ainda não temos programas disponíveis Em breve atualizaremos essa página';
const introducao =
  'Conheça os programas para beneficiários Vestra Singular e veja como participar.';
const parceiro = { titulo: 'Livraria', parceiroCategoria: 'Educação' };
const naFarmacia =
  'Desconto em Medicamentos Aproveite vantagens exclusivas dos clientes da Vestra Singular na nossa rede de parceiros.';

// Each row holds the name, the component, the `data` of the answer and a piece of the expected
// text. For pharmacies an empty list and null differ: the first still shows the introduction, the
// second the empty state.
it.each<[string, Type<unknown>, unknown, string]>([
  [
    'the open programmes under the configured title',
    ProgramasComponent,
    [aberto, exclusivo],
    `Para viver bem ${introducao} Caminhada Aos sábados`,
  ],
  ['that none is open', ProgramasComponent, [exclusivo], semProgramas],
  [
    'those for doctors, without the category of the house',
    ExclusivoCooperadosComponent,
    [aberto, exclusivo],
    'saiba como participar. Consultório',
  ],
  ['that doctors have none', ExclusivoCooperadosComponent, null, semProgramas],
  ['partners with their category', ParceirosComponent, [parceiro], 'da ONU. Educação Livraria'],
  ['that there are no partners', ParceirosComponent, [], 'Ainda não temos parceiros disponíveis'],
  ['pharmacies', OfertasDescontosMedicamentosComponent, [{ titulo: 'Central' }], 'Central'],
  ['the introduction alone', OfertasDescontosMedicamentosComponent, [], naFarmacia],
  ['that there are no discounts', OfertasDescontosMedicamentosComponent, null, 'Ainda não temos'],
])('shows %s', async (_, componente, data, texto) => {
  expect((await mostrar(componente, of({ data }))).texto).toContain(texto);
});

// A thrown error shows the general message, while a refusal shows the `mensagem` that came with
// it.
it.each<[string, Observable<unknown>, string]>([
  ['fails', throwError(() => new Error('500')), 'Não foi possível recuperar os dados!'],
  ['is refused', of({ data: null, hasNotifications: true, mensagem: 'Fora do ar' }), 'Fora do ar'],
])('offers another try when the request %s', async (_, resposta, motivo) => {
  const { texto } = await mostrar(OfertasDescontosMedicamentosComponent, resposta);
  // Compares the whole text, so a heading or introduction left beside the error would fail the
  // test.
  expect(texto).toBe(`${motivo} Tentar novamente`);
});

// The reserved programme comes first in the answer, so the first button belongs to the open one
// only if the filter has dropped the other.
it('hands the tapped offer to its page', async () => {
  const { tela } = await mostrar(ProgramasComponent, of({ data: [exclusivo, aberto] }));
  tela.querySelector('button')!.click();
  expect(setDataView).toHaveBeenCalledExactlyOnceWith(aberto);
  expect(avancar).toHaveBeenCalledExactlyOnceWith('/ofertas/programas-single');
});
