/// <summary>What the buttons of an external stick do, and small operations on keys.</summary>
public partial class gameSystem
{
    /// <summary>The stored assignment is incomplete: the default one is due.</summary>
    public bool icade_btn_data_init_chk() => default;

    /// <summary>Stores the default assignment.</summary>
    public void icade_btn_data_init() { }

    /// <summary>Builds the tables of the stick from the stored assignment.</summary>
    public void icade_joy_data_work_set() { }

    public bool icade_move_key_on() => default;

    public void icade_key_csr_init() { }

    public void icade_key_csr_set(int csr) { }

    public int icade_key_csr_get(int csr) => default;

    public int b_icade_col_par_get_sub(int wait, int time) => default;

    /// <summary>Moves the on-screen pad; 9999 leaves a coordinate as it is.</summary>
    public void key_pos_chg(int ofx, int ofy) { }

    /// <summary>The soft key of a key word, -1 for none.</summary>
    public static int get_sc_key_idx(long key) => default;

    /// <summary>Whether a key is held that was not pressed in this frame.</summary>
    public static bool IsKeyIdxOshikomi(GameLib app, int keyIdx) => default;

    /// <summary>Forgets all areas that act as keys, and the cursor on them.</summary>
    public void sys_key_work_init() { }
}
