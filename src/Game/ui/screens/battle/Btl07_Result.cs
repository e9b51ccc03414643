using System.Numerics;
using System.Runtime.CompilerServices;
using DollSystem;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Btl07_Result
{
    /// <summary>What enemies gave and what came on top. Both run into their sum when the party takes them.</summary>
    public sealed class Reward : UiElementsBase
    {
        const int Frames = 24;

        UiStringNumber basis = null!, bonus = null!, total = null!;
        (long Basis, long Bonus) won;
        int given, filled;

        protected override void OtherInit()
        {
            (basis, bonus, total) = (new(Mapper, "TEXT1"), new(Mapper, "TEXT2"), new(Mapper, "TEXT3"));
            foreach (var number in (ReadOnlySpan<UiStringNumber>)[basis, bonus, total])
                number.SetSpacing(0);
            bonus.SetPlusFugou();
        }

        public void SetWon(int basis, int bonus) => won = (basis, bonus);

        /// <summary>Once a frame.</summary>
        /// <param name="isGiven">This one has been given out. A fight without experience shows its sums before that.</param>
        public void Show(bool isTaken, bool isGiven)
        {
            (given, filled) = (isGiven ? Math.Min(given + 1, Frames) : 0, isTaken ? Math.Min(filled + 1, Frames) : 0);
            basis.SetNumberL(won.Basis - Share(won.Basis, given));
            bonus.SetNumberL(won.Bonus - Share(won.Bonus, given));
            total.SetNumberL(Share(won.Basis + won.Bonus, filled), dis: filled == 0); // a large 0 would look as if nothing was won
        }

        static long Share(long number, int frame) => number * frame / Frames;
    }

    /// <summary>A part of the screen that comes to its place from the side.</summary>
    public sealed class Slide(UiRect part, float from)
    {
        const int Frames = 16;

        readonly Vector2 place = part.AnchoredPosition;
        int frame;

        /// <summary>Once a frame.</summary>
        public void Step()
        {
            if (frame > Frames)
                return;
            var left = 1 - frame++ / (float)Frames;
            part.AnchoredPosition = place + new Vector2(from * left * left * left, 0);
        }
    }

    /// <summary>A member of the party: how close the next level is, and the mark of a new one.</summary>
    public sealed class Panel
    {
        const int GrowsAfter = 8, FadesFrom = 10, FadeFrames = 10;
        const float Slowest = 0.03f, Share = 0.12f;

        static readonly Color gold = Color.FromRgb(0xFFE27A);

        readonly UiCockpit cockpit;
        readonly Info.Char.CharInfo member;
        readonly bool hasFought;

        /// <summary>There is room for the ranks above the panel: behind it nobody stands.</summary>
        readonly bool isTall;
        readonly UiImage experience;
        readonly UiRect mark;
        readonly int firstLevel;
        readonly int[] firstRanks;

        /// <summary>What was not there during the fight; it comes when the panels have their places.</summary>
        readonly UiGroup[] additions;
        readonly float sizeOfMark = 0.82f; // or those of neighbours read as one word
        readonly Vector2 placeOfMark;
        readonly int beat;
        int frame;

        /// <summary>Levels and the part of the next one that the gauge shows.</summary>
        float shown = -1;
        (int Level, int Missing, int Ranks) told;
        int popped, hp, gp;

        public Panel(UiCockpit cockpit, Info.Char.CharInfo member, bool hasFought, int place)
        {
            const int TallPlaces = 3;
            (this.cockpit, this.member, this.hasFought, isTall) = (cockpit, member, hasFought, hasFought && place < TallPlaces);
            cockpit.NumberInit();
            cockpit.SetZoku(member.GetCharaTopZokuIdx());
            cockpit.SetBatteryBaseActive(DollCtrl.IsDollEnable());
            cockpit.SetDollFace(member.ChrNo);
            cockpit.ResultLvObjInit(cockpit.GetMapper("category1"));
            cockpit.SetResultActive(true);
            experience = cockpit.GetImage("category1/exp");
            mark = cockpit.Mapper.Get<UiRect>("level_up");
            additions = [cockpit.Mapper.Get<UiGroup>("category1"), hasFought ? cockpit.Mapper.Get<UiGroup>("rank_base") : cockpit.Root.Get<UiGroup>()!];
            if (!isTall)
            {
                const float Lower = 113, Small = 0.62f; // below the feet of those who stand there
                sizeOfMark = Small;
                cockpit.GetObj("rank_base").Active = false;
                cockpit.ShowRanksOnly();
                mark.AnchoredPosition -= new Vector2(0, Lower);
            }
            (placeOfMark, beat) = (mark.AnchoredPosition, place);
            Refresh();
            firstLevel = member.Level;
            firstRanks = [.. member.Zoku_value];
            (hp, gp) = (member.HP, member.MP);
        }

        /// <summary>Whoever fights has the HP of the fight; others those of the field.</summary>
        void Refresh() => member.Refresh(hasFought ? Info.Char.Now : Info.Char.OfBattle, -1, isLoad: true);

        /// <summary>Once a frame.</summary>
        public void Show()
        {
            Refresh();
            if (frame <= FadesFrom + FadeFrames)
                FadeIn();
            (hp, gp) = (Btl00_BASE_View.Towards(hp, member.HP), Btl00_BASE_View.Towards(gp, member.MP));
            cockpit.SetPointHP(hp, member.MaxHP);
            cockpit.SetPointMP(gp, member.MaxMP);
            cockpit.SetPointSP(member.SP, member.MaxSP);
            cockpit.SetBattery(DollCtrl.GetBattery(member.ChrNo), DollCtrl.GetBatteryMaxPercent(member.ChrNo));
            cockpit.SetFace(member.ChrNo, FaceOf(member));
            var now = (member.Level, member.NextExp - member.Exp, RanksOf(member));
            if (now != told)
            {
                told = now;
                cockpit.SetResultLvText(member.Level.ToString());
                cockpit.SetResultNextText((member.NextExp - member.Exp).ToString());
                cockpit.SetResultZokuRankNum(member);
                MarkNewRanks();
            }
            FillExperience();
            if (member.Level > firstLevel)
                PopMark();
        }

        void FadeIn()
        {
            var alpha = Math.Clamp((frame++ - FadesFrom) / (float)FadeFrames, 0, 1);
            foreach (var addition in additions)
                addition.Alpha = alpha;
        }

        int FaceOf(Info.Char.CharInfo member)
        {
            const int Glad = 1, Hurt = 2, Few = 5;
            return hasFought && (member.HP < member.MaxHP / Few || member.IsCharaJyoutaiIjyou()) ? Hurt : Glad;
        }

        static int RanksOf(Info.Char.CharInfo member)
        {
            var all = 0;
            for (var element = 0; element < member.Zoku_value.Length; element++)
                all = HashCode.Combine(all, member.Zoku_value[element], member.Zoku_next[element]);
            return all;
        }

        void MarkNewRanks()
        {
            for (var element = 0; element < firstRanks.Length; element++)
                if (member.Zoku_value[element] > firstRanks[element] && cockpit.GetText($"{(isTall ? "category3_rank" : "rank")}/parameter{element + 1}/TEXT1") is var rank
                    && rank.Color != gold)
                {
                    rank.Color = gold;
                    ShowLight(rank.Rect);
                }
        }

        void ShowLight(UiRect rank)
        {
            const int Light = 756, HalfOfDigits = 10, BelowMiddle = 16;
            var place = Common.GetPosScreenCenter(rank, false) + new Vector2(rank.Width / 2 - HalfOfDigits, BelowMiddle); // the foot of its digits
            Bridge.Effect.Request((int)place.X, (int)place.Y, Light, sePlayFlg: member.Level == firstLevel); // a new level has the same sound
        }

        void FillExperience()
        {
            var isLast = member.NextExp == 0;
            var now = member.Level + (isLast ? 0 : Math.Clamp((float)member.Exp / member.NextExp, 0, 0.999f));
            if (shown < 0)
                shown = now;
            if (shown < now)
                shown = Math.Min(now, shown + Math.Max((now - shown) * Share, Slowest));
            experience.Fill = isLast && shown >= now ? 1 : shown - MathF.Floor(shown);
        }

        /// <summary>A sign of the new level drops on the panel and springs back, and the level turns golden: one member after the other. Later a wave runs through the signs.</summary>
        void PopMark()
        {
            const int Beat = 8, Lands = 7, Springs = 12, Wave = 96, Hop = 14;
            const float Above = 46, Large = 0.7f, Spring = 12, Lift = 7, Flattened = 0.16f, RoundAgain = 4;
            var time = popped++ - GrowsAfter - Beat * beat; // the gauge runs full first
            if (time < 0)
                return;
            if (!mark.Object.Active)
            {
                mark.Object.Active = true;
                cockpit.GetText("category1/TEXT2").Color = gold;
            }
            var missing = Math.Max(1 - time / (float)Lands, 0);
            var (height, flat) = time < Lands ? (Above * missing * missing, 0f)
                : time < Lands + Springs ? (Arc(time - Lands, Springs) * Spring, Flattened * Math.Max(1 - (time - Lands) / RoundAgain, 0))
                : (Arc(time % Wave, Hop) * Lift, 0f);
            mark.AnchoredPosition = placeOfMark + new Vector2(0, height);
            mark.LocalScale = sizeOfMark * (1 + Large * missing * missing) * new Vector2(1 + flat, 1 - flat);

            static float Arc(int frame, int frames) => frame < frames ? MathF.Sin(MathF.PI * frame / frames) : 0;
        }
    }
}

