using Slb;

/// <summary>A picture of the game for the player to keep and to show. There is a key for it and no button on the screen.</summary>
public partial class gameSystem
{
    /// <summary>A picture is wanted.</summary>
    public bool share_req_wait;

    public bool check_share_button(GameLib app) => false;

    /// <summary>Something holds the field.</summary>
    public bool IsShareIconHalfAlpha(GameLib app)
        => app.menu_open_flg || app.battle_flg || Scr_lock_chk(app) != 0 || app.scr_hensu[Hensu.ShopRunning] != 0 || app.shareIconHalfTime != 0;

    /// <summary>Programs on a computer may write pictures without being asked.</summary>
    public void share_update_Android(GameLib app)
    {
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        OnCameraButton();
    }

    public void share_update(GameLib app) { }

    /// <summary>Takes a picture, without the sparks of the pointer.</summary>
    public void OnCameraButton() => (share_req_wait, star_efe_destroy) = (true, 2);
}
