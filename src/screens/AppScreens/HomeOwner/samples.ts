// All content of the home owner's portal. Dates and times are plain texts, shown as they are.

export const firm = { name: 'Alder & Finch Interiors', locality: 'Indiranagar, Bengaluru' };
export const owner = { name: 'Rohan Iyer', email: 'rohan@clients.example', phone: '+91 98450 12345', pincode: '560038' };

export type HomeOwnerMember = { name: string; email: string; haveError: boolean; /** Whether the member may approve drawings and concepts. */ haveAccess: boolean };

export const members: HomeOwnerMember[] = [
  { name: 'Lakshmi Iyer', email: 'lakshmi@clients.example', haveError: false, haveAccess: true },
  { name: 'Dev Iyer', email: 'dev@clients.example', haveError: false, haveAccess: false },
];

export const welcome =
  'Here you see how the work on your home is going. Your designers add to it whenever something is decided.';

export const quotation = [
  { color: '#779DFF', category: 'On-site & Civil works', amount: '₹3,54,876' },
  { color: '#74EEB3', category: 'Furniture, Decore & Wardrobe', amount: '₹2,54,876' },
  { color: '#FF8F8F', category: 'Kitchen & Accessories', amount: '₹2,54,876' },
];
export const quotationTotal = '₹9,54,876';

export const update = 'The wardrobe drawings are ready for you. Please have a look before Friday.';

export type HomeOwnerChat = { id: number; title: string; text: string; createdAt: string };

export const chats: HomeOwnerChat[] = ['General Discussion', 'Measurement', 'Quotation'].map((title) => ({
  id: 1,
  title,
  text: 'We have measured the living room and the kitchen again, and the new drawings will show the',
  createdAt: '07:00 PM',
}));

export type HomeOwnerNote = { title: string; description: string; createdAt: string };

const title = 'Living room colours';
const createdAt = 'Today 6:10 pm';

export const notes: HomeOwnerNote[] = Array.from({ length: 9 }, () => ({
  title,
  description:
    'Warm white on the walls, and a deep green behind the long sofa. Ask for samples of both, and look at them by day and in the evening before the painters begin work.',
  createdAt,
}));

export type HomeOwnerTodo = { title: string; createdAt: string; todoTasks: number; completedTasks: number };

export const todos: HomeOwnerTodo[] = Array.from({ length: 3 }, () => ({ title, createdAt, todoTasks: 7, completedTasks: 1 }));

export const checklist = ['Choose the tiles', 'Call the painter'];

export type HomeOwnerChatFile = { name: string; type: string; isApproved: boolean; feedback?: string };
export type HomeOwnerChatMessage = { /** A name, or "me" for the home owner. */ sender: string; text: string; createAt: string; files?: HomeOwnerChatFile[] };

export const conversation: HomeOwnerChatMessage[] = [
  ...Array.from({ length: 6 }, () => ({
    sender: 'me',
    text: 'Could we have a little more room between the dining table and the kitchen counter? ',
    createAt: '12:31 PM',
  })),
  {
    sender: 'Meera',
    text: 'Thank you, we have moved the table towards the window. Please find two layouts of the room with this message, each with its measurements. Tell us which of them you like more, and we will go on with this later this week.',
    createAt: '12:31 PM',
    files: [
      { name: 'Dining room layout 1.pdf', type: 'pdf', isApproved: true },
      { name: 'Dining room layout 2.pdf', type: 'pdf', isApproved: false, feedback: 'Please show us a few more layouts of this room.' },
    ],
  },
];

export const fileTypes = ['Images', 'Document'];
export const discussions = ['General Discussion', 'Measurements', 'Document', '3d Renedering'];

export type HomeOwnerMinutes = { index: number; title: string; desc: string; date: string; new: boolean };

const summary =
  'We went through the plan of the living room together. The sofa stands along the long wall, the shelf goes beside the window, and the table stays free for a larger one some day later.';

export const minutes: HomeOwnerMinutes[] = [1, 2, 3, 4, 5].map((index) => ({
  index,
  title: `Discussed furniture layout ${index}`,
  desc: index === 1 ? [summary, summary, summary].join(' ') : summary,
  date: '12 Sept 2022',
  new: index === 2 || index === 3,
}));

export type HomeOwnerTimeline = { title: string; createdAt: string; startDate: string; endDate: string };

export const timelines: HomeOwnerTimeline[] = [1, 2, 3, 4].map((number) => ({
  title: `Timeline ${number}`,
  createdAt: '28 Sept 2022',
  startDate: '28 Sept 2022',
  endDate: '01 Dec 2022',
}));
