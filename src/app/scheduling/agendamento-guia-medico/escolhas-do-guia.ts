import { Service, computed, inject, linkedSignal, signal } from '@angular/core';
import { map } from 'rxjs';

import { SEM_AVISOS } from '#core/http/cabecalhos';
import { listaDe, recurso, valorDe } from '#core/http/consulta';
import { exigirLista, exigirResposta } from '#core/http/dados-da-resposta';
import type { Dia } from '#core/text/dia';
import { mesmoCodigo } from '#core/text/mesmo-codigo';
import { StringUtils } from '#core/text/string-utils';
import type { ClinicalStaff, HorarioAgenda } from '../agendamento';
import { AgendamentoService } from '../agendamento-service';
import { DadosAgendamentoStore } from '../dados-agendamento-store';
import { diasLivres, horariosDoDia } from '../dias-da-agenda';
import type { Marcacao } from '../marcacao';
import { ModalidadeAtendimento } from '../modalidade-atendimento';
import type { BuscaReagendamento } from '../pedidos';
import { especialidadesAtendidas } from './prestador-do-guia';

export interface Segurado {
  codigo: string;
  pessoa: { cpf: string; nome: string };
}

/**
 * The member's choices for a booking with a provider of the guide. A change resets the choices that come after
 * it.
 */
@Service({ autoProvided: false })
export class EscolhasDoGuia {
  private readonly agendamentoService = inject(AgendamentoService);
  readonly guia = inject(DadosAgendamentoStore).getSnapshot().agendamento;

  readonly segurado = signal<Segurado | undefined>(this.guia.beneficiarioSelecionado?.segurado);
  readonly elegibilidades = signal(this.guia.especialidadesElegiveis ?? []);

  private readonly atendidas = computed(() =>
    especialidadesAtendidas(this.elegibilidades(), this.guia),
  );
  readonly especialidades = computed(() => this.atendidas().opcoes);
  readonly especialidade = linkedSignal(() => this.atendidas().sugerida);

  readonly profissionais = recurso({
    params: () => {
      const [segurado, especialidade] = [this.segurado(), this.especialidade()];
      return segurado && especialidade && { segurado, especialidade };
    },
    stream: ({ params: { segurado, especialidade } }) =>
      this.agendamentoService
        .getProfissionaisClinicalStaff(
          segurado.pessoa.cpf,
          this.guia.prestador?.codigoBusca ?? '',
          especialidade.codeTop,
          segurado.codigo,
        )
        .pipe(
          map((resposta) =>
            exigirLista(resposta).map(({ clinicalStaff }) => ({
              ...clinicalStaff,
              name: StringUtils.toTitleCase(clinicalStaff.name),
            })),
          ),
        ),
  });
  readonly profissional = linkedSignal((): ClinicalStaff | undefined => {
    const lista = listaDe(this.profissionais);
    return lista.length === 1
      ? lista[0]
      : lista.find(({ code }) => mesmoCodigo(code, this.guia.prestador?.clinicalStaff?.code));
  });

  readonly modalidades = computed(
    () => this.profissional()?.attendanceTypeAol?.map(({ codeAol }) => codeAol) ?? [],
  );
  readonly modalidade = linkedSignal(() =>
    this.modalidades().length === 1 ? this.modalidades()[0] : undefined,
  );
  readonly telemedicina = computed(() =>
    mesmoCodigo(this.modalidade(), ModalidadeAtendimento.Telemedicina),
  );

  readonly agenda = recurso({
    paraEscolher: true,
    params: (): BuscaReagendamento | undefined => {
      const [segurado, especialidade, profissional, formaAtendimento] = [
        this.segurado(),
        this.especialidade(),
        this.profissional(),
        this.modalidade(),
      ];
      if (!segurado || !especialidade || !profissional || formaAtendimento === undefined)
        return undefined;
      return {
        formaAtendimento,
        carteira: segurado.codigo,
        codigoTipoProfissional: profissional.professionalTypeCodeAol,
        descricaoTipoProfissional: profissional.professionalTypeDescriptionAol,
        codigoEspecialidade: especialidade.codeAol,
        descricaoEspecialidade: especialidade.nameAol,
        codigoProfissional: profissional.codeProfessionalAol,
        nomeProfissional: profissional.name,
      };
    },
    stream: ({ params }) =>
      this.agendamentoService.postBuscaReagendamentoProfissional(params, ...SEM_AVISOS).pipe(
        // The back end may answer with the professional's agenda at another place: ignore that one.
        map((resposta) => {
          const agenda = exigirResposta(resposta);
          return mesmoCodigo(agenda?.profissional?.codProfissional, params.codigoProfissional) &&
            mesmoCodigo(agenda?.local?.codLocal, this.guia.prestador?.localCodeAol)
            ? agenda
            : null;
        }),
      ),
  });
  private readonly datas = computed(() => valorDe(this.agenda)?.listaDatasComHorarios);
  readonly dias = computed(() => diasLivres(this.datas()));
  readonly dia = linkedSignal<Dia[], Dia | undefined>({
    source: this.dias,
    computation: (dias, antes) => dias.find((dia) => dia === antes?.value),
  });
  readonly horarios = computed(() => horariosDoDia(this.datas(), this.dia()));
  readonly horario = linkedSignal<HorarioAgenda[], HorarioAgenda | undefined>({
    source: this.horarios,
    computation: (horarios, antes) =>
      horarios.find(({ horAtendimento }) => horAtendimento === antes?.value?.horAtendimento),
  });

  readonly marcacao = computed((): Marcacao | undefined => {
    const [segurado, horario] = [this.segurado(), this.horario()];
    const agenda = valorDe(this.agenda);
    return segurado && agenda && horario
      ? { carteira: segurado.codigo, agenda, horario }
      : undefined;
  });
}
