import { bootstrapApplication } from '@angular/platform-browser';

import { appConfig } from './app/app.config';
import { AppComponent } from './app/app-component';

document.addEventListener('animationstart', loadIconFont);
bootstrapApplication(AppComponent, appConfig).catch((error: unknown) => console.error(error));

/** The rare icon without a drawing of its own calls for the font by an animation (tools/icons.ts). */
function loadIconFont({ animationName }: AnimationEvent): void {
  if (animationName !== 'icon-without-drawing') return;
  document.removeEventListener('animationstart', loadIconFont);
  const sheet = document.createElement('link');
  sheet.rel = 'stylesheet';
  sheet.href = 'icon-font.css';
  document.head.append(sheet);
}
