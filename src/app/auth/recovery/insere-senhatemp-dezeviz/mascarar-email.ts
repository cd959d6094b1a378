/** "first.last@example.com.br" is "f****.***t@e*****e.com.br"; what is no address stays as it is. */
export function setMaskEmail(email: string): string {
  if (!/^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email)) return email;
  const [local, dominio] = email.split('@');
  const [nome, ...resto] = dominio.split('.');
  return [`${adicionarAsterisco(local)}@${adicionarAsterisco(nome)}`, ...resto].join('.');
}

/** Leaves the first and the last character, and the punctuation. */
function adicionarAsterisco(texto: string): string {
  return texto.replace(/(?!^|.$)[^!#$%^&*(),.?:{}|<>@"]/g, '*');
}
