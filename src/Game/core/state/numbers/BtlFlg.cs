// Numbers of the battle that its rules, phases, screens and effects share.

/// <summary>What the battle does at this moment (btl_pha).</summary>
public static class BtlPha
{
    public const int Start = 0;
    public const int WaitForActor = 1;
    public const int Command = 2;
    public const int Action = 4;
    public const int ActionEnd = 5;
    public const int ChooseFriend = 6;
    public const int ChooseEnemy = 7;
    public const int Items = 8;
    public const int Skills = 9;
    public const int Escape = 12;
    public const int Formation = 14;
    public const int End = 16;
    public const int EndFade = 17;
    public const int ResultStart = 18;
    public const int Result = 19;
    public const int TurnStart = 26; // conditions are looked at
    public const int Victory = 27;
    public const int Defeat = 28;
    public const int EnemyEventCheck = 29;
    public const int EnemyEvent = 30;
    public const int ActionWait = 32; // until everything shown has been seen
    public const int Commit = 33;
    public const int EscapeQuestion = 49;
}

/// <summary>The five values that rise and fall, in the order of all lists and marks.</summary>
public static class BtlValue
{
    public const int Agility = 0, Attack = 1, Defence = 2, Intelligence = 3, MagicDefence = 4, Count = 5;

    /// <summary>Percent of a step, and how far a value can rise or fall.</summary>
    public const int Step = 10, Most = 20;
}

/// <summary>Raised and lowered values and ailments of a fighter (btl_chr_stat).</summary>
public static class BtlStat
{
    public const int AgilityUp = 0x1;
    public const int AttackUp = 0x2;
    public const int DefenceUp = 0x4;
    public const int IntelligenceUp = 0x8;
    public const int MagicDefenceUp = 0x10;
    public const int AnyUp = 0x1F;
    public const int AgilityDown = 0x20;
    public const int AttackDown = 0x40;
    public const int DefenceDown = 0x80;
    public const int IntelligenceDown = 0x100;
    public const int MagicDefenceDown = 0x200;
    public const int AnyDown = 0x3E0;
    public const int Virus = 0x800;
    public const int Paralysis = 0x1000;
    public const int Sleep = 0x2000;
    public const int SkillLock = 0x4000;
    public const int Rampage = 0x20000;
    public const int Darkness = 0x80000;
    public const int Ailments = Virus | Paralysis | Sleep | Darkness;
    public const int Virus2 = 0x200000;
}

/// <summary>Effects on a fighter (btl_chr_flg).</summary>
public static class BtlFlg
{
    public const int Guards = 0x41; // either bit
    public const int Attacks = 0x2; // its normal attack is under way
    public const int SkillWaits = 0x4; // a chosen skill is to be carried out
    public const int Fled = 0x8;
    public const int FailedToFlee = 0x10;
    public const int Dying = 0x20; // the enemy fades out
    public const int StandsBy = 0x40; // one of the bits of Guards; it also takes less of what is reckoned from its HP
    public const int GuardPose = 0x80;
    public const int Evades = 0x200;
    public const int AllDamageUp = 0x400; // dealt and taken
    public const int HasCovered = 0x800; // somebody else, and will strike back
    public const int Quickened = 0x1000; // first among those who are ready
    public const int ReflectsJin = 0x2000;
    public const int StopsOneSkill = 0x4000;
    public const int JustTurned = 0x8000; // away from the fight, in this action
    public const int EnemyCovers = 0x10000; // as Covers, for enemies
    public const int EmptyChest = 0x20000; // dies when the treasure window closes
    public const int JustAsleep = 0x40000; // fell asleep during this action
    public const int CannotDie = 0x80000; // and shares what its companions suffer
    public const int Covers = 0x100000; // takes others' hits
    public const int TakesMore = 0x200000; // damage, by half
    public const int Untouchable2 = 0x400000;
    public const int DealsDouble = 0x800000;
    public const int Revives = 0x2000000; // by itself; the only bit that outlives death
    public const int CountsDown = 0x4000000;
    public const int Spare = 0x8000000; // would outlast turns; nothing brings it about
    public const int ReflectsAttacks = 0x20000000;
    public const int Untouchable = 0x40000000;
    public const int SkillInUse = unchecked((int)0x80000000); // with OtherFlg.SkillInUse, until the turn ends
    public const int OutlastTurns = GuardPose | Evades | AllDamageUp | ReflectsJin | StopsOneSkill | EmptyChest | Covers | Untouchable2
        | DealsDouble | Revives | CountsDown | Spare | ReflectsAttacks; // all others end when the fighter's next turn comes
    public const int Protections = StopsOneSkill | Untouchable2 | Untouchable; // in all three words: hits and skills do nothing
    public const int Enhancements = Evades | AllDamageUp | HasCovered | ReflectsJin | Covers | Untouchable2 | ReflectsAttacks; // in all three words: what ends with whatever takes enhancements away
}

