/// <summary>Sharing a picture of the game. Computers have no such service: the button is never offered.</summary>
public partial class gameSystem
{
    public bool check_share_button(GameLib app) => false;
    public bool IsShareIconHalfAlpha(GameLib app) => true;
    public void share_update_Android(GameLib app) { }
    public void share_update(GameLib app) { }
    public void OnCameraButton() { }
}
