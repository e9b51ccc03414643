using System.Numerics;
using System.Runtime.CompilerServices;
using DollSystem;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Btl00_BASE
{
    /// <summary>A number that jumps when it rises: the hits in a row, and what they have taken.</summary>
    public sealed class RisingCount(SceneObject all, UiRect digits, Action<long> write)
    {
        const int Frames = 3;
        const float Jump = 0.6f;

        long shown;

        /// <summary>Falling back changes nothing until it begins anew.</summary>
        public void Show(gameSystem.RisingNumber now)
        {
            if (now.Value > shown || (now.Value == 0 && shown > 0))
            {
                write(shown = now.Value);
                all.Active = now.Value > 0;
            }
            if (all.Active)
                digits.LocalScale = new Vector2(1 + Jump * Math.Clamp(now.Timer / (float)Frames, 0, 1));
        }

        public void Hide() => Show(default);
    }

    /// <summary>The party's formation: a name and three lines.</summary>
    public sealed class JinkeiInfo : UiElementsBase
    {
        readonly Info.Jinkei formations = new();
        UiText[] lines = [];
        int shown = -1;

        protected override void OtherInit() => lines = [.. Enumerable.Range(1, 4).Select(line => GetText($"TEXT{line}"))];

        public void Show(bool isWanted)
        {
            var formation = Bridge.Battle.BtlNowJinkeiID;
            Root.Active = isWanted && formation != 0 && Bridge.Battle.IsValidJinkei();
            if (!Root.Active || formation == shown)
                return;
            shown = formation;
            var description = formations.GetJinkeiDescription(formation);
            lines[0].Text = formations.GetJinkeiName(formation);
            for (var line = 1; line < lines.Length; line++)
            {
                lines[line].Text = line <= description.Count ? description[line - 1] : "";
                lines[line].Color = Layout.GetFontColor(!Bridge.Battle.BtlUseJinkei);
            }
        }
    }

    /// <summary>What happens, in one line or two: as wide as the text, with an icon for what is used.</summary>
    public sealed class Message : UiElementsBase
    {
        const float Margin = 30, IconRoom = 48, Narrowest = 300, Aside = 190, Edge = 6;

        static readonly int[] icons = [301, 302, 303, 304, 305, 319, 320, 338, 238];

        readonly List<UiText> lines = [];
        UiImage icon = null!;
        UiGroup group = null!;
        SceneObject? readOn;
        int shownIcon = -1;

        protected override void OtherInit()
        {
            group = Root.Add<UiGroup>();
            icon = GetImage("item_icon");
            icon.Object.Active = false;
            readOn = Mapper.TryFind("read_on");
            for (var line = 1; Mapper.TryFind<UiText>($"TEXT{line}") is { } text; line++)
                lines.Add(text);
            Root.Active = false;
        }

        /// <summary>Its words stand for a moment longer, but nobody can read on.</summary>
        public void Stay(float opacity)
        {
            group.Alpha = opacity;
            readOn?.Active = false;
        }

        /// <summary>In every frame; only what has changed is set.</summary>
        public void Show(List<string> texts, List<int> colors, int number)
        {
            Root.Active = true;
            group.Alpha = 1;
            readOn?.Active = Bridge.Battle.CanReadOn;
            var isNew = shownIcon != number;
            if (isNew)
            {
                shownIcon = number;
                icon.Object.Active = (uint)number < (uint)icons.Length;
                if (icon.Object.Active)
                    UiPattern.Show(icon, UiPattern.GetSprite(UiPattern.Battle, icons[number]));
            }
            for (var line = 0; line < lines.Count; line++)
            {
                var color = Color.FromRgb(colors[line]);
                if (lines[line].Color != color)
                    lines[line].Color = color;
                if (lines[line].Text == texts[line])
                    continue;
                lines[line].Text = texts[line];
                isNew = true;
            }
            if (isNew)
                Fit();
            var place = Root.Get<UiRect>()!;
            place.AnchoredPosition = place.AnchoredPosition with { X = Bridge.Battle.IsMessageAside ? Math.Min(Aside, RoomBeside(place)) : 0 };
        }

        /// <summary>How far it can go to the right: players give their party long names.</summary>
        static float RoomBeside(UiRect place) => (place.Object.Parent!.Get<UiRect>()!.Width - place.Width) / 2 - Edge;

        void Fit()
        {
            var left = icon.Object.Active ? Margin + IconRoom : Margin;
            var widest = 0f;
            foreach (var line in lines)
            {
                line.Alignment = icon.Object.Active ? TextAlignment.Left : TextAlignment.Center;
                line.Rect.OffsetMin = line.Rect.OffsetMin with { X = left };
                widest = Math.Max(widest, line.RenderedSize.X);
            }
            Root.Get<UiRect>()!.SetSize(Math.Max(Narrowest, left + widest + Margin), null);
        }
    }
}

