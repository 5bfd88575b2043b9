/** The web site of the sample firm. */
export const aboutPage = `<!doctype html><html lang="en"><meta name="viewport" content="width=device-width"><title>Alder &amp; Finch Interiors</title>
<style>body{max-width:640px;margin:0 auto;padding:48px 24px 120px;font:16px/1.6 Roboto,sans-serif;color:#212121}
h1{font-size:28px;line-height:1.25}h2{margin:32px 0 4px;font-size:18px}p{margin:0 0 12px;color:#49454f}</style>
<h1>Homes and workplaces, drawn and built by one team</h1>
<p>Alder &amp; Finch Interiors is a studio of designers, engineers and site staff. We plan rooms around the people who use
them, and stay on the site until the last handle is fitted.</p>
<h2>Design</h2><p>Layouts, materials and light, shown in drawings and samples before anything is ordered.</p>
<h2>Build</h2><p>Our own site engineers, a fixed price for each item of the quotation, and a report every day.</p>
<h2>Hand over</h2><p>A snag list that we close with you, and a folder with every drawing and warranty.</p>`;
