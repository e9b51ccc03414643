using System.Runtime.CompilerServices;
using RoREZ.Btl00_TOP;
using RoREZ.Config;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Btl00_TOP
{
    /// <summary>A button of the battle: it slides in from its edge of the screen, and stands out while it is chosen.</summary>
    /// <param name="side">1 at the right edge, -1 at the left.</param>
    public sealed class UiBtlButton(SceneObject obj, int id, int side) : UiButton(obj, id)
    {
        /// <summary>Seconds.</summary>
        const float SlidesFor = 0.3f;

        const float StandsOut = 12, Overshoot = 2;

        readonly UiGroup group = obj.Get<UiGroup>()!;
        readonly float place = obj.Get<UiRect>()!.AnchoredPosition.X;
        bool isChosen, isGrey;

        /// <summary>Seconds until it has come; its way begins when fewer than <see cref="SlidesFor"/> are left.</summary>
        float left;

        public bool HasCome => left <= 0;

        /// <summary>It is nearly at its place, and no longer pale.</summary>
        public bool CanBeRead => left <= SlidesFor * 2 / 3;

        public void Come(float wait)
        {
            left = SlidesFor + wait;
            Slide(0);
        }

        public void BeThere()
        {
            left = 0;
            Slide(0);
        }

        /// <summary>Once a frame.</summary>
        public void Slide(float seconds)
        {
            left = Math.Max(left - seconds, 0);
            var way = 1 - Math.Min(left / SlidesFor, 1);
            var ahead = way - 1;
            var come = ahead * ahead * ((Overshoot + 1) * ahead + Overshoot) + 1;
            group.Alpha = way;
            PutAt(place + side * RectTransform.Width * (1 - come));
        }

        /// <summary>It is there, or on its way there.</summary>
        public bool ComesTo(System.Numerics.Vector2 picture)
        {
            var now = RectTransform.OnPicture;
            return now.Contains(picture with { X = picture.X - (place - RectTransform.AnchoredPosition.X) * now.Width / RectTransform.Width });
        }

        void PutAt(float x)
            => RectTransform.AnchoredPosition = RectTransform.AnchoredPosition with { X = isChosen ? x - side * StandsOut : x };

        public void Choose(bool isChosen)
        {
            this.isChosen = isChosen;
            SetCursor(isChosen);
            ShowCaption();
            if (HasCome)
                PutAt(place);
        }

        public void Grey(bool isGrey)
        {
            this.isGrey = isGrey;
            SetGrayDown(isGrey, isCursor: false);
            ShowCaption();
        }

        /// <summary>What the cursor stands on can be read, greyed or not: it answers why it can't be used.</summary>
        void ShowCaption()
        {
            if (!isGrey)
                return;
            Paint(Text, isChosen ? DefaultTextColor : UtilityUI.GetHalfRGB(DefaultTextColor));
            Paint(Text2, isChosen ? DefaultTextColor2 : UtilityUI.GetHalfRGB(DefaultTextColor2));
        }
    }
}

namespace RoREZ
{
    /// <summary>
    /// What a member can do: commands at the right, and at the left what concerns the whole battle. The core moves the cursor of keys
    /// and decides what a button does; a greyed one says why it can't be used.
    /// </summary>
    public sealed class Btl00_TOP_View : ViewBase
    {
        /// <summary>Seconds between a button and the next one.</summary>
        const float Between = 0.05f;

        /// <summary>In the order in which they come (<see cref="BtlButton"/>): commands from below, where the cursor begins, the others from above.</summary>
        static readonly int[] commands = [BtlButton.Attack, BtlButton.Magic, BtlButton.SpSkill, BtlButton.Item, BtlButton.Guard, BtlButton.Formation],
            others = [BtlButton.Speed, BtlButton.Escape, BtlButton.Auto, BtlButton.Repeat];

        static readonly string[] captions = ["防御", "SPスキル", "アイテム", "ジンフォース", "攻撃", "", "逃げる", "オート", "リピート", "陣形"],
            speeds = ["速さ ×1", "速さ ×2", "速さ ×3"];

        readonly UiBtlButton[] buttons = new UiBtlButton[captions.Length];
        int speed = -1, cursor = -1;

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Btl00_TOP", static () => new Btl00_TOP_View(), static () => new Btl00_TOP_Controller(),
                static () => [new(BtlTop.UniqueSkills), new(BtlTop.NoSkills | BtlTop.NoEscape | BtlTop.NoItems)]);

        protected override void Initialize(UiMapper map)
        {
            Find(map, "btl_command", commands, side: 1);
            Find(map, "btl_command2", others, side: -1);
            KeySign.Put(buttons[BtlButton.Speed].Root, PadButton.LeftShoulder);
            KeySign.Put(buttons[BtlButton.Auto].Root, PadButton.RightShoulder);
            ShowSpeed(Bridge.Battle.GameSpeed);
            Begin(Bridge.Instance.GetPhase(Layer));
        }

        void Find(UiMapper map, string group, int[] numbers, int side)
        {
            foreach (var number in numbers)
            {
                var button = buttons[number] = new UiBtlButton(map.Get($"{group}/{number:00}_sc_button"), number, side);
                button.SetText(captions[number]);
                button.SetOnClickListener(Bridge.Battle.SetSelectCommand);
            }
        }

