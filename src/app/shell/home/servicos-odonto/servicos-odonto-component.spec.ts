import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Observable, of, throwError } from 'rxjs';

import { environment } from '#core/config/environment';
import { AreaInternaApp } from '#core/models/area-interna-app';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import { odonto } from '../../../../../tenants/odonto';
import { OdontoService } from '../../../lines/dental/odonto-service';
import { HomeService } from '../home-service';
import { ServicosOdontoComponent } from './servicos-odonto-component';

const { ODONTO, SEGURO_SAUDE } = AreaInternaApp;
const falha = throwError(() => new Error('500'));

async function mostrar(
  areas: number[],
  elegiveis: Record<string, Observable<{ data: boolean }>> = {},
) {
  const avancar = vi.fn(() => Promise.resolve(true));
  const familias = Object.keys(elegiveis).map((numero) => ({
    titular: { numero, nome: '', cpf: '123' },
  }));
  const sessao = sessaoDeTeste();
  TestBed.configureTestingModule({
    providers: [
      sessao.provider,
      { provide: HomeService, useValue: { areas: signal(areas) } },
      { provide: NavegacaoService, useValue: { avancar } },
      {
        provide: OdontoService,
        useValue: {
          GetCarteirasFamiliaOdonto: () => of({ data: familias }),
          getVerificarElegibilidadeTeleorientacaoMedica: (_: string, numero: string) =>
            elegiveis[numero],
        },
      },
    ],
  });
  sessao.entrar('123');
  const fixture = TestBed.createComponent(ServicosOdontoComponent);
  await fixture.whenStable();
  const botoes = [...fixture.nativeElement.querySelectorAll('button')] as HTMLElement[];
  return { botoes, nomes: botoes.map(({ textContent }) => textContent.trim()), avancar };
}

const doPlano = ['Teleorientação Médica', 'Teleorientação Odonto', 'Rede Credenciada'];
const lisel = 'Lisel, Consultora de Saúde Bucal';

it.each([
  ['a dental plan', {}, [ODONTO], doPlano],
  ['no dental plan', {}, [SEGURO_SAUDE], []],
  ['the dental app', odonto, [ODONTO], [...doPlano, lisel, 'Coberturas do Plano']],
  ['the dental app, and no plan yet', odonto, [], [lisel]],
])('offers what a member with %s can use', async (_, ambiente, areas, nomes) => {
  Object.assign(environment, ambiente);
  const elegiveis = { '1': of({ data: false }), '2': of({ data: true }) };
  expect((await mostrar(areas, elegiveis)).nomes).toEqual(nomes);
});

it('leaves out the doctor when no card of the member is good for one', async () => {
  Object.assign(environment, odonto);
  const { nomes } = await mostrar([ODONTO], { '1': of({ data: false }), '2': falha });
  expect(nomes).not.toContain('Teleorientação Médica');
});

it('tells the doctor’s page who asks, once for two taps', async () => {
  const { botoes, avancar } = await mostrar([ODONTO], { '1': of({ data: true }) });
  botoes[0].click();
  botoes[0].click();
  await vi.waitUntil(() => avancar.mock.calls.length);
  const secao = { cpf: '123', possuiDependenteOdonto: true, isProntoAtendimentoOdonto: true };
  expect(avancar).toHaveBeenCalledExactlyOnceWith(
    ['/produtos', 'saude-seguradora-atendimento-medico', 'selecao-beneficiarios'],
    { queryParams: { defaultHrefHome: '/orbel/home' }, state: { secao } },
  );
});
