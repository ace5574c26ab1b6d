import type { Engine, Value } from './engine';
import type { NativeModule } from './nativeCode';

export type Answers = Record<string, Record<string, Value>>;

/** Reports a call that native code would reject: its module or function does not exist, or the arguments are wrong. */
export type ReportProblem = (text: string) => void;

interface Members {
  functions: NativeModule['functions'];
  properties?: Set<string>;
}

/** Calls that never resolve. `Phone` lists them when a test waits in vain. */
export const unanswered = new Set<string>();

/** An object with the functions of a native module. A function without an entry in `answers` never resolves. */
function simulate(
  name: string,
  { functions }: Members,
  answers: Record<string, Value>,
  engine: Engine,
  reportProblem: ReportProblem,
) {
  // Modules of the older bridge also have their constants as properties.
  const simulated: Record<string, Value> = engine.carry(answers.getConstants?.() ?? {});
  const known = new Map(functions);
  for (const key of Object.keys(answers)) {
    if (typeof answers[key] !== 'function') simulated[key] = engine.carry(answers[key]);
    else if (key !== 'getConstants' && !known.has(key)) reportProblem(`There is no ${name}.${key} to answer for`);
  }
  for (const [key, [fewest, most]] of known) {
    simulated[key] = (...args: Value[]) => {
      if (args.length < fewest || args.length > most) {
        reportProblem(
          `${name}.${key} takes ${fewest === most ? most : `${fewest} to ${most}`} arguments, not ${args.length}`,
        );
      }
      if (!(key in answers)) unanswered.add(`${name}.${key}`);
      if (!(key in answers)) return key === 'getConstants' ? engine.carry({}) : engine.run('new Promise(() => {})');
      return engine.carry(answers[key](...args));
    };
  }
  return simulated;
}

/** Empty, since the scripts have a default for each feature flag. */
const FLAGS = 'NativeReactNativeFeatureFlagsCxx';
const UNSUPPORTED = ['NativeIdleCallbacksCxx', 'NativeIntersectionObserverCxx'];

/** Finds native modules by name, those of React Native and those of Expo. */
export function bridge(
  code: Map<string, NativeModule>,
  answers: Answers,
  engine: Engine,
  reportProblem: ReportProblem,
  ExpoModule: new () => Value,
) {
  const made = new Map<string, Value>();
  const find = (name: string, expo: boolean) => {
    if (made.has(name)) return made.get(name);
    if (name === FLAGS) return engine.carry({});
    const module = code.get(name);
    const isThere = !UNSUPPORTED.includes(name) && (name in answers || (module && module.expo === expo));
    const functions =
      module?.functions ?? new Map(Object.keys(answers[name] ?? {}).map((key) => [key, [0, 9] as [number, number]]));
    const simulated = isThere ? simulate(name, { functions }, answers[name] ?? {}, engine, reportProblem) : null;
    const whole = simulated && expo ? Object.assign(new ExpoModule(), simulated) : simulated;
    made.set(name, whole);
    return whole;
  };
  return { find };
}
