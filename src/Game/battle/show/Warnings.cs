using GDATA;

/// <summary>What an enemy has told of its next turn, and who is ready for it: shown as long as it holds, so that nobody has to remember it.</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>The last words of each enemy in this fight.</summary>
        internal readonly string?[] words = new string?[BattleSide];

        /// <summary>The warning that stands beside its enemy, in two lines.</summary>
        internal (string Words, string First, string Second) warning = ("", "", "");

        internal bool isWarningAside;
    }

    /// <summary>In its next turn an enemy does what it has told: it strikes, runs away, or answers what was done about its pose.</summary>
    public static bool AnnouncesBlow(GameLib app, int fighter)
        => fighter >= app.btl_ply_max && fighter < app.btl_chr_max && app.btl_chr_hp[fighter] > 0 && fighter - app.btl_ply_max is var enemy
            && (app.skill_fore_use_flg[enemy] != 0 || CallsForAnswer(app, enemy));

    /// <summary>Its thinking goes on from the pose that it has taken. Who stands open calls for nothing.</summary>
    static bool CallsForAnswer(GameLib app, int enemy)
    {
        var pose = app.btl_emy_last_skill[enemy];
        if (pose <= 0 || SkillRow(pose)[SkillColumn.Effect2] != SkillEffect.OnlyWatches || LeavesOpen(pose))
            return false;
        for (var i = 0; GetThought(app, enemy, i, out var thought); i++)
            if (thought.Condition == ThoughtCondition.LastSkillWas && thought.Value == pose)
                return true;
        return false;
    }

    static bool LeavesOpen(int pose) => SkillRow(pose)[SkillColumn.Effect] is SkillEffect.DoesAndTakesMore or SkillEffect.Recoils;

    /// <summary>Until its next turn an enemy stands without cover: that is the time for everything.</summary>
    static bool StandsOpen(GameLib app, int enemy)
        => app.btl_emy_last_skill[enemy - app.btl_ply_max] is > 0 and var pose && SkillRow(pose)[SkillColumn.Effect2] == SkillEffect.OnlyWatches && LeavesOpen(pose);

    /// <summary>The red sign is seen: its lesson is true of whatever comes next.</summary>
    public static bool IsBlowAnnounced(GameLib app)
    {
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
            if (AnnouncesBlow(app, enemy))
                return true;
        return false;
    }

    /// <summary>Until its own next turn a member takes half.</summary>
    public static bool IsGuarding(GameLib app, int fighter)
        => fighter >= 0 && fighter < app.btl_ply_max && app.btl_chr_hp[fighter] > 0 && (app.btl_chr_flg[fighter] & BtlFlg.Guards) != 0;

    /// <summary>Whose words about its blow or its protection still hold, while there is something to do about it; -1 for nobody.</summary>
    static int WhoWarns(GameLib app)
    {
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
            if (app.words[enemy - app.btl_ply_max] != null && (AnnouncesBlow(app, enemy) || (app.btl_chr_hp[enemy] > 0 && IsProtected(app, enemy))))
                return enemy;
        return -1;
    }

    /// <summary>In two lines that leave free who speaks: his raised arm is a part of the warning.</summary>
    static void ShowWarningAside(GameLib app, string words)
    {
        if (app.warning.Words != words)
        {
            var end = words.AsSpan(0, Math.Max(words.Length - 2, 0)).LastIndexOfAny('。', '！') + 1;
            for (var other = end; other > 0; other = words.AsSpan(0, other - 1).LastIndexOfAny('。', '！') + 1)
                if (Math.Abs(2 * other - words.Length) < Math.Abs(2 * end - words.Length))
                    end = other;
            if (end > 0 && words[end] == '」')
                end++;
            app.warning = (words, words[..end], words[end..].TrimStart('　'));
        }
        var line = 0;
        if (app.warning.First.Length > 0)
            ShowLine(app, line++, app.warning.First);
        ShowLine(app, line, app.warning.Second);
        app.isWarningAside = true;
    }

    static bool IsProtected(GameLib app, int enemy)
        => (app.btl_chr_flg[enemy] & (BtlFlg.ReflectsJin | BtlFlg.ReflectsAttacks)) != 0 || (app.btl_chr_flg2[enemy] & BtlFlg2.AttacksDoOne) != 0;
}
