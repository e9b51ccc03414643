/// <summary>What an enemy has told of its next turn, and who is ready for it: shown as long as it holds, so that nobody has to remember it.</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>The last words of each enemy in this fight.</summary>
        internal readonly string?[] words = new string?[BattleSide];
    }

    /// <summary>In its next turn an enemy strikes as it has told.</summary>
    public static bool AnnouncesBlow(GameLib app, int fighter)
        => fighter >= app.btl_ply_max && fighter < app.btl_chr_max && app.btl_chr_hp[fighter] > 0 && app.skill_fore_use_flg[fighter - app.btl_ply_max] != 0;

    public bool IsBlowAnnounced(GameLib app)
    {
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
            if (AnnouncesBlow(app, enemy))
                return true;
        return false;
    }

    /// <summary>Until its own next turn a member takes half.</summary>
    public static bool IsGuarding(GameLib app, int fighter)
        => fighter >= 0 && fighter < app.btl_ply_max && app.btl_chr_hp[fighter] > 0 && (app.btl_chr_flg[fighter] & BtlFlg.Guards) != 0;

    /// <summary>What an enemy has said of its blow or its mirror, while there is still something to do about it; null for nothing.</summary>
    static string? FindWarning(GameLib app)
    {
        const int Mirrors = BtlFlg.ReflectsJin | BtlFlg.ReflectsAttacks;
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
            if (app.words[enemy - app.btl_ply_max] is { } words && (AnnouncesBlow(app, enemy) || (app.btl_chr_hp[enemy] > 0 && (app.btl_chr_flg[enemy] & Mirrors) != 0)))
                return words;
        return null;
    }
}