/// <summary>More effects on a fighter (btl_chr_flg2).</summary>
public static class BtlFlg2
{
    public const int RevivesNow = 0x1;
    public const int JinDamageUp = 0x2;
    public const int AttackDamageUp = 0x4;
    public const int StrikesAtDeath = 0x8; // back at the last actor; an enemy blows up
    public const int RevivesFully = 0x40;
    public const int AttacksDoOne = 0x80; // damage taken from attacks is 1
    public const int Berserk = 0x100;
    public const int AllCritical = 0x200;
    public const int Fleet = 0x400; // a faster kind of its enemy
    public const int Armed = 0x800;
    public const int NoAilments = 0x1000;
    public const int ThrowsHalfBack = 0x4000; // of jin damage
    public const int JinDoesOne = 0x8000;
    public const int ReflectsAttacks = 0x10000;
    public const int AttacksCritical = 0x20000; // all normal attacks
    public const int ActsTwice = 0x40000;
    public const int FollowUp = 0x80000; // it follows a companion's attack, or is followed
    public const int Changed = 0x100000; // by another character
    public const int Beaten = 0x200000; // dies when the action ends
    public const int Giant = 0x400000; // a larger kind of its enemy
    public const int TwiceAtOnce = 0x800000; // with ActsTwice: one action right after the other
    public const int Doll = 0x1000000; // called: no rewards, nothing changes its values
    public const int SecondAction = 0x2000000;
    public const int Slowed = 0x4000000;
    public const int MayFlee = 0x8000000;
    public const int NextCritical = 0x10000000;
    public const int EndsWhenStruck = 0x20000000;
    public const int NoPassives = 0x40000000;
    public const int BlowsUp = unchecked((int)0x80000000);
    public const int Protections = AttacksDoOne | JinDoesOne;
    public const int Enhancements = Protections | JinDamageUp | AttackDamageUp | Berserk | AllCritical | Armed | NoAilments | ThrowsHalfBack | AttacksCritical | NextCritical;
}

/// <summary>Still more effects on a fighter (btl_chr_flg3).</summary>
public static class BtlFlg3
{
    public const int StopsOneJin = 0x1; // and every ailment
    public const int Taunts = 0x4; // draws the enemies' attacks
    public const int RevivedNow = 0x8;
    public const int RevivesAtEnd = 0x10;
    public const int StopsJin = 0x40; // damage and ailments
    public const int RevivesFullyAtEnd = 0x80;
    public const int Regenerates = 0x400;
    public const int Flinches = 0x800;
    public const int ResistsVirus = 0x1000; // shown since it has wakened or recovered
    public const int ResistsParalysis = 0x2000;
    public const int AbsorbsElement1 = 0x4000; // one hit of an enemy of the element heals; it uses up all three
    public const int ResistsDarkness = 0x8000;
    public const int Spare = 0x10000; // would wear off, and is an enhancement; nothing brings it about
    public const int AbsorbsElement2 = 0x40000;
    public const int ResistsSleep = 0x80000;
    public const int StopsNextSpSkill = 0x100000;
    public const int StopsNextJin = 0x400000;
    public const int StopsNextAttack = 0x800000;
    public const int AbsorbsElement3 = 0x1000000;
    public const int NextDamageUp = 0x8000000;
    public const int SavedByGuts = 0x10000000;
    public const int DamageTakenDown = 0x20000000;
    public const int DamageUp = 0x40000000;
    public const int StopsAllDamage = unchecked((int)0x80000000);
    public const int Protections = StopsOneJin | StopsJin | StopsNextSpSkill | StopsNextJin | StopsNextAttack | StopsAllDamage | AbsorbsElement1 | AbsorbsElement2 | AbsorbsElement3;
    public const int Enhancements = Protections | Taunts | Regenerates | NextDamageUp | DamageTakenDown | DamageUp | Spare;
}

