/*
 * Fills and switches a panel with two faces: an invitation with fixed explanations, and the
 * details of a chosen piece with its buttons. The constructor binds everything once; templates
 * without the second face leave its members null, and most setters then do nothing.
 * SetKyoukaSitaiActive swaps the faces, so that one hides as the other shows. The calls about the
 * piece itself are passed on to ListButtonBace.
 */
using RoREZ.Parts;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>
/// What stands above the equipment that is strengthened: an invitation to choose a piece, then the piece with what it gains.
/// </summary>
public sealed class CustomInfoLayout
{
    const string Chosen = "bugu_gousei_BTN/buki_ryaku_waku", Strengthen = "kyoukasuru/do_it_sc_button";

    // Captions that are pictures.
    const int FavouriteWord = 115, AllOnWord = 88, AllOffWord = 89;

    readonly SceneObject m_kyoukaSitaiObj;
    readonly SceneObject? m_kyoukaSuruObj, m_okiniiriObj;
    /// <summary>
    /// These stay null when the constructor returns early.
    /// </summary>
    readonly UiText? m_paramAddText, m_paramPlus, m_lvTextEdge;
    readonly Color m_plusColor = Color.White;

    public CustomInfoLayout(UiMapper mapper)
    {
        m_kyoukaSitaiObj = mapper.Get("kyoukasitai");
        mapper.Get<UiText>("kyoukasitai_BTN/TEXT1").Text = "強化したい物を左リストから選択して下さい。";
        mapper.Get<UiText>("kyouka_setumei/TEXT1").Text = "『魔改造について』";
        mapper.Get<UiText>("kyouka_setumei/TEXT2").Text = "「魂源魔法」が強化されるまでストーリーを進めると、強化ＬＶ３０と６０の武具の";
        mapper.Get<UiText>("kyouka_setumei/TEXT3").Text = "魔玉枠が解放されます。魔玉タブでは、同一の魔玉を５個合成して１段階強化できます。";
        OkiniiriButton = SoftButton(mapper, "kyoukasitai/soft_L_sc_button", FavouriteWord);
        // Looked up before the early return, so that it is bound for both kinds of template.
        m_okiniiriObj = mapper.TryFind("okiniiri");
        // From here on the parts belong to the details; without them the constructor stops, and
        // the properties below stay null.
        if ((m_kyoukaSuruObj = mapper.TryFind("kyoukasuru")) == null)
            return;
        ListButtonBace = new BuguListButton(mapper.GetMapper(Chosen));
        m_lvTextEdge = mapper.Get<UiText>("kyoukaLV/TEXT3");
        m_paramAddText = mapper.Get<UiText>("param/TEXT2");
        m_paramPlus = mapper.Get<UiText>("param/plusminus");
        // The highlight colour is taken from the template's plus sign, so it has to be read here,
        // before SetNextColor or SetNextMaxColor can use it.
        m_plusColor = m_paramPlus.Color;
        ZenkaijyoButton = SoftButton(mapper, "kyoukasuru/soft_L_sc_button", AllOnWord);
        KyoukaButton = new UiButtonExt(mapper.Get(Strengthen), 0, mapper.GetMapper(Strengthen), isOtherImgChk: true);
    }

    /// <summary>
    /// Null if the template lacks the path. The word is given as a number of a picture, not as
    /// text.
    /// </summary>
    static UiSoftButton? SoftButton(UiMapper mapper, string path, int word)
    {
        if (mapper.TryFind(path) == null)
            return null;
        var button = mapper.GetElement<UiSoftButton>(path);
        // The sheet with the words is requested before the button is told which of its pictures to
        // show.
        UiPattern.LoadTexture(UiPattern.Words);
        button.SetTextImg(word);
        return button;
    }

    /// <summary>The chosen piece; like the buttons below none where the template only invites.</summary>
    public BuguListButton? ListButtonBace { get; }

