using Glb;
using RoREZ;
using RoREZ.Config;
using RoREZ.Utility;
using Valtena.Engine;

/// <summary>What a message begins besides its text: shops, renaming, battles, screens. The message goes on when it has ended.</summary>
public partial class gameSystem
{
    /// <summary>For whoever only looks at scenes.</summary>
    internal bool winsFightsOfMessages;

    /// <summary>One frame of it. 0 when nothing else is to be drawn.</summary>
    public int msg_game_ctrl(GameLib app)
    {
        ref var state = ref app.scr_hensu[Hensu.MessageGameState];
        if (state == MessageGame.Requested)
        {
            if (Driver.IsLeaving)
                return 1; // what was found is still closing, and no screen opens meanwhile
            state = MessageGame.Runs;
            return BeginMessageGame(app, app.scr_hensu[Hensu.MessageGameKind]) ? 1 : 0;
        }
        if (state == MessageGame.Runs)
            StepMessageGame(app, app.scr_hensu[Hensu.MessageGameKind]);
        return 1;
    }

    bool BeginMessageGame(GameLib app, int kind)
    {
        switch (kind)
        {
            case MessageGame.Battle when app.scr_hensu[Hensu.MonsterGroup] == BtlGroup.Chain && app.scr_flg[Flg.LureBattle] == 0:
                EndMessageGame(app); // nobody has come
                return true;
            case var _ when MessageGame.IsBattle(kind) && winsFightsOfMessages:
                app.scr_flg[Flg.PartyLost] = 0;
                EndMessageGame(app);
                return true;
            case var _ when MessageGame.IsBattle(kind):
                app.map_rewrite_flg = 1;
                efe_set(app, Efe.FightBegins, Efe.TimeToFight, 0, 0, 0);
                app.cptDrw &= ~Cpt.Message;
                snd_req_sub(app, Se.Encounter, 1);
                app.bk_HenMsgGamNum = (short)kind;
                EndSkipping(app);
                return true;
            case MessageGame.Shop:
                OpenShopForMessage(app);
                return true;
            case MessageGame.Strategy:
                Bridge.Instance.RoREZStack(EPrefab.Menu_Base, 2);
                Bridge.Instance.RoREZStack(EPrefab.Menu_ComTab, 1, Tab.ComTab2Int(EComTab.StrategyScript, ECall.None));
                OpenForMessage(app, EPrefab.Menu09_Strategy, 0, app.scr_hensu[Hensu.Party], [0]);
                return true;
            case MessageGame.Crafting:
                Bridge.Instance.RoREZStack(EPrefab.Menu_ComTab, 2, (int)EComTab.CraftMenu);
                OpenForMessage(app, EPrefab.Menu_Craft, 1, 1, null);
                return true;
            case MessageGame.Dolls:
                Bridge.Instance.RoREZStack(EPrefab.Menu_ComTab, 2, (int)EComTab.StatusChar);
                OpenForMessage(app, EPrefab.Menu09_Doll_Equip, 1, 0, null);
                return true;
            case MessageGame.PrizeBox:
                OpenForMessage(app, EPrefab.Menu11_ShopGatya_Top, 1, 0, null);
                return true;
            case MessageGame.Arena:
                OpenForMessage(app, EPrefab.Game01_Arena, 1, 0, null);
                return true;
            case MessageGame.IceRoom:
                app.gamPha = Pha.FarmOpen;
                EndSkipping(app);
                return true;
            case MessageGame.Renaming:
                name_input_init(app, hen_narabi_idx_get(app, app.scr_hensu[Hensu.MonsterGroup], 0));
                app.scr_hensu[Hensu.MonsterGroup] = -1;
                EndSkipping(app);
                return true;
            case MessageGame.BeforeBattle:
                app.scr_hensu[Hensu.MessageGameKind] = app.bk_HenMsgGamNum;
                app.map_rewrite_flg = 1;
                return false;
            case MessageGame.Review:
                review_jump_set(app);
                app.not_flip_cnt = 3;
                return true;
            case MessageGame.Members:
                AskForMember(app);
                return true;
            default:
                EndMessageGame(app, $"something of kind {kind}");
                return true;
        }
    }

