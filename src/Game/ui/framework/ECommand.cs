namespace RoREZ.Config;

/// <summary>What one screen, or the core, tells the controller of another.</summary>
public enum ECommand
{
    None = -1,
    Back, BattleTurnStart, TabSelect, TabActive, TabType, TabInfoEnable, TabInfoDisable, TabUtilityUpdate, TabFocusSet,
    TabFocusDelete, TabAdd, TabSelectMode, CockpitSelect, CockpitHide, CockpitUpdate, CockpitEfeReq, CockpitChara, SelectItemID,
    SelectEquip, ResetEquip, ChangeEquip, ChangeFormation, ChangeWeapon, ChangeArmor, NotItemLIstUpdate, ItemLIstUpdate,
    ChangeGuide, TopSetBalloon, TopSetInfo, GatyaButtonUpdate, SetCustomDisNum, TboxKeySelect, ShopBuyNumSet, NameInputSelect,
    PremiumPassBuy, BtlHeaderActive, BtlJinkeiDescSet, BtlKoyuuGrayDown, BtlResultLvActive, BtlJinkeiGrayDown,
    BtlCommandPosInit, BtlCommandPushInit, BtlCockMoveCancel, SetSelectAmount, TopCharaDataUpdate, TopQuestDataUpdate,
    TopMenuMoveInit, CockpitChange, OptPadSettingEnd, AllSakusenCancel, RankUpCount, CookingDataSet,
}
