/** An activity's route, figures and charts; what is projected stands under the route. */
@Component({
  selector: 'zad-iziro-dados-atividade',
  templateUrl: './dados-atividade-component.html',
  styles: `
    :host { display: grid; grid-template-columns: minmax(0, 1fr); gap: var(--space-6); }
    google-static-map { display: block; overflow: hidden; border-radius: var(--radius-card); }
    .grafico { height: 220px; }
  `,
})
export class DadosAtividadeComponent {
  private readonly peso = toSignal(inject(BemEstarStore).select('peso'), { initialValue: null });

  readonly atividade = input.required<Atividade>();
  /** The power is worked out from the member's own weight. */
  readonly propria = input(true);

  protected readonly cores = { domain: ['var(--success)'] };
  protected readonly expandido = signal(false);
  protected readonly pontos = computed(() => this.atividade().pontosGeoReferenciados ?? []);
  protected readonly medidas = computed(() => medidasDaAtividade(this.atividade(), this.propria() ? this.peso() : null));
  protected readonly graficos = computed(() => seriesDoTrajeto(this.pontos()));
}
