/// <summary>
/// Numbers of the game's variables (scr_hensu), all that anybody uses: what is not here is free. "+ c" means one variable per character;
/// a number of 32, 48 or 64 bits fills the following variables too; "bits" is a bit set whose ...Length says how many variables it has.
/// </summary>
public static class Hensu
{
    // Money and time
    [Takes(2)] public const int Gold = 469; // 32 bits, 0 to 99,999,999
    [Takes(2)] public const int GoldPaid = 1177; // 32 bits: all gold ever paid out, up to 99,999,999
    [Takes(2)] public const int GuildCoins = 416; // 32 bits, 0 to 99,999
    [Takes(2)] public const int GuildCoinsPaid = 1179; // 32 bits: all guild coins ever paid out, up to 99,999,999
    [Takes(12), ForStory] public const int Stones = 1361; // + 2 × kind (0 to 5): 32 bits, 0 to 999
    [Takes(4)] public const int PlayTime = 441; // 64 bits: milliseconds of play as of the last save
    public const int PlayHours = 445; // whole hours of play as of the last save
    public const int PlaySeconds = 446; // seconds within the current hour, 0 to 3,599

    // Story and quests
    [Takes(5), ForStory] public const int Story = 1; // progress of stories 1 to 5, one variable each
    [ForStory] public const int AfterTheEnd = 6; // a game that goes on after the story's end: StoryTime.End
    public const int StoryStage = 16; // above 4 while the story is in its ending
    [ForStory] public const int Features = 191; // progress by which the gacha, parts of the menu and higher equipment levels open
    [Takes(ChartsLength)] public const int Charts = 18; // bits: tutorial charts already shown (chart + 1)
    [TakesNothing] public const int ChartsLength = 2;
    [Takes(SubQuestCount)] public const int SubQuests = 60; // + sub-quest: its progress, 99 and above when its goal is reached
    [TakesNothing] public const int SubQuestCount = 35;
    public const int NoticeCounter = 106; // a notice comes when it reaches Flg.CounterNotice
    [Takes(SubQuestCount)] public const int SubQuestNotices = 144; // + sub-quest: its clear notice was shown
    [Takes(ScriptBitsLength)] public const int ScriptBits = 240; // bits: the script's own 144 bit flags (flag + 1)
    [TakesNothing] public const int ScriptBitsLength = 9;
    [Takes(PlaceBitsLength)] public const int PlaceBits = 12000; // bits: what scripts remember place by place (PlaceMemory)
    [TakesNothing] public const int PlaceBitsLength = 600;
    [Takes(PlaceMemory.NumbersPerMap * gameSystem.MapCount)] public const int PlaceNumbers = 13000; // + 25 × map: what they count there
    public const int ByChance = 12601; // what was drawn last of what people say by chance
    public const int PictureLooks = 12602; // bits: how a scene has left the whole picture (PictureLook)
    public const int MapOfPictureLooks = 12603; // where
    public const int FormOfSaves = 12600; // which numbers have their meaning of today (OldSaves)
    public const int QuestOrderPhase = 249; // phase in which the screen for accepting quests begins
    public const int Guidance = 259; // what the main menu says (PlaceGoals)
    [TakesNothing] public const int EventSigns = 271; // + event: the sign over whoever has it; WarpQuests, counted from 1
    [Takes(99)] public const int WarpQuests = 272; // + row: 3 marks a quest's client on the warp list
    public const int Clears = 371; // marks of cleared games; not 0: the story's end leads straight to the clear save
    [Takes(2)] public const int CurrentQuest = 970; // written by every save but the automatic one; negative without one
    [Takes(5), ForStory] public const int QuestEnemies = 120; // + row: enemies defeated for a sub-quest that counts them
    [Takes(8), ForStory] public const int Treasuries = 180; // + town, in the order of the shops: 1 when its treasury is open
    [ForStory] public const int LateIsland = 190; // below 5 the world hides the island of the last act
    [Takes(4)] public const int DailyQuests = 4816; // + quest: 1 once it was taken
    public const int ClearBestiary = 205; // 2: a clear save leaves the bestiary as it is