        /// <param name="phase">What can be chosen, and whether the buttons slide in (<see cref="BtlTop"/>).</param>
        public void Begin(int phase)
        {
            bool Has(int bit) => (phase & bit) != 0;
            Grey(BtlButton.SpSkill, !Has(BtlTop.UniqueSkills));
            Grey(BtlButton.Magic, Has(BtlTop.NoSkills));
            Grey(BtlButton.Item, Has(BtlTop.NoItems));
            Grey(BtlButton.Escape, Has(BtlTop.NoEscape));
            Grey(BtlButton.Formation, Has(BtlTop.NoFormations));
            buttons[BtlButton.Formation].SetActive(Has(BtlTop.Formations));
            if (Has(BtlTop.Formations))
                Bridge.Sprite.PrepareWalkers();
            ShowCursor(-1);
            foreach (var group in (ReadOnlySpan<int[]>)[commands, others])
                for (var i = 0; i < group.Length; i++)
                    if (Has(BtlTop.TurnBegins) && !IsThereAlready(group[i]))
                        buttons[group[i]].Come(i * Between);
                    else
                        buttons[group[i]].BeThere();
        }

        /// <summary>These two have buttons at the same place while others act.</summary>
        static bool IsThereAlready(int button) => button is BtlButton.Speed or BtlButton.Auto;

        public void Grey(int button, bool isGrey) => buttons[button].Grey(isGrey);

        /// <summary>True as soon as there is something to choose: who has read it presses, and does not wait until it stands still.</summary>
        public bool ComeIn()
        {
            foreach (var button in buttons)
                if (!button.HasCome)
                    button.Slide((float)Runtime.Current.Clock.FrameSeconds);
            return buttons[BtlButton.Attack].CanBeRead;
        }

        /// <summary>Marks a button; -1 for none.</summary>
        public void ShowCursor(int button)
        {
            if (button == cursor)
                return;
            if (cursor >= 0)
                buttons[cursor].Choose(false);
            if (button >= 0)
                buttons[button].Choose(true);
            cursor = button;
        }

        int lit = -1;

        /// <summary>
        /// The mouse takes the cursor along. Where it has lit nothing, the command on which the cursor stands is lit, unless an enemy is: then Enter
        /// attacks him.
        /// </summary>
        public void FollowMouse()
        {
            var (pointers, before) = (Driver.Pointers!, lit);
            if (Bridge.PointedFighter >= 0)
                pointers.LightUp(null);
            lit = Array.FindIndex(buttons, static button => button.RectTransform.IsLit);
            if (lit < 0 && !Driver.KeyInputFlag && Bridge.Battle.BtlCommandCur is >= 0 and var button)
                pointers.LightUp(buttons[lit = button].Root);
            if (lit >= 0 && lit != before)
                Bridge.Battle.MoveCommandCursor(lit);
        }

        public static string CaptionOfSpeed(int speed) => speeds[Math.Clamp(speed, 0, speeds.Length - 1)];

        public void ShowSpeed(int now)
        {
            if (now == speed)
                return;
            speed = now;
            buttons[BtlButton.Speed].SetText(CaptionOfSpeed(now));
        }

        public void ClickAt(System.Numerics.Vector2 picture)
        {
            var clicked = Array.FindIndex(buttons, button => button.Root.ActiveInTree && button.ComesTo(picture));
            if (clicked >= 0)
                Bridge.Battle.SetSelectCommand(clicked);
        }

        public void ReleaseButtons()
        {
            foreach (var button in buttons)
                button.GetPushAnime()?.Init();
        }

        public override void WakeupEnd() => ReleaseButtons();
    }

    public sealed class Btl00_TOP_Controller : ControllerBase
    {
        bool isComing = true;

        Btl00_TOP_View View => (Btl00_TOP_View)ViewBase!;

        /// <summary>Keys belong to the core here.</summary>
        protected override void Setup() => InputFocus.Instance!.FocusClear(InputFocus.FocusType.FocusCursor);

        protected override void Run()
        {
            Bridge.Battle.GetInfo(Bridge.Battle.Commands);
            if (View.ComeIn() && isComing)
            {
                isComing = false;
                Bridge.Battle.BtlCommandMoveEnd();
            }
            View.ShowSpeed(Bridge.Battle.GameSpeed);
            View.FollowMouse();
            View.ShowCursor(Driver.KeyInputFlag ? Bridge.Battle.BtlCommandCur : -1);
        }

        protected override void RecieveCommand(int command, int[] param)
        {
            switch ((ECommand)command)
            {
                case ECommand.BtlCommandPosInit:
                    InputFocus.Instance!.FocusClear(InputFocus.FocusType.FocusCursor);
                    View.ReleaseButtons();
                    View.Begin(param[0]);
                    isComing = true;
                    break;
                case ECommand.BtlCommandPushInit:
                    View.ReleaseButtons();
                    break;
                case ECommand.BtlKoyuuGrayDown:
                    View.Grey(BtlButton.SpSkill, true);
                    break;
                case ECommand.BtlJinkeiGrayDown:
                    View.Grey(BtlButton.Formation, true);
                    break;
            }
        }
    }
}
