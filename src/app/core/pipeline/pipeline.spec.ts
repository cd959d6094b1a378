/*
 * Sends requests through the whole interceptor chain to a fake back end, and checks what is sent,
 * what the caller gets back and what the member is shown. Storage, windows, navigation and the
 * log-out are replaced, while the session, the token renewal and the offline mode are the app's
 * own. A test first sends a request, then waits for it to reach the fake back end, answers it by
 * hand, and looks at the outcome. The order of these answers matters, because most cases depend on
 * what changes between a request and its answer. For a logged-in member a request to the back end
 * arrives with a delay, for others at once.
 */
import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  HttpTestingController,
  type TestRequest,
  provideHttpClientTesting,
} from '@angular/common/http/testing';
import { type Signal, isSignal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { type Observable, firstValueFrom } from 'rxjs';

import { caminhos } from '#core/config/caminhos';
import { environment } from '#core/config/environment';
import { ApiService } from '#core/http/api-service';
import { ContigenciaService } from '#core/http/contigencia-service';
import { ContigenciaStorageService } from '#core/http/contigencia-storage-service';
import { daPessoa } from '#core/http/da-pessoa';
import { desfechoDesconhecido, motivoDaFalha, naoRespondeu, recusaDe } from '#core/http/desfecho';
import { FalhasAContar } from '#core/http/falhas-a-contar';
import { soLeitura } from '#core/http/interceptor';
import { LoaderService } from '#core/http/loader-service';
import { NetworkAvaliableService } from '#core/http/network-avaliable-service';
import { Retorno } from '#core/http/retorno';
import { TelaDesatualizada } from '#core/http/tela-desatualizada';
import { PessoaDoPedido } from '#core/member/pessoa-do-pedido';
import { RefreshTokenService } from '#core/member/refresh-token-service';
import { SaudeSingularService } from '#core/member/saude-singular-service';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import type { ModalProps } from '#core/models/modal-props';
import type { Plano } from '#core/models/plano';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { TempoSessaoService } from '#core/session/tempo-sessao-service';
import { ArmazenamentoService } from '#core/storage/armazenamento-service';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { LocalStorageService } from '#core/storage/local-storage-service';
import { singular } from '../../../../tenants/singular';
import { TOKEN_BEM_ESTAR } from './bem-estar-token-interceptor';
import { pipeline } from './pipeline';

/**
 * The answers to a renewal repeat this CPF. AuthInterceptor recognises a session partly by the
 * CPF, so an answer with another one would look like a change of member, and the waiting request
 * would not be sent again.
 */
const cpf = '52998224725';
/**
 * Only the middle part of the token has content: base64 of a JSON text whose exp is in seconds
 * since 1970. So token(1) ran out long ago, and 9_999_999_999 lies in the year 2286.
 */
const token = (exp: number) => `x.${btoa(JSON.stringify({ id: 7, exp }))}.x`;
const valido = token(9_999_999_999);
/**
 * One second less than in the valid token is enough to make another string. AuthInterceptor
 * notices a renewal by comparing the strings, so the two must differ.
 */
const novo = token(9_999_999_998);

let http: HttpTestingController;
/**
 * One entry for each window that was opened. A window counts as open until the test calls its
 * fechar, as nothing here closes it by itself.
 */
let janelas: { props: ModalProps; fechar: () => void }[];
const abrirComoRaiz = vi.fn();
const encerrarSessao = vi.fn();

// This hook runs before those inside the describe blocks, so they can already log a member in. The
// two mocks are shared by all tests and must forget their earlier calls, or the counts would add
// up.
beforeEach(() => {
  localStorage.clear();
  abrirComoRaiz.mockReset();
  encerrarSessao.mockReset();
  janelas = [];
  const guardado = new Map<string, string>();
  // ErrorInterceptor loads the module of ModalService when it first needs it, but takes the
  // instance from the injector, and so gets this one. The resolved promise means that the window
  // has opened. That it was closed is told by fechar alone.
  const presentModal = (props: ModalProps, _: string, __: boolean, fechar: () => void) => {
    janelas.push({ props, fechar });
    return Promise.resolve();
  };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptors(pipeline)),
      provideHttpClientTesting(),
      { provide: ModalService, useValue: { presentModal } },
      // An empty storage of its own, so that no member from an earlier test is logged in.
      {
        provide: LocalStorageService,
        useValue: {
          getItem: async (nome: string) => guardado.get(nome) ?? null,
          setItem: async (nome: string, valor: string) => void guardado.set(nome, valor),
        },
      },
      { provide: NavegacaoService, useValue: { abrirComoRaiz } },
      { provide: TempoSessaoService, useValue: { encerrar: encerrarSessao } },
      { provide: TOKEN_BEM_ESTAR, useValue: () => ({ token: 'bem-estar' }) },
    ],
  });
  http = TestBed.inject(HttpTestingController);
});

/**
 * Calling this again replaces the session with another token for the same member. Tests inside a
 * block that has already logged in use that to start from an expired token.
 */
function entrar(sessao = valido): void {
  const usuario = { cpf, refreshToken: 'renovar' };
  TestBed.inject(AuthService).saveUser({ token: sessao, usuario });
}

/**
 * firstValueFrom subscribes at once, so the request is on its way even if nobody awaits the
 * result. The empty catch keeps a failure that a test ignores from being reported as an unhandled
 * rejection. The promise returned is the first one, which still rejects for tests that await it.
 */
function pedir(url: string, headers = {}): Promise<unknown> {
  const resposta = firstValueFrom(TestBed.inject(HttpClient).get(url, { headers }));
  resposta.catch(() => undefined);
  return resposta;
}

/**
 * Doesn't wait for the request to arrive. It therefore suits requests that AuthInterceptor passes
 * straight on: those sent without a log-in, or to another server.
 */
function falhar(url: string, status: number, body: object = {}): void {
  http.expectOne(url).flush(body, { status, statusText: '-' });
}

/** For a member, the request is sent only after the chosen person has been read from the phone. */
const chegada = (url: string) => vi.waitFor(() => http.expectOne(url));

const recusa = { status: 401, statusText: '-' };

/**
 * The renewal passes through the same interceptors. AuthInterceptor lets addresses with
 * "refresh-token" through untouched, or the renewal of an expired token would have to wait for a
 * renewal itself.
 */
const renovar = async () =>
  (await chegada('/api/Login/refresh-token')).flush({ data: { token: novo, usuario: { cpf } } });

/**
 * The shared window gets its text as a signal, the other windows as a string. Reading the signal
 * here gives the text of this moment, with the failures that were added after the window opened.
 */