namespace RoREZ
{
    using Btl00_BASE;

    /// <summary>What stands over a fight all the time: the strip of turns, the party's panels, messages and counts.</summary>
    public sealed class Btl00_BASE_View : ViewBase
    {
        /// <summary>Seconds in which strip and panels come in.</summary>
        const float ComesIn = 0.2f;

        /// <summary>A tenth of the way in each frame: HP and GP count, and their bars move.</summary>
        const int Counts = 10;

        /// <summary>Below so many tenths of his HP a member's bar is red.</summary>
        const int LowTenths = 3;

        static readonly int[] conditions = [230, 232, 234, 237, 229, 231, 233, 235, 237, 238, 281, 282, 283, 284, 285, 286, 287, 288, 289, 290, 313, 314],
            changes = [239, 240, 241, 242, 243, 259, 260, 261, 262, 263], greatChanges = [291, 292, 293, 294, 295, 296, 297, 298, 299, 300];

        readonly Info.Char party = new(Info.Char.Now, -1, isLoad: true);
        readonly Message[] messages = new Message[2];
        List<UiCockpit> cockpits = [];
        UiButtonPart[] panels = [];
        (int Hp, int Gp)[] shownPoints = [];
        (UiImage Bar, Sprite? Usual, Sprite? Low)[] healthBars = [];
        UiActQueTbl strip = null!;
        UiFoes foes = null!;
        SceneObject header = null!, chart = null!;
        UiButton auto = null!, speed = null!;
        SceneObject autoBegins = null!, autoEnds = null!;
        (bool? IsAuto, int Speed) shownAside = (null, -1);
        int framesSinceAuto;
        (string? First, string? Second) told;
        int framesTold;
        float leftOfMessage;
        RisingCount hits = null!, damage = null!;
        JinkeiInfo formation = null!;
        UiRect row = null!;
        float rowEnd, rowStart;
        int chosen = -1, newcomers;

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Btl00_BASE", static () => new Btl00_BASE_View(), static () => new Btl00_BASE_Controller(),
                static () => [new() { Layer = 3, Prepare = Examples.ExampleParty.Fight }]);

        protected override void Initialize(UiMapper map)
        {
            UiPattern.LoadTexture(UiPattern.Battle);
            header = map.Get("btl_header_layout");
            strip = new UiActQueTbl(map.GetMapper("btl_header_layout/activebar"));
            foes = map.GetElement<UiFoes>("foes");
            for (var i = 0; i < messages.Length; i++)
                messages[i] = map.GetElement<Message>($"btl_header_layout/message{i + 1}");
            formation = map.GetElement<JinkeiInfo>("formation_info");
            chart = map.Get("btl_header_layout/icon_4sukumi");
            auto = new UiButton(map.Get("auto_sc_button"), BtlButton.Auto);
            (autoBegins, autoEnds) = (map.Get("auto_sc_button/icon"), map.Get("auto_sc_button/stop"));
            auto.SetOnClickListener(button =>
            {
                const int DoubleClick = 24;
                if (framesSinceAuto < DoubleClick)
                    return; // its second half would take back what the first one did
                if (Bridge.Battle.IsAuto)
                    Bridge.Battle.EndAutoBattle();
                else
                    Bridge.Battle.PressAside(button);
            });
            speed = new UiButton(map.Get("speed_sc_button"), BtlButton.Speed);
            speed.SetOnClickListener(Bridge.Battle.PressAside);
            KeySign.Put(speed.Root, PadButton.LeftShoulder);
            KeySign.Put(auto.Root, PadButton.RightShoulder);
            FindCounts(map);
            MakePanels(map);
        }

