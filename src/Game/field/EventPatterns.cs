/// <summary>Characters as a scene of the story has them drawn for a while.</summary>
public partial class gameSystem
{
    public void RequestEvePtnCtrl(int chr, int tno, int spd) { } // later: begins it
    public void FreeEvePtnCtrl(int chr) { } // later: ends it

    public partial class EvePtnCtrl
    {
        public void Init() { } // later: nobody is drawn in another way
        public void Clear() { } // later: the same for a new map
        public void Update() { } // later: the next picture of each
        public bool IsActive(int chr) => false; // later: looks at the list
        public void GetPattern(int chr, ref int img, ref int ptn) { } // later: the picture to draw
    }
}
