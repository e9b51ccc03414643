/*
 * Fills the panel that describes one quest, of the story or a side quest. The outer class holds
 * the number, the name and the notice for an empty list, and passes all else on to two blocks,
 * each over a fragment of its own. SetQuestInfoActive shows one block and hides the other; the
 * setters do not check which one is visible. The side quest's block wraps a QuestInfoData of its
 * own, so both kinds share the code for their lines. OtherInit has to run before any setter, as it
 * fetches the widgets they write to.
 */
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>The panel beside a list of quests: number and name, then the lines of the story or those of a side quest.</summary>
public sealed class QuestInfo : UiElementsBase
{
    UiText m_questName = null!, m_questNoText = null!, m_questEmptyText = null!;
    QuestInfoData m_questInfoData = null!;
    QuestInfoDataSub m_questInfoDataSub = null!;
    SceneObject m_EmptyObj = null!;

    public QuestInfo() { }

    public QuestInfo(UiMapper mapper) : base(mapper) { }

    protected override void OtherInit()
    {
        (m_questNoText, m_questName) = (GetText("category1/TEXT1"), GetText("category1/TEXT2"));
        (m_EmptyObj, m_questEmptyText) = (GetObj("empty_scenario"), GetText("empty_scenario/TEXT1"));
        m_questInfoData = Mapper.GetElement<QuestInfoData>("story_naiyou");
        m_questInfoDataSub = Mapper.GetElement<QuestInfoDataSub>("sub_quest_naiyou");
    }

    public void SetQuestNoText(string text) => m_questNoText.Text = text;

    public void SetQuestName(string name) => m_questName.Text = name;

    /// <summary>Shows the story; otherwise the side quest.</summary>
    public void SetQuestInfoActive(bool active)
    {
        m_questInfoData.Root.Active = active;
        m_questInfoDataSub.Root.Active = !active;
    }

    /// <summary>
    /// False brings the story back; it does not hide both blocks.
    /// </summary>
    public void SetQuestInfoSubActive(bool active) => SetQuestInfoActive(!active);

    /// <summary>
    /// Switches the notice alone. Unlike SetDescriptionEmpty, it leaves the texts and both blocks
    /// as they are.
    /// </summary>
    public void SetEmptyActive(bool active) => m_EmptyObj.Active = active;

    public void SetEmptyText(string text) => m_questEmptyText.Text = text;

    /// <summary>There is no quest to describe. What was written does not come back with the next one.</summary>
    public void SetDescriptionEmpty(bool active)
    {
        // Only true wipes the texts. With false the notice goes, but number and name stay blank
        // until they are set again.
        if (active)
            m_questNoText.Text = m_questName.Text = "";
        SetEmptyActive(active);
        // Both blocks follow, not just the visible one, so a later switch between them brings up
        // no text of a former quest.
        m_questInfoData.SetDescriptionEmpty(active);
        m_questInfoDataSub.SetDescriptionEmpty(active);
    }

    // Of the story
    public void SetQuestPlace(string text) => m_questInfoData.SetQuestPlace(text);
    public void SetQuestMokuteki(string text) => m_questInfoData.SetQuestMokuteki(text);
    public void SetQuestSetumei(IReadOnlyList<string> lines, bool colorChg) => m_questInfoData.SetQuestSetumei(lines, colorChg);

    // Of a side quest
    public void SetSubQuestHousyuu3Sub(string text) => m_questInfoDataSub.SetSubQuestHousyuu3(text);
    public void SetSubQuestToubatuCountSub(string text) => m_questInfoDataSub.SetSubQuestToubatuCount(text);
    public void SetQuestSetumeiSub(IReadOnlyList<string> lines) => m_questInfoDataSub.SetQuestSetumei(lines);
    public void SetButtonText(string text) => m_questInfoDataSub.SetButtonText(text);
    public void SetButtonGrayDown(bool active) => m_questInfoDataSub.SetButtonGrayDown(active);
    public void SetButtonActive(bool active) => m_questInfoDataSub.SetButtonActive(active);
    public void SetOnClickListener(Action<int> action) => m_questInfoDataSub.SetOnClickListener(action);

    /// <summary>Seven lines and two more: place and goal, or reward and count.</summary>
    public sealed class QuestInfoData : UiElementsBase
    {
        const int Lines = 7;

