import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { FormArray, FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { type Observable, map, tap } from 'rxjs';

import { recurso, valorDe } from '#core/http/consulta';
import { sobreOAtual } from '#core/http/sobre-o-atual';
import { formatarDia } from '#core/text/dia';
import { digitos } from '#core/text/digitos';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { acompanhar } from '#ui/controls/campo/acompanhar';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { CustomSelectInputComponent } from '#ui/controls/custom-select-input/custom-select-input-component';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { FichaComponent } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import type { BeneficiarioOdonto } from '../../../lines/dental/familia-odonto';
import { OdontoService } from '../../../lines/dental/odonto-service';
import { pessoaDoCartao } from '../../../lines/health/familia';
import { EnviarComponent } from '../../shared/enviar-component';
import { PaginaDeCadastro } from '../../shared/pagina-de-cadastro';
import { PessoaComponent } from '../../shared/pessoa-component';
import { exigirDoQueMudar, obrigatorio, regraDeEmail, regraDeTelefone } from '../../shared/regras';
import { SecaoCadastralComponent } from '../../shared/secao-cadastral-component';
import { SemDadosComponent } from '../../shared/sem-dados-component';
import { dadosDoEndereco } from '../dados-do-endereco';
import type { ContatosOdonto } from '../registros';
import {
  type ContatoOdonto,
  type TipoDeContato,
  contatosSobre,
  lerContatosOdonto,
  movimentacaoOdonto,
} from './contatos-odonto';

type CampoDeContato = ReturnType<typeof campoDeContato>;

/** One person's registration on a dental plan. Its phones and e-mails can be changed. */
@Component({
  selector: 'app-visualizar-dados-cadastrais',
  imports: [
    CustomInputComponent,
    CustomSelectInputComponent,
    EnviarComponent,
    EsperaComponent,
    FichaComponent,
    GenericHeaderComponent,
    IonContent,
    IonFooter,
    NumeroCartaoPipe,
    PessoaComponent,
    ReactiveFormsModule,
    SecaoCadastralComponent,
    SemDadosComponent,
    TitleCasePipe,
  ],
  templateUrl: './visualizar-dados-cadastrais-page.html',
  host: { line: 'odonto' },
})
export class VisualizarDadosCadastraisPage extends PaginaDeCadastro {
  private readonly odontoService = inject(OdontoService);

  readonly beneficiario = input<string>();
  readonly exibirDadosContato = input<string | boolean>();

  readonly form = new FormGroup({
    telefones: new FormArray<CampoDeContato>([]),
    emails: new FormArray<CampoDeContato>([]),
  });
  protected readonly registro = recurso({
    params: () => this.beneficiario() ?? '',
    stream: ({ params }) =>
      this.ler(params).pipe(tap((pessoa) => this.preencherFormulario(pessoa ?? {}))),
  });
  protected readonly pessoa = computed(() => valorDe(this.registro) ?? null);
  protected readonly comContatos = linkedSignal(() => String(this.exibirDadosContato()) === 'true');
  protected readonly tipos = [
    { rotulo: 'Celular', valor: 'C' },
    { rotulo: 'Residencial', valor: 'T' },
  ];
  protected readonly acompanhar = acompanhar;
  protected readonly dadosDoEndereco = dadosDoEndereco;
  protected readonly formatarDia = formatarDia;
  private excluidos: ContatoOdonto[] = [];

  constructor() {
    super();
    this.registrerScreenView('solicitar_visualizacao_cadastral_odonto_SV');
  }

  protected adicionarNovoCampo(lista: FormArray<CampoDeContato>, tipo: TipoDeContato): void {
    lista.push(campoDeContato({ sequencial: 0, tipo, valor: '' }));
  }

  protected removerCampo(lista: FormArray<CampoDeContato>, posicao: number): void {
    const { original } = lista.at(posicao).getRawValue();
    if (original.sequencial) this.excluidos.push(original);
    lista.removeAt(posicao);
  }

  /** Opens the section with the contacts: the member can't correct a hidden field. */
  override onError(): void {
    this.comContatos.set(true);
  }

  async submit(): Promise<void> {
    const pessoa = this.pessoa();
    if (!pessoa) return;
    const { telefones, emails } = this.form.getRawValue();
    const [principal] = telefones;
    // The main phone has no field for its kind: a number with 11 digits is a mobile phone.
    if (principal.valor !== principal.original.valor)
      principal.tipo = digitos(principal.valor).length === 11 ? 'C' : 'T';
    const doFormulario = [...telefones, ...emails];
    const retirados = [...this.excluidos].sort(
      (a, b) => Number(b.tipo === 'E') - Number(a.tipo === 'E'),
    );
    const pedido = sobreOAtual(this.ler(pessoa.numero), (atual) => {
      const { mantidos, excluidos } = contatosSobre(atual, doFormulario, retirados);
      return this.odontoService.PutDadosCadastrais(
        movimentacaoOdonto(pessoa.numero, null, mantidos, excluidos),
      );
    });
    const enviado = await this.envio.gravar(pedido);
    if (enviado && !this.envio.abandonado)
      this.concluirEm('/produtos/odonto-dados-cadastrais/sucesso');
  }

  private ler(numero: string): Observable<(BeneficiarioOdonto & ContatosOdonto) | null> {
    return this.odontoService
      .getFamilia(numero, false, true, true)
      .pipe(map((familia) => (familia && pessoaDoCartao(familia, numero)) ?? null));
  }

  private preencherFormulario(pessoa: ContatosOdonto): void {
    const contatos = lerContatosOdonto(pessoa);
    this.excluidos = [];
    for (const [nome, tipo] of [
      ['telefones', 'C'],
      ['emails', 'E'],
    ] as const) {
      const lista = this.form.controls[nome];
      lista.clear();
      for (const contato of contatos[nome]) lista.push(campoDeContato(contato));
      if (!lista.length) this.adicionarNovoCampo(lista, tipo);
    }
  }
}

function campoDeContato(original: ContatoOdonto) {
  return new FormGroup({
    original: new FormControl(original, { nonNullable: true }),
    tipo: new FormControl(original.tipo, { nonNullable: true }),
    valor: exigirDoQueMudar(
      [obrigatorio(original.valor)],
      original.tipo === 'E' ? regraDeEmail : regraDeTelefone(),
    ),
  });
}
