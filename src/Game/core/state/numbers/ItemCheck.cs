/// <summary>What item_chk is asked to do.</summary>
public static class ItemCheck
{
    public const int Takes = 0, Gives = 1, IsThere = 2, HasRoom = 3, Gives2 = 4;
}
