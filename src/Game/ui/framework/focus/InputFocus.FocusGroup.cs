using System.Numerics;

namespace RoREZ;

public sealed partial class InputFocus
{
    /// <summary>Controls among which the focus moves: those of all screens, or those of the dialog over them.</summary>
    internal sealed class FocusGroup
    {
        /// <summary>In the order in which they were registered.</summary>
        public readonly List<FocusInfo> List = [];

        /// <summary>Place of the focus in the list. It may lie outside: the next key then begins at the first control.</summary>
        public int Selected;

        public FocusType Type;

        /// <summary>A move on a list that waits for the next step.</summary>
        public (FocusInfo Info, ESelectableDir Dir)? Request;

        /// <summary>Smallest and largest place of all controls.</summary>
        public Vector2 Min, Max;

        public FocusInfo? Focused => (uint)Selected < (uint)List.Count ? List[Selected] : null;

        public void SetType(FocusType type)
        {
            if (type != FocusType.FocusNone)
                Type = type;
        }

        public int IndexOf(ISelectable selectable)
        {
            for (var i = 0; i < List.Count; i++)
                if (List[i].Selectable == selectable)
                    return i;
            return -1;
        }

        public void Add(FocusInfo info)
        {
            List.Add(info);
            Widen(info.Pos, isFirst: List.Count == 1);
        }

        void Widen(Vector2 place, bool isFirst)
            => (Min, Max) = isFirst ? (place, place) : (Vector2.Min(Min, place), Vector2.Max(Max, place));

        /// <summary>Takes a layer's controls out. Links that led to them lead on to what lies behind them.</summary>
        public void Remove(int layer)
        {
            var focused = Focused?.Selectable;
            var removed = List.FindAll(info => info.Layer == layer);
            if (removed.Count == 0)
                return;
            List.RemoveAll(info => info.Layer == layer);
            (Min, Max) = (default, default);
            for (var i = 0; i < List.Count; i++)
            {
                for (var dir = ESelectableDir.Left; dir <= ESelectableDir.Down; dir++)
                    LinkPast(removed, ref List[i].Selectable.Move.Target[(int)dir], dir);
                Widen(List[i].Pos, isFirst: i == 0);
            }
            if (focused != null && IndexOf(focused) is var place and >= 0)
                Selected = place;
            if (Selected >= List.Count)
                Selected = 0;
            if (Request?.Info.Layer == layer)
                Request = null;
        }

        /// <summary>Follows a link through the removed controls to one that stays; none when they only lead to each other.</summary>
        static void LinkPast(List<FocusInfo> removed, ref ISelectable? link, ESelectableDir dir)
        {
            for (var i = 0; i <= removed.Count; i++)
            {
                var target = link;
                if (target == null || !removed.Exists(gone => gone.Selectable == target))
                    return;
                link = i < removed.Count ? target.Move.Target[(int)dir] : null;
            }
        }
    }
}
