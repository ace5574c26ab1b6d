import type { FormFile } from './types';

export const formFile: FormFile = async ({ uri, name, type }) => {
  const picked = await (await fetch(uri)).blob();
  return new File([picked], name, { type });
};
