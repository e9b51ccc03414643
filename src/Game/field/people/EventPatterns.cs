using Valtena.Engine;

/// <summary>Characters as a scene of the story has them drawn for a while.</summary>
public partial class gameSystem
{
    public void RequestEvePtnCtrl(int chr, int tno, int spd) => evePtnCtrl?.Request(chr, tno, spd);

    public void FreeEvePtnCtrl(int chr) => evePtnCtrl?.Free(chr);

    public partial class EvePtnCtrl
    {
        /// <summary>A picture of a pattern: what is drawn, for how many steps, and how it is turned (trans_mode).</summary>
        readonly record struct Shown(int Pattern, int Steps, short Turn);

        /// <summary>[pattern]: pictures that come one after another, again and again. 0 ends at once; 1 and 2 turn somebody over.</summary>
        static readonly Shown[][] patterns =
        [
            [],
            [new(10, 1, 0), new(10, 1, 3), new(10, 1, 2), new(10, 1, 1)],
            [new(10, 1, 4), new(10, 1, 5), new(10, 1, 6), new(10, 1, 7)],
        ];

        sealed class Running
        {
            public int Character = -1, Pattern, Picture, Speed, FramesLeft;
        }

        readonly Running[] running = [.. Enumerable.Range(0, 10).Select(static _ => new Running())];

        /// <summary>Nobody is drawn in another way.</summary>
        public void Init() => Clear();

        public void Clear()
        {
            foreach (var one in running)
                one.Character = -1;
        }

        Running? Find(int chr)
        {
            foreach (var one in running) // asked for everybody in every frame: a lambda would allocate
                if (one.Character == chr)
                    return one;
            return null;
        }

        public void Request(int chr, int tno, int spd)
        {
            if ((uint)tno >= (uint)patterns.Length)
            {
                Log.Once($"There is no event pattern {tno}");
                return;
            }
            if (patterns[tno].Length == 0)
                Free(chr);
            else if ((Find(chr) ?? Find(-1)) is { } one)
                (one.Character, one.Pattern, one.Picture, one.Speed, one.FramesLeft) = (chr, tno, 0, spd, patterns[tno][0].Steps * spd);
        }

        public void Free(int chr)
        {
            if (Find(chr) is { } one)
                one.Character = -1;
        }

        /// <summary>The next picture of each.</summary>
        public void Update()
        {
            foreach (var one in running)
            {
                if (one.Character == -1 || --one.FramesLeft > 0)
                    continue;
                var pictures = patterns[one.Pattern];
                one.Picture = (one.Picture + 1) % pictures.Length;
                one.FramesLeft = pictures[one.Picture].Steps * one.Speed;
            }
        }

        public bool IsActive(int chr) => chr >= 0 && Find(chr) != null;

        /// <summary>The picture to draw.</summary>
        public void GetPattern(int chr, ref int img, ref int ptn)
        {
            if (Find(chr) is not { } one)
                return;
            var shown = patterns[one.Pattern][one.Picture];
            ptn = shown.Pattern;
            Glb.Wk.game_system.gameLibWork.trans_mode = shown.Turn;
        }
    }
}