    // The party. Party slots hold character numbers, -1 when empty
    [Takes(6), ForStory] public const int Party = 430; // + slot (0 to 5): the party in its order
    [TakesNothing] public const int PartySlots = 6;
    [TakesNothing] public const int Members = 6; // who can ever be in the party: the first of all characters
    [Takes(8)] public const int Formation = 1214; // + place (0 to 5): the characters in the order of their rows
    public const int FormationType = 1172; // the formation in use
    [Takes(FormationsMasteredLength)] public const int FormationsMastered = 1173; // bits: formation + 1
    [TakesNothing] public const int FormationsMasteredLength = 4;
    [Takes(10 * 6)] public const int FormationPlaces = 9118; // + 6 × formation: where its six members stand
    public const int Leader = 1222; // the character shown on the field, -1 without one
    public const int SavedLeader = 1223; // the leader of a party that the script has put aside
    public const int SavedFormationType = 1233;
    [Takes(6)] public const int SavedColumns = 1316;
    public const int PartyOrder = 5821; // how the script wants the party's work order
    [Takes(8)] public const int Row = 699; // + c: row of the 3 × 3 grid, 0 to 2
    [Takes(8)] public const int Column = 1225; // + c: its column, 0 to 2
    [Takes(6)] public const int LeadersInOrder = 5822; // six rows of the party's work order, the leading one first
    [Takes(6)] public const int Tactics = 4868; // + c: 0 to 3, or 4 for tactics of the character's own
    [Takes(6 * 6)] public const int CustomTactics = 4874; // + c + 6 × entry: what a character with custom tactics does

    // A character
    [Takes(8), ForStory] public const int Level = 945; // + c: the level less 1
    [Takes(2 * 8)] public const int Experience = 953; // + 2 × c: 32 bits: what is missing for the next level
    [Takes(8)] public const int Hp = 555; // + c: low half of the current hit points
    [Takes(8)] public const int HpHigh = 1276; // + c
    [Takes(8)] public const int MaxHp = 563; // + c: low half of the base maximum
    [Takes(8)] public const int MaxHpHigh = 1284; // + c
    [Takes(8)] public const int MaxHpAdded = 707; // + c: low half of the first addition to the maximum
    [Takes(8)] public const int MaxHpAddedHigh = 1292; // + c
    [Takes(8)] public const int MaxHpAdded2 = 929; // + c: low half of the second addition
    [Takes(8)] public const int MaxHpAdded2High = 1300; // + c
    [Takes(8)] public const int Mp = 571; // + c
    [Takes(8)] public const int MaxMp = 579; // + c
    [Takes(8)] public const int MaxMpAdded = 715; // + c
    [Takes(8)] public const int MaxMpAdded2 = 937; // + c
    [Takes(8)] public const int Strength = 635; // + c, as all of these: by level, then what is added for good and by gear
    [Takes(8)] public const int StrengthAdded = 723;
    [Takes(8)] public const int StrengthAdded2 = 1108;
    [Takes(8)] public const int Vitality = 651;
    [Takes(8)] public const int VitalityAdded = 731;
    [Takes(8)] public const int VitalityAdded2 = 1116;
    [Takes(8)] public const int Intelligence = 659;
    [Takes(8)] public const int IntelligenceAdded = 747;
    [Takes(8)] public const int IntelligenceAdded2 = 1132;
    [Takes(8)] public const int Spirit = 1076;
    [Takes(8)] public const int SpiritAdded = 1084;
    [Takes(8)] public const int SpiritAdded2 = 1092;
    [Takes(8)] public const int Speed = 667;
    [Takes(8)] public const int SpeedAdded = 739;
    [Takes(8)] public const int SpeedAdded2 = 1124;
    [Takes(8)] public const int AttackAdded = 1140; // + c
    [Takes(8)] public const int DefenceAdded = 1148; // + c
    [Takes(8)] public const int SkillGauge = 988; // + c: 0 to 100
    [Takes(8)] public const int Charge = 1100; // + c: 0 to 10
    [Takes(8)] public const int Defeats = 1348; // + c: enemies that the character defeated
    [Takes(3 * 8)] public const int Elements = 1004; // + 3 × c: three element slots, -1 when empty
    [Takes(8 * 6), ForStory] public const int ElementRank = 1028; // + 8 × element + c: the rank in it less 1
    [Takes(8 * 6)] public const int ElementExperience = 587; // + 8 × element + c: on the way to the next rank

