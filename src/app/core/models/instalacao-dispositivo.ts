/** The registration of a phone for push messages. */
export interface InstalacaoDispositivo {
  installationId: string;
  platform: 'fcmv1' | 'apns';
  registrationId: string;
}
