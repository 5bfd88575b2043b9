import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { useSheet } from '@/components/overlay/Sheet';
import { askBefore } from '@/components/overlay/systemDialog';
import { Screen } from '@/components/Screen';
import { useKept, useKeptForm, useKeptSaveId } from '@/navigation/keptForm';
import type { StaffRoutes } from '@/navigation/routes';
import { useOwnBack } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import type { Position } from '@/platform/position';
import { usePageVisited } from '@/services/analytics';
import { LocationStep } from '@/components/places/LocationStep';
import { useLocate } from '@/components/places/useLocate';
import { addressIn } from '../form/details';
import { AddTeam } from './AddTeam';
import { BasicDetails } from './BasicDetails';
import { type Draft, placeIn, type Team, addUploaded, startDraft } from './draft';
import { useUploads } from './useUploads';

/**
 * Creates a project in three steps. The app keeps what the user has entered, also through a restart, until they leave the
 * form.
 */
export function CreateProject() {
  const navigation = useNavigation<NativeStackNavigationProp<StaffRoutes>>();
  const moveOn = useMoveOn();
  const { params } = useRoute<RouteProp<StaffRoutes, 'Create_Project'>>();
  const fromLead = params?.cameFrom === 'existingLead';
  const lead = fromLead ? params.existingLead : undefined;
  const [created, setCreated] = useState(false);
  const kept = useKeptForm(`project ${lead?._id ?? ''}`, created);
  const [step, setStep] = useKept(kept, 'step', 1);
  const [draft, setDraft] = useKept(kept, 'draft', startDraft(lead));
  const [team, setTeam] = useKept<Partial<Team>>(kept, 'team', {});
  const success = useSheet();
  const saveId = useKeptSaveId(kept);
  const locate = useLocate();

  // Uploads end while the user is at another step, and the last step needs their links before the next render.
  const latest = useRef(draft);
  const change = (changes: Partial<Draft>) => {
    latest.current = { ...latest.current, ...changes };
    setDraft(latest.current);
  };
  const { upload, finished } = useUploads((pick, link) =>
    change({ attachments: addUploaded(latest.current.attachments, pick, link) }),
  );

  const discard = () =>
    askBefore(
      { title: 'This Project will be Discarded!', text: 'Are you sure you want to go back?' },
      'YES',
      () => moveOn(() => navigation.goBack()),
    );
  const back = () => {
    if (created) navigation.goBack();
    else if (step > 1) setStep(step - 1);
    else discard();
  };

  const place = placeIn(draft);
  const address = addressIn(draft);
  /** Whether the address wasn't found: then the project gets whatever place the user shows on the map. */
  const isByHand = () => latest.current.found?.byHand || !placeIn(latest.current);
  const keepMoved = (point: Position | undefined) => {
    if (point && addressIn(latest.current) === address && isByHand()) change({ found: { ...point, address, byHand: true } });
  };

  usePageVisited('Create-Project');
  useOwnBack(back);

  return (
    <Screen title="Create Project" onBack={back}>
      {step === 1 && <BasicDetails draft={draft} change={change} onUpload={upload} onNext={() => setStep(2)} />}
      {step === 2 && (
        <LocationStep
          title="Add Location"
          address={draft.location}
          place={place}
          placed={place !== undefined}
          locate={async (text) => {
            const isPicked = text !== draft.location;
            // The user may have misspelt the city.
            const point = isPicked ? await locate(text) : await locate(address, text);
            if (point) change({ found: { ...point, address, byHand: isPicked && isByHand() } });
            return point;
          }}
          onNext={(shown) => {
            void shown().then(keepMoved);
            setStep(3);
          }}
        />
      )}
      {step === 3 && (
        <AddTeam
          team={team}
          onTeam={setTeam}
          fromLead={fromLead}
          saveId={saveId}
          finishDraft={async () => {
            await finished();
            return latest.current;
          }}
          created={created}
          onCreated={() => {
            setCreated(true);
            success.open();
          }}
        />
      )}
      <SuccessSheet
        sheetRef={success}
        lines={['New Project Successfully Created']}
        duration={1000}
        delay={300}
        isFunction
        next={() => navigation.goBack()}
        style={styles.success}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  success: { borderTopLeftRadius: 28, borderTopRightRadius: 28 },
});
