namespace RoREZ.Config;

/// <summary>The screens. Their order is the order of the template table; their names are the stems of view and controller classes.</summary>
public enum EPrefab
{
    None = -1,
    Menu_Base, Menu00_TOP, ___Empty_02___, Menu04_Status_00, Dialog_Status_Name02, Btl00_BASE, Btl00_TOP, Option00, HelpBase,
    HelpInfo, Menu01_item, Menu02_skill, Kenri, Btl07_Result, Menu11_Sitisei, Menu11_Shop, Menu01_itemShop, Menu08_Quest,
    Menu03_Equip, Menu07_Book, Menu09_Strategy, Menu_save_load, Menu06_Trophy, MenuSystemTab, Menu_ComTab, Menu08_Info,
    Menu12_BtlPass00, Menu01_itemKyouka, Menu01_ItemBugu, Menu01_ItemArm, Menu01_ItemAce, Menu01_ItemEve, Menu01_itemHoujyu,
    Menu01_ItemUse_Stat, Menu01_ItemUse_All, Menu09_strategy02, Menu12_BtlPass_LvUp, Menu12_BtlPass01, Btl07_Result01,
    Menu03_Equip01, Menu11_CustomMagyoku, Menu00_Option02_Pad, Menu01_ItemBuguKyouka, Menu01_ItemBuguShop,
    Menu05_CustomMan_Item, Title06_newgame00, ___Empty_03___, Game01_Arena, Game01_Arena02, Menu11_ShopGatya_Top,
    Menu11_ShopGatya_Help, Menu11_ShopGatya_Efe, Menu11_ShopGatya_Res, Menu11_ShopRoulette, Menu11_ShopRoulette_Help,
    Menu08_Rireki, Menu11_ShopHimitu, Menu11_ShopHimitu_Help, Menu11_Relic, Game02_tbox00, Game01_Walk, Menu08_Quest01,
    Menu02_skillTree, Menu06_Hatake, Menu02_CustomBugu, Btl03_GameOver, Menu_Quest_Order, Menu09_Strategy04, Menu_Jinkei,
    Menu09_strategy03, Menu09_strategy05, Menu_Equip_Houjyu_Top, Menu_Houjyu_Kyouka_Top, Menu01_ItemHoujyuKyouka,
    Menu01_itemHoujyuShop, Menu_Houjyu_Decomposition, Menu00_Option02_Quality, Game01_Call, Menu06_Cooking_Recipe,
    Menu06_Cooking_Creative, Menu06_Recipe_Select, Menu09_Doll_Equip, Menu09_Doll_Equip01, Menu02_skill01, Menu_Craft,
    Menu_Craft_Amount, Menu00_Option02_Buttons,
}
