using QUESTDATA;

public partial class gameSystem
{
    /// <summary>A place on the world map; it counts once its conditions hold.</summary>
    public class WorldPointData(
        int posX, int posY, int type, int hide, int destNum, int kaisou, int listIcon, int command, int workNum, int workDat,
        QDAT.CommandData[]? commandTbl)
    {
        public int
            PosX = posX, PosY = posY, Type = type, Hide = hide, DestNum = destNum, Kaisou = kaisou, ListIcon = listIcon,
            Command = command, WorkNum = workNum, WorkDat = workDat;
        public QDAT.CommandData[]? CommandTbl = commandTbl;
    }

    public class WorldTreasuryData(int destNum, int isActive, QDAT.CommandData[]? commandTbl)
    {
        public int DestNum = destNum, IsActive = isActive;
        public QDAT.CommandData[]? CommandTbl = commandTbl;
    }

    /// <summary>An orb shop on the world map, with the two ranges of variables in which it is open.</summary>
    public class WorldHoujyuShopData(
        int destNum, int command, int workNum01, int workStart01, int workEnd01, int workNum02, int workStart02, int workEnd02,
        int checkFlg, QDAT.CommandData[]? commandTbl)
    {
        public int
            DestNum = destNum, Command = command, WorkNum01 = workNum01, WorkStart01 = workStart01, WorkEnd01 = workEnd01,
            WorkNum02 = workNum02, WorkStart02 = workStart02, WorkEnd02 = workEnd02, CheckFlg = checkFlg;
        public QDAT.CommandData[]? CommandTbl = commandTbl;
    }
}
