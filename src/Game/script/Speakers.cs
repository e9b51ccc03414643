file static class Speaker
{
    /// <summary>In place of a portrait's place: all go; from here on the speaker's own place and what is added to it.</summary>
    public const int AllGo = 3, AllGoToo = 200, OwnPlace = 100;

    public const int None = -1, Left = 1, Right = 2;
}

/// <summary>Which portrait belongs to a speaker, and where each character stood last.</summary>
public partial class gameSystem
{
    // Speakers

    /// <summary>The speaker whose name was set last; his portrait stays on the next page.</summary>
    public int msg_name_last_set;
    public bool m_IsBupKeep;

    /// <summary>Nobody has a portrait yet.</summary>
    public void init_name_bust_up(GameLib app) => Array.Fill(def_face_name, Speaker.None);

    /// <summary>What a speaker looks like. With opt1 only what lies over the portrait changes.</summary>
    public void req_name_bust_up(
        GameLib app, int name_no, int chr_no, int posi, int face_type, int mouth_type, int tere_type, int face_sub_type,
        int mouth_sub_type, int opt1 = -1, int ofsx1 = 0, int ofsy1 = 0, int opt2 = -1, int ofsx2 = 0, int ofsy2 = 0)
    {
        if (name_no == Speaker.None)
            return;
        var i = Array.IndexOf(def_face_name, name_no);
        if (i < 0)
            i = Array.IndexOf(def_face_name, Speaker.None);
        if (i < 0)
            return;
        if (opt1 == -1)
        {
            (def_face_name[i], def_face_chr[i], def_face_posi[i]) = (name_no, chr_no, Math.Max(0, posi));
            (def_face_type[i], def_face_mouth[i], def_face_tere[i]) = (Math.Max(0, face_type), Math.Max(0, mouth_type), Math.Max(0, tere_type));
            (def_face_sub_type[i], def_face_mouth_sub_type[i]) = (Math.Max(0, face_sub_type), Math.Max(0, mouth_sub_type));
        }
        (def_face_opt1[i], def_face_opt1_x[i], def_face_opt1_y[i]) = (opt1, ofsx1, ofsy1);
        (def_face_opt2[i], def_face_opt2_x[i], def_face_opt2_y[i]) = (opt2, ofsx2, ofsy2);
    }

    /// <summary>Shows him with a face and a mouth, -1 for his usual ones. 0 unknown, 1 shown, 2 all were cleared, -1 no speaker.</summary>
    public int set_name_bust_up(GameLib app, int name_no, int me, int kuti)
    {
        if ((name_no & NoSpeaker) != 0)
            return -1;
        var i = Array.IndexOf(def_face_name, name_no);
        if (i < 0)
            return 0;
        if (def_face_posi[i] is Speaker.AllGo or Speaker.AllGoToo)
        {
            clearUpdateBustupPosition();
            bup_set(app, 0, Speaker.AllGo, -1, 0);
            return 2;
        }
        var place = def_face_posi[i];
        if (place >= Speaker.OwnPlace)
        {
            var own = getBustupPosition(app, def_face_chr[i], true);
            if (own == -1)
                return 0;
            place = own + place - Speaker.OwnPlace;
        }
        place %= Speaker.AllGo;
        if (me != -1)
            def_face_type[i] = me;
        if (kuti != -1)
            def_face_mouth[i] = kuti;
        (app.face_type[place], app.mouth_type[place], app.tere_type[place]) = ((sbyte)def_face_type[i], (sbyte)def_face_mouth[i], (sbyte)def_face_tere[i]);
        (app.face_sub_type[place], app.mouth_sub_type[place]) = ((sbyte)def_face_sub_type[i], (sbyte)def_face_mouth_sub_type[i]);
        (app.bupOpt1Num[place], app.bupOpt1PosX[place], app.bupOpt1PosY[place]) = ((short)def_face_opt1[i], (short)def_face_opt1_x[i], (short)def_face_opt1_y[i]);
        (app.bupOpt2Num[place], app.bupOpt2PosX[place], app.bupOpt2PosY[place]) = ((short)def_face_opt2[i], (short)def_face_opt2_x[i], (short)def_face_opt2_y[i]);
        bup_set(app, def_face_chr[i], place, -1, 0);
        return 1;
    }

    /// <summary>His portrait stands in a place (-1: left or right); -1 for an unknown one, -2 for a number that is no speaker.</summary>
    public int chk_name_bust_up(GameLib app, int name_no, int chk_pos)
    {
        if ((name_no & NoSpeaker) != 0)
            return -2;
        var i = Array.IndexOf(def_face_name, name_no);
        return i < 0 ? -1 : chkBustupChr(app, def_face_chr[i], chk_pos) != -1 ? 1 : 0;
    }

