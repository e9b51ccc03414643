using System.Numerics;
using DollSystem;
using RoREZ.Menu00_TOP;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>
/// The panel of a party member: face, element and three gauges, in whose place menus show values or ranks. Screens make one for
/// each member from the fragment "cockpit", call <see cref="NumberInit"/> and push values into it.
/// </summary>
public sealed partial class UiCockpit : UiElementsBaseMove
{
    const int HpBar = 0, MpBar = 1, SpBar = 2, Bars = 3;

    /// <summary>Instead of a number of points: there is none.</summary>
    const int NoPoint = -1;

    /// <summary>Small faces begin here on their sheet, one row of six for each mood.</summary>
    const int FirstFace = 12;

    const int FirstElement = 184;
    const float LeastFill = 0.02f;
    const string Faces = "set_013";

    static readonly string[] bars = ["HPbar", "MPbar", "SPbar"], labels = ["HP", "GP", "CHG"], labelPaths = ["TEXT1", "TEXT2", "TEXT2"];

    readonly int[] m_Point = [NoPoint, NoPoint, NoPoint], m_PointMax = [NoPoint, NoPoint, NoPoint];
    readonly UiGaugeImage[] m_PointBar = new UiGaugeImage[Bars];
    readonly UiStringNumber?[] m_PointNum = new UiStringNumber?[Bars];

    /// <summary>Labels and frames of the gauges.</summary>
    readonly UiGraphic[] m_hpImage = new UiGraphic[Bars], m_hpBase = new UiGraphic[Bars];

    SceneObject CockpitObj = null!;
    SceneObject? StatusObj, RankObj, m_BatteryBase;
    UiImage m_FaceImage = null!, m_BaceImage = null!;
    UiImage? m_ZokuImage;
    int m_FaceImageIdx = -1, m_ZokuImageIdx = -1;
    DollBattery? m_Battery;
    UtilityButtonPushAnime? m_buttonPushAnime;
    UiCockpitCursor m_Cursor = null!;
    UIResultLv? m_UIResultLv;

    public UiCockpit() { }

    public UiCockpit(UiMapper mapper) : base(mapper) { }

    /// <summary>The character who is shown.</summary>
    public int CharId { get; private set; }

    /// <summary>Where effects over the panel belong: units of the virtual screen, y down. <see cref="SetScreenCenterPos"/> measures it.</summary>
    public Vector2 RootPosScreenCenter { get; private set; }

    /// <summary>A block with a member's luck in cooking, if the screen has one.</summary>
    public UiCookingStatus? m_CookigStatus { get; set; }

    public int HP { get => m_Point[HpBar]; set => SetPoint(HpBar, value, true, false); }

    public int MP { get => m_Point[MpBar]; set => SetPoint(MpBar, value, true, false); }

    public int SP { get => m_Point[SpBar]; set => SetPoint(SpBar, value, true, false); }

    public int MaxHP { get => m_PointMax[HpBar]; set => SetPointMax(HpBar, value); }

    public int MaxMP { get => m_PointMax[MpBar]; set => SetPointMax(MpBar, value); }

    public int MaxSP { get => m_PointMax[SpBar]; set => SetPointMax(SpBar, value); }

    protected override void OtherInit()
    {
        UiPattern.LoadTexture(UiPattern.Icons);
        UiPattern.LoadTexture(Faces);
        m_FaceImage = GetImage("cha_face");
        m_BaceImage = GetImage("bg");
        m_ZokuImage = Mapper.TryFind<UiImage>("zoku");
        if (m_ZokuImage != null)
            UiPattern.Show(m_ZokuImage, null);
        m_Cursor = new UiCockpitCursor(Mapper);

        CockpitObj = GetObj("HPMP_status_set");
        for (var i = 0; i < Bars; i++)
        {
            var bar = "HPMP_status_set/" + bars[i];
            m_PointBar[i] = new UiGaugeImage(GetMapper($"{bar}/{bars[i]}"), LeastFill);
            m_hpBase[i] = GetImage($"{bar}/{bars[i]}_base");
            var label = GetText($"{bar}/{labelPaths[i]}");
            label.Text = labels[i];
            m_hpImage[i] = label;
        }
        StatusObj = Mapper.TryFind("status");
        RankObj = Mapper.TryFind("rank");
        BindRanks("rank");
        BindRanks("category3_rank"); // a result has them above the panel
        if (Mapper.TryFind("battery/BPbar") is { } battery)
            m_Battery = new DollBattery(UiMapper.Of(battery));
        m_BatteryBase = Mapper.TryFind("battery");

        if (Bridge.IsBattle || Bridge.IsBattleEnd)
            ConditionInit();
        else if ((Button = Root.Get<UiButtonPart>()) != null)
            m_buttonPushAnime = new UtilityButtonPushAnime(Button);
        SetSelected(false);
    }

