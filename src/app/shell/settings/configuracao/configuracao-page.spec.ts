import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { type Observable, of, throwError } from 'rxjs';

import { AreaSecaoAcoesService } from '#core/cms/area-secao-acoes-service';
import { AreaSecaoService } from '#core/cms/area-secao-service';
import { AvaliacaoService } from '#core/cms/avaliacao-service';
import { environment } from '#core/config/environment';
import { AreasAppStoreService } from '#core/member/areas-app-store-service';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import type { Secao } from '#core/models/secao';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { sessaoDeTeste } from '#test/sessao-de-teste';
import type { Usuario } from '#core/session/usuario-logado';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { singular } from '../../../../../tenants/singular';
import { SaudeSeguradoraAtendimentoRemotoService } from '../../../teleconsultation/saude-seguradora-atendimento-remoto-service';
import { InstitucionalService } from '../../pages/institucional-service';
import { ConfiguracaoPage } from './configuracao-page';

const onAcaoSecao = vi.fn<(secao: Secao) => void>();
const getConfiguracaoUsuario = vi.fn(() => of({ data: { fotoPerfil: null } }));

interface Caso {
  areas?: number[];
  usuario?: Partial<Usuario>;
  chaves?: Record<string, string>;
  secoes?: Secao[];
  hospitalar?: Observable<unknown>;
}

async function abrir({ areas = [], usuario, chaves = {}, secoes = [], hospitalar }: Caso) {
  const sessao = sessaoDeTeste();
  const selecionada = { beneficiarioSelecionado: { numeroCarteira: '1' }, permitirTroca: true };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      sessao.provider,
      { provide: AreaSecaoAcoesService, useValue: { onAcaoSecao } },
      { provide: AreaSecaoService, useValue: { obterSecoesPerfil: () => of(secoes) } },
      {
        provide: AvaliacaoService,
        useValue: { getConfiguracaoAvaliacao: () => of({ data: null }) },
      },
      {
        provide: ConfiguracaoService,
        useValue: {
          getConfiguracaoUsuario,
          obterConfiguracaoApp: () =>
            of({ data: Object.entries(chaves).map(([chave, valor]) => ({ chave, valor })) }),
        },
      },
      { provide: InstitucionalService, useValue: { get: () => of({ data: {} }) } },
      { provide: NavegacaoService, useValue: {} },
      {
        provide: SaudeSeguradoraAtendimentoRemotoService,
        useValue: { verificarClienteHospitalar: () => hospitalar ?? of({ data: false }) },
      },
      {
        provide: SelecaoBeneficiarioStoreService,
        useValue: { getState: () => of(selecionada) },
      },
    ],
  });
  sessao.entrar('52998224725', { nome: 'MARINA SOUZA', ...usuario });
  TestBed.inject(AreasAppStoreService).setState({ areas });
  const fixture = TestBed.createComponent(ConfiguracaoPage);
  const pagina: HTMLElement = fixture.nativeElement;
  await vi.waitFor(async () => {
    await fixture.whenStable();
    expect(pagina.textContent).toContain('Institucional');
  });
  return pagina;
}

beforeEach(() => void vi.clearAllMocks());

const semCartao = ['Meu Cartão'];
it.each<[string, Caso, string[], string[]]>([
  ['with a pension only', { areas: [5] }, ['Dados de contato'], ['Meu Cartão']],
  ['with a health plan', { areas: [1] }, ['Meu Cartão', 'Avaliação de Saúde'], []],
  [
    'whom a hospital cares for',
    { areas: [1], hospitalar: of({ data: true }) },
    semCartao,
    ['Avaliação de Saúde'],
  ],
  [
    'of whom that is not known',
    { areas: [1], hospitalar: throwError(() => new Error('500')) },
    semCartao,
    ['Avaliação de Saúde'],
  ],
  ['under 17', { usuario: { isUsuarioMenor17: true } }, [], ['Política de Privacidade']],
])("offers an insurer's member %s what is theirs", async (_, caso, tem, falta) => {
  const { textContent } = await abrir(caso);
  for (const texto of tem) expect(textContent).toContain(texto);
  for (const texto of falta) expect(textContent).not.toContain(texto);
});

it.each<[string, Caso, string, string[]]>([
  ['without a word', {}, 'singular', ['Editar endereço', 'Alterar senha', 'Trocar beneficiário']],
  [
    'of two',
    { chaves: { alterarSenha: 'false', trocarCartao: 'x' } },
    'singular',
    ['Editar endereço'],
  ],
  [
    'in vain',
    { chaves: { editarPerfil: 'true' } },
    'vestraludra',
    ['Alterar senha', 'Trocar beneficiário'],
  ],
])('has the buttons that the back end switches %s', async (_, caso, tenant, esperados) => {
  Object.assign(environment, singular, { tenant });
  const pagina = await abrir(caso);
  const botoes = [...pagina.querySelectorAll('app-identidade + .ui-list button')];
  const textos = botoes.map(({ textContent }) => textContent.trim());
  expect(textos.filter((texto) => texto !== 'Excluir conta')).toEqual(esperados);
});

it('opens a section of the plan with all that its page needs', async () => {
  Object.assign(environment, singular);
  const secao = { id: 9, nome: 'Carteira', idFuncionalidade: 5, rotaOpcoes: { state: { a: 1 } } };
  const pagina = await abrir({ areas: [1], secoes: [secao] });
  expect(pagina.textContent).not.toContain('Meu Cartão');

  const linha = [...pagina.querySelectorAll<HTMLElement>('.ui-row')].find(({ textContent }) =>
    textContent.includes('Carteira'),
  );
  linha?.click();
  await vi.waitFor(() => expect(onAcaoSecao).toHaveBeenCalledOnce());
  const [{ rotaOpcoes }] = onAcaoSecao.mock.lastCall!;
  expect(rotaOpcoes).toMatchObject({
    state: { a: 1 },
    queryParams: { titulo: 'Carteira', url: '', solicitarPermissaoCamera: false },
  });
});

it('knows what other pages have changed since, before it saves a photo with it', async () => {
  const pagina = await abrir({});
  expect(getConfiguracaoUsuario).toHaveBeenCalledOnce();
  pagina.dispatchEvent(new Event('ionViewWillLeave'));
  pagina.dispatchEvent(new Event('ionViewWillEnter'));
  await vi.waitFor(() => expect(getConfiguracaoUsuario).toHaveBeenCalledTimes(2));
});
