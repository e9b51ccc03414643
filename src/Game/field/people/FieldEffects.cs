using System.Numerics;
using Valtena.Engine;

/// <summary>Effects on the field that go along with characters.</summary>
public partial class gameSystem
{
    /// <summary>Keeps an effect until a script removes it. It follows a character if one is given, also when he fades or grows.</summary>
    static void LockEffect(GameLib app, int place, SceneObject effect, int follows, int x, int y)
    {
        RemoveLockedEffect(app, place);
        var renderers = new List<Renderer>();
        effect.CollectInTree(renderers, includeInactive: true);
        (app.tefe_lock_tbl[place], app.tefe_lock_renderer_tbl[place]) = (effect, [.. renderers]);
        (app.tefe_chr_chase[place], app.tefe_chr_chase_vec[place]) = ((short)follows, new(x, y, 0));
    }

    static void RemoveLockedEffect(GameLib app, int place)
    {
        app.tefe_lock_tbl[place]?.Destroy();
        (app.tefe_lock_tbl[place], app.tefe_chr_chase[place], app.tefe_lock_renderer_tbl[place]) = (null, -1, null);
    }

    /// <summary>Effects that follow characters.</summary>
    public void tefe_chase_ctrl(GameLib app)
    {
        const int Depth = 5000;
        for (var i = 0; i < app.tefe_lock_tbl.Length; i++)
        {
            int who = app.tefe_chr_chase[i];
            if (!IsCharacter(who) || app.tefe_lock_tbl[i] is not { } effect)
                continue;
            var x = app.map_write_ofx + app.map_stop_err_ofx + app.gchr_x[who] - app.scr_x + (app.gchr_add_pru_cnt[who] != 0 ? app.gchr_add_pru[who] : 0);
            var y = app.gchr_y[who] + app.map_write_ofy - app.scr_y - app.gchr_ofy[who] - app.gchr_z[who] / HeightUnit;
            effect.Transform.Position = app.tefe_chr_chase_vec[i] + new Vector3(x, y, Depth);
            effect.Transform.LocalScale = new(app.gchr_scaleW[who], app.gchr_scaleH[who], app.gchr_scaleW[who]);
            foreach (var renderer in app.tefe_lock_renderer_tbl[i] ?? [])
                renderer.Color = renderer.Color.WithAlpha(app.gchr_alpha[who] / 100f);
        }
    }

    /// <summary>With the last effect the shaking ends. Rain goes on.</summary>
    public void efe_control(GameLib app)
    {
        RainControl(app);
        ScenePictureControl(app);
        if (req_efe_idx > 0)
            return;
        req_efe_idx = 0;
        app.battle_efe_idx = -1;
        if (req_efe_idx2 == 0)
            ResetShake();
    }

    /// <summary>Cameras could leave out here what others hide. They draw everything: the picture is the same.</summary>
    public void draw_req_effect(GameLib app) { }
}
