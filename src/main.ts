import { bootstrapApplication } from '@angular/platform-browser';

import { appConfig } from './app/app.config';
import { AppComponent } from './app/app-component';

bootstrapApplication(AppComponent, appConfig)
  .then(() => setTimeout(loadIconFont, 3000))
  .catch((error: unknown) => console.error(error));

/** For the rare icons without a drawing of their own, when the first page stands. */
function loadIconFont(): void {
  const sheet = document.createElement('link');
  sheet.rel = 'stylesheet';
  sheet.href = 'icon-font.css';
  document.head.append(sheet);
}
