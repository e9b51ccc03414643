using System.Numerics;
using GDATA;

public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>[enemy]: how far it stands beside the place of its area, so that it hides nobody.</summary>
        internal readonly float[] emy_step_aside = new float[BattleSide];

        /// <summary>[enemy]: how much nearer it stands than its row.</summary>
        internal readonly float[] emy_step_near = new float[BattleSide];

        /// <summary>How much smaller all are than their tables say, because they are so many.</summary>
        internal float emy_crowding = 1;
    }

    /// <summary>An enemy as the battle's camera at rest sees it, in units of the screen from its middle. Scale: those for a unit of the room.</summary>
    record struct SeenBody(int Enemy, float X, float Foot, float Width, float Height, float Scale);

    /// <summary>Part of a body that may be hidden before somebody makes room.</summary>
    const float HiddenTooMuch = 0.15f;

    /// <summary>
    /// Enemies who would hide one another step aside, and all stand back far enough that the ground between the two sides is empty. Where
    /// there is no room for all of them, all are a little smaller. Only what is seen changes: everybody keeps his area, by which he is
    /// aimed at.
    /// </summary>
    static void SpreadEnemies(GameLib app, bool areFighting = false)
    {
        const float Smaller = 0.94f, Smallest = 0.62f;
        app.emy_crowding = areFighting ? app.emy_crowding : 1;
        while (PartEnemies(app, -1, areFighting) > HiddenTooMuch && app.emy_crowding * Smaller >= Smallest)
        {
            app.emy_crowding *= Smaller;
            for (var fighter = GameLib.BattleSide; fighter < GameLib.Battlers; fighter++)
                SetScale(app, fighter, app.btl_chr_scale[fighter, 0] * Smaller, app.btl_chr_scale[fighter, 1] * Smaller);
        }
    }

    /// <summary>Somebody joins the enemies and looks for room. Where there is none the others make some.</summary>
    void MakeRoomFor(GameLib app, int newcomer)
    {
        const int Frames = 16;
        if (PartEnemies(app, newcomer, areFighting: true) <= HiddenTooMuch)
            return;
        var before = (float[,])app.btl_chr_scale.Clone();
        SpreadEnemies(app, areFighting: true);
        for (int fighter = app.btl_ply_max; fighter < app.btl_chr_max; fighter++)
        {
            if (app.btl_chr_hp[fighter] <= 0 || fighter == app.btl_ply_max + newcomer || (app.btl_chr_flg2[fighter] & BtlFlg2.Doll) != 0)
                continue;
            MoveToArea(app, fighter);
            var (across, up) = (app.btl_chr_scale[fighter, 0], app.btl_chr_scale[fighter, 1]);
            (app.btl_chr_scale[fighter, 0], app.btl_chr_scale[fighter, 1]) = (before[fighter, 0], before[fighter, 1]);
            if (up != before[fighter, 1])
                BtlObjScaleChgReq(app, fighter, IsBtlChrHanten(app, fighter) ? -across : across, up, 1, Frames, 0);
        }
    }

    /// <summary>Answers how much of somebody is still hidden, at most.</summary>
    /// <param name="newcomer">Only this enemy looks for room, the others stay; -1: all do.</param>
    /// <param name="areFighting">Whoever has fallen needs no room any more.</param>
    static float PartEnemies(GameLib app, int newcomer, bool areFighting)
    {
        const int Rounds = 60;
        const float Left = -420, Right = -40, MayBeHidden = 0.08f, HalfColumn = 0.85f;
        if (newcomer < 0)
        {
            Array.Clear(app.emy_step_aside);
            LoosenRows(app);
        }
        else
            app.emy_step_aside[newcomer] = app.emy_step_near[newcomer] = 0;
        Span<SeenBody> homes = stackalloc SeenBody[GameLib.BattleSide], bodies = stackalloc SeenBody[GameLib.BattleSide], best = stackalloc SeenBody[GameLib.BattleSide];
        var count = 0;
        for (var enemy = 0; enemy < GameLib.BattleSide; enemy++)
            if (app.area_emy_idx_tbl.AsSpan().Contains((sbyte)(GameLib.BattleSide + enemy))
                && (!areFighting || app.btl_chr_hp[GameLib.BattleSide + enemy] > 0) && SeeBody(app, enemy) is { } body)
                homes[count++] = body;
        homes = homes[..count];
        bodies = bodies[..count];
        var least = float.MaxValue;
        // Many fit best when the middle row stands in the gaps of the others
        foreach (var shift in (ReadOnlySpan<float>)[0, HalfColumn, -HalfColumn])
        {
            if (least <= HiddenTooMuch || newcomer >= 0 && shift != 0)
                break;
            homes.CopyTo(bodies);
            foreach (ref var body in bodies)
                Move(ref body, app.mon_set_area_tbl[body.Enemy] % BtlRow.Width == 1 ? shift * body.Scale : 0);
            for (var round = 0; round < Rounds; round++)
            {
                var hidden = 0f;
                for (var i = 0; i < count; i++)
                    for (var j = 0; j < i; j++)
                        hidden = Math.Max(hidden, Shared(bodies[i], bodies[j], out _, out _));
                if (hidden < least || hidden <= HiddenTooMuch)
                {
                    least = hidden;
                    bodies.CopyTo(best);
                }
                for (var i = 0; i < count; i++)
                    for (var j = 0; j < i; j++)
                        Part(ref bodies[i], ref bodies[j]);
            }
        }
        for (var i = 0; i < count; i++)
            if (newcomer < 0 || homes[i].Enemy == newcomer)
                app.emy_step_aside[homes[i].Enemy] = (homes[i].X - best[i].X) / homes[i].Scale;
        return count == 0 ? 0 : least;

        static float Shared(in SeenBody one, in SeenBody other, out float across, out float down)
        {
            across = Math.Min(one.X + one.Width / 2, other.X + other.Width / 2) - Math.Max(one.X - one.Width / 2, other.X - other.Width / 2);
            down = Math.Min(one.Foot, other.Foot) - Math.Max(one.Foot - one.Height, other.Foot - other.Height);
            return across <= 0 || down <= 0 ? 0 : across * down / Math.Min(one.Width * one.Height, other.Width * other.Height);
        }

        void Part(ref SeenBody one, ref SeenBody other)
        {
            if (Shared(one, other, out var across, out var down) <= MayBeHidden)
                return;
            var tooMuch = across - MayBeHidden * Math.Min(one.Width * one.Height, other.Width * other.Height) / down;
            var way = one.X < other.X ? -tooMuch / 2 : tooMuch / 2;
            Move(ref one, way);
            Move(ref other, -way);
        }

        void Move(ref SeenBody body, float way)
        {
            if (newcomer >= 0 && body.Enemy != newcomer)
                return;
            // Whoever is larger than the field stands in its middle
            var room = Math.Max((Right - Left - body.Width) / 2, 0);
            body.X = Math.Clamp(body.X + way, (Left + Right) / 2 - room, (Left + Right) / 2 + room);
        }
    }

    /// <summary>Three side by side don't stand as if drawn up: the middle one steps out of the line. In a crowd there is no room for that.</summary>
    static void LoosenRows(GameLib app)
    {
        const float Step = 1.9f;
        const int Crowd = 5;
        Array.Clear(app.emy_step_near);
        for (var row = 0; row < BtlRow.Width && GameLib.BattleSide - app.mon_set_area_tbl.AsSpan().Count((short)-1) < Crowd; row++)
        {
            int left = EnemyAt(row + 2 * BtlRow.Width), middle = EnemyAt(row + BtlRow.Width), right = EnemyAt(row);
            if (left >= 0 && middle >= 0 && right >= 0 && left != middle && middle != right)
                app.emy_step_near[middle] = row == 0 ? Step : -Step;
        }

        int EnemyAt(int cell) => app.area_emy_idx_tbl[cell] - GameLib.BattleSide is var enemy && enemy >= 0 && app.mon_set_area_tbl[enemy] == cell + GameLib.BattleSide ? enemy : -1;
    }

    /// <summary>In the middle row figures are as large as their tables say.</summary>
    const float UsualScale = 67.6f;

    static SeenBody? SeeBody(GameLib app, int enemy)
    {
        var row = app.monster_dat_tbl[enemy];
        var look = BattleEnemyTable.LookOf(row[EnemyColumn.Look] & 0xFF, row[EnemyColumn.Look] >> 8 & 0xFF);
        if (!BattleEnemyTable.Get().hp_ofs_tbl.TryGetValue(look, out var size))
            return null;
        var area = app.mon_set_area_tbl[enemy] - GameLib.BattleSide;
        var core = Glb.Wk.game_system;
        float x = core.BtlEmyPositionDataGet(app, GameLib.BattleSide + enemy, area, 0, row[EnemyColumn.Size]);
        float z = core.BtlEmyPositionDataGet(app, GameLib.BattleSide + enemy, area, 2, row[EnemyColumn.Size]);
        var (eye, tilt) = (new Vector2(GDAT.btl_cam_dat[0, 1], GDAT.btl_cam_dat[0, 2] - z), toRadians(GDAT.btl_cam_dat[0, 3]));
        var (sin, cos) = MathF.SinCos(tilt);
        var scale = StageSpace.Height / 2 / MathF.Tan(toRadians(GDAT.btl_cam_dat[0, 6]) / 2) / (eye.Y * cos + eye.X * sin);
        var zoom = app.btl_chr_scale[GameLib.BattleSide + enemy, 1] / core.BtlEmyUnionDefaultSizeGet(app, 0) * scale / UsualScale;
        return new SeenBody(enemy, -x * scale, (eye.X * cos - eye.Y * sin) * scale, size.X * zoom, size.Y * zoom, scale);
    }

    /// <summary>How far whoever covers a cell of the enemies stands from its place.</summary>
    static Vector3 AsideOnCell(GameLib app, int cell)
        => app.area_emy_idx_tbl[cell] is >= GameLib.BattleSide and var enemy && (app.btl_chr_flg2[enemy] & BtlFlg2.Doll) == 0
            ? new(app.emy_step_aside[enemy - GameLib.BattleSide], 0, app.emy_step_near[enemy - GameLib.BattleSide]) : default;
}