    // Equipment holds item numbers, -1 without one
    [Takes(8)] public const int Weapon = 675; // + c
    [Takes(8)] public const int Armour = 683; // + c
    [Takes(8)] public const int Helm = 643; // + c
    [Takes(8)] public const int HelmParam = 6018; // + c: what belongs to the helmet
    [Takes(8)] public const int Accessory = 691; // + c
    [Takes(8)] public const int Accessory2 = 4345; // + c
    [Takes(8)] public const int Accessory3 = 755; // + c
    [Takes(8)] public const int Gem = 1478; // + c
    [Takes(8)] public const int Gem2 = 1486; // + c
    [Takes(8)] public const int WeaponInStyle1 = 996; // + c: the same slots in the two other styles of fighting
    [Takes(8)] public const int WeaponInStyle2 = 1308; // + c
    [Takes(6 * 8)] public const int GearInStyles = 4353; // + c + 8 × slot: armour, accessories and gems, each for both styles
    [Takes(7 * 6)] public const int Relics = 4401; // + 7 × c: levels of the seven relics

    // Skills
    [Takes(27 * 6)] public const int Skills = 763; // + 27 × c, bits: skills learned (skill + 1)
    [TakesNothing] public const int SkillsLength = 27;
    [Takes(3 * 6), ForStory] public const int ExtraSkills = 1185; // + 3 × c, bits: extra skills set (skill - 38)
    [TakesNothing] public const int ExtraSkillsLength = 3;
    [Takes(8)] public const int LastSkill = 972; // + c: the skill used last, for the battle menu's cursor
    [Takes(8)] public const int LastUniqueSkill = 980; // + c
    public const int LastSkillIsUnique = 9892; // + c: it was one of the latter
    public const int LastBattleItem = 4814; // the item used last, for the battle menu's cursor
    public const int RepeatCommand = 1156; // + c: the command (BtlChoice) that can be repeated
    [Takes(8)] public const int RepeatSkill = 1164; // + c: its skill or item
    public const int RepeatTab = 1324; // + c
    [Takes(81 * 6)] public const int SkillBoosts = 10200; // + 81 × c + skill (below 81): how often each character's skill was strengthened
    [Takes(105, 81)] public const int SharedSkillBoosts = 10700; // + skill (81 to 185): the same for skills that one character alone has

    // Dolls
    public const int DollStage = 4220; // what the doll has grown to
    [Takes(6 * 6)] public const int DollParts = 10900; // + 6 × c + slot: an item, -1 without one
    [Takes(6)] public const int DollBattery = 10036; // + c: tenths of a percent

