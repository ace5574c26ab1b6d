/** Settings of the sandbox process, read from its environment. */
export interface SandboxSettings {
  port: number;
  /** Address on which it listens. By default, only this machine can reach it. */
  host: string;
  /** Port of the bundler during `npm run dev`. Without it, the sandbox serves the browser build. */
  bundlerPort: number | null;
}

export const PORT_SETTING = 'SANDBOX_PORT';

function port(name: string, value: string): number {
  const number = Number(value);
  if (!/^\d+$/.test(value) || number > 65_535) {
    throw new Error(`The setting ${name} must be a port number from 0 to 65535, but is "${value}".`);
  }
  return number;
}

export function readSettings(environment: NodeJS.ProcessEnv): SandboxSettings {
  const bundler = environment.SANDBOX_BUNDLER_PORT;
  return {
    port: port(PORT_SETTING, environment[PORT_SETTING] ?? '4000'),
    host: environment.SANDBOX_HOST || '127.0.0.1',
    bundlerPort: bundler ? port('SANDBOX_BUNDLER_PORT', bundler) : null,
  };
}
