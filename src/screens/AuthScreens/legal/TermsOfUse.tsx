/*
 * Builds the terms of use that users of the service must accept, and hands them as plain data to a
 * shared component for legal text. The operator's details are read from the platform settings
 * once, when the module loads, and are written into the wording at that moment. The result is one
 * constant array of headings and paragraphs, which the exported component passes on unchanged at
 * each render. No state, hook or request is involved, so the only order that matters is that the
 * settings hold their final values before this module is first imported.
 */
import { settings } from '@/platform/settings';
import { LegalText, type Section } from './LegalText';

/**
 * Destructuring at module level copies the five values once, so a later change to the settings
 * object does not reach the text until the module is loaded again. If `operator` were undefined or
 * null, this line would throw during import, before anything could render. A single undefined
 * field would not throw: the template strings below would print the word "undefined" in the legal
 * text. The website is also used as a prefix, as in `${website}/terms`, so a value ending in a
 * slash would give a double slash there.
 */
const { company, office, email, website, courts } = settings.operator;

/**
 * Array order is part of the wording: Acceptable Use Policy sends readers to the support address
 * "at the end of these terms", so the section with the contact details has to stay last. Labels
 * such as "(a)" or "(1)" are typed into the strings, and each list item is a paragraph of its own.
 * Adding or moving an item therefore means relettering by hand and keeping the "; and" or "; or"
 * on the last but one. Paragraphs that insert an operator value need backticks; in single quotes,
 * `${email}` would appear literally. The curly apostrophes need no escaping in either form.
 */