    public UiSoftButton? OkiniiriButton { get; }

    public UiSoftButton? ZenkaijyoButton { get; }

    public UiButtonExt? KyoukaButton { get; }

    /// <summary>
    /// True shows the invitation and hides the details, false the reverse; SetKyoukaSuruActive is
    /// the same switch seen from the other side.
    /// </summary>
    public void SetKyoukaSitaiActive(bool actve)
    {
        m_kyoukaSitaiObj.Active = actve;
        m_kyoukaSuruObj.Show(!actve);
    }

    public void SetKyoukaSuruActive(bool actve) => SetKyoukaSitaiActive(!actve);

    /// <summary>
    /// The gain and its sign are separate texts and have to be switched together.
    /// </summary>
    public void SetKyoukaAddParamActive(bool active)
    {
        m_paramAddText?.Object.Show(active);
        m_paramPlus?.Object.Show(active);
    }

    public void SetKyoukaAddParam(int addParam) => m_paramAddText.Write(addParam.ToString());

    /// <summary>The highest level that the piece can reach now.</summary>
    public void SetLvEdge(int lv) => m_lvTextEdge.Write(lv.ToString());

    public void SetLvEdgeActive(bool active) => m_lvTextEdge?.Object.Show(active);

    /// <summary>
    /// True takes the colour of the template's plus sign, whatever that is, and false takes white.
    /// </summary>
    public void SetNextColor(bool isBlue) => ListButtonBace?.SetNextColor(isBlue ? m_plusColor : Color.White);

    public void SetNextMaxColor(bool isBlue) => ListButtonBace?.SetNextMaxColor(isBlue ? m_plusColor : Color.White);

    /// <summary>
    /// True shows picture 89 and false 88, the one that the button starts with.
    /// </summary>
    public void SetZenkaijyoButtonEmoji(bool isZenkaijyo) => ZenkaijyoButton?.SetTextImg(isZenkaijyo ? AllOffWord : AllOnWord);

    public void SetZenkaijyoButtonGrayDown(bool isGrayDown) => ZenkaijyoButton?.SetGrayDown(isGrayDown);

    public void SetOkiniiriSpecialKeyX(int Layer) => OkiniiriButton?.SetSpecialKeyX(Layer);

    public void SetZenkaijyoSpecialKeyX(int Layer) => ZenkaijyoButton?.SetSpecialKeyX(Layer);

    public void SetOkiniiriActive(bool active) => m_okiniiriObj.Show(active);

    // Of the chosen piece
    public UiImage? CursorActImg => ListButtonBace?.CursorActImg;
    /// <summary>
    /// Each of these does nothing while there is no ListButtonBace, so callers need not ask which
    /// template is in use.
    /// </summary>
    public void SetIcon(Sprite? sprite) => ListButtonBace?.SetIcon(sprite);
    public void SetName(string name) => ListButtonBace?.SetName(name);
    public void SetHaveValue(int value) => ListButtonBace?.SetHaveValue(value);
    public void SetActive(bool active) => ListButtonBace?.SetActive(active);
    public void SetEquipIcon(bool active) => ListButtonBace?.SetEquipIcon(active);
    public void SetLv(int lv) => ListButtonBace?.SetLv(lv);
    public void SetLvMax(int lvMax) => ListButtonBace?.SetLvMax(lvMax);
    public void SetParam(int param) => ListButtonBace?.SetParam(param);
    public void SetParamName(string name) => ListButtonBace?.SetParamName(name);
    public void SetNextActive(bool active) => ListButtonBace?.SetNextActive(active);
    public void SetNext(int next, int nextMax, bool isMax) => ListButtonBace?.SetNext(next, nextMax, isMax);
    public void SetChkBoxHide() => ListButtonBace?.SetChkBoxHide();
    public void SetChkBoxIcon(bool active) => ListButtonBace?.SetChkBoxIcon(active);
}
