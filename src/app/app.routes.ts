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

/** What a start may lead to. */
export const primeiras = [...loginRoutes, ...collegeHomeRoutes, ...homeRoutes];
export const demais = () => import('./demais-rotas').then((m) => m.demaisRotas);

/** The router's own, as this build has them. */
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

/** The log-in fills in who was here last: later, that would land in what somebody is typing. */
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

/** Lets everybody through, and finds out meanwhile whether a minor's guardians have blocked the app. */
function conferirMenor(): true {
  const injector = inject(Injector);
  const authService = inject(AuthService);
  const conferir = async () => {
    await authService.currentUserPromisse;
    const membro = authService.currentUserValue?.usuario;
    // The code comes only for minors.
    if (!membro || authService.idadeValida(membro.dataNascimento ?? '')) return;
    const m = await import('./shell/home/acesso-de-menor/acesso-de-menor-service');
    await injector.get(m.AcessoDeMenorService).verificar();
  };
  void conferir().catch(console.warn);
  return true;
}

/**
 * Messages and sections may name a page that this build doesn't have, or none at all: the member stays, and
 * is told.
 * An unknown address that the app was opened with leads to the home.
 */
function ficarOndeEsta() {
  const router = inject(Router);
  if (!router.lastSuccessfulNavigation()) return router.parseUrl('/');
  void inject(AvisoService).mostrar('Essa página não existe nesta versão do aplicativo.');
  return false;
}
