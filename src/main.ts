import { bootstrapApplication } from '@angular/platform-browser';

import { appConfig } from './app/app.config';
import { AppComponent } from './app/app-component';

// On a dark phone it darkens every page, whatever that says, and the icons with it (tools/icons.ts).
const darkensPages = navigator.userAgent.includes('SamsungBrowser');
document.documentElement.classList.toggle('text-icons', darkensPages);
document.addEventListener('animationstart', loadIcons);
askAgainForStyles();
bootstrapApplication(AppComponent, appConfig).catch((error: unknown) => console.error(error));
if (matchMedia('(hover: hover) and (pointer: fine)').matches) {
  import('./app/core/navigation/mouse-e-teclado').then(
    ({ mouseETeclado }) => mouseETeclado(),
    (error: unknown) => console.warn(error),
  );
}

/** After the first request for the styles has failed. They set the colour `--text`, among others. */
function askAgainForStyles(): void {
  if (getComputedStyle(document.documentElement).getPropertyValue('--text')) return;
  const styles = document.querySelector('link[rel="stylesheet"]');
  styles?.replaceWith(styles.cloneNode());
}

/** An icon without a drawing calls for the sheet that has it by an animation (tools/icons.ts). */
function loadIcons({ animationName }: AnimationEvent): void {
  if (['more-icons', 'icon-font'].includes(animationName)) addSheet(`${animationName}.css`);
}

function addSheet(href: string): void {
  if (document.querySelector(`link[href="${href}"]`)) return;
  const sheet = document.createElement('link');
  sheet.rel = 'stylesheet';
  sheet.href = href;
  // Each icon calls once. After a failure the next one does, or the network when it is back.
  sheet.onerror = () => {
    sheet.remove();
    addEventListener('online', () => addSheet(href), { once: true });
  };
  document.head.append(sheet);
}