const sections: Section[] = [
  {
    heading: 'Introduction',
    paragraphs: [
      `Welcome to Korvane. Korvane is a service with which interior-design and building firms plan, run and document their projects, and with which their clients follow that work. It consists of the Korvane phone app, the web site ${website}, the web services behind them, and the e-mails, messages and documents that they produce (together the “Services”). These terms of use are an agreement between you and ${company}, the company that operates Korvane (“we”, “us”). They apply from the moment at which you first sign in, request a call back, or otherwise use the Services, and for as long as you use them. By signing in you confirm that you have read these terms and the Korvane privacy policy, which is part of them, and that you agree to both. If you use Korvane for a firm, as its owner, employee, consultant or contractor, you also confirm that you may accept these terms for that firm, and “you” then means both yourself and the firm. If you do not agree, or may not agree for your firm, please do not use the Services. If your firm has concluded a separate written agreement with us, for example an order for a plan or for its own edition of the app, that agreement goes first wherever it says something else than these terms. Some functions have additional rules, which are shown where you use them; they become part of these terms when you do so. Where these terms speak of a “firm”, they mean the business that has opened an account in Korvane; its “members” are the people whom it has invited to its team, and its “clients” are those for whom it carries out a project and to whom it has given access. We may change these terms when the Services, the law or our business change. The current text is always shown in the app and at ${website}/terms. We announce a change that matters to your rights or duties in the app or by e-mail at least fifteen days before it takes effect; if you go on using Korvane after that day, the changed terms apply to you.`,
    ],
  },
  {
    heading: 'Permitted Use of the Services and Information',
    paragraphs: [
      'We give you a personal, limited, non-exclusive right, which you may not pass on and which we may withdraw under these terms, to use Korvane for the projects of the firm that you work for, or for the projects that a firm carries out for you. “Information” means everything that you can see or download in the Services: projects, tasks, timelines, drawings, photographs, quotations, purchase orders, minutes, messages, reports, and the texts and pictures of Korvane itself. You may read, print, download and share Information as far as your firm has given you access to it and as the work on your projects requires, provided that:',
      '(a) you use it only for the project or the business of the firm to which it belongs, and treat what is marked or evidently meant as confidential as such;',
      '(b) you do not remove or alter any notice of copyright, trade mark, authorship or confidentiality that it carries;',
      '(c) you do not change, sell, rent out, publish or build another product or database from it, unless it is your own or its owner has allowed you to; and',
      '(d) you stop using it, and delete the copies that you keep outside Korvane, when your access ends and neither the law nor your contract with the firm lets you keep them.',
      'Any other use needs our written consent or that of the owner of the Information. What a firm lets each of its members and clients see and do is decided by the firm alone, through the roles and permissions that it sets in the app. We do not examine whether a permission was given rightly. If you come upon Information that was evidently not meant for you, please do not use it or pass it on, and tell the firm. Information that you have downloaded or printed is no longer under the protection of Korvane: you are responsible for keeping it safe, for making sure that an outdated drawing or quotation is not taken for the current one, and for destroying it when it is no longer needed.',
    ],
  },
  {
    heading: 'Registration',
    paragraphs: [
      'To use Korvane you need an account. The account of a firm is opened by its owner; members and clients are invited by the firm and receive a temporary password, which they replace by one of their own when they first sign in. When you register or complete your account, you agree:',
      '(a) to give true, current and complete details about yourself and, where you act for one, about your firm, and to keep them up to date; and',
      '(b) to keep your password and every one-time code secret, to let nobody else use your account, and to tell us or your firm’s administrator at once if you believe that somebody else knows them or that your phone has been lost.',
      'You are responsible for what is done through your account until you have told us of its misuse. An account belongs to one person and may not be shared, sold or handed on; a firm that wants to give a task to somebody else gives that person an account of their own. We send one-time codes, notices and replies to the e-mail address of your account and may rely on it that what is sent there reaches you; if the address belongs to your employer, please change it before you leave. If you work for several firms, each of them sees only what belongs to its own projects. We may refuse a registration, and we may suspend or close an account whose details are false, which endangers the security of the Services, or through which these terms are seriously or repeatedly broken. Where we can, we tell you the reason beforehand and give you time to put it right and to take copies of your records. Your firm may also suspend or remove your account in its team at any time; please turn to the firm if you disagree with that.',
    ],
  },
  {
    heading: 'Professional Accounts',
    paragraphs: [
      'Korvane distinguishes accounts of professionals, which belong to the owners, administrators, project managers, designers and site staff of a firm, from accounts of clients, which show only those parts of a project that the firm shares. The person who opens a firm’s account is its owner in Korvane; the owner can name administrators and can transfer the ownership to another member. The firm is responsible for choosing whom it invites, for the roles and permissions that it gives, for removing people who leave, and for the lawfulness of the records that it keeps about its staff, clients, vendors and leads. This includes attendance: if a firm has its staff clock in and out with a check of their position, it must have told them so and must have a lawful reason for it. A firm whose plan is subject to a charge agrees to pay the price that was shown when the plan was ordered, together with the taxes that apply. Storage and other limits follow from the plan; when a limit is reached we may refuse further uploads, but we do not delete what is already stored. We may change prices and plans for the time after the current period, and we tell the owner of the firm at least thirty days beforehand. Amounts that have been paid are refunded only where the law or the description of the plan provides for it. Plans renew for the same period unless they are cancelled before its end. If a payment stays open for thirty days after a reminder, we may limit the account to reading and downloading until it is made. Before a firm ends its account, it should download the records that it must keep by law, such as bills, purchase orders and attendance; we keep them available for sixty days after the end. Professional qualifications, licences, registrations and insurance are a matter between firms and their clients: an account in Korvane is no proof and no recommendation of any of them.',
    ],
  },
  {
    heading: 'Postings and Other Submissions',
    paragraphs: [
      'Much of what Korvane shows is put there by the people who use it: tasks, comments, chat messages, photographs, drawings, quotations, reports, minutes, contact details and other records (“Submissions”). Your Submissions remain yours or your firm’s. We do not claim ownership of them, and we do not sell them. So that we can run the Services, you give us the right to store, copy, transmit, convert, display and back up your Submissions, without charge and wherever our servers and those of our service providers stand, for as long as they are kept in Korvane. We use this right only:',
      '(a) to show your Submissions to the people to whom your firm has given access, and to those whom you choose yourself when you share a link, a file or a report;',
      '(b) to operate, secure, repair and improve the Services, for example by making previews of drawings, sending notifications, and searching for the cause of a fault; and',
      '(c) to meet duties that the law places on us.',
      'Every Submission has an author, a time and in many cases a log of its changes, which your firm can see. Records that others rely on, such as an approved quotation, a purchase order or a daily progress report, may stay with the firm after you have left it or closed your account. With each Submission you assure us and your firm that:',
      '(1) you have made it yourself or have the permission of everyone whose work, likeness, personal data or confidential information it contains; and',
      '(2) it is correct to the best of your knowledge and breaks neither the law nor the rights of anybody else.',
      'We do not read Submissions before they appear and are under no duty to watch over them. If we learn that a Submission breaks the law or these terms, we may remove it or block access to it; as far as we are allowed to, we tell its author and the firm concerned. Photographs from a client’s home deserve special care: take only those that the project needs, leave people and personal belongings out of the picture where you can, and share them with nobody outside the project unless the client has agreed. The same is true of chat messages. A channel of a project can be read by all its members, including those who are added to it later, and a message that you delete may already have been read, copied or quoted by others. If you send us ideas for improving Korvane, we may use them freely and without payment, and you need not fear that we name you as their source. Please keep copies of whatever your business or your project can’t do without: we back up the records of the Services with care, but a backup of ours is made for restoring the Services as a whole, not for bringing back a single file that somebody has deleted.',
    ],
  },
  {
    heading: 'Links to Other Sites',
    paragraphs: [
      'Korvane contains links to sites and services that are not ours, for example to maps, document viewers, app stores, messaging apps and the web sites of firms, and users can add links of their own to messages, tasks and files. We provide these links for your convenience. We do not choose, check or control what lies behind them, and a link does not mean that we approve of it. When you follow a link you leave Korvane, and the terms and the privacy policy of the other site apply. If you find that a link in Korvane leads to unlawful or harmful content, please tell us and we will remove it as soon as we can.',
    ],
  },
  {
    heading: 'Products and Services of Other Parties',
    paragraphs: [
      'Firms, vendors and clients use Korvane to offer, order, approve, deliver and pay for products and work: materials, furniture, design, construction and much else. Such dealings are contracts between those parties alone, with the prices, delivery dates, warranties and conditions on which they have agreed. We are not a party to them, we are not the agent of any side, and we do not examine the quality, safety, lawfulness or availability of what is offered, the truth of a description, or the ability of anyone to deliver or pay. An approval that is given in the app, for example of a quotation, a drawing, a purchase order or a request for material, is a statement from one user to another, and what it means between them follows from their own contract. Please settle disagreements about a project directly with the other party. Quantities, totals, dates and progress that Korvane works out are aids that rest on what people have entered; check them before you order, pay, build or measure by them. If you send a purchase order, an invitation, a transmittal or any other document from Korvane, you are its sender; we only carry it. It is for you to make sure that it reached the right person and that the receiver has agreed to it where an agreement is needed. Some functions rest on services of others, such as push messages, maps and storage; if their provider changes or ends them, we may have to change or end the function as well.',
    ],
  },
  {
    heading: 'Acceptable Use Policy',
    paragraphs: [
      'Korvane is a place of work for many people, who depend on it and on each other’s care. You may use it only for lawful purposes and within these terms. In particular you agree not to use the Services, and not to help or allow anyone else to use them:',
      'a) to break any law or regulation that applies to you, to your firm or to the project, including those on building, safety, labour, tax and data protection;',
      'b) to infringe a copyright, design right, trade mark, patent, trade secret or other right of anybody else;',
      'c) to store or spread anything that is defamatory, obscene, hateful, threatening or fraudulent, or that offends against the dignity of a person;',
      'd) to harass, stalk or intimidate anybody, or to discriminate against them;',
      'e) to harm minors, or to collect information about them;',
      'f) to pretend to be another person or to act for a firm that has not authorised you, or to hide where a message or a record comes from;',
      'g) to forge, backdate or falsify records on which others rely, such as attendance, progress, measurements, approvals, bills or minutes;',
      'h) to collect or keep personal data of other users for purposes that have nothing to do with the project or the firm in which you came to know them;',
      'i) to send advertising, chain messages or other bulk messages that their receivers have not asked for;',
      'j) to upload viruses or any other code that is made to damage, disturb, spy on or take control of a device, a program or a record;',
      'k) to gain access to accounts, projects, files or systems that are not meant for you, or to guess, collect or misuse passwords, one-time codes or access tokens;',
      'l) to test or get around the security of the Services, unless we have agreed to the test in writing beforehand;',
      'm) to place an unreasonable load on the Services, or to disturb their use by others;',
      'n) to read the Services out by robots, scripts or other automatic means, except through interfaces that we offer for the purpose;',
      'o) to take the software of Korvane apart, to translate it back into source code or to copy it, except as far as the law allows this whatever a contract says;',
      'p) to build or improve a competing service, or to publish comparisons of its performance without our consent;',
      'q) to sell, rent out or lend access to the Services to people outside your firm and its projects; or',
      'r) to run equipment, or to take decisions, where a fault or an interruption of the Services could lead to death, injury or serious damage to property or to the environment.',
      'If you notice a breach of these rules, please write to the support address at the end of these terms. Depending on how serious a breach is, we may warn the user, remove the content, limit or suspend the account, or end it, and we may inform the firm concerned and the authorities. We choose the mildest means that promises to work. In urgent cases, for example when the security of other users is at stake, we may act at once and explain our decision afterwards. You may ask us to look at a decision again; somebody who was not involved in it will then do so. If we do nothing about a breach, this does not mean that we accept it or another one.',
    ],
  },
  {
    heading: 'Ownership',
    paragraphs: [
      `Apart from the Submissions of users and the content of others that is marked as such, everything that makes up Korvane belongs to ${company} or to those who have licensed it to us: the software, the design of the screens, the texts, icons, pictures, sounds and templates, the way in which they are arranged, and the names and logos. It is protected by copyright, trade mark and other laws in India and in other countries. These terms give you the right to use the Services as they are described here and no other right in them; whatever is not expressly granted remains with us. Templates, checklists and standard texts that come with Korvane may be used and adapted for the projects of your firm, also after your account has ended, but may not be offered as a collection of their own. Documents that you produce with the Services, such as reports, quotations and minutes, belong to you or to your firm, whatever template they were made from. You may name Korvane truthfully, for example to say that your firm works with it, but you may not use our names and logos in a way that suggests a partnership or an approval that does not exist, nor register names, domains or accounts that can be confused with ours. A firm whose name and logo appear in its own edition of the app keeps all its rights in them and allows us to show them there. Parts of the software come from open-source projects and are subject to the licences of those projects, which go before these terms for the parts concerned.`,
    ],
  },
  {
    heading: 'Use by Children',
    paragraphs: [
      'Korvane is made for work and is not directed at children. You may hold an account only if you are at least eighteen years old, or are old enough under the law of your country to enter into a binding contract. We do not knowingly collect information from anybody younger. If you are a parent or guardian and believe that a child has opened an account or has sent us personal information, please tell us; we will close the account and delete the information. Photographs of a home or a building site that are kept in Korvane should not show children unless a parent or guardian has agreed.',
    ],
  },
  {
    heading: 'Claims of Infringement',
    paragraphs: [
      `We respect the rights of others and expect the same of our users. If you believe that something in Korvane infringes your copyright or another right of yours, please write to ${email} and tell us: which work or right it is about; which content you object to, with enough detail for us to find it, such as the firm, the project and the name of the file; your name, postal address, telephone number and e-mail address; a statement that you believe in good faith that the use has not been allowed by the owner of the right, by somebody acting for the owner, or by law; and a statement that your details are correct and that you are the owner or may act for the owner, with your signature, which can be an electronic one. We acknowledge a complete notice within twenty-four hours and decide on it within fifteen days. Where it appears to be justified, we remove the content or block access to it and inform the person who posted it, who may then object and give reasons. If no court order or settlement reaches us within twenty-one days of such an objection, we may make the content available again. Please note that whoever knowingly makes a false claim or a false objection may have to pay for the damage that follows from it. We may close the accounts of users who infringe the rights of others repeatedly.`,
    ],
  },
  {
    heading: 'Disclaimers',
    paragraphs: [
      'WE WORK HARD TO KEEP KORVANE AVAILABLE, CORRECT AND SECURE, BUT WE CAN’T PROMISE THAT IT ALWAYS IS. THE SERVICES, AND ALL INFORMATION IN THEM, ARE PROVIDED “AS IS” AND “AS AVAILABLE”. AS FAR AS THE LAW ALLOWS, WE GIVE NO WARRANTY OF ANY KIND, WHETHER EXPRESS, IMPLIED OR STATUTORY, INCLUDING THE IMPLIED WARRANTIES OF MERCHANTABILITY, OF FITNESS FOR A PARTICULAR PURPOSE, OF TITLE AND OF NON-INFRINGEMENT. WE DO NOT WARRANT THAT THE SERVICES WILL MEET YOUR REQUIREMENTS, WILL RUN WITHOUT INTERRUPTION OR ERROR, OR WILL WORK WITH EVERY DEVICE, NETWORK OR PROGRAM; THAT NOTIFICATIONS AND MESSAGES WILL ARRIVE, OR ARRIVE IN TIME; THAT POSITIONS, DISTANCES AND TIMES REPORTED BY A PHONE ARE EXACT; OR THAT EVERY FAULT WILL BE REMEDIED. KORVANE IS A TOOL FOR ORGANISING WORK. IT GIVES NO ARCHITECTURAL, STRUCTURAL, ENGINEERING, SAFETY, LEGAL, TAX OR FINANCIAL ADVICE, AND NOTHING IN IT TAKES THE PLACE OF THE JUDGEMENT OF A QUALIFIED PROFESSIONAL OR OF AN INSPECTION ON SITE. WE ARE NOT RESPONSIBLE FOR THE SUBMISSIONS OF USERS, FOR THE CONDUCT OF FIRMS, CLIENTS, VENDORS OR OTHER USERS, OR FOR THE PRODUCTS, SITES AND SERVICES OF OTHERS, AND YOU RELY ON THEM AT YOUR OWN RISK. THE SERVICES MAY BE INTERRUPTED FOR MAINTENANCE, WHICH WE ANNOUNCE WHERE WE CAN, AND BY EVENTS THAT ARE OUTSIDE OUR CONTROL, SUCH AS FAILURES OF POWER, OF NETWORKS OR OF THE SERVICES OF OTHERS, NATURAL DISASTERS, EPIDEMICS, LABOUR DISPUTES AND ACTS OF GOVERNMENT. PLEASE KEEP A SECOND WAY OF REACHING THE PEOPLE ON YOUR SITE, AND DO NOT RELY ON KORVANE ALONE FOR WARNINGS THAT CONCERN THEIR SAFETY. NO ADVICE OR STATEMENT THAT YOU RECEIVE FROM US CREATES A WARRANTY UNLESS WE HAVE CALLED IT ONE IN WRITING. SOME COUNTRIES DO NOT ALLOW CERTAIN WARRANTIES TO BE EXCLUDED; THERE, THESE EXCLUSIONS APPLY ONLY AS FAR AS THEY ARE ALLOWED, AND THE RIGHTS THAT THE LAW GIVES YOU AS A CONSUMER REMAIN UNTOUCHED.',
    ],
  },
  {
    heading: 'Limitation of Liability',
    paragraphs: [
      'AS FAR AS THE LAW ALLOWS, WE, OUR DIRECTORS, EMPLOYEES, SUPPLIERS AND PARTNERS ARE NOT LIABLE FOR ANY INDIRECT, INCIDENTAL, SPECIAL, PUNITIVE OR CONSEQUENTIAL DAMAGE, NOR FOR LOST PROFITS, LOST BUSINESS, LOST SAVINGS, LOST OR DAMAGED RECORDS, DELAYS OF A PROJECT, OR THE COST OF REPLACING THE SERVICES, THAT ARISES FROM THE USE OF KORVANE OR FROM THE IMPOSSIBILITY OF USING IT, WHATEVER THE LEGAL GROUND OF THE CLAIM, AND EVEN IF WE HAVE BEEN TOLD THAT SUCH DAMAGE WAS POSSIBLE. THIS INCLUDES DAMAGE THAT RESULTS FROM A DECISION TAKEN ON THE STRENGTH OF A QUANTITY, PRICE, DATE, POSITION OR STATE OF PROGRESS SHOWN IN THE SERVICES, FROM AN APPROVAL GIVEN OR WITHHELD BY ANOTHER USER, AND FROM ACCESS GAINED BY OTHERS BECAUSE A PASSWORD, A ONE-TIME CODE OR A PHONE WAS NOT KEPT SAFE. OUR TOTAL LIABILITY FOR ALL CLAIMS THAT ARISE FROM THE SERVICES OR FROM THESE TERMS IS LIMITED TO THE AMOUNT THAT YOU OR YOUR FIRM PAID US FOR THE SERVICES IN THE TWELVE MONTHS BEFORE THE EVENT ON WHICH THE FIRST CLAIM RESTS OR, IF NOTHING WAS PAID, TO FIVE THOUSAND RUPEES. A CLAIM MUST BE MADE WITHIN ONE YEAR OF THE DAY ON WHICH YOU COULD FIRST HAVE KNOWN OF ITS GROUNDS, UNLESS THE LAW SETS A LONGER PERIOD FROM WHICH A CONTRACT CAN’T DEPART. THESE LIMITS DO NOT APPLY TO DEATH OR INJURY CAUSED BY OUR NEGLIGENCE, TO FRAUD, TO WILFUL MISCONDUCT, OR TO ANY OTHER LIABILITY THAT CAN’T BE LIMITED BY LAW. THE PRICE OF THE SERVICES TAKES THIS SHARING OF RISK INTO ACCOUNT.',
    ],
  },
  {
    heading: 'Indemnification',
    paragraphs: [
      `You agree to indemnify ${company}, its directors, employees and partners, and to hold them harmless, against claims, losses, fines and costs, including reasonable lawyers’ fees, that others bring against them or cause them because of your Submissions, because of your use of the Services in breach of these terms or of the law, or because of a dispute between you and another user, client, vendor or member of your staff. We tell you of such a claim without delay, leave its defence to you if you wish to lead it, and give you the help that you may reasonably ask for at your expense. You may not settle a claim in a way that places duties on us or admits a fault of ours without our written consent. This section does not apply as far as the claim results from our own fault.`,
    ],
  },
  {
    heading: 'Jurisdiction',
    paragraphs: [
      `If you have a complaint, please write to us first; most questions can be settled in a few days. If a dispute that arises from the Services or from these terms can’t be settled in this way within thirty days, the courts in ${courts} have exclusive jurisdiction over it, and both you and we accept their jurisdiction. Your complaint should name your account and the firm, describe what has happened, and say what you expect of us, so that we can look into it without having to ask. While it is being examined, both sides go on fulfilling their duties; in particular, amounts that are not in dispute remain payable, and we keep the records that the dispute is about. We may nevertheless ask any competent court for an injunction that protects our intellectual property or the security of the Services. If you use Korvane as a consumer, you may also turn to the courts and consumer commissions that the law of your place of residence provides for you.`,
    ],
  },
  {
    heading: 'Governing Law',
    paragraphs: [
      'These terms, and all claims that arise from them or from the use of the Services, are governed by the laws of India, without regard to rules that would lead to the law of another country. The United Nations Convention on Contracts for the International Sale of Goods does not apply. Whoever uses Korvane from another country is responsible for keeping to the local laws there. If a provision of these terms is found to be invalid, it is to be applied as far as it is valid, and all others remain in force. If we do not insist on a right at once, we have not given it up. You may pass your rights and duties under these terms on to somebody else only with our consent; we may pass ours on to a company that takes over the operation of Korvane, provided that your rights are not reduced by it. Nothing in these terms makes you and us partners, or one of us the employee or agent of the other. These terms, the privacy policy and the agreements to which they refer are the whole agreement between you and us about the Services. If they are translated, the English text decides.',
    ],
  },
  {
    heading: 'Who Operates Korvane',
    paragraphs: [
      `Korvane is operated by ${company}, with its registered office at ${office}. You reach us by e-mail at ${email} and on the web at ${website}. Legal notices to us must be sent in writing to the registered office; we send notices to you to the e-mail address of your account, or show them in the app. A notice that was sent by e-mail counts as received on the next working day, unless we learn that it could not be delivered. Complaints about content, about the handling of personal information or about the Services as a whole are looked after by our grievance officer, who can be reached at the same addresses, confirms each complaint within twenty-four hours, and answers it within the time that the law sets.`,
    ],
  },
];

/**
 * Takes no props, so the text can't vary by user, firm or language from here. Every render passes
 * the same array reference, which spares rebuilding these long strings but also means that all
 * mounted copies share it: sorting or editing the array in place would alter the terms for the
 * rest of the session. Treat it as read-only. The periods and limits named in the wording, such as
 * the fifteen days' notice of a change, are only text here; nothing in this module enforces them,
 * so changing a number changes what is promised and not how the service behaves.
 */
export const TermsOfUse = () => <LegalText sections={sections} />;
