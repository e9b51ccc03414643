/// <summary>The loaded event scripts: bytes, labels and how their numbers are read. Positions are places in scr_data.</summary>
public partial class gameSystem
{
    /// <summary>Both scripts are loaded: finds their labels and starts them.</summary>
    public void scr_init(GameLib app, int datIdx, int scr_size) { } // later: finds the labels and resets the interpreter

    /// <summary>Speakers and notices as a script finds them.</summary>
    public void event_init(GameLib app) { } // later: forgets those of the last script
    public void CreateMapLightCtrl(GameLib app) { } // later: makes the lights of the map

    // Reading and writing

    /// <summary>The number at a place: as it stands, the value behind a label, or the label's position, by mode.</summary>
    public int get_scr_code(GameLib app, int idx, int mode) => 0; // later: reads it
    public void set_scr_work(GameLib app, int idx, int num) { } // later: writes a 16-bit cell
    public int get_byte_code(GameLib app, int idx) => (byte)app.scr_data[idx];
    public bool isScrLabelData(GameLib app, int idx) => false; // later: whether a label stands there
    public int getScrShortData(GameLib app, int idx) => 0; // later: a 16-bit number
    public int chk_scr_dat(GameLib app, int start_idx, int chk_dat) => -1; // later: place of the next such byte, before the next label
}
