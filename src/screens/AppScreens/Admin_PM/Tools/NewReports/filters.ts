import { withTapped } from '@/domain/tasks/filters';

/** The filters of the list of reports. Each field holds the chosen options, or the one that means all. */
export type ReportFilters = {
  /** User ids, or 'All'. */
  generatedBy: string[];
  /** Always a single option. */
  reportTime: string[];
  reportType: string[];
};

export const noFilters: ReportFilters = { generatedBy: ['All'], reportTime: ['Any Time'], reportType: ['All Reports'] };

export const isFiltering = (filters: ReportFilters, field: keyof ReportFilters) => !filters[field].includes(noFilters[field][0]);

export const isFiltered = (filters: ReportFilters) =>
  (Object.keys(noFilters) as (keyof ReportFilters)[]).some((field) => isFiltering(filters, field));

/** Returns the filters after the user has pressed an option. */
export function optionSelectHandler(filters: ReportFilters, field: keyof ReportFilters, option: string): ReportFilters {
  const [all] = noFilters[field];
  const chosen = filters[field];
  const isOne = field === 'reportTime';
  return { ...filters, [field]: withTapped(isOne && !chosen.includes(option) ? [] : chosen, option, all) };
}