const textoDe = ({ props }: (typeof janelas)[number]) =>
  isSignal(props.description) ? (props.description as Signal<string>)() : props.description;

describe('with a member logged in', () => {
  beforeEach(() => entrar());

  it('says who asks, and for which plan and person', async () => {
    void pedir('/api/cms/secoes');
    const primeiro = (await chegada('/api/cms/secoes')).request.headers;
    // The choice changes only after the first request has arrived. The headers are made from the
    // choice at the moment of sending, so the first request falls back on the member's own CPF,
    // and the second one carries "1".
    TestBed.inject(SelecaoBeneficiarioStoreService).setState({
      beneficiarioSelecionado: { cpf: '1', nome: 'Ana', numeroCarteira: '2' },
    });
    void pedir('http://localhost:3000/api/lista', { planoSelecionado: '33' });

    const segundo = (await chegada('http://localhost:3000/api/lista')).request.headers;
    expect(primeiro.get('Authorization')).toBe(`Bearer ${valido}`);
    expect(primeiro.get('cpfSelecionado')).toBe(cpf);
    expect(segundo.get('cpfSelecionado')).toBe('1');
    expect(segundo.get('planoSelecionado')).toBe('33');
    expect(segundo.get('x-zad-iziro')).toBe('bem-estar');
  });

  // The member's own card has the number 9. With card 2 the person is somebody else and the CPF
  // stays empty. With card 9 it is the member, whose CPF is then taken from the log-in.
  it.each([
    ['of somebody whose CPF nobody knows', '2', ''],
    ['of the member, whose CPF the plan lacks', '9', cpf],
  ])('asks for the care %s only where it can be theirs', async (_, numeroCarteira, esperado) => {
    const usuario = { cpf, carteira: '9', refreshToken: 'renovar' };
    TestBed.inject(AuthService).saveUser({ token: valido, usuario });
    TestBed.inject(SelecaoBeneficiarioStoreService).setState({
      beneficiarioSelecionado: { cpf: '', nome: 'Ana', numeroCarteira },
    });
    void pedir('/api/cms/secoes');
    // The context marks this request as one that makes no sense without the person's CPF. If the
    // CPF is empty, AuthInterceptor fails it before it is sent. The request for the sections has
    // no such mark and goes out with an empty header.
    const cuidado = firstValueFrom(
      TestBed.inject(HttpClient).get('/api/protocolos', { context: daPessoa() }),
    );
    // The test awaits another request first. Without this handler, the rejection would count as
    // unhandled in the meantime.
    cuidado.catch(() => undefined);

    expect((await chegada('/api/cms/secoes')).request.headers.get('cpfSelecionado')).toBe(esperado);
    if (esperado) (await chegada('/api/protocolos')).flush({});
    else await expect(cuidado).rejects.toThrow('não tem o CPF desta pessoa');
  });

  it.each(['1', ''])(
    'keeps the person of an errand (CPF "%s") when another is selected',
    async (cpfDoPaciente) => {
      const selecao = TestBed.inject(SelecaoBeneficiarioStoreService);
      const escolher = (pessoa: string, identificadorPlano: string, numeroCarteira: string) =>
        selecao.setState({
          planos: [],
          planoSelecionado: { identificadorPlano } as Plano,
          beneficiarioSelecionado: { cpf: pessoa, nome: 'Ana', numeroCarteira },
        });
      escolher(cpfDoPaciente, '33', '2');
      // The errand takes the patient and the plan from the choice of this moment, so it must be
      // made between the two calls of escolher. It needs an injection context because it is
      // created with new, outside the injector.
      const para = TestBed.runInInjectionContext(() => new PessoaDoPedido());
      escolher('5', '55', '6');
      const api = TestBed.inject(ApiService);
      para.pedir(() => api.enviar('pedido', {})).subscribe();
      api.ler('lista').subscribe();

      const { headers } = (await chegada('/api/pedido')).request;
      // With an empty CPF the header is present but empty, and AuthInterceptor keeps it because it
      // tests with "??". With "||" it would fall back on the present choice and send "5", which is
      // another person.
      expect(headers.get('cpfSelecionado')).toBe(cpfDoPaciente);
      expect(headers.get('planoSelecionado')).toBe('33');
      // A request made outside para.pedir follows the present choice, though the errand is still
      // there.
      expect((await chegada('/api/lista')).request.headers.get('cpfSelecionado')).toBe('5');
      expect(para.pessoa()?.numeroCarteira).toBe('2');
    },
  );

  // The second address has no scheme and leads to another host, and the third only begins with the
  // same letters as "/api". A plain search for "/api" in the text would take both for the back
  // end.
  it.each(['https://busca.exemplo.com/api/x', '//outro.com/api/', '/apiario', '/assets/a.json'])(
    'tells nothing of the member to %s',
    (url) => {
      void pedir(url);

      const { headers } = http.expectOne(url).request;
      // ErrorInterceptor adds Content-Type to each request, so this one header is expected. A
      // token, CPF or plan in the list would have left for a foreign server.
      expect(headers.keys()).toEqual(['Content-Type']);
    },
  );

  it('renews a refused token once, and tells only of what fails then', async () => {
    // The cooperative's settings are needed for the windows: in the insurer's builds
    // ErrorInterceptor shows none, and the checks of janelas would prove nothing.
    Object.assign(environment, singular);
    const resposta = pedir('/api/lista');
    (await chegada('/api/lista')).flush({ mensagem: 'Sua sessão expirou.' }, recusa);
    await renovar();
    const segunda = await chegada('/api/lista');
    expect(segunda.request.headers.get('Authorization')).toBe(`Bearer ${novo}`);
    // The first refusal stays silent because the request was marked "a renovar" when it was sent.
    // The clones of a request share one context, so ErrorInterceptor sees the mark. After a
    // renewal that brought another token the mark is taken away, and the 403 is reported.
    expect(janelas).toEqual([]);

    segunda.flush({ mensagem: 'Sem permissão.' }, { status: 403, statusText: '-' });

    await expect(resposta).rejects.toMatchObject({ status: 403 });
    await vi.waitFor(() => expect(janelas.map(textoDe)).toEqual(['Sem permissão. <br/>']));
  });

  it('renews a token once, though its refusals arrive one after another', async () => {
    void pedir('/api/a');
    void pedir('/api/b');
    const [primeiro, segundo] = [await chegada('/api/a'), await chegada('/api/b')];
    primeiro.flush({}, recusa);
    await renovar();
    await chegada('/api/a');

    // Both requests left with the old token. When this refusal arrives, the current token is
    // already another one, so AuthInterceptor skips the renewal and repeats the request at once. A
    // second renewal would stay unanswered here, and "/api/b" would not arrive again.
    segundo.flush({}, recusa);

    const { headers } = (await chegada('/api/b')).request;
    expect(headers.get('Authorization')).toBe(`Bearer ${novo}`);
  });

  const negada = { data: null, hasNotifications: true };
  // Each row gives the status of the renewal, the status of the repeated call, how many times the
  // session ends, and the body of the renewal's answer. A row without a body gets the refusal
  // above. The rows with null really send null, because a default value replaces only undefined.
  it.each<[string, number, number, number, (object | string | null)?]>([
    ['is refused', 401, 401, 1],
    ['is refused by another number', 422, 401, 1],
    ['is refused as long as that one holds, and only this call is forbidden', 400, 403, 0],
    ['is answered without a new token', 200, 401, 1],
    ['is answered by nothing', 204, 401, 1, null],
    ['is forbidden without a word', 403, 401, 1, null],
    ['only fails', 500, 401, 0],
    ['is refused to too many at once', 429, 401, 0],
    ['finds a page in the place of the back end', 404, 401, 0, '<h1>Not Found</h1>'],
    ['finds nothing in its place', 404, 401, 0, null],
    ["finds a gateway's word that there is nothing", 404, 401, 0, { message: 'Not found' }],
    ["meets a gateway's limit, as the call does", 403, 403, 0, { message: 'Out of quota' }],
    ['is stopped on the way, as the call is', 403, 403, 0, '<h1>Forbidden</h1>'],
    ['is refused, but the call then gets through to a fault', 401, 500, 0],
  ])(
    'when the renewal of a refused token %s, ends the session %3$i times',
    async (_, renovacao, fim, vezes, corpo = negada) => {
      // With offline mode on, a renewal that fails may open it. A renewal that is refused must not.
      TestBed.inject(ContigenciaStorageService).setConfigItem('habilitar_modo_offline', true);
      const resposta = pedir('/api/lista');
      (await chegada('/api/lista')).flush({}, recusa);
      const status = (codigo: number) => ({ status: codigo, statusText: '-' });
      // Whatever the renewal brings, the call is sent a second time, with the old token if there
      // is no new one. Its own answer then helps to decide whether the session is over.
      (await chegada('/api/Login/refresh-token')).flush(corpo, status(renovacao));
      // A renewal that opens offline mode ends without an answer: the call must not wait for one.
      const segunda = await vi.waitFor(() => http.expectOne('/api/lista'), 5000);
      segunda.flush({}, status(fim));

      // While the session goes on, nobody has refused the member: the call counts as unanswered.
      const visto = fim === 401 && !vezes ? 0 : fim;
      // For a renewal with 500 and a call with 401 the caller sees 0: the old token was sent
      // again, and the refusal of a read becomes "no answer". If both are 401 and the session
      // ends, the 401 is passed on.
      await expect(resposta).rejects.toMatchObject({ status: visto });
      expect(encerrarSessao).toHaveBeenCalledTimes(vezes);
      // Offline mode is expected where the renewal failed without a refusal. The row 500, 401, 0
      // gives true. The last row, 401, 500, 0, gives false, because there the back end did answer
      // the renewal.
      const offline = !vezes && ![400, 401, 403].includes(renovacao);
      expect(TestBed.inject(ContigenciaService).EmContigencia()).toBe(offline);
    },
  );

  it.each([
    ['its own token was refused, if the session is valid', valido, 401],
    ['nothing was answered, if the session has run out', token(1), 0],
  ])('while a renewal fails, tells the wellness area that %s', async (_, sessao, visto) => {
    entrar(sessao);
    const resposta = pedir('/api/zad-iziro/x');
    // A valid token is sent first and refused, then renewed. An expired one is renewed before
    // anything is sent, so this first request doesn't exist in the second case and must not be
    // waited for.
    if (sessao === valido) (await chegada('/api/zad-iziro/x')).flush({}, recusa);
    (await chegada('/api/Login/refresh-token')).flush({}, { status: 503, statusText: '-' });
    // The 503 has left the old token in place, so the repeated request is marked "antigo". With
    // the expired session its 401 becomes 0. With the valid one it stays 401, because the wellness
    // services need it to fetch a token of their own.
    (await chegada('/api/zad-iziro/x')).flush({}, recusa);

    await expect(resposta).rejects.toMatchObject({ status: visto });
  });

  it('goes on with the session that another tab has renewed at the same moment', async () => {
    const resposta = pedir('/api/lista');
    (await chegada('/api/lista')).flush({}, recusa);
    (await chegada('/api/Login/refresh-token')).flush({}, recusa);
    const segunda = await chegada('/api/lista');
    // The new token is saved after the repeated call has left with the old one, and before it is
    // refused. The refused renewal alone must not end the session: by the time the 401 arrives,
    // the stored session is a newer one.
    TestBed.inject(AuthService).saveUser({ token: novo, usuario: { cpf } });
    segunda.flush({}, recusa);

    await expect(resposta).rejects.toMatchObject({ status: 0 });
    expect(encerrarSessao).not.toHaveBeenCalled();
  });

  it.each(['before the refusal', 'while the token is renewed'])(
    'repeats nothing for a member who leaves %s',
    async (momento) => {
      const resposta = pedir('/api/lista');
      const pedido = await chegada('/api/lista');
      // The other member has the very same token and differs only in the CPF. This shows that the
      // member is compared, and not the token.
      const outro = { token: valido, usuario: { cpf: '11144477735' } };
      if (momento === 'before the refusal') {
        TestBed.inject(AuthService).saveUser(outro);
        pedido.flush({}, recusa);
      } else {
        pedido.flush({}, recusa);
        const renovacao = await chegada('/api/Login/refresh-token');
        // The session is checked before the renewal and again after it. This change falls between
        // the two checks, so the second one stops the repetition and the caller gets the first
        // 401.
        TestBed.inject(AuthService).saveUser(outro);
        renovacao.flush({ data: { token: novo, usuario: { cpf } } });
      }

      await expect(resposta).rejects.toMatchObject({ status: 401 });
      // Fails if any request is still open, which here would be a renewal or a repetition sent in
      // the name of the member who has left.
      http.verify();
    },
  );
});

