/*
 * Gathers the payee and the bank account, and has the account checked by the back end where the
 * configuration asks for it. The entered data lives in the Pagamento that comes in as an input.
 * From its bank fields this derives `conta`, a text that works as a fingerprint: a change of it
 * clears the refusal, and `podeSeguir` uses it to notice edits made during the check. Favourites
 * work in both directions: `salvar` stores the current account, and a chosen favourite is written
 * into the account form.
 */
import { Component, computed, inject, input, linkedSignal, viewChild } from '@angular/core';
import { map } from 'rxjs';

import { listaDe } from '#core/http/consulta';
import { dadosDe, dadosSeHouver } from '#core/http/dados-da-resposta';
import { juntar } from '#core/text/juntar';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { AvisoDeFalhaComponent } from '#ui/display/estados/aviso-de-falha/aviso-de-falha-component';
import { Pagamento } from '../../shared/pagamento/pagamento';
import { PagamentoComponent } from '../../shared/pagamento/pagamento-component';
import { comDigito } from '../../shared/valores';
import type { ConfiguracaoDoReembolso } from '../contexto-da-cooperativa';
import {
  DadosBancariosFavoritosService,
  comoDadoBancario,
} from '../favoritos/dados-bancarios-favoritos-service';
import type { Associado, DadoBancarioFavorito } from '../favoritos/favoritos';
import {
  type Favorito,
  type Favoritos,
  FavoritosComponent,
} from '../favoritos/favoritos-component';
import { MensagemComponent } from '../mensagem/mensagem-component';

/** The payee and the bank account, with the member's favourite accounts. The back end checks the account. */
@Component({
  selector: 'app-passo-pagamento',
  imports: [AvisoDeFalhaComponent, FavoritosComponent, MensagemComponent, PagamentoComponent],
  template: `
    <app-mensagem chave="reembolsoDadosBancario" />
    <app-pagamento
      [pagamento]="pagamento()"
      [aceitaX]="!!configuracao().desabilitarValidacaoDoDigitoXParaAgenciaEContaCorrente"
      [semDigitoDaAgencia]="!!configuracao().desabilitarValidacaoDigitoAgenciaBancaria"
    >
      <app-mensagem chave="reembolsoContaCorrente" />
    </app-pagamento>
    @if (recusa()) {
      <aviso-de-falha class="is-error">{{ recusa() }}</aviso-de-falha>
    }
    @if (pagamento().tipo()?.exigeDadosBancarios) {
      <app-favoritos [favoritos]="favoritos" [completo]="completo()" />
    }
  `,
  host: { class: 'ui-stack' },
})
export class PassoPagamentoComponent {
  private readonly service = inject(DadosBancariosFavoritosService);

  readonly pagamento = input.required<Pagamento>();
  readonly associado = input.required<Associado>();
  readonly configuracao = input.required<ConfiguracaoDoReembolso>();

  /**
   * Being required, it can be read only once the view exists. That holds here because it is first
   * needed when a favourite is used.
   */
  private readonly campos = viewChild.required(PagamentoComponent);
  /**
   * A text, because signals and `===` compare texts by content but objects by identity. The same
   * account typed again therefore counts as unchanged.
   */
  private readonly conta = computed(() =>
    JSON.stringify(acompanhar(this.pagamento().grupo).value.dadosBancarios),
  );
  /**
   * Looks at the bank fields alone, so an error elsewhere in the payment form doesn't matter for
   * the favourites.
   */
  protected readonly completo = computed(
    () => acompanhar(this.pagamento().grupo).controls.dadosBancarios.valid,
  );
  /** Why the account was refused; empty as soon as the account changes. */
  protected readonly recusa = linkedSignal({ source: this.conta, computation: () => '' });

  protected readonly favoritos: Favoritos = {
    nome: 'Dados bancários favoritos',
    adicionar: 'Favoritar dados bancários',
    escolher: 'Selecione uma das contas salvas',
    vazio: 'Adicione dados bancários aos seus favoritos!',
    exclusao: {
      title: 'Excluir dado bancário',
      description: 'Deseja realmente excluir este dado bancário favorito?',
    },
    // The inputs are read inside the function, not while the object is built: a required input has
    // no value yet when fields are initialised, and reading it then would throw. A missing list
    // becomes an empty one.
    listar: () => {
      const { cpfAssociado, carteirinhaAssociado } = this.associado();
      return dadosSeHouver(
        this.service.buscarDadosBancariosFavoritos(cpfAssociado, carteirinhaAssociado),
      ).pipe(map((lista) => (lista ?? []).map((favorito) => this.comoFavorito(favorito))));
    },
    // Without an account this returns the empty `conta` itself, and nothing is sent.
    salvar: () => {
      const { conta } = this.pagamento();
      return (
        conta &&
        this.service.criarDadoBancarioFavorito({ ...this.associado(), ...comoDadoBancario(conta) })
      );
    },
  };

  async podeSeguir(): Promise<boolean> {
    const { conta } = this.pagamento();
    // The check is skipped, and the step passes, if there is no account to check or the
    // configuration doesn't switch the check on.
    if (!conta || !this.configuracao().habilitarValidacaoDadosBancarios) return true;
    // Remembers which account the question is about. If the fields change during the wait, the
    // answer belongs to the old account: it is thrown away, no refusal is shown, and the member
    // has to go on once more.
    const conferida = this.conta();
    const resposta = await dadosDe(this.service.validarDadoBancario(comoDadoBancario(conta)));
    if (conferida !== this.conta()) return false;
    // Only the status "error" refuses the account; a missing answer lets it pass. The first entry
    // of `msg` is shown, or the general sentence if there is none.
    this.recusa.set(
      resposta?.status === 'error' ? (resposta.msg?.[0] ?? 'Confira os dados da conta.') : '',
    );
    return !this.recusa();
  }

  private comoFavorito({
    idConta,
    codBanco,
    codAgencia,
    dvAgencia,
    numContaCorrente,
    numDvCc,
  }: DadoBancarioFavorito): Favorito {
    // If the saved code isn't in the list of banks, `banco` is undefined, and using the favourite
    // passes on neither a code nor a name for the bank.
    const banco = listaDe(this.pagamento().opcoes.bancos).find(({ codigo }) =>
      mesmoCodigo(codigo, codBanco),
    );
    return {
      titulo: `Banco: ${juntar(' - ', codBanco, banco?.descricao)}`,
      notas: [
        `Agência: ${comDigito(codAgencia, dvAgencia)}`,
        `Conta: ${comDigito(numContaCorrente, numDvCc)}`,
      ],
      // Fills in the code from the list, not the saved one. The branch digit is left out where the
      // configuration turns its check off. If there is no account form at that moment, nothing
      // happens.
      usar: () =>
        this.campos()
          .formDaConta()
          ?.preencher({
            codigoBanco: banco?.codigo,
            nomeBanco: banco?.descricao,
            numeroAgencia: codAgencia,
            digitoAgencia: this.configuracao().desabilitarValidacaoDigitoAgenciaBancaria
              ? undefined
              : dvAgencia,
            numeroConta: numContaCorrente,
            digitoConta: numDvCc,
          }),
      excluir: () => this.service.excluirDadoBancarioFavorito({ ...this.associado(), idConta }),
    };
  }
}
