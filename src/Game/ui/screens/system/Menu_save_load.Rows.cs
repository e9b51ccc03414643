using RoREZ.Parts;
using RoREZ.Utility;
using savelaod_inf;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Menu_save_load;

/// <summary>A slot in the list: its number, the story and the place where it was saved, and how long was played.</summary>
public sealed class SavElements : UiElementsBaseList
{
    const string Empty = "データが存在しません";

    /// <summary>Number, story and place, once plain and once for the selected slot.</summary>
    SceneObject plain = null!, chosen = null!;
    UiText[] plainTexts = [], chosenTexts = [];
    UiStringNumber time = null!;

    protected override void OtherInit()
    {
        (plain, chosen) = (GetObj("text_data"), GetObj("text_data_active"));
        (plainTexts, chosenTexts) = (ElementDescription.Lines(Mapper, "text_data/TEXT", 3), ElementDescription.Lines(Mapper, "text_data_active/TEXT", 3));
        time = new UiStringNumber(Mapper, "TIME/number_TEXT1");
        Cursor = new SelectableCursor(GetImage("CursorSA"), null);
    }

    public void Show(int slot, SaveLoadDat data)
    {
        string[] texts = [$"データ {slot + 1}", Story(data), data.save_ok ? data.map_name! : Empty];
        ElementDescription.Fill(plainTexts, texts);
        ElementDescription.Fill(chosenTexts, texts);
        time.SetTime(data.data_h, data.data_m, data.data_s);
    }

    /// <summary>Where no story is under way only the mark of a finished one is left.</summary>
    internal static string Story(SaveLoadDat data) => data.quest_text!.Length > 0 ? $"{data.clear_save_mark}ストーリー{data.quest_no + 1}" : data.clear_save_mark!;

    public override void SetSelected(bool selected)
    {
        base.SetSelected(selected);
        Cursor!.SetMode(selected ? ECursorMode.Select : ECursorMode.None);
        (plain.Active, chosen.Active) = (!selected, selected);
    }
}

/// <summary>A member of a saved party.</summary>
public sealed class SaveCharaStatus : UiElementsBase
{
    UiImage icon = null!;
    UiStringNumber level = null!;

    protected override void OtherInit()
    {
        icon = GetImage("cha_chip");
        level = new UiStringNumber(Mapper, "number_TEXT1");
    }

    public void Show(Sprite? figure, int lv)
    {
        UiPattern.Show(icon, figure);
        level.SetNumber(lv);
    }
}
