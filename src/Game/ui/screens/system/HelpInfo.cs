/*
 * Shows one page of help as a scrolling list, each line of the page's text becoming one row.
 * Initialize takes the page number from the layer's phase, loads its pictures, and lets Read turn
 * every raw line into a HelpLine, which HelpItem.Show then puts on a row. Turning to a neighbour
 * does not refill the list: it tells the topic list below and changes the screen to the new
 * number. Pictures belong to the Info.Help of this view and are released when it is destroyed.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.HelpInfo;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.HelpInfo
{
    /// <summary>What a line of help shows.</summary>
    /// <param name="Colour">None: that of the template.</param>
    public sealed record HelpLine(string Text, Sprite? Picture, Color? Colour, float Place, bool IsCentred);

    /// <summary>A line, a strip of a picture, or both.</summary>
    public sealed class HelpItem : UiElementsBaseList
    {
        UiText text = null!;
        UiImage picture = null!;
        Color plain;
        /// <summary>
        /// Colour and position as the template has them, read once. Show starts from these and not
        /// from the current values, so showing another line on the same row neither adds up shifts
        /// nor keeps an old colour.
        /// </summary>
        Vector2 place;

        protected override void OtherInit()
        {
            (text, picture) = (GetText("TEXT1"), GetImage("image1"));
            (plain, place) = (text.Color, text.Rect.AnchoredPosition);
        }

        public float FontSize => text.FontSize;

        public void Show(HelpLine line)
        {
            (text.Text, text.Color) = (line.Text, line.Colour ?? plain);
            text.Alignment = line.IsCentred ? TextAlignment.Center : TextAlignment.Left;
            text.Rect.AnchoredPosition = place + new Vector2(line.Place, 0);
            // A line without a picture must switch the image off, or the row would keep the one it
            // showed before.
            picture.Object.Active = line.Picture != null;
            UiPattern.Show(picture, line.Picture);
        }
    }
}

namespace RoREZ
{
    /// <summary>A page of help, to be scrolled. The phase is its number.</summary>
    public sealed class HelpInfo_View : ScreenView
    {
        const char Blank = '\u3000';

        readonly Info.Help m_InfoHelp = new();
        UiScrollListV<HelpItem> m_UiScrollListV = null!;

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("HelpInfo", static () => new HelpInfo_View(), static () => new HelpInfo_Controller());

        protected override void Initialize(UiMapper map)
        {
            UtilityUI.SetTitleText(map, "説　明");
            // Only the low byte of the phase is the page: 259 would give page 3.
            var page = Bridge.Instance.GetPhase(Layer) & 0xFF;
            m_InfoHelp.HelpImageRelease();
            m_InfoHelp.HelpImageSet(page);
            // Both neighbours are prepared, since the player can turn either way from here.
            Info.Help.HelpImagePrepare(Beside(page, 1));
            Info.Help.HelpImagePrepare(Beside(page, -1));
            // The template row is needed before the list exists, because Read works out shifts
            // from its font size.
            var row = map.GetElement<HelpItem>("list/select/help");
            var lines = m_InfoHelp.GetHelpText(page).ConvertAll(line => Read(line, row.FontSize));
            m_UiScrollListV = new UiScrollListV<HelpItem>(map, row, row.Root, lines.Count, -1);
            m_UiScrollListV.SetScrollNoSelected(true);
            m_UiScrollListV.Make(lines.Count, 0, (item, i) => item.Show(lines[i]));
            InputFocus.SetFocusAdd(Layer, m_UiScrollListV, m_UiScrollListV.ScrollRect.Object, static () => { }, isScrollV: true);
            InputFocus.Instance!.FocusSet(m_UiScrollListV);
            InputFocus.SetSpecialKeyActionL(() => Turn(Beside(page, -1)), Layer);
            InputFocus.SetSpecialKeyActionR(() => Turn(Beside(page, 1)), Layer);
        }

        /// <summary>The topic before or after; the last leads to the first.</summary>
        int Beside(int page, int step)
        {
            var topics = m_InfoHelp.HelpMax;
            // Adding the count keeps the sum from going negative: with 12 topics, page 0 and step
            // -1 give 11, and page 11 and step 1 give 0.
            return (page + step + topics) % topics;
        }

        /// <summary>The list of topics follows.</summary>
        void Turn(int page)
        {
            if (DisableButton)
                return;
            // Blocks a second turn while the change to the next page is under way.
            DisableButton = true;
            Bridge.Sound.PlaySe(ESound.Select);
            (Driver.GetView(Layer - 2) as HelpBase_View)?.Choose(page);
            Bridge.Instance.RoREZChange(EPrefab.HelpInfo, Layer, page);
        }

        HelpLine Read(string line, float fontSize)
        {
            // Clear stands for "no colour given". If it is still there after the call, the line
            // gets null and Show uses the template's colour.
            var none = Color.Clear;
            var colour = none;
            var text = m_InfoHelp.GetHelpTextData(line, out var picture, ref colour, out var place, out var alignment);
            var blanks = text.Length - text.TrimEnd(Blank).Length; // they push the text to the left
            // Each full-width blank at the end moves the line left by half the font size, cut to
            // whole units: size 25 with 3 blanks gives 37.5, so 37. The blanks stay in the text,
            // and the shift applies to centred and left-aligned lines alike.
            return new HelpLine(text, picture, colour == none ? null : colour, place - (int)(fontSize * blanks * 0.5f), alignment != 0);
        }

        public override void Run() => m_UiScrollListV.Run();

        public override void DestroyBegin()
        {
            // The rows go first, then the pictures they were showing.
            m_UiScrollListV.DestroyList();
            m_InfoHelp.HelpImageRelease();
        }
    }

    public sealed class HelpInfo_Controller : ScreenController<HelpInfo_View>
    {
        /// <summary>The topics come back as they were.</summary>
        protected override void Back()
        {
            m_Phase = EPhase.Exit;
            Bridge.Sound.PlaySe(ESound.Cancel);
            Common.ClosePage(Layer, EPrefab.HelpBase);
        }
    }
}
