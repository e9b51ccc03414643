using EBridgeKey = RoREZ.Bridge.KeyInput.EKey;

namespace RoREZ;

/// <summary>Keys besides directions and decision. Screens bind actions to them for as long as their layer lives.</summary>
public sealed partial class InputFocus
{
    public static readonly CSpecialKey SpecialKey = new();

    public static void SetSpecialKeyActionX(Action? action, int layer) => SpecialKey.SetAction(action, CSpecialKey.EKey.X, layer);

    public static void SetSpecialKeyActionY(Action? action, int layer) => SpecialKey.SetAction(action, CSpecialKey.EKey.Y, layer);

    public static void SetSpecialKeyActionL(Action? action, int layer) => SpecialKey.SetAction(action, CSpecialKey.EKey.L, layer);

    public static void SetSpecialKeyActionR(Action? action, int layer) => SpecialKey.SetAction(action, CSpecialKey.EKey.R, layer);

    public static void SetSpecialKeyActionPlus(Action? action, int layer) => SpecialKey.SetAction(action, CSpecialKey.EKey.PLUS, layer);

    public static void SetSpecialKeyActionStart(Action? action, int layer) => SpecialKey.SetAction(action, CSpecialKey.EKey.START, layer);

    public static void SetSpecialKeyActionSet(Action? action, CSpecialKey.EKey keyType, int layer) => SpecialKey.SetAction(action, keyType, layer);

    public static void SetSpecialKeyActionClear() => SpecialKey.DeleteAll();

    public static void SpecialKeyDelete(int layer) => SpecialKey.Delete(layer);

    /// <summary>Disabled keys keep their actions and do nothing. -1: all layers.</summary>
    public static void SetSpecialKeyDisable(int layer, bool isDisable) => SpecialKey.SetDisable(layer, isDisable);

    public sealed class CSpecialKey
    {
        public enum EKey
        {
            X,
            Y,
            L,
            R,
            PLUS,
            START,
            MAX,
        }

        public const int INFO_MAX = 54;

        /// <summary>An action on a key, or a free slot.</summary>
        public struct KeyInfo
        {
            public int Layer;
            public EKey KeyType;
            public Action? Action;
            public bool IsDisable;

            public readonly bool IsEmpty => Action == null;
        }

        readonly KeyInfo[] m_Info = new KeyInfo[INFO_MAX];

        /// <summary>Binds an action. When every slot is taken it is lost.</summary>
        public void SetAction(Action? action, EKey keyType, int layer)
        {
            var free = Array.FindIndex(m_Info, static info => info.IsEmpty);
            if (free >= 0 && action != null)
                m_Info[free] = new KeyInfo { Layer = layer, KeyType = keyType, Action = action };
        }

        public void Delete(int layer)
        {
            for (var i = 0; i < INFO_MAX; i++)
                if (layer == -1 || m_Info[i].Layer == layer)
                    m_Info[i] = default;
        }

        public void DeleteAll() => Delete(-1);

        public void SetDisable(int layer, bool isDisable)
        {
            for (var i = 0; i < INFO_MAX; i++)
                if (!m_Info[i].IsEmpty && (layer == -1 || m_Info[i].Layer == layer))
                    m_Info[i].IsDisable = isDisable;
        }

        /// <summary>
        /// Runs every action whose key fires, in the order of the slots, until one has the screens changed: they are others then. Actions
        /// of a screen that is stopped rest with it.
        /// </summary>
        public void Ctrl()
        {
            for (var i = 0; i < INFO_MAX && Driver.IsFrameInteractable; i++)
                if (m_Info[i] is { IsEmpty: false, IsDisable: false } info && Bridge.KeyInput.IsDown(KeyOf(info.KeyType))
                    && Driver.GetController(info.Layer) is not { Disable: true })
                    info.Action!();
        }

        /// <summary>The key fires and no action waits for it.</summary>
        internal bool IsFree(EKey key)
        {
            if (!Bridge.KeyInput.IsDown(KeyOf(key)))
                return false;
            foreach (ref readonly var info in m_Info.AsSpan())
                if (info is { IsEmpty: false, IsDisable: false } && info.KeyType == key)
                    return false;
            return true;
        }

        static EBridgeKey KeyOf(EKey key) => key switch
        {
            EKey.X => EBridgeKey.X,
            EKey.Y => EBridgeKey.Y,
            EKey.L => EBridgeKey.LT,
            EKey.R => EBridgeKey.RT,
            EKey.PLUS => EBridgeKey.Plus,
            EKey.START => EBridgeKey.Start,
            _ => EBridgeKey.None,
        };
    }
}
