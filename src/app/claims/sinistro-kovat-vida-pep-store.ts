/** Carries the answer about politically exposed persons from its pages back to the notice. */
@Service()
export class SinistroKovatVidaPepStore extends Store<{ pep: PepSinistroKovat | null }> {
  constructor() {
    super({ pep: null });
  }
}
