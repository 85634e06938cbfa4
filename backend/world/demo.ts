import type { Profile } from './people.ts';

/** The demo accounts. Each one's last name and e-mail address give its role: Alice Adviser is adviser@example.com. */
export const DEMO_PEOPLE: readonly { profile: Partial<Profile>; tagIds: readonly string[] }[] = [
  {
    profile: {
      firstName: 'Alice',
      lastName: 'Adviser',
      mail: 'adviser@example.com',
      city: 'Paris',
      pointOfSales: 'Lumacrest Opéra',
      phoneNumberPos: '01 99 00 12 34',
      birthday: '24/12',
      loyaltyPoints: '240',
      resume: 'I help people find a routine they keep. Ask me about sensitive skin.',
    },
    tagIds: ['17', '101', '201', '401', '301', '303', '321', '323'],
  },
  {
    profile: {
      firstName: 'Theo',
      lastName: 'Trainer',
      mail: 'trainer@example.com',
      city: 'Lyon',
      pointOfSales: 'Lumacrest Bellecour',
      resume: 'Twelve years behind the counter, five in front of a class.',
    },
    tagIds: ['9', '95', '101', '202', '405', '302', '327', '329'],
  },
  {
    profile: {
      firstName: 'Emma',
      lastName: 'Expert',
      mail: 'expert@example.com',
      city: 'Paris',
      resume: 'A chemist by training. I answer questions about ingredients.',
    },
    tagIds: ['21', '101', '201', '301', '306', '321', '323'],
  },
  {
    profile: {
      firstName: 'Adam',
      lastName: 'Admin',
      mail: 'admin@example.com',
      city: 'Paris',
      resume: 'Write to me when something looks odd.',
    },
    tagIds: ['8', '101', '201'],
  },
  {
    profile: {
      firstName: 'Dora',
      lastName: 'Developer',
      mail: 'developer@example.com',
      city: 'Paris',
      resume: 'I see what the app says to itself.',
    },
    tagIds: ['7', '101', '201'],
  },
];
