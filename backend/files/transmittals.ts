import { z } from 'zod';
import type { FileTransmittal } from '../../src/domain/files/types.ts';
import { reachProject, recordsOf } from '../access.ts';
import { id } from '../schemas.ts';
import { route } from '../service.ts';
import type { Transmittal } from './records.ts';

export const transmittalRoutes = [
  route('GET', '/api/file/get-file-transmittor', {
    right: 'fileManager.view',
    /** 1 are those that the caller sent, 2 those that they got. */
    query: z.object({ projectId: id, flag: z.enum(['1', '2']) }),
    run: (call): FileTransmittal[] => {
      const me = call.user._id;
      const isMine = ({ userId, transmitTo, notify }: Transmittal) =>
        call.query.flag === '1' ? userId === me : [...transmitTo, ...notify].includes(me);
      return recordsOf<Transmittal>(call, 'transmittals', [reachProject(call, call.query.projectId)]).filter(isMine);
    },
  }),
];
