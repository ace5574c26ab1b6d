import type { Engine, Value } from './engine';
import type { NativeModule } from './nativeCode';

export type Answers = Record<string, Record<string, Value>>;

/** Calls that no native code would take: a module or a function that does not exist, or wrong arguments. */
export type Complain = (text: string) => void;

interface Members {
  functions: NativeModule['functions'];
  properties?: Set<string>;
}

/** Calls that the app may still wait for. */
export const unanswered = new Set<string>();

/** An object with the functions that a native module has. What has no answer is never answered, as a dismissed dialog. */
function play(
  name: string,
  { functions }: Members,
  answers: Record<string, Value>,
  engine: Engine,
  complain: Complain,
) {
  // Modules of the older bridge show their constants as properties too.
  const played: Record<string, Value> = engine.carry(answers.getConstants?.() ?? {});
  const known = new Map(functions);
  for (const key of Object.keys(answers)) {
    if (typeof answers[key] !== 'function') played[key] = engine.carry(answers[key]);
    else if (key !== 'getConstants' && !known.has(key)) complain(`There is no ${name}.${key} to answer for`);
  }
  for (const [key, [fewest, most]] of known) {
    played[key] = (...args: Value[]) => {
      if (args.length < fewest || args.length > most) {
        complain(
          `${name}.${key} takes ${fewest === most ? most : `${fewest} to ${most}`} arguments, not ${args.length}`,
        );
      }
      if (!(key in answers)) unanswered.add(`${name}.${key}`);
      if (!(key in answers)) return key === 'getConstants' ? engine.carry({}) : engine.run('new Promise(() => {})');
      return engine.carry(answers[key](...args));
    };
  }
  return played;
}

/** The scripts know a default for each feature that a build may switch. */
const FLAGS = 'NativeReactNativeFeatureFlagsCxx';
const LEFT_OUT = ['NativeIdleCallbacksCxx', 'NativeIntersectionObserverCxx'];

/** What the scripts reach as native modules, of both kinds. */
export function bridge(
  code: Map<string, NativeModule>,
  answers: Answers,
  engine: Engine,
  complain: Complain,
  ExpoModule: new () => Value,
) {
  const made = new Map<string, Value>();
  const find = (name: string, expo: boolean) => {
    if (made.has(name)) return made.get(name);
    if (name === FLAGS) return engine.carry({});
    const module = code.get(name);
    const isThere = !LEFT_OUT.includes(name) && (name in answers || (module && module.expo === expo));
    const functions =
      module?.functions ?? new Map(Object.keys(answers[name] ?? {}).map((key) => [key, [0, 9] as [number, number]]));
    const played = isThere ? play(name, { functions }, answers[name] ?? {}, engine, complain) : null;
    const whole = played && expo ? Object.assign(new ExpoModule(), played) : played;
    made.set(name, whole);
    return whole;
  };
  return { find };
}
