//imports
/** The search that the dental guide's forms hand to its results. */
@Service()
export class BuscaPrestadoresStore extends Store<{ filtro?: FiltroGuiaOdonto }> {
  constructor() {
    super({});
  }
}
