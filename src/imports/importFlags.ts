import { useEffect, useState } from 'react';
import { AbTestingUtils } from '@/services/abTesting';

const { VONTRA_IMPORT_FUND, VONTRA_GMAIL_AUTO_IMPORT } = AbTestingUtils.constants;

interface ImportFlags {
  /** False while funds cannot be imported at all. */
  isOn: boolean;
  /** Whether a mailbox may be read for statements. */
  hasMailbox: boolean;
}

const readFlag = (flag: string) =>
  AbTestingUtils.getAbValueForKey(flag, true).catch((error) => {
    console.warn(flag, error);
    return true;
  });

/** Read once for each opening of a screen; nothing until then. */
export function useImportFlags(): ImportFlags | undefined {
  const [flags, setFlags] = useState<ImportFlags>();
  useEffect(() => {
    let isShown = true;
    Promise.all([readFlag(VONTRA_IMPORT_FUND), readFlag(VONTRA_GMAIL_AUTO_IMPORT)]).then(([isOn, hasMailbox]) => {
      // Where the server names flags but not this one, importing is on and reading mailboxes is off.
      if (isShown) setFlags({ isOn: isOn === undefined || Boolean(isOn), hasMailbox: Boolean(hasMailbox) });
    });
    return () => {
      isShown = false;
    };
  }, []);
  return flags;
}
