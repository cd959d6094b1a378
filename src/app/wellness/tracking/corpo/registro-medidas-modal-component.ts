import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { type Observable, catchError, firstValueFrom, forkJoin, map, of, tap } from 'rxjs';

import { recurso, valorDe } from '#core/http/consulta';
import { semSegurar } from '#core/http/dados-da-resposta';
import { exigirEscritaAceita } from '#core/http/desfecho';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { AvisoService } from '#core/overlays/aviso-service';
import { AuthService } from '#core/session/auth-service';
import { lerDia } from '#core/text/dia';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { DateScrollPickerInputComponent } from '#ui/controls/date-scroll-picker-input/date-scroll-picker-input-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { DetalhesBodyService, type ValoresDoCorpo } from '../../shared/body/detalhes-body-service';
import { BemEstarStore } from '../../shared/gateway/bem-estar-store';
import { exigirLeitura } from '../../shared/gateway/exigir-leitura';
import { lerMedida } from '../../shared/gateway/modelos';
import type { Escrita, Leitura } from '../../shared/gateway/recursos-bem-estar';
import { botaoDeFechar } from '../shared/botao-de-fechar';
import { comDecimais, diaDeBusca } from '../shared/formatos';
import { MedidasComponent } from '../shared/medidas-component';
import { preencherRegistrado } from '../shared/numero-entre';
import { GRUPOS_DE_MEDIDAS, criarFormularioMedidas } from './formulario-medidas';
import type { RegistroDoCorpo } from './metricas-corpo';

interface RegistroAEnviar {
  chave: string;
  pedido: Escrita;
}

type CampoDeMedida = Exclude<keyof ValoresDoCorpo, 'altura' | 'sexo' | 'dataNascimento'>;

const MAXIMOS = new Map(
  GRUPOS_DE_MEDIDAS.flatMap(({ campos }) => campos).map(({ nome, max }) => [nome, max]),
);

/** The two pressures of one measurement, which are saved as one record. */
const PRESSAO: CampoDeMedida[] = ['pressaoSistolica', 'pressaoDiastolica'];

/**
 * Records body measures. The form starts with the latest values; only records with a newly typed value are
 * sent.
 */
@Component({
  selector: 'app-registro-medidas-modal',
  imports: [
    AvisoDeFalhaComponent,
    CustomInputComponent,
    CustomSegmentComponent,
    DateScrollPickerInputComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    MedidasComponent,
    ReactiveFormsModule,
  ],
  templateUrl: './registro-medidas-modal-component.html',
})
export class RegistroMedidasModalComponent extends BaseFormPage {
  private readonly authService = inject(AuthService);
  private readonly aviso = inject(AvisoService);
  private readonly janela = inject(IonModalToken);
  private readonly servico = inject(DetalhesBodyService);
  private readonly store = inject(BemEstarStore);

  readonly form = criarFormularioMedidas();
  protected readonly grupos = GRUPOS_DE_MEDIDAS;
  protected readonly tab = signal<unknown>('fisico');
  protected readonly envio = new EnvioUnico(
    'Confira seus valores',
    'Seu registro de medidas não foi salvo. Tente novamente em instantes.',
  );
  /**
   * The header gets only the warning before leaving. With the whole `envio`, a notice would repeat the outcome,
   * which this window reports even after it has closed.
   */
  protected readonly saida = { avisoAoSair: this.envio.avisoAoSair };
  protected readonly fechar = botaoDeFechar();
  protected readonly ultimas = recurso({
    stream: () => this.lerUltimas().pipe(tap((valores) => this.preencher(valores))),
  });

  /** The day of each field's latest value. */
  private readonly datas = new Map<string, string | undefined>();
  /** Records that were accepted while another failed: the next try leaves them out. */
  private readonly salvos = new Set<string>();
  private readonly peso = toSignal(this.form.controls['peso'].valueChanges);
  protected readonly imc = computed(() => {
    const altura = lerMedida(valorDe(this.ultimas)?.altura);
    const imc = altura && lerMedida(this.peso()) / altura ** 2;
    return imc ? comDecimais(imc) : '-';
  });

  constructor() {
    super();
    this.eventLogger.logPageView('informacoes-corpo');
  }

  /**
   * Opens the group with the first invalid value: in a hidden group, the member wouldn't see why nothing is
   * sent.
   */
  protected salvar(): void {
    this.exigirPressaoInteira();
    const errado = this.grupos.find(({ value }) =>
      this.controlesDe(value).some(({ invalid }) => invalid),
    );
    if (errado) this.tab.set(errado.value);
    const intactos = Object.values(this.form.controls).filter(({ dirty }) => !dirty);
    this.onSubmit();
    // If a value is invalid, `onSubmit` marks every field as changed. Undo that: the next try would send old
    // values as new ones.
    for (const controle of intactos) controle.markAsPristine();
  }

  async submit(): Promise<void> {
    const registros = this.montarRegistros();
    const pendentes = registros.filter(({ chave }) => !this.salvos.has(chave));
    if (!registros.length) {
      this.envio.falha.set('Digite o que você mediu, mesmo que o valor não tenha mudado.');
      return;
    }
    const salvou = await this.envio.executar(async () => {
      const desfechos = await Promise.allSettled(pendentes.map((um) => this.gravar(um)));
      const falha = desfechos.find(({ status }) => status === 'rejected');
      if (falha) throw (falha as PromiseRejectedResult).reason;
      return true;
    });
    // Some records may have been stored though another failed.
    this.store.setState({ lastUpdatedDate: new Date() });
    if (!salvou) return;
    await this.janela.dismiss({ save: true });
    await this.aviso.confirmar('Seu registro de medidas foi salvo', 3000);
  }

