import { logError } from '@/services/errors';
import type { RendererFunctionsHandler } from '@/workflow/types';
import { app } from './app';
import type { Call, RendererFunction } from './call';
import { documents } from './documents';
import { downloads } from './downloads';
import { forms } from './forms';
import { intermediary } from './intermediary';
import { lists } from './lists';
import { lookups } from './lookups';
import { searches } from './searches';
import { selections } from './selections';
import { tracking } from './tracking';
import { unfinishedReports } from './unfinishedReports';

/** All functions that canvases can call, by name. */
export const functions: { [name: string]: RendererFunction } = {
  ...app,
  ...documents,
  ...downloads,
  ...forms,
  ...intermediary,
  ...lists,
  ...lookups,
  ...searches,
  ...selections,
  ...tracking,
  ...unfinishedReports,
};

/** Functions that can be called without arguments: they read the tapped row, or have defaults. */
const withoutArguments = [
  'ItrGenerateOtp',
  'SetEmployerInfo',
  'SetIfscBankInfo',
  'SetSelectedIsinResult',
  'SetSelectedPlatformInfo',
  'SetSelectedLifeCycleTrackInfo',
  'ShowRatingBottomSheet',
];

/** Calls a function for a canvas without waiting for its result. Throws if the name is unknown. */
export const handleRendererFunctions: RendererFunctionsHandler = (runtime, action, component) => {
  const { functionName, functionArguments } = action;
  if (!Object.hasOwn(functions, functionName)) throw new Error(`The app has no function "${functionName}"`);
  if (!functionArguments?.length && !withoutArguments.includes(functionName)) return;
  const run = functions[functionName] as (call: Call, ...args: unknown[]) => unknown;
  const result = run({ runtime, component }, ...(functionArguments ?? []));
  if (result instanceof Promise) result.catch((error) => logError(error, { message: functionName }));
};