    // The map and where the leader is
    public const int Map = 460; // current map, 0 on the world map
    public const int Place = 461; // place within the map group; stays 0
    public const int MapName = 421; // name of the map last warped to; 999 where no name is
    public const int MapArea = 407; // area within the map, for its name
    public const int WarpPoint = 429; // world-map point of the last warp
    public const int LastMapName = 1248; // the map that was left, or the one chosen on the warp list
    public const int LastTownName = 1275; // as MapName, for the first eight maps only
    public const int Country = 1373; // the country that the party is in, for the world map
    public const int MapBefore = 9909;
    public const int LeaderX = 455; // in map units, at the start of an event and in the automatic save
    public const int LeaderY = 456;
    public const int LeaderFacing = 1271; // as LeaderX
    public const int LeaderMadeX = 457; // where the leader came onto the map
    public const int LeaderMadeY = 458;
    public const int WalkFacing = 404; // the leader's facing, kept up while it walks
    public const int WorldX = 412; // the leader on the world map
    public const int WorldY = 413;
    public const int ArrivalX = 1272; // where a warp has put the leader
    public const int ArrivalY = 1273;
    public const int ArrivalFacing = 477;
    public const int SavedX = 426; // a position that the script keeps
    public const int SavedY = 427;
    public const int SavedFacing = 428;
    public const int ShipX = 414; // where the ship lies
    public const int ShipY = 415;
    public const int AirshipX = 405; // where the airship stands
    public const int AirshipY = 406;
    public const int ThirdVehicleX = 28;
    public const int ThirdVehicleY = 30;
    [Takes(MapWorkLength)] public const int MapWork = 45; // fifteen variables of the current map, cleared when another is entered
    [TakesNothing] public const int MapWorkLength = 15;
    [Takes(MapPointsLength)] public const int MapPoints = 473; // bits: warp points opened and world-map points shown (point + 1)
    [TakesNothing] public const int MapPointsLength = 4;
    [Takes(45 * MapSeenLength, MapSeenLength)] public const int MapSeen = 18620; // + 980 × map (1 to 45), bits: cells of the mini map seen, 125 to a row
    [TakesNothing] public const int MapSeenLength = 980;
    [Takes(WorldSeenLength)] public const int WorldSeen = 63701; // bits: cells of the world map revealed
    [TakesNothing] public const int WorldSeenLength = 250;
    [Takes(100)] public const int AreasVisited = 5399; // + area: its first-visit effect was shown
    public const int NextDestination = 420; // where the story goes on, for the world map
    public const int NextDestination2 = 114;
    public const int NextDestination3 = 115;
    public const int WarpLock = 418; // not 0: no warping now
    public const int SaveLock = 422; // not 0: no saving now; 2: the battle's end starts a screen effect
    public const int HeightLevel = 5997; // the leader's height level
    public const int Rail = 9910; // rail under way + 1, 0 for none
    public const int RailSpeed = 9911; // step length at its start
    public const int RailSteps = 9912; // frames done on it; 9999 at its end
    [Takes(3)] public const int DamageFloor = 1243; // pattern, x and y of an active damage floor, written by saves
    [Takes(ManaSpotsLength)] public const int ManaSpots = 1398; // bits: mana spots used up, shared with the shoes that keep enemies away
    [TakesNothing] public const int ManaSpotsLength = 6;
    public const int SpecialCharacters = 4597; // how many characters keep their place when the map is left
    [Takes(60)] public const int MovingFloors = 11100; // + 3 × floor (0 to 19): x, y, facing and speed
    [Takes(20)] public const int SpecialX = 4601; // + entry (0 to 19)
    [Takes(20)] public const int SpecialY = 4621; // + entry
    [Takes(20)] public const int SpecialNumber = 4641; // + entry: the character, 0 when free
    [Takes(20)] public const int SpecialPicture = 4661; // + entry
    [Takes(20)] public const int SpecialFacing = 11200; // + entry; from 4681 on they would lie over the slides and timers of leaders
    [Takes(20)] public const int SpecialBeginning = 11220; // + entry: the cell where it began, 256 × x + y
    public const int PlayerStatus = 4728; // bits of the player's state, such as 2 partner apart and 0x10 jumping
    public const int ViewedCharacter = 4729; // the character that the single view follows
    public const int PairWork = 4730; // cleared by a change of maps
    public const int ViewLast = 451; // 0: one view over the whole screen; 1: two side by side
    [Takes(2)] public const int ViewCharacters = 452; // + view: the character it follows
    public const int LeaderChangeLock = 466; // not 0: the leader cannot be changed

    // Two leaders on different ways, member 0 and 1 of the pair
    [Takes(2)] public const int PairReturnX = 4575; // + member: where it goes back to, in map units
    [Takes(2)] public const int PairReturnY = 4577;
    [Takes(2)] public const int PairEntryMap = 4591; // + member: 4 × map + place, x and y of where it came in
    [Takes(2)] public const int PairEntryX = 4593;
    [Takes(2)] public const int PairEntryY = 4595;
    public const int PairEntryFacings = 4684; // a byte for each
    public const int Companion = 4570; // picture of somebody who acts in the player's place
    [Takes(2)] public const int LeaderHp = 4579; // + member
    [Takes(2)] public const int LeaderMaxHp = 4581; // + member
    [Takes(2 * 9)] public const int LeaderTimers = 4685; // + 2 × timer (0 to 8) + member
    public const int FastSlide = 4682; // above 0: slides are twice as fast

    // Encounters and shoes
    public const int MonsterGroup = 478; // the enemies of the battle; also the parameter of a message game
    public const int LastMonsterGroup = 1238;
    public const int EncounterGrace = 471; // steps free of encounters
    public const int EncounterSteps = 1268; // walked distance at which the next encounter comes
    public const int EncounterLongSteps = 1253;
    public const int EncounterHalved = 1269; // toggles: every second encounter is dropped
    public const int EncounterLock = 1249;
    public const int TreasureLock = 1250;
    public const int RepelSteps = 1255; // walked distance for which weaker enemies still stay away
    public const int FieldEffectTime = 1257; // walked distance left of an item's effect on the field
    public const int NoticeKind = 1256; // kind of a pop-up notice on the field
    public const int Shoes = 260; // special shoes in use
    public const int DashShoes = 408; // not 0: the party runs
    public const int DropBoost = 4754; // 1 while drops are raised; its start time lies before it
    [Takes(3)] public const int DropBoostStart = 4751; // play time in hours, minutes, seconds
    public const int TreasureReport = 1254; // 10 no boxes here, 20 all opened, 30 some left

