import { Component, DestroyRef, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { type Observable, map, of, switchMap, timeout } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { respostaAceita, textoDaFalha } from '#core/http/desfecho';
import { EnvioUnico, envioPorRegistro } from '#core/navigation/envio-unico';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { ModalService } from '#core/overlays/modal-service';
import { confirmar } from '#core/overlays/perguntar';
import { FimDeSessao } from '#core/storage/fim-de-sessao';
import { lerData } from '#core/text/dayjs';
import { lerDia } from '#core/text/dia';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { BemEstarApiService } from '../../shared/gateway/bem-estar-api-service';
import { BemEstarStore } from '../../shared/gateway/bem-estar-store';
import { exigirLeitura } from '../../shared/gateway/exigir-leitura';
import type { Escrita } from '../../shared/gateway/recursos-bem-estar';
import { aoMudarDados } from '../shared/ao-mudar-dados';
import { JanelasService } from '../shared/janelas-service';
import { type MedidaExibida, MedidasComponent } from '../shared/medidas-component';
import { HabitosVidaService } from './habitos-vida-service';
import { medidasDoSono } from './medidas-do-sono';
import type { RegistroSono } from './registro-sono';
import { RegistroSonoModalComponent } from './registro-sono-modal-component';

const ONDE_CONFERIR = 'Confira seus registros de sono';
/** In ms. How long another undo waits for the stored nights, to see whether the night is among them. */
const ESPERA_PELAS_NOITES = 30_000;
/** In ms. After a failed undo, the night is stored nowhere but in the notice that offers another try. */
const PARA_TENTAR_DE_NOVO = 30_000;

/** The sleep that ended on one day; each record can be changed or deleted, and that undone. */
@Component({
  selector: 'app-sono-detalhe',
  imports: [EsperaComponent, GenericHeaderComponent, IonContent, MedidasComponent, VazioComponent],
  templateUrl: './sono-detalhe-page.html',
  host: { line: 'bemestar', categoria: 'sono' },
})
export class SonoDetalhePage {
  private readonly aviso = inject(AvisoService);
  private readonly bemEstarApi = inject(BemEstarApiService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly fimDeSessao = inject(FimDeSessao);
  private readonly habitosVidaService = inject(HabitosVidaService);
  private readonly janelas = inject(JanelasService);
  private readonly modalService = inject(ModalService);
  private readonly navegacao = inject(NavegacaoService);
  private readonly store = inject(BemEstarStore);

  /** The day on which the sleep ended. */
  readonly dataSono = input.required<string>();

  private readonly envioDe = envioPorRegistro(() => EnvioUnico.comAviso(ONDE_CONFERIR));
  private readonly dia = computed(() => lerData(lerDia(this.dataSono())));
  protected readonly titulo = computed(() =>
    this.dia().isValid() ? `Sono em ${this.dia().format('DD [de] MMMM [de] YYYY')}` : 'Sono',
  );
  protected readonly sonos = recurso({
    params: () => this.dia(),
    stream: () => this.lerNoites(),
  });

  constructor() {
    aoMudarDados(() => this.sonos.reload());
  }

  protected medidas(sono: RegistroSono): MedidaExibida[] {
    return [
      ...medidasDoSono(sono),
      ...(sono.origem ? [{ rotulo: 'Origem do registro', valor: sono.origem }] : []),
    ];
  }

  protected async editar(sono: RegistroSono): Promise<void> {
    if (!(await this.janelas.abrir(RegistroSonoModalComponent, { sono }))) return;
    await this.oferecerDesfazer('Seus dados foram atualizados', () =>
      this.habitosVidaService.editarSono(sono),
    );
  }

  protected deletar(sono: RegistroSono): void {
    const envio = this.envioDe(sono.id);
    void confirmar(
      this.modalService,
      {
        title: 'Deletar sono',
        description: 'Você tem certeza que deseja deletar permanentemente esses dados?',
        nao: 'Cancelar',
        sim: { label: 'Deletar', color: 'danger' },
        curtos: true,
      },
      async () => {
        if (!(await envio.fazer(this.bemEstarApi.deleteRecurso(sono)))) return;
        this.store.setState({ lastUpdatedDate: new Date() });
        if (!this.destroyRef.destroyed) void this.navegacao.voltarPara('/zad-iziro/lifestyle-sono');
        await this.oferecerDesfazer('Dado de sono deletado', (deNovo) =>
          deNovo ? this.inserirSeFaltar(sono) : this.habitosVidaService.inserirSono(sono),
        );
      },
    );
  }

  /** The nights that end on the page's day. */
  private lerNoites(): Observable<RegistroSono[]> {
    const [de, ate] = [-1, 1].map((dias) => this.dia().add(dias, 'day').format('DD/MM/YYYY'));
    return exigirLeitura(this.habitosVidaService.obterSonos(de, ate)).pipe(
      map(({ data }) => data.filter(({ dataFim }) => lerDia(dataFim) === lerDia(this.dataSono()))),
    );
  }

  /** For another try: the first one may have stored the night although its answer was lost. */
  private inserirSeFaltar(sono: RegistroSono): Escrita {
    const campos = ['data', 'hora', 'horaFim', 'origem'] as const;
    return this.lerNoites().pipe(
      timeout(ESPERA_PELAS_NOITES),
      map((noites) =>
        noites.find((noite) => campos.every((campo) => noite[campo] === sono[campo])),
      ),
      switchMap((guardada) =>
        guardada ? of({ data: guardada }) : this.habitosVidaService.inserirSono(sono),
      ),
    );
  }

  /**
   * Shows a notice whose button restores the night. If that fails, the next notice offers it again, and `deNovo`
   * is true.
   */
  private oferecerDesfazer(
    texto: string,
    restaurar: (deNovo: boolean) => Escrita,
    deNovo = false,
  ): Promise<void> {
    const desfazer = async () => {
      const espera = this.aviso.manter('Restaurando o registro de sono…');
      try {
        await this.fimDeSessao.nestaSessao(respostaAceita(restaurar(deNovo)));
      } catch (erro) {
        const falha = textoDaFalha(erro, ONDE_CONFERIR, 'Não foi possível desfazer.');
        void this.oferecerDesfazer(falha, restaurar, true);
      }
      void espera.then((aviso) => aviso.dismiss());
      // After a failure too: the night may have been restored.
      this.store.setState({ lastUpdatedDate: new Date() });
    };
    return deNovo
      ? this.janelas.avisarComAcao(texto, 'TENTAR DE NOVO', desfazer, PARA_TENTAR_DE_NOVO)
      : this.janelas.avisarComAcao(texto, 'DESFAZER', desfazer);
  }
}