        void FindCounts(UiMapper map)
        {
            const int Digits = 4;
            map = map.GetMapper("btl_header_layout");
            var digits = CreateLayout<UiElementsBase>(map, "hit_count/hit_number/number", Digits).ConvertAll(static digit => digit.Mapper.Root);
            var number = new UiNumber([.. digits], UiNumberResource.GetBtlSmlSprite(), timeInit: false);
            hits = new(map.Get("hit_count"), map.Get<UiRect>("hit_count/hit_number"), value => number.SetNumberL(value));
            var total = new UiStringNumber(map, "damage_count/number_TEXT1");
            damage = new(map.Get("damage_count"), map.Get<UiRect>("damage_count/number_TEXT1"), value => total.SetNumberL(value));
            foreach (var count in (ReadOnlySpan<string>)["hit_count", "damage_count"])
                map.Get(count).Active = false;
        }

        void MakePanels(UiMapper map)
        {
            const float Signs = 46; // conditions stand above the panels, and are seen before them otherwise
            var (condition, change, greatChange) = (Pictures(conditions), Pictures(changes), Pictures(greatChanges));
            cockpits = CreateLayout<UiCockpit>(map, "cockpit/cha_waku", party.MemberMax);
            Layout.CenteringH(cockpits, 0, -1);
            panels = [.. cockpits.Select(static cockpit => cockpit.Root.Get<UiButtonPart>()!)];
            OfferPanels(false);
            shownPoints = new (int, int)[cockpits.Count];
            healthBars = [.. cockpits.Select(static cockpit => cockpit.GetImage("HPMP_status_set/HPbar/HPbar") is var bar
                ? (bar, bar.Sprite, cockpit.GetImage("HPbar_low").Sprite) : default)];
            for (var i = 0; i < cockpits.Count; i++)
            {
                var (cockpit, member) = (cockpits[i], party.GetPartyMemberInfo(i));
                cockpit.SetId(i, member.ChrNo);
                cockpit.NumberInit();
                cockpit.SetZoku(member.GetCharaTopZokuIdx());
                cockpit.SetConditionSprite(condition, change, greatChange);
                cockpit.SetBatteryBaseActive(DollCtrl.IsDollEnable());
                cockpit.SetDollFace(member.ChrNo);
                shownPoints[i] = (member.HP, member.MP);
            }
            row = map.Get<UiRect>("cockpit");
            rowEnd = row.AnchoredPosition.Y;
            rowStart = rowEnd - row.Height - Signs;
            row.AnchoredPosition = row.AnchoredPosition with { Y = rowStart };
        }

        static Sprite?[] Pictures(int[] patterns) => Array.ConvertAll(patterns, static pattern => UiPattern.GetSprite(UiPattern.Battle, pattern));

        /// <summary>Who fights. Their faces stand on the strip in the order in which the battle counts them.</summary>
        public void FillStrip()
        {
            for (var i = 0; i < cockpits.Count; i++)
                strip.SetPlayer(cockpits[i].CharId);
            ShowEnemiesOnStrip();
        }

        /// <summary>Others can join them later.</summary>
        void ShowEnemiesOnStrip()
        {
            newcomers = Bridge.app.newcomers;
            var enemies = Bridge.Battle.GetListEnemyParam();
            for (var i = 0; i < enemies.Count; i++)
            {
                strip.SetEnemy(i, enemies[i]);
                foes.SetEnemy(i, enemies[i]);
            }
        }

        /// <summary>True when strip and panels have come in.</summary>
        public bool ComeIn()
        {
            var isThere = strip.InitMove(ComesIn) == 0;
            var y = row.AnchoredPosition.Y;
            if (y >= rowEnd)
                return isThere;
            var step = (rowEnd - rowStart) / ComesIn * (float)Runtime.Current.Clock.FrameSeconds;
            row.AnchoredPosition = row.AnchoredPosition with { Y = Math.Min(rowEnd, y + step) };
            return false;
        }

        /// <summary>Nothing slides: there is nobody to fight.</summary>
        public void BeThere()
        {
            row.AnchoredPosition = row.AnchoredPosition with { Y = rowEnd };
            while (strip.InitMove(ComesIn) != 0) { }
        }