    /// <summary>Makes the numbers and chooses the page.</summary>
    /// <param name="mode">0 or 2: the gauges; 1: values; 3: ranks.</param>
    public void NumberInit(int mode = 0)
    {
        for (var i = 0; i < Bars; i++)
            m_PointNum[i] = new UiStringNumber(Mapper, bars[i] + "/number_TEXT1");
        ParametersInit();
        StatusDrawModeChage(mode == 2 ? 0 : mode);
    }

    /// <summary>0: the gauges; 1: values; 3: ranks. Others change nothing.</summary>
    public void StatusDrawModeChage(int mode)
    {
        if (mode is not (0 or 1 or 3))
            return;
        CockpitObj.Active = mode == 0;
        SetActive(StatusObj, mode == 1);
        SetActive(RankObj, mode == 3);
        if (mode != 1)
            CockSetDisableSoubi(false); // only the comparison says so
    }

    static void SetActive(SceneObject? part, bool active)
    {
        if (part != null)
            part.Active = active;
    }

    public void SetId(int index, int charId)
    {
        SetId(index);
        CharId = charId;
    }

    // Points

    /// <summary>Shows a number of points, -1 for none. True when something was drawn anew.</summary>
    /// <param name="colChg">Hit points show by their colour how bad things are.</param>
    /// <param name="statChg">Also when the number is the same.</param>
    public bool SetPoint(int index, int point, bool colChg, bool statChg)
    {
        if ((uint)index >= Bars)
            return false;
        if (point == NoPoint)
        {
            m_Point[index] = NoPoint;
            m_PointNum[index]?.SetActive(false);
            return true;
        }
        var old = m_Point[index];
        if (point == old && !statChg)
            return false;
        var (now, max) = (Math.Clamp(point, 0, Math.Max(m_PointMax[index], 0)), m_PointMax[index]);
        m_Point[index] = now;
        if (index == HpBar && colChg)
            ShowHealth(CharaStatus.GetCharaHpRgb(point, max), old, now);
        m_PointNum[index]?.SetNumber(now);
        m_PointBar[index].SetGauge(now, max);
        return true;
    }

    void ShowHealth(int color, int old, int now)
    {
        m_PointNum[HpBar]?.SetColor(color, true);
        if ((old == 0) == (now == 0))
            return;
        for (var i = MpBar; i < Bars; i++)
            m_PointNum[i]?.SetColor(now == 0 ? color : CharaStatus.HP_COL_NORMAL, true);
        SetGrayDown(now == 0);
    }

    /// <summary>A new maximum shows at once, in the gauge and in the colour of the hit points.</summary>
    public void SetPointMax(int index, int max)
    {
        if ((uint)index >= Bars || max <= 0 || max == m_PointMax[index])
            return;
        m_PointMax[index] = max;
        SetPoint(index, m_Point[index], true, true);
    }

    void SetPoint(int bar, int point, int max, bool statChg)
    {
        SetPointMax(bar, max);
        SetPoint(bar, point, true, statChg);
    }

    public void SetPointHP(int point, int max, bool statChg = false) => SetPoint(HpBar, point, max, statChg);

    public void SetPointMP(int point, int max, bool statChg = false) => SetPoint(MpBar, point, max, statChg);

    public void SetPointSP(int point, int max, bool statChg = false) => SetPoint(SpBar, point, max, statChg);

    public bool SPBarMaxCheck() => SP == MaxSP;

