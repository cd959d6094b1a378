/*
 * Keeps the open components in lists by type, so that they can be closed singly or together.
 * `create` goes through `createByType`, which appends a component and records it. Closing all ends
 * in `destroy` for each one.
 */
import { type ComponentRef, inject, Service, type Type } from '@angular/core';

import { type ComponentBindings, InjectionService } from './injection-service';
import { NgcTooltipContentComponent, type TooltipOptions } from './ngc-tooltip-content-component';

/** Opens and closes tooltips, and knows all that are open on any page. */
@Service()
export class TooltipService {
  private readonly injectionService = inject(InjectionService);
  private readonly components = new Map<Type<unknown>, ComponentRef<unknown>[]>();

  create(options: TooltipOptions): ComponentRef<NgcTooltipContentComponent> {
    return this.createByType(NgcTooltipContentComponent, { inputs: options });
  }

  createByType<T>(type: Type<T>, bindings: ComponentBindings): ComponentRef<T> {
    const component = this.injectionService.appendComponent(type, bindings);
    // Stores a new array instead of changing the old one: `destroyByType` is still going through
    // its list while `destroy` takes components out.
    this.components.set(type, [...this.getByType(type), component]);
    return component;
  }

  getByType<T>(type: Type<T>): ComponentRef<T>[] {
    return (this.components.get(type) ?? []) as ComponentRef<T>[];
  }

  destroy<T>(component: ComponentRef<T>): void {
    const type = component.componentType as Type<T>;
    const open = this.getByType(type);
    // A second call for the same component does nothing.
    if (!open.includes(component)) return;
    // Leaves the list first, so callbacks that run during `destroy()` no longer find the component
    // here.
    this.components.set(
      type,
      open.filter((other) => other !== component),
    );
    component.destroy();
  }

  destroyAll(): void {
    this.destroyByType(NgcTooltipContentComponent);
  }

  destroyByType(type: Type<unknown>): void {
    this.getByType(type).forEach((component) => this.destroy(component));
  }
}