// A list with records, or with nothing but nulls, loses its null entries, so that code can go
// through it without checking. In a list of numbers the position may have a meaning, so [null, 4]
// keeps both places.
it('reads lists of records without their gaps, and lists of numbers with them', async () => {
  const resposta = pedir('/api/lista');
  http
    .expectOne('/api/lista')
    .flush({ data: [null, { id: 3, valores: [null, 4], itens: [null, null] }] });
  await expect(resposta).resolves.toEqual({ data: [{ id: 3, valores: [null, 4], itens: [] }] });
});

it('reads the year 1 as no date, and keeps the days that the back end may want back', async () => {
  const resposta = pedir('/api/lista');
  const data = { abertura: '05/03/2026', cnpj: '11.222.333/0001-81', elegivelAte: '9999-12-31' };
  const nenhuma = { validade: '0001-01-01T00:00:00', fim: '01/01/0001 00:00:00' };
  http.expectOne('/api/lista').flush({ data: { ...data, ...nenhuma } });
  // Both ways of writing the first day of the year 1 are gone from the result. toEqual makes no
  // difference between a key that is missing and one that is undefined. The other dates must come
  // back letter by letter, including the far one in 9999.
  await expect(resposta).resolves.toEqual({ data });
});

it('reads null in a record as nothing, so that defaults hold, unless it says something of its own', async () => {
  const resposta = pedir('/api/lista');
  http.expectOne('/api/lista').flush({ data: { email: null, price_vestra: null } });
  const { data } = (await resposta) as { data: Record<string, unknown> };
  // A default in a destructuring replaces undefined but not null. So email ends up as the empty
  // text, which proves that its null was removed, while price_vestra keeps its null and ignores
  // the 1.
  const { email = '', price_vestra = 1 } = data;
  expect([email, price_vestra]).toEqual(['', null]);
});

