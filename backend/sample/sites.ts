export type Kind = 'home' | 'office' | 'cafe' | 'clinic';

/** [project, its kind, client, street and quarter, city, pin code, latitude, longitude] */
export type Site = [string, Kind, string, string, string, string, number, number];

/** The project that Rohan, the client to sign in as, sees in his portal. It has some data for every screen. */
export const portalSite = 'Iyer Weekend House';

/** Projects in progress, the newest first. */
export const active: Site[] = [
  ['Iyer Residence', 'home', 'Rohan Iyer', '14, 12th Main Road, Indiranagar', 'Bengaluru', '560038', 12.9719, 77.6412],
  ['Saffron Leaf Café, Bandra', 'cafe', 'Priya Shah', '22, Hill Road, Bandra West', 'Mumbai', '400050', 19.0548, 72.8305],
  ['Deshmukh Duplex', 'home', 'Anjali Deshmukh', '7, Lane 5, Koregaon Park', 'Pune', '411001', 18.5362, 73.8939],
  ['Northlight Studio Office', 'office', 'Samir Kulkarni', '3rd Floor, 80 Feet Road, Koramangala', 'Bengaluru', '560034', 12.9352, 77.6245],
  ['Banyan Dental Clinic', 'clinic', 'Dr Nandini Rao', '41, 4th Main, Malleshwaram', 'Bengaluru', '560003', 13.0035, 77.571],
  ['Fernandes Villa', 'home', 'Clara Fernandes', 'House 118, Assagao', 'Goa', '403507', 15.598, 73.769],
  ['Reddy Penthouse', 'home', 'Karthik Reddy', 'Road 36, Jubilee Hills', 'Hyderabad', '500033', 17.4326, 78.4071],
  ['Monsoon Coffee Room', 'cafe', 'Aditi Varma', '9, Princess Street, Fort Kochi', 'Kochi', '682001', 9.9658, 76.2421],
  ['Shah Family Apartment', 'home', 'Priya Shah', 'Tower B, Central Avenue, Powai', 'Mumbai', '400076', 19.1176, 72.906],
  ['Subramanian House', 'home', 'Lakshmi Subramanian', '5, 3rd Avenue, Besant Nagar', 'Chennai', '600090', 13.0003, 80.2667],
  ['Ledgerwise Office', 'office', 'Imran Sheikh', '6th Floor, Senapati Bapat Marg, Lower Parel', 'Mumbai', '400013', 18.9977, 72.8297],
  ['Kapoor Floor', 'home', 'Ritika Kapoor', 'M-41, Greater Kailash I', 'New Delhi', '110048', 28.5494, 77.2372],
  ['Cardamom House Restaurant', 'cafe', 'Thomas Kurian', '27, Panampilly Nagar', 'Kochi', '682036', 9.9584, 76.2953],
  ['Patel Bungalow', 'home', 'Hetal Patel', '12, Judges Bungalow Road, Bodakdev', 'Ahmedabad', '380054', 23.0395, 72.5121],
  ['Iyer Weekend House', 'home', 'Rohan Iyer', 'Plot 9, Gokulam 3rd Stage', 'Mysuru', '570002', 12.3293, 76.6288],
  ['Tidewater Labs', 'office', 'Ananya Ghosh', 'Block 4, Financial District Road, Gachibowli', 'Hyderabad', '500032', 17.4401, 78.3489],
  ['Chatterjee Flat', 'home', 'Sourav Chatterjee', '33, 24th Main, HSR Layout', 'Bengaluru', '560102', 12.9116, 77.6389],
  ['Little Oak Child Clinic', 'clinic', 'Dr Faisal Khan', '18, Baner Road, Baner', 'Pune', '411045', 18.559, 73.7868],
  ['Mehta Residence', 'home', 'Jinal Mehta', '4th Floor, Lokhandwala, Andheri West', 'Mumbai', '400053', 19.1364, 72.8296],
  ['Narayan House', 'home', 'Vidya Narayan', '60, 9th Cross, Jayanagar', 'Bengaluru', '560041', 12.9248, 77.5838],
  ['Saffron Leaf Café, Powai', 'cafe', 'Priya Shah', 'Shop 6, Hiranandani Gardens, Powai', 'Mumbai', '400076', 19.1197, 72.9081],
  ['Verma Apartment', 'home', 'Nikhil Verma', '1102, Golf Course Road, Sector 54', 'Gurugram', '122011', 28.442, 77.1066],
  ['Granite & Co. Showroom', 'office', 'Mahesh Agarwal', '15, Sardar Patel Marg, C-Scheme', 'Jaipur', '302001', 26.911, 75.801],
  ['Pillai Row House', 'home', 'Suresh Pillai', '8, Seaport Road, Kakkanad', 'Kochi', '682030', 10.0159, 76.3419],
  ['Rangan Apartment', 'home', 'Meenakshi Rangan', '21, Lattice Bridge Road, Adyar', 'Chennai', '600020', 13.0012, 80.2565],
  ['Bhatia Basement Studio', 'office', 'Gaurav Bhatia', 'C-12, Hauz Khas Village', 'New Delhi', '110016', 28.5535, 77.1945],
];

