/// <summary>People hover, shake, spin and change colour.</summary>
public partial class gameSystem
{
    public void ResetGchrFloating(GameLib app, int num) { } // later: stands on the ground
    public void StartGchrFloating(GameLib app, int num) { } // later: rises
    public void EndGchrFloating(GameLib app, int num) { } // later: comes down
    public void PauseGchrFloating(GameLib app, int num) { } // later: waits
    public bool IsEnableGchrFloating(GameLib app, int num) => false; // later: whether somebody hovers
    public int GetHeightGchrFloating(GameLib app, int num) => 0; // later: how high
    public void UpdateGchrFloating(GameLib app, int num) { } // later: a step
    public void gchr_color_wait_ctrl(GameLib app, int num) { } // later: a step of its colour
    public void gchr_scale_wait_ctrl(GameLib app, int num) { } // later: a step of its size
    public int gchr_endless_rotate_ctrl(GameLib app, int num, int muki) => muki; // later: a step of its spinning
    public void gchr_kubifuri_ctrl(GameLib app, int num) { } // later: a step of shaking the head
    public void gchr_endless_puru_ctrl(GameLib app, int num) { } // later: a step of shivering
    public void gchr_endless_jump_ctrl(GameLib app, int num) { } // later: a step of hopping
    public void efe_wait_set(GameLib app, int pha) { } // later: a box of black that closes around the leader (1, 4) or opens (3)
}
