import { useNavigation } from '@/app/navigation/useNavigation';
import { ResultPage } from '@/ui/widgets/ResultPage';

/** Confirms that the feedback was received. "Done" closes this page and the form below it. */
export default function GiveFeedback() {
  const navigation = useNavigation();
  return (
    <ResultPage
      drawing="documents-received"
      is="done"
      text="Thank you for your valuable feedback! Our team may reach out to you for more details."
      title="Feedback Submitted"
      ways={[{ label: 'Done', onPress: () => navigation.pop(2) }]}
    />
  );
}
