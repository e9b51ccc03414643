namespace RoREZ;

/// <summary>
/// Links rows, columns and grids of controls, so that direction keys lead from one to the next. Only the links of the
/// arrangement are written; the others stay as they are.
/// </summary>
public sealed partial class InputFocus
{
    /// <summary>Left and right are taken and lead nowhere.</summary>
    public static void ButtonKeyConnectLR(ISelectable button) => button.Move.Left = button.Move.Right = button;

    public static void ButtonKeyConnectLR(IReadOnlyList<ISelectable> buttons, bool isBesideLoopOff = false) => ButtonKeyConnectLR(buttons, false, isBesideLoopOff);

    /// <summary>A row, from right to left when reversed. It wraps at its ends unless that is off.</summary>
    public static void ButtonKeyConnectLR(IReadOnlyList<ISelectable> buttons, bool isReverse, bool isBesideLoopOff)
    {
        var count = buttons.Count;
        for (var i = 0; i < count; i++)
        {
            var move = buttons[i].Move;
            var (toPrevious, toNext) = isReverse ? (ESelectableDir.Right, ESelectableDir.Left) : (ESelectableDir.Left, ESelectableDir.Right);
            if (i > 0 || !isBesideLoopOff)
                move.Target[(int)toPrevious] = buttons[Previous(i, count)];
            if (i < count - 1 || !isBesideLoopOff)
                move.Target[(int)toNext] = buttons[Next(i, count)];
        }
    }

    /// <summary>Up and down are taken and lead nowhere.</summary>
    public static void ButtonKeyConnectUD(ISelectable button) => button.Move.Up = button.Move.Down = button;

    /// <summary>A column that wraps.</summary>
    public static void ButtonKeyConnectUD(IReadOnlyList<ISelectable> buttons) => ButtonKeyConnectAll(buttons, buttons.Count, 1, 1, buttons.Count, isBesideLoopOff: true);

    /// <summary>A grid filled row by row. An incomplete last row is left out.</summary>
    public static void ButtonKeyConnectAll(IReadOnlyList<ISelectable> buttons, int listMaxX, bool isBesideLoopOff = false)
    {
        if (listMaxX > 0)
            ButtonKeyConnectAll(buttons, buttons.Count / listMaxX, listMaxX, listMaxX, 1, isBesideLoopOff);
    }

    /// <summary>A grid filled column by column. An incomplete last column is left out.</summary>
    public static void ButtonKeyConnectAllY(IReadOnlyList<ISelectable> buttons, int listMaxY, bool isBesideLoopOff = false)
    {
        if (listMaxY > 0)
            ButtonKeyConnectAll(buttons, listMaxY, buttons.Count / listMaxY, 1, listMaxY, isBesideLoopOff);
    }

    /// <summary>Links a grid whose control in a row and column stands at row * <paramref name="down"/> + column * <paramref name="across"/>.</summary>
    static void ButtonKeyConnectAll(IReadOnlyList<ISelectable> buttons, int rows, int columns, int down, int across, bool isBesideLoopOff)
    {
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                var move = buttons[row * down + column * across].Move;
                move.Up = buttons[Previous(row, rows) * down + column * across];
                move.Down = buttons[Next(row, rows) * down + column * across];
                if (column > 0 || !isBesideLoopOff)
                    move.Left = buttons[row * down + Previous(column, columns) * across];
                if (column < columns - 1 || !isBesideLoopOff)
                    move.Right = buttons[row * down + Next(column, columns) * across];
            }
    }

    /// <summary>
    /// Columns as <see cref="ButtonKeyConnectAllY"/> links them, and one more control that lies above and below all of them.
    /// From there the keys lead into column <paramref name="StringPos"/>, counted from 1; into none for other numbers.
    /// </summary>
    public static void ButtonKeyConnectAllYPlus(IReadOnlyList<ISelectable> buttons, ISelectable button, int listMaxY, int StringPos, bool isBesideLoopOff)
    {
        ButtonKeyConnectAllY(buttons, listMaxY, isBesideLoopOff);
        var columns = listMaxY > 0 ? buttons.Count / listMaxY : 0;
        for (var column = 0; column < columns; column++)
        {
            buttons[column * listMaxY].Move.Up = button;
            buttons[column * listMaxY + listMaxY - 1].Move.Down = button;
        }
        if (StringPos < 1 || StringPos > columns)
            return;
        button.Move.Up = buttons[StringPos * listMaxY - 1];
        button.Move.Down = buttons[(StringPos - 1) * listMaxY];
    }

    /// <summary>Links by a table: a row for each control with the places of its neighbours up, down, left and right.</summary>
    public static void ButtonKeyConnect(IReadOnlyList<ISelectable> buttons, int[][] keyConnectIdxTbl)
    {
        for (var i = 0; i < keyConnectIdxTbl.Length; i++)
        {
            var (move, row) = (buttons[i].Move, keyConnectIdxTbl[i]);
            move.Up = buttons[row[0]];
            move.Down = buttons[row[1]];
            move.Left = buttons[row[2]];
            move.Right = buttons[row[3]];
        }
    }

    public static void ButtonKeyDeleteUD(IReadOnlyList<ISelectable> buttons)
    {
        foreach (var button in buttons)
            button.Move.Up = button.Move.Down = null;
    }

    /// <summary>The buttons of elements that carry one, to be linked like others.</summary>
    public static UiButton[] GetUiButtonArray(IReadOnlyList<Utility.IUiButton> list) => [.. list.Select(static element => element.GetUibutton())];

    static int Previous(int place, int count) => place == 0 ? count - 1 : place - 1;

    static int Next(int place, int count) => place == count - 1 ? 0 : place + 1;
}
