import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { type Observable, firstValueFrom, forkJoin, map, tap } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { exigirEscritaAceita } from '#core/http/escrita-aceita';
import { EnvioUnico } from '#core/navigation/envio-unico';
import { AvisoService } from '#core/overlays/aviso-service';
import { AuthService } from '#core/session/auth-service';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSegmentComponent } from '#ui/controls/custom-segment/custom-segment-component';
import { DateScrollPickerInputComponent } from '#ui/controls/date-scroll-picker-input/date-scroll-picker-input-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import {
  DetalhesBodyService,
  type ValoresDoCorpo,
  temMedidaDoCorpo,
} from '../../shared/body/detalhes-body-service';
import { BemEstarStore } from '../../shared/gateway/bem-estar-store';
import { exigirLeitura } from '../../shared/gateway/exigir-leitura';
import { lerMedida } from '../../shared/gateway/modelos';
import type { Escrita, Leitura } from '../../shared/gateway/recursos-bem-estar';
import { fecharPeloCabecalho } from '../shared/fechar-pelo-cabecalho';
import { comDecimais, diaDeBusca } from '../shared/formatos';
import { MedidasComponent } from '../shared/medidas-component';
import { GRUPOS_DE_MEDIDAS, criarFormularioMedidas } from './formulario-medidas';
import type { RegistroDoCorpo } from './metricas-corpo';

interface RegistroAEnviar {
  chave: string;
  pedido: Escrita;
}

/** Records body measures, starting from the latest. Only the groups that were changed are sent. */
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
  protected readonly agora = new Date();
  protected readonly envio = new EnvioUnico(
    'Confira seus valores',
    'Seu registro de medidas não foi salvo. Tente novamente em instantes.',
  );
  /** The window tells the outcome itself, also after it has gone. */
  protected readonly saida = { avisoAoSair: this.envio.avisoAoSair };
  protected readonly fechar = fecharPeloCabecalho();
  protected readonly ultimas = recurso({
    stream: () => this.lerUltimas().pipe(tap((valores) => this.preencher(valores))),
  });

  /** Records that were accepted while another failed: the next try leaves them out. */
  private readonly salvos = new Set<string>();
  private readonly peso = toSignal(this.form.controls['peso'].valueChanges);
  protected readonly imc = computed(() => {
    const altura = lerMedida(this.ultimas.hasValue() ? this.ultimas.value().altura : null);
    const imc = altura && lerMedida(this.peso()) / altura ** 2;
    return imc ? comDecimais(imc) : '-';
  });

  constructor() {
    super();
    this.eventLogger.logPageView('informacoes-corpo');
  }

  /** A wrong value in a group that is not on show would block unseen. */
  protected salvar(): void {
    const errado = this.grupos.find(({ value }) =>
      this.controlesDe(value).some(({ invalid }) => invalid),
    );
    if (errado) this.tab.set(errado.value);
    const intactos = this.grupos
      .map(({ value }) => this.controlesDe(value))
      .filter((controles) => !controles.some(({ dirty }) => dirty));
    this.onSubmit();
    // A refused value marks every field as changed, and the next try would send old values as new.
    for (const controle of intactos.flat()) controle.markAsPristine();
  }

  async submit(): Promise<void> {
    const registros = this.montarRegistros();
    const pendentes = registros.filter(({ chave }) => !this.salvos.has(chave));
    if (!registros.length) {
      this.envio.falha.set('Altere ao menos uma medida para salvar.');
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

  private controlesDe(grupo: string) {
    const campos = this.grupos.find(({ value }) => value === grupo)?.campos ?? [];
    return [`data_${grupo}`, ...campos.map(({ nome }) => nome)].map(
      (nome) => this.form.controls[nome],
    );
  }

  private async gravar({ chave, pedido }: RegistroAEnviar): Promise<void> {
    const conferido = pedido.pipe(
      tap((resposta) => this.checkFieldsNotifications(resposta)),
      exigirEscritaAceita(),
    );
    await firstValueFrom(conferido);
    this.salvos.add(chave);
  }

  private montarRegistros(): RegistroAEnviar[] {
    const { servico } = this;
    const textos = this.form.getRawValue();
    const numeros = Object.entries(textos).map(([nome, texto]) => [
      nome,
      lerMedida(texto) || undefined,
    ]);
    const valores = { ...this.ultimas.value(), ...Object.fromEntries(numeros) } as ValoresDoCorpo;
    const enviar = <T extends object>(
      grupo: string,
      registro: T,
      inserir: (registro: T) => Escrita,
      temMedida = Object.values(registro).some(Boolean),
    ) => {
      const comData = { ...registro, data: textos[`data_${grupo}`] };
      return temMedida && this.controlesDe(grupo).some(({ dirty }) => dirty)
        ? [{ chave: JSON.stringify(comData), pedido: inserir(comData) }]
        : [];
    };
    return [
      ...enviar(
        'fisico',
        servico.criarCorpo(valores, this.authService.currentUserValue?.usuario),
        (corpo) => servico.inserirCorpo(corpo),
        temMedidaDoCorpo(valores),
      ),
      ...enviar('fisico', servico.criarPeso(valores), (peso) => servico.inserirPeso(peso)),
      ...enviar('frequencia', servico.criarBpm(valores), (bpm) => servico.inserirBpm(bpm)),
      ...enviar('frequencia', servico.criarPressaoArterial(valores), (pressao) =>
        servico.inserirPressaoArterial(pressao),
      ),
      ...enviar('sangue', servico.criarExameSangue(valores), (exame) =>
        servico.inserirExameSangue(exame),
      ),
    ];
  }

  private lerUltimas(): Observable<ValoresDoCorpo> {
    const dataFim = diaDeBusca(1);
    const leituras: Leitura<RegistroDoCorpo[]>[] = [
      this.servico.obterAvaliacaoFisicaCorpo('', dataFim, '1'),
      this.servico.obterPeso('', dataFim, 1),
      this.servico.obterAvaliacaoFisicaBPM({ dataFim }),
      this.servico.obterAvaliacaoFisicaPressao(dataFim),
      this.servico.obterAvaliacaoFisicaExamesSangue(dataFim),
    ];
    return forkJoin(leituras.map((leitura) => exigirLeitura(leitura))).pipe(
      map((listas) =>
        listas.reduce<RegistroDoCorpo>((todos, lista) => ({ ...todos, ...lista.at(-1) }), {}),
      ),
      map((valores) => ({ ...valores, bpm: valores.bpmRepouso })),
    );
  }

  private preencher(valores: ValoresDoCorpo): void {
    for (const { nome } of this.grupos.flatMap(({ campos }) => campos)) {
      const valor = lerMedida(valores[nome as keyof ValoresDoCorpo]);
      this.form.controls[nome].setValue(
        valor ? valor.toLocaleString('pt-BR', { useGrouping: false }) : '',
      );
    }
  }
}
