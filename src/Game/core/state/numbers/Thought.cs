// Numbers of what enemies think (btl_emy_thk_tbl). A new condition gets its name here and its meaning in battle/minds/EnemyThinking.cs; checks and
// "./bench Mind" know it by its name. The head of the table tells it to who writes enemies.

/// <summary>When an entry holds.</summary>
public enum ThoughtCondition
{
    Always = 0,
    HpAtMost = 1, // percent, in anybody's turn
    EveryTurns = 2,
    EnemiesAtMost = 3,
    KindAtLeast = 4,
    CharacterFights = 5,
    HpAtMostInItsTurn = 6,
    InItsTurn = 7,
    SomebodyLiesFor = 8, // turns
    MembersReflect = 9,
    EnemiesAtLeast = 10,
    InTurnOfFight = 11,
    HasAilment = 12,
    LastSkillWas = 13,
    PartyFightsByItself = 14, // while so many enemies stand: only for speeches
    PoseIs = 15, // LastSkillWas, but in anybody's turn: only for speeches
}

/// <summary>What has to be so besides.</summary>
public enum FurtherCondition
{
    None = 0,
    Weakened = 1, // or ailing
    SideWeakened = 2,
    HasVirus = 3,
    HasParalysis = 4,
    HasSleep = 5,
    HasDarkness = 6,
    VirusResistance0 = 7,
    VirusResistance1 = 8,
    VirusResistance2 = 9,
    Struck = 10, // from here on: since its last turn. In the order of Suffered
    StruckByMagic = 11,
    StruckByExSkill = 12,
    StruckByPower = 13,
    StruckBySpeed = 14,
    StruckByLight = 15,
    StruckByDark = 16,
    LeftAlone = 17,
    PartyStrengthened = 18,
    Character0Fights = 19,
    Character1Fights = 20,
    Character2Fights = 21,
    Character3Fights = 22,
    Character4Fights = 23,
    Character5Fights = 24,
    StruckPlainly = 25,
    SparedDearBlows = 26, // neither magic nor EX skills
    StruckByElement = 27, // any
}

/// <summary>An entry of an enemy's thinking: its place in the row, and its values.</summary>
public readonly record struct Thought(int Place, ThoughtCondition Condition, int Value, int Action, FurtherCondition Further, int Skill, int Limit)
{
    public const int Length = 6;

    // Actions. Those below are rows of btl_emy_act_tbl
    public const int FirstOfEvents = 101, Speaks = 101, UsesSkillFirst = 103, ActsTwice = 106, ActsAgain = 107, UsesSkill = 108, ActsTwiceWhenHard = 109, UsesSkillAtOnce = 110;

    /// <summary>In its turn it uses the skill that is named here.</summary>
    public bool NamesSkill => Action is UsesSkill or UsesSkillAtOnce;

    /// <summary>Speeches from this number on are the leader's: the first of six lines, one for each character.</summary>
    public const int LeaderSpeaks = 512;

    /// <summary>The entry with a number; false behind the last one.</summary>
    public static bool Read(short[] row, int number, out Thought thought)
    {
        var place = number * Length + 1;
        var isThere = place + Length <= row.Length;
        thought = isThere ? new(place, (ThoughtCondition)row[place], row[place + 1], row[place + 2], (FurtherCondition)row[place + 3], row[place + 4], row[place + 5]) : default;
        return isThere;
    }

    /// <summary>Which words of btl_msg_tbl a speech is.</summary>
    public static int LineOfSpeech(int speech, int leader) => speech < LeaderSpeaks ? speech : speech - LeaderSpeaks + leader;
}
