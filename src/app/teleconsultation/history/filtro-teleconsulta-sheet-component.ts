/*
 * Lets the member edit a filter for consultations in a sheet and hands the result back through the
 * modal. Linked signals take their first values from the filtro input, and the controls write to
 * those signals, so the input itself stays unchanged. The people come from the service of the
 * chosen product line, the situations from a resource that the parent passes in. Applying checks
 * the two days where they are entered separately, then dismisses with a new filter; the sheet's
 * close button dismisses without a value.
 */
import {
  Component,
  Injector,
  type ResourceRef,
  type Type,
  computed,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { IonModalToken } from '@ionic/angular/ion-modal-token';

import { listaDe, recurso } from '#core/http/consulta';
import { SaudeSingularService } from '#core/member/saude-singular-service';
import { lerDia } from '#core/text/dia';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { ChipsDeFiltroComponent } from '#ui/overlays/filtro-autorizacoes/chips-de-filtro-component';
import { FiltroPorAnoComponent } from '#ui/overlays/filtro-autorizacoes/filtro-por-ano-component';
import { IntervaloDeDiasComponent } from '#ui/overlays/filtro-autorizacoes/intervalo-de-dias-component';
import { falhaDoIntervalo } from '#ui/overlays/filtro-autorizacoes/intervalo-do-filtro';
import { FolhaComponent } from '#ui/overlays/folha/folha-component';
import { OdontoService } from '../../lines/dental/odonto-service';
import { SaudeSeguradoraService } from '../../lines/health/saude-seguradora-service';
import { type LinhaComPessoas, pessoasDaLinha } from '../../lines/pessoas-da-linha';
import { nomeLegivel } from '../apresentacao';
import type { BadgeSituacaoTeleconsulta } from '../wizard/models/atendimento-teleconsulta';
import type { FiltroTeleconsulta } from './filtro-teleconsulta';

/**
 * Holds classes, not instances, so a line's service is asked for only when its people are needed.
 * With satisfies, the compiler checks that each class can list people, yet keeps the three exact
 * keys, from which the type of produto derives.
 */
const LINHAS = {
  saude: SaudeSeguradoraService,
  odonto: OdontoService,
  saudeSingular: SaudeSingularService,
} satisfies Record<string, Type<LinhaComPessoas>>;

/** The filter for a list of consultations. Returns the new filter when it closes. */
@Component({
  selector: 'app-filtro-teleconsulta-sheet',
  imports: [
    AvisoDeFalhaComponent,
    ChipsDeFiltroComponent,
    EsperaComponent,
    FiltroPorAnoComponent,
    FolhaComponent,
    IntervaloDeDiasComponent,
  ],
  template: `
    <app-folha titulo="Filtros" (fechar)="janela.dismiss()">
      <div class="rolavel ui-stack">
        @if (porAno()) {
          <app-filtro-por-ano
            [ano]="inicio()?.slice(0, 4) ?? null"
            (anoChange)="escolherAno($event)"
          />
        } @else {
          <app-intervalo-de-dias fimLivre [(inicio)]="inicio" [(fim)]="fim" />
        }
        @if (pessoas().length) {
          <app-chips-de-filtro
            titulo="Filtrar por beneficiário"
            [chips]="pessoas()"
            [(marcados)]="carteiras"
          />
        }
        @let lidas = situacoes();
        @if (lidas && !lidas.hasValue()) {
          <app-espera compacta [recurso]="lidas" [quantidade]="2" />
        } @else if (chipsDeSituacao().length) {
          <app-chips-de-filtro
            titulo="Filtrar por situação"
            [chips]="chipsDeSituacao()"
            [(marcados)]="marcadas"
          />
        }
      </div>
      @if (falha()) {
        <aviso-de-falha>{{ falha() }}</aviso-de-falha>
      }
      <div class="ui-actions is-row">
        <button type="button" class="ui-button is-outline" (click)="onLimparFiltros()">
          Limpar
        </button>
        <button type="button" class="ui-button" (click)="onAplicarFiltros()">Aplicar</button>
      </div>
    </app-folha>
  `,
})
export class FiltroTeleconsultaSheetComponent {
  protected readonly janela = inject(IonModalToken);
  /**
   * The service to use depends on an input, which has no value yet while the fields are
   * initialised, so it has to be looked up later through the injector.
   */
  private readonly injector = inject(Injector);

  readonly filtro = input.required<FiltroTeleconsulta>();
  /** The product line whose people the filter offers, unless `opcaoBeneficiario` is off. */
  readonly produto = input.required<keyof typeof LINHAS>();
  readonly opcaoPeriodo = input<'ano' | 'inicio-fim'>('ano');
  readonly opcaoBeneficiario = input(true);
  /** The situations of a consultation that the filter offers. */
  readonly situacoes = input<ResourceRef<BadgeSituacaoTeleconsulta[] | undefined>>();

  protected readonly porAno = computed(() => this.opcaoPeriodo() === 'ano');
  /**
   * With opcaoBeneficiario off, params gives undefined instead of a service class, so there is no
   * line to read people from.
   */
  private readonly daLinha = recurso({
    params: () => (this.opcaoBeneficiario() ? LINHAS[this.produto()] : undefined),
    stream: ({ params }) => pessoasDaLinha(this.injector.get<LinhaComPessoas>(params)),
  });
  /**
   * The value of a chip is the card number, or numero if that is null or undefined, or '' without
   * either. These values are what carteiras collects. A person { nome: 'LUCIANA BARROS',
   * numeroCarteira: '1' } gives the value '1' and the name "Luciana Barros".
   */
  protected readonly pessoas = computed(() =>
    listaDe(this.daLinha).map(({ nome, numeroCarteira, numero }) => ({
      valor: numeroCarteira ?? numero ?? '',
      nome: nomeLegivel(nome),
    })),
  );
  /**
   * Both the chips and the applied filter draw on this list, so a marked name that it doesn't
   * contain is left out of the result.
   */
  private readonly opcoes = computed(() => {
    const situacoes = this.situacoes();
    return situacoes ? listaDe(situacoes) : [];
  });
  /**
   * The name doubles as the value, so names have to be unique: two situations of the same name
   * would be marked and applied together.
   */
  protected readonly chipsDeSituacao = computed(() =>
    this.opcoes().map(({ nome, textColor }) => ({ valor: nome, nome, cor: textColor })),
  );

  /**
   * This signal and the next three can be written by the controls, but start over from the input
   * if the parent sets another filter.
   */
  protected readonly inicio = linkedSignal(() => this.filtro().periodo?.dataInicio ?? null);
  protected readonly fim = linkedSignal(() => this.filtro().periodo?.dataFim ?? null);
  protected readonly carteiras = linkedSignal(() => this.filtro().carteiras ?? []);
  protected readonly marcadas = linkedSignal(() =>
    (this.filtro().situacoes ?? []).map(({ nome }) => nome),
  );
  /**
   * Changing either day gives a new source array, which resets the message to undefined. An old
   * failure thus disappears as soon as the member corrects the period.
   */
  protected readonly falha = linkedSignal({
    source: () => [this.inicio(), this.fim()],
    computation: (): string | undefined => undefined,
  });

  /**
   * Turns a year into its first and last day: "2024" gives 2024-01-01 and 2024-12-31. A null year
   * skips the text building, so that no "null-01-01" is made. The template gets the year back from
   * the first four characters of inicio.
   */
  protected escolherAno(ano: string | null): void {
    this.inicio.set(lerDia(ano && `${ano}-01-01`));
    this.fim.set(lerDia(ano && `${ano}-12-31`));
  }

  /** Keeps the year: the member clears it with its own button. */
  protected onLimparFiltros(): void {
    if (!this.porAno()) {
      this.inicio.set(null);
      this.fim.set(null);
    }
    // Only the sheet's own signals change here. The list keeps its present filter until the member
    // applies the cleared one.
    this.carteiras.set([]);
    this.marcadas.set([]);
  }

  protected onAplicarFiltros(): void {
    const [dataInicio, dataFim] = [this.inicio(), this.fim()];
    // By year, the two days are set as a pair, so only separately chosen days need the check. The
    // result must be stored before the next line reads it.
    if (!this.porAno()) this.falha.set(falhaDoIntervalo(dataInicio, dataFim, true));
    if (this.falha()) return;
    // Situations go back as whole objects, not just names, because passaNoFiltro() compares their
    // codes. With "Realizado" marked, the result holds that situation with its valor list.
    void this.janela.dismiss({
      periodo: dataInicio && dataFim ? { dataInicio, dataFim } : undefined,
      carteiras: this.carteiras(),
      situacoes: this.opcoes().filter(({ nome }) => this.marcadas().includes(nome)),
    } satisfies FiltroTeleconsulta);
  }
}
