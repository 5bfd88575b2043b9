import { withTapped } from '@/domain/tasks/filters';

/** Which reports are listed. A field holds what was chosen, or what stands for all. */
export type ReportFilters = {
  /** User ids. */
  generatedBy: string[];
  /** One alone. */
  reportTime: string[];
  reportType: string[];
};

export const noFilters: ReportFilters = { generatedBy: ['All'], reportTime: ['Any Time'], reportType: ['All Reports'] };

export const narrows = (filters: ReportFilters, field: keyof ReportFilters) => !filters[field].includes(noFilters[field][0]);

export const isFiltered = (filters: ReportFilters) =>
  (Object.keys(noFilters) as (keyof ReportFilters)[]).some((field) => narrows(filters, field));

/** The filters after a tap on an option. */
export function optionSelectHandler(filters: ReportFilters, field: keyof ReportFilters, option: string): ReportFilters {
  const [all] = noFilters[field];
  const chosen = filters[field];
  const isOne = field === 'reportTime';
  return { ...filters, [field]: withTapped(isOne && !chosen.includes(option) ? [] : chosen, option, all) };
}
