const FORMAS: FormaCobranca[] = [
  { id: 'boleto', descricao: 'Boleto', dataMinima: 0, dataMaxima: 30 },
  { id: 'debitoconta', descricao: 'Débito em conta corrente', dataMinima: 9, dataMaxima: 30, mostrarCamposConta: true },
];

/** An extra contribution, spread over the proposal's funds. */
@Component({
  selector: 'produtos-previdencia-aporte-multifundos',
  templateUrl: './pagina-de-aporte.html',
  host: { line: 'previdencia' },
})
export class PrevidenciaAporteMultifundosPage extends PaginaDeAporte {
  readonly tipoProduto = input<string>();

  protected readonly maximo = Infinity;
  protected readonly textos = { enviar: 'Confirmar pagamento', sucesso: 'Aportado com sucesso' };

  protected formasDePagamento(): Observable<FormaCobranca[]> {
    return of(FORMAS);
  }

  protected destinos(detalhe: DetalheProposta) {
    const coberturas = coberturasEm(['ativa', 'inadimplente', 'suspensa'], detalhe).filter(({ permiteAporteParticipante }) => permiteAporteParticipante);
    return { coberturas: coberturas.map(({ nomeCobertura }) => nomeCobertura), fundos: fundosDe(detalhe) };
  }

  protected divisao(fundos: SolicitacaoAporte['fundos']): Partial<SolicitacaoAporte> {
    return { fundos };
  }
}
