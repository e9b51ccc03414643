/// <summary>Bits of a character on the map (gchr_flg).</summary>
public static class ChrFlg
{
    public const int InUse = 0x1;
    public const int NoArrival = 0x2; // reaching its target starts nothing
    public const int TurnsPartner = 0x8; // the leader has it: the partner looks the same way
    public const int Hidden = 0x10; // and does nothing
    public const int Off = 0x20; // not drawn, met by nobody, its animation stands still
    public const int Idle = 0x40; // its animation stands still
    public const int FixedFacing = 0x80; // also when it is talked to
    public const int Blinks = 0x100;
    public const int ScriptMoves = 0x200;
    public const int Carried = 0x400; // by a moving floor; also a step back that is due
    public const int OnIce = 0x800;
    public const int Shivers = 0x1000;
    public const int ThinksAnywhere = 0x2000; // also off the screen and while a script holds the field
    public const int NeedsHp = 0x4000; // does nothing at 0 hit points
    public const int LooksAhead = 0x8000; // searches by its facing
    public const int ThinksAlways = 0x10000;
    public const int PassesWalls = 0x40000;
    public const int StepsBack = 0x100000;
    public const int Balloon = 0x200000; // when the leader is near
    public const int FadesWithZoom = 0x400000;
    public const int TurnsLeft = 0x800000; // without end
    public const int HopsFast = 0x1000000;
    public const int TurnsRight = 0x10000000;
    public const int BoxIsOpen = 0x20000000;
    public const int NoShadow = 0x40000000;
    public const int Hops = unchecked((int)0x80000000); // without end
}

/// <summary>More bits of a character on the map (gchr_flg2).</summary>
public static class ChrFlg2
{
    public const int MayTurn = 0x8; // although its facing is fixed
    public const int MeetsNobody = 0x80;
    public const int MeetsAtItsHeight = 0x200; // only those who share a height with it
    public const int KeepsHeight = 0x400;
    public const int OwnHopWait = 0x2000;
    public const int KeepsFacing = 0x8000; // when it is talked to
    public const int FadesBesides = 0x10000; // nobody waits for its fade
    public const int OnTop = 0x20000;
    public const int Mirrored = 0x100000;
    public const int Floats = 0x200000;

    // Of a scripted step: round which way it turns
    public const int Clockwise = 0x40000, CounterClockwise = 0x80000;
}

/// <summary>Kinds of characters on the map (gchr_char_type).</summary>
public static class ChrKind
{
    public const int Standing = 0;
    public const int Walker = 1;
    public const int Talkable = 2;
    public const int Solid = 3;
    public const int Pushable = 4;
    public const int Box = 8;
    public const int OnGround = 9;
    public const int Solid2 = 10;
    public const int InAir = 11; // met by who flies
    public const int Entrance = 12; // marked like a door on the small map
    public const int Vehicle = 14; // also boxes that only a ship meets
}

/// <summary>How characters answer (gchr_spc_type). To those of the second kind the leader turns first.</summary>
public static class AnswerKind
{
    public const int FromBeside = 1, FromBesideFaced = 2, SteppedOnByMistake = 3, SteppedOnPurpose = 4;
}

/// <summary>Kinds of their movements (gchr_move_type), as far as others ask for them.</summary>
public static class MoveKind
{
    public const int MovingFloor = 5, Ghost = 8, Boss = 9, WalksBack = 10, Reflected = 11, Vanishes = 12, Stops = 13, LoosePicture = 14, TouchEvent = 16, Switch = 17, VanishingBox = 19, Fence = 20;
}

/// <summary>Kinds of events (Hensu.EventKind).</summary>
public static class EventKind
{
    public const int Message = 4;
    public const int Box = 13;
    public const int MapMessage = 22;
    public const int ItemShop = 25;
    public const int BoardShip = 26;
    public const int LeaveShip = 27;
    public const int BoardAirship = 28;
    public const int LeaveAirship = 29, LeaveAirship2 = 30;
    public const int GuildShop = 33;
    public const int Notice = 39; // its kind is in Hensu.NoticeKind
    public const int BoardThirdVehicle = 40;
    public const int LeaveThirdVehicle = 41;
    public const int AccessoryShop = 46;
    public const int Fall = 49; // into a hole
    public const int Touch = 62; // of a character that waits for it

    // More counters and inns; this game's own scripts have shops within talks
    public const int Counter = 23, SecondCounter = 24, Inn = 31, SecondInn = 32, ThirdCounter = 37, FourthCounter = 44, FifthCounter = 45;
}

/// <summary>Bits of how the two leaders are (Hensu.PlayerStatus).</summary>
public static class PlayerStatus
{
    public const short IsApart = 0x2; // the partner has a way of his own
    public const short Holds = 0x4;
    public const short Lifts = 0x8;
    public const short IsBusy = Holds | Lifts;
    public const short Jumps = 0x10;
    public const short Falls = 0x20; // or is drawn to a place
    public const short Fell = 0x100;
    public const short ReturnsToEntry = 0x800; // both are where they came in when the map begins again
    public const short BothFall = 0x1000;
    public const short InStep = 0x80; // the partner repeats every step
}

/// <summary>What one can ask about the leader and his partner (ply_status_chk).</summary>
public static class PairState
{
    public const int Carries = 0; // one of the next two
    public const int CarriesPartner = 1;
    public const int CarriesThing = 2;
    public const int IsApart = 3;
    public const int InStep = 4;
}
