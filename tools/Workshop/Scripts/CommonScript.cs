using static Valtena.Workshop.Scripts.ByteCode;

namespace Valtena.Workshop.Scripts;

/// <summary>
/// What every map does: it makes its people, and then waits for talks, boxes, doors and scenes that begin by themselves. It runs
/// before the map's own script and finds that one's tables by their labels.
/// </summary>
public static class CommonScript
{
    // Tables that each map has
    public const int People = 100, Talks = 101, Messages = 102, Scenes = 103, MapEnd = 199;

    /// <summary>Talks of the map, and of doors (EventKind of the game).</summary>
    public const int Talk = 4, Box = 13, Door = 5, Scene = 22;

    /// <summary>Keys of the common texts.</summary>
    public const int BoxFound = 1, BoxIsFull = 2, WearsOff = 3;

    /// <summary>In place of the other map: the way is shut, and its goal is the key of what is said there.</summary>
    public const int ShutWay = 250;

    const int Main = 0, Again = 1, Idle = 2, Done = 3, Play = 4, OpenBox = 5, Full = 6, Found = 7, GoThrough = 8, Leave = 9, IsShut = 10, TellEnd = 11;
    const int BoardShip = 12, BoardAirship = 13, LeaveShip = 14, LeaveAirship = 15, ToShip = 16, ToAirship = 17;
    const int Key = 20, Amount = 21, CommonMessages = 22, End = 99;

    // Commands
    const int EndSlice = 0, Jump = 1, ScanPeople = 6, JumpEqual = 9, JumpUnequal = 10, JumpAtLeast = 14, Divide = 18, Set = 21, MessageByKey = 22, SetFlag = 23, SetVariable = 24;
    const int JumpFlag = 25, JumpVariable = 26, GetVariable = 28, PositionOf = 32, Warp = 33, Move = 34, GiveItem = 36, EventKey = 38, BoxContent = 39, Parameter = 41, Sound = 45, BuildTable = 46;
    const int Unequal = 227, Equal = 228;

    // Variables and flags
    const int StartedBy = 251, PeopleAt = 252, Kind = 254, TalksAt = 266, SceneMessage = 439, MessagesAt = 467, BoxCount = 479, CommonAt = 5800;
    const int BoxResult = 2, BoxMode = 3, IsRunning = 36, CellSize = 60, Nothing = 9999, OtherMap = 3, WoodenDoor = 22;

    public static ByteCode Write()
    {
        var code = new ByteCode();
        code.At(Main);
        foreach (var (variable, table) in (ReadOnlySpan<(int, int)>)[(PeopleAt, People), (TalksAt, Talks), (MessagesAt, Messages), (CommonAt, CommonMessages)])
            code.Do(PositionOf, L(Key), L(table)).Do(SetVariable, variable, L(Key));
        for (var companion = 0; companion < 6; companion++)
            code.Do(SetFlag, Flg.StandsForward + companion, 0); // a map begins without them
        code.Do(BuildTable, 0, L(Scenes)).Do(ScanPeople, L(People)).Do(SetVariable, StartedBy, 0);
        code.At(Again).Do(SetVariable, SceneMessage, 1).Do(JumpVariable, Unequal, SceneMessage, Nothing, L(Play));
        code.At(Idle).Do(EndSlice).Do(JumpVariable, Equal, Kind, 0, L(Idle))
            .Do(JumpVariable, Equal, Kind, Box, L(OpenBox)).Do(JumpVariable, Equal, Kind, Door, L(GoThrough))
            .Do(JumpVariable, Equal, Kind, EventKind.Fall, L(Leave)).Do(JumpVariable, Equal, Kind, EventKind.Notice, L(TellEnd))
            .Do(JumpVariable, Equal, Kind, EventKind.BoardShip, L(BoardShip)).Do(JumpVariable, Equal, Kind, EventKind.LeaveShip, L(LeaveShip))
            .Do(JumpVariable, Equal, Kind, EventKind.BoardAirship, L(BoardAirship)).Do(JumpVariable, Equal, Kind, EventKind.LeaveAirship, L(LeaveAirship))
            .Do(JumpVariable, Unequal, Kind, Talk, L(Done))
            .Do(Set, L(Key), 0).Do(EventKey, L(Key)).Do(MessageByKey, L(Messages), L(Key));
        code.At(Done).Do(SetVariable, Kind, 0).Do(SetVariable, StartedBy, 0).Do(SetFlag, IsRunning, 0).Do(Jump, L(Again));
        code.At(Play).Do(SetFlag, IsRunning, 1).Do(SetVariable, Kind, Scene).Do(GetVariable, L(Key), SceneMessage)
            .Do(MessageByKey, L(Messages), L(Key)).Do(SetVariable, SceneMessage, 0).Do(Jump, L(Done));

        // A door within the map is heard; a way out to another map is no door.
        code.At(GoThrough).Do(Set, L(Key), Nothing).Do(Parameter, OtherMap, L(Key)).Do(JumpEqual, L(Key), ShutWay, L(IsShut))
            .Do(JumpUnequal, L(Key), Nothing, L(Leave)).Do(Sound, WoodenDoor);
        code.At(Leave).Do(Warp, 0).Do(Jump, L(Done));
        code.At(IsShut).Do(Parameter, 0, L(Key)).Do(Divide, L(Key), CellSize).Do(MessageByKey, L(Messages), L(Key)).Do(Jump, L(Done));

        // A box first tells whether there is room; what it holds is given here, but gold and coins come by themselves.
        code.At(OpenBox).Do(SetFlag, BoxMode, 99).Do(BoxContent, L(Key)).Do(JumpFlag, BoxResult, 2, L(Full))
            .Do(SetFlag, BoxMode, 0).Do(BoxContent, L(Key)).Do(JumpAtLeast, L(Key), 4000, L(Found))
            .Do(GetVariable, L(Amount), BoxCount).Do(GiveItem, L(Key), 1, L(Amount));
        code.At(Found).Do(MessageByKey, L(CommonMessages), BoxFound).Do(Jump, L(Done));
        code.At(Full).Do(MessageByKey, L(CommonMessages), BoxIsFull).Do(Jump, L(Done));

        // What an item has done wears off.
        code.At(TellEnd).Do(SetFlag, IsRunning, 1).Do(MessageByKey, L(CommonMessages), WearsOff).Do(Jump, L(Done));

        // Ships: the party steps aboard, or stands beside the vehicle that waits.
        code.At(BoardShip).Do(Move, L(ToShip)).Do(SetFlag, Flg.ShipParked, 0).Do(SetFlag, Flg.Vehicle, Vehicle.Ship).Do(Jump, L(Done));
        code.At(BoardAirship).Do(Move, L(ToAirship)).Do(SetFlag, Flg.AirshipParked, 0).Do(SetFlag, Flg.Vehicle, Vehicle.Airship).Do(Jump, L(Done));
        code.At(LeaveShip).Do(SetFlag, Flg.ShipParked, 1).Do(SetFlag, Flg.Vehicle, Vehicle.OnFoot).Do(Jump, L(Done));
        code.At(LeaveAirship).Do(SetFlag, Flg.AirshipParked, 1).Do(SetFlag, Flg.Vehicle, Vehicle.OnFoot).Do(Jump, L(Done));
        code.At(ToShip).Raw(0x85, 0x80).At(ToAirship).Raw(0x86, 0x80);
        code.Cell(Key).Cell(Amount).At(CommonMessages);
        return code;
    }

    public static byte[] Finish(ByteCode code) => code.Finish(End);
}
