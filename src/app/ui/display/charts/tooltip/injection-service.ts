/*
 * Creates components in code, binds their inputs and outputs, and puts their elements into the
 * page. Without a given location the element goes into a root container, which
 * `getRootViewContainer` looks up. The caller gets the `ComponentRef` and has to destroy it.
 */
import {
  ApplicationRef,
  type ComponentRef,
  createComponent,
  inject,
  inputBinding,
  outputBinding,
  Service,
  type Type,
  type ViewContainerRef,
} from '@angular/core';

export interface ComponentBindings {
  inputs?: object;
  outputs?: Record<string, (event: never) => void>;
}

type RootContainer = ComponentRef<unknown> | ViewContainerRef;

/** Adds components to the page that stand in no template, such as tooltips. */
@Service()
export class InjectionService {
  /**
   * Shared by all instances, and used only if the application has no root component and the
   * instance no container.
   */
  private static globalContainer?: RootContainer;
  private container?: RootContainer;
  private readonly application = inject(ApplicationRef);

  static setGlobalRootViewContainer(container: RootContainer): void {
    InjectionService.globalContainer = container;
  }

  setRootViewContainer(container: RootContainer): void {
    this.container = container;
  }

  /**
   * The first root component of the application wins over a container that was set.
   */
  getRootViewContainer(): RootContainer {
    const container =
      this.application.components[0] ?? this.container ?? InjectionService.globalContainer;
    if (!container) {
      throw new Error('No view container was found. Set one with setRootViewContainer.');
    }
    return container;
  }

  /**
   * The default location is looked up only if none is passed, so a call with a location needs no
   * container.
   */
  appendComponent<T>(
    type: Type<T>,
    { inputs = {}, outputs = {} }: ComponentBindings = {},
    location: Element = elementOf(this.getRootViewContainer()),
  ): ComponentRef<T> {
    const component = createComponent(type, {
      environmentInjector: this.application.injector,
      bindings: [
        ...Object.entries(inputs).map(([name, value]) => inputBinding(name, () => value)),
        ...Object.entries(outputs).map(([name, listener]) => outputBinding(name, listener)),
      ],
    });
    // The component belongs to no template, so without this no change detection would reach it.
    this.application.attachView(component.hostView);
    location.append(component.location.nativeElement);
    return component;
  }
}

function elementOf(container: RootContainer): Element {
  return 'location' in container
    ? container.location.nativeElement
    : container.element.nativeElement;
}
