import { ElementRef, computed, effect, inject, resource, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { BloquearComponentService } from '#core/cms/bloquear-component-service';
import { lerChaves } from '#core/cms/ler-chaves';
import { valorDe } from '#core/http/consulta';
import { SelecaoBeneficiarioStoreService } from '#core/member/selecao-beneficiario-store-service';
import type { Beneficiario } from '#core/models/beneficiario';
import { TipoFuncionalidade } from '#core/models/tipo-funcionalidade';
import { aoReabrir } from '#core/navigation/ao-voltar';
import { AuthService } from '#core/session/auth-service';
import { cpfDaPessoa } from '#core/session/usuario-logado';

/** These features are asked for by CPF. Without one the back end answers for the logged-in member. */
const POR_CPF: readonly number[] = [
  TipoFuncionalidade.ExtratoDeCoparticipacao,
  TipoFuncionalidade.HistoricoDeUtilizacao,
  TipoFuncionalidade.InformeDeRendimentos,
];

/**
 * Follows the person who is chosen on a cooperative's page, and asks for each card whether it has the feature.
 * It uses `inject`: create it in a field of the page. `C` are the switches in the configuration of the
 * feature's section.
 */
export class AcessoDoBeneficiario<C extends object = object> {
  private readonly bloqueio = inject(BloquearComponentService);
  private readonly usuario = inject(AuthService).currentUserValue?.usuario;
  private readonly pagina = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly funcionalidade: number;
  private readonly configuracaoRecebida?: () => string | undefined;

  readonly selecao = toSignal(inject(SelecaoBeneficiarioStoreService).getState());

  private readonly beneficiario = computed(() => this.selecao()?.beneficiarioSelecionado, {
    equal: (um, outro) => um?.numeroCarteira === outro?.numeroCarteira,
  });

  readonly secao = resource({
    params: () => this.beneficiario()?.numeroCarteira,
    loader: async ({ params }) =>
      (await this.bloqueio.validarAcesso(params, this.funcionalidade)) ?? null,
  });

  readonly negado = computed(() => this.secao.hasValue() && !this.secao.value());

  readonly semCpf = computed(() => {
    const pessoa = this.beneficiario();
    return POR_CPF.includes(this.funcionalidade) && !!pessoa && !this.cpfDe(pessoa);
  });

  /** The person, once the card is known to have the feature. */
  readonly liberado = computed(() =>
    this.secao.hasValue() && !this.negado() && !this.semCpf() ? this.beneficiario() : undefined,
  );

  readonly configuracao = computed(() => {
    const daSecao = valorDe(this.secao)?.configuracao;
    return lerChaves<C>(this.configuracaoRecebida?.() || daSecao);
  });

  /**
   * `configuracaoRecebida` gives the switches that the page was opened with. They come before those of the
   * section.
   */
  constructor(funcionalidade: number, configuracaoRecebida?: () => string | undefined) {
    this.funcionalidade = funcionalidade;
    this.configuracaoRecebida = configuracaoRecebida;

    // The member may choose another person on a page on top of this one. If that person's card lacks the
    // feature, say so when this page shows again.
    const avisar = () => this.negado() && void this.bloqueio.openModalError();
    effect(() => {
      if (this.negado() && !this.pagina.classList.contains('ion-page-hidden')) untracked(avisar);
    });
    aoReabrir(avisar);
  }

  /** Empty if the person's CPF is not known. */
  cpfDe(pessoa: Beneficiario): string {
    return cpfDaPessoa(pessoa, this.usuario);
  }
}
