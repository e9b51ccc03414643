namespace RoREZ.Config;

/// <summary>The dialogs, in the order of the template table.</summary>
public enum EDialog
{
    None = -1,
    Dialog_Text, Dialog_Select2, Dialog_Select3, Dialog_Select_Amount, Dialog_Status_Name02, Dialog_Shop_Item,
    Dialog_Himitu_Open, ___Empty_01___, Dialog_Gatya_Share, Dialog_Save_First, Dialog_Chart03, Dialog_Select_Quantity,
    Dialog_Clear_Save_Text, Dialog_Houjyu_Skill_Check, Dialog_Houjyu_Info_Check, Dialog_Houjyu_Have_List_Check, Dialog_Share,
    Dialog_Cooking,
}