        public void ShowParty()
        {
            const int Glad = 1, Hurt = 2, Down = 3, Few = 5;
            party.CharRefresh(-1);
            for (var i = 0; i < cockpits.Count; i++)
            {
                var (cockpit, member) = (cockpits[i], party.GetPartyMemberInfo(i));
                shownPoints[i] = (Towards(shownPoints[i].Hp, member.HP), Towards(shownPoints[i].Gp, member.MP));
                cockpit.SetPointHP(shownPoints[i].Hp, member.MaxHP);
                healthBars[i].Bar.Sprite = shownPoints[i].Hp * 10L < member.MaxHP * (long)LowTenths ? healthBars[i].Low : healthBars[i].Usual;
                cockpit.SetPointMP(shownPoints[i].Gp, member.MaxMP);
                cockpit.SetPointSP(member.SP, member.MaxSP);
                cockpit.SetFace(member.ChrNo, member.HP <= 0 ? Down : member.HP < member.MaxHP / Few || member.IsCharaJyoutaiIjyou() ? Hurt : Bridge.app.btlWinFlg ? Glad : 0);
                cockpit.ConditionUpdate(Bridge.Battle.StatusTimer, member.Status, member.Status2, member.Status2_value);
                cockpit.ShowGuard(Bridge.IsGuarding(i));
                cockpit.SetBattery(DollCtrl.GetBattery(member.ChrNo), DollCtrl.GetBatteryMaxPercent(member.ChrNo));
            }
        }

        /// <summary>What a counting number shows next.</summary>
        public static int Towards(int shown, int now)
        {
            var way = now - shown;
            return shown + way / Counts + Math.Sign(way % Counts);
        }

        /// <summary>The fighter whose face on the strip, or whose panel, is at a place of the picture; -1 for nobody's.</summary>
        public int FaceAt(Vector2 picture)
        {
            for (var member = 0; member < cockpits.Count; member++)
                if (panels[member].Interactable && panels[member].Object.Get<UiRect>()!.OnPicture.Contains(picture))
                    return member;
            return strip.FighterAt(picture);
        }

        /// <summary>Panels answer clicks only while one of the party is chosen.</summary>
        public void OfferPanels(bool areOffered)
        {
            foreach (var panel in panels)
                panel.Interactable = areOffered;
        }

        /// <summary>Marks the panel of whoever acts; -1 for nobody.</summary>
        public void ShowActor(int fighter)
        {
            if (fighter != chosen)
            {
                for (var i = 0; i < cockpits.Count; i++)
                    cockpits[i].SetCursorMode(i == fighter ? ECursorMode.Select : ECursorMode.None);
                chosen = fighter;
            }
            if ((uint)chosen < (uint)cockpits.Count)
                cockpits[chosen].Run();
        }

        public void ShowTurns()
        {
            if (newcomers != Bridge.app.newcomers)
                ShowEnemiesOnStrip();
            if (Bridge.app.btlWinFlg)
            {
                strip.Root.Active = false; // nobody's turn comes any more
                return;
            }
            strip.ResetObjEnabled();
            foreach (var (fighter, position) in Bridge.Battle.GetListActQueTbl())
                strip.SetPostion(fighter, position * strip.SlideWidth / gameSystem.StripLength);
            strip.SetObjEnabled();
            strip.Sort(Bridge.Battle.ActQueTblData);
            if (Bridge.Battle.DrawjinkeiInfo && chosen >= 0)
                strip.MarkActor(chosen);
        }

        /// <summary>Lists of skills and items hide the field and the strip.</summary>
        public void ShowFoes()
        {
            foes.Root.Active = !header.Active && Bridge.app.btl_pha is BtlPha.Skills or BtlPha.Items;
            if (foes.Root.Active)
                foes.Show();
        }

        public void ShowMessages()
        {
            chart.Active = Bridge.Battle.IsZokuYuuretuDraw;
            var count = 0;
            foreach (var isShown in Bridge.Battle.MessageDisp)
                count += isShown ? 1 : 0;
            if (StaysForAMoment(count > 0 ? Bridge.Battle.Message[0] : null, count > 1 ? Bridge.Battle.Message[1] : null))
            {
                foreach (var message in messages)
                    message.Stay(Math.Min(leftOfMessage, 1));
                return;
            }
            for (var i = 0; i < messages.Length; i++)
                if (i == count - 1)
                    messages[i].Show(Bridge.Battle.Message, Bridge.Battle.MessageColor, Bridge.Battle.MessageIconIdx);
                else
                    messages[i].Root.Active = false;
        }

        /// <summary>
        /// Nothing blinks in fast fights, where words are replaced as soon as they have come, and the next ones come right after the last.
        /// Whoever chooses waits for nothing.
        /// </summary>
        bool StaysForAMoment(string? first, string? second)
        {
            const int Least = 10;
            const float Full = 1.3f, Fades = 0.15f;
            framesTold++;
            if (told == (first, second))
            {
                leftOfMessage = Full;
                return false;
            }
            var isChoosing = !Bridge.Battle.IsAuto && Bridge.app.btl_pha is BtlPha.Command or BtlPha.ChooseEnemy or BtlPha.ChooseFriend;
            if (told.First != null && !isChoosing && (framesTold < Least || first == null && (leftOfMessage -= Fades) > 0))
                return true;
            (told, framesTold) = ((first, second), 0);
            return false;
        }

