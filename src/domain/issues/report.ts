import type { IssueListItem } from '@/domain/tasks/types';
import { makePdf } from '@/platform/pdf';
import { formatDate } from '@/services/dates';
import { escapeHtml } from '@/services/html';
import { logFailure } from '@/services/requests';
import { s3Upload, uploadedLink } from '@/services/upload';
import type { IssueListReportData } from './types';

type ReportLook = {
  title: string;
  /** Whether the report marks resolved points. Otherwise it shows every point as open. */
  showsResolutions: boolean;
};

const columns = [
  'width: 20px; white-space: nowrap',
  'width: 50px',
  'flex: 1; min-width: 0; white-space: pre-wrap; overflow-wrap: anywhere',
  'width: 50px',
];

const row = (style: string, cells: string[]) =>
  `<div style="display: flex; gap: 8px; padding: 4px; font-size: 10px; break-inside: avoid; ${style}">${cells
    .map((cell, at) => `<div style="flex-shrink: 0; ${columns[at]}">${cell}</div>`)
    .join('')}</div>`;

// A picture is as high as its row, unless it would be wider than its column. Readers press it to see the whole photo: the link
// has a height of its own, because browsers place links before the pictures are loaded.
const picture = (link: string, text: string) =>
  `<a href="${escapeHtml(link)}" style="display: block; height: 50px"><img src="${escapeHtml(link)}" alt="${text}" style="display: block; max-width: 50px; max-height: 50px"></a>`;

function block(point: IssueListItem, at: number, showsResolutions: boolean) {
  const resolved = point.isResolved && showsResolutions;
  const text = !showsResolutions ? 'Image 1' : resolved ? 'img' : 'Img';
  const remark = resolved ? 'Resolved' : 'Open';
  return `<div style="break-inside: avoid; padding: 4px 0">
    ${row('background: #f1f1f1; border: 1px solid #ccc; min-height: 50px', [`${at + 1}.`, picture(point.link, text), escapeHtml(point.description), remark])}
    ${resolved ? row('min-height: 50px', ['<span style="font-size: 18px">↳</span>', picture(point.resolvedLink, 'Img'), escapeHtml(point.resolvedDescription), '']) : ''}
  </div>`;
}

/** Returns the list as an HTML page, for people who don't use the app. */
export function reportPage(data: IssueListReportData, { title, showsResolutions }: ReportLook): string {
  const { companyLogo, projectName, taskName, assignedTo, dueDate, issuedBy, list } = data;
  const facts = [
    ['Project Name', projectName],
    ['Task Name', taskName],
    ['Assigned to', assignedTo],
    ['Due Date', formatDate(dueDate, 'DD, MMM YYYY')],
    ['Issued By', issuedBy],
  ];
  // A new firm has no logo yet. Without a link, phones would print a broken picture.
  const logo = companyLogo ? `<img src="${escapeHtml(companyLogo)}" alt="company logo" style="display: block; height: 50px">` : '';
  return `
    ${logo}
    <hr style="border: 0; border-top: 1px solid #0084ef; margin: 8px 0">
    <div style="border: 1px solid #ccc; padding: 6px; font-size: 14px; font-weight: bold">${title}</div>
    <div style="border: 1px solid #ccc; border-top: 0; padding: 6px; font-size: 10px; line-height: 16px; font-weight: bold; color: #666">
      ${facts.map(([name, value]) => `<div>${name} - ${escapeHtml(value ?? '')}</div>`).join('')}
    </div>
    <br>
    ${row('background: #dcecfb; font-weight: bold', ['S.No', 'Image', 'Observation', 'Remark'])}
    ${list.map((point, at) => block(point, at, showsResolutions)).join('')}`;
}

/** Makes a PDF of the list and uploads it. Returns its link, or '' if the upload failed. Rejects if there is no PDF. */
export async function generatePDF(data: IssueListReportData, look: ReportLook): Promise<string> {
  const file = await makePdf({ title: 'SnagList', body: reportPage(data, look), name: `${Date.now()}-File` });
  const result = await s3Upload.put(file, { keyPrefix: 'uploads/' });
  if (result.error) logFailure('bucket catch error : ', result.error);
  return uploadedLink(result) ?? '';
}
