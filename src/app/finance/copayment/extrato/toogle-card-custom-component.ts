/*
 * Shows one month as a card that either unfolds into the family or leads directly to one person.
 * `expanded` drives the request for the family, so unfolding the card is what loads the rows. Both
 * ways end in `selecionarItem`, which emits the person with the month and leaves it to the parent
 * to open the guides. The statement as a PDF is requested here for the whole family at once.
 */
import { Component, computed, inject, input, output, signal } from '@angular/core';

import { recurso } from '#core/http/consulta';
import type { Beneficiario } from '#core/models/beneficiario';
import { ConsultaAoToque } from '#core/navigation/consulta-ao-toque';
import { lerValor } from '#core/text/dinheiro';
import { DinheiroPipe } from '#core/text/dinheiro-pipe';
import type { Texto } from '#core/text/texto';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { mesEAno } from '../../invoices/situacao-da-fatura';
import type {
  ExtratoCoparticipacaoBeneficiario,
  ExtratoCoparticipacaoMes,
  MesDoBeneficiario,
} from '../coparticipacao';
import { RelatorioCopartService } from '../relatorio-copart-service';
import { entregaDoExtrato } from './entrega-do-extrato';

/**
 * One month of co-payment. The holder opens it and chooses a person of the family. A dependant goes straight to
 * their own guides.
 */
@Component({
  selector: 'app-toogle-card-custom',
  imports: [DinheiroPipe, EsperaComponent, TitleCasePipe],
  templateUrl: './toogle-card-custom-component.html',
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 2px;
    }
    [aria-expanded='true'] {
      background: var(--line-soft);
    }
    div.pessoa {
      padding-block: 0;
    }
  `,
})
export class ToogleCardCustomComponent {
  private readonly servico = inject(RelatorioCopartService);
  /**
   * Called once, while the component is constructed. The function that it returns is then given a
   * file name for each request.
   */
  private readonly entrega = entregaDoExtrato();
  protected readonly consulta = new ConsultaAoToque();

  readonly mes = input.required<ExtratoCoparticipacaoMes>();
  readonly beneficiario = input.required<Beneficiario>();
  readonly btnGerarExtrato = input(false);
  readonly emitSelecionarItem = output<MesDoBeneficiario>();

  protected readonly expanded = signal(false);
  /**
   * Only the exact value 'S' makes a holder. Anything else, a missing value included, is treated
   * as a dependant.
   */
  protected readonly titular = computed(() => this.beneficiario().titular === 'S');
  /** Only greys the amount out. The month can still be opened: its charges and credits may add up to zero. */
  protected readonly nada = (valor: Texto) => lerValor(valor) === 0;
  /**
   * Keeps the first three characters and whatever follows the last slash: 'Março/2024' becomes
   * 'Mar/2024'. A text without a slash stays as it is.
   */
  protected readonly nomeDoMes = computed(() =>
    mesEAno(this.mes().mes, this.mes().ano).replace(/^(...).*\//, '$1/'),
  );

  /** Loaded when the member opens the month: most months are never opened. */
  protected readonly familia = recurso({
    // Closing the card turns this back into undefined, so the key holds a month only while the
    // card is open.
    params: () => (this.expanded() ? this.mes() : undefined),
    stream: ({ params }) => this.servico.getExtratoCoparticipacaoFamilia(params),
  });

  protected onToggleCard(): void {
    if (this.titular()) this.expanded.update((aberto) => !aberto);
    else this.selecionarItem(this.beneficiario());
  }

  /**
   * Asks for no more than the card number and the name, so a complete `Beneficiario` fits as well.
   * Year and month come from the card itself.
   */
  protected selecionarItem({
    numeroCarteira,
    nome,
  }: Pick<Beneficiario, 'numeroCarteira' | 'nome'>): void {
    const { ano, mes } = this.mes();
    this.emitSelecionarItem.emit({ numeroCarteira, nomeBeneficiario: nome, ano, mes });
  }

  protected gerarExtrato(familia: ExtratoCoparticipacaoBeneficiario[]): void {
    const { ano, mes } = this.mes();
    // One card number per row of the family: the PDF covers the people in the list passed in.
    const carteiras = familia.map(({ numeroCarteira }) => numeroCarteira);
    // The file name carries the month first: month '03' of 2024 gives
    // 'extrato-coparticipacao-03-2024'.
    this.consulta.pedir(
      this.servico.gerarExtratoCoparticipacaoPDF({ ano, mes, carteiras }),
      this.entrega(`extrato-coparticipacao-${mes}-${ano}`),
    );
  }
}
