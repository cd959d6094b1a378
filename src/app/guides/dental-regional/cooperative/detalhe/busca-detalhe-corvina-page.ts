import { Component, computed, inject, input, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { map } from 'rxjs';

import { recurso, semEsperarDemais, valorDe } from '#core/http/consulta';
import { listaPaginada } from '#core/http/lista-paginada';
import { diaOuTexto } from '#core/text/dia';
import { juntar } from '#core/text/juntar';
import { compararTextos } from '#core/text/texto';
import { ExpandCardComponent } from '#ui/display/cards/expand-card/expand-card-component';
import { EstadoDaListaComponent } from '#ui/display/estados/estado-da-lista/estado-da-lista-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { configuracaoDoGuia } from '../../../cooperative/guia-medico-service';
import { CardPrestadorCorvinaComponent } from '../card-prestador/card-prestador-corvina-component';
import type { PrestadorCorvina } from '../guia-corvina-models';
import {
  GuiaMedicoCorvinaService,
  REGISTROS_POR_PAGINA,
  paginaCorvina,
} from '../guia-medico-corvina-service';
import { ConsultorioCorvinaComponent } from './consultorio-corvina-component';

type Aba = 'consultorios' | 'experiencia' | 'maisInfos' | 'alteracoes';

/** One provider: its addresses, its experience, the plans that it serves and what has changed. */
@Component({
  selector: 'app-busca-detalhe-corvina',
  imports: [
    CardPrestadorCorvinaComponent,
    ConsultorioCorvinaComponent,
    ExpandCardComponent,
    EstadoDaListaComponent,
    FalhaComponent,
    GenericHeaderComponent,
    IonContent,
  ],
  templateUrl: './busca-detalhe-corvina-page.html',
  styleUrl: '../../../shared/resultados.scss',
  styles: `
    .texto {
      white-space: pre-line;
    }
  `,
  host: { line: 'plano' },
})
export class BuscaDetalheCorvinaPage {
  private readonly guia = inject(GuiaMedicoCorvinaService);

  readonly detalheSelecionado = input.required<PrestadorCorvina>();

  protected readonly configuracao = configuracaoDoGuia();
  protected readonly juntar = juntar;

  /** The search's answer has the services of one network only. */
  private readonly servicosDeTodasAsRedes = recurso({
    params: () => this.detalheSelecionado(),
    stream: ({ params: { codigo, cnpjCpf, crm, crmUf } }) =>
      this.guia
        .ObterPrestadorGuiaMedicoCorvina({
          codigoPrestador: codigo,
          cpfCnpj: Number(cnpjCpf),
          crm: Number(crm),
          rede: '',
          ufCrm: crmUf ?? null,
        })
        .pipe(map((resultado) => resultado?.prestadores?.at(0)?.servicos)),
  });
  private readonly viuServicos = semEsperarDemais(() => !this.servicosDeTodasAsRedes.isLoading());
  protected readonly servicos = computed(() =>
    [...(valorDe(this.servicosDeTodasAsRedes) ?? this.detalheSelecionado().servicos ?? [])].sort(
      (um, outro) =>
        Number(!um.descricao) - Number(!outro.descricao) ||
        compararTextos(um.descricao, outro.descricao),
    ),
  );

  protected readonly planos = listaPaginada({
    tamanho: REGISTROS_POR_PAGINA,
    params: () => this.detalheSelecionado().codigo,
    stream: ({ params: codigoPrestador, pagina }) =>
      this.guia
        .ObterPrestadorPlanosGuiaMedicoCorvina({ codigoPrestador, ...paginaCorvina(pagina) })
        .pipe(map((resultado) => resultado?.planos)),
  });

  protected readonly alteracoes = recurso({
    params: () => this.detalheSelecionado().codigo,
    stream: ({ params }) =>
      this.guia.ObterPrestadorAlteracoesEnderecoContatoGuiaMedicoCorvina(params),
  });
  /** The requests that failed. Tabs may be missing because of them, so the page offers another try. */
  protected readonly falharam = computed(() =>
    [this.servicosDeTodasAsRedes, this.alteracoes].filter((um) => um.status() === 'error'),
  );

  protected readonly experiencia = computed(() => {
    const prestador = this.detalheSelecionado();
    return comTexto([
      ['Sobre mim', prestador.sobreMim?.replace(/\\n|\\\\p/g, '\n')],
      ['Experiência médica', prestador.experienciaMedica?.join('\n')],
      ['Condições tratadas', prestador.tratarCondicoesMedicas?.join('\n')],
      ['Formação', prestador.formacaoProfissional?.join('\n')],
      ['Experiência profissional', prestador.experienciaProfissional?.join('\n')],
      ['Idiomas', prestador.idiomas?.join(', ')],
    ]);
  });

  protected readonly dia = diaOuTexto;
  protected readonly informacoes = computed(() => {
    const { dataAtualizacaoDados, tipoEstab, vestraCredenciada } = this.detalheSelecionado();
    return comTexto([
      ['Dados atualizados em', diaOuTexto(dataAtualizacaoDados)],
      ['Tipo de estabelecimento', tipoEstab],
      ['Credenciado por', vestraCredenciada],
    ]);
  });

  protected readonly abas = computed(() => {
    const { enderecos, tipoPfPj } = this.detalheSelecionado();
    const todas: [Aba, string, unknown][] = [
      ['consultorios', 'Endereços', enderecos?.length],
      [
        'experiencia',
        tipoPfPj === 'F' ? 'Experiências' : 'Serviços',
        this.experiencia().length + this.servicos().length,
      ],
      ['maisInfos', 'Mais informações', true],
      ['alteracoes', 'Alterações', valorDe(this.alteracoes)?.length],
    ];
    const abas = todas.flatMap(([aba, nome, temConteudo]) => (temConteudo ? { aba, nome } : []));
    // Show only the first tab until the services are loaded: a tab that appears between others would move them.
    return this.viuServicos() ? abas : abas.slice(0, 1);
  });
  protected readonly valorDe = valorDe;
  protected readonly escolhida = signal<Aba | undefined>(undefined);
  protected readonly aba = computed(() => this.escolhida() ?? this.abas()[0].aba);

  protected tentarDeNovo(): void {
    for (const um of this.falharam()) um.reload();
  }
}

function comTexto(campos: [nome: string, texto?: string][]): { nome: string; texto: string }[] {
  return campos.flatMap(([nome, texto]) => (texto ? [{ nome, texto }] : []));
}
