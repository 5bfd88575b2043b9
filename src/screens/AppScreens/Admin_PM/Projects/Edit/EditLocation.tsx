import { Loader2 } from '@/components/feedback/Loader';
import { notStored } from '@/components/feedback/snackbar';
import { editLocation } from '@/domain/projects/requests';
import { useMoveOn } from '@/navigation/useMoveOn';
import type { Position } from '@/platform/position';
import { useAction } from '@/services/loading';
import { LocationStep } from '../form/LocationStep';
import { useLocate } from '../form/useLocate';
import type { StepProps } from './EditDetails';
import { placeOf } from './rules';

/** Saves where the user leaves the map. */
export function EditLocation({ data, setData, buttonpress }: StepProps) {
  const locate = useLocate();
  const moveOn = useMoveOn();
  const { address, place, placed } = placeOf(data);

  const keep = (point?: Position) =>
    setData({ ...data, latitude: point?.latitude, longitude: point?.longitude, location: address });

  const [save, saving] = useAction(async (shown: () => Promise<Position | undefined>) => {
    const point = await shown();
    const { error } = await editLocation(data._id, { ...point, location: address });
    if (error) return notStored("Error while saving a project's place : ", error);
    keep(point);
    moveOn(buttonpress);
  });

  return (
    <>
      <LocationStep
        address={address}
        place={place}
        placed={placed}
        locate={locate}
        onCentre={keep}
        onNext={(shown) => void save(shown)}
      />
      <Loader2 loading={saving} />
    </>
  );
}