    /// <summary>The place where a portrait stands; -1 when it does not.</summary>
    public int chkBustupChr(GameLib app, int num, int pos)
    {
        if (pos != -1)
            return app.bupImg[pos] == num ? pos : -1;
        return app.bupImg[Speaker.Right] == num ? Speaker.Right : app.bupImg[Speaker.Left] == num ? Speaker.Left : -1;
    }

    // Remembered places: the first and the latest; -1 for none
    public int firstBustupPosion = -1, updateBustupPosion = -1;

    /// <summary>Where a character stands, or is to stand (make): where it stood before, else where nobody did.</summary>
    public int getBustupPosition(GameLib app, int chrNum, bool make)
    {
        var (open, free) = (-1, -1);
        foreach (var place in (ReadOnlySpan<int>)[Speaker.Right, Speaker.Left])
        {
            if (app.bupImg[place] == chrNum && chrNum != 0)
            {
                setUpdateBustupPosition(app, chrNum, place);
                return place;
            }
            if (app.bupImg[place] != 0)
                continue;
            if (open == -1 && (charBusupPosion[chrNum] == place || !isUseCharBustupPosition(app, chrNum, place)))
                open = place;
            if (free == -1)
                free = place;
        }
        if (!make)
            return -1;
        if (PlaceBesideOwnHalf(app, chrNum) is var beside and not Speaker.None)
        {
            setUpdateBustupPosition(app, chrNum, beside);
            return beside;
        }
        if (open != -1 && charBusupPosion[chrNum] != -1)
            return charBusupPosion[chrNum];
        if (free == -1)
            return getUpdateBustupPosition(app, chrNum);
        setUpdateBustupPosition(app, chrNum, open != -1 ? open : free);
        return charBusupPosion[chrNum];
    }

    /// <summary>Two who go different ways: each speaks from the other one's half, so that he is seen in his own.</summary>
    int PlaceBesideOwnHalf(GameLib app, int portrait)
    {
        const int Arto = 1, Reina = 2;
        if (app.scr_hensu[Hensu.ViewLast] == 0 || !IsPartnerApart(app) || portrait is not (Arto or Reina))
            return Speaker.None;
        var second = app.gchr_image_num[1] == portrait + 1;
        return gctrl_v2_chr_view_chk(app, second ? 1 : 0) == 1 ? Speaker.Left : Speaker.Right;
    }

    /// <summary>Where it stood; a new one takes the side across from the first.</summary>
    public int getUpdateBustupPosition(GameLib app, int chrNum)
    {
        if (charBusupPosion[chrNum] == -1)
            setUpdateBustupPosition(
                app, chrNum, firstBustupPosion == -1 ? defBustupPosion : firstBustupPosion == Speaker.Right ? Speaker.Left : Speaker.Right);
        return charBusupPosion[chrNum];
    }

    public void setUpdateBustupPosition(GameLib app, int chrNum, int pos)
    {
        charBusupPosion[chrNum] = pos;
        if (pos < 1)
            return;
        updateBustupPosion = pos;
        if (firstBustupPosion == -1)
            firstBustupPosion = pos;
    }

    /// <summary>Whether somebody else has a place.</summary>
    public bool isUseCharBustupPosition(GameLib app, int chrNum, int pos)
    {
        for (var other = 0; other < charBusupPosion.Length; other++)
            if (other != chrNum && charBusupPosion[other] == pos)
                return true;
        return false;
    }

    public void clearCharBustupPosition(GameLib app, int chrNum) => charBusupPosion[chrNum] = -1;

    public void clearUpdateBustupPosition()
    {
        Array.Fill(charBusupPosion, -1);
        firstBustupPosion = updateBustupPosion = -1;
    }

    /// <summary>Reads a place and a character from a command; -1 for none. Mode 1: places of speakers, who have their own.</summary>
    public void changeBustupPosition(GameLib app, string str, int idx, out int pos, out int chr, int mode)
    {
        pos = chr = -1;
        if (idx + 2 >= str.Length || !int.TryParse(str.AsSpan(idx + 1, 2), out var character) || character >= charBusupPosion.Length + 22)
            return;
        chr = character;
        var letter = str[idx];
        if (char.IsAsciiDigit(letter))
        {
            pos = letter - '0';
            if (pos == Speaker.AllGo && mode == 0 && chr == 0 && firstBustupPosion != -1)
                clearUpdateBustupPosition();
            return;
        }
        if (chr >= charBusupPosion.Length)
            return;
        if (letter == 'w')
        {
            pos = mode == 1 ? Speaker.AllGoToo : getBustupPosition(app, chr, false);
            if (pos == -1)
                return;
            clearCharBustupPosition(app, chr);
            if (mode == 0 && app.bupImg[pos] == chr)
                chr = 0;
        }
        else if (letter >= 'x')
        {
            var added = (letter - 'x') % 3 == 2 ? 7 : 0;
            pos = added + (mode == 1 ? Speaker.OwnPlace : getBustupPosition(app, chr, true));
        }
    }
}
