/*
 * Lets the player give up other gear and stones to make one piece of gear stronger. A choice lives
 * in two places that have to agree: the ticks in m_InfoItem, by row of m_ItemList, and the running
 * gain in m_customInfo, which ShowGain shows before anything is spent. The strengthen button
 * checks the choice, and Begin starts an effect. The controller sees IsWorking, goes to Busy and
 * calls Work once the effect has ended, then leaves the screen and tells the player.
 */
using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Menu01_ItemBugu;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;
using static RoREZ.Info.Item;

namespace RoREZ;

/// <summary>
/// What a piece of gear is strengthened with: other gear, which is ticked, and stones, of which a number is chosen. Only the list
/// of gear opens it.
/// </summary>
// Info.Custom has no rules: nothing is gained, and the player is told so
public sealed class Menu02_CustomBugu_View : ListScreenView<ItemElements>
{
    const int ArmourEffect = 754, NoValue = -1, Strengthens = 2;
    const string Enough = "これ以上素材を選択しても強化できません。";

    /// <summary>
    /// Begin picks by Tab, so for weapons the tab must lie within 0 to 3; tab 2 plays 751. Armour
    /// has one effect, whatever the tab.
    /// </summary>
    static readonly int[] weaponEffects = [753, 750, 751, 752];

    readonly Info.Item m_InfoItem = new();
    readonly MenuEffect m_menuEffectCtrl = new();
    List<HaveItem> m_ItemList = [];
    HaveItem m_keepSelectBugData = null!;
    Info.Custom m_customInfo = null!;
    CustomInfoLayout m_customInfoLayout = null!;
    ItemShopInfo m_ItemShopInfo = null!;
    bool m_isBuki;

