import { Icon } from '@/components/Icon';
import { useSheet } from '@/components/overlay/Sheet';
import { priorityOf } from '@/domain/tasks/labels';
import { colors } from '@/theme';
import { ChoiceSheet } from './ChoiceSheet';
import { FormButton } from './FormButton';

const flagOf = (priority: number) =>
  priority === 0
    ? ({ icon: 'flag-outline', color: colors.text } as const)
    : ({ icon: 'flag', color: priorityOf(priority).color } as const);

type Props = {
  /** 0 none, 1 low, 2 medium, 3 high. */
  priority: number;
  /** The title of the sheet. */
  title?: string;
  onSelect: (priority: number) => void;
};

export function PriorityButton({ priority, title, onSelect }: Props) {
  const sheet = useSheet();
  const { icon, color } = flagOf(priority);
  const { label } = priorityOf(priority);
  return (
    <>
      <FormButton label={label || 'Priority'} meaning={label && 'Priority'} icon={icon} iconColor={color} onPress={sheet.open} />
      <ChoiceSheet
        control={sheet}
        title={title}
        choices={[3, 2, 1, 0]}
        text={(choice) => priorityOf(choice).label || 'Clear'}
        before={(choice) => <Icon name={flagOf(choice).icon} color={flagOf(choice).color} />}
        onPick={onSelect}
      />
    </>
  );
}