// The damaged letter is restored inside a known word, and blanks at the end are cut off. A sign
// that stands alone stays as it is, because nothing tells which letter it was.
it('reads texts whose letters are damaged, or that are filled up with blanks', async () => {
  const resposta = pedir('/api/lista');
  http
    .expectOne('/api/lista')
    .flush({ data: ['EXCLU¿DO', { administradora: 'N¿O H¿   ', fim: '¿', status: 'PAGO  ' }] });
  await expect(resposta).resolves.toEqual({
    data: ['EXCLUÍDO', { administradora: 'Não Há', fim: '¿', status: 'PAGO' }],
  });
});

// A CPF has 11 digits, and a number loses its leading zero: 1234567890 must come back as
// "01234567890". The other direction matters too: "54" as a feature becomes 54, so that it equals
// the numbers it is compared with. The id and the amount stay numbers.
it('reads numbers that name something as texts, features as numbers, and leaves amounts and counts', async () => {
  const resposta = pedir('/api/lista');
  http.expectOne('/api/lista').flush({
    data: [
      { cpf: 1234567890, identificadorPlano: 42, plano: { numero: 7 }, valor: 10, id: 3 },
      { idFuncionalidade: '54', idAgendamentoApiConfiguracao: '1' },
      // A code of 0 means that there is none. But the check digit of an account may be 0.
      { cpf: 0, crm: 0, numeroNF: 0, numDvCc: 0, returnCode: '0' },
    ],
  });

  await expect(resposta).resolves.toEqual({
    data: [
      { cpf: '01234567890', identificadorPlano: '42', plano: { numero: '7' }, valor: 10, id: 3 },
      { idFuncionalidade: 54, idAgendamentoApiConfiguracao: 1 },
      { numDvCc: '0', returnCode: 0 },
    ],
  });
});

it('asks for the person chosen before the app was started anew', async () => {
  // An earlier version of the app stored the CPF as a number, as the back end had sent it.
  const beneficiarioSelecionado = { cpf: 1, nome: 'Ana', numeroCarteira: '2' };
  // The key ends with the CPF, so each member has a stored choice of their own. The choice is
  // written before the log-in, and the request has to wait until it has been read.
  const chave = `SELECAO_BENEFICIARIO_STORE_KEY_${cpf}`;
  await TestBed.inject(ArmazenamentoService).set(chave, { beneficiarioSelecionado });
  entrar();
  void pedir('/api/lista');

  expect((await chegada('/api/lista')).request.headers.get('cpfSelecionado')).toBe('1');
  // Most tests log in with this same CPF. A choice left under the key could be read again in a
  // later one and change the person in its headers.
  await TestBed.inject(ArmazenamentoService).remove(chave);
});

// The token has run out before the first request, so nothing is sent with it. Both requests wait
// for one renewal: renovar would fail if it found two of them open.
it('renews an expired token once for all who ask meanwhile', async () => {
  entrar(token(1));
  void pedir('/api/a');
  void pedir('/api/b');
  await renovar();

  const pedidos = await vi.waitFor(() => [http.expectOne('/api/a'), http.expectOne('/api/b')]);

  expect(pedidos.map(({ request }) => request.headers.get('Authorization'))).toEqual([
    `Bearer ${novo}`,
    `Bearer ${novo}`,
  ]);
});

// The CPF is the same before and after, so it can't tell the two sessions apart. The number of
// ended sessions, which AuthInterceptor puts in front of the CPF, does.
it('sends nothing of an ended session after the same member has logged in again', async () => {
  entrar();
  const envio = firstValueFrom(TestBed.inject(HttpClient).post('/api/x', {}));
  (await chegada('/api/x')).flush({}, recusa);
  const renovacao = await chegada('/api/Login/refresh-token');
  TestBed.inject(FimDeSessao).encerrar();
  const deOutroLogin = token(9_999_999_997);
  entrar(deOutroLogin);
  // Ending the session also stops the running renewal. If its answer still came in, it could
  // replace the token of the new log-in with one of the old session.
  expect(renovacao.cancelled).toBe(true);

  await expect(envio).rejects.toMatchObject({ status: 401 });
  expect(TestBed.inject(AuthService).currentUserValue?.token).toBe(deOutroLogin);
  http.verify();
});

// The expired token is renewed first, and the refusal of that renewal is not yet the end: the call
// goes out with the old token. Only when the call is turned down as well, here with a 403, is the
// session ended, and just once.
it('ends a session that has run out and is not renewed, also where a 403 says so', async () => {
  entrar(token(1));
  const resposta = pedir('/api/lista');
  (await chegada('/api/Login/refresh-token')).flush({}, recusa);
  (await chegada('/api/lista')).flush({}, { status: 403, statusText: '-' });

  await expect(resposta).rejects.toMatchObject({ status: 403 });
  expect(encerrarSessao).toHaveBeenCalledTimes(1);
});

