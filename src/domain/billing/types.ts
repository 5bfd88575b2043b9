export type SubscriptionAddOn = {
  /** "Professional" if the add-on adds users; with any other value it adds storage. */
  planType: string;
  /** The added storage, in gigabytes. */
  addOnStorage?: number;
  addOnAmount: number;
  addOnPlanType: string;
  isActive: boolean;
  addOnSubscriptionId: string;
  /** The start of the add-on's billing period. */
  createdAt: string;
  /** How many users a "Professional" add-on adds. */
  users?: number;
  amount?: number;
  plan?: string;
};

export type SubscriptionRecord = {
  planType: string;
  /** The billing period: "Quarterly" or "Yearly". */
  plan: string;
  subscriptionStatus?: string;
  /** The start of the billing period. */
  createdAt: string;
  subscriptionId: string;
  users?: number;
  amount?: number;
  addOnStorage?: number;
  addOnAmount?: number;
  addOnPlanType?: string;
  /** The person who subscribed. */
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

/** Extra storage that a firm can buy: `storage` in gigabytes, `amount` in rupees. */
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
