import type { Routes } from '@angular/router';

export const routes: Routes = [
  {
    path: 'login',
    loadComponent: () => import('./auth/login/login-dezeviz-page').then((m) => m.LoginDezevizPage),
  },
];