    // Events and the script
    public const int EventState = 251; // 0 none, 1 to 4: an event starts, by who started it
    public const int EventScan = 252; // position of a table to be searched for an event
    public const int EventScanNext = 253; // where the search goes on
    public const int EventKind = 254; // kind of the running event; not 0 holds the field
    public const int Choice = 255; // number of the option chosen
    public const int SceneEnd = 257; // 1 title, 2 reload the map, 6 change map, 7 end of the story, 8, 10 and 12 end sequences
    public const int MenuOpen = 258; // 1 while the field menu is open
    public const int SoftHalfTurns = 5890; // not 0: people turn round little by little, with so many frames a step in the next one
    public const int HalfTurnWait = 5891;
    public const int EventCharacter = 261; // the character that the event belongs to
    public const int EventPartner = 262; // the character or event compared with it
    public const int SwitchEvent = 264; // what a floor switch or a thrown object has started
    public const int CharacterEvents = 266; // position of the map's table of character events
    public const int Music = 271; // forced music: -1 none, 99 stop, else a music number
    public const int AutoEvents = 411; // not 0: automatic events follow one another
    public const int MapEvent = 436; // automatic event of the map, 9999 for none
    public const int MapEventMessage = 439; // its message, 9999 for none
    public const int MapMessages = 467; // position of the map's message block
    public const int CommonMessages = 5800; // position of the message block that all maps share
    public const int JumpLabel = 454; // label at which the script goes on after a warp, 9999 for none
    public const int RandomMax = 459; // the script's random numbers go from 0 to this
    public const int RandomRange = 419; // not 0: Random is drawn below this
    public const int Random = 450;
    public const int Zero25 = 25; // scripts that ask for one of these get what its name says
    public const int One34 = 34;
    [Takes(2)] public const int Zero37 = 37;
    public const int Zero447 = 447;
    public const int Member = 403; // whoever is asked for, if in the party
    public const int PartySize = 5820;
    [TakesNothing] public const int OneTimeBytesWritten = 166; // four: a script that writes here sets bytes 344 to 347 of the system record,
    [TakesNothing] public const int OneTimeBytes = 170; // and reads them here. None may: the notices of sub-quests are kept in these places
    public const int NeverReached = 9; // quests of the day would appear with it
    public const int AdvertCheck = 12; // free of adverts at any value
    public const int ScriptWork = 39; // known to scripts alone; 0 after every load
    [Takes(2)] public const int Tint = 423; // 32 bits: colour over the field
    [Takes(2)] public const int TintBefore = 26; // 32 bits: the colour that it came from
    public const int Bloom = 8; // above 0: row of the bloom table + 1, in place of the map's own
    public const int EffectBackground = 1251; // what a screen effect leaves behind it
    public const int DoubleSpeed = 465; // not 0: messages run at double speed
    public const int MessageGameState = 437; // also: 1 the store review is due
    public const int MessageGameKind = 438; // also: 9 the store review was asked for
    public const int NextSpeaker = 5870;
    public const int Expression = 5896; // pending expression of a portrait: eyes × 100 + mouth, -1 without one
    [Takes(8)] public const int OptionStates = 5882; // + option (0 to 7): not 0 is drawn dimmed
    public const int MessageHold = 5996; // frames for which the window stays when the script returns
    [Takes(8 * 4)] public const int KeptCharacters = 5828; // eight characters, then x, y and facing of each
    [Takes(4)] public const int KeptCharacter9 = 5865; // a ninth, with the same
    [Takes(2)] public const int KeptView = 5893; // where the view was when the leader's place was kept
    public const int EventArea = 263;

    // Treasure boxes
    [Takes(21)] public const int Boxes = 481; // bits counted from 0: boxes opened, each map from its first bit on
    public const int BoxAmount = 479; // what the box held
    public const int BoxMessage = 440;
    public const int BoxesClose = 480; // not 0: all boxes are to be closed again
    public const int LastItem = 449; // the item handled last: group × 256 + place in the group
    public const int FirstItemChanged = 463; // cleared when item 0 is given or taken

