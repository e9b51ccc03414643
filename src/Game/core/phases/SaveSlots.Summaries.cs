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

    static void MarkSlotEmpty(short[] row) => (row[0], row[1], row[121], row[122]) = (0, 40, 1, 0);

    short MinutesAndSeconds()
    {
        var seconds = slotVariables[Hensu.PlaySeconds];
        return (short)(seconds / 60 * 256 + seconds % 60);
    }

    /// <summary>The places in the row are what the screens read.</summary>
    void SumSlotUp(short[] row, string?[] names)
    {
        var v = slotVariables;
        row[0] = (short)(1 + 2 * (v[Hensu.Clears] & 3));
        row[1] = (sbyte)v[Hensu.MapName];
        row[2] = v[Hensu.PlayHours];
        row[3] = MinutesAndSeconds();
        row[4] = v[Hensu.CurrentQuest];
        row[5] = (short)StepAt(StoryNow(v));
        (row[6], row[7]) = (v[Hensu.Gold], v[Hensu.Gold + 1]);
        row[121] = slotFlags[Flg.Difficulty];
        row[122] = (sbyte)v[Hensu.MapArea];
        row[123] = v[Hensu.Guidance];
        (row[125], row[126]) = (v[Hensu.GuildCoins], v[Hensu.GuildCoins + 1]);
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
        row[8 + place] = v[Hensu.Party + place];
        row[64 + place] = c == 0 ? (short)0 : v[19 + c];
        row[113 + place] = (short)c;
        if (c < 0)
            return;
        row[16 + place] = v[Hensu.Level + c];
        (row[24 + place], row[89 + place]) = (v[Hensu.Hp + c], v[Hensu.HpHigh + c]);
        row[32 + place] = v[Hensu.Mp + c];
        var maxHp = sint_get2(gameLibWork, v, Hensu.MaxHp + c, Hensu.MaxHpHigh + c)
            + sint_get2(gameLibWork, v, Hensu.MaxHpAdded + c, Hensu.MaxHpAddedHigh + c)
            + sint_get2(gameLibWork, v, Hensu.MaxHpAdded2 + c, Hensu.MaxHpAdded2High + c);
        (row[48 + place], row[97 + place]) = ((short)maxHp, (short)(maxHp >> 16));
        row[56 + place] = (short)(v[Hensu.MaxMp + c] + v[Hensu.MaxMpAdded + c] + v[Hensu.MaxMpAdded2 + c]);
        row[105 + place] = v[Hensu.SkillGauge + c];
        row[127 + place] = v[Hensu.Charge + c];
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
