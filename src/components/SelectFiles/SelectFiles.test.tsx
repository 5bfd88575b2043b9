import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { OverlayHost } from '@/components/overlay/OverlayHost';
import type { FileRecord } from '@/domain/files/types';
import { constants } from '@/services/constants';
import { getReq } from '@/services/requests';
import { wait } from '@/services/timing';
import { url } from '@/services/url';
import { getStore } from '@/store';
import { people, signInAs } from '@/testing/app';
import { SelectFiles } from '.';

const Stack = createNativeStackNavigator();
let projects: { _id: string }[];
const taken = jest.fn<void, [FileRecord[]]>();
const upload = jest.fn<Promise<boolean>, [FileRecord]>();
const requests = jest.spyOn(globalThis, 'fetch');

function Form({ fromOtherFeatures }: { fromOtherFeatures: boolean }) {
  const [show, setShow] = useState(false);
  const [project, setProject] = useState(0);
  return (
    <>
      <Text onPress={() => setShow(true)}>open</Text>
      <Text onPress={() => setProject(1)}>other project</Text>
      <SelectFiles
        showSelectFilesModal={show}
        setShowSelectFilesModal={setShow}
        projectId={projects[project]._id}
        multiple
        addFromOtherProject
        {...(fromOtherFeatures ? { fromOtherFeatures, setSelectedFiles: taken } : { upload })}
      />
    </>
  );
}

async function openForm(fromOtherFeatures: boolean) {
  const { _id: userId } = await signInAs(people.owner);
  const found = await getReq<{ _id: string }[]>(url(constants.PMT_BASE, '/api/projects/get-active-projects', { userId }));
  projects = found.data ?? [];
  await render(
    <Provider store={getStore()}>
      <NavigationContainer>
        <OverlayHost>
          <Stack.Navigator>
            <Stack.Screen name="Form">{() => <Form fromOtherFeatures={fromOtherFeatures} />}</Stack.Screen>
          </Stack.Navigator>
        </OverlayHost>
      </NavigationContainer>
    </Provider>,
  );
}

async function press(text: string) {
  const found = await screen.findByText(text);
  await act(async () => {
    await fireEvent.press(found);
    await Promise.all(requests.mock.results.map(({ value }) => value));
    await wait(500);
  });
}

test('files of several projects reach the form together, from every depth of the folders', async () => {
  await openForm(true);
  await press('open');
  for (const name of ['Drawings', 'Layouts', 'Superseded', 'Lighting layout.pdf']) await press(name);
  expect(screen.getByRole('checkbox', { name: 'Lighting layout.pdf' })).toBeChecked();
  await press('Drawings');
  expect(screen.queryByText('Layouts')).toBeNull();
  await fireEvent.press(screen.getByRole('button', { name: 'Close' }));

  await press('other project');
  await press('open');
  for (const name of ['Drawings', 'Layouts', 'Floor plan.pdf']) await press(name);
  expect(taken).not.toHaveBeenCalled();
  await press('Add');
  expect(taken.mock.calls[0][0].map(({ fileName }) => fileName)).toEqual(['Lighting layout.pdf', 'Floor plan.pdf']);
  expect(screen.queryByText('Select files')).toBeNull();
});

test('each press on a folder asks for its content, and "Upload" keeps what failed', async () => {
  await openForm(false);
  requests.mockClear();
  await press('open');
  await press('Site photos');
  await press('Site photos');
  expect(requests.mock.calls.filter(([address]) => String(address).includes('/api/file/get-folder-files'))).toHaveLength(2);
  expect(screen.getByRole('button', { name: 'Upload' })).toBeDisabled();

  await press('Site photos');
  const names = screen.getAllByRole('checkbox').map((row) => String(row.props.accessibilityLabel));
  for (const name of names) await press(name);
  upload.mockResolvedValueOnce(true).mockResolvedValueOnce(false).mockResolvedValue(true);
  await press('Upload');
  expect(screen.getAllByRole('checkbox', { checked: true }).map((row) => row.props.accessibilityLabel)).toEqual([names[1]]);
  await press('Upload');
  expect(upload.mock.calls.map(([{ fileName }]) => fileName)).toEqual([...names, names[1]]);
  expect(screen.queryByText('Select files')).toBeNull();
});
