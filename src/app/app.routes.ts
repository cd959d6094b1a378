import { Injector, inject } from '@angular/core';
import { type Route, Router, type Routes } from '@angular/router';

import { loginRoutes } from './auth/auth.routes';
import { collegeHomeRoutes } from './college/college.routes';
import { HomeRedirectGuard } from './core/navigation/home-redirect-guard';
import type { Rota } from './core/navigation/rota';
import { AvisoService } from './core/overlays/aviso-service';
import { AuthGuard } from './core/session/auth-guard';
import { AuthService } from './core/session/auth-service';
import { ConsentimentoGuard } from './core/session/consentimento-guard';
import { montarRotas } from './montar-rotas';
import { homeRoutes } from './shell/shell.routes';

/** The routes that may be opened first when the app starts. They are part of the first script. */
export const primeiras = [...loginRoutes, ...collegeHomeRoutes, ...homeRoutes];
export const demais = () => import('./demais-rotas').then((m) => m.demaisRotas);

/** The router's configuration for this build. */
export const rotasDoApp = (): Routes => [
  comLogin([
    { path: '', pathMatch: 'full', canActivate: [HomeRedirectGuard], children: [] },
    ...montarRotas(
      primeiras.filter(({ aberta }) => !aberta),
      { maisAbas: demais },
    ),
  ]),
  abertas(primeiras),
  {
    path: '',
    loadChildren: async () => {
      const rotas = await demais();
      return [
        abertas(rotas),
        comLogin(
          montarRotas(
            rotas.filter(({ aberta }) => !aberta),
            { quadros: primeiras },
          ),
        ),
      ];
    },
  },
  { path: '**', canActivate: [ficarOndeEsta], children: [] },
];

function abertas(rotas: readonly Rota[]): Route {
  return {
    path: '',
    canActivate: [sessaoLida],
    children: montarRotas(rotas.filter(({ aberta }) => aberta)),
  };
}

/**
 * Waits until the session has been read from the phone. The log-in page fills in the member who was here last.
 * If that came later, it would replace what somebody is typing.
 */
async function sessaoLida(): Promise<true> {
  await inject(AuthService).currentUserPromisse;
  return true;
}

function comLogin(children: Routes): Route {
  return {
    path: '',
    canActivate: [AuthGuard, ConsentimentoGuard, conferirMenor],
    runGuardsAndResolvers: 'always',
    children,
  };
}

/**
 * Lets every member pass at once. In the background, it checks whether the guardians of a minor have blocked
 * the app.
 */
function conferirMenor(): true {
  const injector = inject(Injector);
  const authService = inject(AuthService);
  const conferir = async () => {
    await authService.currentUserPromisse;
    const membro = authService.currentUserValue?.usuario;
    // Load this code only for minors.
    if (!membro || authService.idadeValida(membro.dataNascimento ?? '')) return;
    const m = await import('./shell/home/acesso-de-menor/acesso-de-menor-service');
    await injector.get(m.AcessoDeMenorService).verificar();
  };
  void conferir().catch(console.warn);
  return true;
}

/**
 * For URLs without a page. Messages and sections of the back end may ask for a page that this build doesn't
 * have. The member then stays where they are, and is told. If the app was opened with such a URL, it shows the
 * home.
 */
function ficarOndeEsta() {
  const router = inject(Router);
  if (!router.lastSuccessfulNavigation()) return router.parseUrl('/');
  void inject(AvisoService).mostrar('Essa página não existe nesta versão do aplicativo.');
  return false;
}
