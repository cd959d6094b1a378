/** A few elements that take turns in showing the entries in view. */
export class ReusedElements {
  private readonly elements: HTMLElement[];
  private readonly place: (element: HTMLElement, index: number) => void;
  /** What each element shows. */
  private shown: (number | undefined)[] = [];

  constructor(
    parent: HTMLElement,
    count: number,
    place: (element: HTMLElement, index: number) => void,
  ) {
    this.place = place;
    this.elements = Array.from({ length: count }, () => document.createElement('div'));
    for (const element of this.elements) element.hidden = true;
    parent.append(...this.elements);
  }

  /** The entries from `first` to `last`, never more than there are elements. */
  show(first: number, last: number, text: (index: number) => string | undefined): void {
    const { length } = this.elements;
    this.elements.forEach((element, i) => {
      const index = first + ((((i - first) % length) + length) % length);
      const label = index <= last ? text(index) : undefined;
      if (label === undefined) {
        this.shown[i] = undefined;
        element.hidden = true;
      } else if (this.shown[i] !== index) {
        this.shown[i] = index;
        this.place(element, index);
        element.textContent = label;
        element.hidden = false;
      }
    });
  }

  /** The entries have changed. */
  forget(): void {
    this.shown = [];
    for (const element of this.elements) element.hidden = true;
  }
}
