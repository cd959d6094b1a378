import { authRoutes } from './auth/auth.routes';
import { authorisationsRoutes } from './authorisations/authorisations.routes';
import { cardsRoutes } from './cards/cards.routes';
import { claimsRoutes } from './claims/claims.routes';
import { collegeRoutes } from './college/college.routes';
import { financeRoutes } from './finance/finance.routes';
import { guidesCooperativeRoutes } from './guides/cooperative/cooperative.routes';
import { guidesDentalRegionalRoutes } from './guides/dental-regional/dental-regional.routes';
import { guidesInsurerRoutes } from './guides/insurer/insurer.routes';
import { healthRoutes } from './health/health.routes';
import { pensionLifeRoutes } from './pension-life/pension-life.routes';
import { productsRoutes } from './products/products.routes';
import { professionalRoutes } from './professional/professional.routes';
import { profileRoutes } from './profile/profile.routes';
import { reimbursementRoutes } from './reimbursement/reimbursement.routes';
import { schedulingRoutes } from './scheduling/scheduling.routes';
import { shellRoutes } from './shell/shell.routes';
import { supportRoutes } from './support/support.routes';
import { teleconsultationRoutes } from './teleconsultation/teleconsultation.routes';
import { wellnessPlatformRoutes } from './wellness/platform/platform.routes';
import { wellnessSocialRoutes } from './wellness/social/social.routes';
import { wellnessTrackingRoutes } from './wellness/tracking/tracking.routes';

/**
 * The routes that are not needed when the app starts. They are loaded once the home is open, or when one of
 * them is asked for.
 */
export const demaisRotas = [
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
  ...reimbursementRoutes,
  ...schedulingRoutes,
  ...shellRoutes,
  ...supportRoutes,
  ...teleconsultationRoutes,
  ...wellnessPlatformRoutes,
  ...wellnessSocialRoutes,
  ...wellnessTrackingRoutes,
];
