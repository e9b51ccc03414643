using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A trophy: what it is for, what it brings and how far it is. Its button lies in it.</summary>
public class UiTrophy : UiElementsBaseMove
{
    /// <summary>A title in one line (the third text), or in two.</summary>
    UiText[] m_Title = [], m_ActiveTitle = [];

    SceneObject m_TitleObj = null!, m_ActiveTitleObj = null!;

    public UiTrophy() { }

    public UiTrophy(UiMapper mapper) : base(mapper) { }

    /// <summary>Where the parts lie, and the object with the button.</summary>
    private protected virtual (string Parts, SceneObject Button) Place => ("select_button/", GetObj("select_button"));

    /// <summary>A number of the owner's choice.</summary>
    public int ClearData { get; set; }

    protected override void OtherInit()
    {
        var parts = Place.Parts;
        (m_TitleObj, m_ActiveTitleObj) = (GetObj(parts + "title1"), GetObj(parts + "title2"));
        (m_Title, m_ActiveTitle) = (TitleOf("title1"), TitleOf("title2"));
        GetText(parts + "comment/item/TEXT1").Text = "報酬：";
        GetText(parts + "comment/progress/TEXT1").Text = "進捗：";
        var mark = GetImage(parts + "CursorSA");
        Cursor = new SelectableCursor(mark, mark);
        Button = Place.Button.Get<UiButtonPart>();
        SetSelected(false);

        UiText[] TitleOf(string title) => [.. Enumerable.Range(1, 3).Select(line => GetText($"{parts}{title}/TEXT{line}"))];
    }

    public override void SetSelected(bool selected)
    {
        base.SetSelected(selected);
        Cursor!.SetMode(selected ? ECursorMode.Select : ECursorMode.None);
        (m_TitleObj.Active, m_ActiveTitleObj.Active) = (!selected, selected);
    }

    /// <param name="text2">Empty: the title has one line.</param>
    public void SetTitle(string text, string text2)
    {
        foreach (var title in (ReadOnlySpan<UiText[]>)[m_Title, m_ActiveTitle])
        {
            (title[0].Text, title[1].Text, title[2].Text) = text2.Length == 0 ? ("", "", text) : (text, text2, "");
            foreach (var line in title)
                line.Object.Active = line.Text.Length > 0;
        }
    }

    public void SetRewardText(string text) => GetText(Place.Parts + "comment/item/TEXT2").Text = text;

    public void SetProgressText(string count, string max)
        => (GetText(Place.Parts + "comment/progress/TEXT2").Text, GetText(Place.Parts + "comment/progress/TEXT4").Text) = (count, max);

    public void SetStar(bool isFull)
    {
        GetObj(Place.Parts + "comment/progress/progress_icon/full").Active = isFull;
        GetObj(Place.Parts + "comment/progress/progress_icon/none").Active = !isFull;
    }

    public void IsActiveClearIcon(bool active) => GetObj(Place.Parts + "comment/clear_icon").Active = active;

    public void SetOnClickAction(Action<int> action) => Button!.Clicked.Add(_ => action(Id));

    /// <summary>Nobody hears its clicks any more.</summary>
    public void Deactivate() => Button!.Clicked.Clear();
}
