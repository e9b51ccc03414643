using System.Numerics;
using DollSystem;
using GDATA;
using RoREZ;
using Valtena.Engine;
using Valtena.Engine.Ui;

file static class Figure
{
    public const int Slot = ModelSlot.ShownInMenu, Texture = ModelSlot.Textures + Slot;

    /// <summary>The core's layer above the screens looks at these engine layers.</summary>
    public const int OfDolls = 5, OfDollsAtFirst = 4;

    /// <summary>Depth among the screens: behind their picture, and in front of everything on them.</summary>
    public const float Behind = 0, OverScreen = -10;

    /// <summary>Frames for which a new figure's layer is set again.</summary>
    public const int Settles = 5;

    // A doll within the panel of its screen
    public static readonly Vector3 PlaceOfDoll = new(-0.28f, 1.55f, 0), PlaceOfPrizeDoll = new(0.42f, 1.08f, 0);
    public const float SizeOfDoll = 8;

    // Places on the lottery's screen
    public const float HostX = -273, HostY = -85, HostSize = 500;

    public static readonly Quaternion
        Turned = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI),
        FromAbove = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -10 * MathF.PI / 180);

    public static SceneObject? Of(int slot) => GSYS.isCobj3dLoad[slot] ? GSYS.cobj3d_tbl[slot].OrNull() : null;

    public static void Place(int slot, Vector3 place)
    {
        if (Of(slot) is { } figure)
            figure.Transform.LocalPosition = place;
    }
}

/// <summary>Enemies and dolls that menus show in three dimensions. The battle's figures load them.</summary>
public partial class gameSystem
{
    /// <summary>Camera of the figures that the core draws itself.</summary>
    public Vector3 _cam;
    public Quaternion _rot = Quaternion.Identity;
    public float field_of_view;

    void PlaceFigureCamera(float x, float y)
    {
        const float Away = 12, Angle = 20;
        (_cam, _rot, field_of_view) = (new Vector3(x, y, Away), Figure.Turned, Angle);
    }

    /// <summary>Figures with fewer corners, for slow machines.</summary>
    static bool HasPlainFigures(GameLib app) => app.sys_save[SysByte.Quality] switch
    {
        Quality.ForSpeed => true,
        Quality.OwnChoice => app.sys_save[SysByte.QualityBattleLight] == 0,
        _ => false,
    };

    // Enemies of the bestiary

    public void SetZukanCamera(GameLib app)
    {
        var row = GDAT.zukan_cam_tbl;
        PlaceFigureCamera(row[0, 0], row[0, 1]);
    }

    /// <summary>Loads the enemy that is looked at, and places it.</summary>
    public void ZukanEnemyImageRead(GameLib app, int zukanID, SceneObject? ParentObj)
    {
        const int Marks = 20, HasPose = 1 << 14, Pose = 8;
        var enemy = app.monster_dat_tbl[0];
        (app.zukanMonID, app.zukanMonImgNo) = (zukanID, enemy[0] < 0 ? -1 : enemy[0] & 0xFF);
        zukan_mon_img_get(app, enemy[0], 0, 0, 0, 1, 1, 1, false, true);
        if (ParentObj != null)
            Figure.Of(Figure.Slot)?.SetParent(ParentObj);
        app.zukanMonDrawFlg = true;
        ZukanEnemyImageDraw(app);
        if ((enemy[Marks] & HasPose) != 0)
            BtlObjAnimationSet(app, Figure.Slot, GDAT.emy_anime_name_tbl[Pose]);
    }

    /// <summary>On the ground of its frame, a little larger than in battle, or as large as the frame has room for.</summary>
    static (Vector2 Place, float Size, float Width) PlaceInBestiary(GameLib app, SceneObject figure)
    {
        const float Largest = 1.3f, Wide = 0.94f, High = 0.66f, Ground = 0.25f;
        var look = app.monster_dat_tbl[0][0];
        if (figure.Parent?.Get<UiRect>() is not { } frame || figure.Get<JointedFigure>() is not { } drawing
            || !BattleEnemyTable.Get().hp_ofs_tbl.TryGetValue(BattleEnemyTable.LookOf(look & 0xFF, look >> 8 & 0xFF), out var measured))
            return (Vector2.Zero, 1, 0);
        var area = frame.OnCanvas;
        var size = Math.Min(Largest, Math.Min(Wide * area.Width / measured.X, High * area.Height / measured.Y));
        return (new(area.Center.X + measured.Z * size, area.Y + Ground * area.Height), size * BattleEnemyTable.PixelsOfUnit / drawing.Unit, size * measured.X);
    }

    /// <summary>The figure's shadow, in units of the screen.</summary>
    public float ZukanShadowWidth(GameLib app) => Figure.Of(Figure.Slot) is { } figure ? 0.7f * PlaceInBestiary(app, figure).Width : 0;

