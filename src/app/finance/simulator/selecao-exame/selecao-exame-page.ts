import {
  Component,
  ElementRef,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { forkJoin, map } from 'rxjs';

import { ehDispositivo } from '#core/config/plataforma';
import { LocalizacaoAtualService } from '#core/device/localizacao-atual-service';
import { SelecionarEnderecoGpsStoreService } from '#core/device/selecionar-endereco-gps-store-service';
import { recurso, valorDe } from '#core/http/consulta';
import { exigirLista } from '#core/http/dados-da-resposta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { ehOMembro } from '#core/session/eh-o-membro';
import { marcarLugar } from '#core/state/ainda-aqui';
import { alternar } from '#core/state/alternar';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import { compararTextos } from '#core/text/texto';
import { CustomDezevizPatientShortComponent } from '#ui/display/cards/paciente/custom-dezeviz-patient-short-component';
import { pacienteInicial } from '#ui/display/cards/paciente/paciente';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { SaudeSeguradoraService } from '../../../lines/health/saude-seguradora-service';
import { MAXIMO_DE_PROCEDIMENTOS, temValoresEm } from '../regras-da-simulacao';
import type { ExameCoparticipacao } from '../simulacao';
import { SimuladorCoparticipacaoService } from '../simulador-coparticipacao-service';

const IDENTIFICADOR = 'copartEnderecoCompletoLocalizacao';

/** Lets the member choose the exams whose co-payment they want to know, and the patient. */
@Component({
  selector: 'app-selecao-exame',
  imports: [
    CustomDezevizPatientShortComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    VazioComponent,
  ],
  templateUrl: './selecao-exame-page.html',
  host: { line: 'saude' },
})
export class SelecaoExamePage {
  private readonly enderecos = inject(SelecionarEnderecoGpsStoreService);
  private readonly localizacao = inject(LocalizacaoAtualService);
  private readonly modalService = inject(ModalService);
  private readonly navegacao = inject(NavegacaoService);
  private readonly saudeService = inject(SaudeSeguradoraService);
  private readonly simulador = inject(SimuladorCoparticipacaoService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;

  /** The card number of the contract whose home page the member comes from. */
  readonly contrato = input<string>();
  /** The patient's card number. It is still there after a reload. */
  readonly carteira = input<string>();

  private readonly termo = viewChild.required<ElementRef<HTMLInputElement>>('termo');

  protected readonly imagem = imagemDoTema('produtos/exclamacao-circle');
  protected readonly podeCoopart = signal(true);
  protected readonly termoDirty = signal(false);
  protected readonly selecionados = signal<ExameCoparticipacao[]>([]);
  protected readonly noLimite = computed(
    () => this.selecionados().length >= MAXIMO_DE_PROCEDIMENTOS,
  );

  protected readonly dados = recurso({
    stream: () =>
      forkJoin({
        exames: this.simulador.obterExamesCoparticipacao(),
        segurados: this.saudeService.getDadosSegurados().pipe(
          map(exigirLista),
          map((lista) =>
            lista
              .map(({ segurado }) => segurado)
              .sort((um, outro) => compararTextos(outro.tipo, um.tipo)),
          ),
        ),
      }),
  });

  protected readonly segurado = linkedSignal(() => {
    const segurados = valorDe(this.dados)?.segurados ?? [];
    const carteira = this.carteira();
    const possiveis = segurados.filter(
      (segurado) => ehOMembro(segurado, this.usuario) || segurado.codigo === carteira,
    );
    return pacienteInicial(possiveis, this.usuario, carteira, this.contrato());
  });

  constructor() {
    if (ehDispositivo()) void this.buscarEndereco();
  }

  protected onSelecionarExame(exame: ExameCoparticipacao): void {
    this.selecionados.update((exames) => alternar(exames, exame));
  }

  protected consultar(): void {
    const termo = this.termo().nativeElement;
    if (!termo.checked) {
      this.termoDirty.set(true);
      termo.focus();
    } else if (this.segurado()) {
      const state = { listaExamesSelecionados: this.selecionados(), segurado: this.segurado() };
      void this.navegacao.avancar('/produtos/selecao-exames/valores-exames', { state });
    } else {
      void this.modalService.showModalError('Erro ao obter dados do segurado.');
    }
  }

  private async buscarEndereco(): Promise<void> {
    const aqui = marcarLugar();
    const achou = await this.localizacao.onSelecionarLocalizacaoAproximada(IDENTIFICADOR);
    this.podeCoopart.set(
      achou && temValoresEm(this.enderecos.getSnapshot()[IDENTIFICADOR]?.description),
    );
    if (achou || !aqui()) return;
    await this.modalService.presentModal({
      title: 'Falha ao obter sua localização',
      description:
        'Por favor, tente novamente e, se o erro persistir, verifique as permissões do aplicativo no seu celular.',
    });
  }
}
