using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

public sealed partial class Char
{
    /// <summary>A face of the battle's order of turns: a member, or an enemy. -1 for the other one's.</summary>
    public readonly record struct CharQueData(int chrIconID, int monIconID, int zoku, bool isTurnChg, bool isTarget, float ofsX);

    /// <summary>Who acts next, those alive only. Each face knows how far it still is from its place.</summary>
    public List<CharQueData> GetQueData()
    {
        const int Faces = 13, FirstEnemyIcon = 393;
        Span<int> order = stackalloc int[Faces];
        FillOrder(order);
        var isAimed = app.btl_pha is BtlPha.Action or BtlPha.ChooseFriend or BtlPha.ChooseEnemy;
        var faces = new List<CharQueData>(Faces);
        for (var place = 0; place < Faces; place++)
        {
            var fighter = order[place];
            if (fighter < 0 || app.btl_chr_hp[fighter] < 1)
                continue;
            var (offset, isBack) = WayLeft(place);
            var isTarget = isAimed && gs.IsTargetSetChr(app, fighter);
            faces.Add(gs.IsBtlPlayer(app, fighter) && gs.GetCharaID(app, fighter) is not -1 and var member
                ? new CharQueData(member, -1, -1, isBack, isTarget, offset)
                : new CharQueData(-1, gs.BtlActQueEmyIconGet(app, fighter) - FirstEnemyIcon, app.btl_emy_zoku[fighter - app.btl_ply_max], isBack, isTarget, offset));
        }
        return faces;
    }

    /// <summary>Whoever interrupts stands first, and the one who is pushed aside takes the other's place.</summary>
    static void FillOrder(Span<int> order)
    {
        for (var place = 0; place < order.Length; place++)
            order[place] = app.btl_act_order_tbl[place];
        if (app.BtlActionQueDataList is not [var next, ..])
            return;
        if (next.isInterrupt && order[1..].IndexOf(next.CharaIdx) is >= 0 and var place2)
            order[place2 + 1] = order[0];
        order[0] = next.CharaIdx;
    }

    /// <summary>Places from where a face is to where it belongs, and whether it comes back after its turn.</summary>
    static (float Offset, bool IsBack) WayLeft(int place)
    {
        const int Step = 1, From = 2, ComesBack = 3;
        const float Steps = 6;
        var moves = app.keep_act_order_tbl;
        return moves[place, ComesBack] != 0 ? (moves[place, Step] / Steps, true)
            : moves[place, From] != -1 ? ((Steps - moves[place, Step]) * (moves[place, From] - place) / Steps, false)
            : (0, false);
    }
}
