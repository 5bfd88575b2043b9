import { withDefaults } from './answerDefaults';

const _id = 'a';

test.each([
  ['/api/enterprise/get-company-settings', { data: [{ _id }] }, { data: [{ _id, companyLocation: [], holidays: [], workTiming: [] }] }],
  ['/api/file-manager/get-files', [{ _id }, { _id, fileDetails: [{ _id, feedBack: null }] }], [{ _id, fileDetails: [] }, { _id, fileDetails: [{ _id, fileName: '', fileType: '', fileVersion: '', status: 0, feedBack: [] }] }]],
  ['/api/projects/getProjects', { projects: [{ _id, clientId: { _id: 'b', email: 'c' } }] }, { projects: [{ _id, clientId: 'b' }] }],
  ['/rooms/unread-message-count-by-userId-app', [{ _id, projectId: null }], [{ _id, projectId: null, latestMessage: {} }]],
  ['/api/timelines2/get-timeline', { signIn: true }, { signIn: true }],
  ['/api/timelines2/get-timeline', null, null],
])('the answer of %s gets the form that the app reads: %j', (path, answer, whole) => {
  expect(withDefaults(`http://services${path}`, answer)).toEqual(whole);
});
