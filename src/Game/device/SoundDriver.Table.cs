namespace Slb
{
    /// <summary>One sound: the name of its clip, its kind, its loudness in percent.</summary>
    public sealed class AudioTable(string name, int flg, int vol)
    {
        // Kinds. Effects stay loaded; music and voices are loaded when they are asked for.
        public const int AFLG_NULL = 0, AFLG_SE = 1, AFLG_BGM = 2, AFLG_VOI = 3;

        // Channels: music, effects, jingles.
        public const int CH_BGM = 0, CH_SE = 1, CH_SE2 = 2, CH_SE_MAX = 3, CH_ZIN = 4;

        public string name = name;
        public int flg = flg, vol = vol;
    }
}

namespace Glb
{
    /// <summary>All sounds. A sound's number is its place here.</summary>
    public static class GTbl
    {
        /// <summary>Room for effects: a number sounds as soon as there is a clip for it.</summary>
        const int MostEffects = 300;

        public static readonly Slb.AudioTable[] sample_table =
        [
            .. Names("bgm", 14, Slb.AudioTable.AFLG_BGM),
            .. Names("jin", 4, Slb.AudioTable.AFLG_SE),
            .. Names("se", MostEffects, Slb.AudioTable.AFLG_SE),
        ];

        static IEnumerable<Slb.AudioTable> Names(string group, int count, int kind)
            => Enumerable.Range(1, count).Select(number => new Slb.AudioTable($"{group}_{number:00}", kind, 100));
    }
}