    // Shops and lists
    public const int ShopRunning = 462; // not 0 while a shop runs on the field
    public const int ShopKeeper = 250;
    public const int ShopKind = 464; // what is bought: 0 items, 1 weapons, 2 accessories
    public const int ShopSellKind = 448; // 1: weapons are sold
    public const int ShopNumber = 5892;
    [Takes(17)] public const int ShopOffers = 4774; // stock of the general store's offers
    [Takes(6)] public const int ShopOneTimeOffers = 4791; // six of them
    [Takes(11)] public const int ShopOneTimeOffers2 = 4994; // eleven of them
    [Takes(101)] public const int ShopStock = 10050; // pieces sold of offers with a limited stock
    [Takes(19)] public const int WeaponsSoldOut = 4755; // three bits a variable
    [Takes(22)] public const int ArmourSoldOut = 5301; // three bits a variable
    [Takes(595)] public const int ItemsFound = 1498; // how many kinds of usable and key items were ever obtained; their numbers follow
    public const int NoticeStory = 5874; // writing posts a notice of the story
    public const int NoticeShop = 5875; // writing posts the notice that a shop has new goods

    // Farm
    public const int FarmGrade = 4221; // 4: things grow fast
    [Takes(16)] public const int FarmRandom = 4797; // four numbers of 64 bits: the farm's random state
    [Takes(12)] public const int FarmPlots = 4449; // + plot (0 to 11): above 0 while something grows there
    [Takes(72)] public const int FarmStarts = 4485; // + plot (0 to 11) + 12 × part (year, month, day, hour, minute, second): start of the filling
    [Takes(12)] public const int FarmMinutes = 4558; // + plot: how long it takes
    [Takes(FarmItemsLength)] public const int FarmItems = 4910; // item numbers that the farm yields, in order
    [TakesNothing] public const int FarmItemsLength = 60;

    // Missions, battle pass, gacha
    [Takes(40)] public const int MissionClears = 8600; // + mission
    [Takes(40)] public const int MissionCounters = 8720; // + mission
    [Takes(PassRewardsLength)] public const int PassRewards = 8840; // bits: rewards taken (step + 1)
    [Takes(PassRewardsLength)] public const int PassPremiumRewards = 8847; // bits: rewards taken on the premium pass
    [TakesNothing] public const int PassRewardsLength = 7;
    public const int PassPoints = 8854;
    public const int PassLevelSeen = 8855; // as the pass last announced it
    public const int GachaPrizes = 8400; // + prize: pieces drawn so far

    // Battles
    public const int EventBattle = 33; // 0 none, 1 or 2: the enemies come from the code of that kind
    public const int EventBattleCode1 = 31;
    public const int EventBattleCode2 = 32;
    [ForStory] public const int ArenaCup = 269; // 99: no challenge
    public const int ArenaRank = 270;
    public const int Battles = 5336; // battles fought
    public const int BattlesWon = 5324; // counts towards the tenth, which pays more gold
    public const int BattleWork = 5163; // 0 after every battle
    public const int BattleDifficulty = 5323; // difficulty of the last battle

    // Play counters
    [Takes(2)] public const int Steps = 1258; // 32 bits
    public const int StepParts = 4815; // walked cells towards the next step counted
    [Takes(2)] public const int EnemiesDefeated = 1260; // 32 bits
    [Takes(2)] public const int SpecialSkillsUsed = 1246; // 32 bits
    [Takes(2)] public const int GeneForcesUsed = 1262; // 32 bits
    public const int MostHits = 1213; // longest series of hits
    public const int MostOverkills = 1181; // longest series of overkills
    public const int GivenTotal = 1224; // a total that texts can show
    [Takes(3)] public const int TotalDamage = 1240; // 48 bits: most damage dealt to the dummy in one turn
    [Takes(3)] public const int MostDamage = 1264; // 48 bits: most damage dealt with one action
    [Takes(3)] public const int MostDamageTaken = 1182; // 48 bits
    public const int BoxesOpened = 1267;
    public const int BestWeapon = 1239; // highest state of a weapon
    public const int ChipsMade = 1397;
    public const int DailyQuestsDone = 1212;
    [Takes(2)] public const int Played = 1234; // 32 bits; the counters from here on are kept, but nothing feeds them
    [Takes(2)] public const int Counter1236 = 1236; // 32 bits
    public const int Counter969 = 969;
    public const int Counter1382 = 1382;
    public const int Counter1383 = 1383;
    [Takes(3)] public const int Counter4206 = 4206;
    public const int Counter4557 = 4557;
}
