/** An extra contribution into one fund, paid in the ways that the back end offers. */
@Component({
  selector: 'produtos-previdencia-aporte',
  templateUrl: './pagina-de-aporte.html',
  host: { line: 'previdencia' },
})
export class PrevidenciaAportePage extends PaginaDeAporte {
  readonly tipoProduto = input<string>();

  protected readonly maximo = 10_000;
  protected readonly textos = { enviar: 'Solicitar aporte', sucesso: 'Aporte solicitado' };

  constructor() {
    super();
    this.eventLogger.logPageView('previdencia-aporte');
  }

  protected formasDePagamento(): Observable<FormaCobranca[]> {
    return soDados(this.previdenciaService.getFormaPagamento());
  }

  protected destinos(detalhe: DetalheProposta) {
    const coberturas = coberturasEm(['ativa', 'inadimplente'], detalhe);
    return { coberturas: coberturas.map(({ nomeCobertura }) => nomeCobertura), fundos: fundosDe(detalhe).slice(0, 1) };
  }

  protected divisao([{ nome, valorAporte }]: { nome: string; valorAporte: number }[]): Partial<SolicitacaoAporte> {
    return { fundo: nome, valorTotal: valorAporte };
  }
}