describe('when a renewal takes long', () => {
  let lenta: TestRequest;

  beforeEach(async () => {
    // Only the timeouts are faked, so expiry dates are still compared with the real clock. While
    // they are faked, vi.waitFor moves them on a little with each attempt. The times below
    // therefore keep some distance from the limits they test.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    entrar(token(1));
    void pedir('/api/a');
    lenta = await chegada('/api/Login/refresh-token');
    // After 20 seconds the request no longer waits for the renewal and leaves with the old token.
    // The renewal itself goes on in the background, and the tests below decide what becomes of it.
    await vi.advanceTimersByTimeAsync(20_000);
    (await chegada('/api/a')).flush({}, recusa);
  });
  afterEach(() => vi.useRealTimers());

  const enviadoCom = async (url: string) =>
    (await chegada(url)).request.headers.get('Authorization');

  // The slow renewal was already taken from the fake back end, so renovar can only find a new one.
  // As soon as that one succeeds, the slow one has no use any more and is cancelled.
  it('renews again for the next request: the first may hang', async () => {
    void pedir('/api/b');
    await renovar();

    expect(await enviadoCom('/api/b')).toBe(`Bearer ${novo}`);
    expect(lenta.cancelled).toBe(true);
  });

  // Together with the 20 seconds of the hook this makes 50 seconds, when the renewal still runs,
  // and then 60, when it is cancelled.
  it('ends it after a minute, before such requests take all connections of the browser', async () => {
    await vi.advanceTimersByTimeAsync(30_000);
    expect(lenta.cancelled).toBe(false);
    await vi.advanceTimersByTimeAsync(10_000);
    expect(lenta.cancelled).toBe(true);
  });

  const recusarRenovacao = async (url: string) => {
    void pedir(url);
    (await chegada('/api/Login/refresh-token')).flush({}, recusa);
    (await chegada(url)).flush({}, recusa);
    // Moves no time on, but lets the waiting promises finish, so that the refusal has had its full
    // effect before the test looks at the session.
    await vi.advanceTimersByTimeAsync(0);
  };

  // The second renewal is refused because the first one may have used up the refresh token. While
  // the first still runs, that refusal doesn't count as the end. Its answer comes after about 50
  // seconds, within the minute, and its token is used for the next request.
  it('takes its late answer, though the back end takes no refresh token twice', async () => {
    await recusarRenovacao('/api/b');
    await vi.advanceTimersByTimeAsync(30_000);
    lenta.flush({ data: { token: novo, usuario: { cpf } } });
    void pedir('/api/c');

    expect(await enviadoCom('/api/c')).toBe(`Bearer ${novo}`);
    expect(encerrarSessao).not.toHaveBeenCalled();
  });

  // When the minute is over, the late answer can no longer come. That alone doesn't end the
  // session, as the member may not be asking for anything. The next renewal and call that are
  // refused do.
  it('ends the session when there is no answer after a minute, and the next one is refused', async () => {
    await recusarRenovacao('/api/b');
    await vi.advanceTimersByTimeAsync(50_000);
    expect(encerrarSessao).not.toHaveBeenCalled();

    await recusarRenovacao('/api/c');
    expect(encerrarSessao).toHaveBeenCalledTimes(1);
  });
});

it.each([
  ['anew, if the old token had expired', token(1), 1],
  ['no second time, if a service has refused a valid token', valido, 0],
])('when a renewal ends late, loads the page %s', async (_, sessao, vezes) => {
  const carregar = vi.fn();
  TestBed.inject(TelaDesatualizada).avisos.subscribe(carregar);
  entrar(sessao);
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const renovada = TestBed.inject(RefreshTokenService).refreshToken();
  const lenta = await chegada('/api/Login/refresh-token');
  await vi.advanceTimersByTimeAsync(20_000);
  // The promise of refreshToken is fulfilled when the waiting time is over, even without a new
  // token. The late answer is given only afterwards, so that nobody is waiting for it any more.
  await renovada;
  lenta.flush({ data: { token: novo, usuario: { cpf } } });
  await vi.advanceTimersByTimeAsync(1000);
  vi.useRealTimers();

  expect(TestBed.inject(AuthService).currentUserValue?.token).toBe(novo);
  // With an expired token, the page has probably failed to load its data in the meantime, and must
  // load them once more. With a token that was still valid the data are there. The new token is
  // stored in both cases.
  expect(carregar).toHaveBeenCalledTimes(vezes);
});

it.each<[string, (auth: AuthService) => Observable<unknown>]>([
  ['/api/Login', (auth) => auth.login({ cpf, senha: 'segredo', tipoCredencial: 1 })],
  [`/api/${caminhos.loginBiometria}`, (auth) => auth.loginComBiometria(cpf, 'x')],
])('gives up a log-in by %s after half a minute, once and for all', async (url, login) => {
  vi.useFakeTimers();
  const falhou = vi.fn();
  login(TestBed.inject(AuthService)).subscribe({ error: falhou });
  http.expectOne(url);
  // The limit lies between 29 and 31 seconds. The failure then has status 0, like a broken
  // connection, and not the status of a refusal, which would say something about the password.
  await vi.advanceTimersByTimeAsync(29_000);
  expect(falhou).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(2000);
  vi.useRealTimers();
  expect(falhou).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ status: 0 }));
});

// The new token also reads as expired, since its exp is 2. Judged by the clock alone, each request
// would start another renewal. Here the second request must arrive with token(2) and without a
// renewal before it.
it('renews no new token because the clock of the phone is wrong', async () => {
  entrar(token(1));
  void pedir('/api/a');
  const usuario = { cpf, refreshToken: 'renovar' };
  (await chegada('/api/Login/refresh-token')).flush({ data: { token: token(2), usuario } });
  await chegada('/api/a');

  void pedir('/api/b');

  const { headers } = (await chegada('/api/b')).request;
  expect(headers.get('Authorization')).toBe(`Bearer ${token(2)}`);
});

// Without a session AuthInterceptor passes the request on as it is, so a 401 at the log-in means a
// refused log-in and starts no renewal.
it('passes a refusal on when nobody is logged in', async () => {
  const resposta = pedir('/api/Login');
  falhar('/api/Login', 401);

  await expect(resposta).rejects.toMatchObject({ status: 401 });
  http.verify();
});

