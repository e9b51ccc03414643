/// <summary>The lights of the map.</summary>
public partial class gameSystem
{
    public void CreateCharMapLightCtrl(int num) { } // later: a character that gives light
    public void Flush2DLight() { } // later: draws what lies below the lights

    public partial class MapLightCtrl
    {
        public void Init() { } // later: finds the light that all others are copies of
        public void Update() { } // later: moves them with the map
        public void Clear() { } // later: removes them
        public void Destroy() { } // later: removes them and what they were made of
        public void CreateLight(int key, int cnum, float mapX, float mapY, float sizX, float sizY, float ofX, float ofY, int col, int alp, float radius, int isMap) { } // later: one more
        public void CreateCollider(int key, float mapX, float mapY, float sizX, float sizY, int isMap) { } // later: something that keeps light off
        public bool IsActive(int key) => false; // later: whether there is one
        public void DrawLight(int key, float x, float y, int col, int alp, float radius) { } // later: one that moves
        public void SetScrlPointer(float sx, float sy, float dw, float dh, float stpX, float stpY, float stpW, float stpH) { } // later: where the view is
        public void OnDirectionalLight() { } // later: daylight for a frame
        public int Cell2Dot(int pos) => pos * 60;
    }
}
