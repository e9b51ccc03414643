namespace Pnt;

public sealed class Point2D(int x, int y)
{
    public int x = x, y = y;
}
