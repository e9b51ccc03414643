file static class Tactic
{
    public const int Types = 5, Custom = 4, Levels = 4, Kinds = 6, Never = 3;

    /// <summary>What a character can do, in the order of the screens, as wide as the longest.</summary>
    public static readonly string[] Labels =
    [
        "通常攻撃　　　　　　：", "攻撃ＳＰスキル　　　：", "サポートＳＰスキル　：", "攻撃ジンフォース　　：", "サポートジンフォース：", "アイテム　　　　　　：",
    ];

    public static readonly string[] LevelNames = ["◎よく使う", "〇普通", "△低い", "×使わない"];

    /// <summary>x steps on, round about a number of values.</summary>
    public static short Step(int x, int by, int count) => (short)(x + by < 0 ? count - 1 : x + by >= count ? 0 : x + by);
}

/// <summary>How freely each character uses what it has when it fights by itself: types 0 to 3, or its own levels (4).</summary>
public partial class gameSystem
{
    // Types

    /// <summary>A character's type; a broken one becomes the first.</summary>
    public int GetCharaSakusenType(GameLib app, int charaID)
    {
        if (!IsPlayable(charaID))
            return 0;
        ref var type = ref app.scr_hensu[Hensu.Tactics + charaID];
        return type = type is >= 0 and < Tactic.Types ? type : (short)0;
    }

    public void SetCharaSakusenType(GameLib app, int charaID, int type)
    {
        if (IsPlayable(charaID))
            app.scr_hensu[Hensu.Tactics + charaID] = (short)type;
    }

    public bool IsCharaSakusenCustom(GameLib app, int charaID) => GetCharaSakusenType(app, charaID) == Tactic.Custom;

    /// <summary>The next type, or the one before.</summary>
    public void SetSakusen(GameLib app, int chrID, int add) => SetCharaSakusenType(app, chrID, Tactic.Step(GetCharaSakusenType(app, chrID), add, Tactic.Types));
    public string GetSakusenType(int idx) => sakusen_name_tbl[idx];
    public string GetCharaSakusenText(GameLib app, int charaID) => GetSakusenType(GetCharaSakusenType(app, charaID));

    // Levels, 0 (often) to 3 (never), by their place on the screen

    /// <summary>A level of the character's type.</summary>
    public int GetCharaSakusen(GameLib app, int charaID, int idx)
        => GetCharaSakusenType(app, charaID) is var type && type == Tactic.Custom ? GetCharaCustomIdxValue(app, charaID, idx) : sakusen_type_tbl[type][CustomListNarabi[idx]];

    /// <summary>A level of its own.</summary>
    public int GetCharaCustomIdxValue(GameLib app, int charaID, int idx) => IsPlayable(charaID) ? app.scr_hensu[CustomLevel(charaID, CustomListNarabi[idx])] : 0;
    public void SetCharaSakusenIdxValue(GameLib app, int charaID, int idx, int value)
    {
        if (IsPlayable(charaID))
            app.scr_hensu[CustomLevel(charaID, CustomListNarabi[idx])] = (short)value;
    }

    static int CustomLevel(int chr, int kind) => Hensu.CustomTactics + Hensu.PartySlots * kind + chr;

    /// <summary>The next level, or the one before.</summary>
    public void SetSakusenCustomValue(GameLib app, int chrID, int index, int dir)
        => SetCharaSakusenIdxValue(app, chrID, index, Tactic.Step(GetCharaCustomIdxValue(app, chrID, index), dir, Tactic.Levels));

    public static string GetSakusenLevelText(int level) => Tactic.LevelNames[level];

    /// <summary>Its own levels become those of a type.</summary>
    public void SetTypeCopyCustom(GameLib app, int charaID, int type)
    {
        for (var kind = 0; kind < Tactic.Kinds; kind++)
            SetCharaSakusenIdxValue(app, charaID, kind, sakusen_type_tbl[type][CustomListNarabi[kind]]);
    }

    /// <summary>The sum of what a fight by itself draws from: 3 - level of each kind, at least 1.</summary>
    public int GetSakusenTypeTblTotalValue(GameLib app, int charaID)
    {
        var sum = 0;
        for (var kind = 0; kind < Tactic.Kinds; kind++)
            sum += Tactic.Never - GetCharaSakusen(app, charaID, kind);
        return Math.Max(sum, 1);
    }

    // The whole party

    /// <summary>Everybody takes the chosen type.</summary>
    public void SetAllSakusen(GameLib app)
    {
        for (var place = 0; place < Hensu.PartySlots; place++)
            SetCharaSakusenType(app, GetCharaID(app, place), app.sakuse_change_idx);
        app.sakusen_all_change = true;
    }

    public void SakuseAllChangeFlgOff(GameLib app) => app.sakusen_all_change = false;
    public void SetSakusenChangeIndex(GameLib app, int index) => app.sakuse_change_idx = index;
    public int GetSakusenChangeIndex(GameLib app) => app.sakuse_change_idx;

    /// <summary>A line for each level of the chosen type. Everybody's own levels differ.</summary>
    public string[] GetSakusenDialogTextTbl(GameLib app)
    {
        var lines = new string[Tactic.Kinds];
        for (var kind = 0; kind < lines.Length; kind++)
            lines[kind] = Tactic.Labels[CustomListNarabi[kind]]
                + (app.sakuse_change_idx == Tactic.Custom ? "－－－" : Tactic.LevelNames[sakusen_type_tbl[app.sakuse_change_idx][CustomListNarabi[kind]]]);
        return lines;
    }

    public string GetSakusenDialogText(GameLib app) => "";
}
