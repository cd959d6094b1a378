import { desfechoDesconhecido } from '#core/http/desfecho';
import type { ModalProps } from '#core/models/modal-props';
import { lerDataNaClinica } from '#core/text/dayjs';
import { StringUtils } from '#core/text/string-utils';
import { digitosTelefone, formatarTelefone } from '#core/text/telefone';
import { telefonesInvalidos } from '#core/text/validators';
import { cartaoDe } from '#ui/display/cards/paciente/paciente';
import type { StatusBadgeConfig } from '#ui/display/cards/status-badge/status-badge-component';
import type { BadgeSituacaoTeleconsulta } from './wizard/models/atendimento-teleconsulta';

/** "CLINICA_GERAL" becomes "Clinica Geral". */
export function nomeLegivel(nome: string | null | undefined): string {
  return StringUtils.toTitleCase(StringUtils.semSublinhados(nome));
}

/** Empty if the practice only bears the doctor's own name. */
export function unidadeLegivel(unidade?: string | null, medico?: string | null): string {
  const iguais = unidade?.trim().localeCompare(medico?.trim() ?? '', 'pt', { sensitivity: 'base' });
  return iguais === 0 ? '' : (unidade ?? '');
}

export function cartaoLegivel(numero: string | undefined): string {
  return cartaoDe({ codigo: numero, pessoa: {} });
}

/** Such as "05 jan 2026 - 14:30". Empty for the year 1, which some systems send if they have no date. */
export function momentoLegivel(momento: string | null | undefined): string {
  const data = lerDataNaClinica(momento ?? '');
  const existe = data.isValid() && new Date().getFullYear() - data.year() < 50;
  return existe ? data.format('DD MMM YYYY [-] HH:mm') : '';
}

/** A badge in the colours of the first situation that contains the code. */
export function badgeDaTeleconsulta(
  situacoes: readonly BadgeSituacaoTeleconsulta[] | null | undefined,
  codigo: string | undefined,
  text: string | undefined,
): StatusBadgeConfig {
  const { icon, textColor, backgroundColor } =
    situacoes?.find(({ valor }) => valor?.includes(String(codigo))) ?? {};
  return { text, icon, textColor, backgroundColor };
}

/** A window that only its "OK" button closes. */
export function comOk(props: ModalProps, callback?: () => unknown): ModalProps {
  return {
    ...props,
    showCloseButton: false,
    actions: [{ label: 'OK', type: 'callback', callback: () => void callback?.() }],
  };
}

/**
 * For a consultation whose room has no URL yet. There is no common room to open instead, since patients would
 * meet in it.
 */
export function salaNaoPronta(tentarNovamente: () => unknown): ModalProps {
  return {
    title: 'A sala ainda não está pronta',
    description: 'Ela abre perto do horário da consulta.',
    actions: [
      { label: 'Tentar novamente', type: 'callback', callback: () => void tentarNovamente() },
      { label: 'Fechar', type: 'dismiss', fill: 'outline' },
    ],
  };
}

/** What is wrong with a patient's contact, in the words of the request forms. */
export function falhaNoContato(email: string, telefone: string): string | undefined {
  if (!email) return 'Informe um e-mail para prosseguir';
  if (!telefone) return 'Informe um telefone celular para prosseguir';
  if (telefonesInvalidos.includes(telefone.slice(5, 15)))
    return 'Informe um telefone celular válido para prosseguir';
  return undefined;
}

export const DADOS_INVALIDOS =
  'Ocorreu um erro ao processar os dados.<br>Confira as informações e tente novamente.';

/** For a request that may have arrived, though its answer didn't. */
export function semResposta(erro: unknown): string | undefined {
  return desfechoDesconhecido(erro)
    ? 'A conexão caiu e não sabemos se o pedido foi recebido. Confira suas consultas antes de tentar novamente.'
    : undefined;
}

/** The phone number if it has an area code, otherwise an empty text. */
export function telefoneDoCadastro(telefone: string | null | undefined): string {
  return [10, 11].includes(digitosTelefone(telefone).length) ? formatarTelefone(telefone) : '';
}
