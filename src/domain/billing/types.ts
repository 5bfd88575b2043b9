export type SubscriptionAddOn = {
  /** "Professional" adds users; everything else storage. */
  planType: string;
  /** In gigabytes. */
  addOnStorage?: number;
  addOnAmount: number;
  addOnPlanType: string;
  isActive: boolean;
  addOnSubscriptionId: string;
  /** When its period began. */
  createdAt: string;
  /** Of a "Professional" one. */
  users?: number;
  amount?: number;
  plan?: string;
};

export type SubscriptionRecord = {
  planType: string;
  /** Its period: "Quarterly" or "Yearly". */
  plan: string;
  subscriptionStatus?: string;
  /** When its period began. */
  createdAt: string;
  subscriptionId: string;
  users?: number;
  amount?: number;
  addOnStorage?: number;
  addOnAmount?: number;
  addOnPlanType?: string;
  /** Who subscribed. */
  clientName?: string;
  phoneNumber?: string;
  email?: string;
  addOnDatas?: SubscriptionAddOn[];
};

export type InvoiceRecord = {
  _id: string;
  invoiceNumber: string;
  createdAt: string;
  amount: number;
  plan: string;
  paymentMethod: string;
  invoiceLink?: string;
};

/** Storage to buy; amounts in rupees. */
export type StoragePack = { storage: string; amount: string; type: string };

export type CheckoutDetails = {
  firstName: string;
  lastName: string;
  contact: string;
  email: string;
  billingAddress: string;
  country: string;
  city: string;
  pinCode: string;
};
