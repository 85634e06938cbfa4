/** Demo data for one country: its cities with the districts that have a shop, and typical names. */
type Country = {
  language: 'en' | 'fr';
  cities: Record<string, readonly string[]>;
  firstNames: readonly string[];
  lastNames: readonly string[];
};

const words = (text: string) => text.split(' ');
const cities = (text: string) =>
  Object.fromEntries(
    text.split('; ').map((entry) => {
      const [city, quarters] = entry.split(': ');
      return [city!, quarters!.split(', ')];
    }),
  );

export const COUNTRIES: Readonly<Record<string, Country>> = {
  FR: {
    language: 'fr',
    cities: cities(
      'Paris: Opéra, Marais, Bercy, Batignolles; Lyon: Bellecour, Part-Dieu; Marseille: Vieux-Port, Prado; Bordeaux: Chartrons, Sainte-Catherine',
    ),
    firstNames: words(
      'Camille Léa Manon Chloé Inès Jeanne Louise Margaux Élodie Anaïs Zoé Lucas Hugo Théo Antoine Bastien Maxime Rémi Noé Clément',
    ),
    lastNames: words(
      'Moreau Laurent Girard Bonnet Fournier Mercier Blanchard Garnier Faure Rousseau Chevalier Lambert Perrin Renaud Marchand Colin Aubert Vasseur',
    ),
  },
  DE: {
    language: 'en',
    cities: cities(
      'Berlin: Mitte, Charlottenburg, Kreuzberg; Hamburg: Altona, Jungfernstieg; München: Schwabing, Marienplatz; Köln: Ehrenfeld, Neumarkt',
    ),
    firstNames: words(
      'Anna Lena Johanna Katharina Sophie Greta Frieda Jana Mareike Birgit Jonas Felix Lukas Moritz Jannik Stefan Tobias Matthias Jürgen Emil',
    ),
    lastNames: words(
      'Schneider Fischer Weber Becker Hoffmann Schäfer Koch Bauer Richter Klein Wolf Schröder Neumann Zimmermann Krüger Lehmann Köhler Vogt',
    ),
  },
  ES: {
    language: 'en',
    cities: cities(
      'Madrid: Salamanca, Chueca, Atocha; Barcelona: Gràcia, Eixample; Valencia: Ruzafa, Colón; Sevilla: Triana, Nervión',
    ),
    firstNames: words(
      'Lucía Carmen Sofía Paula Alba Marta Elena Noelia Rocío Inés Pablo Álvaro Javier Diego Sergio Adrián Mateo Iván Rubén Hugo',
    ),
    lastNames: words(
      'García Fernández Romero Navarro Torres Domínguez Vázquez Ramos Gil Serrano Molina Ortega Delgado Castro Ortiz Rubio Marín Iglesias',
    ),
  },
  IT: {
    language: 'en',
    cities: cities(
      'Milano: Brera, Navigli, Duomo; Roma: Trastevere, Prati; Torino: Crocetta, San Salvario; Napoli: Chiaia, Vomero',
    ),
    firstNames: words(
      'Giulia Chiara Francesca Martina Alessia Beatrice Ginevra Elisa Silvia Lorenzo Matteo Andrea Davide Riccardo Tommaso Gabriele Luca Marco Nicola Aurora',
    ),
    lastNames: words(
      'Russo Ferrari Esposito Bianchi Colombo Ricci Marino Greco Conti Costa Mancini Barbieri Fontana Santoro Caruso Rinaldi Moretti Gatti',
    ),
  },
  GB: {
    language: 'en',
    cities: cities(
      'London: Soho, Chelsea, Islington, Greenwich; Manchester: Deansgate, Didsbury; Edinburgh: New Town, Leith; Bristol: Clifton, Harbourside',
    ),
    firstNames: words(
      'Olivia Amelia Isla Grace Poppy Freya Charlotte Imogen Harriet Zara George Oliver Harry Callum Rhys Ewan Arjun Toby Finlay Jacob',
    ),
    lastNames: words(
      'Walker Hughes Edwards Green Wood Harris Patel Clarke Turner Campbell Mitchell Cooper Bailey Murphy Fraser Barnes Holt Ashworth',
    ),
  },
  US: {
    language: 'en',
    cities: cities(
      'New York: SoHo, Williamsburg, Harlem; Chicago: Wicker Park, The Loop; Austin: South Congress, Domain; Seattle: Ballard, Capitol Hill',
    ),
    firstNames: words(
      'Ava Emily Madison Jasmine Hannah Alexis Kayla Brooke Naomi Destiny Mason Ethan Logan Tyler Marcus Caleb Jordan Miguel Isaiah Wyatt',
    ),
    lastNames: words(
      'Johnson Williams Brown Davis Miller Wilson Anderson Taylor Jackson Thompson White Robinson Lewis Nguyen Ramirez Parker Brooks Hayes',
    ),
  },
  CA: {
    language: 'fr',
    cities: cities(
      'Montréal: Plateau, Mile End, Griffintown; Québec: Saint-Roch, Montcalm; Toronto: Queen West, Yorkville; Vancouver: Gastown, Kitsilano',
    ),
    firstNames: words(
      'Maude Rosalie Florence Océane Alice Megan Priya Jessica Ariane Noémie Félix Olivier Samuel Xavier Étienne Liam Nathan William Raphaël Kevin',
    ),
    lastNames: words(
      'Tremblay Gagnon Bouchard Gauthier Morin Lavoie Fortin Pelletier Bélanger Lévesque Singh Chen MacDonald Leblanc Cloutier Dubé Poirier Thériault',
    ),
  },
  BR: {
    language: 'en',
    cities: cities(
      'São Paulo: Pinheiros, Moema, Paulista; Rio de Janeiro: Ipanema, Botafogo; Recife: Boa Viagem, Casa Forte; Curitiba: Batel, Centro',
    ),
    firstNames: words(
      'Ana Beatriz Larissa Juliana Letícia Fernanda Gabriela Camila Thaís Bruna João Rafael Thiago Gustavo Felipe Vinícius Caio Murilo Otávio Davi',
    ),
    lastNames: words(
      'Silva Santos Oliveira Souza Lima Pereira Ferreira Almeida Ribeiro Carvalho Gomes Martins Araújo Barbosa Rocha Dias Nascimento Teixeira',
    ),
  },
  MA: {
    language: 'fr',
    cities: cities(
      'Casablanca: Maârif, Anfa, Gauthier; Rabat: Agdal, Hassan; Marrakech: Guéliz, Hivernage; Tanger: Malabata, Marshan',
    ),
    firstNames: words(
      'Salma Yasmine Khadija Imane Nour Hajar Soukaina Ghita Meryem Lamia Youssef Mehdi Amine Hamza Anas Ilyas Omar Reda Karim Zakaria',
    ),
    lastNames: words(
      'Benali Alaoui Idrissi Bennani Tazi Berrada Chraibi Lahlou Fassi Amrani Ouazzani Kabbaj Sebti Naciri Cherkaoui Haddad Mansouri Ziani',
    ),
  },
  SN: {
    language: 'fr',
    cities: cities('Dakar: Plateau, Almadies, Point E; Thiès: Escale, Randoulène; Saint-Louis: Sindoné, Sor'),
    firstNames: words(
      'Aminata Fatou Awa Mariama Ndeye Coumba Khady Astou Rokhaya Bineta Mamadou Ousmane Cheikh Ibrahima Moussa Abdoulaye Modou Alioune Babacar Lamine',
    ),
    lastNames: words(
      'Diop Ndiaye Fall Sarr Sow Gueye Faye Diallo Ba Cissé Sy Seck Mbaye Kane Thiam Diouf Camara Touré',
    ),
  },
  IN: {
    language: 'en',
    cities: cities(
      'Mumbai: Bandra, Colaba, Andheri; Delhi: Khan Market, Saket; Bengaluru: Indiranagar, Koramangala; Pune: Kalyani Nagar, Baner',
    ),
    firstNames: words(
      'Ananya Diya Ishita Kavya Meera Nisha Pooja Riya Sneha Tanvi Aarav Dev Ishaan Kabir Nikhil Rohan Siddharth Vikram Aditya Rahul',
    ),
    lastNames: words(
      'Sharma Patel Iyer Reddy Nair Gupta Mehta Joshi Desai Kulkarni Menon Bose Kapoor Chatterjee Rao Verma Pillai Sethi',
    ),
  },
  JP: {
    language: 'en',
    cities: cities(
      'Tokyo: Shibuya, Ginza, Nakameguro; Osaka: Umeda, Namba; Kyoto: Kawaramachi, Gion; Fukuoka: Tenjin, Hakata',
    ),
    firstNames: words(
      'Yui Hina Sakura Aoi Mei Rin Misaki Haruka Kaori Ayumi Haruto Sota Ren Yuto Kaito Takumi Daiki Kenji Shota Naoki',
    ),
    lastNames: words(
      'Sato Suzuki Takahashi Tanaka Watanabe Ito Yamamoto Nakamura Kobayashi Kato Yoshida Yamada Sasaki Matsumoto Inoue Kimura Hayashi Shimizu',
    ),
  },
  KR: {
    language: 'en',
    cities: cities('Seoul: Gangnam, Myeongdong, Hongdae; Busan: Haeundae, Seomyeon; Daegu: Dongseongno, Suseong'),
    firstNames: words(
      'Ji-woo Seo-yeon Ha-eun Min-ji Soo-ah Ye-jin Eun-ji Da-hye Na-yeon Hye-rin Min-jun Ji-ho Do-yun Hyun-woo Jun-seo Tae-yang Sung-min Woo-jin Jae-won Seung-ho',
    ),
    lastNames: words('Kim Lee Park Choi Jung Kang Cho Yoon Jang Lim Han Oh Seo Shin Kwon Hwang Ahn Song'),
  },
  PL: {
    language: 'en',
    cities: cities(
      'Warszawa: Mokotów, Śródmieście, Praga; Kraków: Kazimierz, Podgórze; Gdańsk: Wrzeszcz, Oliwa; Wrocław: Krzyki, Nadodrze',
    ),
    firstNames: words(
      'Zofia Julia Maja Hanna Aleksandra Natalia Agnieszka Kinga Magda Ewa Jakub Kacper Szymon Filip Wojciech Piotr Tomasz Michał Bartosz Paweł',
    ),
    lastNames: words(
      'Nowak Wójcik Kamiński Lewandowski Zieliński Szymański Woźniak Dąbrowski Mazur Krawczyk Kaczmarek Piotrowski Grabowski Pawłowski Król Wieczorek Wróbel Jabłoński',
    ),
  },
  SE: {
    language: 'en',
    cities: cities('Stockholm: Södermalm, Östermalm, Vasastan; Göteborg: Haga, Linné; Malmö: Möllevången, Lilla Torg'),
    firstNames: words(
      'Elsa Astrid Maja Ebba Saga Wilma Linnea Ingrid Tove Hedda Axel Oskar Elias Nils Gustav Viktor Anton Melker Sixten Björn',
    ),
    lastNames: words(
      'Andersson Johansson Karlsson Nilsson Eriksson Larsson Olsson Persson Svensson Lindberg Lindqvist Bergström Sandberg Forsberg Holm Nyström Åkesson Sjöberg',
    ),
  },
};