    /// <summary>
    /// A module initializer runs when the module is loaded, so ScreenRegistry knows the screen
    /// without anyone calling this method.
    /// </summary>
    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu02_CustomBugu", static () => new Menu02_CustomBugu_View(), static () => new Menu02_CustomBugu_Controller(),
            static () => [new(4, (int)EItemType.MenuCustomStrArmor) { Layer = 4 }]);

    /// <summary>The effect plays; then the piece is stronger.</summary>
    public bool IsWorking { get; private set; }

    public override int ItemMax => m_ItemList.Count;

    int Tab => Bridge.Instance.GetPhase(Layer);

    /// <summary>More would gain nothing.</summary>
    bool IsCapped => m_customInfo.is_custom_add_lv_cap || m_customInfo.is_custom_add_lv_max;

    /// <summary>
    /// Tells how Amount is to be read: for a stone it is the number owned, for gear it is the key
    /// by which the lock, the wearer and the parameters are looked up. Ask this before IsLocked or
    /// IsWorn, or a stone's count is taken for such a key.
    /// </summary>
    bool IsStone(int row) => m_InfoItem.IsUseItem(m_ItemList[row].ItemId);

    bool IsLocked(int row) => m_InfoItem.IsBuguLock(m_ItemList[row].Amount, m_isBuki);

    bool IsWorn(int row) => m_InfoItem.GetEquipBuguCharaID(m_ItemList[row].Amount, m_isBuki) >= 0;

    IEnumerable<int> Gear => Enumerable.Range(0, ItemMax).Where(row => !IsStone(row));

    /// <summary>
    /// Stones are found here too, because SetSelectItemKosuu ticks a stone's row when its number is
    /// not zero.
    /// </summary>
    IEnumerable<int> Chosen => Enumerable.Range(0, ItemMax).Where(m_InfoItem.IsBuguCheck);

    /// <summary>What the button for all of them takes: nothing that is worn or a favourite.</summary>
    IEnumerable<int> Free => Gear.Where(row => !IsLocked(row) && !IsWorn(row));

    protected override void Initialize(UiMapper map)
    {
        UiPattern.LoadTexture(UiPattern.Icons);
        UiPattern.LoadTexture(UiPattern.Words);
        var (kind, row) = ((EItemType)Bridge.Instance.GetParam(Layer, 0), Bridge.Instance.GetParam(Layer, 1));
        m_isBuki = kind == EItemType.MenuCustomStrWeapon;
        m_ItemList = m_InfoItem.GetHaveList(kind, Tab, 1);
        m_keepSelectBugData = m_ItemList[row];
        // The piece cannot be its own material. Rows after it move up by one: with row 3 taken
        // out, the old row 4 becomes row 3. The ticks are therefore sized after this step, while
        // Info.Custom gets the row as it stood in the full list.
        m_ItemList.RemoveAt(row);
        m_InfoItem.SetSoubiCheckList(ItemMax);
        m_customInfo = new Info.Custom(Tab, row, m_keepSelectBugData.ItemId, m_isBuki);
        m_ItemShopInfo = new ItemShopInfo(map.GetMapper("item_waku_all"), isGuildShop: false, isKakinShop: false, isUseKyouka: true, isShopSell: false);
        ShowPiece(map);
        FindList(map, "buki_ryaku_BTN");
        m_ItemListEmpty.SetEmptyItemText(m_isBuki ? "武器" : "防具");
        ShowList();
        ShowGain();
    }

    void ShowPiece(UiMapper map)
    {
        m_customInfoLayout = new CustomInfoLayout(map.GetMapper("custom_panel"));
        m_customInfoLayout.SetKyoukaSuruActive(true);
        Menu01_ItemBuguKyouka_View.ShowGear(m_customInfoLayout.ListButtonBace!, m_InfoItem, m_keepSelectBugData, m_isBuki);
        m_customInfoLayout.ZenkaijyoButton!.SetOnClickAction(OnClickButtonIkkatu);
        m_customInfoLayout.SetZenkaijyoSpecialKeyX(Layer);
        m_customInfoLayout.KyoukaButton!.SetTextAll("強化する");
        m_customInfoLayout.KyoukaButton.SetOnClickListener(_ => OnClickButtonKyouka());
        InputFocus.SetSpecialKeyActionY(OnClickButtonKyouka, Layer);
        KeySign.Put(m_customInfoLayout.KyoukaButton.Root, PadButton.North);
    }

    protected override void ShowRow(ItemElements element, int index)
    {
        var (item, row) = (m_ItemList[index], element.Row);
        if (IsStone(index))
        {
            row.SetIcon(m_InfoItem.GetIcon(item.ItemId));
            row.SetName(m_InfoItem.GetName(item.ItemId));
            row.SetEquipIcon(false);
            row.SetParam(NoValue);
            row.SetLv(NoValue);
            row.SetLvMax(NoValue);
            row.SetNextName("使用数");
            row.SetNextActive(true);
            // A stone uses the field for progress to the next level as "chosen out of owned", such
            // as 3 of 10.
            row.SetNext(item.BuyCount, item.Amount, isMax: false);
        }
        else
        {
            row.SetNextName("NEXT");
            Menu01_ItemBuguKyouka_View.ShowGear(row, m_InfoItem, item, m_isBuki);
        }
        // Worn gear keeps its box: it can be ticked by hand, and OnClickButtonKyouka asks about it
        // later.
        if (IsStone(index) || IsLocked(index))
            row.SetChkBoxHide();
        else
            row.SetChkBoxIcon(m_InfoItem.IsBuguCheck(index));
        // At the cap, chosen rows stay lit because they can still be taken back.
        row.SetGrayDown(IsCapped && !m_InfoItem.IsBuguCheck(index));
    }

    protected override void ShowSelected()
    {
        m_ItemShopInfo.SetNone(ItemMax == 0);
        if (ItemMax > 0)
            m_ItemShopInfo.SetItem(m_InfoItem, m_ItemList[m_Selected]);
    }

    void ShowGain()
    {
        var (piece, gained) = (m_keepSelectBugData, m_customInfo.custom_add_lv);
        m_customInfoLayout.SetLv(piece.Level + gained);
        // The bonus with the gained levels minus the bonus as it is now, so that only the increase
        // is shown: 46 against 40 gives 6.
        var more = m_InfoItem.GetBuguParamAdd(piece.Amount, m_isBuki, soubi: true, gained) - m_InfoItem.GetBuguParamAdd(piece.Amount, m_isBuki, soubi: true);
        m_customInfoLayout.SetKyoukaAddParamActive(more > 0);
        m_customInfoLayout.SetKyoukaAddParam(more);
        m_customInfoLayout.SetNext(IsCapped ? 0 : m_customInfo.GetCustomNowExp(), m_customInfo.GetCustomNextExp(m_isBuki), m_customInfo.is_custom_add_lv_max);
        m_customInfoLayout.SetNextMaxColor(gained > 0);
        m_customInfoLayout.SetNextColor(m_customInfo.custom_add_exp > 0);
        m_customInfoLayout.ZenkaijyoButton!.SetText(TakesOff ? "全解除" : "全選択");
        m_customInfoLayout.SetZenkaijyoButtonGrayDown(!TakesOff && (IsCapped || !Free.Any()));
        m_customInfoLayout.KyoukaButton!.SetGrayDown(!Chosen.Any());
    }

    void Refresh()
    {
        // One tick can reach or leave the cap and so grey or light other rows; the list is drawn
        // again, at the same selection and scroll position.
        ShowList(m_Selected, Top);
        ShowGain();
    }

    // Choosing

    protected override void Decide()
    {
        Bridge.Sound.PlaySeOK();
        var isChosen = m_InfoItem.IsBuguCheck(m_Selected);
        // The cap refuses only rows that are not chosen, so gear can still be unticked and a
        // number of stones lowered when nothing more fits. The number of stones is not applied
        // here: it comes back through the controller as SetSelectAmount.
        if (!IsStone(m_Selected) && IsLocked(m_Selected))
            Tell("お気に入り登録されているため素材にできません。");
        else if (IsCapped && !isChosen)
            Tell(Enough);
        else if (IsStone(m_Selected))
            Shop.DialogSelectQuantity(null, "使用する個数を選択してください。", [Strengthens, MostStones(m_ItemList[m_Selected]), m_ItemList[m_Selected].BuyCount]);
        else
        {
            Tick(m_Selected, !isChosen);
            Refresh();
        }
    }

    static void Tell(string text) => Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, text);

    /// <summary>
    /// Moves the tick and the gain together. Callers pass only a real change: Decide the opposite
    /// of the present state, and the button for all of them just the rows that differ. Otherwise
    /// one piece would be passed to m_customInfo twice.
    /// </summary>
    void Tick(int row, bool isOn)
    {
        m_InfoItem.SetSoubiCheck(row, isOn);
        m_customInfo.CustomSoubiSelect(m_ItemList[row].ItemId, m_ItemList[row].ItemIndex, m_isBuki, isOn);
    }

    /// <summary>As many as there are, or as gain something. Found by trying.</summary>
    int MostStones(HaveItem stone)
    {
        // Starts at the number already chosen, whose gain m_customInfo already holds. With 10
        // owned, 3 chosen and the cap met at 7, the loop adds 1 four times, and the call after it
        // passes 3 - 7 = -4 to put the gain back. If the cap is already met, the answer is the
        // present number, which can then only be lowered.
        var count = stone.BuyCount;
        for (; count < stone.Amount && !IsCapped; count++)
            m_customInfo.CustomItemSelect(stone.ItemId, m_isBuki, 1);
        m_customInfo.CustomItemSelect(stone.ItemId, m_isBuki, stone.BuyCount - count);
        return count;
    }

    public void SetSelectItemKosuu(int count)
    {
        var stone = m_ItemList[m_Selected];
        // Passes the difference, so BuyCount has to be read before it is overwritten: going from 3
        // to 5 passes 2, and from 3 to 0 passes -3 and clears the tick. m_Selected must still be
        // the stone that the dialog was opened for.
        m_customInfo.CustomItemSelect(stone.ItemId, m_isBuki, count - stone.BuyCount);
        stone.BuyCount = count;
        m_InfoItem.SetSoubiCheck(m_Selected, count != 0);
        Refresh();
    }

    /// <summary>The button for all of them takes the ticks away.</summary>
    bool TakesOff => Gear.Any(m_InfoItem.IsBuguCheck) && (IsCapped || Free.All(m_InfoItem.IsBuguCheck));

    void OnClickButtonIkkatu()
    {
        if (DisableButton)
            return;
        Bridge.Sound.PlaySeOK();
        if (!TakesOff && !Free.Any())
        {
            Tell("素材にする武具が１つもありません。");
            return;
        }
        if (!TakesOff && IsCapped)
        {
            Tell(Enough);
            return;
        }
        // Settled before the loop, since each tick may change what TakesOff answers. With three
        // free pieces, one ticked and no cap, it is false and the other two get ticked; a second
        // press then clears all three.
        var isOn = !TakesOff;
        // Ticking keeps to Free, but clearing goes over Gear, so worn pieces ticked by hand are
        // cleared as well; stones keep their number. IsCapped is asked again at each row, so no
        // more are ticked once the cap is met.
        foreach (var row in (isOn ? Free : Gear).Where(row => m_InfoItem.IsBuguCheck(row) != isOn).ToList())
            if (!isOn || !IsCapped)
                Tick(row, isOn);
        Refresh();
    }

    // Strengthening

    void OnClickButtonKyouka()
    {
        if (DisableButton)
            return;
        Bridge.Sound.PlaySeOK();
        if (!Chosen.Any())
            Tell("素材が１つも選択されていません。");
        else if (!Gains)
            Tell("この素材では、武具は強くなりません。");
        else if (Chosen.Any(row => !IsStone(row) && IsWorn(row)))
            Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select2, "装備中の武具が素材として選択されていますが、強化を行いますか？", Begin, ["強化する", "やめておく"]);
        else
            Begin();
    }

    void Begin()
    {
        // The controller's Step waits for IsWorking, and DisableButton turns away further presses
        // in both button handlers.
        IsWorking = DisableButton = true;
        m_menuEffectCtrl.EfeSetCenter(m_isBuki ? weaponEffects[Tab] : ArmourEffect);
    }

    public bool IsEffectEnd => m_menuEffectCtrl.IsEffectEnd;

    /// <summary>What is chosen makes the piece stronger.</summary>
    bool Gains => m_customInfo.custom_add_lv > 0 || m_customInfo.custom_add_exp > 0;

    public void Work()
    {
        // Clears IsWorking first, so that DestroyBegin does not end the same effect again.
        EndEffect();
        // One flag for each row, 1 for chosen, in the order of m_ItemList; the list must not be
        // sorted or read again after ticking.
        var result = m_customInfo.CustomAction(m_ItemList, [.. Enumerable.Range(0, ItemMax).Select(row => m_InfoItem.IsBuguCheck(row) ? 1 : 0)], m_isBuki);
        Bridge.Instance.SendCommand(ECommand.TabSelect, Layer - 2, [Tab, result]);
    }

    void EndEffect()
    {
        IsWorking = false;
        m_menuEffectCtrl.EffectEnd();
    }

    public override void DestroyBegin()
    {
        // If the screen closes in the middle of the effect, the effect ends but Work is not called
        // from here.
        if (IsWorking)
            EndEffect();
        base.DestroyBegin();
    }

    public override void Setup()
    {
        base.Setup();
        new WayBack([Layer + 1, Layer], [EPrefab.Menu01_ItemBuguKyouka], Done: () =>
        {
            Bridge.Instance.RoREZWakeup(Layer - 1);
            Bridge.Instance.SendCommand(ECommand.TabUtilityUpdate, Layer - 1);
        }).For(Layer);
    }
}

public sealed class Menu02_CustomBugu_Controller : ScreenController<Menu02_CustomBugu_View>
{
    protected override void Step()
    {
        base.Step();
        if (m_View.IsWorking)
            m_Phase = EPhase.Busy;
    }

    protected override void StepBusy()
    {
        if (!m_View.IsEffectEnd)
            return;
        // Has to come before Back, as it still needs the list and ticks of the view.
        m_View.Work();
        Back();
        Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, "武具を強化しました！");
    }

    protected override void RecieveCommand(int command, int[] param)
    {
        if (command == (int)ECommand.SetSelectAmount)
            m_View.SetSelectItemKosuu(param[0]);
        else if (command == (int)ECommand.Back && m_View.IsWorking)
        {
            // Back does not call off the strengthening. It removes the effect, and StepBusy does
            // the work when IsEffectEnd says so.
            Bridge.Sound.PlaySe(ESound.Cancel);
            Bridge.Effect.Destory(); // the piece is done at once
        }
        else
            base.RecieveCommand(command, param);
    }
}