namespace RoREZ
{
    using Btl07_Result;

    /// <summary>What a won battle has brought. The core leads from one step to the next; the screen shows how far it is.</summary>
    public sealed class Btl07_Result_View : ViewBase
    {
        readonly Reward[] rewards = new Reward[3];
        readonly List<Panel> panels = [];
        readonly List<int> party = Bridge.Battle.GetResultPartyMember();
        readonly Info.Char characters = new(Info.Char.OfBattle, -1, isLoad: true);
        Slide[] slides = [];
        List<UiResultSkill> skills = [];
        int[] placesOfSkills = [];
        SceneObject rewardFrame = null!, skillRows = null!, costNotice = null!;
        UiText losses = null!;
        float gapOfSkills;
        int skillsPlaced;

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Btl07_Result", static () => new Btl07_Result_View(), static () => new Btl07_Result_Controller(),
                static () =>
                [
                    new() { Prepare = static core => Examples.ExampleParty.Win(core, ResultStep.Rewards) },
                    new(1) { Prepare = static core => Examples.ExampleParty.Win(core, ResultStep.NewSkills) },
                ]);

        protected override void Initialize(UiMapper map)
        {
            string[] paths = ["gold_data", "exp_data", "skill_exp_data"];
            for (var i = 0; i < rewards.Length; i++)
                rewards[i] = map.GetElement<Reward>(paths[i]);
            rewardFrame = map.Get("rewards");
            skillRows = map.Get("get_skill");
            costNotice = map.Get("./resultList/list/frame_s");
            losses = map.Get<UiText>("title/losses");
            CreateLayout<UiCockpit>(map, "./cockpit/List/cha_waku", party.Count, (cockpit, i) =>
            {
                cockpit.SetId(i, party[i]);
                panels.Add(new Panel(cockpit, characters.GetCharInfo(party[i]), Bridge.game_system.GetCharaIdx(Bridge.app, party[i]) != -1, i));
            });
            MakeSkillRows(map);
            slides = [new(map.Get<UiRect>("cockpit"), FromFight()), new(map.Get<UiRect>("title"), -Outside), new(map.Get<UiRect>("rewards"), -Outside)];
            Bridge.Instance.SendCommand(ECommand.BtlResultLvActive, EPrefab.Btl00_BASE, [0]); // its panels make room for these
        }

