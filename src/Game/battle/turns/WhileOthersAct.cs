using Slb;

/// <summary>
/// What the player can do while nobody waits for a command, and while he aims: have the party fight by itself or take over again, and
/// change the speed. Keys and the buttons at the left edge do the same.
/// </summary>
public partial class gameSystem
{
    /// <summary>The player has asked a screen to end automatic battle.</summary>
    public int battle_auto_cancel;

    /// <summary>The button (BtlButton) that the player has pressed beside the fight; -1 for none.</summary>
    int pressedAside = -1;

    /// <summary>Automatic battle and speed have a button beside the fight: the commands are not there, and no list or question.</summary>
    public bool HasButtonsAside(GameLib app)
        => app.battle_flg && !app.battle_end_flg && !app.btlWinFlg && !app.zenmetu_flg && !app.isBtlChartDraw && !app.btl_start_mov && !IsSkipped(app)
            && !RoREZ.Driver.IsDialogRunning && (!IsPlayerChoosing(app) || IsPlayerAiming(app) || app.btl_auto_flg_keep);

    /// <summary>The fight begins with a command, and the commands bring such buttons along: for a moment before, nobody needs these.</summary>
    public bool BeginsWithCommand(GameLib app) => app.command_ini_wait_time > 0 && GetActQueHeadChara(app) < app.btl_ply_max;

    static bool IsPlayerAiming(GameLib app)
        => !app.btl_auto_flg && app.btl_pha is BtlPha.ChooseFriend or BtlPha.ChooseEnemy && (app.btl_moji_flg & BtlMsg.Refused) == 0;

    /// <summary>A command, something of a list, or whom it is for.</summary>
    public bool IsPlayerChoosing(GameLib app) => !app.btl_auto_flg && app.btl_pha switch
    {
        BtlPha.Command => GetActQueHeadChara(app) is var actor && actor < app.btl_ply_max && (app.btl_chr_flg[actor] & BtlFlg.SkillWaits) == 0,
        BtlPha.EscapeQuestion => true,
        _ => app.btl_pha is >= BtlPha.ChooseFriend and <= BtlPha.Formation,
    };

    public void PressAside(int button) => pressedAside = button;

    /// <summary>The key of automatic battle was pressed too early: it counts as soon as the commands are there.</summary>
    bool isAutoAskedEarly;

    /// <summary>The commands are on their way, and take no key yet.</summary>
    bool AreCommandsComing(GameLib app) => !RoREZ.Driver.IsDialogRunning && app.btl_pha == BtlPha.Command && IsPlayerChoosing(app) && app.isBtlCommandMove;

    void TakeButtonsAside(GameLib app)
    {
        if ((app.joyTrg & Keys.Confirm) != 0 && battleScreens.PressLitAside())
            app.joyTrg &= ~Keys.Confirm;
        var button = pressedAside;
        pressedAside = -1;
        if (button >= 0)
            app.joyOldOffTrg = 0; // the click was meant for the button, not for whoever stands behind it
        if (app.btl_auto_flg_keep)
            EndAutoBattleIfAsked(app);
        else
        {
            battle_auto_cancel = 0; // else it would end the next one as it begins
            if (button == BtlButton.Auto || IsButtonDownSoftKey(SoftKey.AutoBattle) || isAutoAskedEarly)
                AskForAutoBattle(app);
        }
        if ((button == BtlButton.Speed || IsButtonDownSoftKey(SoftKey.BattleSpeed)) && (HasButtonsAside(app) || AreCommandsComing(app)))
            ChangeBattleSpeed(app);
    }

    void AskForAutoBattle(GameLib app)
    {
        var isNow = HasButtonsAside(app);
        isAutoAskedEarly = !isNow && app.battle_flg && !app.isBtlChartDraw && (isAutoAskedEarly || app.btl_pha is BtlPha.Start or BtlPha.Command);
        if (!isNow)
            return;
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        if (IsPlayerAiming(app))
            GiveUpCommand(app);
        app.btl_auto_flg_keep = true; // it begins with the next command
    }

    /// <summary>Back from the aim, and from the list that lies behind it.</summary>
    void GiveUpCommand(GameLib app)
    {
        BtlSelectChrCtrlRet(app);
        if (app.btl_pha is not (BtlPha.Items or BtlPha.Skills))
            return;
        battleScreens.CloseList(app);
        BtlSelectItemAndSkillEnd(app);
    }

    /// <summary>The party fights by itself. The player can take over at any moment.</summary>
    public bool CanEndAutoBattle(GameLib app) => app.btl_auto_flg_keep && !app.isBtlChartDraw && app.battle_flg && !app.battle_end_flg;

    /// <summary>The key for talking on belongs to what is read just now.</summary>
    static bool IsSomethingRead(GameLib app)
    {
        const int ChestOpens = 4;
        var isTellingLoot = app.btl_pha == BtlPha.ActionEnd && app.moji_time != 0 && app.steal_msg_idx != app.steal_msg_draw_idx;
        return app.btlPhaEndChk == ChestOpens || (app.btl_moji_flg & (BtlMsg.Speech | BtlMsg.Stolen)) != 0 || isTellingLoot;
    }

    void EndAutoBattleIfAsked(GameLib app)
    {
        const long Button = 0x8000000000;
        var isAsked = ((app.joyTrg & Keys.Confirm) != 0 && !IsSomethingRead(app)) || (app.joyOldOffTrg & Button) != 0
            || IsButtonDownSoftKey(SoftKey.EndAutoBattle) || IsButtonDownSoftKey(SoftKey.AutoBattle) || battle_auto_cancel != 0;
        if (!isAsked || !CanEndAutoBattle(app))
            return;
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        battle_auto_cancel = 0;
        app.btl_auto_flg_keep = false;
    }
}
