using GDATA;

/// <summary>
/// Battles that the party calls: three in a row against those who live around it, or one against the rare enemy of the place, which costs
/// stones.
/// </summary>
public partial class gameSystem
{
    const int LuresRare = 0, LuresNeighbours = 1, StonesOfLure = 10;

    /// <summary>Whether the party can call them: the rare one wants ten stones.</summary>
    public bool IsMayoseBattleOK(GameLib app, int index) => index != LuresRare || kakin_dat_get(app) >= StonesOfLure;

    /// <summary>Decides who comes. The battle begins with the group <see cref="BtlGroup.Chain"/>; where nobody lives it does not.</summary>
    public void MayoseBattleSet(GameLib app, int index)
    {
        LeaveLureMenu(app);
        app.scr_flg[Flg.LureBattle] = 1;
        ref var group = ref app.scr_hensu[Hensu.LastMonsterGroup];
        if (index == LuresRare)
            group = (short)(BtlGroup.FirstRare + Math.Max(haichi_metal_idx(app, 1), 0));
        else if (index == LuresNeighbours && GetMayoseGroup(app, GetMonsterGroup(app)) is var neighbours)
            if (neighbours != -1)
                group = (short)neighbours;
            else
                app.scr_flg[Flg.LureBattle] = 0;
    }

    /// <summary>The party calls nobody after all.</summary>
    public void MayoseEnd(GameLib app)
    {
        LeaveLureMenu(app);
        app.menuBupLoadFlg = false;
        app.not_flip_cnt = 1;
    }

    void LeaveLureMenu(GameLib app)
    {
        shared_data.key_spr_not_draw = 0;
        (app.scr_hensu[Hensu.MessageGameState], app.scr_hensu[Hensu.MessageGameKind]) = (MessageGame.Ended, 0);
    }

    /// <summary>One of the groups that live in an area; -1 where nobody does.</summary>
    public int GetMayoseGroup(GameLib app, int group)
        => (uint)group < (uint)GDAT.map_monster_group_tbl.Length && GDAT.map_monster_group_tbl[group] is { Length: > 0 } groups ? groups[srnd(app) % groups.Length] : -1;
}
