/// <summary>
/// Numbers of the flag bytes (scr_flg), all that anybody uses: what is not here is free. A flag is a small number, not a bit; where several bytes belong together, the comment
/// says what is added.
/// </summary>
public static class Flg
{
    // Results that the script asks for
    public const int ItemCheck = 1; // result of the last item check
    public const int BoxCheck = 2; // result of the last treasure check
    public const int BoxKind = 3;
    public const int EventResult = 0; // cleared with each map, like what comes next
    [Takes(4)] public const int CharacterBits = 6; // four bytes with one bit per leader, chosen by LeaderBit
    public const int SlidesOnRelease = 16; // the leader slides on when the keys are let go
    public const int LeaderBit = 10; // number of the leader + 1

    // The field
    public const int ViewLock = 13; // the view stays where the script has put it
    public const int NoSaveArea = 15; // saving is forbidden here; cleared at a map change
    public const int EventRunning = 36; // not 0 holds the field
    public const int SliceRunning = 35;
    public const int FieldBusy = 68; // the script wants nobody to walk or save
    public const int PartyLost = 38; // the last battle was lost; cleared by a revival or a victory
    public const int StepsOffArea = 28; // steps since the last cell with enemies, up to 16
    public const int WalkBlock = 570; // nobody walks through characters; at 47 a party put aside (SavedRows) would switch it on
    public const int HideView = 59; // the map views draw nothing; cleared at a map change
    public const int FadeAtStart = 60; // the next map begins faded out
    public const int FreeScroll = 63; // the view ignores its limits
    public const int SubQuestEvent = 66; // a sub-quest's event is due
    public const int NameDelay = 71; // frames until the map's name may appear
    public const int NoMapName = 169; // the next name of a map is left out
    public const int FairyMayLeave = 74;
    public const int FairyLeaves = 109;
    public const int FirstIsPale = 79; // the first member is drawn half there
    public const int AnimationStop = 85; // characters and moving parts of the map stand still
    public const int FloorAnimationStop = 139;
    public const int NoEncounters = 93;
    public const int EasedView = 167; // scripted movements of the view start and end softly
    public const int EasedWalk = 168; // scripted walks start and end softly
    public const int NoStepWaits = 136; // 2: waits of scripted steps are skipped
    public const int NoAutoSave = 134; // 1: the game does not save by itself
    public const int AutoSaveRequest = 6990;
    public const int FirstWords = 143; // bits: keys that a new player has not used yet
    public const int MenuLock = 219; // the field menu stays shut until the first story has begun
    public const int WorldMap = 138; // the world map can be opened
    public const int CounterNotice = 145; // value of its counter at which a notice appears
    public const int LeaderChangeLock = 1652;
    public const int Crossing = 1661; // followers pass a crossing on the other level
    public const int WarpAnyway = 1448; // a warp to the current map loads it anew
    [Takes(gameSystem.MapCount)] public const int MapEntrances = 6800; // + map (0 to 39): how entering it is staged

    // Vehicles
    public const int Vehicle = 37; // 0 on foot, 1 and 4 the ship, 2 and 3 the airship
    public const int ShipFacing = 39;
    public const int AirshipFacing = 40;
    public const int ShipParked = 54;
    public const int AirshipParked = 58;
    public const int ThirdVehicleParked = 65;
    public const int AirshipLanding = 62; // a warp leads onto the airship
    public const int ThirdVehicleFacing = 31; // also: the characters turn
    [Takes(4)] public const int VehicleStates = 1567; // of the ship, and three further on of the third vehicle

    // Looks and sound
    public const int WarpEffect = 53; // screen effect or escape that belongs to the warp under way
    public const int WarpKeepsPosition = 27; // the position before the warp is kept
    public const int TintMode = 56; // not 0: a colour lies over the field, and the mini map is hidden
    public const int TintAlpha = 64; // in percent
    public const int Music1 = 75; // the map's music is that of battles
    public const int NoAreaMusic = 92; // areas do not change the music
    public const int AreaTint = 213; // areas of the hall for trying out are tinted (top_half_area_tbl)
    public const int WhiteFog = 78; // 1 weak, 2 strong
    public const int WhiteFade = 101; // 2: fades are white; 0: the loading sign is shown
    public const int NoDrift = 182; // nothing drifts over the map

