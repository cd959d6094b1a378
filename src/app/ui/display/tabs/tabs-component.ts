import { Component, ContentChild, QueryList, ViewChild } from '@angular/core';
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
  @ContentChild(IonTabBar) tabBar: IonTabBar | undefined;
  /** For bars that change their place, and for tabs without an address: there are none. */
  readonly tabBars = new QueryList<never>();
  readonly tabs = new QueryList<never>();
}
