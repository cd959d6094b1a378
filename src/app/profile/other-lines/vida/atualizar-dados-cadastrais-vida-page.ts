import { Component, computed, inject, signal } from '@angular/core';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { type Observable, map, of, tap } from 'rxjs';

import { recurso } from '#core/http/consulta';
import { dadosSeHouver } from '#core/http/dados-da-resposta';
import { oQueMudou, sobreOAtual } from '#core/http/sobre-o-atual';
import { AuthService } from '#core/session/auth-service';
import { lerRegistroLocal } from '#core/storage/local-json';
import { formatarCpf } from '#core/text/cpf';
import { IllustrationSymbolPipe } from '#core/text/illustration-symbol-pipe';
import { juntar } from '#core/text/juntar';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { TitleCasePipe } from '#core/text/title-case-pipe';
import { CustomInputComponent } from '#ui/controls/custom-input/custom-input-component';
import { mascarar } from '#ui/controls/mascara/mascara';
import { EsperaComponent } from '#ui/display/estados/espera/espera-component';
import { VazioComponent } from '#ui/display/estados/vazio/vazio-component';
import { FichaComponent } from '#ui/display/ficha/ficha-component';
import { GenericHeaderComponent } from '#ui/display/headers/generic-header/generic-header-component';
import { type ApoliceVida, VidaService } from '../../../lines/life/vida-service';
import type { SeguradoVida } from '../../../lines/pension/dados-cadastrais';
import { EnviarComponent } from '../../shared/enviar-component';
import { ListaDePessoasComponent } from '../../shared/lista-de-pessoas-component';
import { PaginaDeCadastro } from '../../shared/pagina-de-cadastro';
import { PessoaComponent } from '../../shared/pessoa-component';
import { exigirDoQueMudar, obrigatorio, regraDeEmail, regraDeTelefone } from '../../shared/regras';
import { SecaoCadastralComponent } from '../../shared/secao-cadastral-component';
import { separarDdd } from '../../shared/textos';
import { dadosDoEndereco } from '../dados-do-endereco';
import { APOLICE_ESCOLHIDA } from './apolice-escolhida';

/** Lists the people on a life policy, then shows the registration of the one that the member chooses. */
@Component({
  selector: 'app-atualizar-dados-cadastrais-vida',
  imports: [
    CustomInputComponent,
    FichaComponent,
    EnviarComponent,
    EsperaComponent,
    GenericHeaderComponent,
    IllustrationSymbolPipe,
    IonContent,
    IonFooter,
    ListaDePessoasComponent,
    PessoaComponent,
    ReactiveFormsModule,
    SecaoCadastralComponent,
    TitleCasePipe,
    VazioComponent,
  ],
  templateUrl: './atualizar-dados-cadastrais-vida-page.html',
  host: { line: 'vida' },
})
export class AtualizarDadosCadastraisVidaPage extends PaginaDeCadastro {
  private readonly cpf = inject(AuthService).currentUserValue?.usuario.cpf ?? '';
  private readonly vidaService = inject(VidaService);

  protected readonly apolice = lerRegistroLocal<ApoliceVida>(APOLICE_ESCOLHIDA);
  readonly form = new FormGroup({
    email: obrigatorio(),
    telefone: obrigatorio(),
  });
  protected readonly pessoas = recurso({
    stream: () =>
      this.ler().pipe(
        map((segurados) =>
          segurados.map((segurado) => ({
            ...segurado,
            associado: segurado.numeroDocCliente,
            nome: segurado.nomeCivil,
          })),
        ),
        // Mostly the member is the only person on the policy: then skip the choice.
        tap((pessoas) => {
          if (pessoas.length === 1) this.escolher(pessoas[0]);
        }),
      ),
  });
  protected readonly segurado = signal<SeguradoVida | undefined>(undefined);
  protected readonly endereco = computed(() => {
    const local = this.segurado()?.enderecos?.at(0);
    if (!local?.nomeLogradouro) return undefined;
    return dadosDoEndereco({
      logradouro: local.nomeLogradouro,
      bairro: local.bairroEndereco,
      cidade: local.cidadeEndereco,
      estado: local.estadoEndereco,
      complemento: local.complementoEndereco,
      cep: local.numeroCEP,
    });
  });
  protected readonly formatarCpf = formatarCpf;
  protected readonly juntar = juntar;

  protected escolher(segurado: SeguradoVida): void {
    const { email, telefone } = this.form.controls;
    this.form.reset(contatosDe(segurado));
    exigirDoQueMudar([email], regraDeEmail);
    exigirDoQueMudar([telefone], regraDeTelefone());
    this.segurado.set(segurado);
  }

  protected enviar(): void {
    this.eventLogger.log('click_enviar_dados_cadastrais_saude_SV');
    this.onSubmit();
  }

  async submit(): Promise<void> {
    const segurado = this.segurado();
    if (!segurado) return;
    const { numeroDocCliente } = segurado;
    const mudancas = oQueMudou(this.form.getRawValue(), contatosDe(segurado));
    const atual = this.ler().pipe(
      map((todos) => todos.find((um) => mesmoCodigo(um.numeroDocCliente, numeroDocCliente))),
    );
    const pedido = sobreOAtual(atual, (registro) => {
      const registrado = registro.telefones?.at(0);
      const [ddd, numero] = mudancas.telefone
        ? separarDdd(mudancas.telefone)
        : [registrado?.numeroDDD, registrado?.numeroTelefone];
      return this.vidaService.putDadosCadastraisVida({
        nr_cnpj_cpf: numeroDocCliente,
        cd_proposta: this.apolice.grupo,
        ddd_telefone: ddd,
        telefone: numero,
        nm_email: mudancas.email ?? registro.emailCliente,
      });
    });
    const enviado = await this.envio.gravar(pedido);
    if (enviado && !this.envio.abandonado)
      this.concluirEm('/produtos/vida-dados-cadastrais/sucesso');
  }

  private ler(): Observable<SeguradoVida[]> {
    const { grupo } = this.apolice;
    return grupo
      ? dadosSeHouver(this.vidaService.getDadosCadastraisVida(this.cpf, grupo)).pipe(
          map((dados) => dados?.dadosPrincipais ?? []),
        )
      : of([]);
  }
}

function contatosDe({ emailCliente, telefones }: SeguradoVida) {
  const telefone = telefones?.at(0);
  return {
    email: emailCliente ?? '',
    telefone: telefone?.numeroTelefone
      ? mascarar(juntar('', telefone.numeroDDD, telefone.numeroTelefone), 'ddd')
      : '',
  };
}
