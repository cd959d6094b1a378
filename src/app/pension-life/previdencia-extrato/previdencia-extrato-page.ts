/** What went into and out of a proposal in a period. */
@Component({
  selector: 'produtos-previdencia-extrato',
  templateUrl: './previdencia-extrato-page.html',
  host: { line: 'previdencia' },
})
export class PrevidenciaExtratoPage {
  private readonly archiveService = inject(ArchiveService);
  private readonly avisoService = inject(AvisoService);
  private readonly previdenciaService = inject(PrevidenciaService);

  readonly numero = input.required<string>();

  protected readonly dinheiro = formatarDinheiro;
  protected readonly periodos = [
    { value: 90, label: '3 meses' },
    { value: 180, label: '6 meses' },
    { value: 365, label: '1 ano' },
  ];
  protected readonly dias = signal(90);
  protected readonly envio = new EnvioUnico('Confira o seu e-mail');
  protected readonly extrato = rxResource({
    params: () => ({ numero: this.numero(), inicio: somarDias(hoje(), -this.dias()) }),
    stream: ({ params }) => soDados(this.previdenciaService.getExtratoProposta(params.numero, params.inicio, hoje())),
  });

  protected escolher(dias: unknown): void {
    this.dias.set(Number(dias));
  }

  protected baixar(link: string): void {
    void this.archiveService.downloadOpenPdf(link, `extrato-${this.numero()}`);
  }

  protected async enviarPorEmail(link: string): Promise<void> {
    if (await this.envio.fazer(this.previdenciaService.enviarEmail(link))) await this.avisoService.confirmar('E-mail enviado', 3000);
    else if (this.envio.falha()) await this.avisoService.mostrar(this.envio.falha());
  }
}
