/*
 * Lets a member log in with a signed token instead of a password. While logged in, the member
 * registers a public key, which is kept in memory; later the phone signs a token with the matching
 * private key, and the open route checks it against the stored one before it opens a session.
 */
import { type JsonWebKey, createPublicKey, verify } from 'node:crypto';

import { caminhos } from '#core/config/caminhos';
import { type Area, Refusal, perMember } from '../api.ts';
import { seconds } from '../dates.ts';
import { findMember } from '../members.ts';
import { openSession } from '../session.ts';

/**
 * One key per member: registering another phone replaces the key of the first.
 */
const device = perMember((): { publicKey?: JsonWebKey } => ({}));

/** Log-in with a key that the member's phone keeps. */
const fingerprint: Area = ({ tenant, people, open, get, post }) => {
  get('Login/status-biometria', ({ member }) => !!device(member).publicKey);

  post<{ publicKey: string }>('Login/cadastrar-biometria', ({ member, body }) => {
    device(member).publicKey = JSON.parse(body.publicKey) as JsonWebKey;
    return true;
  });

  post('Login/remover-biometria', ({ member }) => {
    delete device(member).publicKey;
    return true;
  });

  // There is no session yet, so the member is found by the `cpf` in the body. An unknown member,
  // one without a key and a token that fails the check all get the same refusal.
  open.post<{ cpf: string; token: string }>(caminhos.loginBiometria, ({ body }) => {
    const member = findMember(people, { cpf: body.cpf, tipoCredencial: 1 });
    const key = member && device(member).publicKey;
    if (!key || !isSignedBy(key, body.token, member.person.cpf)) {
      throw new Refusal('Não reconhecemos esta biometria. Entre com a sua senha.');
    }
    return openSession(member, tenant);
  });
};
export default fingerprint;

function isSignedBy(key: JsonWebKey, token: string, cpf: string): boolean {
  const [header = '', payload = '', signature = ''] = token.split('.');
  const { exp, unique_name } = JSON.parse(Buffer.from(payload, 'base64url').toString()) as {
    exp: number;
    unique_name: string;
  };
  // The token must be unexpired, name this member and be signed by the stored key. The signature
  // covers the first two parts exactly as received, so they must not be decoded and encoded again.
  // Only the public RSA fields of the key are used.
  return (
    exp > seconds() &&
    unique_name === cpf &&
    verify(
      'RSA-SHA256',
      Buffer.from(`${header}.${payload}`),
      createPublicKey({ key: { kty: key.kty, n: key.n, e: key.e }, format: 'jwk' }),
      Buffer.from(signature, 'base64url'),
    )
  );
}
