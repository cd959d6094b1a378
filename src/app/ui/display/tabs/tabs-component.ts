import {
  Component,
  ContentChild,
  QueryList,
  type Signal,
  ViewChild,
  computed,
  inject,
  input,
} from '@angular/core';
import { IonTabs } from '@ionic/angular/common';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';

/**
 * The frame of pages with a bar of tabs below. Ionic's own `IonTabs` does the same, but brings the
 * code of nearly all of Ionic's elements along.
 */
@Component({
  selector: 'ion-tabs',
  imports: [IonRouterOutlet],
  template: `
    <div #tabsInner class="tabs-inner">
      <ion-router-outlet
        tabs="true"
        (stackWillChange)="onStackWillChange($event)"
        (stackDidChange)="onStackDidChange($event)"
      />
    </div>
    <nav aria-label="Principal"><ng-content /></nav>
  `,
  styles: `
    :host {
      position: absolute;
      inset: 0;
      display: flex;
      flex-direction: column;
      contain: layout size style;
    }

    /* Without a bar. */
    nav:empty {
      display: none;
    }

    .tabs-inner {
      position: relative;
      flex: 1;
      contain: layout size style;
    }
  `,
})
export class TabsComponent extends IonTabs {
  @ViewChild(IonRouterOutlet, { static: true }) outlet!: IonRouterOutlet;
  /** The bar is left out for good, not only until it is known what stands in it. */
  readonly semBarra = input(false);
  @ContentChild(IonTabBar) tabBar: IonTabBar | undefined;
  /** For bars that change their place, and for tabs without an address: there are none. */
  readonly tabBars = new QueryList<never>();
  readonly tabs = new QueryList<never>();
}

/** For a page that may be a tab: whether it needs a way back of its own, as there is no bar to leave it by. */
export function semBarraDeAbas(): Signal<boolean> {
  const abas = inject(TabsComponent, { optional: true });
  return computed(() => !abas || abas.semBarra());
}
