// Only components that every start of the app needs. Import the others from their own files, which keeps the first
// download small.
export { BottomBar } from './BottomBar';
export { BottomSheet } from './BottomSheet';
export { Button } from './Button';
export { ButtonBottomBar } from './ButtonBottomBar';
export { Card } from './Card';
export { CheckBox } from './CheckBox';
export { Chip } from './Chip';
export { Container } from './Container';
export { Divider } from './Divider';
export { Gradient } from './Gradient';
export { GradientView } from './GradientView';
export { Header } from './Header';
export { Icon, IconType } from './Icon';
export { Input } from './Input';
export { Loader, Loader as FullScreenLoader, Loader as LoadingView } from './Loader';
export { Picker } from './Picker';
export { RadioButton } from './RadioButton';
export { ScrollViewProvider as ScrollViewProivder } from './ScrollViewProvider';
export { SearchBar } from './SearchBar';
export { ShadowView } from './ShadowView';
export { Spinner } from './Spinner';
export { SummaryRow } from './SummaryRow';
export { Switch } from './Switch';
export { TextView } from './TextView';
export { Touchable } from './Touchable';
