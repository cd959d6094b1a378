import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { of } from 'rxjs';

import { hoje, somarDias } from '#core/text/dia';
import { AgendamentoService } from '../agendamento-service';
import { DadosAgendamentoStore } from '../dados-agendamento-store';
import { MarcacaoService } from '../marcacao-service';
import { AgendamentoGuiaMedicoPage } from './agendamento-guia-medico-page';

const dia = somarDias(hoje(), 40);
const marcar = vi.fn(() => Promise.resolve(true));

/** Opens the page with one patient, one specialty, and one professional who works by video only. */
async function abrir(codLocal: number, resposta?: object) {
  const clinicalStaff = {
    code: '7',
    name: 'ANA LIMA',
    codeProfessionalAol: '70',
    attendanceTypeAol: [{ codeAol: '1' }],
  };
  const listaHorarios = [{ idHorario: 5, horAtendimento: `${dia}T09:30:00` }];
  const agenda = {
    profissional: { codProfissional: 70 },
    local: { codLocal },
    criteriosPesquisa: {},
    listaDatasComHorarios: [{ datAtendimento: `${dia}T00:00:00`, listaHorarios }],
  };
  const servico = {
    getProfissionaisClinicalStaff: () => of({ data: [{ clinicalStaff }] }),
    postBuscaReagendamentoProfissional: () => of(resposta ?? { data: agenda }),
    postBuscaValidacoes: () => of({ data: {} }),
  };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      { provide: AgendamentoService, useValue: servico },
      { provide: MarcacaoService, useValue: { marcar } },
    ],
  });
  TestBed.inject(DadosAgendamentoStore).setDadosAgendamentoState('agendamento', {
    prestador: { localCodeAol: '901' },
    beneficiarioSelecionado: { segurado: { codigo: '123', pessoa: { cpf: '1', nome: 'Rui' } } },
    especialidadesElegiveis: [
      { eligible: true, codeAol: '301', codeTop: '3', nameAol: 'CARDIOLOGIA' },
    ],
  });
  const fixture = TestBed.createComponent(AgendamentoGuiaMedicoPage);
  await fixture.whenStable();
  const pagina = fixture.nativeElement as HTMLElement;
  const tocar = async (nome: string) => {
    [...pagina.querySelectorAll('button')]
      .find(({ textContent }) => textContent.trim() === nome)
      ?.click();
    await fixture.whenStable();
  };
  return { pagina, tocar };
}

it('leaves only day and time to be chosen, and books them', async () => {
  const { pagina, tocar } = await abrir(901);
  expect(pagina.textContent).toContain('Cardiologia');
  for (const nome of [String(Number(dia.slice(8))), 'Próximo', '09:30', 'Próximo'])
    await tocar(nome);
  expect(pagina.textContent).toContain('Telemedicina');

  await tocar('Confirmar agendamento');
  await vi.waitFor(() => expect(pagina.textContent).toContain('Agendamento realizado'));
  expect(marcar).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({
      carteira: '123',
      idHorario: 5,
      codigoLocal: 901,
      codigoEspecialidade: '301',
    }),
    {},
  );
});

it.each([
  ['an agenda at another place', undefined, 'Sem datas disponíveis'],
  [
    'a refused agenda, and tells why',
    { data: null, hasNotifications: true, mensagem: 'Carência até 10/03.' },
    'Carência até 10/03.',
  ],
])('offers no day of %s', async (_, resposta, texto) => {
  const { pagina } = await abrir(902, resposta);
  expect(pagina.textContent).toContain(texto);
});
