import { Color } from '@/names/colors';
import { Icon, Spinner } from '@/ui/kit';
import { NoticeBar } from './NoticeBar';
import { UPDATE_BUTTONS, type UpdateBarState } from './useAppUpdate';

interface UpdateBarProps {
  state: UpdateBarState;
  proceed: () => void;
  dismiss: () => void;
}

const NOTICES: Record<Exclude<UpdateBarState, 'updated'>, { icon?: string; text: string; canClose: boolean }> = {
  available: { icon: 'update', text: 'New app update available', canClose: true },
  downloading: { text: 'Downloading update...', canClose: false },
  downloaded: { icon: 'checkmark-circle-filled', text: 'Update downloaded', canClose: false },
  error: { icon: 'error', text: 'Download failed due to some technical issue', canClose: true },
};

/** Shows how far an update of the app is, from the offer to the restart. */
export function UpdateBar({ state, proceed, dismiss }: UpdateBarProps) {
  if (state === 'updated') return null;
  const { icon, text, canClose } = NOTICES[state];
  return (
    <NoticeBar
      action={UPDATE_BUTTONS[state]}
      onAction={proceed}
      onClose={canClose ? dismiss : undefined}
      sign={icon ? <Icon name={icon} type="contrast" /> : <Spinner color={Color.ContrastText} isSilent />}
      text={text}
    />
  );
}