  /**
   * Asks for the second pressure if the member has typed only one: together with the other one from an older
   * measurement, it would make a false record.
   */
  private exigirPressaoInteira(): void {
    const controles = PRESSAO.map((campo) => this.form.controls[campo]);
    for (const controle of controles) controle.updateValueAndValidity();
    const digitados = controles.filter(({ dirty, value }) => dirty && value);
    const falta = PRESSAO.find((campo) => this.form.controls[campo] !== digitados[0]);
    if (
      digitados.length !== 1 ||
      !falta ||
      this.doMesmoDia(falta, this.form.controls['data_frequencia'].value)
    )
      return;
    this.form.controls[falta].setValue('');
    this.setCustomErrorByControl(this.form.controls[falta], 'Digite também este valor da medição');
  }

  private controlesDe(grupo: string) {
    const campos = this.grupos.find(({ value }) => value === grupo)?.campos ?? [];
    return [`data_${grupo}`, ...campos.map(({ nome }) => nome)].map(
      (nome) => this.form.controls[nome],
    );
  }

  private async gravar({ chave, pedido }: RegistroAEnviar): Promise<void> {
    await firstValueFrom(this.comRecusaNosCampos(pedido).pipe(exigirEscritaAceita()));
    this.salvos.add(chave);
  }

  private montarRegistros(): RegistroAEnviar[] {
    const { servico } = this;
    const { altura, sexo, dataNascimento } = this.ultimas.value() as ValoresDoCorpo;
    const enviar = <T extends object>(
      grupo: string,
      campos: CampoDeMedida[],
      criar: (valores: ValoresDoCorpo) => T,
      inserir: (registro: T) => Escrita,
    ): RegistroAEnviar[] => {
      const data = this.form.controls[`data_${grupo}`].value;
      const medidos = this.medidos(campos, data);
      if (!Object.values(medidos).some(Boolean)) return [];
      const registro = { ...criar({ altura, sexo, dataNascimento, ...medidos }), data };
      return [{ chave: JSON.stringify(registro), pedido: inserir(registro) }];
    };
    return [
      ...enviar(
        'fisico',
        ['circunferenciaCintura'],
        (valores) => servico.criarCorpo(valores, this.authService.currentUserValue?.usuario),
        (corpo) => servico.inserirCorpo(corpo),
      ),
      ...enviar('fisico', ['peso', 'percentualGordura'], servico.criarPeso, (peso) =>
        servico.inserirPeso(peso),
      ),
      ...enviar('frequencia', ['bpm'], servico.criarBpm, (bpm) => servico.inserirBpm(bpm)),
      ...enviar('frequencia', PRESSAO, servico.criarPressaoArterial, (pressao) =>
        servico.inserirPressaoArterial(pressao),
      ),
      ...enviar(
        'sangue',
        ['colesterolTotal', 'hdl', 'ldl', 'triglicerideos', 'glicose'],
        servico.criarExameSangue,
        (exame) => servico.inserirExameSangue(exame),
      ),
    ];
  }

  /**
   * The typed values of a record, and its loaded values if they are of the same day: those of another day would
   * be saved as measured anew.
   */
  private medidos(campos: CampoDeMedida[], data: string | null): ValoresDoCorpo {
    const digitado = (campo: CampoDeMedida) => this.form.controls[campo].dirty;
    if (!campos.some(digitado)) return {};
    return Object.fromEntries(
      campos
        .filter((campo) => digitado(campo) || this.doMesmoDia(campo, data))
        .map((campo) => [
          campo,
          lerMedida(this.form.controls[campo].value, MAXIMOS.get(campo)) || undefined,
        ]),
    );
  }

  private doMesmoDia(campo: CampoDeMedida, data: string | null): boolean {
    return lerDia(this.datas.get(campo)) === lerDia(data);
  }

  /**
   * The latest value of each field. They may come from different records, because not every record holds all
   * fields.
   */
  private lerUltimas(): Observable<ValoresDoCorpo> {
    const dataFim = diaDeBusca(1);
    const ler = (leitura: Leitura<RegistroDoCorpo[] | null>) =>
      exigirLeitura(leitura).pipe(map((lista) => lista ?? []));
    // Without these values the form still opens: the member may only want to record their weight.
    const lerSeDer = (leitura: Leitura<RegistroDoCorpo[] | null>) =>
      semSegurar(ler(leitura)).pipe(catchError(() => of([])));
    return forkJoin([
      ler(this.servico.obterAvaliacaoFisicaCorpo('', dataFim)),
      ler(this.servico.obterPeso('', dataFim)),
      lerSeDer(this.servico.obterAvaliacaoFisicaBPM({ dataFim })),
      lerSeDer(this.servico.obterAvaliacaoFisicaPressao(dataFim)),
      lerSeDer(this.servico.obterAvaliacaoFisicaExamesSangue(dataFim)),
    ]).pipe(
      map((listas) => {
        const valores = listas.flat().flatMap(({ data, ...registro }) =>
          Object.entries({ ...registro, bpm: registro.bpmRepouso })
            .filter(([, valor]) => valor)
            .map(([campo, valor]) => ({ campo, valor, data })),
        );
        for (const { campo, data } of valores) this.datas.set(campo, data);
        return Object.fromEntries(valores.map(({ campo, valor }) => [campo, valor]));
      }),
    );
  }

  private preencher(valores: ValoresDoCorpo): void {
    for (const { nome } of this.grupos.flatMap(({ campos }) => campos)) {
      const valor = lerMedida(valores[nome as keyof ValoresDoCorpo]);
      preencherRegistrado(
        this.form.controls[nome],
        valor ? valor.toLocaleString('pt-BR', { useGrouping: false }) : '',
      );
    }
  }
}
