using System.Numerics;
using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ
{
    /// <summary>
    /// What the party found in a treasure box. The game leads the message: it turns the pages, offers the choice when there is no
    /// room, and ends the screen. The phase is the item; more bits tell that it does not fit.
    /// </summary>
    public sealed class Game02_tbox00_View : ViewBase
    {
        /// <summary>A part of the phase: the item; there is no room for it, and the party chooses what becomes of it; there is none, without a choice.</summary>
        public const int Item = 0xFFF, NoRoom = 0x1000, NoRoomForKind = 0x2000;

        const float LineHeight = 38, MarkBelow = 20;

        readonly Info.Item m_InfoItem = new();
        readonly Info.System m_InfoSystem = new();

        UiText[] lines = [];
        UiRect m_Root = null!, mark = null!;
        UiImage icon = null!;
        UiText? m_TboxText;
        Valtena.Engine.SceneObject m_DialogYN = null!;
        float m_CursorPosY;

        /// <summary>The message that is shown now, as the game keeps it.</summary>
        string? shown;

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Game02_tbox00", static () => new Game02_tbox00_View(), static () => new Game02_tbox00_Controller(),
                static () =>
                [
                    new(70) { Prepare = static core => core.gameLibWork.scr_msg[0] = "夜明けの剣を手に入れた！" },
                    new(2) { Prepare = static core => core.gameLibWork.scr_msg[0] = "荷物がいっぱいで、持ちきれない。" },
                ]);

        /// <summary>There will be a choice, and it is there.</summary>
        public bool HasChoice { get; private set; }

        public bool IsChoosing { get; private set; }

        /// <summary>To throw it away, to put everything back.</summary>
        public UiButtonExt[] YesNoButton { get; private set; } = [];

        protected override void Initialize(UiMapper map)
        {
            var phase = Bridge.Instance.GetPhase(Layer) | Bridge.Instance.GetParam(Layer, 0);
            var item = phase & Item;
            HasChoice = (phase & NoRoom) != 0;
            UiPattern.LoadTexture(UiPattern.Icons);
            m_Root = map.Get<UiRect>("./dialog_tbox");
            lines = [.. Enumerable.Range(1, 3).Select(line => map.Get<UiText>($"./dialog_tbox/TEXT{line}"))];
            icon = map.Get<UiImage>("./dialog_tbox/item_icon");
            UiPattern.Show(icon, m_InfoItem.GetIcon(item));
            m_DialogYN = map.Get("dialogYN");
            string[] paths = ["SelectYesBTN/SelectYesButton", "SelectNoBTN/SelectNoButton"];
            YesNoButton = [.. paths.Select((path, i) => new UiButtonExt(map.Get(path), i, map.GetMapper(path)))];
            if ((phase & (NoRoom | NoRoomForKind)) == 0 && (m_InfoItem.IsWeapon(item) || m_InfoItem.IsArmor(item)))
                ShowGear(map, item);
            mark = map.Get<UiRect>("./Textpush");
            m_CursorPosY = m_Root.AnchoredPosition.Y - m_Root.Height / 2 + MarkBelow;
            TextPushAnimetion(0);
            Bridge.Menu.SyousaiSel = 0;
            UtilityUI.TapBackShadowInit(map, GoOn);
            ShowMessage();
        }

        /// <summary>The game takes a tap for the wish to read on.</summary>
        void GoOn()
        {
            if (!Driver.m_isNextSelect || IsChoosing)
                return;
            Bridge.Menu.SyousaiSel = 1;
            Driver.m_isNextSelect = false;
        }

        void ShowGear(UiMapper map, int item)
        {
            var isWeapon = m_InfoItem.IsWeapon(item);
            m_Root.Object.Active = false;
            m_Root = map.Get<UiRect>("takarabako_weapon");
            m_Root.Object.Active = true;
            m_TboxText = map.Get<UiText>("weapon_setumei/TEXT1");
            var row = new BuguListButton(map.GetMapper("buki_ryaku_BTN/bugu_BTN"));
            row.SetIcon(m_InfoItem.GetIcon(item));
            row.SetName(m_InfoItem.GetName(item));
            row.SetParam(m_InfoItem.GetBuguBaseParam(item, isWeapon));
            row.SetParamName(isWeapon ? "ATK" : "DEF");
            row.SetHaveValueActive(false);
            var graphics = new List<UiGraphic>();
            map.Get("buki_ryaku_BTN").CollectInTree(graphics, includeInactive: true);
            graphics.ForEach(static graphic => graphic.IsHitTarget = false); // it is only shown here: a click on it leads on, too
            ShowWearers(map, item, isWeapon);
        }

        /// <summary>Everybody who can wear it, and by how much it is better or worse than what he wears.</summary>
        void ShowWearers(UiMapper map, int item, bool isWeapon)
        {
            const string Faces = "set_013";
            const int FirstFace = 12;
            var party = new Info.Char(Info.Char.Now, -1, isLoad: false);
            var wearers = Enumerable.Range(0, party.MemberMax).Select(member => party.GetPartyMemberInfo(member)).Where(member => m_InfoItem.IsItemEquipment(item, member.ChrNo)).ToList();
            UiPattern.LoadTexture(Faces);
            CreateLayout<UiElementsBase>(map, "soubi/cha", wearers.Count, (cell, i) =>
            {
                var change = m_InfoItem.GetSoubiAddStatus(wearers[i].ChrNo, item);
                var difference = isWeapon ? change.Atk : change.Def;
                UiPattern.Show(cell.GetImage("kao"), UiPattern.GetSprite(Faces, FirstFace + wearers[i].ChrNo));
                var text = cell.GetText("TEXT1");
                text.Text = difference switch { > 0 => $"＋{difference}", < 0 => $"－{-difference}", _ => "±0" };
                text.Color = UtilityUI.Int2Color(difference switch { > 0 => 0x9CF08C, < 0 => 0xFF9A8C, _ => 0xFFFFFF }, 255);
            });
        }

        /// <summary>Shows the game's message, whenever it is another one.</summary>
        public void ShowMessage()
        {
            if (ReferenceEquals(shown, Bridge.app.scr_msg[0]))
                return;
            var texts = m_InfoItem.GetTboxText().Marked;
            if (shown != null && Array.TrueForAll(texts, string.IsNullOrEmpty))
                return; // the last page stays until the window closes
            shown = Bridge.app.scr_msg[0];
            if (m_TboxText != null)
            {
                m_TboxText.Text = texts.Length > 0 ? WithColours(texts[0]) : "";
                return;
            }
            var count = Math.Min(texts.Length, lines.Length);
            for (var i = 0; i < lines.Length; i++)
            {
                lines[i].Text = i < count ? WithColours(texts[i]) : "";
                lines[i].Rect.AnchoredPosition = new Vector2(0, ((count - 1) / 2f - i) * LineHeight);
            }
            icon.Object.Active = count > 0 && !m_InfoSystem.BoxKaraChk();
            icon.Rect.AnchoredPosition = lines[0].Rect.AnchoredPosition - new Vector2((lines[0].RenderedSize.X + icon.Rect.Width) / 2 + 10, 0);
        }

        /// <summary>Names stand between two signs and have the colour of important words.</summary>
        static string WithColours(string line)
        {
            var parts = line.Split('%');
            for (var i = 1; i < parts.Length; i += 2)
                parts[i] = $"<color=#ffe27a>{parts[i]}</color>";
            return string.Concat(parts);
        }

        /// <summary>The mark that asks for the next page bobs.</summary>
        public void TextPushAnimetion(float offset) => mark.AnchoredPosition = mark.AnchoredPosition with { Y = m_CursorPosY - offset };

        /// <summary>The buttons take the place of the message, once the picture has been held for a moment.</summary>
        public void ShowChoice()
        {
            if (!HasChoice || IsChoosing)
                return;
            IsChoosing = true;
            Bridge.Instance.SetNotFlipWait(2, () => Show(isChoice: true));
        }

        public void ShowNextMessage()
        {
            (HasChoice, IsChoosing) = (false, false);
            ShowMessage();
            Show(isChoice: false);
        }

        void Show(bool isChoice)
            => (m_DialogYN.Active, m_Root.Object.Active, mark.Object.Active) = (isChoice, !isChoice, !isChoice);

        public void SetCursor(int index)
        {
            foreach (var button in YesNoButton)
                button.SetCursor(button.Id == index);
        }
    }

    public sealed class Game02_tbox00_Controller : ControllerBase
    {
        /// <summary>How the game tells that the player went on: by a key; that he answered by a key; by a tap.</summary>
        const int KeyOn = 0, KeyAnswer = 1, TapOn = 3;

        const int Pending = 99, NextMessage = 1;

        readonly Info.System m_InfoSystem = new();

        /// <summary>An answer was given; the game's next message is awaited.</summary>
        bool m_TboxMsgWait;

        int m_Cursor = -1;

        Game02_tbox00_View View => (Game02_tbox00_View)ViewBase!;

        protected override void Setup()
        {
            foreach (var button in View.YesNoButton)
                button.SetOnClickListener(Answer);
        }

        protected override void Run()
        {
            if (!View.IsChoosing)
                View.ShowMessage();
            else if (m_TboxMsgWait)
                WaitForMessage();
            else if (m_InfoSystem.GetScrMsgCursor() is var cursor && cursor != m_Cursor)
            {
                m_Cursor = cursor;
                if (m_InfoSystem.GetScrMsgCursorActive(cursor))
                    View.SetCursor(cursor);
            }
            View.TextPushAnimetion(m_InfoSystem.GetCursorMove());
        }

        void WaitForMessage()
        {
            if (m_InfoSystem.GetScrMsgWait() != NextMessage)
                return;
            m_TboxMsgWait = false;
            View.ShowNextMessage();
        }

        void Answer(int index)
        {
            if (m_TboxMsgWait)
                return;
            m_InfoSystem.SetTboxAnswer(index + 1);
            View.SetCursor(index);
            m_TboxMsgWait = true;
        }

        protected override void RecieveCommand(int command, int[] param)
        {
            if (command != (int)ECommand.TboxKeySelect)
                return;
            switch (param[0])
            {
                case TapOn:
                    View.ShowChoice();
                    break;
                case KeyAnswer:
                    m_TboxMsgWait = true;
                    break;
                case KeyOn:
                    View.ShowChoice();
                    m_InfoSystem.SetTboxAnswer(Pending);
                    break;
            }
        }
    }
}
