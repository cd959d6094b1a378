import { inject } from '@angular/core';
import { Router, type Routes } from '@angular/router';

import { authRoutes } from './auth/auth.routes';
import { authorisationsRoutes } from './authorisations/authorisations.routes';
import { cardsRoutes } from './cards/cards.routes';
import { claimsRoutes } from './claims/claims.routes';
import { collegeRoutes } from './college/college.routes';
import { HomeRedirectGuard } from './core/navigation/home-redirect-guard';
import { AvisoService } from './core/overlays/aviso-service';
import { AuthGuard } from './core/session/auth-guard';
import { ConsentimentoGuard } from './core/session/consentimento-guard';
import { financeRoutes } from './finance/finance.routes';
import { guidesCooperativeRoutes } from './guides/cooperative/cooperative.routes';
import { guidesDentalRegionalRoutes } from './guides/dental-regional/dental-regional.routes';
import { guidesInsurerRoutes } from './guides/insurer/insurer.routes';
import { healthRoutes } from './health/health.routes';
import { montarRotas } from './montar-rotas';
import { pensionLifeRoutes } from './pension-life/pension-life.routes';
import { productsRoutes } from './products/products.routes';
import { professionalRoutes } from './professional/professional.routes';
import { profileRoutes } from './profile/profile.routes';
import { reimbursementInsurerDentalRoutes } from './reimbursement/insurer-dental/insurer-dental.routes';
import { reimbursementRequestsRoutes } from './reimbursement/requests/requests.routes';
import { schedulingRoutes } from './scheduling/scheduling.routes';
import { shellRoutes } from './shell/shell.routes';
import { supportRoutes } from './support/support.routes';
import { teleconsultationRoutes } from './teleconsultation/teleconsultation.routes';
import { wellnessPlatformRoutes } from './wellness/platform/platform.routes';
import { wellnessSocialRoutes } from './wellness/social/social.routes';
import { wellnessTrackingRoutes } from './wellness/tracking/tracking.routes';

const rotas = [
  ...authRoutes,
  ...authorisationsRoutes,
  ...cardsRoutes,
  ...claimsRoutes,
  ...collegeRoutes,
  ...financeRoutes,
  ...guidesCooperativeRoutes,
  ...guidesDentalRegionalRoutes,
  ...guidesInsurerRoutes,
  ...healthRoutes,
  ...pensionLifeRoutes,
  ...productsRoutes,
  ...professionalRoutes,
  ...profileRoutes,
  ...reimbursementInsurerDentalRoutes,
  ...reimbursementRequestsRoutes,
  ...schedulingRoutes,
  ...shellRoutes,
  ...supportRoutes,
  ...teleconsultationRoutes,
  ...wellnessPlatformRoutes,
  ...wellnessSocialRoutes,
  ...wellnessTrackingRoutes,
];

export const routes: Routes = [
  ...montarRotas(rotas.filter(({ aberta }) => aberta)),
  {
    path: '',
    canActivate: [AuthGuard, ConsentimentoGuard],
    runGuardsAndResolvers: 'always',
    children: [
      { path: '', pathMatch: 'full', canActivate: [HomeRedirectGuard], children: [] },
      ...montarRotas(rotas.filter(({ aberta }) => !aberta)),
    ],
  },
  { path: '**', canActivate: [ficarOndeEsta], children: [] },
];

/**
 * Messages and sections may name a page that this build doesn't have: the member stays, and is told.
 * An unknown address that the app was opened with leads to the home.
 */
function ficarOndeEsta() {
  const router = inject(Router);
  if (!router.lastSuccessfulNavigation()) return router.parseUrl('/');
  void inject(AvisoService).mostrar(
    'Não foi possível abrir essa página. Veja se há uma atualização do aplicativo.',
  );
  return false;
}