        const float Outside = 580;

        /// <summary>The panels come from where they stood during the fight: a little beside the middle, as the back key is at the right.</summary>
        float FromFight()
        {
            const float Step = 170, Gap = 8, Left = 28, Beside = 52;
            return (Bridge.ScreenWidth - (Bridge.game_system.leader_num_get(Bridge.app) * Step - Gap)) / 2 - Beside - Left;
        }

        void MakeSkillRows(UiMapper map)
        {
            const string Faces = "set_013";
            const int GladFace = 18;
            UiPattern.LoadTexture(Faces);
            var faces = new Sprite?[Hensu.PartySlots];
            for (var chr = 0; chr < faces.Length; chr++)
                faces[chr] = UiPattern.GetSprite(Faces, GladFace + chr);
            gapOfSkills = map.Get<UiLayout>("get_skill").Spacing.Y;
            skills = CreateLayout<UiResultSkill>(map, "get_skill/list", party.Count);
            placesOfSkills = new int[party.Count];
            for (var i = 0; i < skills.Count; i++)
            {
                skills[i].FaceSprite = faces;
                skills[i].SetFace(party[i]);
            }
        }

        /// <summary>Before anything is given out.</summary>
        public void Begin(gameSystem.BattleResult won)
        {
            const int ManyLosses = 3, Large = 22;
            rewards[0].SetWon(won.Gold, won.GoldBonus);
            rewards[1].SetWon(won.Exp, won.ExpBonus);
            rewards[2].SetWon(won.SkillPoint, won.SkillPointBonus);
            losses.Text = string.Join('\n', Bridge.app.losses);
            if (Bridge.app.losses.Count < ManyLosses)
                losses.FontSize = Large;
        }

