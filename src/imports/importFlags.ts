import { useEffect, useState } from 'react';
import { AbTestingUtils } from '@/services/abTesting';

const { VONTRA_IMPORT_FUND, VONTRA_GMAIL_AUTO_IMPORT } = AbTestingUtils.constants;

interface ImportFlags {
  /** Whether importing funds is switched on. */
  isOn: boolean;
  /** Whether importing from a mailbox is switched on. */
  hasMailbox: boolean;
}

const readFlag = (flag: string) =>
  AbTestingUtils.getAbValueForKey(flag, true).catch((error) => {
    console.warn(flag, error);
    return true;
  });

/** Reads the feature flags when the screen opens. Undefined until then. */
export function useImportFlags(): ImportFlags | undefined {
  const [flags, setFlags] = useState<ImportFlags>();
  useEffect(() => {
    let isShown = true;
    Promise.all([readFlag(VONTRA_IMPORT_FUND), readFlag(VONTRA_GMAIL_AUTO_IMPORT)]).then(([isOn, hasMailbox]) => {
      // If the server's flags lack these two, importing is on and importing from a mailbox is off.
      if (isShown) setFlags({ isOn: isOn === undefined || Boolean(isOn), hasMailbox: Boolean(hasMailbox) });
    });
    return () => {
      isShown = false;
    };
  }, []);
  return flags;
}
