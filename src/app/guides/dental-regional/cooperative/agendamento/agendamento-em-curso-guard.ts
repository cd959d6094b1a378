//imports
/** The booking's pages show what the page before has stored: after a reload the search begins anew. */
@Service()
export class AgendamentoEmCursoGuard implements Guard {
  private readonly router = inject(Router);
  private readonly store = inject(DetalhesAgendamentoCorvinaStoreService);

  canActivate({ data }: ActivatedRouteSnapshot): GuardResult {
    const precisa = data['precisa'] as keyof DetalhesAgendamentoCorvina;
    return !!this.store.getSnapshot().detalhes[precisa] || this.router.parseUrl('/guia-medico-corvina/busca');
  }
}