    /// <param name="img_no">The model, and its colour × 256.</param>
    public void zukan_mon_img_get(
        GameLib app, int img_no, int idx, float posx, float posy, float scalex, float scaley, float scalez, bool isFlooting, bool isLoad)
    {
        var slot = Figure.Slot + idx;
        if (isLoad)
            LoadEnemyFigure(app, img_no, idx);
        if (Figure.Of(slot) is not { } figure)
            return;
        figure.Transform.LocalPosition = new Vector3(posx, posy, Figure.OverScreen);
        figure.Transform.LocalScale = new Vector3(scalex, scaley, scalez);
        if (!isLoad)
            return;
        BtlObjDataPoolInit(slot);
        figure.Active = true;
        figure.SetLayerOfTree(Driver.ObjectLayer);
        SetMenuLight(app);
    }

    void LoadEnemyFigure(GameLib app, int number, int idx) => BtlEmyObjLoad(app, number < 0 ? -1 : number & 0xFF, number >> 8 & 0xFF, idx, -1);

    public void zukan_mon_img_get(GameLib app, int img_no, int idx, float scalex, float scaley, float scalez)
    {
        LoadEnemyFigure(app, img_no, idx);
        SetUpFigure(Figure.Slot + idx, new Vector3(scalex, scaley, scalez));
    }

    bool SetUpFigure(int slot, Vector3 size)
    {
        if (Figure.Of(slot) is not { } figure)
            return false;
        (figure.Transform.LocalRotation, figure.Transform.LocalScale) = (Figure.FromAbove, size);
        BtlObjDataPoolInit(slot);
        return true;
    }

    /// <summary>Places it again: its movement may have shifted it.</summary>
    public void ZukanEnemyImageDraw(GameLib app)
    {
        if (!app.zukanMonDrawFlg || app.zukanMonDrawPauseFlg || Figure.Of(Figure.Slot) is not { } figure)
            return;
        var (place, size, _) = PlaceInBestiary(app, figure);
        zukan_mon_img_get(app, app.zukanMonImgNo, 0, place.X, place.Y, size, size, 1, false, false);
    }

    /// <summary>Hides it, or shows it again: what lies over the screen would lie behind it.</summary>
    public void zukan_mon_pos_chg(GameLib app, bool isChg) => Figure.Of(Figure.Slot)?.Active = !isChg;

    public void zukan_mon_img_not_active(GameLib app) => Figure.Of(Figure.Slot)?.Active = false;

    public void zukan_mon_img_del(GameLib app, int idx)
    {
        Figure.Of(Figure.Slot + idx)?.Active = false;
        LetFigureGo(idx, true);
        app.zukanMonDrawFlg = false;
    }

    public void otomon_img_del(GameLib app, int idx) => LetFigureGo(idx, false);

    void LetFigureGo(int idx, bool isNameCheck)
    {
        if (GSYS.isCobj3dLoad[Figure.Slot + idx])
            GSYS.material_del_tex(Figure.Slot + idx, isNameCheck);
        DropFigure(Figure.Slot + idx);
        deleteTexRec(Figure.Texture + idx);
    }

    void DropFigure(int slot)
    {
        deleteSceneObjectRec(slot);
        keep_read_tex_name_reset();
        AskToUnload();
    }

    // Dolls

    public void SetDollCamera(GameLib app) => PlaceFigureCamera(2.86f, 2.8f);

    /// <summary>Loads a party member's doll. Large ones are seen from further down.</summary>
    public void MenuDollImageRead(GameLib app, int chrIdx, SceneObject? ParentObj)
    {
        LoadDollFigure(app, GetDollNumberIdx(app, chrIdx));
        if (ShowDollFigure(app, Figure.PlaceOfDoll))
            DollTransformationIdx(app, chrIdx, Figure.Slot);
        SetDollCamera(app);
        _cam.Y -= DollCtrl.GetEquip(GetCharaID(app, chrIdx), (int)DollCtrl.Equip.Skin) switch { 396 => 0.4f, 400 or 403 or 404 => 0.2f, _ => 0 };
    }

    bool ShowDollFigure(GameLib app, Vector3 place)
    {
        Figure.Place(Figure.Slot, place);
        (app.camLayerChgCount, app.zukanMonDrawFlg) = (Figure.Settles, true);
        return SetUpFigure(Figure.Slot, new Vector3(Figure.SizeOfDoll, Figure.SizeOfDoll, 1));
    }

    static void LoadDollFigure(GameLib app, int doll)
        => GSYS.fbx_data_read(Figure.Slot, $"hitogata{(HasPlainFigures(app) ? "_low" : "")}/hitogata{doll:D2}");

    /// <summary>The doll of a party member; makes it look as it is equipped.</summary>
    public int GetDollNumberIdx(GameLib app, int idx) => GetDollNumber(app, GetCharaID(app, idx), false);
    public void DollTransformationIdx(GameLib app, int idx, int objIdx) => DollTransformation(app, GetCharaID(app, idx), objIdx);