describe('for a cooperative', () => {
  beforeEach(() => Object.assign(environment, singular));

  it.each([200, 500])('keeps an answer with status %i from the next member', async (status) => {
    entrar();
    const resposta = pedir('/api/lista');
    const pedido = await chegada('/api/lista');
    // The member changes while the answer is on its way. An accepted answer is dropped and becomes
    // a 401, so the caller can't show the data of the first member to the second. A failure
    // carries no such data and keeps its 500.
    TestBed.inject(AuthService).saveUser({ token: valido, usuario: { cpf: '11144477735' } });

    pedido.flush({ hasNotifications: true, mensagem: 'Sem plano.' }, { status, statusText: '-' });

    await expect(resposta).rejects.toMatchObject({ status: status === 200 ? 401 : 500 });
    // A window opens only after its module has been loaded. Without this wait, the empty list
    // would prove nothing, because a window might still be about to open.
    await vi.dynamicImportSettled();
    expect(janelas).toEqual([]);
  });

  it('leaves it to the log-out to tell that the session has ended', async () => {
    entrar();
    const resposta = pedir('/api/lista');
    (await chegada('/api/lista')).flush({}, recusa);
    (await chegada('/api/Login/refresh-token')).flush({}, recusa);
    (await chegada('/api/lista')).flush({ mensagem: 'Serviço indisponível.' }, recusa);

    await expect(resposta).rejects.toMatchObject({ status: 401 });
    expect(encerrarSessao).toHaveBeenCalled();
    // The log-out takes some time, in which the member is still logged in.
    await new Promise((resolve) => setTimeout(resolve, 400));
    await vi.dynamicImportSettled();
    expect(janelas).toEqual([]);

    // The first session is over, and a new one begins. A refusal from now on must be told again,
    // so the silence about the end of a session must not outlast that session.
    TestBed.inject(FimDeSessao).encerrar();
    entrar();
    void pedir('https://busca.exemplo.com/x');
    falhar('https://busca.exemplo.com/x', 401);
    await vi.waitFor(() => expect(janelas).toHaveLength(1));
  });

  // The renewal fails with 503, so the refusal of the old token says nothing about the member. For
  // a GET it becomes status 0, so the data count as unanswered. For a POST it becomes 429: it was
  // turned away, and may be sent again.
  it.each([
    ['reads', 'GET', true],
    ['sends', 'POST', false],
  ])('sends nobody to the log-in who %s while a renewal fails', async (_, metodo, semResposta) => {
    entrar(token(1));
    const resposta = firstValueFrom(TestBed.inject(HttpClient).request(metodo, '/api/x'));
    const falha = resposta.catch((erro: unknown) => erro);
    (await chegada('/api/Login/refresh-token')).flush({}, { status: 503, statusText: '-' });
    (await chegada('/api/x')).flush({ mensagem: 'Entre novamente.' }, recusa);

    // The data on the screen stay. But what was sent has not arrived: the member need not look for it.
    expect(naoRespondeu(await falha)).toBe(semResposta);
    await vi.waitFor(() => expect(janelas).toHaveLength(1));
    // The failure that replaces the 401 has no body, so the window shows the standard text. The
    // words of the refusal, which ask the member to log in again, must not appear.
    expect(textoDe(janelas[0])).toContain('Por favor, tente novamente');
    expect(encerrarSessao).not.toHaveBeenCalled();
  });

  // The same text is listed once with a count, here [2], and the newest text stands first. The
  // three failures come one after the other without a wait, so they also test that no second
  // window opens while the first is being loaded.
  it('gathers all failures in one window, the newest first', async () => {
    for (const mensagem of ['Sem plano.', 'Sem plano.', 'Sem rede.']) {
      void pedir('/api/x');
      falhar('/api/x', 500, { mensagem });
    }
    await vi.waitFor(() => expect(janelas).toHaveLength(1));
    expect(janelas[0].props.title).toBe('Algo deu errado');
    // Later failures are added to the same window, each at its own time.
    await vi.waitFor(() =>
      expect(textoDe(janelas[0])).toBe('Sem rede. <br/>Sem plano. <sup>[2]</sup><br/>'),
    );

    // Closing empties the collected texts and allows a new window. Without this call, the next
    // failure would be added to the first window, and there would be no second entry.
    janelas[0].fechar();
    void pedir('/api/x');
    falhar('/api/x', 500);

    await vi.waitFor(() => expect(janelas).toHaveLength(2));
    expect(textoDe(janelas[1])).toContain('Por favor, tente novamente');
  });

  it('asks whoever was sending to look before sending again, when the connection breaks', async () => {
    TestBed.inject(HttpClient)
      .post('/api/x', {})
      .subscribe({ error: () => undefined });
    http.expectOne('/api/x').error(new ProgressEvent('error'));
    await vi.waitFor(() => expect(janelas).toHaveLength(1));
    expect(textoDe(janelas[0])).toContain('confira se chegou');
  });

  // In the first row the words "Conexa" and "422" in the technical text decide, and the text after
  // "mensagem:" and one more character replaces the "x". In the second, the text ends before the
  // closing brace. In the third, the sentence must match exactly to get a window of its own.
  it.each([
    [
      { mensagem: 'x', message: 'Conexa 422 mensagem: CPF inválido' },
      'Dados incorretos',
      'CPF inválido',
    ],
    [{ message: 'ERROR-US500 {mensagem:Fora do ar} em x' }, 'Algo deu errado', 'Fora do ar <br/>'],
    [
      { mensagem: 'Nenhuma informação foi encontrada com o critério de seleção estabelecido.' },
      'Relatório não encontrado',
      'Você não possui relatórios para o plano e período selecionados. Tente uma nova pesquisa.',
    ],
  ])('finds the text for the member in %o', async (corpo, titulo, texto) => {
    void pedir('/api/x');
    falhar('/api/x', 422, corpo);

    await vi.waitFor(() => expect(janelas).toHaveLength(1));
    expect(janelas[0].props.title).toBe(titulo);
    expect(textoDe(janelas[0])).toBe(texto);
  });

  it('shows the notification of an answer that arrives, and none that the caller silences', async () => {
    const corpo = { hasNotifications: true, mensagem: 'Aviso' };
    // Any text in this header hides the message, even "false". Both notifications could end up in
    // one window, so the number of windows doesn't prove it. The title does: if the first were
    // shown, it would open the window with the standard title.
    void pedir('/api/x', { hideError: 'false' });
    http.expectOne('/api/x').flush(corpo);
    void pedir('/api/y');
    http.expectOne('/api/y').flush({ ...corpo, notifications: { tituloModal: 'Atenção' } });

    await vi.waitFor(() => expect(janelas).toHaveLength(1));
    expect(janelas[0].props.title).toBe('Atenção');
  });

  it('tells that the cards could not be read only while none are kept', async () => {
    entrar();
    const ler = async (corpo: object, status: number) => {
      const cartoes = TestBed.inject(SaudeSingularService).getCarteirasPlano();
      const pedido = await vi.waitFor(() =>
        http.expectOne(({ url }) => url.endsWith('carteiras/plano')),
      );
      pedido.flush(corpo, { status, statusText: '-' });
      return (await cartoes)?.data;
    };
    expect(await ler({}, 500)).toBeUndefined();
    await vi.waitFor(() => expect(janelas).toHaveLength(1));
    // Closes the first window, so that another failure would open a second one. If it stayed open,
    // a new message would slip into it, and the count at the end would not notice.
    janelas[0].fechar();

    await ler({ data: [{ nome: 'Ouro' }] }, 200);
    // The read fails again, but the cards of the last good answer are returned. The caller has
    // something to show, so no window may appear.
    expect(await ler({}, 500)).toMatchObject([{ nome: 'Ouro' }]);
    await new Promise((resolve) => setTimeout(resolve, 400));
    await vi.dynamicImportSettled();
    expect(janelas).toHaveLength(1);
  });

  // The last column is the number of windows. The page's own words are enough if the failure gave
  // no reason, or if they contain it. If the back end gave a reason that the page leaves out, the
  // window must still tell it.
  it.each([
    ['in its own words', {}, 'Não foi possível carregar', 0],
    ['with the reason', { mensagem: 'Plano suspenso.' }, 'Não deu: Plano suspenso.', 0],
    ['without the reason', { mensagem: 'Plano suspenso.' }, 'Não foi possível carregar', 1],
  ])('leaves a failure that the page tells %s to it', async (_, corpo, dito, vezes) => {
    vi.useFakeTimers();
    void pedir('/api/x');
    falhar('/api/x', 500, corpo);
    TestBed.inject(FalhasAContar).assumir(dito);
    // This failure comes after the page has spoken, the first one before. Both are covered by the
    // same words. In the last row both have the same reason and share one window, so the count is
    // 1.
    void pedir('/api/y');
    falhar('/api/y', 500, corpo);

    await vi.advanceTimersByTimeAsync(1000);
    vi.useRealTimers();
    await vi.dynamicImportSettled();
    expect(janelas).toHaveLength(vezes);
  });

  // The words of the page only say that something could not be loaded. For a POST that sends
  // something, that hides that it may have arrived, so the window must add it. A POST that is
  // marked as a read has nothing to look for.
  it.each([
    ['what was sent may have arrived', {}, 1],
    ['nothing but a list was asked for', { context: soLeitura() }, 0],
  ])('tells a connection lost in a POST beside the page when %s', async (_, opcoes, vezes) => {
    vi.useFakeTimers();
    TestBed.inject(HttpClient)
      .post('/api/x', {}, opcoes)
      .subscribe({ error: () => undefined });
    http.expectOne('/api/x').error(new ProgressEvent('error'));
    TestBed.inject(FalhasAContar).assumir('Não foi possível carregar');

    await vi.advanceTimersByTimeAsync(1000);
    vi.useRealTimers();
    await vi.dynamicImportSettled();
    expect(janelas).toHaveLength(vezes);
  });

  // Two requests want the sign, so it is shown twice. When the first one ends, one is still open
  // and nothing changes. When the second ends, even with a failure, the count reaches 0 and the
  // sign is hidden. The silent request is not counted at all.
  it('shows the loading sign until the last request has ended that wants it', () => {
    const estados: boolean[] = [];
    TestBed.inject(LoaderService).loaderState$.subscribe(({ show }) => estados.push(show));
    void pedir('/api/a', { hideloading: 'false' });
    void pedir('/api/b');
    void pedir('/api/silent', { hideloading: 'true', hideError: 'true' });
    http.expectOne('/api/a').flush({});
    expect(estados).toEqual([true, true]);
    falhar('/api/b', 500);
    expect(estados).toEqual([true, true, false]);

    // After a return to the app, a read shows no sign until the member touches the page. The click
    // ends this state, and the next request shows the sign again.
    TestBed.inject(Retorno).comecar();
    void pedir('/api/news');
    expect(estados).toEqual([true, true, false]);
    document.body.click();
    void pedir('/api/tapped');
    expect(estados).toEqual([true, true, false, true]);
  });

  it('covers nobody who is typing with what is only read, but with what they send', () => {
    const estados: boolean[] = [];
    TestBed.inject(LoaderService).loaderState$.subscribe(({ show }) => estados.push(show));
    // The field must be part of the document, or it can't get the focus, which is what makes the
    // page count as in use. It is removed at the end so that it doesn't stay for other tests.
    const campo = document.body.appendChild(document.createElement('input'));
    campo.focus();
    void pedir('/api/a', { hideloading: 'false' });
    expect(estados).toEqual([]);
    TestBed.inject(HttpClient).post('/api/b', {}).subscribe();
    expect(estados).toEqual([true]);
    campo.remove();
  });
});

