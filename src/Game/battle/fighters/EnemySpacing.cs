using System.Numerics;
using GDATA;
using Valtena.Engine;

public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>[enemy]: how far it stands beside the place of its area, so that it hides nobody.</summary>
        internal readonly float[] emy_step_aside = new float[BattleSide];
    }

    /// <summary>An enemy as the battle's camera at rest sees it, in units of the screen from its middle. Scale: those for a unit of the room.</summary>
    record struct SeenBody(int Enemy, float X, float Foot, float Width, float Height, float Scale);

    /// <summary>
    /// Enemies who would hide one another step aside, and all stand back far enough that the ground between the two sides is empty. Where
    /// there is no room for all of them, all are a little smaller. Only what is seen changes: everybody keeps his area, by which he is
    /// aimed at.
    /// </summary>
    /// <param name="newcomer">Only this enemy looks for room, the others stay; -1: all do.</param>
    static void SpreadEnemies(GameLib app, int newcomer = -1)
    {
        const float TooMuch = 0.15f, Smaller = 0.94f;
        const int MostTimes = 4;
        for (var time = 0; PartEnemies(app, newcomer) > TooMuch && newcomer < 0 && time < MostTimes; time++)
            for (var fighter = GameLib.BattleSide; fighter < GameLib.Battlers; fighter++)
                SetScale(app, fighter, app.btl_chr_scale[fighter, 0] * Smaller, app.btl_chr_scale[fighter, 1] * Smaller);
    }

    /// <summary>Answers how much of somebody is still hidden, at most.</summary>
    static float PartEnemies(GameLib app, int newcomer)
    {
        const int Rounds = 60;
        const float Left = -446, Right = -40, MayBeHidden = 0.08f;
        if (newcomer < 0)
            Array.Clear(app.emy_step_aside);
        else
            app.emy_step_aside[newcomer] = 0;
        Span<SeenBody> bodies = stackalloc SeenBody[GameLib.BattleSide];
        var count = 0;
        for (var enemy = 0; enemy < GameLib.BattleSide; enemy++)
            if (app.area_emy_idx_tbl.AsSpan().Contains((sbyte)(GameLib.BattleSide + enemy)) && SeeBody(app, enemy) is { } body)
                bodies[count++] = body;
        bodies = bodies[..count];
        foreach (ref var body in bodies)
            Move(ref body, 0);
        var hidden = 0f;
        for (var round = 0; round < Rounds; round++)
        {
            hidden = 0;
            for (var i = 0; i < count; i++)
                for (var j = 0; j < i; j++)
                    hidden = Math.Max(hidden, Part(ref bodies[i], ref bodies[j]));
        }
        foreach (var body in bodies)
            if ((newcomer < 0 || body.Enemy == newcomer) && SeeBody(app, body.Enemy) is { } before)
                app.emy_step_aside[body.Enemy] += (before.X - body.X) / body.Scale;
        return hidden;

        float Part(ref SeenBody one, ref SeenBody other)
        {
            var across = Math.Min(one.X + one.Width / 2, other.X + other.Width / 2) - Math.Max(one.X - one.Width / 2, other.X - other.Width / 2);
            var down = Math.Min(one.Foot, other.Foot) - Math.Max(one.Foot - one.Height, other.Foot - other.Height);
            if (across <= 0 || down <= 0)
                return 0;
            var smaller = Math.Min(one.Width * one.Height, other.Width * other.Height);
            var tooMuch = across - MayBeHidden * smaller / down;
            if (tooMuch > 0)
            {
                var way = one.X < other.X ? -tooMuch / 2 : tooMuch / 2;
                Move(ref one, way);
                Move(ref other, -way);
            }
            return across * down / smaller;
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

    /// <summary>How far whoever covers a cell of the enemies stands beside its place.</summary>
    static float AsideOnCell(GameLib app, int cell)
        => app.area_emy_idx_tbl[cell] is >= GameLib.BattleSide and var enemy && (app.btl_chr_flg2[enemy] & BtlFlg2.Doll) == 0
            ? app.emy_step_aside[enemy - GameLib.BattleSide] : 0;
}
