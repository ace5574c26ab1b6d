import { StyleSheet, View } from 'react-native';
import { StatusTag } from '@/ui/widgets/StatusTag';
import { SIP_STATUS_TAGS } from './sipRules';

interface Props {
  status: string | null | undefined;
  isPrime: boolean | null | undefined;
  isOfPack: boolean | null | undefined;
}

const styles = StyleSheet.create({ tag: { alignSelf: 'flex-end' } });

/** The status and the kind of a SIP. */
export function SipTags({ status, isPrime, isOfPack }: Props) {
  const tag = status ? SIP_STATUS_TAGS[status] : undefined;
  return (
    <View style={{ gap: 4 }}>
      {isPrime ? <StatusTag is="accent" label="SIP+" style={styles.tag} /> : null}
      {tag ? <StatusTag {...tag} style={styles.tag} /> : null}
      {isOfPack ? <StatusTag is="strong" label="Pack SIP" style={styles.tag} /> : null}
    </View>
  );
}
