using Valtena.Engine;

/// <summary>What is shown of great enemies alone.</summary>
file static class Great
{
    /// <summary>Effects: it is here; it hits; it falls.</summary>
    public const int Arrival = 722, Fall = 723, Hit = 724;

    /// <summary>Frames after the party began to walk in: it roars, its name comes, stays and goes.</summary>
    public const int Roars = 22, NameComes = 26, NameGoes = 96, Slide = 12, Over = NameGoes + Slide;
}

/// <summary>
/// Enemies with a fight and music of their own come with a roar and their name, shake the ground when they strike, and do not just fall.
/// Nothing waits for it but the end of the fight.
/// </summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>Who leads the enemies of a great fight; -1 in any other.</summary>
        internal int greatEnemy = -1;

        /// <summary>Frames since it came.</summary>
        internal int greatEnemyCame = Great.Over;
    }

    /// <summary>The strongest leads them.</summary>
    void FindGreatEnemy(GameLib app)
    {
        (app.greatEnemy, app.greatEnemyCame) = (-1, 0);
        if (MusicOfFight(app) == Music.Battle)
            return;
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
            if (app.btl_chr_hp[enemy] > 0 && (app.greatEnemy < 0 || app.btl_chr_hp_max[enemy] > app.btl_chr_hp_max[app.greatEnemy]))
                app.greatEnemy = enemy;
    }

    void ShowArrivalOfGreatEnemy(GameLib app)
    {
        if (app.greatEnemy < 0 || app.greatEnemyCame >= Great.Over)
            return;
        var before = app.greatEnemyCame;
        app.greatEnemyCame += (int)ply_speed;
        if (before < Great.Roars && app.greatEnemyCame >= Great.Roars)
        {
            if (GSYS.obj_animator[BtlChrObjIdxGet(app, app.greatEnemy)] is EnemyAnimator animator)
                animator.Roar();
            if (IsBtlEffectDrawOk(app))
            {
                BtlCameraShake(app, 9, 36);
                RequestMark(app, Great.Arrival, app.greatEnemy, false);
            }
        }
        if (app.greatEnemyCame >= Great.NameComes)
            DrawNameOfGreatEnemy(app, app.btl_emy_name[app.greatEnemy - app.btl_ply_max] ?? "");
    }

    /// <summary>On a band that comes from the left edge, below the enemy's feet.</summary>
    void DrawNameOfGreatEnemy(GameLib app, string name)
    {
        const int Top = 440, Height = 58, Size = 38, Left = 56, Edge = 90, Line = 3;
        float here = Math.Clamp((app.greatEnemyCame - Great.NameComes) / (float)Great.Slide, 0, 1), gone = Math.Clamp((app.greatEnemyCame - Great.NameGoes) / (float)Great.Slide, 0, 1);
        var previous = font_size;
        setFont(0, Size);
        float width = Left + str_getWidth(name) + 40, x = -screen_ofx - (width + Edge) * (1 - here) * (1 - here), shown = 1 - gone;
        Color dark = Color.FromRgb(0x1a1030, 0.82f * shown), light = Color.FromRgb(0xff7a5a, shown);
        Band(Top, Height, dark);
        Band(Top - Line, Line, light);
        Band(Top + Height, Line, light);
        __setColor(app, Rgb.White);
        drawString_alpha(app, name, (int)x + Left, Top + (Height - Size) / 2, TextFlg.Outlined, (int)(255 * shown));
        setFont(0, previous);

        void Band(float top, float height, Color color)
        {
            var clear = color with { A = 0 };
            fillRect(x, top, width, height, 0, color, color, color, color);
            fillRect(x + width, top, Edge, height, 0, color, clear, clear, color);
        }
    }

    /// <summary>Everybody feels its blows.</summary>
    void ShakeFromGreatEnemy(GameLib app, int actor, int target)
    {
        if (actor == app.greatEnemy && target < app.btl_ply_max && IsBtlEffectDrawOk(app))
            BtlCameraShake(app, 8, 18);
    }

    static int HitEffectOf(GameLib app, int enemy, int usual) => enemy == app.greatEnemy ? Great.Hit : usual;

    /// <summary>It breaks apart, and the fight waits until that was seen.</summary>
    void ShowFallOfGreatEnemy(GameLib app, int target)
    {
        if (target != app.greatEnemy)
            return;
        BtlCameraShake(app, 9, 84);
        RequestMark(app, Great.Fall, target, false);
    }
}
