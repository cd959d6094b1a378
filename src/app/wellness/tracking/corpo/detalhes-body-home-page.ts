import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { RouterLink } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso, valorDe } from '#core/http/consulta';
import type { ScrollPickerResultado } from '#core/models/scroll-picker-config';
import type { ScrollPickerItem } from '#core/models/scroll-picker-item';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { EnvioUnico, envioPorRegistro } from '#core/navigation/envio-unico';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { dayjs } from '#core/text/dayjs';
import { hoje, idade, lerDia } from '#core/text/dia';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { LinhaComponent } from '#ui/display/linha/linha-component';
import { DetalhesBodyService, temMedidaDoCorpo } from '../../shared/body/detalhes-body-service';
import { BemEstarStore } from '../../shared/gateway/bem-estar-store';
import { exigirLeitura } from '../../shared/gateway/exigir-leitura';
import { type Corpo, lerMedida } from '../../shared/gateway/modelos';
import { aoMudarDados } from '../shared/ao-mudar-dados';
import { ConviteQuestionarioComponent } from '../shared/convite-questionario-component';
import { diaDeBusca } from '../shared/formatos';
import { JanelasService } from '../shared/janelas-service';
import { PilarComponent } from '../shared/pilar-component';
import { pontuacaoDeHoje } from '../shared/pontuacao-de-hoje';
import { GRUPOS_DO_CORPO } from './metricas-corpo';
import { RegistroMedidasModalComponent } from './registro-medidas-modal-component';

const SEXOS = [
  { value: 1, text: 'Masculino' },
  { value: 2, text: 'Feminino' },
];

/** The body score, the member's sex, age and height, and the way to all body values. */
@Component({
  selector: 'app-detalhes-body-home',
  imports: [
    ConviteQuestionarioComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    LinhaComponent,
    PilarComponent,
    RouterLink,
  ],
  templateUrl: './detalhes-body-home-page.html',
  host: { line: 'bemestar', categoria: 'corpo' },
})
export class DetalhesBodyHomePage {
  private readonly aviso = inject(AvisoService);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly janelas = inject(JanelasService);
  private readonly modalService = inject(ModalService);
  private readonly servico = inject(DetalhesBodyService);
  private readonly store = inject(BemEstarStore);

  private readonly usuario = inject(AuthService).currentUserValue?.usuario;

  private readonly pilar = viewChild.required(PilarComponent);
  protected readonly cardValores = GRUPOS_DO_CORPO;
  /** The title of the row whose new value is being saved. */
  protected readonly salvando = signal('');
  /** By the row's title: the notice that one value wasn't saved stays while the next one is sent. */
  private readonly envioDe = envioPorRegistro(() => EnvioUnico.comAviso('Atualize a página'));
  protected readonly valorDe = valorDe;
  protected readonly pontuacao = pontuacaoDeHoje();
  protected readonly familiar = recurso({
    stream: () => exigirLeitura(this.servico.obterQuestionarioFamiliar()),
  });
  protected readonly corpo = recurso({
    stream: () =>
      exigirLeitura(this.servico.obterAvaliacaoFisicaCorpo('', diaDeBusca(1), '1')).pipe(
        map((corpos): Corpo => {
          const { dataNascimento, ...ultimo }: Corpo = corpos?.at(-1) ?? {};
          return { ...ultimo, dataNascimento: dataNascimento || this.usuario?.dataNascimento };
        }),
      ),
  });
  protected readonly actions = [
    { icon: 'fal fa-redo', fn: () => this.pilar().onRefresh() },
    { icon: 'fal fa-plus', fn: () => this.janelas.abrir(RegistroMedidasModalComponent) },
  ];
  protected readonly sexo = computed(() =>
    SEXOS.find(({ value }) => value === lerMedida(this.corpo.value()?.sexo)),
  );
  protected readonly centimetros = computed(() =>
    Math.round(lerMedida(this.corpo.value()?.altura) * 100),
  );
  private readonly nascimento = computed(
    () => lerDia(this.corpo.value()?.dataNascimento) ?? hoje(),
  );
  protected readonly anos = computed(() => idade(this.nascimento()));

  constructor() {
    inject(EventLoggerService).logPageView('informacoes-corpo-avaliacao-fisica');
    aoVoltar(() => this.familiar.reload());
    aoMudarDados(() => this.corpo.reload());
  }

  protected emMetros(centimetros: number): string {
    return `${(centimetros / 100).toFixed(2).replace('.', ',')} m`;
  }

  protected editarSexo(): Promise<void> {
    return this.editar('Sexo', SEXOS, this.sexo()?.value, (sexo) => ({ sexo }));
  }

  protected editarIdade(): Promise<void> {
    const idades = Array.from({ length: 120 }, (_, i) => ({ value: i + 1, text: String(i + 1) }));
    return this.editar('Idade', idades, this.anos(), (anos) => ({
      dataNascimento: dayjs(this.nascimento())
        .subtract(anos - this.anos(), 'year')
        .format('DD/MM/YYYY'),
    }));
  }

  protected editarAltura(): Promise<void> {
    const alturas = Array.from({ length: 180 }, (_, i) => ({
      value: i + 100,
      text: this.emMetros(i + 100),
    }));
    return this.editar('Altura', alturas, this.centimetros() || 170, (centimetros) => ({
      altura: (centimetros / 100).toFixed(2),
    }));
  }

  private async editar(
    title: string,
    firstColumn: ScrollPickerItem[],
    atual: number | undefined,
    mudar: (valor: number) => Corpo,
  ): Promise<void> {
    const roda = await this.modalService.showModalScrollPicker({
      title,
      firstColumn,
      initialValueFirstColumn: atual,
    });
    const { data } = await roda.onWillDismiss<ScrollPickerResultado>();
    if (!data) return;
    // Call `mudar` now, not when the change is sent: it reads the old values from this page, which may have closed
    // by then.
    const mudanca = mudar(Number(data.valueFirstColumn));
    const { mudancas } = this.servico;
    mudancas.ultimo = valorDe(this.corpo) ?? mudancas.ultimo;
    // Save one change after the other: each record holds all values, so it must contain the change before.
    // Not after a log-out: the change would go into the next member's account.
    mudancas.fila = this.fimDeSessao.nestaSessao(mudancas.fila).then(async () => {
      this.salvando.set(title);
      await this.salvar({ ...mudancas.ultimo, ...mudanca }, this.envioDe(title));
      this.salvando.set('');
    });
  }

  /**
   * Shows the new value once it is saved. A record needs a measurement: until the member has chosen a height,
   * the new value is only shown.
   */
  private async salvar(corpo: Corpo, envio: EnvioUnico): Promise<void> {
    if (!temMedidaDoCorpo(corpo)) {
      this.mostrar(corpo);
      // The member may have left while their height was being sent, and a notice says that this has failed.
      if (envio.abandonado) return;
      return this.aviso.pedir('Informe também a sua altura para salvar.', 'tertiary');
    }
    if (!(await envio.gravar(this.servico.inserirCorpo(corpo)))) return;
    this.mostrar(corpo);
    // The member may have closed this page, and opened it again before the new value was saved.
    if (envio.abandonado) this.store.setState({ lastUpdatedDate: new Date() });
  }

  private mostrar(corpo: Corpo): void {
    this.servico.mudancas.ultimo = corpo;
    this.corpo.set(corpo);
  }
}
