import { DisplayPicUtils } from './DisplayPic';
import { HomePageHeader } from './HomePageHeader';

const nothing = () => undefined;

/** For a signed-in user whose feed did not load. */
export default () => (
  <HomePageHeader
    isUserLoggedIn
    onLayoutHeader={nothing}
    openTncSheet={nothing}
    profilePickAnimationDelay={DisplayPicUtils.constants.lottieAnimation.defaultDelay}
  />
);