// A read that breaks off can be repeated without harm. A POST may have been carried out before the
// connection broke, and so may a GET that starts an action, so neither is sent again within the 5
// seconds.
it.each<[string, () => Observable<unknown>]>([
  ['POST', () => TestBed.inject(HttpClient).post('/api/y', {})],
  ['GET that acts', () => TestBed.inject(ApiService).acionar('/api/y')],
])('reads once more what broke without an answer, and sends no %s twice', async (_, enviar) => {
  const lido = pedir('/api/x');
  http.expectOne('/api/x').error(new ProgressEvent('error'));
  (await chegada('/api/x')).flush({ data: 1 });
  expect(await lido).toEqual({ data: 1 });

  vi.useFakeTimers();
  enviar().subscribe({ error: () => undefined });
  http.expectOne('/api/y').error(new ProgressEvent('error'));
  await vi.advanceTimersByTimeAsync(5000);
  vi.useRealTimers();
  http.expectNone('/api/y');
});

it('reads nothing a second time while second tries break, too, until there is an answer', async () => {
  vi.useFakeTimers();
  const quebrar = (url: string) =>
    http.match(url).forEach((pedido) => pedido.error(new ProgressEvent('error')));
  // Breaks the first try, waits a second and returns what has been sent since then: one request if
  // there was a second try, an empty list if not. http.match also takes the requests from the list
  // of open ones, so no try is counted twice.
  const ler = async (url: string) => {
    void pedir(url);
    quebrar(url);
    await vi.advanceTimersByTimeAsync(1000);
    return http.match(url);
  };
  const [segunda] = await ler('/api/a');
  // This second try breaks as well, which shows that repeating doesn't help at present. The next
  // read therefore gets no second try. The answer to "/api/c" proves that the connection works,
  // and second tries are made again.
  segunda.error(new ProgressEvent('error'));
  expect(await ler('/api/b')).toEqual([]);

  void pedir('/api/c');
  http.expectOne('/api/c').flush({});
  expect(await ler('/api/d')).toHaveLength(1);
  vi.useRealTimers();
});

