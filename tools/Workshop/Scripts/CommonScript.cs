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
    public const int Talk = EventKind.Message, Box = EventKind.Box, Door = 5, Scene = EventKind.MapMessage;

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

    const int CellSize = Maps.MapPlaces.CellSize, Nothing = 9999, OtherMap = 3, WoodenDoor = 22;

    public static ByteCode Write()
    {
        var code = new ByteCode();
        code.At(Main);
        foreach (var (variable, table) in (ReadOnlySpan<(int, int)>)[(Hensu.EventScan, People), (Hensu.CharacterEvents, Talks), (Hensu.MapMessages, Messages), (Hensu.CommonMessages, CommonMessages)])
            code.Do(PositionOf, L(Key), L(table)).Do(SetVariable, variable, L(Key));
        for (var companion = 0; companion < 6; companion++)
            code.Do(SetFlag, Flg.StandsForward + companion, 0); // a map begins without them
        code.Do(SetFlag, Flg.NoSkip, 0).Do(BuildTable, 0, L(Scenes)).Do(ScanPeople, L(People)).Do(SetVariable, Hensu.EventState, 0);
        code.At(Again).Do(SetVariable, Hensu.MapEventMessage, 1).Do(JumpVariable, ScriptComparison.Unequal, Hensu.MapEventMessage, Nothing, L(Play));
        code.At(Idle).Do(EndSlice).Do(JumpVariable, ScriptComparison.Equal, Hensu.EventKind, 0, L(Idle))
            .Do(JumpVariable, ScriptComparison.Equal, Hensu.EventKind, Box, L(OpenBox)).Do(JumpVariable, ScriptComparison.Equal, Hensu.EventKind, Door, L(GoThrough))
            .Do(JumpVariable, ScriptComparison.Equal, Hensu.EventKind, EventKind.Fall, L(Leave)).Do(JumpVariable, ScriptComparison.Equal, Hensu.EventKind, EventKind.Notice, L(TellEnd))
            .Do(JumpVariable, ScriptComparison.Equal, Hensu.EventKind, EventKind.BoardShip, L(BoardShip)).Do(JumpVariable, ScriptComparison.Equal, Hensu.EventKind, EventKind.LeaveShip, L(LeaveShip))
            .Do(JumpVariable, ScriptComparison.Equal, Hensu.EventKind, EventKind.BoardAirship, L(BoardAirship)).Do(JumpVariable, ScriptComparison.Equal, Hensu.EventKind, EventKind.LeaveAirship, L(LeaveAirship))
            .Do(JumpVariable, ScriptComparison.Unequal, Hensu.EventKind, Talk, L(Done))
            .Do(Set, L(Key), 0).Do(EventKey, L(Key)).Do(MessageByKey, L(Messages), L(Key));
        code.At(Done).Do(SetVariable, Hensu.EventKind, 0).Do(SetVariable, Hensu.EventState, 0).Do(SetFlag, Flg.EventRunning, 0).Do(Jump, L(Again));
        code.At(Play).Do(SetFlag, Flg.EventRunning, 1).Do(SetVariable, Hensu.EventKind, Scene).Do(GetVariable, L(Key), Hensu.MapEventMessage)
            .Do(MessageByKey, L(Messages), L(Key)).Do(SetVariable, Hensu.MapEventMessage, 0).Do(Jump, L(Done));

        // A door within the map is heard; a way out to another map is no door.
        code.At(GoThrough).Do(Set, L(Key), Nothing).Do(Parameter, OtherMap, L(Key)).Do(JumpEqual, L(Key), ShutWay, L(IsShut))
            .Do(JumpUnequal, L(Key), Nothing, L(Leave)).Do(Sound, WoodenDoor);
        code.At(Leave).Do(Warp, 0).Do(Jump, L(Done));
        code.At(IsShut).Do(Parameter, 0, L(Key)).Do(Divide, L(Key), CellSize).Do(MessageByKey, L(Messages), L(Key)).Do(Jump, L(Done));

        // A box first tells whether there is room; what it holds is given here, but gold and coins come by themselves. Where there is too
        // little, the first answer throws the rest away.
        code.At(OpenBox).Do(SetFlag, Flg.BoxKind, BoxWish.OnlyAsks).Do(BoxContent, L(Key)).Do(JumpFlag, Flg.BoxCheck, 2, L(Full))
            .Do(SetFlag, Flg.BoxKind, BoxWish.All).Do(BoxContent, L(Key)).Do(JumpAtLeast, L(Key), 4000, L(Found))
            .Do(GetVariable, L(Amount), Hensu.BoxAmount).Do(GiveItem, L(Key), 1, L(Amount));
        code.At(Found).Do(MessageByKey, L(CommonMessages), BoxFound).Do(Jump, L(Done));
        code.At(Full).Do(MessageByKey, L(CommonMessages), BoxIsFull).Do(JumpVariable, ScriptComparison.Unequal, Hensu.Choice, 0, L(Done))
            .Do(SetFlag, Flg.BoxKind, BoxWish.WhatFits).Do(BoxContent, L(Key)).Do(Jump, L(Done));

        // What an item has done wears off.
        code.At(TellEnd).Do(SetFlag, Flg.EventRunning, 1).Do(MessageByKey, L(CommonMessages), WearsOff).Do(Jump, L(Done));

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