        public void ShowCounts()
        {
            var isOver = Bridge.app.btlWinFlg;
            hits.Show(isOver ? default : Bridge.Battle.ComboNumData);
            damage.Show(isOver ? default : Bridge.Battle.TDamageNumData);
        }

        /// <summary>While others act, or the party fights by itself, two buttons stay where they stand among the commands.</summary>
        public void ShowButtonsAside()
        {
            var (isAuto, isShown, now) = (Bridge.Battle.IsAuto, Bridge.Battle.HasButtonsAside, Bridge.Battle.GameSpeed);
            auto.SetActive(isAuto ? Bridge.Battle.CanEndAutoBattle : isShown);
            speed.SetActive(isShown);
            if (isShown && Driver.Pointers is { IsOverControl: false } pointers)
                pointers.LightUp(null); // whoever is aimed at is lit, and nothing besides
            framesSinceAuto = shownAside.IsAuto == isAuto ? framesSinceAuto + 1 : 0;
            if (shownAside == (isAuto, now))
                return;
            shownAside = (isAuto, now);
            auto.SetText(isAuto ? "やめる" : "オート");
            (autoBegins.Active, autoEnds.Active) = (!isAuto, isAuto);
            speed.SetText(Btl00_TOP_View.CaptionOfSpeed(now));
        }

        /// <summary>False when the mouse has lit none of the two.</summary>
        public bool PressLitAside()
        {
            var lit = auto.RectTransform.IsLit ? auto : speed.RectTransform.IsLit ? speed : null;
            lit?.SetOnClick();
            return lit != null;
        }

        public void ShowFormation(bool isWanted) => formation.Show(isWanted);

        /// <summary>The strip and what is told below it. Lists lie over their place.</summary>
        public void ShowHeader(bool isShown) => header.Active = isShown;

        /// <summary>The result has panels of its own.</summary>
        public void MakeRoomForResult()
        {
            header.Active = foes.Root.Active = row.Object.Active = auto.Root.Active = speed.Root.Active = false;
            formation.Show(false);
            hits.Hide();
            damage.Hide();
        }
    }

    public sealed class Btl00_BASE_Controller : ControllerBase
    {
        enum EPhase
        {
            Init,
            ComesIn,
            Run,
            Result,
        }

        EPhase m_Phase;

        Btl00_BASE_View View => (Btl00_BASE_View)ViewBase!;

        protected override void Setup()
        {
            Bridge.Battle.GetInfo(Bridge.Battle.TurnsAndMessages);
            View.ShowParty();
        }

        protected override void Run()
        {
            if (m_Phase == EPhase.Result || Bridge.Battle.IsBtlResult)
                return;
            Bridge.Battle.GetInfo(Bridge.Battle.TurnsAndMessages);
            View.ShowParty();
            switch (m_Phase)
            {
                case EPhase.Init:
                    View.FillStrip();
                    Bridge.Battle.SetActMovMax(gameSystem.StripLength);
                    if (gameSystem.IsSkipped(Bridge.app))
                        View.BeThere();
                    m_Phase = EPhase.ComesIn;
                    return;
                case EPhase.ComesIn when View.ComeIn():
                    m_Phase = EPhase.Run;
                    break;
            }
            View.ShowActor(Bridge.app.btlWinFlg ? -1 : Bridge.Battle.TurnActChridx);
            View.ShowTurns();
            View.ShowFoes();
            View.ShowMessages();
            View.ShowFormation(Bridge.Battle.DrawjinkeiInfo);
            View.ShowCounts();
            View.ShowButtonsAside();
            View.OfferPanels(Bridge.app.btl_pha == BtlPha.ChooseFriend);
        }

        protected override void RecieveCommand(int command, int[] param)
        {
            switch ((ECommand)command)
            {
                case ECommand.BtlHeaderActive when m_Phase != EPhase.Result:
                    View.ShowHeader(param[0] != 0);
                    break;
                case ECommand.BtlResultLvActive:
                    m_Phase = EPhase.Result;
                    View.MakeRoomForResult();
                    break;
            }
        }
    }
}
