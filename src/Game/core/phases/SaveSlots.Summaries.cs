using System.Runtime.InteropServices;
using System.Text;

static class SaveSlot
{
    /// <summary>Slots that the player can choose.</summary>
    public const int Count = 5;

    /// <summary>Characters that variables are kept for, guests among them.</summary>
    public const int Characters = 8;
}

/// <summary>Short forms of the saved games, for the title and for the screens that save and load.</summary>
public partial class gameSystem
{
    /// <summary>Sums up the slots and reads the automatic save's play time.</summary>
    public void save_item_make(GameLib app)
    {
        for (var slot = 0; slot < SaveSlot.Count; slot++)
        {
            app.menu_one_page_data[slot] = $"データ．{slot + 1,3}";
            if (ReadSlot(slot))
                SumSlotUp(app.sav_tmp_dat[slot], app.sav_tmp_dat_name[slot]);
            else
                MarkSlotEmpty(app.sav_tmp_dat[slot]);
        }
        (app.auto_save_hour, app.auto_save_minutes) = ReadSlot(AutoSaveSlot) ? (slotVariables[Hensu.PlayHours], MinutesAndSeconds()) : ((short)0, (short)0);
    }

    static void MarkSlotEmpty(short[] row) => (row[SlotRow.State], row[SlotRow.Map], row[SlotRow.Difficulty], row[SlotRow.Area]) = (0, 40, 1, 0);

    short MinutesAndSeconds()
    {
        var seconds = slotVariables[Hensu.PlaySeconds];
        return (short)(seconds / 60 * 256 + seconds % 60);
    }

    void SumSlotUp(short[] row, string?[] names)
    {
        var v = slotVariables;
        row[SlotRow.State] = (short)(1 + 2 * (v[Hensu.Clears] & 3));
        row[SlotRow.Map] = (sbyte)v[Hensu.MapName];
        row[SlotRow.Hours] = v[Hensu.PlayHours];
        row[SlotRow.Minutes] = MinutesAndSeconds();
        row[SlotRow.Quest] = v[Hensu.CurrentQuest];
        row[SlotRow.Step] = (short)StepAt(StoryNow(v));
        (row[SlotRow.Gold], row[SlotRow.Gold + 1]) = (v[Hensu.Gold], v[Hensu.Gold + 1]);
        row[SlotRow.Difficulty] = slotFlags[Flg.Difficulty];
        row[SlotRow.Area] = (sbyte)v[Hensu.MapArea];
        row[SlotRow.Guidance] = v[Hensu.Guidance];
        (row[SlotRow.Coins], row[SlotRow.Coins + 1]) = (v[Hensu.GuildCoins], v[Hensu.GuildCoins + 1]);
        for (var place = 0; place < Hensu.PartySlots; place++)
            SumMemberUp(row, place);
        for (var character = 0; character < 6; character++)
            if (NameOf(character) is { } name)
                names[character] = name;
    }

    void SumMemberUp(short[] row, int place)
    {
        var v = slotVariables;
        int c = v[Hensu.Formation + place];
        row[SlotRow.Party + place] = v[Hensu.Party + place];
        row[SlotRow.Unread + place] = c == 0 ? (short)0 : v[19 + c];
        row[SlotRow.Formation + place] = (short)c;
        if (c < 0)
            return;
        row[SlotRow.Level + place] = v[Hensu.Level + c];
        (row[SlotRow.Hp + place], row[SlotRow.HpHigh + place]) = (v[Hensu.Hp + c], v[Hensu.HpHigh + c]);
        row[SlotRow.Mp + place] = v[Hensu.Mp + c];
        var maxHp = sint_get2(gameLibWork, v, Hensu.MaxHp + c, Hensu.MaxHpHigh + c)
            + sint_get2(gameLibWork, v, Hensu.MaxHpAdded + c, Hensu.MaxHpAddedHigh + c)
            + sint_get2(gameLibWork, v, Hensu.MaxHpAdded2 + c, Hensu.MaxHpAdded2High + c);
        (row[SlotRow.MaxHp + place], row[SlotRow.MaxHpHigh + place]) = ((short)maxHp, (short)(maxHp >> 16));
        row[SlotRow.MaxMp + place] = (short)(v[Hensu.MaxMp + c] + v[Hensu.MaxMpAdded + c] + v[Hensu.MaxMpAdded2 + c]);
        row[SlotRow.SkillGauge + place] = v[Hensu.SkillGauge + c];
        row[SlotRow.Charge + place] = v[Hensu.Charge + c];
    }

    /// <summary>A character's name in the slot that was read; null where none is stored.</summary>
    string? NameOf(int character)
    {
        var place = Flg.Names + Flg.NameLength * character;
        var length = slotFlags[place];
        return length == -1 ? null
            : Encoding.UTF8.GetString(MemoryMarshal.AsBytes(slotFlags.AsSpan(place + 1, Math.Clamp((int)length, 0, Flg.NameLength - 1))));
    }
}
