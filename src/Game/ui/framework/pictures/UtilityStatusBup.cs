using System.Numerics;
using RoREZ.Parts;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Utility;

/// <summary>
/// The large picture of a character on the status screen: head and shoulders with a face that changes now and then, or the
/// whole figure. Only the pictures of the character that is shown are loaded.
/// </summary>
public sealed class UtilityStatusBup
{
    public const int BUP_TYPE_NORMAL = 0, BUP_TYPE_HENSIN = 1, BUP_TYPE_MAX = 2;

    const int Characters = 6, Faces = 3;

    /// <summary>Frames for which "loading" is shown when the character changes.</summary>
    const int RequestFrames = 10;

    // Patterns of a set of pictures. The faces 1 and 2 follow each other.
    const int Bust = 0, WholeFigure = 53, FirstFace = 54;

    /// <summary>The parts of the template for one character.</summary>
    sealed class Slot
    {
        public readonly SceneObject Obj;
        public readonly UiImage Bust, Face, Figure;

        public Slot(UiMapper mapper, string path)
        {
            Obj = mapper.Get(path);
            Bust = mapper.Get<UiImage>(path + "/bup/bup_base");
            Face = mapper.Get<UiImage>(path + "/bup/face_position");
            Figure = mapper.Get<UiImage>(path + "/bup_ze");
            Bust.Object.Active = false;
        }

        public void Show(Sprite? bust, Sprite? face, Sprite? figure)
        {
            UiPattern.Show(Bust, bust);
            UiPattern.Show(Face, face);
            UiPattern.Show(Figure, figure);
        }
    }

    readonly Slot[] slots = new Slot[Characters];
    SceneObject m_NowLoadingObj = null!, m_BupBaseObj = null!;
    string m_loadImgName = "";
    int m_loadBupChara = -1, m_loadBupImgTypeIdx = -1;

    /// <summary>0 the face of the bust itself, 1 or 2 another one; -1 before any bust was shown.</summary>
    int m_bupFaceIdx = -1;

    /// <summary>Last digit of the second at which the face changes next.</summary>
    int m_chkTime;

    int m_bupReqWait, m_bupReqCharaID, m_bupReqTypeIdx;

    /// <summary>The set of pictures that is shown.</summary>
    Texture? shown;

    /// <summary>What the screen shows of every character.</summary>
    public int BupImgTypeIdx { get; private set; }

    static int Second => Runtime.Current.Clock.Now().Second;

    public void BupInit(UiMapper Mapper, int bupTypeIdx)
    {
        BupImgTypeIdx = bupTypeIdx;
        m_BupBaseObj = Mapper.Get("cha_bup_list");
        m_NowLoadingObj = Mapper.Get("NowLoading");
        for (var i = 0; i < Characters; i++)
            slots[i] = new Slot(Mapper, $"cha_bup/cha{i}");
    }

    /// <summary>Shows a character now; one that was to come in a moment does not come any more.</summary>
    /// <param name="imageID">The character whose pictures are used; -1: the same.</param>
    public void SetBup(int charaID, int bupTypeIdx, int imageID = -1, bool isForce = false)
    {
        m_bupReqWait = 0;
        BupImgLoad(charaID, bupTypeIdx, imageID, isForce);
        SetBupSprite(charaID, bupTypeIdx);
        shown = Runtime.Current.Resources.LoadTexture(m_loadImgName);
        shown?.Prepare(stays: false);
        ShowLoading();
    }

    /// <summary>Loads a character's pictures and lets those of the last one go. Bust and whole figure are one set.</summary>
    public void BupImgLoad(int charaID, int bupTypeIdx, int imageID = -1, bool isForce = false)
    {
        var set = bupTypeIdx / BUP_TYPE_MAX;
        if (charaID == m_loadBupChara && set == m_loadBupImgTypeIdx && !isForce)
            return;
        if (m_loadBupChara != -1)
        {
            slots[m_loadBupChara].Show(null, null, null);
            UiPattern.ReleaseTexture(m_loadImgName);
        }
        (m_loadBupChara, m_loadBupImgTypeIdx) = (charaID, set);
        SetUseButName(charaID, bupTypeIdx, imageID);
        UiPattern.LoadTexture(m_loadImgName);
        SetBupObjActive(charaID, true);
    }

