-- A database from before files had a version, with one of every stored record. Hosts have such files: this one never changes.
CREATE TABLE players (id INTEGER PRIMARY KEY, document TEXT NOT NULL);
CREATE TABLE accounts (type TEXT, id TEXT, player INTEGER NOT NULL, PRIMARY KEY (type, id)) WITHOUT ROWID;
CREATE INDEX accounts_of_player ON accounts (player);
CREATE TABLE names (name TEXT PRIMARY KEY, player INTEGER NOT NULL) WITHOUT ROWID;
CREATE TABLE sessions (token BLOB PRIMARY KEY, player INTEGER, choices TEXT) WITHOUT ROWID;
CREATE TABLE results (player INTEGER PRIMARY KEY, room TEXT NOT NULL, document TEXT NOT NULL);
CREATE TABLE settled_rooms (room TEXT PRIMARY KEY) WITHOUT ROWID;
CREATE TABLE pushes (player INTEGER PRIMARY KEY, last INTEGER NOT NULL);
INSERT INTO accounts VALUES ('GAME', 'account of mira', 1001);
INSERT INTO names VALUES ('MIRA', 1001);
INSERT INTO sessions VALUES (X'ed1964d271490c88eb583583840a6683a8a072d79570e43ea834081cfb8e1a48', 1001, ''); -- "token-of-mira"
INSERT INTO players VALUES (1001, json('{
  "Id":1001,"Name":"Mira","CreatedAt":1798296785968,
  "Onboarding":{"Step":20,"RateAppCompleted":false,"ChangeNameCompleted":false,"UpdatedAt":1798296785968,"Rewarded":[]},
  "Matches":{"Tier":1,"Trophies":0,"WinStreak":0,"Wins":0,"Losses":0,"ByHero":{},"CampaignStage":1001,"HasFinishedCampaign":false,"LastStageChestDay":0,"GoldForVideo":0,"HasReplayVideo":false},
  "Level":1,"Experience":0,"Orbs":0,"Gold":1234,"Shards":56,"SunGems":0,"MoonGems":0,
  "Cards":[{"cardId":1,"count":1,"currentLevel":1}],"Heroes":[1],"Skins":[1,2],"Emotes":[],"StarterPacks":[],
  "Passes":[{"Kind":0,"Start":1,"End":2}],"Abilities":[{"heroId":1,"learnedSkills":[7,2]}],
  "Presets":[{"presetIndex":0,"heroId":1,"daySkinId":1,"nightSkinId":2,"cards":[{"cardId":1,"count":0,"currentLevel":0}],"hireling1":{"cardId":500,"count":0,"currentLevel":0},"hireling2":{"cardId":501,"count":0,"currentLevel":0},"selectedSkills":[7,2],"selectedWorldEnchant":0,"selected":true}],
  "Chests":{"Slots":[{"subtype":"COMMON","tier":1,"timestamp":0,"readyTimestamp":0,"openingCost":6,"openingTimeInSec":3600,"chestIndex":1,"tapjoyReductionApplied":false}],"FreeChestTimes":[0,0],"Won":0,"CampaignChest":null,"LastOpening":{"Kind":0,"Subtype":0,"Slot":1,"At":1798296785968,"Items":{"orbs":0,"softCurrency":20,"hardCurrency":0,"cards":[],"chestType":"GAME","chestSubtype":"COMMON"}}},
  "Quests":{"Active":[{"Quest":26,"Done":0,"EndsAt":1798555985,"IsNew":true}],"LastGeneratedAt":1798296785},
  "DailyRewards":{"StartDay":20813,"Collected":[],"CollectedVip":[]},
  "Shop":{"DealsDay":0,"Deals":[{"cardId":1,"singleCardPrice":10,"maxCardPrice":25,"maxQuantity":2,"incrementInPercentage":50.0,"remainingQuantity":2}],"OffersSeen":[],"CodesUsed":[]},
  "HasLinkReward":false
}'));
