const KINDS = /^(https?|mailto|tel):/i;

export function assertOpenable(address: string): void {
  if (!KINDS.test(address.trim())) throw new Error(`The app opens no addresses of this kind: ${address.split(':')[0]}`);
}
