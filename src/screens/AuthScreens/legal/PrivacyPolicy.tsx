/*
 * Holds the wording of the privacy policy and shows it through `LegalText`. The operator's details
 * come from the settings and are set into the wording once, when this module loads; after that the
 * list doesn't change. The component at the end only hands the finished list over, so a change of
 * wording is made in the list and a change of layout in `LegalText`. Much of the text describes
 * what the app does, such as which permissions it asks for and what it stores, so a change in that
 * behaviour can call for a change here too.
 */
import { settings } from '@/platform/settings';
import { LegalText, type Section } from './LegalText';

/**
 * Read at import, so the settings must be complete by then: a missing `operator` would throw here,
 * and a single missing value would appear in the policy as the word “undefined”. Later changes to
 * the settings don't reach the text. `website` is followed directly by “/privacy-policy” in two
 * places and must not end in a slash itself. `email` is given for opting out, for deletion
 * requests and for general contact, so one mailbox has to serve all three.
 */
const { company, office, email, website, courts, smsNumber } = settings.operator;

/**
 * Sections appear in this order, and some refer to others by place or name: the governing law
 * points to “the section before”, the contact section to the office named in the overview, and the
 * survival section to several by their subject. Check these when moving or renaming one. Headings
 * must stay different, since `LegalText` uses them as keys. A paragraph that ends in a colon
 * introduces the strings after it, which are printed on their own lines without bullets. Text with
 * an inserted value needs backticks; in plain quotes the placeholder itself would be shown. The
 * curly apostrophes need no escaping in single quotes.
 */
