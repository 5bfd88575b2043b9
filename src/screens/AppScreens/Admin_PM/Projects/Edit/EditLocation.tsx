import { Loader2 } from '@/components/feedback/Loader';
import { notStored } from '@/components/feedback/snackbar';
import { editLocation } from '@/domain/projects/requests';
import { useMoveOn } from '@/navigation/useMoveOn';
import type { Position } from '@/platform/position';
import { useAction } from '@/services/loading';
import { LocationStep } from '@/components/places/LocationStep';
import { useLocate } from '@/components/places/useLocate';
import type { StepProps } from './EditDetails';
import { isElsewhere, placeOf } from './rules';

/** The second step: saves the place that the map shows when the user presses "Next". */
export function EditLocation({ data, setData, buttonpress }: StepProps) {
  const locate = useLocate();
  const moveOn = useMoveOn();
  const { address, place, placed } = placeOf(data);

  const [save, saving] = useAction(async (shown: () => Promise<Position | undefined>) => {
    const point = await shown();
    if (point && isElsewhere(data, point)) {
      // Save the address with its place: a colleague may have entered another address meanwhile.
      const { error } = await editLocation(data._id, { ...point, location: address || undefined });
      if (error) return notStored("Error while saving a project's place : ", error);
    }
    setData({ ...data, ...point, newPlace: undefined, location: address });
    moveOn(buttonpress);
  });

  return (
    <>
      <LocationStep
        title="Add Location"
        address={address}
        place={place}
        placed={placed}
        locate={locate}
        onCentre={(newPlace) => setData({ ...data, newPlace, location: address })}
        onNext={(shown) => void save(shown)}
      />
      <Loader2 loading={saving} />
    </>
  );
}
