import { useState } from 'react';
import { Image } from 'react-native';
import { useKeptAddress } from '@/kyc/useKeptAddress';
import { pickers } from '@/platform/pickers';
import { type KeptFile, keptFiles } from '@/services/keptFiles';
import { Button, TextView } from '@/ui/kit';
import { Exhibit } from './Exhibit';

const STORED = 'kept';

/** Stands in for the record in which a feature stores the paths of its files. */
const storedFile = (): KeptFile | undefined => JSON.parse(sessionStorage.getItem(STORED) ?? 'null') ?? undefined;

export function KeptFiles() {
  const [kept, setKept] = useState(storedFile);
  const address = useKeptAddress(kept?.path);
  const pick = async () => {
    const picked = await pickers.pickPhoto('library');
    if (!picked) return;
    const keptFile = await keptFiles.keep(picked);
    sessionStorage.setItem(STORED, JSON.stringify(keptFile));
    setKept(keptFile);
  };
  const signOut = async () => {
    await keptFiles.clear();
    setKept(undefined);
  };
  return (
    <Exhibit is="pickers and keptFiles: a picture that outlives a restart">
      <Button label="Pick a picture" onPress={() => void pick()} />
      <TextView testID="kept">{kept ? `${kept.fileName}, ${kept.size} bytes` : 'nothing yet'}</TextView>
      {address ? (
        <Image accessibilityLabel="The picked picture" source={{ uri: address }} style={{ width: 88, height: 60 }} />
      ) : null}
      <Button label="Sign out" mode="text" onPress={() => void signOut()} />
    </Exhibit>
  );
}