it.each([
  ['nothing was sent without a connection', 2, false],
  ['nobody knows, once it was back', 1, true],
])('says that %s', async (_, consultas, desconhecido) => {
  const rede = vi.spyOn(TestBed.inject(NetworkAvaliableService), 'checarSeOnline');
  rede.mockReturnValue(true);
  // These answers are used up first, and then "online" holds. With 2, the first two questions both
  // hear "offline", so nothing can have left the phone. With 1, the second question already hears
  // "online", and the outcome is open.
  for (let i = 0; i < consultas; i++) rede.mockReturnValueOnce(false);
  const enviado = firstValueFrom(TestBed.inject(HttpClient).post('/api/x', {})).catch(
    (erro: unknown) => erro,
  );
  http.expectOne('/api/x').error(new ProgressEvent('error'));
  const erro = await enviado;
  expect(desfechoDesconhecido(erro)).toBe(desconhecido);
  // The reason is empty exactly when the outcome is unknown. If nothing was sent, there is a
  // reason to give.
  expect(!motivoDaFalha(erro)).toBe(desconhecido);
  // If this counted as a refusal, the app would delete a stored log-in, or tell the member that their code is
  // wrong.
  expect(recusaDe(erro)).toBeUndefined();
});

// The time allowed grows with the size of what is sent, as a slow upload is no broken connection.
// Five minutes do for a few words, eight for 9 million characters, even if they are inside a
// record in a list. The test looks one second before the limit and one second after it.
it.each([
  ['a few words', 5, { texto: 'Olá' }],
  ['a file of 9 MB', 8, new Blob(['a'.repeat(9e6)])],
  ['a form that holds it', 8, { anexos: [{ nome: 'a.pdf', base64: 'a'.repeat(9e6) }] }],
])('takes %s without an answer for a broken connection after %i minutes', async (_, min, corpo) => {
  vi.useFakeTimers();
  let erro: unknown;
  TestBed.inject(HttpClient)
    .post('/api/x', corpo)
    .subscribe({ error: (falha) => (erro = falha) });
  http.expectOne('/api/x');
  await vi.advanceTimersByTimeAsync(min * 60_000 - 1000);
  expect(erro).toBeUndefined();
  await vi.advanceTimersByTimeAsync(2000);
  vi.useRealTimers();
  expect(desfechoDesconhecido(erro)).toBe(true);
});

// The failed renewal doesn't stop the request, which is sent with the expired token and fails by
// itself. So the caller gets the failure of its own read, and not that of the renewal.
it('reads without a network fail by themselves, also after the session has run out', async () => {
  vi.spyOn(TestBed.inject(NetworkAvaliableService), 'checarSeOnline').mockReturnValue(false);
  entrar(token(1));
  const leitura = pedir('/api/a').catch((erro: unknown) => erro);
  (await chegada('/api/Login/refresh-token')).error(new ProgressEvent('error'));
  (await chegada('/api/a')).error(new ProgressEvent('error'));
  // A reason would say that nothing was sent.
  expect(motivoDaFalha(await leitura)).toBe('');
});

it.each([
  ['stays valid if there was no network to send anything', false],
  ['may be out of date if the connection broke', true],
])('what is on the screen %s', async (_, online) => {
  vi.spyOn(TestBed.inject(NetworkAvaliableService), 'checarSeOnline').mockReturnValue(online);
  entrar();
  const envio = firstValueFrom(TestBed.inject(ApiService).enviar('/api/a', {})).catch(() => null);
  (await chegada('/api/a')).error(new ProgressEvent('error'));
  await envio;
  // A time above 0 says that something was sent after which the data on the screen may be old.
  // Without a network nothing has changed at the back end, and loading the page again would be of
  // no use.
  expect(TestBed.inject(TelaDesatualizada).enviadoEm > 0).toBe(online);
});

it('takes nobody away from the kept cards when offline mode begins', async () => {
  TestBed.inject(ContigenciaStorageService).setConfigItem('habilitar_modo_offline', true);
  entrar();
  const cartoes = '/produtos/selecionar-produto-carteira?isNavigationModoOffline=S';
  // No navigation is running in the test, so OfflineInterceptor looks at this address. It finds
  // the mark of the stored cards in it, begins offline mode all the same, and leaves the page as
  // it is.
  vi.spyOn(TestBed.inject(Router), 'url', 'get').mockReturnValue(cartoes);
  TestBed.inject(HttpClient).get('/api/cms/secoes').subscribe();
  (await chegada('/api/cms/secoes')).flush({}, { status: 503, statusText: '-' });
  expect(TestBed.inject(ContigenciaService).EmContigencia()).toBe(true);
  expect(abrirComoRaiz).not.toHaveBeenCalled();
});

// The last two columns count, over two tries, how many times the offline page is opened and how
// many requests end with an error. In the first row the first try opens the page and ends
// silently. The second finds offline mode already on, and its error is passed on: 1 and 1.
it.each([
  ['cms/secoes?area=1', 503, true, 'a member', 1, 1],
  // A refusal by the back end is no outage.
  ['Produto/vestra/plano/familia', 400, true, 'a member', 0, 2],
  // A 401 first makes the app renew the token.
  ['cms/secoes?area=1', 401, true, 'a member', 0, 0],
  ['cms/secoes?area=1', 503, false, 'a member', 0, 2],
  ['cms/outro', 503, true, 'a member', 0, 2],
  ['Configuracao/controle-versao', 503, true, 'a member', 0, 2],
  // Without a log-in: the next member to log in would be in offline mode without knowing.
  ['cms/secoes?area=1', 503, true, 'nobody', 0, 2],
])(
  '%s with status %i, offline mode %s, for %s: opens offline mode %i times',
  async (path, status, modo, quem, vezes, falhas) => {
    TestBed.inject(ContigenciaStorageService).setConfigItem('habilitar_modo_offline', modo);
    if (quem === 'a member') entrar();
    const fim = vi.fn();
    const pedirDeNovo = async () => {
      // The callback counts errors only. A request that opens offline mode completes without a
      // value, and one that waits for a renewal doesn't end at all, so neither is counted.
      TestBed.inject(HttpClient).get(`/api/${path}`).subscribe({ error: fim });
      (await chegada(`/api/${path}`)).flush({}, { status, statusText: '-' });
    };
    await pedirDeNovo();
    await pedirDeNovo();
    expect(abrirComoRaiz).toHaveBeenCalledTimes(vezes);
    expect(fim).toHaveBeenCalledTimes(falhas);
  },
);
