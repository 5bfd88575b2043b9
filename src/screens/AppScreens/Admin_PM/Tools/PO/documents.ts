import { SweetAlert } from '@/components/feedback/snackbar';
import { getFirm } from '@/domain/company/requests';
import { orderDocument, orderPage } from '@/domain/orders/document';
import { poNumber } from '@/domain/orders/rules';
import type { PurchaseOrderRecord } from '@/domain/orders/types';
import { downloadFile } from '@/platform/download';
import { makePdf } from '@/platform/pdf';
import { logFailure } from '@/services/requests';
import { s3Upload, uploadedLink } from '@/services/upload';

export const LATER = 'Try again later !!!';

type Look = {
  companyLogo: string | undefined;
  /** Leaves out the prices, for users who may not see them. A document for the vendor always has them. */
  hidePrices?: boolean;
  /** Which of the vendor's names the document shows. */
  supplier?: 'vendorCompany' | 'vendorName';
};

/** The document stored last for each order. The same content keeps its link, by which the services recognise a repeated mail. */
const latest = new Map<string, { page: string; link: string }>();

/** Creates an order's PDF and uploads it. Returns its link, or `undefined` after a failure. */
export async function storeDocument(order: PurchaseOrderRecord, look: Look): Promise<string | undefined> {
  const { companyLogo, hidePrices = false, supplier = 'vendorCompany' } = look;
  try {
    const firm = await getFirm();
    // The document would name the wrong buyer.
    if (!firm) throw new Error('The firm is unknown');
    const values = orderDocument(order, firm, hidePrices);
    const page = orderPage(values, values[supplier], companyLogo);
    const before = latest.get(order._id);
    if (before?.page === page) return before.link;
    const file = await makePdf({ title: 'Document', body: page, name: `${Date.now()}-File` });
    const stored = await s3Upload.put(file, { keyPrefix: 'uploads/', successActionStatus: 201 });
    if (stored.error) throw stored.error;
    const link = uploadedLink(stored);
    if (link) latest.set(order._id, { page, link });
    return link;
  } catch (error) {
    logFailure('bucket catch error : ', error);
    return undefined;
  }
}

/** Creates an order's PDF and downloads it to the user's device. */
export async function downloadDocument(order: PurchaseOrderRecord, look: Look) {
  const address = await storeDocument(order, look);
  try {
    if (!address) throw new Error('There is no document');
    await downloadFile({ address, name: `${poNumber(order)}_File.pdf` });
  } catch (error) {
    logFailure('BLOB ERROR -> ', error);
    SweetAlert(LATER, 'error');
  }
}
