/// <summary>The keys of a frame as bits of a few numbers, whatever device they came from.</summary>
public partial class gameSystem
{
    /// <summary>Captions under the soft keys that mean "back".</summary>
    public readonly string[] chkLabelTbl = ["戻る", "キャンセル", "BACK"], chkLabelTbl2 = ["戻る", "BACK"];

    /// <summary>Not 0: this game step and the next share a display frame, and the player sees nothing of this one.</summary>
    public int not_render_flg;

    /// <summary>Frames during which the back key is ignored.</summary>
    public int key_event_back_wait;

    /// <summary>The back key was pressed during an automatic battle.</summary>
    public byte sys_key_back_button;

    /// <summary>Frames without a key; the host counts.</summary>
    public int no_sys_touch_cnt, no_sys_touch_cnt_add;

    /// <summary>Frames during which touches leave no stars.</summary>
    public sbyte star_efe_destroy;

    static void StartKeyLayer() => GKey.GKEY.init();

    public void key_ctrl() { }

    public long sys_key_ctrl(int idx, ref long up_key) => default;

    public void _key_make(GameLib app) { }

    public void _key_set(GameLib app, long now_key, long up_key) { }

    public void key_proc(GameLib app) { }

    public int sys_key_buff_idx_chg() => default;

    public void sys_key_ctrl_end() { }

    public void key_buf_clear() { }

    public void clearKeyData() { }

    public void onKeyEventBack(int mode) { }

    public void onKeyEventMenu() { }

    public void onKeyEventBackWaitCtrl() { }

    public bool IsBackKey() => default;

    public bool IsBackKeyOsikomi(GameLib app) => default;

    public void key_old_posi_work_init() { }

    public void not_flip_cnt_ctrl() { }

    public void star_efe_destroy_clr() { }

    public void obj_del_flg_ini() { }

    public void ObjKeepDataClear(int objIdx) { }

    public void BtlKoyuki2dPosSet(GameLib app) { }
}
