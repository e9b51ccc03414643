using Glb;
using Valtena.Engine;

namespace Valtena.Game.Tests;

public sealed class ObjectTablesTests : IDisposable
{
    readonly RenderStage stage = new();
    readonly gameSystem core;

    public ObjectTablesTests() => Wk.game_system = core = stage.Core;

    public void Dispose() => stage.Dispose();

    static SceneObject Place(int slot)
    {
        (GSYS.gobj3d_tbl[slot], GSYS.isGobj3dLoad[slot]) = ("mon/mon01", true);
        (GSYS.cobj3d_tbl[slot], GSYS.isCobj3dLoad[slot]) = (new SceneObject("placed"), true);
        (GSYS.keep_read_fbx_name[slot], GSYS.cobj_ply_motion_name[slot]) = ("mon/mon01", "walk");
        return GSYS.cobj3d_tbl[slot]!;
    }

    [Fact]
    public void Marked_objects_and_textures_are_let_go()
    {
        var (kept, dropped) = (Place(9), Place(72));
        core.SetTexture(110, new Texture(4, 4));
        core.cobj_data_del_flg[72] = core.cobj_tex_del_flg[110] = true;

        GSYS.deleteSceneObject(0, -1);
        stage.Runtime.RunFrame();

        Assert.Equal((false, true), (kept.IsDestroyed, dropped.IsDestroyed));
        Assert.Equal((true, false, false), (GSYS.isGobj3dLoad[9], GSYS.isGobj3dLoad[72], core.isTexLoadSuccess[110]));
        Assert.Equal(("", GSYS.NoFile), (GSYS.cobj_ply_motion_name[72], GSYS.keep_read_fbx_name[72]));
        Assert.Equal((false, false, 1), (core.cobj_data_del_flg[72], core.cobj_tex_del_flg[110], GSYS.res_unload_req_flg));
    }

    [Fact]
    public void An_empty_slot_asks_for_no_clean_up()
    {
        core.cobj_data_del_flg[5] = true;
        GSYS.deleteSceneObject(5, 0);
        Assert.True(core.cobj_data_del_flg[5]);

        GSYS.deleteSceneObject(0, -1);
        Assert.Equal((false, 0), (core.cobj_data_del_flg[5], GSYS.res_unload_req_flg));

        Place(5);
        GSYS.deleteSceneObject(5, 0);
        Assert.Equal((false, true, 1), (GSYS.isGobj3dLoad[5], GSYS.isCobj3dLoad[5], GSYS.res_unload_req_flg));
    }
}
