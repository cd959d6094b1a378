import {
  Component,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { type Observable, catchError, map, of } from 'rxjs';

import { CartaoSaudeService } from '#core/cms/cartao-saude-service';
import { environment } from '#core/config/environment';
import { ClipboardService } from '#core/device/clipboard-service';
import { recurso } from '#core/http/consulta';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { AvisoService } from '#core/overlays/aviso-service';
import { AuthService } from '#core/session/auth-service';
import { ehOMembro } from '#core/session/eh-o-membro';
import { ConfiguracaoService } from '#core/settings/configuracao-service';
import { type Dia, lerDia } from '#core/text/dia';
import { juntar } from '#core/text/juntar';
import { NumeroCartaoPipe } from '#core/text/numero-cartao-pipe';
import { StringUtils } from '#core/text/string-utils';
import { CustomSelectImageInputComponent } from '#ui/controls/custom-select-image-input/custom-select-image-input-component';
import { FalhaComponent } from '#ui/display/estados/falha/falha-component';
import {
  type ApoliceCartaoVirtual,
  type BeneficiarioCartaoVirtual,
  type CartaoVirtualResumo,
  type FamiliaOdonto,
  type SeguradoSaude,
  arrumarNome,
  estaParado,
  montarBeneficiarios,
} from './cartoes-virtuais';
import { LugarDosCartoesComponent } from './lugar-dos-cartoes-component';

interface Cartao extends CartaoVirtualResumo {
  linha: 'saude' | 'odonto' | 'vida';
  titulo: string;
  emblema: string;
  descricao: string;
  apolice?: ApoliceCartaoVirtual;
}

/** How long a card shows that its number was copied, in ms. */
const MARCA = 2000;

/**
 * The member cards of the insurer's lines (health, dental, life), side by side. Shows the cards of one person,
 * whom the member can change, or with `newLayout` those of the whole family.
 */
@Component({
  selector: 'orbel-home-cartao-virtual',
  imports: [
    CustomSelectImageInputComponent,
    FalhaComponent,
    LugarDosCartoesComponent,
    NumeroCartaoPipe,
  ],
  templateUrl: './orbel-home-cartao-virtual-component.html',
  styleUrl: './orbel-home-cartao-virtual-component.scss',
})
export class OrbelHomeCartaoVirtualComponent {
  private readonly avisoService = inject(AvisoService);
  private readonly cartaoSaudeService = inject(CartaoSaudeService);
  private readonly clipboardService = inject(ClipboardService);
  private readonly configuracaoService = inject(ConfiguracaoService);
  private readonly navegacaoService = inject(NavegacaoService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;

  readonly seguradosSaude = input<readonly SeguradoSaude[] | null>();
  readonly seguradosOdonto = input<readonly FamiliaOdonto[] | null>();
  readonly apolicesVida = input<readonly ApoliceCartaoVirtual[] | null>();
  /** A contract, or the card number of its holder. If set, only people who belong to it are shown. */
  readonly contratoSelecionado = input<string | null>();
  readonly newLayout = input(false, { transform: booleanAttribute });
  readonly isLoading = input(false, { transform: booleanAttribute });
  /**
   * More cards are still loading: the first one doesn't take the whole width, so that it won't shrink later.
   */
  readonly faltamCartoes = input(false, { transform: booleanAttribute });
  readonly hasError = input(false, { transform: booleanAttribute });
  /** Loads the health cards again before the list of people opens. */
  readonly atualizarCarteirinhaFn = input<(() => Observable<unknown>) | null>();

  readonly onBeneficiariosLoaded = output<CartaoVirtualResumo[]>();
  readonly onClickRefresh = output();

  private readonly pessoas = computed(() =>
    montarBeneficiarios(
      this.seguradosSaude() ?? [],
      this.seguradosOdonto() ?? [],
      this.contratoSelecionado(),
    ),
  );
  private readonly avatares = recurso({
    // The health insurer's app shows no pictures in this list.
    params: () => (environment.tenant === 'dezeviz' ? '' : cpfsDe(this.pessoas())) || undefined,
    stream: ({ params }) =>
      this.configuracaoService.getAvatares(params).pipe(
        map(({ data }) => new Map(data.map((um) => [lerDia(um.dataNascimento), um.avatar]))),
        catchError(() => of(new Map<Dia | null, string>())),
      ),
  });
  protected readonly beneficiarios = computed(() => {
    const avatares = this.avatares.value();
    const { usuario } = this;
    return this.pessoas().map((pessoa) => ({
      ...pessoa,
      // Only this list uses the member's social name. The cards keep the name in the register, which a
      // reception desk needs.
      nome: (ehOMembro(pessoa, usuario) && arrumarNome(usuario?.nomeSocial)) || pessoa.nome,
      avatar: avatares?.get(pessoa.dataNascimento),
    }));
  });

  /**
   * The person whose cards are shown: at first the member. The choice stays when the cards are loaded again.
   */
  private readonly selecionado = linkedSignal<
    BeneficiarioCartaoVirtual[],
    BeneficiarioCartaoVirtual | undefined
  >({
    source: this.beneficiarios,
    computation: (pessoas, antes) =>
      // Compare the birth date as well: father and son may have the same name.
      pessoas.find(
        ({ nome, dataNascimento }) =>
          nome === antes?.value?.nome && dataNascimento === antes.value.dataNascimento,
      ) ?? pessoas.find((pessoa) => ehOMembro(pessoa, this.usuario)),
  });
  private readonly escolha = viewChild(CustomSelectImageInputComponent);

  protected readonly cartoes = computed((): Cartao[] => {
    const selecionado = this.selecionado();
    const todos = this.newLayout();
    // The chosen person's cards come first: at the beginning those of the member.
    const outros = todos ? this.beneficiarios().filter((pessoa) => pessoa !== selecionado) : [];
    const donos = selecionado ? [selecionado, ...outros] : outros;
    const saude = donos.flatMap(({ cartoes }) => cartoes.saude).map(cartaoSaude);
    const odonto = donos.flatMap(({ cartoes }) => cartoes.odonto).map(cartaoOdonto);
    const doMembro = todos || !selecionado || ehOMembro(selecionado, this.usuario);
    return [
      ...(environment.tenant === 'odonto' ? [...odonto, ...saude] : [...saude, ...odonto]),
      ...(doMembro ? (this.apolicesVida() ?? []).map((apolice) => this.cartaoVida(apolice)) : []),
    ].sort((um, outro) => Number(estaParado(um)) - Number(estaParado(outro)));
  });

  protected readonly estaParado = estaParado;
  protected readonly juntar = juntar;
  /** The card number that was just copied. */
  protected readonly copyCode = signal('');
  private marca?: ReturnType<typeof setTimeout>;

  constructor() {
    effect(() => {
      const pessoas = this.pessoas();
      const anunciar = (linha: 'saude' | 'odonto') =>
        this.onBeneficiariosLoaded.emit(pessoas.flatMap(({ cartoes }) => cartoes[linha]));
      // Emit even an empty list: nobody may belong to the contract.
      if (this.seguradosSaude()?.length) anunciar('saude');
      if (this.seguradosOdonto()?.length) anunciar('odonto');
    });
    effect(() => {
      const escolha = this.escolha();
      const selecionado = this.selecionado();
      untracked(() => escolha?.setValue(selecionado));
    });
  }

  protected escolher(pessoa: unknown): void {
    this.selecionado.set(pessoa as BeneficiarioCartaoVirtual);
  }

  protected abrir({ linha, numero, apolice }: Cartao): void {
    if (linha === 'saude') {
      void this.cartaoSaudeService.cartaoBloqueadoDesatualizado(
        numero,
        'saude-seguradora-carteiras',
      );
    } else if (apolice) {
      const { numeroCertificado, numeroProposta, numeroApolice } = apolice;
      // A policy without a certificate has `null` in its place.
      const certificado = numeroCertificado || null;
      const rota = ['/produtos/vida-carteira', certificado, numeroProposta, numeroApolice];
      void this.navegacaoService.avancar(rota);
    } else {
      void this.navegacaoService.avancar(['/produtos/odonto-carteira', numero]);
    }
  }

  protected openToken(numero: string): void {
    void this.navegacaoService.avancar(['/produtos/saude-seguradora-carteira', numero], {
      queryParams: { exibirToken: 'true' },
    });
  }

  /** Copies what a reception desk asks for: name, type, number and plan. With `newLayout` only the number. */
  protected async copiar({ nome, tipo, numero, plano }: Cartao): Promise<void> {
    const texto = this.newLayout() ? numero : [nome, tipo, numero, plano].join('\n');
    try {
      await this.clipboardService.copy(texto);
    } catch {
      void this.avisoService.mostrar('Não foi possível copiar. Toque e segure o número.');
      return;
    }
    this.copyCode.set(numero);
    clearTimeout(this.marca);
    this.marca = setTimeout(() => this.copyCode.set(''), MARCA);
  }

  protected clickRefresh(): void {
    this.onClickRefresh.emit();
  }

  private cartaoVida(apolice: ApoliceCartaoVirtual): Cartao {
    const { numeroApolice, nomeProduto } = apolice;
    const plano = this.newLayout() ? StringUtils.toTitleCase(nomeProduto) : nomeProduto;
    return {
      linha: 'vida',
      titulo: 'Vida',
      emblema: 'fa-hand-holding-heart',
      nome: arrumarNome(this.usuario?.nome),
      tipo: 'Apólice',
      numero: numeroApolice,
      plano,
      descricao: juntar(' · ', 'Apólice', plano),
      apolice,
    };
  }
}

function cartaoSaude(cartao: CartaoVirtualResumo): Cartao {
  return {
    ...cartao,
    linha: 'saude',
    titulo: 'Saúde',
    emblema: 'fa-heart-pulse',
    descricao: descrever(cartao),
  };
}

function cartaoOdonto(cartao: CartaoVirtualResumo): Cartao {
  return {
    ...cartao,
    linha: 'odonto',
    titulo: 'Odonto',
    emblema: 'fa-tooth',
    descricao: descrever(cartao),
  };
}

/** The text below the card's title. If the plan has ended, its state comes first. */
function descrever(cartao: CartaoVirtualResumo): string {
  const { tipo, plano, situacao } = cartao;
  return juntar(
    ' · ',
    estaParado(cartao) && StringUtils.toTitleCase(situacao),
    tipo,
    StringUtils.toTitleCase(plano),
  );
}

function cpfsDe(pessoas: readonly BeneficiarioCartaoVirtual[]): string {
  return pessoas.flatMap(({ cpf }) => cpf ?? []).join('-');
}
