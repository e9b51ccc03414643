using RoREZ;
using RoREZ.Config;
using Slb;

file static class PermissionText
{
    public const string Question = "画像を保存する許可がありません。\n許可しますか？";
}

/// <summary>A picture of the game for the player to keep and to show. There is a key for it and no button on the screen.</summary>
public partial class gameSystem
{
    /// <summary>A picture is wanted; the player is to be asked again for the permission to keep it.</summary>
    public bool share_req_wait, permissionWindowFlag;

    public bool check_share_button(GameLib app) => false;

    /// <summary>Something holds the field.</summary>
    public bool IsShareIconHalfAlpha(GameLib app)
        => app.menu_open_flg || app.battle_flg || Scr_lock_chk(app) != 0 || app.scr_hensu[Hensu.ShopRunning] != 0 || app.shareIconHalfTime != 0;

    /// <summary>Takes a picture if it may be kept.</summary>
    public void share_update_Android(GameLib app)
    {
        if (!RuntimePermissionHelper.HasPermission(RuntimePermissionHelper.Write))
        {
            AskForPermission(app);
            return;
        }
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        OnCameraButton();
    }

    void AskForPermission(GameLib app)
    {
        RuntimePermissionHelper.RequestedAction = static () => requestedActionFlag = RuntimePermissionHelper.HasPermission(RuntimePermissionHelper.Write);
        RuntimePermissionHelper.RequestPermission(RuntimePermissionHelper.Write);
        if (app.sys_save[SysByte.PermissionAsked] != 0)
            return;
        app.sys_save[SysByte.PermissionAsked] = 1;
        SaveSystemRecord(app);
    }

    /// <summary>Opens the window that asks again, once for each wish. Whoever has refused for good is led to the settings.</summary>
    public void share_update(GameLib app)
    {
        if (share_updateFlag && permissionWindowFlag)
            OpenPermissionWindow(app);
    }

    void OpenPermissionWindow(GameLib app)
    {
        share_updateFlag = false;
        Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select2, PermissionText.Question, Allow, () => permissionWindowFlag = false, ["はい", "いいえ"]);

        void Allow()
        {
            permissionWindowFlag = false;
            if (app.sys_save[SysByte.PermissionAsked] == 0 || RuntimePermissionHelper.shouldShowRequestPermissionRationale())
                AskForPermission(app);
            else
                RuntimePermissionHelper.OpenApplicationSetting();
        }
    }

    /// <summary>Takes a picture, without the sparks of the pointer.</summary>
    public void OnCameraButton() => (share_req_wait, star_efe_destroy) = (true, 2);
}
