using System.Numerics;
using Valtena.Engine;

/// <summary>Sounds, effects and quests for scripts, and what the keys ask of a message.</summary>
public partial class gameSystem
{
    /// <summary>Music (track 0) or a sound. Music 95 is the map's, 98 the remembered one; 99 remembers and stops, 100 remembers.</summary>
    public void scr_snd_req(GameLib app, int track, int num) { } // later: plays it
    public int ChgSoundSeIdx(int hiki) => hiki + 13;

    /// <summary>Makes an effect at a place, or at a fighter (tagIdx - 1).</summary>
    public SceneObject? efe_particle_set_sub(
        GameLib app, int no, Vector3 efePos, float rot_y, float x_vec, Vector3 tag, Vector3 tag2, string par_name, int tagIdx,
        bool mo_flg, int sAreaY)
        => null; // later: asks the effects

    // A quest that somebody offers
    public void SubQuestOrderDataSet(GameLib app) { } // later: shows it
    public void SubQuestOrderEnd(GameLib app) { } // later: puts it away
    public void QuestPanelMissionChk(GameLib app) { }

    // The message and the keys

    /// <summary>This frame confirms the page.</summary>
    public bool IsScrMsgSelect(GameLib app) => false; // later: looks at keys and waits

    /// <summary>The running event may be skipped now.</summary>
    public bool scr_skip_chk(GameLib app) => false; // later: looks at the event
    public bool hp_history_btn_chk(GameLib app, int mode) => false; // later: whether the log is asked for
    public bool isDrawMenuIcon(GameLib app, int type) => true; // later: whether an icon shows during an event
    public int next_command_search(GameLib app, int idx, char command, int area) => -1; // later: place of the next such command
    public void HoseiBupNameEnN(GameLib app) { } // later: the speaker's portrait stays
    public void DeleteBustupBase(GameLib app) { } // later: lets the composed faces go
}
