import { SweetAlert } from '@/components/feedback/snackbar';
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
  /** For who may not see them. A vendor always does. */
  hidePrices?: boolean;
  /** What the vendor is called. */
  supplier?: 'vendorCompany' | 'vendorName';
};

/** Makes an order's PDF file and stores it. Gives its link; nothing when that fails. */
export async function storeDocument(order: PurchaseOrderRecord, look: Look): Promise<string | undefined> {
  const { companyLogo, hidePrices = false, supplier = 'vendorCompany' } = look;
  const values = orderDocument(order, hidePrices);
  try {
    const file = await makePdf({ title: 'Document', body: orderPage(values, values[supplier], companyLogo), name: `${Date.now()}-File` });
    const stored = await s3Upload.put(file, { keyPrefix: 'uploads/', successActionStatus: 201 });
    if (stored.error) throw stored.error;
    return uploadedLink(stored);
  } catch (error) {
    logFailure('bucket catch error : ', error);
    return undefined;
  }
}

/** Lets the user keep an order's document. */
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
