using System.Numerics;
using Valtena.Engine;

/// <summary>A figure on its way.</summary>
public sealed class CharaMoveData
{
    public const int CHR_MOV_FLG_MAX = 20;

    readonly bool[] fset_flg = new bool[CHR_MOV_FLG_MAX], end_flg = new bool[CHR_MOV_FLG_MAX];

    MoveData[] mv_dat = [];
    Transform? movChrTrans;
    Vector3 now_pos;
    float act_time, plySpeed;
    int tbl_len;

    public void SetCharaMoveData(MoveData[] moveData, Transform moveCharaTrans, float plySpeed)
    {
        CharaMoveDataClear();
        (mv_dat, movChrTrans, this.plySpeed) = (moveData, moveCharaTrans, plySpeed);
        (now_pos, tbl_len) = (moveCharaTrans.Position, Math.Min(moveData.Length, CHR_MOV_FLG_MAX));
        fset_flg[0] = true;
    }

    public void CharaMoveDataClear()
    {
        (mv_dat, movChrTrans, act_time, tbl_len) = ([], null, 0, 0);
        Array.Clear(fset_flg);
        Array.Clear(end_flg);
    }

    public bool IsEnd => !end_flg.AsSpan(0, tbl_len).Contains(false);

    public void Step(float passed)
    {
        for (var i = 0; i < tbl_len; i++)
            if (!end_flg[i] && mv_dat[i].wait <= act_time)
                Move(i, mv_dat[i]);
        act_time += passed * plySpeed;
    }

    void Move(int i, MoveData step)
    {
        end_flg[i] = true;
        if (!FighterObjects.IsThere(movChrTrans))
            return;
        var figure = movChrTrans!;
        if (!fset_flg[i])
            (fset_flg[i], now_pos) = (true, figure.Position);
        if (step.moveMode != ChrMoveMode.ReverseOnly)
        {
            var part = step.time == 0 ? 1 : Math.Min((act_time - step.wait) / step.time, 1);
            end_flg[i] = part >= 1;
            figure.Position = Vector3.Lerp(now_pos, step.movPos, part);
        }
        if (figure.LocalScale.X < 0 != step.ChrReverse)
            figure.LocalScale *= new Vector3(-1, 1, 1);
    }
}

/// <summary>Moves figures along the ways that their own motions ask for.</summary>
public sealed class CharaMoveManager : Component
{
    public const int CHARA_MOVE_MAX = 10;

    readonly Queue<CharaMoveData> free = new(Enumerable.Range(0, CHARA_MOVE_MAX).Select(static _ => new CharaMoveData()));
    readonly List<CharaMoveData> running = new(CHARA_MOVE_MAX);

    public int RequestCharaMoveCounter => running.Count;

    /// <summary>Sends a figure along a way. When too many are under way, those stop where they are.</summary>
    public void CharaMoveRequest(MoveData[] moveData, Transform moveCharaTrans, float plySpeed)
    {
        if (free.Count == 0)
            AllCharaMoveDataClear();
        var way = free.Dequeue();
        way.SetCharaMoveData(moveData, moveCharaTrans, plySpeed);
        running.Add(way);
    }

    public void AllCharaMoveDataClear()
    {
        for (var i = running.Count - 1; i >= 0; i--)
            End(i);
    }

    void End(int i)
    {
        running[i].CharaMoveDataClear();
        free.Enqueue(running[i]);
        running.RemoveAt(i);
    }

    protected override void OnFrame()
    {
        if (running.Count == 0)
            return;
        var passed = (float)Runtime.Current.Clock.ShownSeconds * Glb.Wk.game_system.ply_speed;
        for (var i = 0; i < running.Count; i++)
            running[i].Step(passed);
        for (var i = running.Count - 1; i >= 0; i--)
            if (running[i].IsEnd)
                End(i);
    }
}
