/*
 * Builds the list of providers from which Angular creates the app's root injector. Tokens declared
 * in `core` get their implementation here from the areas above it, such as `auth`, `products` and
 * `wellness`, so code in `core` can use them without importing those areas. The factories run when
 * a token is first injected, whereas the environment initializers run as soon as the injector is
 * created, in the order listed, before the root component exists. Uncaught browser errors go
 * through the global listeners to `ErrorHandler`, which is `ErrosDoApp`, while failed navigations
 * go to `AvisoService`.
 */
import {
  type ApplicationConfig,
  ErrorHandler,
  inject,
  provideBrowserGlobalErrorListeners,
  provideEnvironmentInitializer,
} from '@angular/core';
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import {
  RouteReuseStrategy,
  provideRouter,
  withComponentInputBinding,
  withNavigationErrorHandler,
  withRouterConfig,
} from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';

import { demais, primeiras, rotasDoApp } from './app.routes';
import { termosDoMembro } from './auth/consent/termos-do-membro';
import { logoutSso } from './auth/login/logout-sso';
import { ABRIR_ESPECIAL } from './core/cms/secoes-especiais';
import { manterCampoAVista } from './core/device/manter-campo-a-vista';
import { TOKEN_BEM_ESTAR } from './core/pipeline/bem-estar-token-interceptor';
import { pipeline } from './core/pipeline/pipeline';
import { JA_ACESSOU_BEM_ESTAR } from './core/navigation/bem-estar-onboarding-guard';
import { carregarAntes } from './core/navigation/carregar-antes';
import { nomearPaginas } from './core/navigation/nomear-paginas';
import { marcarPaginasVistas } from './core/navigation/paginas-vistas';
import { passarOFoco } from './core/navigation/passar-o-foco';
import { provideNavegacao } from './core/navigation/provide-navegacao';
import { voltarAoLugar } from './core/navigation/voltar-ao-lugar';
import { AvisoService } from './core/overlays/aviso-service';
import { CONTEUDOS_MODAL } from './core/overlays/conteudo-modal';
import { ErrosDoApp } from './core/overlays/erros-do-app';
import { cuidarDasJanelas } from './core/overlays/janelas';
import { provideIonic } from './core/overlays/provide-ionic';
import { semAnimacao } from './core/overlays/sem-animacao';
import { CARREGAR_TOAST } from './core/overlays/toast-dezeviz';
import { ENDERECO_DO_GUIA } from './core/session/endereco-do-guia';
import { PONTUACAO_DO_DIA } from './core/member/pontuacao-saude';
import { ESCOLHER_BENEFICIARIO } from './core/member/selecao-beneficiario-state';
import { provideIdioma } from './core/text/idioma';
import { enderecoDoGuia } from './guides/insurer/endereco-do-guia';
import { abrirEspecial } from './products/abrir-especial';
import { CONTEUDOS_PROFILE } from './profile/overlays';
import { CONTEUDOS_SHELL } from './shell/overlays';
import { CONTEUDOS_UI, carregarToast } from './ui/overlays';
import { escolherBeneficiario } from './ui/overlays/selecao-beneficiario-modal/escolher-beneficiario';
import { LOGOUT_SSO } from './core/session/auth-service';
import { TERMOS_DO_MEMBRO } from './core/session/consentimento-guard';
import { jaAcessouBemEstar, pontuacaoDoDia, tokenBemEstar } from './wellness/platform/portas';

/**
 * `useExisting` makes `ErrorHandler` the same instance that others get by injecting `ErrosDoApp`;
 * `useClass` would create a second one. With `resolveNavigationPromiseOnError`, a navigation that
 * fails resolves to false instead of rejecting, so callers must check the result rather than
 * catch. "computed" makes the router step back through the history when a navigation is cancelled:
 * if a guard stops a move from the third entry back to the second, it goes forward by one, and the
 * entries keep their order. `CONTEUDOS_MODAL` is a single value, so another area's contents must
 * be spread into its array: a second provider would replace the first.
 */
export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    { provide: ErrorHandler, useExisting: ErrosDoApp },
    provideIdioma(),
    provideRouter(
      rotasDoApp(),
      withComponentInputBinding(),
      withNavigationErrorHandler(({ error }) => void inject(AvisoService).naoAbriu(error)),
      withRouterConfig({
        canceledNavigationResolution: 'computed',
        resolveNavigationPromiseOnError: true,
      }),
    ),
    provideNavegacao(),
    provideHttpClient(withInterceptors(pipeline)),
    provideIonic({
      mode: 'md',
      useSetInputAPI: true,
      rippleEffect: false,
      animated: !matchMedia('(prefers-reduced-motion: reduce)').matches,
      // Pages change without Ionic's transition, which would take half of the time that a change of pages
      // takes. The new page can be used at once, while its content fades in (src/theme/ionic/page.scss).
      navAnimation: semAnimacao,
    }),
    { provide: ABRIR_ESPECIAL, useFactory: abrirEspecial },
    { provide: ESCOLHER_BENEFICIARIO, useFactory: escolherBeneficiario },
    { provide: TERMOS_DO_MEMBRO, useFactory: termosDoMembro },
    { provide: ENDERECO_DO_GUIA, useFactory: enderecoDoGuia },
    { provide: TOKEN_BEM_ESTAR, useFactory: tokenBemEstar },
    { provide: JA_ACESSOU_BEM_ESTAR, useFactory: jaAcessouBemEstar },
    { provide: PONTUACAO_DO_DIA, useFactory: pontuacaoDoDia },
    { provide: LOGOUT_SSO, useFactory: logoutSso },
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    provideEnvironmentInitializer(cuidarDasJanelas),
    provideEnvironmentInitializer(nomearPaginas),
    provideEnvironmentInitializer(marcarPaginasVistas),
    provideEnvironmentInitializer(passarOFoco),
    provideEnvironmentInitializer(voltarAoLugar),
    provideEnvironmentInitializer(() => carregarAntes(primeiras, demais)),
    provideEnvironmentInitializer(manterCampoAVista),
    { provide: CARREGAR_TOAST, useValue: carregarToast },
    {
      provide: CONTEUDOS_MODAL,
      useValue: [...CONTEUDOS_UI, ...CONTEUDOS_SHELL, ...CONTEUDOS_PROFILE],
    },
  ],
};
