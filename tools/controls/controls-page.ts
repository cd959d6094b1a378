/*
 * Shows the example components in one of two ways, chosen by the address. Without `look` in the
 * query, `start` boots a list of the examples beside one frame for each look. Each frame loads the
 * same page again with `look`, `part` and `text` set, and there `start` boots just the chosen
 * examples. Picking a name or doubling the letters changes a signal, from which the addresses of
 * the frames are computed, so the frames load anew.
 */
import { NgComponentOutlet } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import {
  Component,
  InjectionToken,
  type Type,
  computed,
  inject,
  provideEnvironmentInitializer,
  resource,
  signal,
} from '@angular/core';
import { DomSanitizer, bootstrapApplication } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { IonApp } from '@ionic/angular/ion-app';
import { IonContent } from '@ionic/angular/ion-content';
import { provideIonicAngular } from '@ionic/angular/provide';

import { CONTEUDOS_MODAL } from '#core/overlays/conteudo-modal';
import { cuidarDasJanelas } from '#core/overlays/janelas';
import { CARREGAR_TOAST } from '#core/overlays/toast-dezeviz';
import { provideIdioma } from '#core/text/idioma';
import { CONTEUDOS_UI, carregarToast } from '#ui/overlays';
import { examples } from '../../.cache/controls/examples';

/**
 * Carries the names that `start` receives into `ControlsPage`, which Angular creates and which
 * therefore can't take them as an argument.
 */
const LOOKS = new InjectionToken<string[]>('looks');
/**
 * The keys are names such as `ui/display/cards`. The wider type allows a lookup by any string, and
 * an example's code loads only when its function is called.
 */
const loaders: Record<string, () => Promise<{ default: Type<unknown> }>> = examples;
const query = new URLSearchParams(location.search);

/** What most pages and forms are made of, the most used first. */
const FIRST: Record<string, string> = {
  parts: 'lists, cards, notices and buttons, by their classes',
  'custom-input': 'a line of text, a number, an amount, a CPF',
  'custom-select-input': 'one of a list',
  'custom-segment': 'one of two or three',
  'search-input': 'the search over a list',
  'custom-input-file': 'documents and photos',
  'password-input': 'a password',
  'date-scroll-picker-input': 'a day far away, such as a birth date',
  'custom-textarea': 'several lines',
  'custom-input-seguros-telefone': 'a phone, also a foreign one',
};
const shortName = (name: string) => name.split('/').at(-1) ?? name;
/**
 * The position in `FIRST` by short name: `parts` gives 0 and `custom-input` gives 1. A name that
 * isn't there gives Infinity and so comes after all the listed ones.
 */
const rank = (name: string) => {
  const place = Object.keys(FIRST).indexOf(shortName(name));
  return place < 0 ? Infinity : place;
};

/** One component, or all of a folder, in one look: `?part=ui/display/cards&look=odonto&text=2`. */
@Component({
  selector: 'controls-page',
  imports: [IonApp, IonContent, NgComponentOutlet],
  template: `<ion-app>
    <ion-content>
      @for (part of parts.value(); track part.name) {
        @if (parts.value()!.length > 1) {
          <h2>{{ part.name.split('/').at(-1) }}</h2>
        }
        <div class="ui-stack"><ng-container *ngComponentOutlet="part.type" /></div>
      }
    </ion-content>
  </ion-app>`,
})
class PartComponent {
  /**
   * The name is compared by its beginning, so `part=ui/display` loads the whole folder, and no
   * `part` loads every example. `Promise.all` keeps the order of the list, and a single import
   * that fails makes the whole resource fail.
   */
  protected readonly parts = resource({
    loader: () =>
      Promise.all(
        Object.keys(loaders)
          .filter((name) => name.startsWith(query.get('part') ?? ''))
          .map(async (name) => ({ name, type: (await loaders[name]()).default })),
      ),
  });
}

