import type { ChatAttachments } from '../../src/domain/chat/types.ts';
import { DAY } from '../../src/services/days.ts';
import { derivedId, type Message, type ReadMark, type Room } from '../chat/rooms.ts';
import type { Stored } from '../database.ts';
import type { Mom } from '../minutes/records.ts';
import type { Project } from '../projects/records.ts';
import { ADDRESS_PLACEHOLDER } from '../service.ts';
import { FIRM, type Team } from './people.ts';
import type { Random } from './random.ts';
import type { Crew, Person, Tools } from './tools.ts';

const HOUR = DAY / 24;
const MINUTE = HOUR / 60;

type Speaker = keyof Crew | 'client' | 'owner';

type Line = [
  by: Speaker,
  text: string,
  more?: { photos?: string[]; files?: string[]; /** Replies to the message so many lines above. */ repliesTo?: number; minutes?: true; isDeleted?: true },
];

type Talk = { name: string; description: string; who: Speaker[]; gone?: Speaker; /** Hours since the last message. */ ago: number; lines: Line[] };

const site: Talk = {
  name: 'Site',
  description: 'What happens on site, day by day',
  who: ['manager', 'designer', 'engineer', 'buyer', 'client', 'owner'],
  gone: 'carpenter',
  ago: 2,
  lines: [
    ['manager', 'Good morning all. This channel is for everything on site: progress, questions, deliveries.'],
    ['client', 'Thank you! When can we come by to see the kitchen?'],
    ['manager', 'Thursday at four suits us best.', { repliesTo: 1 }],
    ['carpenter', 'Frames of the wardrobes are in.', { photos: ['Bedroom.png'] }],
    ['engineer', 'Ceiling frame is up on the first floor.', { photos: ['Ceiling frame.png', 'Conduits in the wall.png', 'Brick work.png'] }],
    ['designer', 'Looks good. Please keep 40 cm free at the window for the curtain box.', { repliesTo: 1 }],
    ['engineer', 'Wrong group, sorry', { isDeleted: true }],
    ['manager', "Attached 1 MOM's", { minutes: true }],
    ['buyer', 'The tiles were sent off this morning. They arrive tomorrow before noon.'],
    ['engineer', 'Here is the challan of the last delivery.', { files: ['Delivery challan.pdf'] }],
  ],
};

const design: Talk = {
  name: 'Design decisions',
  description: 'Samples, colours and what was decided',
  who: ['manager', 'designer', 'client'],
  ago: 27,
  lines: [
    ['designer', 'Three moods for the living room. Which one feels like you?', { photos: ['Living room.png', 'Living room at dusk.png', 'Family room.png', 'Meeting corner.png'] }],
    ['client', 'The second one, without the lamp.', { repliesTo: 1 }],
  ],
};

const short: Talk = {
  name: 'General',
  description: 'For everybody on this project',
  who: ['manager', 'engineer', 'designer', 'client', 'owner'],
  ago: 74,
  lines: [
    ['engineer', 'The lift is out of order until Friday. Heavy material has to wait.'],
  ],
};

/** The last lines of each channel. The projects take them in turn. */
const endings: Record<string, Line[]> = {
  [site.name]: [
    ['designer', 'Can somebody measure the niche beside the fridge? I need width and depth.'],
    ['engineer', 'The painters start upstairs on Monday.'],
    ['buyer', 'Three boxes of handles are short. The rest comes next week.'],
    ['manager', 'Please send me photos of every room by six.'],
  ],
  [design.name]: [
    ['designer', 'Good choice. The boards are in here.', { files: ['Mood board.pdf', 'Finishes.csv'] }],
    ['client', 'We slept on it: the darker floor, please.'],
    ['designer', 'Then I order a sample of the veneer.'],
  ],
  [short.name]: [
    ['manager', 'Noted, I will move the stone.'],
    ['owner', 'Thank you all for the long day yesterday.'],
    ['designer', 'The lamps can come by the stairs.'],
    ['engineer', 'It runs again.'],
  ],
};

/** Returns the channels of a project. Every third project has none yet. */
const talksOf = (turn: number): Talk[] =>
  (turn % 3 === 0 ? [site, design] : turn % 3 === 1 ? [short] : []).map((talk) => {
    const ending = endings[talk.name];
    return { ...talk, lines: [...talk.lines, ending[Math.floor(turn / 3) % ending.length]] };
  });