const sections: Section[] = [
  {
    heading: 'Overview',
    paragraphs: [
      `This privacy policy says which information Korvane collects about you, what it is used for, who receives it, and what you can do about it. Korvane is operated by ${company}, with its registered office at ${office} (“we”, “us”). The policy applies to the Korvane phone app, to the web site ${website} and to the services behind them, and is always available in the app and at ${website}/privacy-policy. Korvane is used by firms that design and build interiors and buildings, by their staff, and by their clients. What a firm records in its projects belongs to that firm, which decides who sees it and how long it is kept; for that information we act on the firm’s behalf, and the firm’s own privacy notice applies beside this one. For accounts, support, billing and the security of the service we decide ourselves, and this policy applies alone. “Information” means everything that can be connected with you as a person, whether you have given it to us yourself, your firm has entered it, or it arises when you use the service. By using Korvane you agree that information is handled as described here. We collect information on these occasions:`,
      'When you or your firm open an account: your name, e-mail address, telephone number, postal code, city and, if you give it, your date of birth and a picture.',
      'When you ask us to call you back: your name, your contact details, and what you tell us about your property, your plans and your budget.',
      'When you work in a project: the tasks, comments, messages, photographs, files, quotations, reports and approvals that you enter, together with the time and your name.',
      'When you clock in or out: the time and, if your firm has switched the check on and you have allowed it on your phone, your position at that moment. Apart from that, your position is read only when you ask for it on a map; it is never followed.',
      'When you use the app: the type and system of your device, the version of the app, the screens that you open and how long you stay on them, reports of crashes, and the address under which your device receives push messages.',
      'When you write to us or answer a question of ours: what you write, and your address for the reply.',
      'The app asks before it uses the camera, your photographs, your files, your position or notifications. You can refuse, and you can change your mind at any time in the settings of your phone; everything that does not need the permission goes on working. Passwords are stored only in a form from which they can’t be read back, by us or by anybody else. Information travels between your device and our servers in encrypted form, and what the app keeps on your phone is encrypted there. Only those of our staff can reach the records of a firm who need to do so for support or maintenance, and every such access is logged. No system is perfectly secure, however: if a breach puts your information at risk, we tell you, your firm and the authorities without delay what has happened and what you can do. You can help by choosing a password that you use nowhere else, by locking your phone, and by telling us at once if it is lost.',
    ],
  },
  {
    heading: 'How We Use Your Information',
    paragraphs: [
      'We use information only as far as we need it for one of the purposes for which it was collected or for a purpose that goes with them. We do not sell it, and we do not use the content of projects for advertising. We use it:',
      'To provide the service: to sign you in, to show each person what their role allows, to store and deliver files and messages, and to notify you of what happens in your projects.',
      'To keep the service secure: to recognise misuse, to limit attempts at guessing passwords and codes, and to find out what happened after a fault.',
      'To improve the service: to see which functions are used and where people get stuck, from figures that are put together for many users. These figures do not show what you write, photograph or upload.',
      'To support you and to bill your firm: to answer questions, to send invoices, and to keep the accounts that the law demands.',
      'To tell you about Korvane: news of functions, training and offers that fit the way in which you use the service, as long as you have not opted out.',
      `You can stop marketing messages to your phone at any time by sending an SMS with the word STOP to ${smsNumber}. It may take up to three working days until the last message that is already under way has arrived. Messages that are part of the service itself, such as one-time codes, invoices and notices about your projects, are not marketing and will still reach you. We take no decisions about you by automatic means alone. Lists of progress, attendance or overdue tasks that the app draws up are meant for the people who lead a project, and it is for them to judge what lies behind the figures.`,
      'You can also opt out in these ways:',
      'Follow the link “unsubscribe” at the end of any marketing e-mail.',
      `Write to ${email} from the address that should no longer receive messages.`,
      'Tell the person who calls you that you do not want to be called again.',
      'Switch off the notifications of Korvane in the settings of your phone, which also stops those that concern your projects.',
    ],
  },
  {
    heading: 'Sharing Your Information',
    paragraphs: [
      'Within Korvane, your name, picture, role and contact details are visible to the members of your firm, and your name, picture and role to the clients and partners of the projects on which you work. Clients see only those parts of a project that the firm shares with them, and do not see each other. Administrators of your firm can also see when you clocked in and out, which tasks are assigned to you and how they progress, and the log of changes that you have made to records. Push messages show a few words of a notification on the locked screen of a phone; if others should not read them there, please change the settings of the phone. Outside Korvane we pass information on only in the following cases. Service providers who work for us, for example for hosting, storage, e-mail, push messages, maps, usage figures and crash reports, receive what they need for their task, are bound by contract to use it for nothing else, and must protect it as we do. If you share a link, a file or a report from the app yourself, those who receive it can read and pass it on. If our company or a part of it is sold or merged, the information goes over to the new operator, who is bound by this policy; we tell you beforehand. And we give information to authorities and courts if a law or a valid order obliges us to, or if this is necessary to avert a danger to life or health or to defend our rights. We check each such request, hand over no more than it demands, and inform the firm concerned unless this is forbidden. If you agree to it, or if your firm connects Korvane with another program that it uses, we also pass on what that connection needs, until it is ended. Figures from which nobody can be recognised, such as the number of projects in a region, may be published. Some of our service providers work in other countries. We see to it by contract that your information is protected there as well as it is in India, and we do not send it to countries to which the government has forbidden its transfer.',
    ],
  },
  {
    heading: 'Deleting Your Information',
    paragraphs: [
      `You can see and correct the details of your account in your profile in the app, and you can delete the account there. When you do so, we delete your personal details within thirty days, and they disappear from our backups within ninety days after that. Information that belongs to a firm’s projects, such as tasks that you have completed, messages, attendance and approvals, stays with the firm, which may need it as evidence towards its clients, vendors and the authorities; please ask the firm if you want it to be deleted. Your name then remains beside these records, so that it stays clear who did what, but your contact details, your picture and your date of birth do not. Messages and files that you delete yourself disappear for everybody in the project, except for copies that others have downloaded. When a firm ends its account, it has sixty days in which to download its records, and after that we delete them. We keep invoices and accounts for as long as tax law demands, records of security incidents for up to one year, and requests for a call back for up to one year after our last contact. If you can no longer sign in, write to ${email} from the address of your account, and we will see to the deletion once we have made sure that the request comes from you. You may also ask us for a copy of your information, ask who has received it, withdraw a consent for the time to come, and name somebody who may exercise these rights for you if you die or become unable to do so yourself. We fulfil such a request without charge and as a rule within thirty days. If we can’t fulfil it, because a law obliges us to keep the information or because the rights of others would suffer, we tell you the reason.`,
    ],
  },
  {
    heading: 'Cookies',
    paragraphs: [
      'Cookies are small texts that a web site keeps in your browser. Korvane uses them, and the storage that browsers and phones offer for the same purpose, to keep you signed in, to remember the project on which you last worked and what you have typed but not yet saved, and to recognise a browser that should receive notifications. These are necessary: without them the service does not work. On our public web pages we also count visits, so that we know which pages are helpful; for this we use no cookies of advertising networks and build no profiles. You can look at cookies, delete them and refuse them in the settings of your browser. If you delete those of Korvane you are signed out, and drafts that were not yet saved are lost. Necessary cookies end when you sign out, or at the latest after one year; the counts of visits are deleted after fourteen months. In the app, the same purposes are served by an encrypted store on your phone, which is emptied when you remove the app. E-mails from Korvane contain no hidden pictures that report when they were opened. Pages of others that are shown within the app, such as maps, documents and the web site of a firm, may set cookies of their own, for which the privacy policies of those sites apply. General guides to cookies, and to the settings of the common browsers, can be found on the web at www.allaboutcookies.org and www.youronlinechoices.com. These sites are not ours, and we are not responsible for what they say.',
    ],
  },
  {
    heading: 'Updates of This Policy',
    paragraphs: [
      `We change this policy when the service, our providers or the law change. The current text always stands in the app and at ${website}/privacy-policy. If a change concerns what we collect, what we use it for or who receives it, we tell you in the app or by e-mail at least fifteen days before it takes effect, and we ask for your consent where the law requires it. For information that was collected earlier, we do not lower the protection without your consent. If you do not agree with a change, you can delete your account before the day on which it takes effect; if you go on using Korvane after that day, the new text applies. Earlier versions are available on request, with the dates between which they applied.`,
    ],
  },
  {
    heading: 'Indemnification',
    paragraphs: [
      `If you enter information about other people, for example about clients, leads, vendors or colleagues, or photographs of their homes, you are responsible for being allowed to do so and for having told them what they must be told. You agree to indemnify ${company}, its directors and its employees against claims of others, and against reasonable costs of the defence, that arise because you have entered, used or passed on such information in breach of this policy or of the law. This does not apply as far as the claim results from our own fault. Please enter only what a project needs. Information about health, religion, political opinions, biometric features or bank passwords has no place in tasks, comments and messages; if you notice such information, please ask its author or an administrator of the firm to delete it.`,
    ],
  },
  {
    heading: 'Disputes About Information',
    paragraphs: [
      'If you believe that we have handled your information wrongly, please write to us and describe what has happened. We confirm that we have received your complaint within two working days and answer it within thirty days; if we need longer, because others have to be asked, we tell you why and until when. A complaint has no disadvantages for you: your account goes on working as before, and your firm learns of it only if it is about the firm’s own records or if you agree. It helps us if you name the screen, the project or the message that your complaint is about, and if you enclose a picture of the screen on which others can’t be recognised. While we examine whether a piece of information is correct, you may ask us not to use it. If the information belongs to a firm’s projects, we pass your complaint on to the firm and help it with the answer. If you are not satisfied with our answer, you may turn to the data protection authority that is responsible for you. This costs nothing, and it does not take away your right to go to court.',
    ],
  },
  {
    heading: 'Governing Law and Forum',
    paragraphs: [
      `This policy is governed by the laws of India. The courts in ${courts} have exclusive jurisdiction over disputes that arise from it and that could not be settled as described above. Rights that the law of your place of residence gives you, and from which a contract can’t depart, remain untouched, as does your right to turn to the authorities and courts there. Before going to court, both sides should try to settle the matter through a complaint as described in the section before; this does not apply when a delay would do harm, for example when information must be prevented from being spread.`,
    ],
  },
  {
    heading: 'Severability',
    paragraphs: [
      'If a court or an authority finds that a provision of this policy is invalid or can’t be enforced, this does not affect the others. In the place of the invalid provision applies the valid one that comes closest to its purpose and that protects your information at least as well. The same is true if it turns out that something which should have been settled is missing.',
    ],
  },
  {
    heading: 'Survival',
    paragraphs: [
      'For as long as we still hold information about you, this policy protects it, even if you have closed your account, have left your firm, or no longer use Korvane. The sections on indemnification, disputes, governing law and forum also continue to apply after that. If Korvane should be discontinued, we tell the firms early enough for them to download their records, and then delete the information that we are not obliged to keep.',
    ],
  },
  {
    heading: 'Headings',
    paragraphs: [
      'The headings in this policy are there to help you find your way. They have no meaning of their own, and they neither widen nor narrow the text that stands below them. Where this policy gives examples, introduced by words such as “for example” or “such as”, the list is not complete.',
    ],
  },
  {
    heading: 'Entire Agreement',
    paragraphs: [
      'This policy and the Korvane terms of use together contain everything that you and we have agreed on about your information, and they take the place of all earlier texts and statements about it. If your firm has concluded a separate agreement with us on the processing of data, that agreement goes first for the information in the firm’s projects. What our staff tell you by telephone, in a chat or on a visit explains this policy but does not change it; changes are valid only in the form described under its updates. If this policy is translated, the English text decides where the two differ.',
    ],
  },
  {
    heading: 'How to Contact Us About Your Information',
    paragraphs: [
      `Questions, requests and complaints about your information reach the person who is responsible for data protection at ${company} by e-mail at ${email}. Please write from the address of your account, or tell us how we can make sure that the request comes from you; never send us your password or a one-time code. Nobody who works for us will ask you for them. You can also write to the registered office that is named in the overview; please mark the envelope “Data protection”. If your question is about what a particular firm has recorded about you, the quickest way is to ask the firm itself, whose contact details you find in the app under the project or on its documents. We are glad to help you find the right person if you do not know whom to ask.`,
    ],
  },
];

/**
 * Takes no props, so it can be passed as the `Text` of a `LegalSheet`. It scrolls by itself and
 * fills its parent through `flex: 1`, so the parent must have a bounded height. The list is
 * created outside the component, and each render passes on the same array instead of building the
 * long strings again.
 */
export const PrivacyPolicy = () => <LegalText sections={sections} />;
