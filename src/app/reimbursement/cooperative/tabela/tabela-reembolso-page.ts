/*
 * Works out what the plan's table pays for a procedure on a given day. The typed text becomes
 * `termo`, which drives `busca` and the suggestions, and `escolher` moves the chosen one into the
 * form. `submit` first asks for the code of the type of service, then for the calculation, and
 * puts the reply in `resultado`, from which `valores` makes the lines to show. A change in the
 * form clears the result, so it can't stand beside values it wasn't made for.
 */
import {
  Component,
  ElementRef,
  afterNextRender,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { switchMap, timer } from 'rxjs';

import { consulta, consultaPor, listaDe } from '#core/http/consulta';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { motivoDaFalha } from '#core/http/desfecho';
import { ModalService } from '#core/overlays/modal-service';
import { aindaAqui, deixarPassar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import type { Dayjs } from '#core/text/dayjs';
import { formatarDinheiro, valorOuZero } from '#core/text/dinheiro';
import { juntar } from '#core/text/juntar';
import { BaseFormPage } from '#ui/controls/base-form-page/base-form-page';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { DatetimeInputComponent } from '#ui/controls/datetime-input/datetime-input-component';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { FichaComponent, type LinhaDaFicha } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { HeaderAction } from '#ui/display/headers/header-action';
import { TextoRicoComponent } from '#ui/display/texto-rico/texto-rico-component';
import { aPreencher, diaDe } from '../../shared/campos';
import { IMPREVISTO, aceito } from '../../shared/envio';
import { FalhaDasListasComponent } from '../../shared/falha-das-listas/falha-das-listas-component';
import { ContextoDaCooperativa } from '../contexto-da-cooperativa';
import { MensagemComponent } from '../mensagem/mensagem-component';
import { PacienteDaCooperativaComponent } from '../paciente/paciente-da-cooperativa-component';
import { type CalculoDaTabela, ReembolsoService } from '../reembolso-service';

const MINIMO_PARA_BUSCAR = 3;
/**
 * In milliseconds.
 */
const ESPERA_DA_BUSCA = 600;

/**
 * One amount other than zero is enough. `submit` and `valores` share this rule.
 */
function temValor({ calculoReembolso, calculoCoparticipacao }: CalculoDaTabela): boolean {
  return !!valorOuZero(calculoReembolso) || !!valorOuZero(calculoCoparticipacao);
}

/** What the plan's table pays back for a procedure. */
@Component({
  selector: 'app-tabela-reembolso',
  imports: [
    AvisoDeFalhaComponent,
    CustomInputComponent,
    CustomSelectInputComponent,
    FichaComponent,
    DatetimeInputComponent,
    FalhaDasListasComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    MensagemComponent,
    PacienteDaCooperativaComponent,
    ReactiveFormsModule,
    TextoRicoComponent,
  ],
  templateUrl: './tabela-reembolso-page.html',
  styles: `
    .sugestoes {
      max-height: 16rem;
      overflow-y: auto;
    }
    .sugestoes > * {
      flex: none;
    }
    aviso-de-falha {
      margin-bottom: var(--space-3);
    }
  `,
})
export class TabelaReembolsoPage extends BaseFormPage {
  private readonly modalService = inject(ModalService);
  private readonly service = inject(ReembolsoService);
  protected readonly contexto = new ContextoDaCooperativa();

  /**
   * The check of `quantidade` refuses '0' and 'abc', for which `Number` gives 0 and NaN. It gives
   * no error of its own for an empty field.
   */
  readonly form = new FormGroup({
    procedimento: aPreencher(),
    tipoAtendimento: aPreencher<{ descricao: string }>(),
    quantidade: aPreencher(({ value }) =>
      !value || Number(value) ? null : { customValidator: 'Informe 1 ou mais.' },
    ),
    data: aPreencher<Dayjs>(),
  });

  /**
   * The arrow function is needed: `abrirModal` is initialised further down and is still
   * `undefined` at this point.
   */
  protected readonly actions: HeaderAction[] = [
    { icon: 'fal fa-question-circle', nome: 'Ajuda', fn: () => this.abrirModal() },
  ];
  protected readonly atendimentos = consulta(() =>
    this.service.getTiposAtendimentoTabelaReembolso(),
  );
  protected readonly listaDe = listaDe;

  /** The text to search for. It is emptied when the member chooses a suggestion. */
  protected readonly digitado = signal('');
  /**
   * Spaces at the ends don't count: 'ab ' has two characters and gives `undefined`, while ' abc'
   * gives 'ABC'. A space typed after a word leaves the term the same.
   */
  private readonly termo = computed(() =>
    this.digitado().trim().length >= MINIMO_PARA_BUSCAR
      ? this.digitado().trim().toUpperCase()
      : undefined,
  );
  /**
   * The request starts only when the timer fires, so a subscription dropped before that sends
   * nothing.
   */
  protected readonly busca = consultaPor(this.termo, (termo) =>
    timer(ESPERA_DA_BUSCA).pipe(
      switchMap(() => this.service.getProcedimentosTabelaReembolso(termo)),
    ),
  );
  /**
   * Items without `itemMedico` drop out, because `flatMap` flattens their empty list away. The
   * code comes before ' - ', and `submit` relies on that to get it back.
   */
  protected readonly sugestoes = computed(() =>
    listaDe(this.busca).flatMap(({ itemMedico, nomeItem }) =>
      itemMedico ? juntar(' - ', itemMedico, nomeItem) : [],
    ),
  );

  protected readonly falha = signal('');
  private readonly cartao = viewChild<ElementRef<HTMLElement>>('cartao');
  protected readonly resultado = signal<CalculoDaTabela | undefined>(undefined);
  /**
   * Both lines are shown even if just one amount isn't zero. A reply that has only a message gives
   * `undefined` here.
   */
  protected readonly valores = computed((): LinhaDaFicha[] | undefined => {
    const resultado = this.resultado();
    if (!resultado || !temValor(resultado)) return undefined;
    return [
      ['Reembolso:', formatarDinheiro(resultado.calculoReembolso)],
      ['Coparticipação:', formatarDinheiro(resultado.calculoCoparticipacao)],
    ];
  });

  constructor() {
    super();
    this.registrerScreenView('tabela_reembolso_saude_SV');
    this.f.quantidade.setValue('1');
    // Hide the result as soon as a field changes: it belongs to the values before.
    this.form.valueChanges.subscribe(() => this.resultado.set(undefined));
  }

  readonly submit = umaVez(async () => {
    // Keeps the object itself, not just its contents, for the comparison after the calls.
    const pedido = this.form.value;
    this.falha.set('');
    try {
      // The code is what stands before the first ' - ': '123 - EXAME' gives '123'. The type of
      // service needs a call of its own, which must finish before the calculation is asked for.
      // The day gets a fixed midnight in UTC and isn't converted from local time.
      const corpo = {
        cpf: this.contexto.paciente()?.cpf,
        carteirinha: this.contexto.paciente()?.numeroCarteira,
        codigoProcedimento: pedido.procedimento?.split(' - ')[0],
        codigoTipoAtendimento: await aindaAqui(
          this.service.getCodigoTipoAtendimentoTabelaReembolso(
            pedido.tipoAtendimento?.descricao ?? '',
          ),
        ),
        quantidade: pedido.quantidade,
        data: `${diaDe(pedido.data)}T00:00:00.000Z`,
      };
      // The condition is met by a reply with a message or with an amount other than zero. Two
      // zeros without a message don't meet it.
      const resultado = await aindaAqui(
        aceito(
          this.service.postCalculoTabelaReembolso(corpo),
          (calculo) => !!calculo.mensagem || temValor(calculo),
        ),
      );
      // Angular makes a new value object at each change, so another object means the form was
      // edited during the calls and the result no longer fits. This holds even if the member typed
      // the same values again.
      if (pedido !== this.form.value) return;
      this.resultado.set(resultado);
      // The card is looked up after the next render, as it may appear only with the result. The
      // injector is passed on because there is no injection context after an `await`.
      afterNextRender(() => this.cartao()?.nativeElement.scrollIntoView({ block: 'nearest' }), {
        injector: this.injector,
      });
    } catch (erro) {
      // Must come before the message: if it throws, no failure is shown.
      deixarPassar(erro);
      this.falha.set(motivoDaFalha(erro) || IMPREVISTO);
    }
  });

  /**
   * Setting the field also clears an old result through `valueChanges`. Emptying the text leaves
   * no term to search for.
   */
  protected escolher(sugestao: string): void {
    this.f.procedimento.setValue(sugestao);
    this.digitado.set('');
  }

  private readonly abrirModal = umaVez(async () => {
    const ajuda = await aindaAqui(dadosOuNada(this.service.buscarMensagens('reembolsoCalculo', 2)));
    if (ajuda)
      await this.modalService.presentModal({ title: ajuda.titulo, description: ajuda.mensagem });
    else await this.modalService.showModalError(IMPREVISTO);
  });
}