/// <summary>Counters of what lasts some turns (btl_chr_stat_counter): 59 for each fighter; 99 turns are the whole battle.</summary>
public static class BtlCounter
{
    public const int Virus = 0;
    public const int Darkness = 1;
    public const int Sleep = 4;
    public const int Paralysis = 5;
    public const int SkillLock = 6;
    public const int Reflection = 9; // also what stops one hit
    public const int Attack = 10;
    public const int Defence = 11;
    public const int Agility = 12;
    public const int Intelligence = 13;
    public const int Regeneration = 14;
    public const int Flinch = 17;
    public const int CountDown = 18;
    public const int AttacksDoOne = 21;
    public const int DamageTakenDown = 28;
    public const int DamageUp = 29;
    public const int NextCritical = 31;
    public const int NextDamageUp = 39;
    public const int MagicDefence = 49;
    public const int Cover = 50;
    public const int JinDamageUp = 51;
    public const int AttackDamageUp = 52;
    public const int Taunt = 53;
    public const int AllDamageUp = 54;
    public const int Evasion = 55;
    public const int NoPassives = 56;
    public const int StopsAllDamage = 57;
    public const int NoAilments = 58;
}

/// <summary>Which message of the battle is shown (btl_moji_flg).</summary>
public static class BtlMsg
{
    public const int NobodyCame = 0x1; // a call for others has failed
    public const int SomebodyCame = 0x2;
    public const int AnswerToCall = NobodyCame | SomebodyCame;
    public const int FirstStrike = 0x4;
    public const int Surprise = 0x8;
    public const int Paralysis = 0x10;
    public const int Stopped = 0x40;
    public const int Skill = 0x80;
    public const int Victory = 0x100;
    public const int Targets = 0x200; // the command, and whom it reaches
    public const int Speech = 0x400; // somebody speaks, and a press reads on
    public const int Refused = 0x2000; // the target cannot be chosen
    public const int Stolen = 0x20000; // as Speech
    public const int Sleep = 0x80000;
    public const int Command = 0x1000000;
}

/// <summary>For how many frames a message is shown.</summary>
public static class MessageFrames
{
    public const int Short = 30, Usual = 60, Long = 90;
}

/// <summary>Whom BtlLivingCountGet counts.</summary>
public static class Living
{
    public const int Party = 0;
    public const int Members = 1; // without those whom they called
    public const int Called = 3;
    public const int Enemies = 4;
}

/// <summary>What the battle has still to do (other_flg).</summary>
public static class OtherFlg
{
    public const int SkillInUse = 0x4;
    public const int GearCounter = 0x8; // a counter-attack by gear
    public const int NoTurn = 0x10; // the action counts as no turn
    public const int WakesNobody = 0x20; // damage of this action
    public const int TurnDamage = 0x40; // by virus or lost GP
    public const int Critical = 0x100; // the hit that is being reckoned
    public const int OneHasCome = 0x400; // of several who are called, or half of one who divides
    public const int TurnChanges = 0x1000; // healing or damage as the turn starts
}

/// <summary>What the player has chosen (selBtl).</summary>
public static class BtlChoice
{
    public const int Attack = 0;
    public const int Magic = 1;
    public const int Item = 2;
    public const int SpSkill = 3;
    public const int Guard = 4;
    public const int Escape = 5;
    public const int Auto = 6;
    public const int Repeat = 7;
    public const int Formation = 8;
    public const int SkillOfTurn = 99; // a skill that an action has recorded
}

/// <summary>The command under way (btl_com_dat).</summary>
public static class BtlCommand
{
    public const int Attack = 1;
    public const int Magic = 2;
    public const int Item = 3;
    public const int Escape = 6; // the question is open
    public const int Open = 8; // being chosen; it stays so for those who guard
    public const int SpSkill = 9; // also other skills that strike
}

/// <summary>What is being done in the phase of actions (btlAction).</summary>
public static class BtlAction
{
    public const int Attack = 1;
    public const int Item = 2;
    public const int Skill = 3; // and every other number
    public const int EnemyAttack = 4;
    public const int EnemyFlees = 5;
    public const int Drain = 6;
}

/// <summary>Buttons of the screen of commands, as it tells them to SetBtlCommandSel.</summary>
public static class BtlButton
{
    public const int Guard = 0;
    public const int SpSkill = 1;
    public const int Item = 2;
    public const int Magic = 3;
    public const int Attack = 4;
    public const int Speed = 5;
    public const int Escape = 6;
    public const int Auto = 7;
    public const int Repeat = 8;
    public const int Formation = 9;
}