    void StepMessageGame(GameLib app, int kind)
    {
        switch (kind)
        {
            case var _ when MessageGame.IsBattle(kind):
                disp_efe_ctrl(app);
                if ((app.efe_draw_flg & Efe.IsOver) == 0)
                    return;
                app.efe_draw_flg = 0;
                app.gamPha = Pha.BattleEntry;
                ImageEffectOff(app);
                app.sftKeyChg = app.sftKeyChg2 = 0;
                app.cptDrw &= ~(Cpt.Message | Cpt.MessageText);
                break;
            case MessageGame.Shop:
                StepShopOfMessage(app);
                break;
            case MessageGame.Members: // the choice ends it
                break;
            case MessageGame.IceRoom:
                if (app.gamPha == Pha.Field)
                    EndMessageGame(app);
                break;
            case MessageGame.Renaming:
                name_input_ctrl(app, 0);
                if (app.scr_hensu[Hensu.MessageGameState] == MessageGame.Runs)
                    draw_menu_back(app, -1, 0);
                break;
            default:
                if (kind is MessageGame.Crafting or MessageGame.Dolls or MessageGame.PrizeBox && IsMenuBackPressed(app) && !Driver.IsChanging && !Bridge.Instance.IsDialogRunning)
                    SendBackToInnermost(); // in a menu the menu does that
                app.cptDrw |= kind == MessageGame.Arena ? Cpt.MenuBackdrop2 : Cpt.MenuBackdrop;
                if (app.menuBackFadeTime > 0)
                    app.menuBackFadeTime--;
                else if (app.menuBackFadeTime < 0 && ++app.menuBackFadeTime == 0)
                    EndMessageGame(app);
                else if (!Bridge.Instance.IsActive)
                    EndMessageGame(app);
                break;
        }
    }

    void EndSkipping(GameLib app)
    {
        app.scr_hensu[Hensu.DoubleSpeed] = 0;
        Bup_skip_reset(app);
    }

    /// <summary>A screen that fills the picture, and the message waits behind it.</summary>
    void OpenForMessage(GameLib app, EPrefab screen, int layer, int phase, int[]? values)
    {
        const int Fade = 8;
        (app.sftKeyChg, app.menuBackFadeTime, app.scr_msg_skip_disp_flg) = (2, Fade, 0);
        Wk.menu_soft_key_draw = true;
        Bridge.Instance.FadeSpeed = Fade;
        Bridge.Instance.RoREZBegin(screen, layer, phase, values, ETransition.FadeLayer);
        if (!Bridge.Instance.IsActive)
            EndMessageGame(app, $"the screen {screen}");
    }

    /// <summary>The message goes on. With a name: that could not be begun, and nobody shall wait for it.</summary>
    void EndMessageGame(GameLib app, string? missing = null)
    {
        if (missing != null)
            Log.Once($"{ScriptTitle(app)}: a message begins {missing}, which is not there");
        (app.scr_hensu[Hensu.MessageGameState], app.scr_hensu[Hensu.MessageGameKind]) = (MessageGame.Ended, 0);
        app.menuBackFadeTime = 0;
        app.sftKeyChg = app.sftKeyChg2 = 0;
        Wk.menu_soft_key_draw = false;
        app.not_flip_cnt = Math.Max(app.not_flip_cnt, (short)2);
    }

    // Shops

    /// <summary>Kind of trade, number of the shop ("F") and level of its goods come from the text.</summary>
    void OpenShopForMessage(GameLib app)
    {
        const int Sells = 2;
        int kind = app.scr_hensu[Hensu.MonsterGroup];
        shop_req(app, kind, Math.Max((int)app.scr_btl_field, 0), app.scr_hensu[Hensu.ShopNumber], kind == Sells ? 1 : 0, 0, false);
        if (!Bridge.Instance.IsActive)
            LeaveShopOfMessage(app, "a shop");
    }