/** Projects on hold. */
export const inactive: Site[] = [
  ['Joshi Farmhouse', 'home', 'Prakash Joshi', 'Survey 44, Sus Road, Baner', 'Pune', '411021', 18.5502, 73.7531],
  ['Paper Boat Books & Coffee', 'cafe', 'Ishita Sen', '11, Church Street', 'Bengaluru', '560001', 12.9753, 77.6051],
  ['Rao Apartment', 'home', 'Sudha Rao', '52, Road 12, Banjara Hills', 'Hyderabad', '500034', 17.4156, 78.4347],
  ['Corner Tower Office', 'office', 'Vivek Malhotra', '9th Floor, DLF Phase 3', 'Gurugram', '122002', 28.4939, 77.0937],
  ['D’Souza Flat', 'home', 'Melvin D’Souza', '3, Chapel Road, Bandra West', 'Mumbai', '400050', 19.0523, 72.8272],
  ['Sunrise Physiotherapy', 'clinic', 'Dr Rekha Menon', '70, Anna Nagar 2nd Avenue', 'Chennai', '600040', 13.085, 80.2101],
  ['Trivedi House', 'home', 'Kunal Trivedi', '26, Satellite Road', 'Ahmedabad', '380015', 23.03, 72.5176],
];

/** Completed projects. */
export const completed: Site[] = [
  ['Iyer Parents’ Flat', 'home', 'Rohan Iyer', '19, 15th Cross, JP Nagar', 'Bengaluru', '560078', 12.9063, 77.5857],
  ['Saffron Leaf Café, Juhu', 'cafe', 'Priya Shah', '5, Juhu Tara Road, Juhu', 'Mumbai', '400049', 19.0988, 72.8264],
  ['Hegde House', 'home', 'Shalini Hegde', '88, 6th Main, Sadashivanagar', 'Bengaluru', '560080', 13.0068, 77.5813],
  ['Bluebell Eye Clinic', 'clinic', 'Dr Arvind Nambiar', '13, Alwarpet Main Road', 'Chennai', '600018', 13.0339, 80.251],
  ['Kothrud Co-work', 'office', 'Tejas Patil', '2nd Floor, Paud Road, Kothrud', 'Pune', '411038', 18.5074, 73.8077],
  ['Singh Apartment', 'home', 'Manpreet Singh', 'D-9, Defence Colony', 'New Delhi', '110024', 28.5744, 77.2326],
  ['Mathew House', 'home', 'Elizabeth Mathew', '31, 1st Cross, Frazer Town', 'Bengaluru', '560005', 12.9968, 77.613],
  ['Stepwell Tea Room', 'cafe', 'Yashoda Rathore', '40, Civil Lines', 'Jaipur', '302006', 26.9065, 75.7828],
  ['Gupta Duplex', 'home', 'Neha Gupta', '17, Viman Nagar Road', 'Pune', '411014', 18.5679, 73.9143],
  ['Harbour Legal Chambers', 'office', 'Zubin Daruwala', '4, Ballard Estate', 'Mumbai', '400001', 18.9357, 72.8397],
  ['Bhat Apartment', 'home', 'Ganesh Bhat', '205, ITPL Main Road, Whitefield', 'Bengaluru', '560066', 12.9698, 77.75],
  ['Nayak Villa', 'home', 'Smita Nayak', '23, Race Course Road, RS Puram', 'Coimbatore', '641002', 11.0081, 76.9505],
];