    public void SetBupSprite(int charaID, int bupTypeIdx)
    {
        if (bupTypeIdx != BUP_TYPE_NORMAL)
            slots[charaID].Show(null, null, Picture(WholeFigure));
        else
        {
            slots[charaID].Show(Picture(Bust), null, null);
            m_bupFaceIdx = 0;
            BupFaceRotationTimeReset();
        }
        SetBupActive(charaID, true);
    }

    Sprite? Picture(int pattern) => UiPattern.GetSprite(m_loadImgName, pattern);

    /// <summary>Shows the bust or the whole figure, whichever the screen is set to; false shows the other one.</summary>
    public void SetBupActive(int charaID, bool active)
    {
        var isBust = active == (BupImgTypeIdx == BUP_TYPE_NORMAL);
        var slot = slots[charaID];
        slot.Bust.Object.Active = isBust;
        slot.Face.Object.Active = isBust && m_bupFaceIdx >= 1;
        slot.Figure.Object.Active = !isBust;
    }

    public void SetBupBace(int charaID, Sprite? sprite) => UiPattern.Show(slots[charaID].Bust, sprite);

    public void SetBupFace(int charaID, Sprite? sprite) => UiPattern.Show(slots[charaID].Face, sprite);

    public void SetBupZensin(int charaID, Sprite? sprite) => UiPattern.Show(slots[charaID].Figure, sprite);

    public void SetBupObjActive(int charaID, bool active) => slots[charaID].Obj.Active = active;

    public void SetBupAllDisable(int charaID)
    {
        var slot = slots[charaID];
        slot.Bust.Object.Active = slot.Face.Object.Active = slot.Figure.Object.Active = false;
    }

    /// <summary>Changes the character in a moment: turning quickly through the party loads nothing.</summary>
    /// <param name="index">The character's tab. Nothing here depends on it.</param>
    public void SetBupRequest(int index, int charaID, int bupTypeIdx)
    {
        if (m_loadBupChara != -1)
            SetBupAllDisable(m_loadBupChara);
        (m_bupReqWait, m_bupReqCharaID, m_bupReqTypeIdx) = (RequestFrames, charaID, bupTypeIdx);
        m_NowLoadingObj.Active = true;
    }

    /// <summary>Once a frame. "Loading" stays until the picture is seen.</summary>
    public void SetBupRequestCtrl()
    {
        if (m_bupReqWait > 0 && --m_bupReqWait == 0)
            SetBup(m_bupReqCharaID, m_bupReqTypeIdx);
        ShowLoading();
    }

    void ShowLoading() => m_NowLoadingObj.Active = m_bupReqWait > 0 || shown is { IsComing: true };

    /// <summary>Once a frame: changes the face every nine seconds.</summary>
    public void BupFaceRotation(int charaID)
    {
        if (BupImgTypeIdx != BUP_TYPE_NORMAL || m_bupReqWait > 0 || Second % 10 != m_chkTime)
            return;
        m_bupFaceIdx = (m_bupFaceIdx + 1) % Faces;
        SetBupFace(charaID, m_bupFaceIdx > 0 ? Picture(FirstFace + m_bupFaceIdx - 1) : null);
        slots[charaID].Face.Object.Active = m_bupFaceIdx > 0;
        BupFaceRotationTimeReset();
    }

    public void BupFaceRotationTimeReset() => m_chkTime = (Second + 9) % 10;

    /// <summary>From the bust to the whole figure and back.</summary>
    public void AddBupImgTypeIdx() => BupImgTypeIdx = BupImgTypeIdx == BUP_TYPE_NORMAL ? BUP_TYPE_HENSIN : BUP_TYPE_NORMAL;

    /// <summary>Uses pictures that another part of the screen has loaded.</summary>
    public void SetUseButName(int charaID, int bupTypeIdx, int imageID = -1) => m_loadImgName = GetUseBupName(charaID, bupTypeIdx, imageID);

    public static string GetUseBupName(int charaID, int bupTypeIdx, int imageID = -1) => $"set1_{(imageID == -1 ? charaID : imageID):000}";

    public void BupFacePositionSet(int charaID, Vector2 position, Vector2 scale)
    {
        var rect = slots[charaID].Bust.Rect;
        (rect.LocalPosition, rect.LocalScale) = (position, scale);
    }

    public void BupBaseActive(bool active) => m_BupBaseObj.Active = active;
}
