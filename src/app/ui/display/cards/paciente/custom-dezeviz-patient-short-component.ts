import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  type TemplateRef,
  booleanAttribute,
  contentChild,
  inject,
  input,
  output,
} from '@angular/core';

import { NavegacaoService } from '#core/navigation/navegacao-service';
import { StringUtils } from '#core/text/string-utils';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import type { ContextoDaOpcao } from '#ui/controls/opcoes/lista-de-opcoes-component';
import { OptionTmpDirective } from '#ui/controls/opcoes/option-tmp-directive';
import type {
  ContextoTemplateModal,
  CustomTemplateModalComponent,
} from '#ui/overlays/custom-template-modal/custom-template-modal-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';
import { EscolhaDePaciente } from './escolha-de-paciente';
import { OpcaoPacienteComponent } from './opcao-paciente-component';
import { type Paciente, cartaoDe, decricaoIdade, descreverTipo, temOutroCartao } from './paciente';

/** From this number of people on, the list has a search field. */
const COM_BUSCA = 5;

/**
 * One line with the person whom a page is about. A tap opens a list to choose another person.
 *
 * With `type="custom"` the tap opens the page's own template, marked with `option-tmp`. That closes with the
 * value that it passes to `onAction`.
 */
@Component({
  selector: 'custom-seguros-patient-short',
  imports: [NgTemplateOutlet, OpcaoPacienteComponent, TitleCasePipe],
  template: `
    @if (exibirBotao()) {
      <button type="button" class="ui-select" aria-haspopup="dialog" (click)="trocar(opcao)">
        <ng-container [ngTemplateOutlet]="pessoa" />
        <span class="ui-hidden">Trocar</span>
        <i class="fal fa-chevron-down" aria-hidden="true"></i>
      </button>
    } @else {
      <div class="ui-select"><ng-container [ngTemplateOutlet]="pessoa" /></div>
    }

    <ng-template #pessoa>
      @let paciente = patient();
      <span class="ui-avatar" aria-hidden="true">
        @if (paciente) {
          {{ inicial(paciente.pessoa.nome) }}
        } @else {
          <i class="fal fa-user"></i>
        }
      </span>
      <span>
        @if (paciente) {
          @if (paciente.tipo) {
            <small>{{ descreverTipo(paciente) }}</small>
          }
          <strong>{{ paciente.pessoa.nome | titlecase }}</strong>
          @if (dependente() && decricaoIdade(paciente)) {
            <small>{{ decricaoIdade(paciente) }}</small>
          }
          @if (detalhar() || temOutroCartao(paciente, patients() ?? [])) {
            <small>{{ paciente.nomePlano | titlecase }}</small>
            <small class="ui-number">{{ cartaoDe(paciente, produto()) }}</small>
          }
        } @else {
          <strong>{{ header() || 'Selecione um beneficiário' }}</strong>
        }
      </span>
    </ng-template>
    <ng-template #opcao let-paciente
      ><app-opcao-paciente [paciente]="paciente" [produto]="produto()"
    /></ng-template>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class CustomDezevizPatientShortComponent<
  T extends Paciente = Paciente,
> extends EscolhaDePaciente<T> {
  private readonly folhaService = inject(FolhaService);
  private readonly navegacaoService = inject(NavegacaoService);

  /** Shows whether a dependant is under age. */
  readonly dependente = input(false, { transform: booleanAttribute });
  /** Always shows the plan and the card number, not only for people with several cards in the list. */
  readonly detalhar = input(false, { transform: booleanAttribute });
  /** The product line whose grouping of digits the card numbers get. */
  readonly produto = input<'saude' | 'odonto'>();
  readonly exibirBotao = input(true, { transform: booleanAttribute });
  /** False if the page opens its own list: a tap then only emits `change`. */
  readonly abrirModal = input(true, { transform: booleanAttribute });
  readonly type = input<'custom' | null>();
  /**
   * Name of the page's input that holds the first card. The chosen card is kept in the browser's history under
   * this name, so that a reload doesn't undo the choice.
   */
  readonly lembrar = input<string>();
  /** Title of the page's own template, and the text while nobody is chosen. */
  readonly header = input('');

  /** Emits the chosen person. With `type="custom"` emits a record that holds the chosen value as `data`. */
  readonly change = output<T & { data?: T }>();
  readonly patientChange = output<T>();

  private readonly modelo = contentChild(OptionTmpDirective);
  protected readonly cartaoDe = cartaoDe;
  protected readonly inicial = StringUtils.inicial;
  protected readonly temOutroCartao = temOutroCartao;
  protected readonly decricaoIdade = decricaoIdade;
  protected readonly descreverTipo = descreverTipo;

  protected async trocar(opcao: TemplateRef<ContextoDaOpcao>): Promise<void> {
    if (!this.abrirModal()) {
      this.change.emit(undefined as never);
      return;
    }
    const escolhido =
      this.type() === 'custom' ? await this.escolherNaPagina() : await this.escolherNaLista(opcao);
    if (!escolhido) return;
    this.change.emit(this.type() === 'custom' ? ({ data: escolhido } as never) : escolhido);
    this.patientChange.emit(escolhido);
    const lembrar = this.lembrar();
    if (lembrar) this.navegacaoService.lembrar({ [lembrar]: escolhido.codigo });
  }

  private escolherNaLista(opcao: TemplateRef<ContextoDaOpcao>): Promise<T | undefined> {
    const enable = (this.patients()?.length ?? 0) >= COM_BUSCA;
    const busca = { enable, placeholder: 'Buscar', nomes: true };
    return this.escolher(opcao, 'Selecione um beneficiário', busca);
  }

  private async escolherNaPagina(): Promise<T | undefined> {
    const customTemplate = this.modelo()?.template as
      TemplateRef<ContextoTemplateModal> | undefined;
    if (!customTemplate) return undefined;
    const data = await this.folhaService.abrir<
      CustomTemplateModalComponent,
      T & { closed?: boolean }
    >(
      () =>
        import('#ui/overlays/custom-template-modal/custom-template-modal-component').then(
          (m) => m.CustomTemplateModalComponent,
        ),
      { header: this.header(), customTemplate },
    );
    return data?.closed ? undefined : data;
  }
}
