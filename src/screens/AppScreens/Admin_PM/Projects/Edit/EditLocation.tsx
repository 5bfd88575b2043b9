import { useRef } from 'react';
import { Loader2 } from '@/components/feedback/Loader';
import { notStored } from '@/components/feedback/snackbar';
import { editLocation } from '@/domain/projects/requests';
import { useMoveOn } from '@/navigation/useMoveOn';
import type { Position } from '@/platform/position';
import { useAction } from '@/services/loading';
import { LocationStep } from '@/components/places/LocationStep';
import { useLocate } from '@/components/places/useLocate';
import { addressIn } from '../form/details';
import type { StepProps } from './EditDetails';
import { detailsOf, isElsewhere, placeOf } from './rules';

/** The second step: saves the place that the map shows when the user presses "Next". */
export function EditLocation({ data, setData, buttonpress }: StepProps) {
  const locate = useLocate();
  const moveOn = useMoveOn();
  const { address, place, placed } = placeOf(data);
  const found = useRef<Position>(undefined);
  const lookUp = async (text: string) => {
    if (text !== address) return locate(text);
    // The user may have misspelt the city.
    found.current = await locate(addressIn(detailsOf(data)), text);
    return found.current;
  };
  // A ref, because the user may press "Next" before the place is found.
  const foundIn = useRef(data.foundIn);
  const keepCentre = (newPlace: Position) => {
    foundIn.current = newPlace === found.current ? data.city : undefined;
    setData({ ...data, newPlace, location: address, foundIn: foundIn.current });
  };

  const [save, saving] = useAction(async (shown: () => Promise<Position | undefined>) => {
    const point = await shown();
    if (point && isElsewhere(data, point)) {
      // Save the address with its place: a colleague may have entered another address meanwhile.
      const { error } = await editLocation(data._id, { ...point, location: address || undefined });
      if (error) return notStored("Error while saving a project's place : ", error);
    }
    setData({ ...data, ...point, newPlace: undefined, location: address, foundIn: foundIn.current });
    moveOn(buttonpress);
  });

  return (
    <>
      <LocationStep
        title="Add Location"
        address={address}
        place={place}
        placed={placed}
        locate={lookUp}
        onCentre={keepCentre}
        onNext={(shown) => void save(shown)}
      />
      <Loader2 loading={saving} />
    </>
  );
}
