/** What a claim has paid, and what it will. */
@Component({
  selector: 'historico-pagamentos-sinistro-kovat',
  templateUrl: './historico-pagamentos-sinistro-kovat-page.html',
  host: { line: 'vida' },
})
export class HistoricoPagamentosSinistroKovatPage {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly vidaKovatService = inject(VidaKovatService);

  readonly processo = input<string>();
  readonly protocolo = input<string>();

  protected readonly dinheiro = formatarDinheiro;
  protected readonly pago = StatusPagamento.Pago;
  protected readonly pagamentos = rxResource({ params: this.processo, stream: ({ params }) => soDados(this.vidaKovatService.getPagamentosSinistro(params)) });
  protected readonly dados = computed(() => (this.pagamentos.hasValue() ? this.pagamentos.value() : undefined));
  protected readonly liquidado = computed(() => this.dados()?.status === 'LIQUIDADO');

  constructor() {
    aoVoltar(() => this.pagamentos.reload());
  }

  protected mes(dia: string): string {
    return dayjs(dia).format('MMMM/YYYY').replace(/^./, (inicial) => inicial.toUpperCase());
  }

  protected onCancelarPagamentos(): void {
    void this.navegacaoService.avancar('/produtos/vida-kovat/cancelar-pagamentos-sinistro', { queryParams: { protocolo: this.protocolo() } });
  }
}
