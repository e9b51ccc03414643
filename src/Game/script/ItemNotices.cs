using GDATA;

file static class Notice
{
    public const int Places = 10, NoIcon = -1;
}

/// <summary>Names and icons of received items for the next message.</summary>
public partial class gameSystem
{
    readonly string[] m_SMINC_Name = [.. Enumerable.Repeat("", Notice.Places)];
    readonly int[] m_SMINC_Icon = [.. Enumerable.Repeat(Notice.NoIcon, Notice.Places)];
    int m_SMINC_Count;
    bool m_SMINC_IsReset;

    public void SMINC_Init() => SMINC_Clear();

    public void SMINC_Clear()
    {
        Array.Fill(m_SMINC_Name, "");
        Array.Fill(m_SMINC_Icon, Notice.NoIcon);
        SMINC_Reset();
    }

    /// <summary>Into a place, or the next one (-1).</summary>
    public void SMINC_SetName(GameLib app, string name, int idx, int icon)
    {
        if (idx == -1)
            idx = m_SMINC_Count < Notice.Places ? m_SMINC_Count++ : Notice.Places;
        if ((uint)idx >= Notice.Places)
            return;
        m_SMINC_Name[idx] = name;
        if (icon != Notice.NoIcon)
            m_SMINC_Icon[idx] = icon;
    }

    /// <summary>The same for an item, whose name and icon hold where none is given.</summary>
    public void SMINC_SetItem(GameLib app, int item_no, string? name, int idx, int icon)
        => SMINC_SetName(app, name ?? GetItemName(app, item_no), idx, icon == Notice.NoIcon ? get_item_icon(app, item_no) : icon);

    public string SMINC_GetName(int idx) => (uint)idx < Notice.Places ? m_SMINC_Name[idx] : "";

    /// <summary>Whether the text names a received item behind this place, and that one has an icon.</summary>
    public bool SMINC_IsGetIcon(string msg, int idx, out int icon, out int addX)
    {
        icon = addX = 0;
        if (idx + 3 >= msg.Length || msg[idx + 1] != '%' || msg[idx + 2] != 'b' || !char.IsAsciiDigit(msg[idx + 3]))
            return false;
        var place = msg[idx + 3] - '0';
        if (place >= m_SMINC_Count || m_SMINC_Icon[place] == Notice.NoIcon)
            return false;
        (icon, addX) = (m_SMINC_Icon[place], getItemIconSize());
        return true;
    }

    /// <summary>The next one is the first again.</summary>
    public void SMINC_Reset() => (m_SMINC_Count, m_SMINC_IsReset) = (0, false);

    /// <summary>It is with the next check.</summary>
    public void SMINC_ActiveReset() => m_SMINC_IsReset = true;

    public void SMINC_CheckReset()
    {
        if (m_SMINC_IsReset)
            SMINC_Reset();
    }

    // Boxes that look like what they hold

    public void initTbxPicChange(GameLib app) => clearTbxPicChange(app);

    public void clearTbxPicChange(GameLib app)
    {
        Array.Clear(itemNumTbxTbl);
        itemNumTbxTblMax = 0;
    }

    /// <summary>The place behind the next such byte; -1 when a record ends before.</summary>
    public int getIdxScrCode(GameLib app, int scrIdx, int code)
    {
        const int End = 0xFE;
        for (var at = scrIdx; at >= 0 && at < app.all_scr_size; at++)
        {
            var found = get_byte_code(app, at);
            if (found == End)
                return -1;
            if (found == (code & 0xFF))
                return at + 1;
        }
        return -1;
    }

    /// <summary>An item as the script names it: a group and a place in it, or something else that a box can hold.</summary>
    public int getItemNumScrData(GameLib app, int scrIdx)
    {
        int group = get_byte_code(app, scrIdx), place = get_byte_code(app, scrIdx + 1);
        return place + group switch
        {
            100 => 10000,
            101 => 11000,
            104 => 12000,
            _ => group < GDAT.item_base_tbl.Length ? GDAT.item_base_tbl[group] : 0,
        };
    }

    /// <summary>The colour of a box with an item; -1 for none of its own.</summary>
    public int getColIdxItemTbxPicChangeTbl(GameLib app, int itemNum, int mode) => getClassItemTbxPicChangeTbl(app, itemNum, mode)?.colIdx ?? -1;
}