        /// <summary>Once a frame.</summary>
        public void Show(gameSystem.BattleResult now, List<gameSystem.LearnedSkill> learned)
        {
            foreach (var slide in slides)
                slide.Step();
            var isTaken = now is { Exp: 0, ExpBonus: 0, SkillPointBonus: 0 };
            rewards[0].Show(isTaken, now is { Gold: 0, GoldBonus: 0 });
            rewards[1].Show(isTaken, now is { Exp: 0, ExpBonus: 0 });
            rewards[2].Show(isTaken, now is { SkillPoint: 0, SkillPointBonus: 0 });
            foreach (var panel in panels)
                panel.Show();
            foreach (var row in skills)
                row.Run();
            foreach (var skill in learned)
                ShowSkill(skill, now.SkillsCome);
            rewardFrame.Active = skillsPlaced == 0;
            skillRows.Active &= Bridge.app.selPha != ResultStep.Things; // they have its place, and until then nobody looks at an empty one
            costNotice.Active = Bridge.Battle.IsExCostUp;
        }

        /// <summary>Rows stand below each other in the order in which members first have news.</summary>
        void ShowSkill(gameSystem.LearnedSkill learned, float way)
        {
            var row = skills[learned.Place];
            if (placesOfSkills[learned.Place] == 0)
            {
                row.PositionSetY(skillsPlaced, gapOfSkills);
                placesOfSkills[learned.Place] = ++skillsPlaced;
                row.Begin();
            }
            row.SetSkillGetData(learned.Before, way, learned.Skill, eve: false, equIdx: 0);
        }
    }

    public sealed class Btl07_Result_Controller : ControllerBase
    {
        Btl07_Result_View View => (Btl07_Result_View)ViewBase!;

        protected override void Setup()
        {
            Bridge.Battle.GetInfo(Bridge.Battle.Result);
            View.Begin(Bridge.Battle.ResultData);
            Run();
        }

        protected override void Run()
        {
            Bridge.Battle.GetInfo(Bridge.Battle.Result);
            View.Show(Bridge.Battle.ResultData, Bridge.Battle.LearnedSkills);
        }
    }
}
