using Valtena.Engine;

/// <summary>What fighters show of themselves while nobody asks them to move.</summary>
public partial class gameSystem
{
    /// <summary>
    /// Who sleeps nods, who is ill sways. A doll cheers with the others, and stays further back
    /// while its owner aims: nothing of it looks out from behind him. An enemy gathers for the blow that it has announced.
    /// </summary>
    void ShowMoods(GameLib app)
    {
        const float Behind = -1.2f, FurtherBehind = -1.4f, Share = 0.1f;
        const int Rises = 4, Cheers = 9;
        var isWon = app.btl_pha is BtlPha.Victory or BtlPha.ResultStart or BtlPha.Result;
        var aims = app.btl_pha is BtlPha.ChooseEnemy or BtlPha.ChooseFriend && !IsActQueDataNone(app) ? GetActQueHeadChara(app) : -1;
        for (var member = 0; member < FightersOfParty(app); member++)
        {
            if (GetCharaID(app, member) is not (>= 0 and var character))
                continue;
            var stat = app.btl_chr_stat[member];
            if (GSYS.obj_animator[character] is FighterAnimator animator)
            {
                animator.Illness = (stat & BtlStat.Sleep) != 0 ? "sleep" : (stat & (BtlStat.Virus | BtlStat.Virus2)) != 0 ? "sick" : "";
                if (isWon && app.btl_chr_hp[member] > 0)
                    animator.SetTrigger(GSYS.chrAnimeNameHash[Rises]); // who has fallen and reaches a new level is healed
            }
            if (isWon && GSYS.obj_animator[ModelSlot.Dolls + character] is { State: "Idle" } cheering)
                cheering.SetTrigger(GSYS.chrAnimeNameHash[Cheers]);
            if (GSYS.cobj3d_tbl[ModelSlot.Dolls + character].OrNull()?.Get<DollStalker>() is { } doll)
            {
                var behind = member == aims ? FurtherBehind : Behind;
                doll.ofsx += ((doll.Transform.LocalScale.X < 0 ? -behind : behind) - doll.ofsx) * Share; // who flees looks the other way
            }
        }
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
            if (GSYS.obj_animator[BtlChrObjIdxGet(app, enemy)] is EnemyAnimator animator)
                (animator.Announces, animator.StandsOpen) = (AnnouncesBlow(app, enemy), StandsOpen(app, enemy));
    }
}
