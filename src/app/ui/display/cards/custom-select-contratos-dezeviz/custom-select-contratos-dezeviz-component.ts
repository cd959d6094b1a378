import { NgTemplateOutlet } from '@angular/common';
import { Component, booleanAttribute, computed, inject, input, model, output } from '@angular/core';

import { StringUtils } from '#core/text/string-utils';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import type { CustomSelectFinanceiroComponent } from '#ui/controls/custom-select-financeiro/custom-select-financeiro-component';
import { ResponsavelFinanceiroComponent } from '#ui/display/cards/responsavel-financeiro/responsavel-financeiro-component';
import {
  StatusBadgeComponent,
  type StatusBadgeConfig,
} from '#ui/display/cards/status-badge/status-badge-component';
import { FolhaService } from '#ui/overlays/folha/folha-service';

const PARADOS = ['inativo', 'inativa', 'excluido', 'excluído', 'suspenso', 'pendente'];
const ICONES: Partial<Record<string, string>> = {
  saude: 'fa-heartbeat',
  'seguro-saude': 'fa-heartbeat',
  odonto: 'fa-tooth',
  vida: 'fa-hands-heart',
  previdencia: 'fa-piggy-bank',
};

/** The parts of a contract that the card shows. */
interface ContratoNoCabecalho {
  /** The name of the product line: "Saúde". */
  nome: string;
  /** "saude", "odonto" or "vida". */
  option: string;
  /** The name of the product. */
  description: string;
  /** The person whom the contract insures, or its number. */
  detalhe: string;
  status: string;
  temAtrasoFatura: boolean;
  responsavelFinanceiro?: boolean;
}

/**
 * Shows the contract that a page is about, with a list to choose another. Its two buttons emit `maisDetalhes`
 * and `alterarPagamento`: the page decides what they open.
 */
@Component({
  selector: 'custom-select-contratos-dezeviz',
  imports: [NgTemplateOutlet, ResponsavelFinanceiroComponent, StatusBadgeComponent, TitleCasePipe],
  templateUrl: './custom-select-contratos-dezeviz-component.html',
  styleUrl: './custom-select-contratos-dezeviz-component.scss',
  host: { class: 'ui-section' },
})
export class CustomSelectContratosDezevizComponent<T extends ContratoNoCabecalho> {
  private readonly folhaService = inject(FolhaService);

  /** The section of the content management. Its name stands above the contract if `exibiNomeSecao` is set. */
  readonly secao = input<{ exibiNomeSecao?: boolean; nomeSecao?: string }>();
  readonly listaContratos = input<readonly T[]>([]);
  readonly contratoSelecionado = model.required<T>();
  readonly showProduto = input(true, { transform: booleanAttribute });
  readonly showResponsavelFinanceiro = input(true, { transform: booleanAttribute });
  readonly showMaisDetalhes = input(true, { transform: booleanAttribute });
  readonly showAlterarPagamento = input(false, { transform: booleanAttribute });
  /** Reserves the room for "change the payment method" until the page knows whether that is possible. */
  readonly consultandoAlteracao = input(false, { transform: booleanAttribute });
  /** Shows that the payment method can't be changed, with the reasons in `mensagemAlteracao`. */
  readonly desabilitarAlteracao = input(false, { transform: booleanAttribute });
  readonly mensagemAlteracao = input<string | readonly string[] | null>();

  readonly maisDetalhes = output<T>();
  readonly alterarPagamento = output<T>();

  private readonly linha = computed(() => this.contratoSelecionado().option.toLowerCase());
  protected readonly icone = computed(() => ICONES[this.linha()] ?? 'fa-home-heart');
  protected readonly motivos = computed(() => [this.mensagemAlteracao() ?? []].flat().join(' '));
  protected readonly podeAlterarPagamento = computed(
    () =>
      ['odonto', 'vida'].includes(this.linha()) &&
      (this.consultandoAlteracao() || this.showAlterarPagamento() || this.desabilitarAlteracao()),
  );
  protected readonly badge = computed((): StatusBadgeConfig | undefined => {
    const situacao = (this.contratoSelecionado().status ?? '').toLowerCase();
    if (!PARADOS.includes(situacao)) return undefined;
    return {
      text: StringUtils.toTitleCase(situacao),
      dezevizType: ['suspenso', 'pendente'].includes(situacao) ? 'warning' : 'default',
      size: 'sm',
    };
  });
  protected readonly atraso: StatusBadgeConfig = {
    text: 'Pagamento em atraso',
    icon: 'fal fa-exclamation-circle',
    dezevizType: 'atraso',
    size: 'sm',
  };

  protected async openModalContrato(): Promise<void> {
    const escolha = await this.folhaService.abrir<
      CustomSelectFinanceiroComponent,
      { optionSelected?: T } | false
    >(
      () =>
        import('#ui/controls/custom-select-financeiro/custom-select-financeiro-component').then(
          (m) => m.CustomSelectFinanceiroComponent,
        ),
      { title: 'Selecione um contrato', items: this.listaContratos() },
    );
    if (escolha && escolha.optionSelected) this.contratoSelecionado.set(escolha.optionSelected);
  }
}
