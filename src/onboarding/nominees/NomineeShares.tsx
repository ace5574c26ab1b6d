import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { Button, Card, Divider, Input, TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { CaptionedValue } from '@/ui/widgets/CaptionedValue';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { NOMINEE_SLOTS, type NomineeListItem } from './nomineeRecord';
import { type Shares, shareProblems, shareText, storedShares, totalProblem, totalShare } from './shares';

interface Props {
  nominees: readonly NomineeListItem[];
  /** False after the first investment, since the fund houses then have the nominees. */
  canEdit: boolean;
  isSaving: boolean;
  /** The typed shares that are not saved yet. The parent keeps them while the form of a nominee is open. */
  typed: Shares;
  onTyped: (change: (now: Shares) => Shares) => void;
  onEdit: (slot: number) => void;
  onAdd: () => void;
  /**
   * Resolves with the server's messages by slot: none if all was saved. Undefined if saving failed for another reason.
   */
  onUpdate: (shares: Shares) => Promise<Readonly<Record<number, string>> | undefined>;
}

export const MOST_NOMINEES = 'You have added the maximum number of nominees (3)';

const styles = StyleSheet.create({
  page: { padding: DIMENS.margin, gap: DIMENS.marginMedium },
  total: { padding: DIMENS.paddingMedium, borderRadius: DIMENS.radius8, gap: DIMENS.smallMargin },
  card: { gap: DIMENS.marginMedium },
  head: { flexDirection: 'row', gap: DIMENS.margin },
  fact: { flex: 1, gap: DIMENS.tinyMargin },
  share: { flexDirection: 'row', alignItems: 'flex-end', gap: DIMENS.marginMedium },
  field: { flex: 1 },
  button: { margin: 0 },
  // Has room for the spinner, which would otherwise make the field beside it smaller.
  update: { margin: 0, paddingHorizontal: 0, width: 88 },
  most: { textAlign: 'center' },
});

const Fact = ({ caption, value }: { caption: string; value?: string | null }) =>
  value ? <CaptionedValue caption={caption} style={styles.fact} value={value} /> : null;

/** The stored total, and an error while the typed shares do not add up to 100%. */
function Total({ percent, typed, shareless }: { percent: number; typed: number; shareless: readonly string[] }) {
  const theme = useTheme();
  const isWhole = percent === 100;
  return (
    <View
      style={[styles.total, { backgroundColor: theme[isWhole && shareless.length === 0 ? Color.BG2 : Color.TagBG] }]}
    >
      <TextView type={TextType.Action}>{`Total nominee share: ${percent}%`}</TextView>
      {isWhole ? null : (
        <TextView color={Color.WarningText1} type={TextType.Body3}>
          Note: Total nominee share should equal 100%
        </TextView>
      )}
      {shareless.map((name) => (
        <TextView color={Color.WarningText1} key={name} type={TextType.Body3}>
          {`${name} has no share yet`}
        </TextView>
      ))}
      {typed === 100 || typed === percent ? null : (
        <TextView accessibilityLiveRegion="polite" color={Color.Error} type={TextType.Body3}>
          {totalProblem(typed)}
        </TextView>
      )}
    </View>
  );
}

interface CardProps {
  nominee: NomineeListItem;
  share: string;
  error?: string;
  canUpdate: boolean;
  isSaving: boolean;
  onShare: (share: string) => void;
  onUpdate: () => void;
  onEdit?: () => void;
}

function NomineeCard({ nominee, share, error, canUpdate, isSaving, onShare, onUpdate, onEdit }: CardProps) {
  const number = nominee.sequenceNumber + 1;
  const stored = shareText(nominee.nomineePercentageShare);
  return (
    <Card padding={DIMENS.paddingMedium}>
      <View style={styles.card}>
        <View style={styles.head}>
          <Fact caption="Nominee Name" value={nominee.nomineeName} />
          {onEdit ? (
            <Touchable
              accessibilityLabel={`Edit Nominee ${number}`}
              hitSlop={12}
              onPress={onEdit}
              trackingData={{ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: `Edit Nominee ${number}` } }}
            >
              <TextView color={Color.Primary} type={TextType.Action}>
                Edit Nominee
              </TextView>
            </Touchable>
          ) : null}
        </View>
        <View style={styles.head}>
          <Fact caption="Nominee DOB" value={nominee.nomineeDateOfBirth} />
          <Fact caption="Relation" value={nominee.nomineeRelation} />
        </View>
        <Divider />
        <View style={styles.share}>
          <View style={styles.field}>
            <Input
              holds="number"
              label="Nominee Share Percentage"
              onChangeText={onShare}
              placeholder="Enter percentage (e.g. 100)"
              selectTextOnFocus
              showPlaceholder
              trackingData={{ extraInfo: { label: `Nominee ${number} Percentage Share` } }}
              value={share}
            />
          </View>
          <Button
            disabled={!canUpdate}
            isBusy={isSaving}
            label="Update"
            mode="outlined"
            onPress={onUpdate}
            style={styles.update}
            trackingData={{ extraInfo: { label: `Update Nominee ${number} Percentage` } }}
          />
        </View>
        {error ? (
          <TextView accessibilityLiveRegion="polite" color={Color.Error} type={TextType.Body3}>
            {error}
          </TextView>
        ) : null}
        {stored ? (
          <TextView color={Color.Text2} type={TextType.Body3}>
            {`Current share: ${stored}%`}
          </TextView>
        ) : null}
      </View>
    </Card>
  );
}

