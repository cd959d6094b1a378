/*
 * Keeps each member's push registrations, which PUT adds or replaces and DELETE removes.
 */
import type { InstalacaoDispositivo } from '#core/models/instalacao-dispositivo';
import { type Area, Refusal, perMember } from '../api.ts';

const devices = perMember(() => new Map<string, InstalacaoDispositivo>());

/** The phones that push messages go to. */
const push: Area = ({ put, delete: remove }) => {
  put<InstalacaoDispositivo>('Push/register/', ({ member, body }) => {
    if (!body.installationId || !body.registrationId) throw new Refusal('Registro incompleto.');
    // Keyed by installation, so a phone that registers again replaces its entry instead of adding
    // a second one.
    devices(member).set(body.installationId, body);
    return true;
  });
  remove('Push/register/:id', ({ member, params }) => devices(member).delete(params.id ?? ''));
};
export default push;