    /// <summary>While the scene holds the field, the shop has its step from here. It ends the wait itself; one that is gone without that must not hold the message.</summary>
    void StepShopOfMessage(GameLib app)
    {
        const int BackKey = 2;
        var isOpen = Bridge.Instance.IsActive;
        if (isOpen && Scr_lock_chk(app) == 0)
            return;
        app.sftKeyChg = BackKey;
        menu_shop_ctrl(app);
        if (!isOpen && app.scr_hensu[Hensu.MessageGameState] == MessageGame.Runs)
            LeaveShopOfMessage(app);
    }

    void LeaveShopOfMessage(GameLib app, string? missing = null)
    {
        app.scr_hensu[Hensu.ShopRunning] = 0;
        EndMessageGame(app, missing);
    }

    // The party's members

    /// <summary>The members become the options of a choice. Its answer is the character (Hensu.Choice).</summary>
    void AskForMember(GameLib app)
    {
        scr_msg_clr(app);
        foreach (var member in app.scr_hensu.AsSpan(Hensu.Party, Hensu.PartySlots))
        {
            if (member < 0)
                continue;
            MarkOption(app);
            TypeText(app, app.ply_name_tbl[member]);
            MarkOption(app);
            app.scr_msg_line++;
        }
        if (app.sel_cnt == 0)
        {
            (app.scr_msg_wait, app.scr_hensu[Hensu.Choice]) = (MsgWait.Game, -1);
            EndMessageGame(app, "a choice among nobody");
            return;
        }
        (app.scr_msg_wait, app.uin_sindo) = (MsgWait.Choice, 1);
        EndSkipping(app);
    }

    bool IsMemberAsked(GameLib app) => app.scr_hensu[Hensu.MessageGameState] == MessageGame.Runs && app.scr_hensu[Hensu.MessageGameKind] == MessageGame.Members;

    void ChooseMember(GameLib app, int option)
    {
        app.scr_hensu[Hensu.Choice] = app.scr_hensu[Hensu.Party + option];
        (app.scr_hensu[Hensu.MessageGameState], app.scr_hensu[Hensu.MessageGameKind]) = (0, 0);
        next_msg_set(app, 0);
        app.cptDrw &= ~Cpt.Message;
    }

    // Renaming

    /// <summary>Asks for the name of whoever is in a place of the party.</summary>
    public void name_input_init(GameLib app, int chr_idx)
    {
        const int Layer = 6, OfMessage = 0x8000;
        Wk.menu_soft_key_draw = true;
        Bridge.Instance.FadeSpeed = 10;
        Bridge.Instance.RoREZBegin(EPrefab.Dialog_Status_Name02, Layer, [chr_idx | OfMessage, GetCharaID(app, chr_idx), 0], ETransition.Fade);
        if (!Bridge.Instance.IsActive)
            EndMessageGame(app, "the dialog for names");
    }

    /// <summary>While it is asked for.</summary>
    public void name_input_ctrl(GameLib app, int input_mode)
    {
        app.sftKeyChg = app.sftKeyChg2 = 0;
        if (Bridge.Instance.IsActive)
            return;
        EndMessageGame(app);
        shared_data.key_spr_not_draw = 0;
        app.cptDrw &= ~Cpt.Fill;
        app.bup_not_clr = false;
    }

    public void name_input_draw(GameLib app) { }
    public void key_make(GameLib app) { }

    // Messages that wait for the screens: for how many things (messageGameWaitPara), and whether they hide their window
    public int messageGameWaitParaCnt;
    public bool actMessageGameWait, isHideWindowMessageGameWait;

    /// <summary>Nothing waits.</summary>
    public void initMessageGameWait(GameLib app)
    {
        for (var i = 0; i < messageGameWaitPara.Length; i++)
            messageGameWaitPara[i] ??= new("", 0, 0);
        messageGameWaitParaCnt = 0;
        actMessageGameWait = false;
    }
}
