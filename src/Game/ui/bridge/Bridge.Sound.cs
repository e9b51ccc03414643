using RoREZ.Config;
using Slb;

namespace RoREZ;

public sealed partial class Bridge
{
    public void SysSe(bool on) => Sound.SysSeSet(on);

    public void SoundPlaySe(ESound sound) => Sound.PlaySe(sound);

    public void SoundPlaySeOK() => Sound.PlaySeOK();

    public void SoundPlaySeOk() => Sound.PlaySeOK();

    public void SoundPlaySeCur() => Sound.PlaySeCur();

    public void SoundPlaySeCancel() => Sound.PlaySeCancel();

    public static class Sound
    {
        /// <summary>Numbers of the core's sounds in the order of <see cref="ESound"/>.</summary>
        static readonly int[] numbers = [Se.Decide, Se.Decide, Se.Cursor, Se.UseItem, Se.TaskDone];

        static bool sys_se_on = true;
        static bool sys_se_skip;

        /// <summary>Plays a sound effect by its number. Whoever wants to know what is heard listens here.</summary>
        public static Action<int> Player { get; set; } = PlayInCore;

        static void PlayInCore(int seNo) => game_system.snd_req_sub(app, seNo, AudioTable.CH_SE);

        public static bool ChkPlaySe() => sys_se_on;

        public static void SysSeSet(bool on) => sys_se_on = on;

        /// <summary>The next sound is not heard: what sets the cursor by itself must not click.</summary>
        public static void SetSeSkip() => sys_se_skip = true;

        public static void ClearSeSkip() => sys_se_skip = false;

        /// <summary>Asking uses the mark up.</summary>
        public static bool IsSeSkip()
        {
            var skip = sys_se_skip;
            sys_se_skip = false;
            return skip;
        }

        public static void PlaySe(ESound sound)
            => PlaySe((uint)sound < (uint)numbers.Length ? numbers[(int)sound] : numbers[0]);

        public static void PlaySe(int seNo)
        {
            if (!IsSeSkip() && sys_se_on)
                Player(seNo);
        }

        public static void PlaySeOK() => PlaySe(ESound.OK);

        public static void PlaySeCur() => PlaySe(ESound.Select);

        public static void PlaySeCancel() => PlaySe(ESound.Cancel);

        public static void PlayQClear() => PlaySe(ESound.QClear);

        public static void PlayBgm(int bgmNum) => game_system.bgm_req(app, bgmNum, 0);

        public static void StopBgm() => game_system.snd_stop(app, -1);

        /// <summary>The effects that sound now end.</summary>
        public static void SysSeStop() => game_system.snd_stop(app, AudioTable.CH_SE);

        internal static void Reset() => (sys_se_on, sys_se_skip, Player) = (true, false, PlayInCore);
    }
}
