/**
 * Calls the callback when the member has nearly scrolled to the end. Switch it off with `enable(false)` while
 * more is loading.
 */
export class InfiniteScroll {
  private ativo = true;
  private callback?: () => void;

  constructor(wrapper: HTMLElement, content: HTMLElement) {
    wrapper.addEventListener('scroll', () => {
      const fim = wrapper.scrollTop + wrapper.clientHeight + 50;
      if (this.ativo && fim > content.offsetHeight) this.callback?.();
    });
  }

  onScroll(callback: () => void): this {
    this.callback = callback;
    return this;
  }

  enable(ativo: boolean): void {
    this.ativo = ativo;
  }
}
