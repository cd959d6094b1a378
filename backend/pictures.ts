export function servePicture(name: string): Response {
  return new Response(`${name}`, { status: 404 });
}