/** The list of components, and the chosen one in all four looks side by side. */
@Component({
  selector: 'controls-page',
  template: `
    <nav>
      @for (name of names; track name) {
        <button type="button" [class.is-selected]="name === part()" (click)="part.set(name)">
          {{ shortName(name) }}
          @if (uses[shortName(name)]; as use) {
            <small>for {{ use }}</small>
          }
        </button>
      }
    </nav>
    <header>
      <label><input type="checkbox" (change)="large.set(!large())" /> Letras em dobro</label>
      <label><input type="checkbox" (change)="wide.set(!wide())" /> 430 px</label>
    </header>
    <main>
      @for (frame of frames(); track frame.look) {
        <figure>
          <figcaption>{{ frame.look }}</figcaption>
          <iframe [src]="frame.url" [width]="wide() ? 430 : 360" [title]="frame.look"></iframe>
        </figure>
      }
    </main>
  `,
  styles: `
    :host {
      display: grid;
      grid-template: auto minmax(0, 1fr) / 260px minmax(0, 1fr);
      height: 100vh;
    }
    nav {
      grid-row: 1 / 3;
      padding: 12px;
      overflow: auto;
    }
    button {
      display: block;
      width: 100%;
      padding: 8px 12px;
      border-radius: 12px;
      font: var(--type-small);
    }
    small {
      display: block;
      color: var(--text-muted);
    }
    .is-selected {
      background: var(--brand-soft);
    }
    header {
      display: flex;
      gap: 24px;
      padding: 12px;
    }
    main {
      display: flex;
      gap: 16px;
      padding: 0 12px 12px;
      overflow: auto;
    }
    figure {
      display: flex;
      flex-direction: column;
    }
    iframe {
      flex: 1;
      border: 1px solid var(--border);
      border-radius: 24px;
    }
  `,
})
class ControlsPage {
  private readonly sanitizer = inject(DomSanitizer);
  private readonly looks = inject(LOOKS);
  protected readonly shortName = shortName;
  protected readonly uses = FIRST;
  /**
   * Compares instead of subtracting, because Infinity minus Infinity is NaN. Two unlisted names
   * give 0 and keep the order that they have in the list, since the sort is stable.
   */
  protected readonly names = Object.keys(loaders).sort((a, b) =>
    rank(a) < rank(b) ? -1 : +(rank(a) > rank(b)),
  );
  /**
   * Must stand after `names`, since fields are initialised in the order in which they are written.
   */
  protected readonly part = signal(this.names[0]);
  protected readonly large = signal(false);
  protected readonly wide = signal(false);
  /**
   * Angular takes an iframe's address only as a trusted resource URL, and each call wraps it in a
   * new object. The computed value keeps these objects until `part` or `large` changes; new ones
   * at each change detection would load the frames again. `wide` isn't read here, so a new width
   * leaves the frames' content loaded. For `odonto`, `ui/display/cards` and double letters the
   * address is `/?look=odonto&part=ui%2Fdisplay%2Fcards&text=2`.
   */
  protected readonly frames = computed(() =>
    this.looks.map((look) => ({
      look,
      url: this.sanitizer.bypassSecurityTrustResourceUrl(
        `/?${new URLSearchParams({ look, part: this.part(), text: this.large() ? '2' : '1' })}`,
      ),
    })),
  );
}

/**
 * Both components have the same selector, so one element in the page can host either.
 */
export async function start(looks: string[]): Promise<void> {
  await bootstrapApplication(query.has('look') ? PartComponent : ControlsPage, {
    providers: [
      provideIdioma(),
      provideIonicAngular({ mode: 'md', useSetInputAPI: true }),
      provideRouter([]),
      provideHttpClient(),
      { provide: LOOKS, useValue: looks },
      provideEnvironmentInitializer(cuidarDasJanelas),
      { provide: CARREGAR_TOAST, useValue: carregarToast },
      { provide: CONTEUDOS_MODAL, useValue: CONTEUDOS_UI },
    ],
  });
}