    // Messages
    public const int LastOption = 55; // cancelling takes the last option
    public const int NoSkip = 174; // messages cannot be skipped or hurried, and stand for a moment whatever is pressed
    public const int LogKeyAlone = 137; // while the log can be opened, the right soft key goes; so in every new game
    public const int NoLog = 177; // no button for the message log; 3 goes back to 0 by itself
    public const int TextBand = 179; // 1: a band lies behind the text
    public const int WindowShown = 6992; // 0: text without a window, over a darkened screen

    // Party
    [Takes(6)] public const int SavedFormation = 19; // six bytes, kept while the script has put the party aside
    [Takes(6)] public const int SavedParty = 41; // six bytes
    [Takes(6)] public const int SavedRows = 47; // six bytes
    [Takes(6)] public const int StandsForward = 206; // + c: 1 while a companion acts himself in a scene
    public const int TwoLeaders = 212; // 1 while two go different ways
    [Takes(8 * NameLength)] public const int Names = 1112; // + 20 × c: length of the name, then up to 19 bytes of UTF-8
    [TakesNothing] public const int NameLength = 20;

    // Battles
    public const int Difficulty = 140; // 0 easy to 3 very hard
    public const int StartDifficulty = 172; // as chosen for a new game
    public const int ExtremeMode = 29; // enemies far above all others
    public const int NoRevival = 73; // the battle cannot be continued after a defeat
    [Takes(8)] public const int ArenaOpen = 119; // + 2 × cup + rank; the guild sells more with each cup
    public const int ArenaStart = 142; // 2 while an arena challenge begins
    public const int DummyRecord = 204; // the training dummy has suffered more than ever; its owner asks for it
    public const int DummyGreatRecord = 203; // the same with seven digits
    public const int LureBattle = 198; // a lure has started the battle; that of the rare enemy takes 10 stones at the end

    // Quests and events
    [Takes(170)] public const int EventsDone = 230; // + event (0 to 169)
    [Takes(169)] public const int Quests = 400; // + quest: 0 not open, 1 under way, 2 cleared, 3 reward received
    [Takes(3)] public const int DailySwitches = 102; // three bytes, taken from the system record by every load
    [Takes(5)] public const int Trophies = 160; // five bytes: rank of each trophy
    public const int Reviewed = 185; // the store review has been opened
    public const int Sign = 133; // 99 in a new game; known to scripts alone, like the next
    public const int Known178 = 178;
    public const int ShowsGivenTotal = 201; // texts show a total that the script has given (Hensu.GivenTotal)
    public const int ShowsBattleTotal = 202; // or that of the battle

    // Bestiary
    [Takes(BestiaryLength)] public const int Bestiary = 1449; // bits counted from 0: 2 × monster is set once it was seen
    [TakesNothing] public const int BestiaryLength = 118;
    [Takes(472)] public const int BestiaryLookedAt = 5600; // + monster: 0 is marked as new
    [Takes(472)] public const int MonsterDefeats = 6200; // + monster: up to 99

    // Held items: a number of 16 bits whose halves lie apart
    [Takes(FirstOfSecondItems)] public const int Items = 2700; // + item (0 to 413): low byte
    [Takes(FirstOfSecondItems)] public const int ItemsHigh = 2120; // + item (0 to 413)
    [Takes(180, FirstOfSecondItems)] public const int ItemsFrom414 = 186; // + item (414 to 593): low byte
    [Takes(120, FirstOfSecondItems)] public const int ItemsFrom414High = 1586; // + item (414 to 533); those of later items lie over ItemsHigh: nobody has 256 of one
    [TakesNothing] public const int FirstOfSecondItems = 414;
    public const int TreasuryKey = 1662;
}

/// <summary>
/// What a script wants of a treasure box, in Flg.BoxKind before it asks for the content: all of it, only to know whether there is room for it, or
/// as much as there is room for.
/// </summary>
public static class BoxWish
{
    public const sbyte All = 0, OnlyAsks = 99, WhatFits = 98;
}

/// <summary>What the party rides (Flg.Vehicle).</summary>
public static class Vehicle
{
    public const sbyte OnFoot = 0, Ship = 1, Airship = 2, Airship2 = 3, Ship2 = 4;
}
