/** Sends to the sandbox what a service would have received from a phone, so that tests and developers can see it. */
export function keepRecord(service: string, name: string, data: unknown) {
  const body = JSON.stringify({ service, name, data });
  fetch('/__control/recorded', { method: 'POST', body, headers: { 'content-type': 'application/json' } }).catch(
    () => undefined,
  );
}
