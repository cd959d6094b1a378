export const GIF_TRANSPARENTE =
  'data:image/gif;base64,R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw==';

export const ICONE_USUARIO = 'assets/icon/user.svg';