type Said = { by: Person; text: string } & Partial<Pick<Message, 'fileLink' | 'attachedMom' | 'messageReplyId' | 'isDeleted'>>;

/**
 * Adds a room with its messages, the last one `ago` hours old. All members have read everything, except those in `late`,
 * who haven't read the last two messages.
 */
function addTalk(
  { database, random }: { database: Tools['database']; random: Random },
  room: Omit<Room, 'createdBy'> & { _id: string; createdBy: string },
  said: ((earlier: (Message & Stored)[]) => Said)[],
  { ago, late }: { ago: number; late: string[] },
) {
  const end = Date.now() - ago * HOUR;
  const times = said.map((_, at) => new Date(end - (said.length - 1 - at) * 47 * MINUTE).toISOString());
  const createdAt = new Date(Date.parse(times[0]) - DAY).toISOString();
  database.add<Room>('rooms', FIRM, { ...room, createdAt, updatedAt: createdAt });
  const messages: (Message & Stored)[] = [];
  for (const [at, line] of said.entries()) {
    const { by, ...content } = line(messages);
    const stored = { _id: random.id(), createdAt: times[at], updatedAt: times[at] };
    // All channels of the sample firm have had their client from the beginning.
    const nothing = { fileLink: [], attachedMom: [], attachedQuotation: [], isDeleted: false, isInternal: false };
    messages.push(database.add<Message>('messages', FIRM, { ...nothing, ...stored, ...content, room: room._id, sender: by._id }));
  }
  for (const userId of room.members) {
    const until = times.at(late.includes(userId) ? -3 : -1) ?? '';
    database.add<ReadMark>('readMarks', FIRM, { _id: derivedId(room._id, userId), room: room._id, userId, until });
  }
}

export function addChannels({ database, random, team, link }: Tools, project: Project & Stored, crew: Crew, client: Person, turn: number, mom?: Mom & Stored) {
  const people: Record<Speaker, Person> = { ...crew, client, owner: team.asha };
  const stored = (names: string[] = []): ChatAttachments['fileLink'] => names.map((name) => ({ link: link(name), name, id: link(name) }));
  for (const { name, description, who, gone, ago, lines } of talksOf(turn)) {
    const room = {
      _id: random.id(),
      roomName: name,
      description,
      projectId: project._id,
      projectName: project.name,
      projectCreatedAt: project.createdAt,
      createdBy: crew.manager._id,
      members: who.map((one) => people[one]._id),
      removedMembers: gone ? [{ userId: people[gone]._id }] : [],
    };
    const said = lines.map(
      ([by, text, { photos, files, repliesTo, minutes, isDeleted } = {}]) =>
        (earlier: (Message & Stored)[]): Said => ({
          by: people[by],
          text: isDeleted ? '' : text,
          isDeleted: isDeleted ?? false,
          fileLink: stored(photos ?? files),
          ...(repliesTo && { messageReplyId: earlier.at(-repliesTo)?._id }),
          ...(minutes && mom && {
            attachedMom: [{ link: `${ADDRESS_PLACEHOLDER}/mom/mominnerpage/${project._id}/${mom._id}`, name: mom.title, id: mom._id }],
          }),
        }),
    );
    addTalk({ database, random }, room, said, { ago: ago + turn * 5, late: [team.asha._id, crew.engineer._id, client._id] });
  }
}

export function addPersonalRooms({ database, random, team }: Pick<Tools, 'database' | 'random'> & { team: Team }) {
  const { asha, vikram, meera, arjun, kabir } = team;
  const talks: [Person, Person, number, string[]][] = [
    [meera, asha, 1, ['The client of the duplex asks for a second quotation. May I offer 5 % less?', 'Yes, but not on the joinery.', 'Thank you, I will call her today.']],
    [arjun, meera, 20, ['I need a day off next Friday.', 'Fine with me. Who looks after the site?', 'Farhan does.']],
    [kabir, arjun, 30, ['Is the niche in the hall still open?', 'Yes, until Monday.']],
    [vikram, asha, 90, ['Lunch with the new stone supplier at one?', 'I will be there.']],
  ];
  for (const [first, second, ago, lines] of talks) {
    const members = [first._id, second._id];
    const room = { _id: derivedId(FIRM, ...members.toSorted()), roomName: second.fullName, description: '', createdBy: first._id, members, removedMembers: [] };
    const said = lines.map((text, at) => () => ({ by: at % 2 ? second : first, text }));
    addTalk({ database, random }, room, said, { ago, late: [asha._id] });
  }
}
