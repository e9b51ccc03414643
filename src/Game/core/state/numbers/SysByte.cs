/// <summary>
/// Places in the system record (sys_save), all that anybody uses: options and what all save slots share. Wide numbers have their low byte first.
/// </summary>
public static class SysByte
{
    public const int Initialised = 0; // 1 once the record was written; 0 counts as no record
    public const int LastSlot = 4; // save slot used last
    public const int BootCounter = 37; // 2, 1, 0 over the starts
    public const int AutoSaved = 17; // 1 after every automatic save
    public const int Cleared = 19; // 1 once the ending was reached
    public const int TermsAccepted = 199; // 1: the game does not ask for it
    public const int Reviewed = 32; // the store's review page was opened

    // Sound
    public const int MusicVolume = 2; // 0 to 100, 0 is off
    public const int EffectVolume = 26; // 0 to 100, 0 is off
    public const int VoiceVolume = 27; // 0 to 100
    public const int Mute = 20; // not 0: no sound at all

    // Controls
    public const int Vibration = 3;
    public const int Language = 41; // 0 Japanese, 1 English
    public const int TouchSlotsOff = 18;
    public const int MoveMode = 28; // 0 along a route, 1 straight to the finger, 2 and above the on-screen stick in its sizes; MoveModeNow tells what counts
    public const int KeyCursor = 31; // not 0 while keys or a pad steer the menus
    public const int PadSize = 42;
    public const int PadAlpha = 44; // 10 to 100
    public const int ButtonAlpha = 141; // 10 to 100
    public const int TapVariant = 62;
    public const int TapEffect = 46;
    [Takes(2)] public const int PadX = 200; // 16 bits
    [Takes(2)] public const int PadY = 202; // 16 bits
    public const int StickActive = 101; // an external stick is in use
    [Takes(StickButtonsLength)] public const int StickButtons = 102; // seven bytes: the button of each function
    [TakesNothing] public const int StickButtonsLength = 7;
    [Takes(7)] public const int HiddenSwitches = 133; // begin as 1; no option shows them

    // Field
    public const int TextSpeed = 6; // 0 slow, 1 fast, 2 at once
    public const int KeepsWalking = 51; // the leader goes on in the last direction
    public const int FastWalk = 9; // the leader walks at double speed
    public const int WalkMode = 24; // its low four bits count
    public const int Encounters = 54; // 1 half as many, 3 twice as many
    public const int SaveShortcut = 55;
    public const int WorldMapButton = 56;
    public const int MiniMapSize = 65; // 0 to 3
    public const int MiniMapStep = 266; // current size, 0 hidden
    public const int MiniMapAlpha = 349; // 0 to 9: (value + 1) × 10 percent
    public const int MenuStaysOpen = 263;
    public const int NoCellMoves = 146; // the walking speed is not taken from the map
    public const int Option6 = 29; // options of the list that no screen shows
    public const int Option17 = 67;
    public const int Option18 = 53;
    public const int Option22 = 63;
    public const int Option25 = 66;

    // Battle
    public const int Difficulty = 25; // 0 easy to 3 very hard
    public const int BattleEffects = 22; // 0 light
    public const int DropsStay = 21; // dropped items do not fly to the party when an enemy stands over them
    public const int BattleLoading = 43; // party models kept loaded; cleared at every start
    public const int BattleShortcut = 45;
    public const int CommandLayout = 61;
    public const int RememberCommand = 64; // the cursor returns to the last skill and item
    public const int TargetMode = 88; // 0 simple; else targets are always picked
    public const int BattleSpeed = 144; // 0 to 2
    public const int AutoContinues = 147; // automatic battle goes on in the next one
    public const int AutoEffects = 259; // effects also in automatic battles
    public const int BattleCamera = 267;

    // Picture quality. The parts count while the quality is 3
    public const int Quality = 145; // option: 0 speed, 1 standard, 2 high, 3 the player's own choice
    public const int QualityBloom = 168;
    public const int QualityShadows = 169;
    public const int QualityBattleLight = 170;
    public const int QualityMapLight = 171;
    public const int QualityBattleShading = 174;
    public const int QualityBattleMap = 175;
    public const int QualityBattleEffects = 176;

    // Gacha and roulette
    [Takes(16)] public const int GachaRandom = 110; // four numbers of 32 bits: the state of random stream 1
    public const int Tickets = 142; // 0 to 99, with a fixed amount added
    public const int RoulettePlays = 260;
    public const int RouletteLimit = 261;

    // Days
    public const int DailyBonusTaken = 194; // 0 again on every new day
    public const int DailyDraws = 265; // random numbers that a new day skips, beside those of the minute
    [Takes(3)] public const int DailyQuests = 148; // + quest: cleared today
    public const int DailyQuestsAccepted = 264; // daily quests are taken by themselves
    [Takes(3)] public const int DailySwitches = 152; // three bytes, copied into the flags by every load
    public const int DayCounter = 151; // 0 to 100
    [Takes(2)] public const int DayYear = 195; // 16 bits: the last day seen, 0 for never
    public const int DayMonth = 197;
    public const int Day = 198;
    public const int PremiumPass = 13; // the battle pass has its second track
    [Takes(20)] public const int SharedPassRewards = 302; // + 2 × reward: taken for all slots alike, the ten of the free track, then of the other
    [Takes(8)] public const int SharedMissionClears = 183; // + 2 × group: missions whose rewards all slots share
    public const int PaidSavesTold = 47; // the player was told that paid things are saved at once
    public const int ShopRestock = 155; // battles towards new goods in the general store, 0 to 11
    public const int ResultBonus = 52; // 0 to 2
    public const int ItemBonus = 262; // battles towards a held bonus item, 0 to 9
    [Takes(4)] public const int OneTime = 344; // set by scripts, for all slots alike (Hensu.OneTimeBytes)
    public const int PermissionAsked = 257;
    [Takes(4)] public const int AdvertCounters = 350; // the game shows none, but counts on

    // Farm
    [Takes(10)] public const int FarmTime = 90; // five numbers of 16 bits: year, month, day, hour, minute; year 0 for none
    public const int ClockChanges = 250; // how often the clock was found turned
    public const int ClockChangesSeen = 251; // how many of them the player was told of
    public const int ClockChanged = 252; // the clock was turned since the last look at the farm
    [Takes(2)] public const int FarmLockSeconds = 253; // 16 bits
    public const int FarmLocked = 255;
    public const int FarmPardoned = 256; // the player has released the lock today

    // Secret room, by room 0 to 8: 268, 269, 270, 275, 271, 272, 273, 274, 276, and the same again 15 higher
    [Takes(9)] public const int SecretRooms = 268;
    [Takes(9)] public const int SecretRoomLevels = 283;
    public const int SecretRoomBonus = 69;

    // Effect tests
    public const int EffectTest = 177;
    public const int EffectTestSkill = 178; // low byte; the high one is at 182
    public const int EffectTestUser = 179;
    public const int EffectTestTarget = 180;
    public const int EffectTestStop = 181;
    public const int EffectTestSkillHigh = 182;
    public const int EffectTestLines = 328;
}
