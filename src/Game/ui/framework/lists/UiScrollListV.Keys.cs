namespace RoREZ.Elements;

/// <summary>
/// How a list answers moves. While the player uses keys the view follows the selection and entries may be stepped over;
/// otherwise the selection and the view are moved by themselves.
/// </summary>
public partial class UiScrollListV<T>
{
    /// <summary>The first row's entry when the last entry is in the last row.</summary>
    int LastTop => ItemMax - ItemInView;

    bool IsInView(int entry, int top) => entry >= top && entry < top + ItemInView;

    /// <summary>Moves the view by rows, or by a page. Answers whether it moved; a page may go to the screen instead.</summary>
    public bool MoveScrollPos(int move, bool isPage = false)
    {
        if (!IsScroll)
            return false;
        if (isPage)
        {
            if (m_FuncGetSelected != null && m_ActionLeftRight != null)
            {
                m_ActionLeftRight(m_FuncGetSelected());
                return false;
            }
            move = move < 0 ? -ItemInView : ItemInView;
        }
        if (Driver.KeyInputFlag)
            return KeyInputScrollPos(move);
        if (SnapScroll.IsNotScroll)
            return false;
        SnapScroll.SetIndex(SnapScroll.Index + move, true);
        return true;
    }

    /// <summary>Moves the selection, or the view of a list without one. It goes on at the other end.</summary>
    public bool MoveScrollSelect(int move)
    {
        if (Driver.KeyInputFlag)
            return MoveScrollPos(move);
        if (!IsScroll)
            return false;
        return m_ScrollNoSelected ? MoveView(move) : MoveSelection(move);
    }

    bool MoveView(int move)
    {
        if (LastTop < 1)
            return false;
        var (top, wanted) = (SnapScroll.Index, SnapScroll.Index + move);
        if (move <= 0 && wanted < 0)
            wanted = LastTop;
        else if (move >= 1 && wanted > LastTop)
            wanted = 0;
        wanted = Math.Clamp(wanted, 0, LastTop);
        if (wanted == top)
            return false;
        if (!IsInView(wanted, top))
            MoveScrollPos(wanted - top);
        SnapScroll.SetIndex(wanted, false);
        return true;
    }

    bool MoveSelection(int move)
    {
        if (m_FuncGetSelected == null || m_ActionSelected == null || ItemMax < 1)
            return false;
        var selected = m_FuncGetSelected();
        if (selected == -1)
            return false;
        var wanted = selected + move;
        if (wanted < 0)
            wanted = ItemMax - 1;
        else if (wanted >= ItemMax)
            wanted = 0;
        if (wanted == selected)
            return false;
        if (!IsInView(wanted, SnapScroll.Index))
            MoveScrollPos(wanted - selected);
        m_ActionSelected(wanted);
        return true;
    }

    /// <summary>
    /// A step or a page by key. Answers whether the view moved. A step from the first entry leads to the last one, and back;
    /// a page ends there first.
    /// </summary>
    public bool KeyInputScrollPos(int move)
    {
        var isScrollOnly = m_IsAlwaysScroll || m_FuncGetSelected == null || m_ActionSelected == null;
        var top = SnapScroll.Index;
        var selected = m_FuncGetSelected?.Invoke() ?? top;
        var first = m_GetTopListSelected?.Invoke() ?? 0;
        var last = isScrollOnly ? LastTop : m_GetBottomListSelected?.Invoke() ?? ItemMax - 1;
        var isAtTop = SnapScroll.IsTop || top == 0;
        var isAtBottom = SnapScroll.IsBottom || top == LastTop;
        if (isScrollOnly && Bridge.KeyInput.IsRepeated && (move < 0 ? isAtTop : isAtBottom))
            return false; // who reads with a held key does not begin anew

        var (wanted, newTop, isAtEnd) = (selected + move, top, false);
        var step = wanted <= first ? Reach(isFirst: !isAtTop || selected != first)
            : wanted >= last ? Reach(isFirst: isAtBottom && selected == last)
            : move < 0 ? -1 : 1;

        // Entries that may not be selected are stepped over. When there is no other, the selection stays.
        for (var tried = 0; m_EnableListSelected?.Invoke(wanted) == false; tried++)
        {
            if (tried >= ItemMax)
                return false;
            wanted += step;
            if (wanted <= first)
                Reach(isFirst: wanted == first || !isAtTop);
            else if (wanted >= last)
                Reach(isFirst: wanted > last && isAtBottom);
        }
        if (wanted == selected)
            return false;

        var bottom = isScrollOnly ? wanted + ItemInView - 1 : wanted;
        var moves = isAtEnd || wanted < newTop || bottom >= newTop + ItemInView;
        if (moves)
            SnapScroll.SetIndex(TopThatShows(wanted, bottom, newTop, Math.Abs(move) >= 2 ? ItemInView : 1), false);
        m_ActionSelected?.Invoke(wanted);
        if (isScrollOnly || m_FuncGetSelected!() != selected)
            return moves;
        SnapScroll.SetIndex(top, false); // the screen is busy
        return false;

        // Goes to an end of the list and answers the way from there.
        int Reach(bool isFirst)
        {
            (wanted, newTop, isAtEnd) = isFirst ? (first, 0, true) : (last, LastTop, true);
            return isFirst ? 1 : -1;
        }
    }

    /// <summary>Moves the view by steps of one size until the entries from one to another are in it.</summary>
    int TopThatShows(int first, int last, int top, int size)
    {
        var step = top > first ? -size : size;
        while (first < top || last >= top + ItemInView)
        {
            top += step;
            if (top < 0)
                return 0;
            if (top > LastTop)
                return LastTop;
        }
        return top;
    }
}