    /// <summary>Greys the panel of somebody who is down.</summary>
    public void SetGrayDown(bool isGray)
    {
        var color = Layout.GetFontColor(isGray);
        m_FaceImage.Color = m_BaceImage.Color = color;
        for (var i = 0; i < Bars; i++)
        {
            m_hpImage[i].Color = m_hpBase[i].Color = color;
            m_PointBar[i].SetColor(color);
        }
    }

    // Pictures

    /// <param name="faceType">0 calm, 1 glad, 2 hurt, 3 down.</param>
    public void SetFace(int charaID, int faceType = 0)
    {
        var pattern = charaID + faceType * Hensu.PartySlots + FirstFace;
        if ((uint)charaID >= Hensu.PartySlots || pattern == m_FaceImageIdx)
            return;
        m_FaceImageIdx = pattern;
        UiPattern.Show(m_FaceImage, UiPattern.GetSprite(Faces, pattern));
    }

    /// <summary>The same with a screen's own faces, one for each character.</summary>
    public void SetFaceSprite(Sprite?[] sprite, int charaID)
    {
        if ((uint)charaID >= Hensu.PartySlots || charaID == m_FaceImageIdx)
            return;
        m_FaceImageIdx = charaID;
        UiPattern.Show(m_FaceImage, charaID < sprite.Length ? sprite[charaID] : null);
    }

    public void SetZoku(int zokuIndex)
    {
        if (m_ZokuImage == null || zokuIndex < 0 || zokuIndex + FirstElement == m_ZokuImageIdx)
            return;
        m_ZokuImageIdx = zokuIndex + FirstElement;
        UiPattern.Show(m_ZokuImage, UiPattern.GetSprite(UiPattern.Icons, m_ZokuImageIdx));
    }

    public void ZokuDrawChange(bool isDraw) => SetActive(m_ZokuImage?.Object, isDraw);

    public void SetScreenCenterPos() => RootPosScreenCenter = Common.GetPosScreenCenter(Root.Get<UiRect>()!, false);

    // The member's doll, level and luck in cooking, where the template has them

    public void SetBattery(int value, int max) => m_Battery?.SetBattery(value, max);

    public void SetBatteryActive(bool active) => m_Battery?.SetActive(active);

    public void SetBatteryBaseActive(bool active) => SetActive(m_BatteryBase, active);

    public void SetDollFace(int chrID) => m_Battery?.SetFaceActive(DollCtrl.GetDollNumber(chrID));

    public void ResultLvObjInit(UiMapper Mapper)
    {
        m_UIResultLv = new UIResultLv(Mapper);
        m_UIResultLv.SetActive(false);
    }

    public void SetResultLvText(string lv) => m_UIResultLv?.SetLvNum(lv);

    public void SetResultNextText(string next) => m_UIResultLv?.SetNextNum(next);

    public void SetResultActive(bool active) => m_UIResultLv?.SetActive(active);

    public void SetCookingStatus(string text1, string text2, string text3)
    {
        m_CookigStatus?.SetSpecialtyText(text1);
        m_CookigStatus?.SetPoorText(text2);
        m_CookigStatus?.SetSuccessCountText(text3);
    }

    // Choosing a member

    public void SetCursorMode(ECursorMode mode) => m_Cursor.SetMode(mode);

    /// <summary>While the cursor is there the panel does not give way under the finger.</summary>
    public void SetCursorActive(bool active)
    {
        m_Cursor.SetActive(active);
        m_buttonPushAnime?.SetPushAnimeActive(!active);
    }

    public void SetCursorScaleAnime(bool value) => m_Cursor.SetScaleAnime(value);

    public void SetStopAnime(bool active) => m_buttonPushAnime?.SetPushAnimeActive(active);

    /// <summary>Once a frame: the cursor moves.</summary>
    public void Run() => m_Cursor.Run();

    /// <summary>Hears the panel's place and the character; none takes all listeners away.</summary>
    public void SetOnClickAction(Action<int, int>? action)
    {
        if (action != null)
            Button?.Clicked.Add(_ => action(Id, CharId));
        else
            Button?.Clicked.Clear();
    }

    public override void SetSelected(bool selected)
    {
        base.SetSelected(selected);
        SetCursorMode(selected ? ECursorMode.Select : ECursorMode.None);
    }
}
