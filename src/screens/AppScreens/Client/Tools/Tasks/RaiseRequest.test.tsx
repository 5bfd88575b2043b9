import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render, screen, waitFor } from '@testing-library/react-native';
import { OverlayHost } from '@/components/overlay/OverlayHost';
import { pickNext, sampleFile } from '@/platform/documentPicker.fake';
import { people, press, settle, signInAs, type } from '@/testing/app';
import { RaiseRequest } from './RaiseRequest';

const Stack = createNativeStackNavigator();

test('files join a request, unless nobody picked one, and leave it again', async () => {
  await signInAs(people.client);
  const close = jest.fn();
  await render(
    <NavigationContainer>
      <OverlayHost>
        <Stack.Navigator>
          <Stack.Screen name="Tasks">{() => <RaiseRequest visible onClose={close} />}</Stack.Screen>
        </Stack.Navigator>
      </OverlayHost>
    </NavigationContainer>,
  );
  await type('REQUEST NAME', 'Another socket');
  await press('Add Attachment');
  await settle();
  pickNext([sampleFile('floorplan.pdf')]);
  await press('Add Attachment');
  expect(await screen.findAllByText('floor...pdf')).toHaveLength(1);
  await press('Remove floorplan.pdf');
  await waitFor(() => expect(screen.queryByText('floor...pdf')).toBeNull());
  expect(screen.getByLabelText('REQUEST NAME').props.value).toBe('Another socket');
  await press('Go back');
  expect(close).toHaveBeenCalled();
});
