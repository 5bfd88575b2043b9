import type { IconName } from '@/components/Icon';
import { isSelection } from '@/domain/minutes/material';
import type { MomTemplateName } from '@/domain/minutes/types';

type Look = { color: string; backgroundColor: string };

const blue = { color: '#0085FF', backgroundColor: '#E5F3FF' };

/** The types of meeting minutes, in the order in which the app offers them. */
export const templates: Record<MomTemplateName, Look & { icon: IconName; offer: string }> = {
  Minutes: { color: '#FF9F2D', backgroundColor: '#FFF4E8', icon: 'account-group', offer: 'Minutes of Meeting' },
  Material: { ...blue, icon: 'palette-swatch', offer: 'Material Selection' },
  Agenda: { color: '#00BA34', backgroundColor: '#E5F8EB', icon: 'calendar-text', offer: 'Meeting Agenda' },
  Notes: { color: '#585757', backgroundColor: '#E8E8E8', icon: 'note-edit', offer: 'Notes' },
};

export const nameOfTemplate = (template: string) => (isSelection(template) ? 'Material' : template);

export const lookOfTemplate = (template: string): Look =>
  Object.hasOwn(templates, template) ? templates[template as MomTemplateName] : blue;
