import { bootstrapApplication } from '@angular/platform-browser';

import { appConfig } from './app/app.config';
import { AppComponent } from './app/app-component';

document.addEventListener('animationstart', loadIcons);
bootstrapApplication(AppComponent, appConfig).catch((error: unknown) => console.error(error));

/** An icon without a drawing calls for the sheet that has it by an animation (tools/icons.ts). */
function loadIcons({ animationName }: AnimationEvent): void {
  if (!['more-icons', 'icon-font'].includes(animationName)) return;
  const href = `${animationName}.css`;
  if (document.querySelector(`link[href="${href}"]`)) return;
  const sheet = document.createElement('link');
  sheet.rel = 'stylesheet';
  sheet.href = href;
  document.head.append(sheet);
}
