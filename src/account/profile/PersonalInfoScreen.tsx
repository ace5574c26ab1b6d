import { StyleSheet, View } from 'react-native';
import { type GetUserDetailsQuery, useGetUserDetailsQuery } from '@/api/documents/account.generated';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { PersonalInfoItem } from '@/onboarding/personal/PersonalInfoItem';
import { useIsMobileVerifiedFetch } from '@/onboarding/useIsMobileVerifiedFetch';
import { Container, Divider, TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { QueryView } from '@/ui/widgets/QueryView';
import { ProfileUserHeader } from './ProfileUserHeader';

const styles = StyleSheet.create({
  page: { paddingVertical: DIMENS.margin, gap: DIMENS.marginMedium },
  heading: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  card: { padding: DIMENS.padding, borderWidth: DIMENS.borderWidth, borderRadius: DIMENS.radius8 },
  picture: { paddingBottom: DIMENS.margin },
});

function PersonalInfo({ user }: { user: GetUserDetailsQuery }) {
  const theme = useTheme();
  const navigation = useNavigation();
  const { isMobileVerified } = useIsMobileVerifiedFetch();
  const details = user.userDetails;
  const person = details?.entity?.userPersonalDetails;
  const isByAgency = details?.ndmlKycEnabledForUser === true;
  const edit = () => {
    if (!isByAgency) navigation.navigate(RouteNames.PERSONAL_DETAILS_ROUTE, { type: 'edit' });
  };
  const rows = [
    ['PAN', person?.pan],
    ['Mobile Number', person?.phone],
    ['DOB', person?.dateOfBirth],
    ['Pincode', person?.pincode],
    ['Gender', person?.gender],
    ['Marital status', person?.maritalStatus],
    ['Nationality', person?.nationality],
  ] as const;
  return (
    <Container paddingVertical={0}>
      <AppStatusBar />
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.heading}>
          <TextView accessibilityRole="header" style={styles.title} type={TextType.Headline4}>
            Personal Info
          </TextView>
          {isByAgency || details?.entity?.hasUserInvested ? null : (
            <Touchable
              hitSlop={12}
              onPress={edit}
              trackingData={{ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: 'Edit Details' } }}
            >
              <TextView color={Color.Primary} type={TextType.Action}>
                Edit Details
              </TextView>
            </Touchable>
          )}
        </View>
        <View style={[styles.card, { backgroundColor: theme[Color.BG4], borderColor: theme[Color.Border1] }]}>
          <View style={styles.picture}>
            <ProfileUserHeader personalDetails={person} personalDetailsClickHandler={edit} showNumber={false} />
          </View>
          {rows.map(([title, value]) =>
            value ? (
              <View key={title}>
                <Divider />
                <PersonalInfoItem
                  icon={title === 'Mobile Number' && isMobileVerified ? 'greenTick' : undefined}
                  title={title}
                  value={value}
                />
              </View>
            ) : null,
          )}
        </View>
      </ScrollView>
    </Container>
  );
}

/** The user's personal details. They can be edited until the first investment. */
export default function PersonalInfoScreen() {
  const query = useGetUserDetailsQuery({ fetchPolicy: 'cache-and-network' });
  return (
    <QueryView failure="page" query={query}>
      {(user) => <PersonalInfo user={user} />}
    </QueryView>
  );
}
