import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';

import { environment } from '#core/config/environment';
import { AplicativoService } from '#core/device/aplicativo-service';
import { DeepLinkService } from './deep-link-service';
import { PaginaPedida } from './pagina-pedida';

const REEMBOLSOS = '/produtos/saude-seguradora-reembolsos';

/** The pages that are opened for this link. The app has started to follow links twice, as after two log-ins. */
function receber(link: string) {
  const links = new Subject<string>();
  const abrir = vi.fn<PaginaPedida['abrir']>();
  TestBed.configureTestingModule({
    providers: [
      { provide: AplicativoService, useValue: { links } },
      { provide: PaginaPedida, useValue: { abrir } },
    ],
  });
  const deepLinkService = TestBed.inject(DeepLinkService);
  deepLinkService.verificarRotasDeeplink();
  deepLinkService.verificarRotasDeeplink();
  links.next(link);
  return abrir.mock.calls;
}

it.each([
  ['dezeviz', 'https://vestra.com.br/dezeviz?rota=reembolsoSaude', [REEMBOLSOS]],
  ['odonto', 'vestra://odonto?rota=reembolsoSaude', []],
  ['odonto', 'vestra://odonto/?rota=reembolsoOdonto', ['/produtos/odonto-reembolsos']],
  ['odonto', 'vestra://odonto?rota=guiaOdonto', ['/orbel/home', { rota: 'guiaOdonto' }]],
  [
    'dezeviz',
    'vestra://dezeviz?rota=feedbackHubdoctor&callback=https%3A%2F%2Fx.com%2F%3Fa%3Db',
    ['/produtos/avaliacao-saude-bucal', { callback: 'https://x.com/?a=b', linkExterno: true }],
  ],
  ['singular', 'vestra://singular?rota=constructor', []],
  ['odonto', 'vestra://odonto?rota=autorizacoes', ['/produtos/autorizacao-odonto']],
  ['singular', 'vestra://singular?rota=autorizacoes', ['/produtos/autorizacoes/saudeSingular']],
  ['dezeviz', 'https://vestra.com.br/dezeviz', []],
  ['faculdadevestra', 'vestra://faculdadevestra?rota=home', ['/faculdadevestra/home']],
])('in %s, %s opens %j', (tenant, link, aberta) => {
  environment.tenant = tenant;
  const abertas = receber(link).map(([rota, opcoes]) =>
    opcoes?.queryParams ? [rota, opcoes.queryParams] : [rota],
  );
  expect(abertas).toEqual(aberta.length ? [aberta] : []);
});

it('stays where it is for a link of another app', () => {
  const erro = vi.spyOn(console, 'error').mockImplementation(() => undefined);
  expect(receber('https://vestra.com.br/outro?rota=home')).toEqual([]);
  expect(erro).toHaveBeenCalledExactlyOnceWith('erro ao capturar rota');
});