        UiText[] m_questSetumei = [];
        UiText m_questPlace = null!, m_questMokuteki = null!;
        SceneObject m_questWakuLine = null!;

        public QuestInfoData() { }

        public QuestInfoData(UiMapper mapper) : base(mapper) { }

        protected override void OtherInit()
        {
            m_questSetumei = ElementDescription.Lines(Mapper, "category2/TEXT", Lines);
            (m_questPlace, m_questMokuteki) = (GetText("category2/TEXT8"), GetText("category2/TEXT9"));
            m_questWakuLine = GetObj("./line");
        }

        public void SetQuestPlace(string text) => m_questPlace.Text = text;

        public void SetQuestMokuteki(string text) => m_questMokuteki.Text = text;

        /// <summary>Lines that are not given keep their text.</summary>
        /// <param name="colorChg">The last line stands out.</param>
        public void SetQuestSetumei(IReadOnlyList<string> lines, bool colorChg)
        {
            // Stops at the shorter of the two, so an eighth line is dropped instead of running
            // past the array.
            for (var i = 0; i < Math.Min(lines.Count, Lines); i++)
                m_questSetumei[i].Text = lines[i];
            // Colour and alignment are written on each call, so a line that stood out for the last
            // quest goes back to white and top left. It is the seventh text that changes, even if
            // fewer lines were given.
            var last = m_questSetumei[^1];
            (last.Color, last.Alignment) = colorChg ? (Bridge.COLOR_MAGENTA, TextAlignment.TopRight) : (Bridge.COLOR_WHITE, TextAlignment.TopLeft);
        }

        public void SetDescriptionEmpty(bool active)
        {
            m_questWakuLine.Active = !active;
            // With false only the dividing line returns. Texts are not touched, so they may be
            // written before or after this call.
            if (!active)
                return;
            m_questPlace.Text = m_questMokuteki.Text = "";
            foreach (var line in m_questSetumei)
                line.Text = "";
        }
    }

    /// <summary>A side quest also has a reward, and a button that brings the party to whoever asks for help.</summary>
    public sealed class QuestInfoDataSub : UiElementsBase
    {
        SceneObject m_questWakuLine = null!;
        UiText m_housyuuText = null!;
        UiButtonExt m_idouButton = null!;
        QuestInfoData m_questInfoDataBace = null!;

        public QuestInfoDataSub() { }

        public QuestInfoDataSub(UiMapper mapper) : base(mapper) { }

        protected override void OtherInit()
        {
            m_questWakuLine = GetObj("./line2");
            m_housyuuText = GetText("housyuu_text");
            // A fixed heading, written once: the empty state hides it but does not wipe it.
            m_housyuuText.Text = "報　酬";
            m_idouButton = new UiButtonExt(GetObj("irai_idou_only_sc_button"), 0, GetMapper("irai_idou_only_sc_button"));
            // Built on this block's own mapper, so the same paths find the side quest's texts and
            // its "./line", not those of the story.
            m_questInfoDataBace = new QuestInfoData(Mapper);
        }

        /// <summary>
        /// The reward takes the text that holds the place in a story quest, TEXT8; the count below
        /// takes that of the goal, TEXT9.
        /// </summary>
        public void SetSubQuestHousyuu3(string text) => m_questInfoDataBace.SetQuestPlace(text);

        public void SetSubQuestToubatuCount(string text) => m_questInfoDataBace.SetQuestMokuteki(text);

        public void SetQuestSetumei(IReadOnlyList<string> lines) => m_questInfoDataBace.SetQuestSetumei(lines, false);

        public void SetButtonText(string text) => m_idouButton.SetTextAll(text);

        public void SetButtonGrayDown(bool active) => m_idouButton.SetGrayDown(active, false);

        public void SetButtonActive(bool active) => m_idouButton.SetActive(active);

        public void SetOnClickListener(Action<int> action) => m_idouButton.SetOnClickListener(action);

        public void SetDescriptionEmpty(bool active)
        {
            m_questInfoDataBace.SetDescriptionEmpty(active);
            // False turns the button's root on again, whatever its state was, so a button that is
            // to stay hidden has to be hidden after this call.
            m_questWakuLine.Active = m_housyuuText.Object.Active = m_idouButton.Root.Active = !active;
        }
    }
}
