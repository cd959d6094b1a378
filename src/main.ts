import { bootstrapApplication } from '@angular/platform-browser';

import { appConfig } from './app/app.config';
import { AppComponent } from './app/app-component';

// In dark mode, Samsung's browser darkens every page, even if the page forbids it, and the icons too. The class
// makes icons be drawn as text, which stays visible (tools/icons.ts).
const darkensPages = navigator.userAgent.includes('SamsungBrowser');
document.documentElement.classList.toggle('text-icons', darkensPages);
document.addEventListener('animationstart', loadIcons);
askAgainForStyles();
bootstrapApplication(AppComponent, appConfig).catch((error: unknown) => console.error(error));

/**
 * Loads the style sheet again if the first request for it has failed. The sheet sets `--text`, among others.
 */
function askAgainForStyles(): void {
  if (getComputedStyle(document.documentElement).getPropertyValue('--text')) return;
  const styles = document.querySelector('link[rel="stylesheet"]');
  styles?.replaceWith(styles.cloneNode());
}

/**
 * An icon whose drawing isn't in the first style sheet starts an animation. Its name says which style sheet to
 * load (tools/icons.ts).
 */
function loadIcons({ animationName }: AnimationEvent): void {
  if (['more-icons', 'icon-font'].includes(animationName)) addSheet(`${animationName}.css`);
}

function addSheet(href: string): void {
  if (document.querySelector(`link[href="${href}"]`)) return;
  const sheet = document.createElement('link');
  sheet.rel = 'stylesheet';
  sheet.href = href;
  // Each icon starts its animation only once. After a failure, the style sheet is loaded with the next such
  // icon, or when the network is back.
  sheet.onerror = () => {
    sheet.remove();
    addEventListener('online', () => addSheet(href), { once: true });
  };
  document.head.append(sheet);
}
