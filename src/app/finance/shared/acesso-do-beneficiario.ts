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

/** What is asked for by CPF: without one the back end answers for whoever is logged in. */
const POR_CPF: readonly number[] = [
  TipoFuncionalidade.ExtratoDeCoparticipacao,
  TipoFuncionalidade.HistoricoDeUtilizacao,
  TipoFuncionalidade.InformeDeRendimentos,
];

/**
 * Follows the person whom a cooperative's page acts on, and asks for each card whether it has the
 * feature. For a field of the page; `C` are the switches of the feature's section.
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

  /** Switches that the opener has handed over go before the section's own. */
  constructor(funcionalidade: number, configuracaoRecebida?: () => string | undefined) {
    this.funcionalidade = funcionalidade;
    this.configuracaoRecebida = configuracaoRecebida;

    // The person may change on a page that lies on top: this one speaks up when it is back.
    const avisar = () => this.negado() && void this.bloqueio.openModalError();
    effect(() => {
      if (this.negado() && !this.pagina.classList.contains('ion-page-hidden')) untracked(avisar);
    });
    aoReabrir(avisar);
  }

  /** Empty where the CPF is not known. */
  cpfDe(pessoa: Beneficiario): string {
    return cpfDaPessoa(pessoa, this.usuario);
  }
}
