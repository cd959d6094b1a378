/*
 * Carries out what a member can do from the oral health assessment: leave for the chat, open the
 * dental plans, search for a dentist or get the survey. buscarDentistas first tries to put the
 * place in the address store and then opens the search, which opens even if the place couldn't be
 * found. temPesquisa only answers a question: the caller asks it before createSoluCXWidget, which
 * doesn't check the plan itself.
 */
import { DOCUMENT, Service, inject } from '@angular/core';

import { CmsService } from '#core/cms/cms-service';
import { LinkExternoService } from '#core/cms/link-externo-service';
import { environment } from '#core/config/environment';
import { ehAndroid } from '#core/config/plataforma';
import { EventLoggerService } from '#core/device/event-logger-service';
import { GeocodificadorService } from '#core/device/geocodificador-service';
import { SelecionarEnderecoGpsStoreService } from '#core/device/selecionar-endereco-gps-store-service';
import { dadosOuNada } from '#core/http/dados-da-resposta';
import { Endereco } from '#core/models/endereco';
import { NavegacaoService } from '#core/navigation/navegacao-service';
import { ModalService } from '#core/overlays/modal-service';
import { AuthService } from '#core/session/auth-service';
import { aindaAqui, marcarLugar } from '#core/state/ainda-aqui';
import { umaVez } from '#core/state/uma-vez';
import { imagemDoTema } from '#core/text/imagem-do-tema';
import type { FamiliaOdonto } from '../../lines/dental/familia-odonto';
import type { IndicacaoDeDentista } from './avaliacao-bucal';

/**
 * The links on Lisel's page: to her chat, a dentist, dental plans and a survey. Lisel is the virtual dental
 * consultant.
 */
@Service()
export class AcoesDaLiselService {
  private readonly authService = inject(AuthService);
  private readonly cmsService = inject(CmsService);
  private readonly documento = inject(DOCUMENT);
  private readonly enderecoStore = inject(SelecionarEnderecoGpsStoreService);
  private readonly eventLogger = inject(EventLoggerService);
  private readonly geocodificador = inject(GeocodificadorService);
  private readonly linkExternoService = inject(LinkExternoService);
  private readonly modalService = inject(ModalService);
  private readonly navegacaoService = inject(NavegacaoService);

  /**
   * Only asks for consent: the link opens when the member accepts the notice. Android gets the
   * internal browser, other platforms the external one.
   */
  abrirChatBot(link: string): void {
    const links = this.linkExternoService;
    const abrir = ehAndroid()
      ? links.abrirLinkEmNavegadorInterno
      : links.abrirLinkEmNavegadorExterno;
    void this.modalService.presentModal({
      imagerUrl: imagemDoTema('rocket-alert'),
      title: 'Você está saindo do app',
      description: `Toda interação feita no ambiente a seguir não será mais tratada ou controlada pela <strong>${environment.nomeTenant}</strong>.`,
      actions: [
        { label: 'Entendo e concordo', type: 'callback', callback: () => abrir(link) },
        {
          label: 'Voltar',
          type: 'callback',
          fill: 'outline',
          callback: () => this.eventLogger.log('click_fechar_modal_lisel_SV'),
        },
      ],
    });
  }

  readonly abrirCorretora = umaVez(async () => {
    this.eventLogger.log('click_conhecer_planos_lisel_SV');
    const link = await aindaAqui(
      dadosOuNada(this.authService.getUrlCorretoraDigitalMap('odonto', 'Pipe')),
    );
    // A missing or empty link ends in the error modal. The tap was logged before the request, so
    // it counts either way.
    if (link) this.linkExternoService.abrirLinkCorretora(link);
    else
      await this.modalService.showModalError(
        'Não foi possível abrir os planos. Tente novamente em instantes.',
      );
  });

  async buscarDentistas(
    indicacao: IndicacaoDeDentista,
    localPadrao?: string | null,
  ): Promise<void> {
    const aqui = marcarLugar();
    // An empty localizacao counts as missing, so localPadrao takes over. With neither, geocoding
    // is skipped.
    const local = indicacao.localizacao || localPadrao;
    // A failed geocoding ends as a console warning, so the search below still opens, just without
    // a new place in the store.
    if (local) await this.preencherLocal(local).catch(console.warn);
    // The mark was taken before the wait above. If it no longer holds, the search must not open on
    // top of whatever the member is doing now.
    if (!aqui()) return;
    // Empty strings and null become undefined, so the search gets no blank filters. If both are
    // filled in, especialistas wins over dentistSpecialist.
    await this.navegacaoService.avancar('/guia-odonto/busca', {
      queryParams: {
        codigoEspecialidade: indicacao.dentistSpecialistCode || undefined,
        especialidades: indicacao.especialistas || indicacao.dentistSpecialist || undefined,
      },
    });
  }

  /** The survey is only for certain dental plans. If the member has several families, the last one decides. */
  temPesquisa(familias: FamiliaOdonto[]): boolean {
    const familia = familias.at(-1);
    // If there is a holder, only the holder's plan counts; dependants are looked at only without
    // one. An empty list of families gives no people, and so false.
    const pessoas = familia?.titular ? [familia.titular] : (familia?.dependentes ?? []);
    // Only the first plan of a person is tested, in upper or lower case. "Dental 4.0" matches but
    // "Dental 400" doesn't, as the dot is escaped. A missing name becomes an empty string and
    // doesn't match.
    return pessoas.some(({ listaPlano }) => /plumo|4\.0/i.test(listaPlano?.plano?.[0]?.nome ?? ''));
  }

  /**
   * Keeps no record of earlier calls, so the caller must guard against repeats. Without a current
   * user, the name, email and CPF are undefined.
   */
  createSoluCXWidget(): void {
    const usuario = this.authService.currentUserValue?.usuario;
    const dia = new Date();
    this.cmsService.createScriptSolucx(this.documento, {
      name: usuario?.nome,
      email: usuario?.email,
      client_id: usuario?.cpf,
      cpf: usuario?.cpf,
      journey: 'ces_plumo',
      employee_id: '1',
      store_id: 'avaliacao_saude_bucal',
      transaction_id: Number(
        `${Math.random() * 99}${dia.getFullYear()}${dia.getMonth() + 1}${dia.getDate()}`,
      ),
    });
  }

  /** Fills in the place only if the search for it has exactly one result. */
  private async preencherLocal(texto: string): Promise<void> {
    const lugares = await this.geocodificador.forwardGeocode(texto);
    // With no result or several, the store keeps what it had: two towns of the same name, for
    // example, change nothing.
    if (lugares.length !== 1) return;
    const [{ endereco }] = lugares;
    const { latitude, longitude, cidade, estado } = endereco;
    const description = Endereco.toString(endereco);
    const lugar = { endereco, latitude, longitude, cidade, estado, description };
    this.enderecoStore.setEndereco('guiaOdontoEnderecoBusca', lugar);
  }
}
