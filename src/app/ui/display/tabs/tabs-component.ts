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
 * The frame of pages that have a tab bar at the bottom. Replaces Ionic's `IonTabs`, which would add the code of
 * nearly all Ionic components to the bundle.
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
  /** Set this if there will be no tab bar at all. While the bar is only loading, leave it false. */
  readonly semBarra = input(false);
  @ContentChild(IonTabBar) tabBar: IonTabBar | undefined;
  /** `IonTabs` expects these lists. They are for features that this app doesn't use, and stay empty. */
  readonly tabBars = new QueryList<never>();
  readonly tabs = new QueryList<never>();
}

/** For a page that may stand in a tab: whether it needs a back button, because there is no tab bar. */
export function semBarraDeAbas(): Signal<boolean> {
  const abas = inject(TabsComponent, { optional: true });
  return computed(() => !abas || abas.semBarra());
}