/// <summary>What the screen of commands is told beside the character (GetBtlTopMakeData).</summary>
public static class BtlTop
{
    public const int TurnBegins = 0x10;
    public const int UniqueSkills = 0x20; // can be used
    public const int NoSkills = 0x40;
    public const int NoEscape = 0x80;
    public const int NoItems = 0x100;
    public const int Formations = 0x200; // there is a choice: nobody sets it while three fight
    public const int NoFormations = 0x400;
}

/// <summary>Kinds of numbers and marks that are asked for with damage (damFlg).</summary>
public static class DamKind
{
    public const int Hp = 0;
    public const int Gp = 1;
    public const int Attack = 2; // these two may be answered by a counter-attack
    public const int CriticalMark = 3;
    public const int CriticalAttack = 6;
    public const int NeverReflected = 7;
    public const int CannotKill = 8; // also 36 and 37
    public const int WeaknessMark = 9;
    public const int GpMark = 10;
    public const int ValueUp = 11; // + value (0 to 4)
    public const int ValueDown = 16; // + value (0 to 4)
    public const int GpChange = 22;
    public const int OverkillMark = 23;
    public const int HpLoss = 24; // what becomes of Hp below 0
    public const int Reaction = 26; // counter, reflected, shared and recoil damage
    public const int Hidden = 27; // counts, and shows no number
    public const int Miss = 28;
    public const int Charge = 29;
    public const int HiddenCharge = 30;
    public const int HiddenGp = 31;
    public const int ChargeOnly = 32;
    public const int HiddenCharge2 = 33;
    public const int HiddenCharge3 = 34;
    public const int CannotKill2 = 36;
    public const int CannotKill3 = 37;
    public const int StoppedByGear = 38;
    public const int NoReaction = 39;
    public const int Stopped = 40;
    public const int NoEffect = 41; // it can never work on the target
}

/// <summary>Columns of what was asked for (req_dam_tbl).</summary>
public static class DamColumn
{
    public const int Target = 0; // -1: the row is free
    public const int Actor = 1;
    public const int Kind = 2;
    public const int FramesLeft = 3; // -1: it was shown
    public const int Wait = 4;
    public const int Place = 5; // one of PlacesAround the target
    public const int Frames = 6;
    public const int FramesShown = 7;

    /// <summary>Numbers of one target take these places in turn (multi_dam_pos).</summary>
    public const int PlacesAround = 9;
}

/// <summary>How a hit is reckoned (atkType).</summary>
public static class AtkType
{
    public const int Struck = 0;
    public const int Magic = 1;
}

/// <summary>Motions of enemies: places in emy_anime_name_tbl.</summary>
public static class EnemyMotion
{
    public const int Struck = 1, Falls = 2, Strikes = 3, Casts = 4, Auto = 5, Waits = 8;
}

/// <summary>Motions of members: places in anime_name_tbl.</summary>
public static class MemberMotion
{
    public const int Auto = 1, Struck = 2, Falls = 3, StandsUp = 4, Lies = 5, Weak = 6, Strikes = 7, Casts = 8, Cheers = 9, Walks = 16, Runs = 17, Guards = 21, GuardEnds = 22;
}

/// <summary>Rows of the nine areas of a side.</summary>
public static class BtlRow
{
    public const int Front = 0, Middle = 1, Back = 2;
    public const int Areas = 9, Width = 3;
}

/// <summary>What has happened in this turn (btlOneTurnResetFlg).</summary>
public static class OneTurnFlg
{
    public const int UsesNextDamageUp = 1; // the action that was to be stronger is under way
    public const int SavedByGuts = 2;
    public const int Covered = 3; // somebody took a hit for another
}

/// <summary>What has happened in this action (btlEveryActResetFlg).</summary>
public static class EveryActFlg
{
    public const int HealerWasHealed = 1;
    public const int SkillIsFree = 2;
    public const int WaitIsShorter = 3; // the one that this action costs
    public const int SkillWasTaken = 4; // the one that comes with the entry of the queue
}

/// <summary>Ailments by their numbers: the places of their bits in btl_chr_stat.</summary>
public static class Ailment
{
    public const int Virus = 11, Paralysis = 12, Sleep = 13, Darkness = 19;
}

/// <summary>What a thief can get (stealMode).</summary>
public static class StealMode
{
    public const int Common = 0;
    public const int OneAfterAnother = 1; // common, rare, best: the first that is still there
    public const int Best = 2;
}
