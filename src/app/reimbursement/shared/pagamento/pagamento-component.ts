import { Component, booleanAttribute, computed, input, viewChild } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { listaDe, valorDe } from '#core/http/consulta';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { FormDadosBancariosComponent } from '#ui/controls/form-dados-bancarios/form-dados-bancarios-component';
import { comoBancos } from '../../../lines/payments/bancos-service';
import { mesmoItem } from '../campos';
import { FalhaDasListasComponent } from '../falha-das-listas/falha-das-listas-component';
import { Pagamento } from './pagamento';

/** The fields of a `Pagamento`. What the page puts inside stands above the account. */
@Component({
  selector: 'app-pagamento',
  imports: [
    CustomInputComponent,
    CustomSelectInputComponent,
    FalhaDasListasComponent,
    FormDadosBancariosComponent,
    ReactiveFormsModule,
  ],
  template: `
    @let p = pagamento();
    <custom-select-input
      label="Favorecido"
      title="Quem vai receber"
      bindLabel="rotulo"
      [items]="p.opcoes.favorecidos()"
      [compareWith]="mesmoItem"
      [formControl]="p.campos.favorecido"
    />
    @if (p.favorecido()?.outro) {
      <custom-input
        label="Nome do favorecido"
        maxlength="100"
        [formControl]="p.campos.nomeFavorecido"
      />
    }
    @if (p.favorecido() && !p.opcoes.semCpf) {
      <custom-input type="cpf" label="CPF do favorecido" [formControl]="p.campos.cpfFavorecido" />
    }
    @if (!p.cpfInutilizavel()) {
      <custom-select-input
        label="Tipo de pagamento"
        title="Como quer receber"
        bindLabel="nome"
        [items]="listaDe(p.opcoes.tipos)"
        [carregando]="p.opcoes.tipos.isLoading()"
        [compareWith]="mesmoItem"
        [formControl]="p.campos.tipoPagamento"
      />
    }
    <app-falha-das-listas [listas]="[p.opcoes.tipos, p.opcoes.bancos]" />
    @if (p.tipo()?.exigeDadosBancarios) {
      <div [formGroup]="p.grupo" [hidden]="p.cpfInutilizavel()">
        <form-dados-bancarios
          formGroupName="dadosBancarios"
          [titular]="p.favorecido()"
          [permitirSelecao]="!!p.favorecido()?.cpf && !p.favorecido()?.outro"
          [tipoContaBancaria]="p.tipo()?.tipoContaBancaria"
          [bancos]="bancos()"
          [contaBancariaInicial]="p.contaInicial()"
          [desabilitarValidacaoDoDigitoXParaAgenciaEContaCorrente]="aceitaX()"
          [desabilitarValidacaoDigitoAgenciaBancaria]="semDigitoDaAgencia()"
        >
          <ng-content />
        </form-dados-bancarios>
      </div>
    }
  `,
  host: { class: 'ui-stack' },
})
export class PagamentoComponent {
  readonly pagamento = input.required<Pagamento>();
  readonly aceitaX = input(false, { transform: booleanAttribute });
  readonly semDigitoDaAgencia = input(false, { transform: booleanAttribute });

  readonly formDaConta = viewChild(FormDadosBancariosComponent);

  protected readonly bancos = computed(() => comoBancos(valorDe(this.pagamento().opcoes.bancos)));
  protected readonly listaDe = listaDe;
  protected readonly mesmoItem = mesmoItem;
}