    /// <summary>Draws it on a layer of its own.</summary>
    public void MenuDollImageDraw(GameLib app)
    {
        const float Near = 0.3f, Far = 1000, Size = 3, Unit = 100;
        if (Figure.Of(Figure.Slot) is not { } doll)
            return;
        var layer = cam_layer;
        cam_layer = Figure.OfDolls;
        g3d_req_init(0, 0, VirtualScreen.Width, VirtualScreen.Height, Near, Far, true);
        draw3d_camera(_cam, _rot, Vector3.UnitY, field_of_view);
        gcamComp?.Size = screen_ofy / Unit + Size;
        if (app.camLayerChgCount > 0)
        {
            app.camLayerChgCount--;
            doll.SetLayerOfTree(Figure.OfDollsAtFirst);
        }
        g3d_req(app, doll);
        draw3d_end(false);
        cam_layer = layer;
    }

    /// <summary>Has the present layer show an object.</summary>
    public void g3d_req(GameLib app, SceneObject? gobj)
    {
        if (gobj == null)
            return;
        if (gobj.Layer != cam_layer)
            gobj.SetLayerOfTree(cam_layer);
        g3d_req_cnt++;
    }

    public void DollImgDel(GameLib app, bool LightOff)
    {
        DropFigure(Figure.Slot);
        deleteTexRec(Figure.Texture);
        app.zukanMonDrawFlg = false;
    }

    // The lottery's hostess and her doll

    public void SetGatyaDollCamera(GameLib app) => PlaceFigureCamera(-2.72f, 2.13f);

    public void GatyaMedamaImageRead(GameLib app, SceneObject? ParentObj)
    {
        GatyaMedamaPlyObjLoad(app);
        if (ParentObj != null)
            StandOnLotteryScreen(ModelSlot.GachaHost, ParentObj, Figure.Behind);
        if (IsLit(app, ownChoice: 2) && !app.gatyaLight.Exists())
            (app.gatyaLightObj, app.gatyaLight) = MakeLight("Gatya Directional light");
        BtlObjAnimationStopAll(app, ModelSlot.GachaHost, -1);
    }

    static void StandOnLotteryScreen(int slot, SceneObject parent, float depth)
    {
        if (Figure.Of(slot) is not { } figure)
            return;
        figure.SetParent(parent);
        figure.Transform.LocalPosition = new Vector3(Figure.HostX, Figure.HostY, depth);
        figure.Transform.LocalRotation = Figure.Turned;
        figure.Transform.LocalScale = new Vector3(Figure.HostSize);
    }

    public void GatyaMedamaPlyObjLoad(GameLib app)
    {
        if (GSYS.isCobj3dLoad[ModelSlot.GachaHost])
            return;
        GSYS.fbx_data_read(ModelSlot.GachaHost, "chr/cha011");
        BtlObjDataPoolInit(ModelSlot.GachaHost);
    }

    public void SetGatyaMedamaAnimation(GameLib app) { }

    public void OnGatyaLight(GameLib app) => app.gatyaLight.OrNull()?.Enabled = true;

    public void GatyaMedamaImgDel(GameLib app)
    {
        DropFigure(ModelSlot.GachaHost);
        app.gatyaLightObj.OrNull()?.Destroy();
        (app.gatyaLightObj, app.gatyaLight) = (null, null);
    }

    /// <summary>Loads the doll whose costume is to be won, and places it.</summary>
    public void GatyaDollImageRead(GameLib app, SceneObject? ParentObj)
    {
        const int King = 9;
        LoadDollFigure(app, King);
        ShowDollFigure(app, Figure.PlaceOfPrizeDoll);
    }

    /// <summary>Dialogs would lie behind it.</summary>
    public void SetGatyaDoll(GameLib app, bool isOff) => Figure.Of(Figure.Slot)?.Active = !isOff;

    // Light

    /// <param name="ownChoice">The highest choice of the player's own with which there is light.</param>
    static bool IsLit(GameLib app, int ownChoice) => app.sys_save[SysByte.Quality] switch
    {
        Quality.ForSpeed => false,
        Quality.OwnChoice => app.sys_save[SysByte.QualityBattleLight] is var light && light >= 1 && light <= ownChoice,
        _ => true,
    };

    static (SceneObject, DirectionalLight) MakeLight(string name)
    {
        var light = new SceneObject(name);
        return (light, light.Add<DirectionalLight>());
    }

    /// <summary>A light for menus in place of the scene's.</summary>
    public void SetMenuLight(GameLib app)
    {
        if (!IsLit(app, ownChoice: 1) || app.menuLight.Exists())
            return;
        (app.menuLightObj, app.menuLight) = MakeLight("Menu Directional light");
        app.d_light.OrNull()?.Enabled = false;
    }

    /// <summary>The scene's light again.</summary>
    public void MenuLightDel(GameLib app)
    {
        if (!app.menuLight.Exists())
            return;
        app.menuLightObj.OrNull()?.Destroy();
        (app.menuLightObj, app.menuLight) = (null, null);
        app.d_light.OrNull()?.Enabled = true;
    }
}
