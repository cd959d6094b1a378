import { Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { type Observable, map, of, switchMap } from 'rxjs';

import { ehSeguradora } from '#core/config/environment';
import { EventLoggerService } from '#core/device/event-logger-service';
import { recurso, valorDe } from '#core/http/consulta';
import { dadosOuNulo, exigirLista } from '#core/http/dados-da-resposta';
import { TipoProduto } from '#core/models/tipo-produto';
import { TipoProdutoSeguradora } from '#core/models/tipo-produto-seguradora';
import { aoVoltar } from '#core/navigation/ao-voltar';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { BlocosDoPlanoComponent } from '#ui/display/blocos-do-plano/blocos-do-plano-component';
import { ResponsavelFinanceiroComponent } from '#ui/display/cards/responsavel-financeiro/responsavel-financeiro-component';
import { badgeDaSituacao } from '#ui/display/cards/status-badge/badge-da-situacao';
import { StatusBadgeComponent } from '#ui/display/cards/status-badge/status-badge-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { acoesDoFaq } from '#ui/display/headers/acoes-do-faq';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { OdontoService } from '../../../lines/dental/odonto-service';
import { planoDe } from '../blocos-do-plano';
import { CompartilharPlanoComponent } from '../compartilhar-plano-component';
import { pessoaDoPlano } from '../pessoa-do-plano';
import { planoOdontologico } from './plano-odontologico';

/** All that the dental line holds about one card, the member's or one that the member pays for. */
@Component({
  selector: 'produtos-odonto-detalhes',
  imports: [
    BlocosDoPlanoComponent,
    CompartilharPlanoComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    NumeroCartaoPipe,
    ResponsavelFinanceiroComponent,
    StatusBadgeComponent,
    VazioComponent,
  ],
  templateUrl: './odonto-detalhes-page.html',
  host: { line: 'odonto' },
})
export class OdontoDetalhesPage {
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly odontoService = inject(OdontoService);

  readonly numerocartao = input.required<string>();
  /** "true": the member only pays for this card. */
  readonly responsavelFinanceiro = input<string | boolean>();
  /** "true": the member came from the dental home of those who only pay. */
  readonly odontoIsResponsavelFinanceiro = input<string | boolean>();
  readonly defaultHref = input<string>();

  protected readonly actions = acoesDoFaq(TipoProduto.Odonto);
  protected readonly soPaga = computed(() => String(this.responsavelFinanceiro()) === 'true');
  /** The cooperative's app has no page for these documents. */
  protected readonly comDocumentos = computed(() => ehSeguradora() && !this.soPaga());
  protected readonly volta = computed(
    () =>
      this.defaultHref() ??
      `/produtos/odonto?responsavelFinanceiro=${String(this.odontoIsResponsavelFinanceiro()) === 'true'}`,
  );
  protected readonly model = recurso({
    params: () => ({ numero: this.numerocartao(), soPaga: this.soPaga() }),
    stream: ({ params: { numero, soPaga } }) =>
      (soPaga ? this.cpfDoTitular(numero) : of(undefined)).pipe(
        switchMap((cpf) =>
          this.odontoService.GetCarteirasFamiliaOdonto(false, true, true, cpf, true),
        ),
        map((resposta) => pessoaDoPlano(exigirLista(resposta), numero)),
      ),
  });
  private readonly percentualReajuste = recurso({
    params: this.numerocartao,
    stream: ({ params }) => dadosOuNulo(this.odontoService.getPercentualReajuste(params)),
  });
  protected readonly plano = computed(() => {
    const pessoa = valorDe(this.model);
    if (!pessoa) return undefined;
    return {
      nome: planoDe(pessoa).nome,
      situacao: pessoa.situacao ? badgeDaSituacao(pessoa.situacao) : null,
      blocos: planoOdontologico.blocos(pessoa, this.percentualReajuste.value()?.content ?? []),
      texto: planoOdontologico.modelToText(pessoa),
    };
  });

  constructor() {
    aoVoltar(() => this.model.reload());
    inject(EventLoggerService).logPageView('odonto-detalhe');
  }

  protected abrirDocumentos(): void {
    void this.navegacaoService.avancar('/produtos/documentos-digitais', {
      queryParams: { tipoProduto: TipoProdutoSeguradora.Odonto, codigo: this.numerocartao() },
    });
  }

  private cpfDoTitular(numero: string): Observable<string | undefined> {
    return this.odontoService.GetResponsavelFinanceiroDependentes().pipe(
      map((resposta) =>
        exigirLista(resposta).findLast(({ carteira }) =>
          carteira.some((uma) => uma.numero === numero),
        ),
      ),
      map((contrato) => contrato?.cpfTitular),
    );
  }
}
