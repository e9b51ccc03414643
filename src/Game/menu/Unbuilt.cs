// What others need of the menus and the saved records. Whoever builds it takes the line here away.

public partial class gameSystem
{
    /// <summary>Writes a record file; 0 is the system record.</summary>
    int setRecord(GameLib app, int num, sbyte[] buf, int len) => -1; // later: the record store
}