/** The name of a nominee, with the date of birth if another one has the same name. */
function nameAmong({ nomineeName, nomineeDateOfBirth }: NomineeListItem, nominees: readonly NomineeListItem[]): string {
  const hasNamesake = nominees.filter((other) => other.nomineeName === nomineeName).length > 1;
  return (hasNamesake ? [nomineeName, nomineeDateOfBirth] : [nomineeName]).filter(Boolean).join(', ');
}

const without = <T,>(record: Readonly<Record<number, T>>, slot: number) =>
  Object.fromEntries(Object.entries(record).filter(([key]) => Number(key) !== slot));

const changedSince = (sent: Shares, typed: Shares): Shares =>
  Object.fromEntries(Object.entries(typed).filter(([slot, share]) => share !== sent[Number(slot)]));

/** The stored nominees and their shares. */
export function NomineeShares(props: Props) {
  const { nominees, canEdit, isSaving, typed, onTyped, onEdit, onAdd, onUpdate } = props;
  const [problems, setProblems] = useState<Readonly<Record<number, string>>>({});
  const stored = storedShares(nominees);
  const shares = { ...stored, ...typed };
  const isWhole = totalShare(shares) === 100;
  const shareless = nominees.filter(({ sequenceNumber }) => !Number(stored[sequenceNumber]));

  const update = async () => {
    const found = shareProblems(shares);
    setProblems(found);
    if (Object.keys(found).length > 0) return;
    const refused = await onUpdate(shares);
    if (!refused) return;
    setProblems(refused);
    // What the user has typed since then is still to be saved.
    if (Object.keys(refused).length === 0) onTyped((now) => changedSince(shares, now));
  };
  return (
    <Page>
      {/* Everything scrolls together: next to an open keyboard a separate list would have no room. */}
      <ScrollView contentContainerStyle={styles.page}>
        <TextView accessibilityRole="header" type={TextType.Headline4}>
          Nominee Details
        </TextView>
        {nominees.length > 1 ? (
          <Total
            percent={totalShare(stored)}
            shareless={shareless.map((nominee) => nameAmong(nominee, nominees))}
            typed={totalShare(shares)}
          />
        ) : null}
        {nominees.map((nominee) => {
          const slot = nominee.sequenceNumber;
          return (
            <NomineeCard
              canUpdate={isWhole && Boolean(shares[slot])}
              // For several nominees, `Total` says it.
              error={problems[slot] ?? (isWhole || nominees.length > 1 ? undefined : totalProblem(totalShare(shares)))}
              isSaving={isSaving}
              key={slot}
              nominee={nominee}
              onEdit={canEdit ? () => onEdit(slot) : undefined}
              onShare={(share) => {
                onTyped((now) => ({ ...now, [slot]: share }));
                setProblems((now) => without(now, slot));
              }}
              onUpdate={update}
              share={shares[slot] ?? ''}
            />
          );
        })}
        <TextView color={Color.Text3} type={TextType.Body3}>
          In case of any unforeseen circumstances, your nominee(s) will be able to claim your investments
        </TextView>
      </ScrollView>
      <FootBar>
        {nominees.length < NOMINEE_SLOTS.length ? (
          <Button label="Add Another Nominee" onPress={onAdd} style={styles.button} />
        ) : (
          <TextView color={Color.Text3} style={styles.most} type={TextType.Body}>
            {MOST_NOMINEES}
          </TextView>
        )}
      </FootBar>
    </Page>
  );
}
