/** In the browser build the outside recorders are the sandbox's: it keeps what each service would have received. */
export function keepRecord(service: string, name: string, data: unknown) {
  const body = JSON.stringify({ service, name, data });
  fetch('/__control/recorded', { method: 'POST', body, headers: { 'content-type': 'application/json' } }).catch(
    () => undefined,
  );
}
