/** The sandbox serves this page; its web pages live on the next port, so that they are another origin. */
export function sandboxOrigin(offset = 0) {
  const { protocol, hostname, port } = globalThis.location;
  return `${protocol}//${hostname}:${Number(port || 80) + offset}`;
}
