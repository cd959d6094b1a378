import { Component, computed, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';

import { consulta, listaDe } from '#core/http/consulta';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { CustomInputFileComponent } from '#ui/controls/custom-input-file/custom-input-file-component';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { DatetimeInputComponent } from '#ui/controls/datetime-input/datetime-input-component';
import { EscolhaComponent } from '../../shared/escolha/escolha-component';
import { SaudeSeguradoraReembolsoService } from '../saude-seguradora-reembolso-service';
import { Comprovante } from './comprovante';
import { ReceitaSaudeInfoModalComponent } from './receita-saude-info-modal-component';

/** The fields of a `Comprovante`. */
@Component({
  selector: 'app-comprovante',
  imports: [
    CustomInputComponent,
    CustomInputFileComponent,
    DatetimeInputComponent,
    EscolhaComponent,
    ReactiveFormsModule,
    ReceitaSaudeInfoModalComponent,
  ],
  template: `
    @let c = comprovante().campos;
    @if (!ehCnpj()) {
      <app-escolha
        label="Informe qual documento você irá anexar"
        [opcoes]="tipos"
        [formControl]="c.tipoAnexo"
      />
    }
    @if (comprovante().regra(); as regra) {
      <custom-input-file
        multi
        required
        hideAsterisk
        limitItems="1"
        limitSize="25"
        [header]="regra.nome"
        [button]="'Anexar ' + regra.nome"
        [descriptionHtml]="descricao()"
        [formControl]="c.notaFiscal"
      />
      @if (comprovante().tipo() === 'S') {
        <button type="button" class="ui-link" (click)="explicacao.show.set(true)">
          O que é o Receita Saúde?
        </button>
      }
      @if (regra.numero; as numero) {
        <custom-input
          type="integer"
          [label]="numero.rotulo"
          [maxlength]="numero.tamanho"
          [formControl]="c.numeroNotaFiscal"
        />
        <datetime-input
          [label]="regra.data"
          [allowFutureDates]="false"
          [formControl]="c.dataComprovante"
        />
      }
      @if (comprovante().tipo() === 'E') {
        <custom-input
          opcional
          type="codigo"
          label="Código de Validação/Verificação"
          maxlength="60"
          [formControl]="c.codigoAutenticacao"
        />
      }
    }
    <receita-saude-info-modal #explicacao style="display: contents" />
  `,
  host: { class: 'ui-stack' },
})
export class ComprovanteComponent {
  private readonly reembolsoService = inject(SaudeSeguradoraReembolsoService);

  readonly comprovante = input.required<Comprovante>();
  readonly ehCnpj = input.required<boolean>();

  private readonly essenciais = consulta(() =>
    this.reembolsoService.getTiposAnexoEssenciaisReembolso(),
  );
  protected readonly descricao = computed(
    () =>
      listaDe(this.essenciais).find(({ tipo }) =>
        mesmoCodigo(tipo, this.comprovante().regra()?.codigo),
      )?.descricao,
  );
  protected readonly tipos = [
    { valor: 'S', rotulo: 'Receita Saúde' },
    { valor: 'R', rotulo: 'Recibo' },
    { valor: 'E', rotulo: 'Nota Fiscal' },
  ];
}
